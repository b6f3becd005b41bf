using GameMessages;

namespace Game;

/// <summary>Shows a team while its opponents are looked for, and enters the match. Whatever goes wrong, a team that came from a room returns to it.</summary>
public partial class TeamplayMatchUI : GameTeamMatchNetBehaviour, IExample
{
    /// <summary>Who waits: one player, a room's team, or those who agreed in the results to play again.</summary>
    public enum MatchType { None, Single, Team, InGameReplay }

    readonly record struct TeamMatchMemberInfo(uint leaderRoleId, uint roleId, PlayerPublicInfo? publicInfo);

    const float c_CancelDelay = 5, c_CancelTimeout = 3;

    public Text m_Timer;
    public UIBlockBatching m_Batching;
    public TeamplayMatchItem m_MatchItemPrefab;
    public Button m_CancelBtn;
    public UINumberGrow m_PlayerNumber;
    public Text m_TotalNumber;

    /// <summary>Seconds of matching after which it gives up.</summary>
    public int m_MatchTimeout = 300;

    /// <summary>The page was closed without a match, and the player has asked for that. Both last for one opening.</summary>
    [NonSerialized] public VoidCallback? OnMatchCanceled, OnMatchCloseClicked;

    MatchType m_Type;
    TeamMatchMemberInfo[] m_Members = [];
    int m_Elapsed;

    /// <summary>The room that the team came from.</summary>
    TeamplayRoomContext? Room => m_Type == MatchType.Team ? TeamplayRoomContext.instance : null;

    /// <summary>Looks for a team for the player.</summary>
    public static void MatchAlone(UIScope asking, UIPopup template) => asking.Send(new HttpRequestTeamMatchServer { areaID = AreaPings.FindBestAreaID() },
        server => UILobby.Show<TeamplayMatchUI>(template.Owner)?.SetServer(server, 0, 1, MatchType.None));

    /// <summary>The room stays, without page and link, for after the match.</summary>
    public static void LeaveRoomForMatch()
    {
        Debugger.Log("加入战斗...");
        TeamplayRoomContext.instance?.roomInstance = null;
        TeamplayRoomContext.instance?.LeaveForMatch();
    }

    public void SetServer(HttpResponseTeamMatchServer? server, int teamID, int teamMemberNum, MatchType matchType)
    {
        if (m_MatchCmd != null || Link.IsConnected)
        {
            Debugger.LogError("匹配服未断开");
            GiveUp("connect status is error.");
            return;
        }
        m_Type = matchType != MatchType.None ? matchType : teamID != 0 ? MatchType.Team : MatchType.Single;
        if (server == null)
        {
            Debugger.LogError("m_Server == null");
            GiveUp("IP is null", needReconnectRoom: false);
            return;
        }
        // A page that covers this one doesn't end the matching.
        Owner.Get<UIPopup>()!.Opening.OnEnd(Reset);
        m_CancelBtn.Owner.SetActive(false);
        ShowMembers([.. LoadMembers()]);
        Connect(server, teamID, teamMemberNum);
        this.After(c_CancelDelay, ShowCancelBtn);
    }

    public void OnCancelClick()
    {
        Debugger.Log("CancelMatching");
        Link.Send(new CmdTeamMatchCancel());
        this.Cancel(OnCancelTimeout);
        this.After(c_CancelTimeout, OnCancelTimeout);
        OnMatchCloseClicked?.Invoke();
    }

    public override void OnTeamMatchStart(RpcTeamMatchStart msg)
    {
        this.CancelAll();
        m_Elapsed = Math.Max(0, UtcTimeStamp.Now - msg.startMatchTimestamp);
        this.Every(0, 1, CountSecond);
        this.After(c_CancelDelay, ShowCancelBtn);
        StartHeartbeats();
    }

    public override void OnTeamMatchInfo(RpcTeamMatchInfo msg)
    {
        m_PlayerNumber.Owner.SetActive(true);
        if (msg.matched == msg.total) m_PlayerNumber.SetNumber(msg.matched);
        else m_PlayerNumber.GrowTo(msg.matched);
        if (m_TotalNumber.Value == "") m_TotalNumber.Value = $" / {msg.total}";
    }

