using GameMessages;

namespace Game;

/// <summary>
/// The client's side of a team's room: who is in it, and the link to it. It is a copy of a template, outlasts the scenes of a match so that
/// the team can come back, and removes itself when the room is left or lost. There is one at a time, of whichever kind.
/// </summary>
public partial class TeamplayRoomContext : RoomContext
{
    /// <param name="position">The seat, from 0.</param>
    /// <param name="summarizingState">1 when ready, 0 while still in the last match's results.</param>
    public sealed record TeamMemberRoleInfo(int position, PlayerPublicInfo info, int summarizingState);

    /// <summary>The module of the room's page.</summary>
    public OpenModuleType m_JumpType = OpenModuleType.Teamplay;

    /// <summary>Seconds in the results before the room is given up.</summary>
    public int m_SummarizingTimeout = 300;

    /// <summary>Stores the kind of room in which the player has a team, for the next start of the game.</summary>
    const string c_StoredKind = "TeamRoomKind";

    readonly Dictionary<uint, TeamMemberRoleInfo> m_MemberLookup = [];
    uint m_TeamOwnerRoleID;
    int m_SpecialType;
    VoidCallback? m_EnterRoomAction;
    ObjectCallback<TeamplayRoomUI?>? m_OnRoomUIOpen;

    /// <summary>The context of any kind.</summary>
    public static TeamplayRoomContext? Current => GameTeamNetManager.Inst?.Room as TeamplayRoomContext;

    /// <summary>Never that of a battle royale.</summary>
    public static TeamplayRoomContext? instance => Current is TeamBRRoomContext ? null : Current;

    public IReadOnlyDictionary<uint, TeamMemberRoleInfo> memberLookup => m_MemberLookup;
    public uint leaderRoleID { get; private set; }
    public int teamID { get; private set; }
    public bool IsLeader => leaderRoleID == LocalDataCenter.MyRoleID;

    /// <summary>The player is back in the room for its server, but still looks at the results.</summary>
    public bool Summarizing => this.IsWaiting(OnSummarizingTimeout);

    /// <summary>The page that shows it.</summary>
    [System.Runtime.Serialization.IgnoreDataMember]
    public TeamplayRoomUI? roomInstance { get => field.IfAlive(); set; }

    /// <summary>Of a template: the game was closed while the player had a team in such a room. Its servers may still keep the seat.</summary>
    public bool WasLeftOpen => Current == null && LocalPlayerDatabase.GetPrefValueInt(c_StoredKind) == (int)m_JumpType;

    /// <summary>Called on a template: makes the context that takes the place of any other.</summary>
    public TeamplayRoomContext Instantiate()
    {
        CustomRoomContext.instance?.LeaveAtOnce();
        GiveWay();
        TeamplayRoomContext context = this.Copy();
        context.Owner.Name = Owner.Name;
        return context;
    }

    /// <summary>The team that the player still has, as after leaving its match, ends for a room of any kind: it would take the news there for its own.</summary>
    public static void GiveWay()
    {
        if (Current is not { } former) return;
        Link.Disconnect();
        former.Owner.Destroy();
    }

    /// <summary>Called on a template: opens a new room and enters it. <paramref name="onEntered"/> follows once.</summary>
    public void OpenRoom(VoidCallback? onEntered)
    {
        TeamplayRoomContext context = Instantiate();
        context.Initiate(() => context.EnterTeamRoom(onEntered, 0));
    }

    public override PlayerPublicInfo? GetPublicInfo(uint roleID) => m_MemberLookup.GetValueOrDefault(roleID)?.info;

    /// <param name="callBack">Follows the room's first answer.</param>
    /// <param name="specType">The variant, which the room's page is opened with.</param>
    public void EnterTeamRoom(VoidCallback? callBack, int specType)
    {
        (m_EnterRoomAction, m_SpecialType) = (callBack, specType);
        Link.Send(new CmdTeamEnter
        {
            teamID = teamID, roleID = LocalDataCenter.MyRoleID, info = LocalPlayerDatabase.PlayerInfo!.publicInfo, authKey = m_AuthKey, time = m_AuthTimestamp,
            invitorRoleID = m_InvitorRoleID, leaderRoleID = leaderRoleID, unionID = m_UnionID,
        });
        StartHeartbeats();
    }

    public void ReEnterTeamRoom(VoidCallback? callBack)
    {
        m_EnterRoomAction = callBack;
        Link.Send(new CmdTeamReEnter
        {
            teamID = teamID, roleID = LocalDataCenter.MyRoleID, info = LocalPlayerDatabase.PlayerInfo!.publicInfo, authKey = m_AuthKey, time = m_AuthTimestamp,
        });
        StartHeartbeats();
    }

    public void ReEnterTeamRoomFromSummary()
    {
        ReEnterTeamRoom(null);
        if (!Summarizing) this.After(m_SummarizingTimeout, OnSummarizingTimeout);
    }

    /// <summary>Connects again and reports ready, as after a matching that was called off.</summary>
    public void ReturnToRoom() => Reinitiate(Rejoin);

    /// <summary>The player is back in the lobby. <paramref name="roomOpen"/> gets the room's page once it shows, or null for one who was sent away.</summary>
    public void SubmitTeamplayFinished(ObjectCallback<TeamplayRoomUI?>? roomOpen)
    {
        Debugger.Log("SubmitFinished");
        m_OnRoomUIOpen = roomOpen;
        this.Cancel(OnSummarizingTimeout);
        if (Link.IsConnected) ReadyFinished();
        else ReturnToRoom();
    }

