using System.Collections;
using GameMessages;

namespace Game;

/// <summary>While the lobby is open, the servers push news to it. A heartbeat tells them where to.</summary>
public class GameMsgUdpService : GameMsgUdpServiceNetBehaviour
{
    /// <summary>What an event is about.</summary>
    public const int GuildRoomMembers = 1, RedPoint = 1001, Invitations = 1002, SettingsChanged = 1003, GuildChanged = 1004;

    const int m_HeartBeatInterval = 10;
    const string errLog = "no valid udp server.";

    /// <summary>Hears every event, also those that are handled here.</summary>
    public static ObjectCallback<RpcMsgEvent>? OnEventCallback;

    /// <summary>Somebody has just followed the player, or left flowers, a gift, a note or a visit. Whatever lists these asks for them anew.</summary>
    public static readonly Signal<ModuleType> OnVisited = new();

    static GameMsgUdpService? inst;

    readonly CmdMsgHeartBeat m_CmdHeartBeat = new();
    HttpResponseUdpServer? m_Server;
    bool m_Connected, m_Wanted;

    public static GameMsgUdpService? Inst => Singleton.OrCreate(ref inst);

    public void StartService()
    {
        m_Wanted = true;
        if (m_Connected) return;
        if (m_Server != null) ConnectServer(m_Server.ip, m_Server.port);
        else GameHttpManager.Inst?.SendNoWait(new HttpRequestUdpServer(), OnServerFound, () =>
        {
            // The question or its answer was lost.
            if (m_Wanted && m_Server == null) this.After(m_HeartBeatInterval, StartService);
        });
    }

    public void StopService()
    {
        GameMsgUdpServiceNetManager.Inst?.Disconnect();
        m_Connected = m_Wanted = false;
        this.CancelAll();
    }

    public override void OnConnected()
    {
        m_Connected = true;
        Debugger.Log($"<color=red>msg Udp</color>OnConnected. m_Server.ip:{m_Server?.ip}, m_Server.port:{m_Server?.port}");
    }

    public override void OnServerState(RpcServerState msg)
    {
        Debugger.Log($"OnServerState:{msg.state}");
        if (msg.state == 0) StopService();
    }

    public override void OnEvent(RpcMsgEvent msg)
    {
        Debugger.Log($"<color=red>msg udp</color> on Event:{msg.moduleID} time:{msg.dateTime}, now:{UtcTimeStamp.Now}");
        if (msg.moduleID == SettingsChanged) this.StartRoutine(RefreshSettingsSometime());
        if (msg.moduleID == RedPoint) SetRedPoint(msg.moduleParams);
        OnEventCallback?.Invoke(msg);
    }

    void OnServerFound(HttpResponseUdpServer server)
    {
        if (string.IsNullOrEmpty(server.ip) || server.port == 0)
        {
            Debugger.Log(errLog);
            m_Wanted = false;
            return;
        }
        m_Server = server;
        // The lobby may have closed meanwhile.
        if (m_Wanted) ConnectServer(server.ip, server.port);
    }

    void ConnectServer(string ip, int port)
    {
        GameMsgUdpServiceNetManager.Inst?.Connect(ip, port);
        this.CancelAll();
        this.Every(0, m_HeartBeatInterval, UpdateHeartBeat);
    }

    void UpdateHeartBeat()
    {
        if (!m_Connected || LocalPlayerDatabase.LoginInfo is not { } login) return;
        // Nobody listens there any more: the servers were started again, elsewhere.
        if (GameMsgUdpServiceNetManager.Inst?.UdpClient is { LastReconnectPassingMS: >= 0 })
        {
            StopService();
            m_Server = null;
            StartService();
            return;
        }
        m_CmdHeartBeat.roleID = login.roleID;
        GameMsgUdpServiceNetManager.Inst?.Send(m_CmdHeartBeat);
    }

    /// <summary>All players hear of new settings at once, and must not all ask at once.</summary>
    public static IEnumerator RefreshSettingsSometime()
    {
        yield return Wait.Seconds(Chance.Source.Next(20));
        LocalPlayerDatabase.RefreshSettings(static () => LocalPlayerDatabase.RefreshPlayerInfo());
    }

    public static void SetRedPoint(int[]? moduleParams)
    {
        if (moduleParams is not [int id, _, int count, ..]) return;
        ModuleType module = (ModuleType)id;
        Debugger.Log($"set red point m:{module}");
        ModuleStatusTip? tips = ModuleStatusTip.Inst;
        switch (module)
        {
            case ModuleType.FANS:
                tips?.ShowNewFansTips(count);
                // Who follows back is a friend.
                LocalPlayerDatabase.RefreshFollowList();
                LocalPlayerDatabase.RefreshRelationCount();
                break;
            case ModuleType.FLOWERS: tips?.ShowNewFlowersTips(count); break;
            case ModuleType.NEW_NOTES: tips?.ShowNewNotesTips(count); break;
            case ModuleType.NEW_GIFTS: tips?.ShowNewGiftTips(count); break;
            case ModuleType.NEW_VISITORS: tips?.ShowNewVisitorTips(count); break;
            case ModuleType.PTOKEN_REDPOINT_NEW:
                LocalPlayerDatabase.RefreshDailyMedalInfoNew(static () => LocalPlayerDatabase.RefreshLobbyPTokenInfosNew());
                break;
        }
        OnVisited.Raise(module);
    }
}