    /// <summary>The result ends all waiting, so a cancel that has crossed it comes to nothing.</summary>
    public override void OnTeamMatchResult(RpcTeamMatchResult msg)
    {
        this.CancelAll();
        string? name = Array.Find(m_Members, member => member.roleId == msg.roleID).publicInfo?.name;
        switch ((TeamMatchResult)msg.ret)
        {
            case TeamMatchResult.Matched:
                m_Timer.Value = Localization.MatchSucceed;
                m_CancelBtn.Owner.SetActive(false);
                Link.Disconnect();
                OnJoinGame();
                break;
            case TeamMatchResult.Cancelled: GiveUp(name == null ? null : StringUtility.Format(Localization.TipsMatchPlayerCancelFormat, StringUtility.AsText(name))); break;
            case TeamMatchResult.Left: GiveUp(name == null ? null : StringUtility.Format(Localization.TipsMatchPlayerGoneFormat, StringUtility.AsText(name))); break;
            case TeamMatchResult.TimedOut: GiveUp(Localization.TipsMatchTimeout); break;
            default: ShowCancelBtn(); break;
        }
    }

    public void OnGoBack(bool needReconnectRoom)
    {
        Debugger.Log($"OnGoBack:{needReconnectRoom}");
        VoidCallback? canceled = OnMatchCanceled;
        Reset();
        Owner.Get<UIPopup>()!.GoBackFromBelow();
        canceled?.Invoke();
        if (needReconnectRoom) Room?.ReturnToRoom();
    }

    /// <summary>Over the results there is no home to go to: they stay, with their own ways on.</summary>
    public void OnGoHome()
    {
        if (m_Type == MatchType.InGameReplay)
        {
            OnGoBack(false);
            return;
        }
        Room?.Dismiss(0);
        UILobby.Current?.GoHome(true);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Reset();
    }

    void OnJoinGame()
    {
        Debugger.Log("OnJoinGame");
        EnterMainGame.Inst?.StartGame(0, mode: GamePlayMode.TEAM, OnSuccess: LeaveRoomForMatch, OnFailed: OnGoHome);
    }

    void GiveUp(string? why, bool needReconnectRoom = true)
    {
        UILobby.Current?.ShowTips(why);
        OnGoBack(needReconnectRoom);
    }

    void CountSecond()
    {
        if (m_Elapsed >= m_MatchTimeout)
        {
            Debugger.Log("超时返回");
            GiveUp(Localization.TipsMatchTimeout);
            return;
        }
        DateTime waited = DateTime.MinValue.AddSeconds(m_Elapsed++);
        m_Timer.Value = StringUtility.Format(Localization.MatchNow, waited, waited);
    }

    void ShowCancelBtn() => m_CancelBtn.Owner.SetActive(true);

    void OnCancelTimeout()
    {
        Debugger.Log("取消匹配超时,主动推出");
        if (m_Type == MatchType.Single) OnGoHome();
        else OnGoBack(true);
    }

    IEnumerable<TeamMatchMemberInfo> LoadMembers()
    {
        if (m_Type == MatchType.InGameReplay)
            return (TeamPlayagainMgr.Inst?.Agreed ?? []).Select(static member => new TeamMatchMemberInfo(0, member.roleID, member.publicInfo));
        if (Room is { } room)
            return room.memberLookup.OrderBy(static member => member.Value.position)
                .Select(member => new TeamMatchMemberInfo(room.leaderRoleID, member.Key, member.Value.info));
        return [new(LocalDataCenter.MyRoleID, LocalDataCenter.MyRoleID, LocalPlayerDatabase.PlayerInfo?.publicInfo)];
    }

    void ShowMembers(TeamMatchMemberInfo[] members)
    {
        m_Members = members;
        foreach ((TeamplayMatchItem row, TeamMatchMemberInfo member) in m_Batching.ArrangeT(members.Length, m_MatchItemPrefab).Zip(members))
            row.SetInfo(member.leaderRoleId, member.roleId, member.publicInfo);
        m_PlayerNumber.SetNumber(members.Length);
        m_PlayerNumber.Owner.SetActive(false);
        m_TotalNumber.Value = "";
    }

    /// <summary>Matching that has ended below another page is left by the button.</summary>
    void Reset()
    {
        this.CancelAll();
        GameTeamMatchNetManager.Inst?.Disconnect();
        (m_MatchCmd, OnMatchCanceled, OnMatchCloseClicked) = (null, null, null);
        m_Timer.Value = Localization.MatchReady;
        ShowCancelBtn();
        LocalPlayerDatabase.PlayerInfo?.matchMode = (int)GamePlayMode.NONE;
    }

    /// <summary>Without a server, which would find the match within seconds.</summary>
    void IExample.ShowExample() => this.WhileShown().Send(InviteList.RequestFor(InviteType.FRIEND, 1, 4), friends =>
    {
        ShowMembers([.. LoadMembers(), .. friends.roleID.Zip(friends.publicInfos, static (roleID, info) => new TeamMatchMemberInfo(0, roleID, info))]);
        CountSecond();
        OnTeamMatchInfo(new RpcTeamMatchInfo { matched = 9, total = 15 });
        ShowCancelBtn();
        OnMatchCloseClicked = () => OnGoBack(false);
    });
}
