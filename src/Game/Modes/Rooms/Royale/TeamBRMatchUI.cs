/*
 * Shows a battle royale team while it waits for a match, then takes it into the game or back to
 * its room. OnEnterUI clears the last wait, and SetInfo hands the team to Begin, where the
 * leader's client requests the match while the others go straight to polling. RequestMatchStatus
 * passes an answer on to OnStatus, or handles a cancellation. Enter stores the game's room number
 * and runs EnterGame after a delay; a failed entry leads to another try or to Exit. The room's
 * context stays alive without a link meanwhile, so OnExitUI can connect it again.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A team waits for its battle royale. Its leader asks for the match, and then each member asks how far it is.</summary>
public class TeamBRMatchUI : BattleRoyaleMatchUI, IExample
{
    const float c_EnterDelay = 2.5f, c_Interval = 1;

    public SceneObject m_Members;
    public TeamplayMatchItem m_MatchItemPrefab;

    int m_TeamID, m_RoomID;

    /// <summary>Who has called it off, as the servers say; otherwise it is the player.</summary>
    string? m_CancelledBy;

    public override void OnEnterUI(int param)
    {
        BeginTry();
        (m_TeamID, m_CancelledBy, m_StateTips.Value) = (0, null, Localization.MatchReady);
        m_PlayerNumber.SetNumberPure(0);
    }

    /// <summary>For the team of the room, or for the player alone.</summary>
    public void SetInfo(int teamID, SpecialGameType specType)
    {
        // An existing context with no members yet counts as no room, so the player is then shown
        // alone and as leader.
        if (TeamBRRoomContext.instance is { memberLookup.Count: > 0 } room)
            Begin(teamID, specType, room.leaderRoleID, [.. room.memberLookup.Select(static member => (member.Key, (PlayerPublicInfo?)member.Value.info))]);
        else Begin(teamID, specType, LocalDataCenter.MyRoleID, [(LocalDataCenter.MyRoleID, PlayerInfo?.publicInfo)]);
    }

    /// <summary>For those who have agreed to play again; the first of them leads.</summary>
    public void SetInfo(int teamID, List<BRTeamReplayStatus> list, SpecialGameType specType)
    {
        (uint RoleID, PlayerPublicInfo?)[] agreed = [.. list.Where(static member => member.status == (int)ReplayChoice.Agreed)
            .Select(static member => (member.roleID, (PlayerPublicInfo?)member.publicInfo))];
        // If nobody agreed, the default tuple makes the leader 0. A client whose own number
        // differs from the leader's sends no match request and only polls.
        Begin(teamID, specType, agreed.FirstOrDefault().RoleID, agreed);
    }

    protected override void RequestMatchStatus() =>
        Ask(new HttpRequestTeamBRMatchStatus { areaID = m_BestAreaID, teamID = m_TeamID, specType = (int)m_SpecialType }, answer =>
    {
        // The wait is over for the whole team. A variant that has ended meanwhile closes the page
        // as such; otherwise the cancellation runs as if the player had asked for it, with the
        // name kept for CancelledTips.
        if (answer.isCancel)
        {
            Debugger.Log("ServerCancel");
            m_CancelledBy = answer.cancelRoleName;
            if (GameMode.Find(Mode, m_SpecialType, inTeam: true).IsOver) OnModeClosed();
            else RequestCancelMatch(manual: true);
            return;
        }
        // The seconds become a time of day so that the text can format them: 75 seconds give
        // 00:01:15. A clock behind the start time would give a negative number, which
        // DateTime.MinValue can't take, hence the floor of 0.
        DateTime waited = DateTime.MinValue.AddSeconds(Math.Max(UtcTimeStamp.Now - m_MatchStartTime, 0));
        m_StateTips.Value = StringUtility.Format(Localization.MatchNow, waited, waited);
        OnStatus(answer.matched, answer.total, answer.roomId, c_Interval);
    });

    protected override void RequestCancelMatch(bool manual)
    {
        Debugger.Log("CancelMatch");
        Cancel(Cancellation, answer => OnCancelAnswered(answer.success, answer.roomId, manual));
    }

    protected override void Withdraw() => GameHttpManager.Inst?.SendNoWait(Cancellation);

    protected override string CancelledTips =>
        StringUtility.Format(Localization.BRTeamCancelMatch, StringUtility.AsText(m_CancelledBy ?? PlayerInfo?.publicInfo?.name));

    /// <summary>However the waiting has ended without a match, the room's members find each other again.</summary>
    public override void OnExitUI()
    {
        base.OnExitUI();
        // The room is rejoined only if no match was found, SetInfo has given a team number since
        // OnEnterUI set it to 0, and the link is down. ReturnToRoom connects anew, so it must not
        // run over a link that still stands.
        if (!m_MatchSuccess && m_TeamID != 0 && GameTeamNetManager.Inst is { IsConnected: false }) TeamBRRoomContext.instance?.ReturnToRoom();
    }

    protected override void Enter(int roomID)
    {
        m_RoomID = roomID;
        // Cuts the link but keeps the context, whose members the next call still reads.
        TeamBRRoomContext.instance?.LeaveForMatch();
        TryShowFriendShipChange();
        Debugger.Log("StartGame");
        Opening.After(c_EnterDelay, EnterGame);
    }

    /// <summary>
    /// Built anew at each use, so it carries the area, team and variant of that moment.
    /// </summary>
    HttpRequestTeamBRCancelMatch Cancellation => new() { areaID = m_BestAreaID, teamID = m_TeamID, specType = (int)m_SpecialType };

    void Begin(int teamID, SpecialGameType specType, uint leader, (uint RoleID, PlayerPublicInfo? Info)[] team)
    {
        (m_TeamID, m_SpecialType) = (teamID, specType);
        m_Title.Value = GameMode.Find(Mode, specType, inTeam: true).Title;
        ShowTeam(leader, team);
        Debugger.Log("StartMatch");
        Opening.After(m_ShowCloseButtonDelay, DelayShowCloseButton);
        // One request serves the team: of three members the leader sends all three numbers, and
        // the other two only ask for the status.
        if (leader != LocalDataCenter.MyRoleID) StartPolling(c_Interval);
        else
            // The servers know the team even if this is lost, and the time-out runs only while the page asks.
            Opening.SendNoWait(new HttpRequestTeamBattleRoyale
            {
                areaID = m_BestAreaID, teamID = teamID, specType = (int)specType,
                teamMems = [.. team.Select(static member => member.RoleID)]
            },
            null, () => StartPolling(c_Interval));
    }

    void ShowTeam(uint leader, (uint RoleID, PlayerPublicInfo? Info)[] team)
    {
        m_Members.Fill(m_MatchItemPrefab, team, (row, member) => row.SetInfo(leader, member.RoleID, member.Info));
        m_PlayerNumber.SetNumberPure(team.Length);
    }

    static void TryShowFriendShipChange()
    {
        if (TeamBRRoomContext.instance is not { } room) return;
        // Friends or followed players whose names are not in m_TeamNameCache; with none left,
        // nothing is shown.
        uint[] known = [.. room.memberLookup.Keys.Where(static id => (IsInFollowList(id) || IsInFriendList(id)) && !m_TeamNameCache.ContainsKey(id))];
        if (known.Length > 0) TryShowFriendshipChange(known, Array.ConvertAll(known, id => room.memberLookup[id].info.name));
    }

    /// <summary>
    /// Reads the number that Enter stored, so a retry from OnEntryFailed goes to the same game
    /// room.
    /// </summary>
    void EnterGame() => EnterMainGame.Inst?.StartGame(GamePlayMode.BATTLEROYALE, OnEntryFailed, m_RoomID);

    void OnEntryFailed()
    {
        // A match that is over can't be entered any more, so the player can only leave; after
        // another error they may try again.
        if (EnterMainGame.Inst?.LastRemoteErrorCode == (int)Problem.MatchOver)
            UILobby.Tell(ErrorInfo.TextOf((int)Problem.MatchOver), Exit);
        else UILobby.Ask(Localization.TimeoutTips, EnterGame, Exit, yes: Localization.MsgBoxOK);
    }

    void Exit()
    {
        ReportBehaviour(Behaviour.TEAM_BR_ENTER_BATTLE_FAILED);
        GoBack();
        // Dismissing the context also closes the room's page. A player who started alone has no
        // context, so the page is closed directly.
        if (TeamBRRoomContext.instance is { } room) room.Dismiss(0);
        else (TeamplayRoomUI.Shown as TeamBRRoomUI)?.Close();
    }

    void IExample.ShowExample()
    {
        m_Title.Value = GameMode.Find(Mode, m_SpecialType, inTeam: true).Title;
        ShowTeam(LocalDataCenter.MyRoleID, [(LocalDataCenter.MyRoleID, PlayerInfo?.publicInfo)]);
        ShowCount(17, 30);
        DelayShowCloseButton();
    }
}
