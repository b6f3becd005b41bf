using GameMessages;

namespace Game;

/// <summary>
/// The page of a team's room: its seats, whom to invite, and the start. Until somebody is invited or something is said there is no room on
/// the server, and the page shows the player alone.
/// </summary>
public partial class TeamplayRoomUI : GameTeamNetBehaviour, IExample
{
    const string m_IntroGuideKey = "TeamplayIntro_680", FristKey = "FristUseTeamPlayHelp";
    const int c_SmallTeam = 3;

    public UIPopup m_TeamplayMatchUI;
    public List<TeamplayMemberItem> m_TeamMembers = [];
    public Button m_ConfirmButton;

    /// <summary>Stands in for the start button of those who don't lead.</summary>
    public SceneObject? m_WaitingForLeader;
    public UIPopup? m_HelpUI;

    /// <summary>The template of its context.</summary>
    public TeamplayRoomContext m_TeamplayRoomContext;
    public OpenModuleType m_InfoJumpType = OpenModuleType.TeamplayIntro;

    /// <summary>Whose recent mates are listed.</summary>
    public GamePlayMode m_Mode = GamePlayMode.TEAM;

    /// <summary>Seconds for which the start button rests after a start.</summary>
    public float m_ButtonCountdown = 4;

    bool m_ComesFromMatch;

    /// <summary>Set while a start is under way, also after the countdown has ended.</summary>
    Routine? m_ConfirmCountdownRoutine;

    /// <summary>The page of a room of any kind, if that is the current page.</summary>
    public static TeamplayRoomUI? Shown => UILobby.Current?.CurrentPage()?.Owner.Get<TeamplayRoomUI>();
    public static bool InTeamplayRoomUI => Shown != null;

    /// <summary>The first grades play in teams of three.</summary>
    public static bool Is3V3TeamPlay => IsSmallTeamGrade(LocalPlayerDatabase.PlayerInfo?.publicInfo?.grade);

    public UIPage page => Owner.Get<UIPage>()!;

    /// <summary>The room that it shows; null while the player is alone.</summary>
    protected virtual TeamplayRoomContext? Context => TeamplayRoomContext.instance;
    protected bool IsStartPending => m_ConfirmCountdownRoutine != null;
    protected virtual string ExitQuestion => Localization.TeamplayExitConfirm;
    protected virtual int SeatCount => Is3V3TeamPlay ? c_SmallTeam : m_TeamMembers.Count;

    IEnumerable<ExampleState> IExample.States => [new("together", () => ConnectToTeamServer(InviteExamples))];

    public static bool IsSmallTeamGrade(int? grade) => LocalPlayerDatabase.Settings is { teamplay3v3Grade: > 0 and var large } && grade < large;

    /// <summary>A battle royale's team has a page of its own.</summary>
    public bool IsFor(TeamplayRoomContext room) => Context == room;

    public void MarkDirty() => this.DrawSoon(ReloadMembers);

    /// <summary>Opens the room on the server. <paramref name="callback"/> follows once the player is in it.</summary>
    public virtual void ConnectToTeamServer(VoidCallback? callback) => m_TeamplayRoomContext.OpenRoom(this.WhileShown().Guard(callback));

    public virtual void OfflineInitialize()
    {
        if (Context is { memberLookup.Count: > 0 }) return;
        uint me = LocalDataCenter.MyRoleID;
        foreach ((int i, TeamplayMemberItem seat) in m_TeamMembers.Index())
        {
            seat.Owner.SetActive(i < SeatCount);
            // The own seat stays taken: it would unroll anew at each refresh.
            if (i == 0) seat.SetInfo(me, me, LocalPlayerDatabase.PlayerInfo?.publicInfo, 1);
            else seat.SetInfo(0, 0, null, 0);
        }
        ShowStart(true);
    }

    public virtual void ReloadMembers()
    {
        if (Context is not { memberLookup.Count: > 0 } room)
        {
            OfflineInitialize();
            return;
        }
        for (int i = 0; i < m_TeamMembers.Count; i++)
        {
            (uint roleID, TeamplayRoomContext.TeamMemberRoleInfo? member) = room.memberLookup.FirstOrDefault(each => each.Value.position == i);
            m_TeamMembers[i].Owner.SetActive(member != null || i < SeatCount);
            m_TeamMembers[i].SetInfo(room.leaderRoleID, roleID, member?.info, member?.summarizingState ?? 0);
            SetRows(roleID, InviteState.Joined);
        }
        ShowStart(room.IsLeader);
    }

