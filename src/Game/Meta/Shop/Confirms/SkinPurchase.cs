using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Asks before a skin is paid for. It is told the id of the offer, and tells of success once the skin is the player's.</summary>
public abstract class SkinPurchase : UIEventListener, IConfirmDialog
{
    public Image m_SkinImg, m_Bg;
    public Text m_SkinName;

    VoidCallback? m_OnSuccess;

    protected SkinStoreItemInfo? Offer { get; private set; }

    public void ShowConfirmInfo(Confirmation info)
    {
        (Offer, m_OnSuccess) = (FindSkinStoreItemInfoFromID(info.Data as int? ?? 0), info.OnSuccess);
        if (Offer == null || LocalResources.SkinTable.Find(Offer.skinID) is not { } skin) return;
        m_SkinImg.Sprite = SpriteSource.Inst.FindSprite(skin.ShopIcon);
        m_Bg.Sprite = SpriteSource.Inst.FindSprite(FindDropItemFromTypeId(skin.Id, DropItemType.Skin)?.Frame ?? "") ?? m_Bg.Sprite;
        Show(Offer, skin);
    }

    protected abstract void Show(SkinStoreItemInfo offer, SkinInfo skin);

    /// <summary>Sends once, however often it is pressed.</summary>
    protected void Pay(int type, VoidCallback? onPaid = null)
    {
        if (Offer is not { } offer) return;
        VoidCallback? then = onPaid + m_OnSuccess;
        Opening.Once(() => BuySkin(offer.id, type, () =>
        {
            if (this.Alive()) Close();
            Presentation.OutsideMatch(() => then.Raise());
        }));
    }

    protected void Close() => Owner.Get<UIPopup>()?.GoBack();
}
