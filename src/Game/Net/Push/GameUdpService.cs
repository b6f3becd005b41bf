/*
 * Keeps the link of a guild's contest room and passes its events on to OnEventCallback.
 * StartService asks for the server address once, then connects and starts the heartbeat;
 * StopService undoes this but keeps the address. The manager has to exist before the service does,
 * since the behaviour joins it as a listener on creation.
 */
using GameMessages;
using LightNet;

namespace Game;

public class GameUdpServiceNetBehaviour : LightNetBehaviour
{
    protected override void OnCreated() => GameUdpServiceNetManager.Inst?.AddListener(this);

    public virtual void OnEvent(RpcEvent msg) { }
}

/// <summary>The link of a guild's contest room.</summary>
public class GameUdpServiceNetManager : LightUdpNetManager<GameUdpServiceNetBehaviour>
{
    static GameUdpServiceNetManager? s_Inst;

    public static GameUdpServiceNetManager? Inst => s_Inst.IfAlive();

    protected override void OnCreated() => this.BecomeOnly(ref s_Inst);
}

/// <summary>While the player is in a guild's contest room, a heartbeat says so.</summary>
[OutlivesLogin]
public class GameUdpService : GameUdpServiceNetBehaviour
{
    const int m_HeartBeatInterval = 30;

    public static ObjectCallback<RpcEvent>? OnEventCallback;

    static GameUdpService? inst;

    readonly CmdHeartBeat m_CmdHeartBeat = new();
    HttpResponseUdpServer? m_Server;
    bool m_Connected, m_Wanted;

    public static GameUdpService? Inst => Singleton.OrCreate(ref inst);

    /// <summary>Stops the service, and makes none only to stop it.</summary>
    public static void Stop() => inst.IfAlive()?.StopService();

    public void StartService()
    {
        if (LocalPlayerDatabase.Settings?.disableUdpService == true || m_Connected) return;
        // Set before the question goes out, because the answer checks it.
        m_Wanted = true;
        if (m_Server != null) ConnectServer(m_Server.ip, m_Server.port);
        else GameHttpManager.Inst?.Send(new HttpRequestUdpServer(), server =>
        {
            m_Server = server;
            // The player may have left, or this object may be gone, before the answer comes. The
            // address is kept anyway for the next start.
            if (m_Wanted && this.Alive()) ConnectServer(server.ip, server.port);
        });
    }

    public void StopService()
    {
        GameUdpServiceNetManager.Inst?.Disconnect();
        m_Connected = m_Wanted = false;
        this.CancelAll();
    }

    public override void OnConnected() => m_Connected = true;
    public override void OnEvent(RpcEvent msg) => OnEventCallback?.Invoke(msg);

    void ConnectServer(string? ip, int port)
    {
        if (port == 0 || string.IsNullOrEmpty(ip)) return;
        GameUdpServiceNetManager.Inst?.Connect(ip, port);
        // Ends the earlier heartbeat first; otherwise a second start would leave two running.
        this.CancelAll();
        this.Every(0, m_HeartBeatInterval, UpdateHeartBeat);
    }

    void UpdateHeartBeat()
    {
        m_CmdHeartBeat.roleID = LocalDataCenter.MyRoleID;
        // The first beat is due at once, often before OnConnected, and is then skipped until the
        // next interval.
        if (m_Connected) GameUdpServiceNetManager.Inst?.Send(m_CmdHeartBeat);
    }
}
