using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The awards of the season pass: a track of its levels, and above it the selected award.</summary>
public partial class PTokenAwardPanelNew : UIEventListener
{
    /// <summary>Levels above it are a surprise for those who get far.</summary>
    public const int LimitLevel = 80;

    const float c_FilterBlink = .2f;

    public enum Filter { All, Fine }

    public UIState<Filter> m_CheckAwardBtnState;
    public SceneObject m_BatchReceiveBtn;

    /// <summary>Follows a press on an award that needs the pass.</summary>
    public EnableOnTime m_BuyAwardTipUI;

    /// <summary>The season's great prize, which stays in sight at the end of the track.</summary>
    public PTokenItemPreview m_GreatPrize;
    public Text m_GreatPrizeLevel;
    public SceneObject m_GreatPrizeTaken;

    /// <summary>Awards below this quality are left out.</summary>
    int m_QualityFiltering;
    int m_ChangeShowAwardTypeTime;

    /// <summary>The selected award: its level, and its place among that level's paid ones.</summary>
    PTokenAwardTableInfoNew? m_ConfigInfo;
    int m_PreviewDropIndex;

    /// <summary>Where the page went by itself last, and with which filter.</summary>
    (PTokenAwardTableInfoNew? Level, int Index, int Filter) m_Aim;

    /// <summary>The page selects, and not the player.</summary>
    bool m_AutoSelectd;

    /// <summary>The level of the great prize. Claiming that shows the whole track.</summary>
    public static int KeyLevel => PlayerInfo?.season == 3 ? 42 : 31;

