using GameMessages;

namespace Game;

// The way to the room's server, and the ways in which a room ends.
public partial class TeamplayRoomContext
{
    string m_ServerIP = "", m_AuthKey = "";
    int m_ServerPort, m_AuthTimestamp, m_UnionID;
    uint m_InvitorRoleID;
    VoidCallback? m_ExitRoomAction;

    /// <summary>Runs once, when the link stands. A link that comes back by itself only enters again, so that no line or invitation is repeated.</summary>
    protected VoidCallback? InitiateAction { get; set; }

    /// <summary>Asks for a new room and connects to it.</summary>
    public virtual void Initiate(VoidCallback? callback)
    {
        InitiateAction = callback;
        networkWait = true;
        this.WhileShown().Send(new HttpRequestTeamRoomServer(), answer =>
        {
            networkWait = false;
            if (answer.existGame) OfferRunningMatch();
            else Connect(answer.ip, answer.port, answer.roomAuthKey, answer.time, answer.teamID);
        });
    }

    /// <summary>Connects to the room of an invitation, unless a match of the player still runs.</summary>
    public virtual void Initiate(int teamID, uint invitorRoleID, string ip, int port, string authKey, int timestamp, int unionID, VoidCallback? callback)
    {
        InitiateAction = callback;
        networkWait = true;
        UIScope alive = this.WhileShown();
        LocalPlayerDatabase.RefreshIngameStatus(alive.Guard(() =>
        {
            networkWait = false;
            bool free = GameLobbyUI.Inst == null;
            GameLobbyUI.TryContinueIngame(GamePlayMode.NONE, () =>
                free = true, GameLobbyUI.OnAutoStartGame, GameLobbyUI.OnAutoMatch, null, null, SpecialGameType.DEFAULT);
            if (free) Connect(ip, port, authKey, timestamp, teamID, invitorRoleID, unionID);
            else Dismiss(0);
        }), alive.Guard(() => Dismiss(0)));
    }

    /// <summary>Connects again to the room that it had.</summary>
    public void Reinitiate(VoidCallback? callback)
    {
        InitiateAction = callback;
        EstablishConnection();
    }

    public void EstablishConnection()
    {
        Debugger.Log($"Establishing connection to team server: {m_ServerIP}:{m_ServerPort}");
        (m_IsConnected, networkWait) = (false, true);
        Link.Connect(m_ServerIP, m_ServerPort, 0, 0);
    }

    /// <summary>Makes a link anew that is taken for broken.</summary>
    public void ReConnect(VoidCallback? callback)
    {
        InitiateAction = callback;
        ReEstablishConnection();
    }

    public void ReEstablishConnection()
    {
        networkWait = true;
        Debugger.LogWarning("TeamplayRoomContext::ReEstablishConnection");
        Link.TriggerReConnect();
    }

    /// <summary>After so many seconds its page is closed, the link ended and the context gone.</summary>
    public virtual void Dismiss(float seconds)
    {
        if (!this.Alive()) return;
        if (networkWait) networkWait = false;
        m_Ending = true;
        this.CancelAll();
        this.After(seconds, Remove);
    }

    public override void OnConnected() => OnLinked("Team server connected");

    public override void OnReConnected() => OnLinked("Team server reconnected");

    public override void OnDisconnected()
    {
        Debugger.Log("OnDisconnected");
        m_IsConnected = false;
        this.Cancel(SendHeartbeat);
        if (!Link.IsHangingUp) EndWith(Localization.TipsDisconnected);
    }

    /// <summary>Without an inviter the player is taken for the leader until the room says otherwise.</summary>
    protected void Connect(string ip, int port, string authKey, int timestamp, int teamID, uint invitorRoleID = 0, int unionID = 0)
    {
        m_ServerIP = ip ?? "";
        m_ServerPort = port;
        m_AuthKey = authKey ?? "";
        m_AuthTimestamp = timestamp;
        m_InvitorRoleID = invitorRoleID;
        m_UnionID = unionID;
        (this.teamID, leaderRoleID) = (teamID, invitorRoleID == 0 ? LocalDataCenter.MyRoleID : 0);
        EstablishConnection();
    }

    void OnLinked(string news)
    {
        if (m_Ending) return;
        (m_IsConnected, networkWait) = (true, false);
        this.Cancel(OnLinkLost);
        Debugger.Log(news);
        Scenes.Keep(Owner);
        VoidCallback action = InitiateAction ?? Rejoin;
        InitiateAction = null;
        action();
    }

    protected override void OnLinkLost()
    {
        Link.Disconnect();
        EndWith(Localization.TipsDisconnected);
    }

    protected override void OnNetworkTimeout()
    {
        UILobby.Current?.HideWait();
        UILobby.Current?.ShowTips(Localization.TimeoutTips);
        Dismiss(0);
    }

    void OfferRunningMatch()
    {
        Dismiss(0);
        UILobby.Ask(LocalResources.PlayModeTable.Find((int)GamePlayMode.TEAM)?.AlreadyInGameTips,
            static () => EnterMainGame.Inst?.StartGame(GamePlayMode.TEAM));
    }

    /// <summary>Tells why the room ends, and ends it when the player has read that.</summary>
    void EndWith(string why, VoidCallback? onRead = null)
    {
        if (m_Ending) return;
        (m_Ending, networkWait) = (true, false);
        this.CancelAll();
        UILobby.Tell(why, () =>
        {
            onRead?.Invoke();
            Dismiss(0);
        });
    }

    void Remove()
    {
        LocalPlayerDatabase.SetPrefValue(c_StoredKind, 0);
        roomInstance?.Close();
        Link.Disconnect();
        Owner.Destroy();
        m_ExitRoomAction?.Invoke();
    }

    void StartHeartbeats()
    {
        this.Cancel(SendHeartbeat);
        this.Every(0, m_HeartbeatInterval, SendHeartbeat);
    }

    void SendHeartbeat() => Link.Send(new CmdTeamHeartbeat());
}
