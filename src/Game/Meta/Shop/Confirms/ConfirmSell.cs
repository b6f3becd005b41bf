using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Asks before a pendant is sold. It is told the pendant's id, or "item|skill" of one that was just won.</summary>
public class ConfirmSell : UIEventListener, IConfirmDialog, IExample
{
    public Image m_SkinImg, m_Bg;
    public Text m_SkinName, m_Loss, m_CostNum;

    VoidCallback? m_OnSuccess;
    int m_PendantID;

    public void ShowConfirmInfo(Confirmation info)
    {
        string[] parts = $"{info.Data}".Split('|');
        int id = int.TryParse(parts[0], out int number) ? number : 0;
        if (LocalResources.DropItemTable.Find(id) is { Type: DropItemType.HangWidget } won) id = won.TypeId;
        if (LocalResources.HangWidgetTable.Find(id) is not { } pendant)
        {
            Close();
            return;
        }
        (m_PendantID, m_OnSuccess) = (id, info.OnSuccess);
        m_SkinImg.Sprite = SpriteSource.Inst.FindSprite(pendant.Icon);
        m_Bg.Sprite = SpriteSource.Inst.FindSprite(GetPendantDropItem(id)?.Frame ?? "") ?? m_Bg.Sprite;
        // One that stays for good brings no more than one that runs out.
        m_SkinName.Value = IsAbsolutePendantOwned(id) ? LocalResources.DropItemTable.Get(id * 10 + 1).Name : pendant.Name;
        // Also one that has run out counts towards the dress value.
        m_Loss.Value = $"装扮值会少{pendant.Charm}，得到";
        m_CostNum.Value = StringUtility.FormatAmount(pendant.Sell);
    }

    public void Sell()
    {
        VoidCallback then = Opening.Guard(Close) + m_OnSuccess;
        Opening.Once(() => SellDropItem(m_PendantID, () =>
        {
            UILobby.Current?.ShowTips(Localization.SellSuccessTxt);
            RefreshAssetsInfo(static () => RefreshWardrobeNewObtain());
            then();
        }));
    }

    void Close() => Owner.Get<UIPopup>()?.GoBack();

    void IExample.ShowExample() => ShowConfirmInfo(new(ConfirmType.Sell, PlayerInfo?.pendants[0].pendantID, null, null, null));
}
