/*
 * Carries out what the skin buttons offer: wearing a skin, buying it, or composing it from pieces.
 * Wearing goes through PutOn to ChangeSkin. Buying and composing refuse a skin owned for good, and
 * on success both go through Present, which shows the new skin and then leads to the gift.
 * ComposeStatusOf decides both what the button shows and what a click does, so the two agree.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// Wearing, buying and composing. The carousel's snakes and the page of adornments do it through these too.
public partial class WardrobeSkinButtons
{
    /// <summary>What <see cref="GetComposeStatus"/> answers beside 0.</summary>
    public const int LacksPieces = 1, WithUniversalPieces = 2, WithOwnPieces = 3;

    public AudioItem m_UsingSound;

    /// <summary>The page of adornments selects its skin without the carousel.</summary>
    SkinStoreItemInfo? OfferToCompose =>
        (GarderobeUI.Instance is { ShowsAdornments: true } ? FindSkinStoreItemInfo(GarderobeUI.m_NowSelectingSkinID, StoreData.BuyForeverSec) : null) ?? m_Info;

    /// <summary>
    /// Hands out the method itself for a snake's button; nothing is run here.
    /// </summary>
    public VoidCallback OnUseClickedCallback() => OnUseClicked;
    public VoidCallback OnComposeClickedCallback() => OnComposeClicked;

    public void OnUseClicked()
    {
        if (m_Info != null) Use(m_Info.skinID);
    }

    /// <summary>
    /// Adds the sound and the signal to PutOn; both wait until the change has succeeded.
    /// </summary>
    public void Use(int skinID) => PutOn(skinID, () =>
    {
        SoundManager.PlayOnce(m_UsingSound);
        WardrobeUI.OnUsingSkin.Raise();
    });

    /// <summary>Tells too what the player may miss then: a cloth hides the skin, and a pendant stays with the skin that wore it.</summary>
    public static void PutOn(int skinID, VoidCallback onSuccess)
    {
        // Read before the change, because in the callback another skin is already the worn one.
        bool hadPendant = Adornment.WornBy(PlayerInfo?.currentSkin?.skinID ?? 0, AdornmentType.Pendant) != 0;
        ChangeSkin(skinID, () =>
        {
            onSuccess();
            ClothManager.TellIfHidden(skinID);
            if (hadPendant && Adornment.WornBy(skinID, AdornmentType.Pendant) == 0) UILobby.Current?.ShowTips(Localization.PendantStays);
        });
    }

    /// <summary>
    /// Gold is checked before diamonds, so who lacks both hears of the gold first; having exactly
    /// the price is enough. The dialogs about a shortage get the skin's id, but the purchase gets
    /// the offer's.
    /// </summary>
    public void OnBuyClicked()
    {
        if (m_Info is not { } offer || PlayerInfo is not { } player || RefusesOwned(offer)) return;
        if (player.gold < offer.costCoin) ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.GoldNotenough, offer.skinID, null, null);
        else if (player.diamonds < offer.costDiamond) ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.DiamondNotenough, offer.skinID, null, null);
        else ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.Buy, offer.id, () => Present(offer.skinID, ShowGift), null);
    }

    /// <summary>
    /// The parameter isn't used; the answer is for OfferToCompose, and 0 if there is none.
    /// </summary>
    public int GetComposeStatus(int skinID) => OfferToCompose is { } offer ? ComposeStatusOf(offer) : 0;

    public static int ComposeStatusOf(SkinStoreItemInfo offer)
    {
        if (!Offers(offer, SkinObtainType.Compose)) return 0;
        int own = PiecesOf(offer.skinID);
        if (own >= offer.needPiece) return WithOwnPieces;
        // Universal pieces count only up to canUseAll. With 50 needed, 100 universal pieces and
        // canUseAll 10, a player with 40 own pieces reaches 50 and can compose, but one with 30
        // only reaches 40.
        if (own + Math.Min(PiecesOf(StoreData.UniversalPieceId), offer.canUseAll) >= offer.needPiece) return WithUniversalPieces;
        // Lacking pieces are admitted only for a family that is openly shown; otherwise the status
        // is 0, as for a skin that can't be composed.
        return FindResidenceInfoOfSkin(offer.skinID)?.IsCanShow == StoreData.IsCanShowTrue ? LacksPieces : 0;
    }

    public void OnComposeClicked()
    {
        if (OfferToCompose is not { } offer || RefusesOwned(offer)) return;
        // Own pieces are spent without a question, while universal ones need a confirmation. Any
        // other status explains what is lacking and leads to where the skin can be got.
        switch (ComposeStatusOf(offer))
        {
            case WithOwnPieces:
                this.WhileShown().Once(() => BuySkin(offer.id, StoreData.BuyStoreTypeOfPiece, OnComposed));
                break;
            case WithUniversalPieces:
                ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.Compose, offer.id, OnComposed, null);
                break;
            default:
                TellWhatIsMissing(offer);
                ShowWhereToGet(LocalResources.SkinTable.Get(offer.skinID));
                break;
        }

        // Runs only after success. The page of adornments, if open, has its preview refreshed once
        // the new skin has been presented.
        void OnComposed() => Present(offer.skinID, static () =>
        {
            TryPopupFromGainNewRole();
            if (GarderobeUI.Instance is { ShowsAdornments: true } wardrobe) wardrobe.m_AdornmentStoreUI.RefreshPreview();
        });
    }

    /// <summary>
    /// The gift is handed on as a callback, so that it comes after a level-up animation instead of
    /// over it.
    /// </summary>
    public static void TryPopupFromGainNewRole() => DressLevelManager.Inst.TryShowLevelUpAnimation(ShowGift);

    /// <summary>
    /// Holds until the first recharge has been collected; from then on the skin is treated like
    /// others.
    /// </summary>
    public static bool ComesWithFirstCharge(SkinInfo skin) =>
        skin.SpecialObtainChannel == (int)ObtainChannelType.NewPlayerSkin && FirstRecharge.State != FirstRecharge.Stage.Collected;

    static void ShowGift() => ShowDirectionalGift(DirectionalGiftEnum.Evolution);

    /// <summary>Whether the player owns the skin for good; then a tip says so.</summary>
    public static bool RefusesOwned(SkinStoreItemInfo offer)
    {
        if (!HasForeverOfSkin(offer.skinID)) return false;
        UILobby.Current?.ShowTips(Localization.HasForeverSkin);
        return true;
    }

    static void Present(int skinID, VoidCallback onComplete)
    {
        // What should follow the presentation belongs in onComplete; the check below doesn't wait
        // for it.
        GainNewRoleUI.ShowGainNewRole(null, skinID, onComplete);
        CheckDirectionalGift(DirectionalGiftEnum.Evolution);
    }

    /// <summary>Who has universal pieces enough hears why they don't do: they may only make up a part.</summary>
    static void TellWhatIsMissing(SkinStoreItemInfo offer)
    {
        // With 50 needed, 30 own and 25 universal pieces, 20 are lacking and the universal ones
        // would cover them. If canUseAll is 10, the tip names that limit and the 10 pieces that
        // must still be the skin's own.
        int lacking = offer.needPiece - PiecesOf(offer.skinID);
        UILobby.Current?.ShowTips(PiecesOf(StoreData.UniversalPieceId) >= lacking
            ? StringUtility.Format(Localization.ComposeLimit, offer.canUseAll, lacking - offer.canUseAll)
            : StringUtility.Format(Localization.ComposeLacks, lacking));
    }

    static void ShowWhereToGet(SkinInfo skin)
    {
        // The order decides: first charge and login award go before the general channel for
        // pieces. Only skins of the token theme's family or its award table get past that, and for
        // them the grade is checked before the time of the activity, so a player below the grade
        // hears of the grade even while it is closed.
        if (Settings is not { } settings || PlayerInfo is not { } player) return;
        if (ComesWithFirstCharge(skin)) ObtainChannelCtrl.ShowObtainChannel((int)ObtainChannelType.NewPlayerSkin);
        else if (skin.SpecialObtainChannel == (int)ObtainChannelType.LoginAward) JumpModuleManager.Inst?.RequestAndJump(OpenModuleType.LoginAward);
        else if (skin.ResidenceID != GetPTokenThemeSkinResidenceID() && !PTokenAwardTableInfoNew.HasSkin(skin.Id))
            ObtainChannelCtrl.ShowObtainChannel((int)ObtainChannelType.Piece, GetSkinForeverDropItem(skin.Id));
        else if (player.bestGrade < settings.pTokenGradeNew)
            UILobby.Current?.ShowTips(StringUtility.Format(Localization.PtokenGradeUnlockNew, LocalDataCenter.GetGradeString(settings.pTokenGradeNew)));
        else if (IsDuringActivity(settings.pTokenTime)) JumpModuleManager.Inst?.RequestAndJump(OpenModuleType.PTokenPanelNew, item: GetSkinForeverDropItem(skin.Id));
        else UILobby.Current?.ShowTips(Localization.PtokenNotOpen);
    }
}
