using GameMessages;

namespace Game;

/// <summary>The results of a team match. On their last page the team can agree to play again, and is then matched without going through its room.</summary>
public class InGameTeamSummaryNewUI : InGameSummaryUI
{
    const string c_TakenClick = "83";

    /// <summary>Seconds after the time to answer in which the servers say how it ended. Afterwards the player need not wait for them.</summary>
    const int c_VerdictSeconds = 5;

    public TeamPlayAgainPanelUI m_PlayAgainUI;
    public Button m_PlayAgainBtn;
    public UIPopup m_TeamplayMatchUI;

    /// <summary>The team is still being asked.</summary>
    bool m_Asking;

    static TeamPlayagainMgr? Again => TeamPlayagainMgr.Inst;

    public override void GotoPage(int nextIdx)
    {
        base.GotoPage(nextIdx);
        if (GameRuntimeMP.TeamGameOverSummary != null) m_RankSt?.State = Math.Max(0, GameRuntimeMP.TeamRank - 1);
        ShowPanel();
    }

    /// <summary>Who has agreed to play again is counted on, and has no way out. The first page needs no button: it leads on by itself.</summary>
    public override void ShowNextButton(bool show)
    {
        base.ShowNextButton(show);
        m_RightButton?.Owner.SetActive(show && NextIdx > 1);
        if (Again is not { added2Replay: true } again || UtcTimeStamp.Now > again.replayTime + c_VerdictSeconds) return;
        m_GoBackLobbyButton?.SetActive(false);
        m_ContinueButton?.SetActive(false);
    }

    public override void BackToLobdy()
    {
        Again?.CancelReplay();
        base.BackToLobdy();
    }

    /// <summary>Diamonds without an advert are counted after team matches alone.</summary>
    public override void OnAdDiamondBtn()
    {
        if (!m_IsShowAd) LocalPlayerDatabase.ReportClickEvent(c_TakenClick);
        base.OnAdDiamondBtn();
    }

    /// <summary>Begins another match, with other mates.</summary>
    public override void OnContinue()
    {
        Again?.CancelReplay();
        StopAsking();
        LeaveRoom();
        base.OnContinue();
    }

    public void OnReplayClick()
    {
        m_PlayAgainBtn.Interactable = false;
        if (Again is not { SecondsLeft: > 0 } again) return;
        again.Add2TeamReplay(() =>
        {
            m_PlayAgainUI.JoinedGame();
            ShowExits();
            this.WhileShown().After(again.SecondsLeft + c_VerdictSeconds + 1, ShowExits);
        }, () =>
        {
            Debugger.Log("OnReplayClick onfailed");
            m_PlayAgainBtn.Interactable = true;
        });
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_PlayAgainUI.Owner.SetActive(false);
    }

    protected override void OnStart()
    {
        base.OnStart();
        ReplayLogic();
    }

    void ReplayLogic()
    {
        if (Again is not { ReplayAvailable: true } again) return;
        m_PlayAgainBtn.Interactable = true;
        (again.OnTeamReplayFailed, again.OnTeamReplayStart) = (OnTeamReplayFailed, OnTeamReplayStart);
        again.RequestReplay(() =>
        {
            m_Asking = true;
            again.RequestReplayStatus();
            m_PlayAgainUI.SetInfo();
            ShowPanel();
        }, () =>
        {
            Debugger.Log("RequestReplay failed");
            StopAsking();
        });
    }

    void OnTeamReplayStart()
    {
        if (Again is { PlayCount: > 0, added2Replay: true })
            this.WhileShown().Send(new HttpRequestTeamMatchServer { areaID = AreaPings.FindBestAreaID() }, OnHttpTeamMatch);
        StopAsking();
    }

    void OnHttpTeamMatch(HttpResponseTeamMatchServer server)
    {
        if (Again is not { TeamStatus: { } team } again || UILobby.Show<TeamplayMatchUI>(m_TeamplayMatchUI.Owner) is not { } matching) return;
        matching.OnMatchCanceled = OnMatchCanceled;
        matching.OnMatchCloseClicked = () =>
        {
            matching.OnMatchCanceled = null;
            again.CancelReplay();
        };
        matching.SetServer(server, team.teamID, again.PlayCount, TeamplayMatchUI.MatchType.InGameReplay);
    }

    /// <summary>By a mate, or by a fault: those who are left are asked anew.</summary>
    void OnMatchCanceled()
    {
        m_PlayAgainUI.Reset();
        Debugger.Log($"match canceled TeamPlayagainMgr.Inst.ReplayAvailable: {Again?.ReplayAvailable}");
        ReplayLogic();
    }

    /// <summary>Who reads the first pages until the time is up was never asked, and so isn't told of it.</summary>
    void OnTeamReplayFailed()
    {
        if (m_PlayAgainUI.Owner.Active) UILobby.Current?.ShowTips(Localization.TeamplayCantReplayAgain);
        StopAsking();
    }

    void StopAsking()
    {
        m_Asking = false;
        Again?.added2Replay = false;
        m_PlayAgainUI.Stop();
        ShowExits();
    }

    void ShowPanel()
    {
        if (m_Asking && m_CurrentState == State.ShowTeamLottery && Again is { ReplayAvailable: true, SecondsLeft: > 0 }) m_PlayAgainUI.Owner.SetActive(true);
    }

    void ShowExits()
    {
        if (CurrentPage is { Owner.Active: true } page) ShowNextButton(page.ReadyShowNextButton);
    }

    static void LeaveRoom()
    {
        if (GameRuntimeMP.TeamMode && !GameRuntimeMP.WitnessMode) TeamplayRoomContext.instance?.ExitTeamRoom(null);
    }
}
