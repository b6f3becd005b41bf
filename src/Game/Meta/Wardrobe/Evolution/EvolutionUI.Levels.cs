/*
 * Draws the level, lengths and price of the skin in m_SkinID and takes its next step.
 * UpdateSnakeData works out m_EvolutionInfo, ShowPrice then works out m_CanLvUp from it, and the
 * click handlers act on what these two left behind. The answer to a step comes back through
 * OnSkinLevelUpperChanged, which redraws rows, points and level. The skin's own pieces and
 * universal ones are counted apart: the first alone allow a plain step, both together a composed
 * one.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// The level of the shown skin, and the step to the next.
public partial class EvolutionUI
{
    public enum Offer { Levels, Obtain, Closed }
    /// <summary>
    /// CostCoinBtn stands both when the skin's own pieces suffice and when even universal ones
    /// don't help; in the second case ShowPrice greys it.
    /// </summary>
    public enum Cost { CostCoinBtn, Compose, AtTop }

    /// <summary>On the bar: whether the pieces suffice. When they don't, a press makes it flash.</summary>
    public enum Pieces { Full, Lacking }

    const int c_OwnPieces = 0;

    public QualityFrame m_SkinQuality;
    public Text m_LevelText, m_EnterLengthText, m_RespawnLengthText, m_PieceText, m_PriceText, m_ComposePriceText;
    public UINumberGrow m_AddEnterLengthText, m_AddRespawnLengthText;
    public Image m_PieceIcon, m_ProgressBar;
    public UIState<Offer> m_ObtainState;
    public UIState<Cost> m_CostState;
    public SceneObject m_CostCoinBtn;

    /// <summary>While pieces lack, and once they suffice.</summary>
    public Color[] m_BarColors = [];

    public UIState<Pieces> m_ProBarFXState;

    /// <summary>While a step can be taken; for one that ends a band, and for any other.</summary>
    public SceneObject m_LevelUpperCanFx, m_LevelUpperSpecialFx, m_LevelUppernNormalFx;
    public SceneObject m_EnterLengthGrowFx, m_RespawnLengthGrowFx;
    public AudioItem m_LevelUpperSound;
    public UIPopup m_ConfirmEvolutionUI;

    /// <summary>
    /// Null unless the offer is Levels, so both click handlers test it first.
    /// </summary>
    EvolutionInfo? m_EvolutionInfo;
    /// <summary>
    /// ShowPrice leaves the old value when m_EvolutionInfo is null, so read this only after that
    /// test.
    /// </summary>
    bool m_CanLvUp;

    public void OnLevelUpClick()
    {
        isOperation = true;
        if (m_EvolutionInfo == null) return;
        if (!m_CanLvUp)
        {
            UILobby.Current?.ShowTips(StringUtility.Format(Localization.TipsPieceNotEnoughLvUpFormat, LocalResources.SkinTable.Get(m_SkinID).Name));
            // ShowPrice hides this effect while pieces lack, so it has to be shown here; the next
            // ShowPrice sets it back to Full.
            m_ProBarFXState.State = Pieces.Lacking;
            m_ProBarFXState.m_Widget.Owner.ShowAnew();
        }
        // A second press takes no second step.
        else if (ConfirmCtrl.IsGoldEnough(PlayerInfo?.gold ?? 0, m_EvolutionInfo.CostCoins))
            this.WhileShown().Once(() => LevelUpper(m_SkinID, c_OwnPieces, OnSkinLevelUpperChanged));
    }

    public void OnComposeClick()
    {
        isOperation = true;
        if (m_EvolutionInfo != null) UILobby.Show<ConfirmEvolutionUI>(m_ConfirmEvolutionUI.Owner)?.SetConfirmInfo(m_SkinID, m_EvolutionInfo,
            OnSkinLevelUpperChanged);
    }

    public void OnSkinLevelUpperChanged(HttpResponseLevelUpper msg)
    {
        // The answer can come when the page no longer runs.
        if (!Running) return;
        SoundManager.PlayOnce(m_LevelUpperSound);
        foreach (SkinLevelItem row in m_SkinLevelList) row.OnLevelUpper(msg.skinID, msg.level);
        foreach (ActivePointItem point in m_ActivePointList) point.OnLevelUpper(msg.skinID, msg.level);
        // The player may have chosen another skin meanwhile, and only the one that rose may grow.
        // The new level is read from the player's data, not from msg.
        UpdateSnakeData(grow: msg.skinID == m_SkinID);
        CheckDirectionalGift(DirectionalGiftEnum.Evolution, ShowGift, ShowGift);

        static void ShowGift() => ShowDirectionalGift(DirectionalGiftEnum.Evolution);
    }

    /// <summary>
    /// m_LevelUpperCanFx is left out, because it follows m_CanLvUp and not a step just taken.
    /// </summary>
    public void HideLevelUpEffect()
    {
        foreach (SceneObject effect in (ReadOnlySpan<SceneObject>)[m_LevelUpperSpecialFx, m_LevelUppernNormalFx, m_EnterLengthGrowFx, m_RespawnLengthGrowFx])
            effect.SetActive(false);
    }

    void UpdateSnakeData(bool grow)
    {
        SkinInfo skin = LocalResources.SkinTable.Get(m_SkinID);
        int level = LevelOf(m_SkinID);
        m_SkinQuality.SetQualityAndName(skin.Name, skin.Quality);
        if (!EvolutionData.IsOpenEvolution(m_SkinID)) m_ObtainState.State = Offer.Closed;
        else m_ObtainState.State = level == 0 ? Offer.Obtain : Offer.Levels;
        // Null hides the added lengths below and makes ShowPrice return at once.
        m_EvolutionInfo = m_ObtainState.State == Offer.Levels ? EvolutionData.GetEvolutionInfo(m_SkinID, level) : null;
        m_LevelText.Value = level > 0 ? StringUtility.Format(Localization.LevelFormat2, level) : "";
        ShowLength(m_EnterLengthText, Localization.EvolutionEnterLength, skin.EnterLength, m_AddEnterLengthText, m_EvolutionInfo?.AppendEnterLengthTotal);
        ShowLength(m_RespawnLengthText, Localization.EvolutionRespawnLength, skin.RespawnLength, m_AddRespawnLengthText,
            m_EvolutionInfo?.AppendRespawnLengthTotal);
        ShowPrice();
        // In a band of levels 1 to 10, reaching 10 shows the special effect and reaching 9 the
        // normal one.
        if (grow) ShowLevelUpEffect(evolve: level == m_EvolutionInfo?.MaxLevel);
        GarderobeUI.Instance?.RefreshRedPoint();

        void ShowLength(Text own, string format, int length, UINumberGrow more, int? added)
        {
            own.Value = StringUtility.Format(added == null ? format.Replace("+", "") : format, length);
            more.Owner.SetActive(added != null);
            if (grow) more.GrowTo(added ?? 0);
            else more.SetNumber(added ?? 0);
        }
    }

    void ShowPrice()
    {
        if (m_EvolutionInfo is not { } step) return;
        int pieces = PiecesOf(step.skinId);
        // At the top the step still carries the last band's price, so atTop has to rule out both
        // ways to pay.
        bool atTop = step.level >= EvolutionData.GetSkinMaxLevel(step.skinId), enough = !atTop && pieces >= step.CostPieces;
        // With a cost of 20, 15 own pieces and 10 universal ones, enough is false and m_CanLvUp
        // true: the bar stands at 0.75 and Compose is offered.
        m_CanLvUp = !atTop && pieces + PiecesOf(StoreData.UniversalPieceId) >= step.CostPieces;
        m_PieceIcon.Sprite = SpriteSource.Inst.FindSprite(FindDropItemFromTypeId(step.skinId, DropItemType.SkinPiece)?.Icon ?? "");
        m_PieceText.Value = atTop ? $"{pieces}" : $"{pieces}/{step.CostPieces}";
        m_PriceText.Value = m_ComposePriceText.Value = NumberText.Of(step.CostCoins);
        // Own pieces only. A cost of 0 is divided as 1, and a surplus stops at a full bar.
        m_ProgressBar.FillAmount = atTop ? 0 : Math.Min((float)pieces / Math.Max(step.CostPieces, 1), 1);
        m_ProgressBar.Color = m_BarColors[enough ? 1 : 0];
        m_ProBarFXState.State = Pieces.Full;
        m_ProBarFXState.m_Widget.Owner.SetActive(enough);
        if (atTop) m_CostState.State = Cost.AtTop;
        else m_CostState.State = m_CanLvUp && !enough ? Cost.Compose : Cost.CostCoinBtn;
        foreach (Image image in m_CostCoinBtn.GetAllBelow<Image>(inactiveToo: true)) image.Grey = !m_CanLvUp;
        m_LevelUpperCanFx.SetActive(m_CanLvUp);
    }

    void ShowLevelUpEffect(bool evolve)
    {
        // A special effect from the step before would otherwise stay beside a normal one.
        HideLevelUpEffect();
        (evolve ? m_LevelUpperSpecialFx : m_LevelUppernNormalFx).SetActive(true);
        m_EnterLengthGrowFx.SetActive(true);
        m_RespawnLengthGrowFx.SetActive(true);
        this.RenewScope().After(2, HideLevelUpEffect);
    }
}