    /// <summary>The room waits without a link while its team plays.</summary>
    public void LeaveForMatch()
    {
        this.Cancel(OnSummarizingTimeout);
        Link.Disconnect();
    }

    public void ReadyFinished() => Link.Send(new CmdTeamSubmitSummarizingState { State = 1 });

    /// <param name="onFinished">Follows when the context is gone.</param>
    public void ExitTeamRoom(VoidCallback? onFinished)
    {
        const float FarewellSeconds = .5f;
        Leave(FarewellSeconds);
        m_ExitRoomAction = onFinished;
    }

    /// <summary>Leaves without a moment for the farewell, as when the page is closed already.</summary>
    public void LeaveAtOnce() => Leave(0);

    public override void OnTeamMemberSync(RpcTeamMemberSync msg)
    {
        ReadMembers(msg);
        if (m_Ending) return;
        LocalPlayerDatabase.SetPrefValue(c_StoredKind, m_MemberLookup.Count > 1 ? (int)m_JumpType : 0);
        Debugger.Log($"RoomInfo\nLeaderRoleID:{msg.leaderRoleID}\nTeamOwnerID:{msg.teamOwnerRoleID}\nTeamID:{msg.teamID}\nMembers:{string.Join("  ", msg.roleID)}  ");
        if (m_MemberLookup.Count > 1) FriendInvitePanel.Inst?.ClearAll();
        if (!m_MemberLookup.ContainsKey(LocalDataCenter.MyRoleID))
        {
            EndWith(Localization.TeamplayKickNotification, () => TellOfPage(null));
            return;
        }
        bool known = roomInstance != null || Summarizing;
        if (known) NoteChanges(msg);
        (m_TeamOwnerRoleID, teamID, leaderRoleID) = (msg.teamOwnerRoleID, msg.teamID, msg.leaderRoleID);
        if (!known) ShowPage(msg);
        Events.Take(ref m_EnterRoomAction)?.Invoke();
    }

    public override void OnTeamRequireNewID(RpcTeamRequireNewID msg) => GameHttpManager.Inst?.Send(new HttpRequestTeamRoomServer(), answer =>
    {
        Link.Send(new CmdTeamSubmitNewID { prevTeamID = teamID, teamID = answer.teamID });
        teamID = answer.teamID;
    }, static () => Debugger.Log("Submit new team id success"), static () => Debugger.LogError("Submit new team id failure"));

    public override void OnTeamError(RpcTeamError msg)
    {
        // The page tells of a start that was refused.
        if (msg.errorState != (int)Problem.MatesNotReady) OnSystemError(msg.errorState);
    }

    public override void OnSystemError(int code) => EndWith(ErrorInfo.TextOf(code));

    void Leave(float seconds)
    {
        // Asked to leave, it is only waiting to be gone.
        if (!m_Ending) Link.Send(new CmdTeamExit { teamID = teamID, roleID = LocalDataCenter.MyRoleID });
        Dismiss(seconds);
        Debugger.Log($"{LocalDataCenter.MyRoleID} exit team room {teamID}");
    }

    /// <summary>The seats are all listed, their people and states only where somebody sits.</summary>
    void ReadMembers(RpcTeamMemberSync msg)
    {
        m_MemberLookup.Clear();
        int taken = 0;
        foreach ((int seat, uint roleID) in msg.roleID.Index())
        {
            if (roleID == 0) continue;
            if (msg.info.At(taken) is { } info) m_MemberLookup[roleID] = new(seat, info, msg.SummarizingState.At(taken));
            taken++;
        }
    }

    void NoteChanges(RpcTeamMemberSync msg)
    {
        Note("Team Owner ID", m_TeamOwnerRoleID, msg.teamOwnerRoleID);
        Note("Team ID", teamID, msg.teamID);
        Note("Leader role ID", leaderRoleID, msg.leaderRoleID);
        if (teamID != msg.teamID) GameHttpManager.Inst?.SendNoWait(new HttpRequestInvitationAccept { invitorID = msg.teamOwnerRoleID }, null);

        static void Note(string what, long before, long now)
        {
            if (before != now) Debugger.Log($"{what} changed from {before} to {now} during the same room session");
        }
    }

    void ShowPage(RpcTeamMemberSync msg)
    {
        if (TeamplayRoomUI.Shown?.IsFor(this) == true) Bind();
        else JumpModuleManager.Inst?.JumpModule(m_JumpType, null, Bind, m_SpecialType);

        void Bind()
        {
            roomInstance = TeamplayRoomUI.Shown;
            roomInstance?.OnTeamMemberSync(msg);
            TellOfPage(roomInstance);
        }
    }

    void TellOfPage(TeamplayRoomUI? page) => Events.Take(ref m_OnRoomUIOpen)?.Invoke(page);

    void Rejoin()
    {
        ReEnterTeamRoom(m_EnterRoomAction);
        if (!Summarizing) ReadyFinished();
    }

    void OnSummarizingTimeout()
    {
        Debugger.Log($"Team room context dropped after {m_SummarizingTimeout} secs");
        Link.Disconnect();
        EndWith(Localization.TeamplayReEnterTimeout);
    }
}