    public override void OnEnterUI(int param)
    {
        Opening.Listen(DressLevelManager.OnShow, HidePreview);
        Opening.Listen(DressLevelManager.OnHide, ShowPreview);
        Opening.Listen(PaymentUtility.OnPaymentNoticeChanged, waiting => m_PreviewHidden = waiting);
        Opening.Listen(ref OnPTokenAwardChangedNew, RefershBatchReceiveBtn);
        HideBuyTip();
        m_ConfigInfo = null;
    }

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref PTokenAwardPayItemNew.OnSelectPayAwardItem, OnClickPreview);
        // Whoever comes back finds the track where it was. A pendant that was on its way to the snake sets out again.
        if (m_ConfigInfo == null) RefreshUI();
        else UpdatePreviewData();
    }

    public void RefreshUI() => this.DrawSoon(Draw);

    public void ChangeShowAwardType()
    {
        if (UtcTimeStamp.Now == m_ChangeShowAwardTypeTime) return;
        m_ChangeShowAwardTypeTime = UtcTimeStamp.Now;
        m_QualityFiltering = 1 - m_QualityFiltering;
        RefreshUI();
        m_AwardScroll.Owner.Get<CanvasGroup>()!.Alpha = 0;
        m_AwardScroll.Owner.FadeTo(1, c_FilterBlink).Delay(c_FilterBlink);
    }

    public void GoToGreatPrize()
    {
        if (PTokenAwardTableInfoNew.FindLevelConfig(KeyLevel) is { } level) GoToPreviewIndex(level, 0);
    }

    /// <summary>Leads back to the first of the awards that need the pass, unless the player has scrolled beyond the own level.</summary>
    public void ClickHideTips()
    {
        if (m_HideConfig == null) return;
        (PTokenAwardTableInfoNew? level, int index) = PTokenAwardTableInfoNew.MyLevel() < m_HideConfig.Level ? CheckPreview() : (m_FristHideConfig, 0);
        if (level != null) GoToPreviewIndex(level, index);
    }

    /// <summary>The receipt that opens asks for what one answer doesn't hold.</summary>
    public void OnBatchReceive() => Opening.OnceForPlayer(new HttpRequestBatchReceiveLvlRewardNew(), answer =>
    {
        m_QualityFiltering = 0;
        if (answer.rewards is { Length: > 0 })
        {
            ConfirmCtrl.Inst.ShowConfirmUI(NeedPromptBuyToken() ? ConfirmType.PTokenBatchBuyPromptUINew2 : ConfirmType.PTokenBatchBuyPromptUINew,
                answer, null, null);
            return;
        }
        UILobby.Current?.ShowTips("No Award");
        RefreshPTokenInfosNew();
    });

    public static bool NeedPromptBuyToken()
    {
        int mine = PTokenAwardTableInfoNew.MyLevel();
        return PTokenAwardTableInfoNew.OfSeason.Any(row =>
            row.Level <= mine && PTokenOffers.IsOfferedAt(row.Level) && ReceivedNormalAwardStateNew(row.Level) != AwardReceived);
    }

    void RefershBatchReceiveBtn() => m_BatchReceiveBtn.SetActive(Settings?.pTokenAllAwardReceive == true && HasPTokenLevelAward());

    void Draw()
    {
        RefershBatchReceiveBtn();
        m_CheckAwardBtnState.State = m_QualityFiltering > 0 ? Filter.Fine : Filter.All;
        PTokenAwardTableInfoNew? key = PTokenAwardTableInfoNew.FindLevelConfig(KeyLevel) is { PayAward.Length: > 0 } found ? found : null;
        m_GreatPrize.Owner.Parent!.SetActive(key != null);
        if (key != null) m_GreatPrize.Show(key, 0);
        m_GreatPrizeLevel.Value = StringUtility.Format(Localization.PTokenLevelAwardTips, KeyLevel);

        bool taken = key?.PayState(0) == AwardReceived, whole = taken || PTokenAwardTableInfoNew.MyLevel() >= LimitLevel;
        m_GreatPrizeTaken.SetActive(taken);
        ListLevels(PTokenAwardTableInfoNew.OfSeason
            .Where(row => (whole || row.Level <= LimitLevel) && Array.Exists(row.Quality, quality => quality >= m_QualityFiltering))
            .OrderBy(static row => row.Level));
        AutoGotoAward();
    }

    /// <summary>Goes to the award that was pressed in the lobby, or else to the one that matters most.</summary>
    void AutoGotoAward()
    {
        (PTokenAwardTableInfoNew? level, int index) = PTokenIconNew.PreviewIndex == 0 && PTokenIconNew.PreviewDropIndex == 0 ? CheckPreview()
            : (PTokenAwardTableInfoNew.FindLevelConfig(PTokenIconNew.PreviewIndex + 1), PTokenIconNew.PreviewDropIndex);
        PTokenIconNew.PreviewIndex = PTokenIconNew.PreviewDropIndex = 0;
        // News that changes nothing here, such as coins that were spent, leaves the player where they are.
        bool stays = m_ConfigInfo != null && m_Aim == (level, index, m_QualityFiltering);
        m_Aim = (level, index, m_QualityFiltering);
        if (stays) UpdatePreviewData();
        else if (level != null && index < level.PayAward.Length)
        {
            ScrollTo(level, index, 0);
            GoToPreviewIndex(level, index);
        }
        else
        {
            m_ConfigInfo = null;
            UpdatePreviewData();
        }
        UpdateAwardItem();
    }

    /// <summary>The nearest fine award that can be claimed; without one, that of the player's level or, once that is claimed, of the next.</summary>
    (PTokenAwardTableInfoNew? Level, int Index) CheckPreview()
    {
        foreach (PTokenAwardTableInfoNew row in Enumerable.Reverse(m_SeasonConfigTable))
            for (int i = 0; i < row.PayAward.Length; i++)
                if (row.Quality.At(i) > 0 && row.PayState(i) == AwardClaimable) return (row, i);

        PTokenAwardTableInfoNew? near = PTokenAwardTableInfoNew.MyLevelConfig(m_SeasonConfigTable);
        if (m_QualityFiltering == 0 && near?.PayState(0) == AwardReceived) near = m_SeasonConfigTable.Find(row => row.Level == near.Level + 1) ?? near;
        return (near, near?.Shown(m_QualityFiltering).FirstOrDefault() ?? 0);
    }

    void GoToPreviewIndex(PTokenAwardTableInfoNew level, int index)
    {
        if (index >= level.PayAward.Length) return;
        m_AutoSelectd = true;
        PTokenAwardPayItemNew.Select(level, level.PayAward[index]);
        m_AutoSelectd = false;
    }

    void OnClickPreview()
    {
        if (PTokenAwardPayItemNew.CurrPayAwardConfigDataItem is not { } level) return;
        int index = Array.FindIndex(level.PayAward, static award => award.itemID == PTokenAwardPayItemNew.ItemInfoId);
        if (HasPass || level.Free.At(index) == 0) HideBuyTip();
        if (!HasPass && level.Free.At(index) == 0 && !m_AutoSelectd) m_BuyAwardTipUI.SetEnableOnTime();

        if (m_ConfigInfo is { } before && (before != level || index != m_PreviewDropIndex))
            ShowTransition(before, m_PreviewDropIndex, level, index);
        (m_ConfigInfo, m_PreviewDropIndex) = (level, index);
        UpdatePreviewData();
        ScrollTo(level, index, m_ScrollTime);
    }

    void HideBuyTip()
    {
        m_BuyAwardTipUI.CancelAll();
        m_BuyAwardTipUI.Owner.SetActive(false);
    }
}
