/*
 * Holds the actions shared by contest room pages. Entering subscribes to the context's room and
 * team events and requests both; subclasses react by overriding the two empty handlers. A subclass
 * also decides when to call TryStartQueryMatchStatus, whose poll takes a team member to the match
 * page once the captain has started. Leaving resets the context and ends the poll.
 */
using GameMessages;

namespace Game;

/// <summary>What every page of a contest room can do: start, leave, watch, and follow the captain into the match.</summary>
public class UnionMatchRoomUI : UIEventListener
{
    const int c_Asking = 5;

    public UnionMatchMatchUI m_MatchUI;

    /// <summary>
    /// Null while nobody is asking. It is the mark by which a second poll is avoided.
    /// </summary>
    Poller? m_Following;

    protected static UnionMatchRoomContext m_Context => UnionMatchRoomContext.Inst;

    public override void OnEnterUI(int param)
    {
        // Subscribed before the requests go out, so that no change they bring is missed.
        Opening.Listen(ref UnionMatchRoomContext.OnRoomInfoChanged, OnRoomInfoChanged);
        Opening.Listen(ref UnionMatchRoomContext.OnTeamMembersChanged, OnTeamMemberChanged);
        m_Context.RefreshRoomInfo();
        m_Context.RefreshTeamMembers();
    }

    public override void OnExitUI()
    {
        m_Context.Reset();
        StopQueryMatchStatus();
    }

    public void OnStartClick()
    {
        // The checks run from the general to the particular and each shows its own tip; the
        // request goes out only for a full team that isn't in a game or its summary.
        if (!m_Context.CheckAndTipsWhenOperationDisable()) return;
        if (m_Context.MyTeamInGameSummary) UILobby.Current?.ShowTips(Localization.UnionMatchTeamInGame);
        else if (!m_Context.TeamFull) UILobby.Current?.ShowTips(Localization.UnionMatchTeamMustFullTips);
        else Opening.OnceForScreen(new HttpRequestUnionMatchStart(), answer =>
        {
            if (answer.status != MatchStatus.NotStart) GotoMatchUI();
        });
    }

    public void OnCloseRoomUI()
    {
        // Confirmation is asked only of a team member whose match today isn't over; everybody else
        // leaves at once.
        if (!m_Context.InTeam || m_Context.TodayMatchOver) DoClose();
        else
        {
            UILobby.Ask(Localization.UnionMatchConfirmExitRoomTips, DoClose);
        }
    }

    /// <summary>The room goes from the stack, so that the way back from the main page doesn't lead into it.</summary>
    public void DoClose() => m_Context.ExitUnionMatchRoom(static () =>
    {
        UILobby.Current?.GoHome(true);
        JumpModuleManager.Inst?.RequestAndJump(OpenModuleType.UnionMatch);
    });

    public void OnWitness()
    {
        // Watching goes through the captain's role, so a captain of 0 counts as no match to watch.
        if (m_Context.CaptainRoleID != 0 && m_Context.InBattle) FriendsMatch.Watch(m_Context.CaptainRoleID);
        else UILobby.Current?.ShowTips(Localization.UnionMatchNotBegin);
    }

    public void GotoMatchUI()
    {
        StopQueryMatchStatus();
        // Both the start reply and a poll reply can lead here, so an open match popup isn't opened
        // a second time.
        if (UILobby.Current?.CurrentPopup()?.Owner.Get<UnionMatchMatchUI>() == null) UILobby.Show<UnionMatchMatchUI>(m_MatchUI.Owner);
    }

    protected virtual void OnRoomInfoChanged() { }
    protected virtual void OnTeamMemberChanged() { }

    protected void TryStartQueryMatchStatus()
    {
        // Team updates may call this repeatedly; the assignment keeps the running poll instead of
        // adding another.
        if (m_Context.InTeam && !m_Context.IsCaptain) m_Following ??= Opening.Poll(0, c_Asking, static () => new HttpRequestUnionMatchStatus(), answer =>
        {
            if (answer.status is MatchStatus.Matching or MatchStatus.Success) GotoMatchUI();
        });
    }

    protected void StopQueryMatchStatus()
    {
        m_Following?.Stop();
        m_Following = null;
    }
}

/// <summary>Shows the rules of the stage that the room is in.</summary>
public class UnionMatchRoomHelpUI : Component
{
    public UIState<Stage> m_Rules;

    public enum Stage { Early, Late }

    protected override void OnEnabled()
    {
        // Without room info the stage is unknown, and the state is left as it is.
        if (UnionMatchRoomContext.Inst.RoomInfo != null) m_Rules.State = UnionMatchRoomContext.Inst.InPreliminary ? Stage.Early : Stage.Late;
    }
}
