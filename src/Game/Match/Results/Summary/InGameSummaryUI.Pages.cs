using GameMessages;

namespace Game;

// From page to page, and which buttons each shows.
public partial class InGameSummaryUI
{
    const int c_TaskExpWorthATip = 99;
    const float c_LastLookForRewards = 4, c_BenefitDelay = 1, c_PageFilled = .1f;

    /// <summary>Fewer players than this don't return to their room together.</summary>
    const int c_SmallestTeam = 2;

    public InGameSummaryPageUI? CurrentPage => m_CurrentIdx >= 0 && m_CurrentIdx < m_Pages.Count ? m_Pages[m_CurrentIdx] : null;

    /// <summary>The next and the previous page that can be shown, -1 for none.</summary>
    public int NextIdx => m_Pages.FindIndex(m_CurrentIdx + 1, static page => page.CanVisible);
    public int PreIdx => m_CurrentIdx <= 0 ? -1 : m_Pages.FindLastIndex(m_CurrentIdx - 1, static page => page.CanVisible && page.m_CanReturn);

    public void OnGoFoward() => GotoPage(NextIdx);
    public void OnGoBack() => GotoPage(PreIdx);

    /// <summary>A click beside the buttons leads on too, but not past a page that is still in its show.</summary>
    public void OnClickAnyPlace()
    {
        OnClickSomeButton();
        if (CurrentPage is { ReadyShowNextButton: true }) OnGoFoward();
    }

    /// <summary>Any click stops the countdown of the shown page.</summary>
    public void OnClickSomeButton() => CurrentPage?.OnClickSomeButton();

    /// <summary>Also one that a button of the page takes for itself, or the page would go while the player sends flowers.</summary>
    void IDragHandler.OnBeforeDrag(PointerEvent pointer) => OnClickSomeButton();
    bool IDragHandler.TakesDrag(PointerEvent pointer) => false;

    public virtual void GotoPage(int nextIdx)
    {
        if (nextIdx < 0 || nextIdx >= m_Pages.Count) return;
        m_CurrentIdx = nextIdx;
        m_CurrentState = m_StartState + nextIdx;
        InGameSummaryPageUI shown = m_Pages[nextIdx];
        foreach (InGameSummaryPageUI page in m_Pages) page.Owner.SetActive(page == shown);
        UILobby.Current?.PageTurned();
        m_FreeFlower?.SetActive(false);
        // The page fills its rows when it starts.
        if (shown.m_ShowFreeFlower) this.After(c_PageFilled, ShowFreeFlowers);
        shown.m_ReadyShowNextButtonCallback = () => { if (CurrentPage == shown) ShowNextButton(true); };
        ShowNextButton(shown.ReadyShowNextButton);
        if (m_CurrentState == m_EndState && !m_PlayInfoRefreshed) RefreshPlayer();
    }

    public virtual void ShowNextButton(bool show)
    {
        bool last = show && NextIdx < 0, again = last && NextMatch.IsOffered(Again.Gather);
        m_GoBackLobbyButton?.SetActive(last);
        m_GoBackCustomRoomButton?.SetActive(last && GameRuntimeMP.IsCustomRoom);
        m_PlayAgainButton?.SetActive(again);
        m_ContinueButton?.SetActive(show && m_CurrentState == m_EndState && NextMatch.IsOffered(Again.Start));
        m_LeftButton?.Owner.SetActive(show && PreIdx >= 0);
        m_RightButton?.Owner.SetActive(show && NextIdx >= 0);
        if (again && m_LobbyRewardTip.Alive() && LocalPlayerDatabase.Settings is { isOpenGloryRoad: true }) TellOfRewards();
    }

    /// <summary>The buttons that lead from page to page, with the offer of diamonds for an advert.</summary>
    public void SetAroundButtonVisible(bool visible)
    {
        if (m_StartState == m_EndState) return;
        foreach (Button? button in new[] { m_AnyPlaceButton, m_LeftButton, m_RightButton }) button?.Owner.SetActive(visible);
        if (visible && !GameRuntimeMP.IsCustomRoom) OfferAdvert();
    }

    public void StartShowSummary()
    {
        SetAroundButtonVisible(true);
        GotoPage(m_CurrentIdx);
        if (!GameRuntimeMP.TeamMode || GameRuntimeMP.WitnessMode || TeamplayRoomContext.instance is not { } room) return;
        if (room.memberLookup.Count < c_SmallestTeam) room.Dismiss(0);
        else room.Reinitiate(room.ReEnterTeamRoomFromSummary);
    }

    void RefreshPlayer()
    {
        LocalPlayerDatabase.RefreshPlayerInfo(() =>
        {
            m_PlayInfoRefreshed = true;
            if (GameRuntimeMP.JackpotMode && !GameRuntimeMP.WitnessMode && m_RewardPopup != null && LocalPlayerDatabase.JackpotBenefitAvailable)
                this.After(c_BenefitDelay, DelayTryGetJackpotBenefit);
            Debugger.Log("Refresh PlayerInfo success.");
        });
        LocalPlayerDatabase.RefreshBoxList();
    }

    void DelayTryGetJackpotBenefit() => JackpotRoomsUI.TryGetBenefit(m_RewardPopup, null, null);

    /// <summary>Looks for rewards that wait in the lobby; what the season pass brings may take a moment to arrive.</summary>
    void TellOfRewards()
    {
        if (RewardsWait())
        {
            m_LobbyRewardTip!.SetActive(true);
            return;
        }
        ModuleStatusTip.Inst?.RefreshStatus(() =>
        {
            if (!m_LobbyRewardTip.Alive()) return;
            if (RewardsWait()) m_LobbyRewardTip.SetActive(true);
            else this.After(c_LastLookForRewards, () => m_LobbyRewardTip.SetActive(LocalPlayerDatabase.GetPTokenTaskExp() > c_TaskExpWorthATip));
        });
    }

    static bool RewardsWait() => ModuleStatusTip.Inst?.GetRedPoint(ModuleType.POINT_GLORY, 0) == true
        || ModuleStatusTip.Inst?.GetRedPoint(ModuleType.POINT_GRADE_ACTIVITY, 0) == true
        || LocalPlayerDatabase.GetPTokenTaskExp() > c_TaskExpWorthATip;
}