    /// <summary>Who is alone has no team to leave, and isn't asked.</summary>
    public virtual void OnExitRoomClicked()
    {
        if (Context is not { memberLookup.Count: > 1 }) Close();
        else UILobby.Ask(ExitQuestion, () =>
        {
            if (Context is { } room) room.ExitTeamRoom(Close);
            else Close();
        });
    }

    /// <summary>What is explained before a match isn't explained after it.</summary>
    public void ComeFromMatch() => m_ComesFromMatch = true;

    public virtual void RemoveOtherPlayer(uint roleID)
    {
        Link.Send(new CmdTeamKick { roleID = roleID });
        SetRows(roleID, InviteState.Invitable);
    }

    /// <summary>With whatever lies over it. Covered by another page, it shows the player alone when it comes back.</summary>
    public void Close()
    {
        while (UILobby.Current is { } lobby && lobby.IsCurrentPage(page) && lobby.m_StateStack.Count > 0) lobby.GoBack();
    }

    public void OnInfoClicked() => JumpModuleManager.Inst?.JumpModule(m_InfoJumpType);

    public virtual void OnHelpClicked() => UILobby.Current?.Popup(m_HelpUI);

    public override void OnTeamMemberSync(RpcTeamMemberSync msg)
    {
        if (m_ConfirmCountdownRoutine != null) return;
        foreach (TeamplayInvitationItem row in Rows)
            if (row.inviteState == InviteState.Joined && !msg.roleID.Contains(row.m_RoleID)) row.inviteState = InviteState.Invitable;
        MarkDirty();
    }

    public override void OnTeamError(RpcTeamError msg)
    {
        if ((Problem)msg.errorState is not (Problem.MatesNotReady or Problem.NoSuchRoom)) return;
        EndPendingStart();
        UILobby.Current?.ShowTips(ErrorInfo.TextOf(msg.errorState));
    }

    /// <summary>Nobody knows what has become of a start that was under way.</summary>
    public override void OnReConnected()
    {
        if (m_ConfirmCountdownRoutine == null) return;
        EndPendingStart();
        Context?.ExitTeamRoom(null);
    }

    public override void OnDisconnected()
    {
        Debugger.Log("Team server disconnected");
        EndPendingStart();
    }

    protected override void OnCreated()
    {
        foreach (TeamplayMemberItem seat in m_TeamMembers)
        {
            seat.kickoutClicked.Add(RemoveOtherPlayer);
            seat.exitClicked.Add(OnExitRoomClicked);
        }
    }

    protected override void OnEnabled()
    {
        ListenWhileShown();
        page.Opening.OnEnd(LeaveRoom);
        if (!Link.IsConnected) Context?.Owner.Destroy();
        ReloadMembers();
        ShowLists();
        OnEnterShow();
        if (m_TeamplayRoomContext.WasLeftOpen) this.WhileShown().After(0, () => ConnectToTeamServer(null));
    }

    protected override void OnDisabled()
    {
        m_ConfirmCountdownRoutine = null;
        m_ComesFromMatch = false;
        SetResting(m_ConfirmButton, false);
        SetResting(m_RefreshButton, false);
        ClearInvitationList();
    }

    /// <summary>Whatever closes the page, such as a jump home, leaves the room; only for a match its link has ended before.</summary>
    void LeaveRoom()
    {
        if (Context is { } room && Link.IsConnected) room.LeaveAtOnce();
    }

    /// <summary>The first visit brings the introduction, the second the help.</summary>
    protected virtual void OnEnterShow() => this.WhileShown().After(0, () =>
    {
        if (m_ComesFromMatch) return;
        if (!LocalPlayerDatabase.GetPrefValue(m_IntroGuideKey))
            JumpModuleManager.Inst?.JumpModule(OpenModuleType.TeamplayIntro, static () => LocalPlayerDatabase.SetPrefValue(m_IntroGuideKey, true));
        else if (!LocalPlayerDatabase.GetPrefValue(FristKey))
        {
            OnHelpClicked();
            LocalPlayerDatabase.SetPrefValue(FristKey, true);
        }
    });

    void IExample.ShowExample()
    {
        LocalPlayerDatabase.SetPrefValue(m_IntroGuideKey, true);
        LocalPlayerDatabase.SetPrefValue(FristKey, true);
    }

    void InviteExamples()
    {
        foreach (TeamplayInvitationItem row in Rows.Where(static row => row.inviteState == InviteState.Invitable)
            .DistinctBy(static row => row.m_RoleID).Take(3))
            row.OnInviteClicked();
    }

    void ShowStart(bool leads)
    {
        m_ConfirmButton.Owner.SetActive(leads);
        m_WaitingForLeader?.SetActive(!leads);
    }
}
