/*
 * Runs the room page for a battle royale team: its seats, invitations and start. The variant set
 * by SetSpecialType picks the title, rules and exit question, and goes along with the requests for
 * a room, an invitation and a match. A room is only opened when needed, as by the first
 * invitation, and its context then holds the members and the link. With a room, DoStartGame asks
 * its server, whose answer arrives in OnTeamStartGame; without one, a team number is fetched. Both
 * ways end in Match, which opens the waiting page.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The room of a battle royale's team, in any of its variants. A player who starts alone gets a team's number, and no room.</summary>
public class TeamBRRoomUI : TeamplayRoomUI
{
    public Text m_RoomTitle;

    SpecialGameType m_SpecialType;

    /// <summary>The number under which the player starts alone; 0 until the first start.</summary>
    int m_TeamID;

    protected override TeamplayRoomContext? Context => TeamBRRoomContext.instance;
    protected override int SeatCount => TeamBRRoomContext.TEAM_TOTAL;

    protected override string ExitQuestion => m_SpecialType switch
    {
        SpecialGameType.OFFICIAL_COMPITITION => Localization.CompetitionRoomExitConfirm,
        SpecialGameType.JOY => Localization.JoyTeamBRRoomExitConfirm,
        SpecialGameType.UNLIMIT_FIRE => Localization.UnlimitFireExitConfirm,
        _ => Localization.TeamBRExitConfirm,
    };

    /// <summary>The variant's last day has ended, and the player is alone here. A room that others are in comes to rest, and says so.</summary>
    public bool IsOver => Context == null && Mode.IsOver;

    GameMode Mode => GameMode.Find(GamePlayMode.BATTLEROYALE, m_SpecialType, inTeam: true);

    /// <summary>
    /// False without a room as well, so a player alone is not held back.
    /// </summary>
    static bool IsInactive => TeamBRRoomContext.instance?.RoomState == TeamBRRoomContext.TeamRoomState.INACTIVE;

    public SpecialGameType GetSpecialType() => m_SpecialType;

    public void SetSpecialType(SpecialGameType type)
    {
        m_SpecialType = type;
        m_RoomTitle.Value = Mode.Title;
    }

    /// <summary>
    /// The context is made only once a server has been assigned, so a failed request leaves any
    /// former room untouched. It gets the answer directly and does not ask a second time; the
    /// callback follows the room's first member list.
    /// </summary>
    public override void ConnectToTeamServer(VoidCallback? callback) => AskForRoom(server =>
    {
        var room = (TeamBRRoomContext)m_TeamplayRoomContext.Instantiate();
        VoidCallback entered = this.WhileShown().Guard(callback);
        room.Initiate(server, () => room.EnterTeamRoom(entered, (int)m_SpecialType));
    });

    public override void ReloadMembers()
    {
        base.ReloadMembers();
        if (Context == null) return;
        // While a start is pending the button is left as it is, unless the room has gone inactive,
        // which overrides that.
        if (IsInactive || !IsStartPending) SetResting(m_ConfirmButton, IsInactive);
        foreach (TeamplayMemberItem seat in m_TeamMembers) seat.m_KickButton.Interactable = !IsInactive;
        ChangeInvitationPanelState();
    }

    /// <summary>The variants have other skills, and rules of their own.</summary>
    public override void OnHelpClicked()
    {
        if (m_SpecialType == SpecialGameType.DEFAULT) base.OnHelpClicked();
        else ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.Help_M, Mode.Rule, null, null);
    }

    /// <summary>
    /// The official competition is checked twice: first its end against the clock, then the
    /// player's qualification at the server. Without current game data the first comparison is
    /// false, and the server decides.
    /// </summary>
    public override void OnStartGameClicked()
    {
        if (m_SpecialType != SpecialGameType.OFFICIAL_COMPITITION) DoStartGame();
        else if (OfficialCompetitionUI.GetCurrentGameData()?.endTimestamp < UtcTimeStamp.Now) UILobby.Current?.ShowTips(Localization.MatchOverTips);
        else
            this.WhileShown().Send(new HttpRequestOfficialCompetitionQualification { targetID = LocalDataCenter.MyRoleID }, answer =>
            {
                if (answer.canEnter == 1) DoStartGame();
                else UILobby.Current?.ShowTips(Localization.OfficialCompetitionCanNotEnter);
            });
    }

    public override void OnTeamStartGame(RpcTeamStartGame msg)
    {
        if (Context is not { } room) return;
        EndPendingStart();
        // The context stays while the link goes, so its team number is still there for Match, and
        // the waiting page finds the link down and can return to the room.
        Link.Disconnect();
        Debugger.Log("OnTeamStartGame");
        Match(room.teamID);
    }

    public override void InviteOtherPlayer(uint roleID) => Invite(roleID, null);

    /// <param name="onSent">Follows when the room has a seat for them.</param>
    public void Invite(uint roleID, Action? onSent)
    {
        // Without a room, one is opened and the same invitation runs again once it has been
        // entered.
        if (Context is not { } room) ConnectToTeamServer(() => Invite(roleID, onSent));
        else if (CheckActive()) this.WhileShown().Send(new HttpRequestPlayerInfo { requestRoleID = roleID }, guest =>
        {
            // Checked only when the answer is here, since the seats may have filled in the
            // meantime. A full room takes precedence over a low grade in the tip, and missing
            // settings block nobody by grade.
            bool isFull = m_TeamMembers.All(static seat => seat.m_RoleID != 0);
            if (isFull || guest.bestGrade < Settings?.messUnlockGrade)
            {
                UILobby.Current?.ShowTips(isFull ? Localization.TeamFullTips : Localization.TeamBRNotStartedYet);
                Withdraw();
                return;
            }
            // Marks the player's rows before the request goes out; a failure sets them back
            // through Withdraw.
            SetRows(roleID, InviteState.Inviting);
            this.WhileShown().Send(new HttpRequestTeamBRInvite { teamID = room.teamID, roleIDs = [roleID], specType = (int)m_SpecialType },
                _ => onSent?.Invoke(), Withdraw);
            Debugger.Log($"Invite {roleID} to team {room.teamID}");
        }, Withdraw);

        void Withdraw() => SetRows(roleID, InviteState.Invitable);
    }

    public override void RemoveOtherPlayer(uint roleID)
    {
        if (Context != null && CheckActive()) base.RemoveOtherPlayer(roleID);
    }

    /// <summary>Whether their best grade suffices is asked when they are invited.</summary>
    protected override bool CanBeInvited(PlayerPublicInfo info) => true;

    protected override void CreateInvitationList(TeamInvitationTab tab, HttpResponseBatchPlayerInfo players)
    {
        base.CreateInvitationList(tab, players);
        // New rows don't know the room's state yet, so it is applied to them here.
        ChangeInvitationPanelState();
    }

    protected override void OnEnabled()
    {
        // A number from an earlier visit is not reused; within one visit it serves every further
        // start alone.
        m_TeamID = 0;
        SetSpecialType(m_SpecialType);
        base.OnEnabled();
        // Someone back from a match still counts as being in the results; this reports them ready.
        // Without a link nothing is sent here.
        if (Context is { Summarizing: true } room && Link.IsConnected) room.SubmitTeamplayFinished(null);
        m_InviteUnionBtn.SetActive(false);
    }

    protected override void OnEnterShow() { }

    /// <summary>Whether the room still runs; if not, a tip says so.</summary>
    static bool CheckActive()
    {
        if (IsInactive) UILobby.Current?.ShowTips(Localization.TipsTeamRoomInactive);
        return !IsInactive;
    }

    void ChangeInvitationPanelState()
    {
        foreach (TeamplayInvitationItem row in Rows)
        {
            row.m_InviteButton.Interactable = !IsInactive;
            row.Owner.GetBelow<PlayerSpaceButton>()?.Owner.Get<Button>()?.Interactable = !IsInactive;
        }
    }

    void DoStartGame()
    {
        // For a player alone, the first start fetches a number, say 7001, and keeps it; the next
        // start goes to Match(7001) without asking again.
        if (Context is { } room)
        {
            if (CheckActive()) AskRoomToStart(room);
        }
        else if (m_TeamID != 0) Match(m_TeamID);
        else AskForRoom(server => Match(m_TeamID = server.teamID));
    }

    /// <summary>A room that nobody enters ends, so none is kept for later.</summary>
    void AskForRoom(ObjectCallback<HttpResponseTeamBRServer> callback) => this.WhileShown().OnceForScreen(
        new HttpRequestTeamBRServer { areaID = AreaPings.FindBestAreaID(), specType = (int)m_SpecialType }, callback);

    void Match(int teamID)
    {
        // An open popup would be in the way of the waiting page. A network error box is closed
        // through its own cancel, another popup by going back.
        if (UILobby.Current?.CurrentPopup() is { } popup)
        {
            if (popup.Owner.Get<UIMessageBox>() is { } box && box.m_Message.Value == Localization.ErrorNetwork) box.OnCancel();
            else UILobby.Current.GoBack();
        }
        FriendInvitePanel.Inst?.ClearAll();
        // SetInfo has to come after Show, because the page's OnEnterUI sets the team number to 0.
        UILobby.Show<TeamBRMatchUI>(m_TeamplayMatchUI.Owner)?.SetInfo(teamID, m_SpecialType);
    }
}
