/*
 * Shows how a skin's price in pieces is met and lets the player compose it or look for more
 * pieces. SkinPurchase finds the offer and calls Show; ComposeSkin pays through its Pay, and
 * OnObtainPiece swaps this dialog for the one about sources.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A skin for its pieces; universal ones make up for those that lack.</summary>
public class ConfirmCompose : SkinPurchase, IExample
{
    public PiecePrice m_Pieces;
    public Text m_Desc;
    public SceneObject m_ObtainBtn;

    public void ComposeSkin()
    {
        if (Offer != null && !WardrobeSkinButtons.RefusesOwned(Offer)) Pay(StoreData.BuyStoreTypeOfPiece);
    }

    public void OnObtainPiece()
    {
        Close();
        if (Offer == null) return;
        bool first = WardrobeSkinButtons.ComesWithFirstCharge(LocalResources.SkinTable.Get(Offer.skinID));
        ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.ObtainChannel, (int)(first ? ObtainChannelType.NewPlayerSkin : ObtainChannelType.Piece),
            null, null, Offer.id);
    }

    protected override void Show(SkinStoreItemInfo offer, SkinInfo skin)
    {
        // True when universal pieces are needed: at a price of 30 with 20 of the skin's own, 10
        // are lacking.
        bool lacks = m_Pieces.Show(skin.Id, offer.needPiece);
        m_SkinName.Value = Localization.ComposeSkinStr + skin.Name;
        m_Desc.Value = lacks ? Localization.ComposeNotenoughStr : Localization.CanComposeStr;
        // Without residence info the comparison is false, so the button stays hidden.
        m_ObtainBtn.SetActive(lacks && FindResidenceInfoOfSkin(skin.Id)?.IsCanShow == StoreData.IsCanShowTrue);
    }

    void IExample.ShowExample() => ShowConfirmInfo(new(ConfirmType.Compose, 105024, null, null, null));
}
