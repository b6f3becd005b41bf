using GameMessages;
using LightNet;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>
/// What the links to the chat's relays share. Each finds its server over the web, registers, and sends heartbeats. A connection that
/// has broken is never used again: to reconnect, the link looks for a server anew, with a back-off that grows to a minute.
/// </summary>
public abstract class RelayLink : LightNetBehaviour
{
    const float c_FirstLookup = .1f, c_FirstRetry = 2, c_LongestRetry = 60, c_SaveDelay = 5;

    /// <summary>Seconds.</summary>
    public int m_HeartbeatInterval = 40;

    readonly CmdRelayChatHeartbeat m_Heartbeat = new();
    double m_NextHeartbeatTime, m_PrevHeartbeatTime;
    float m_RetrySeconds = c_FirstRetry;
    bool m_IsApplicationPaused, m_WasAllowed, m_SavesSoon;

    public abstract bool IsConnected { get; }

    /// <summary>What has come since the player last opened the chat, also during a match, where nothing shows it.</summary>
    public int NewMessages { get; set; }

    public static bool IsUnlocked => PlayerInfo?.publicInfo.levelInfo?.level >= Settings?.IRCUnlockLevel;

    /// <summary>What the log calls it.</summary>
    protected abstract string Kind { get; }
    protected virtual bool IsAllowed => IsUnlocked;

    public abstract void RequestRelayServer();

    /// <summary>Leaves the relay and closes the connection.</summary>
    public abstract void InvalidateConnection();

    /// <summary>Writes what is kept between two runs of the game.</summary>
    public virtual void SaveData() { }

    public void SendHeartbeat()
    {
        (m_PrevHeartbeatTime, m_NextHeartbeatTime) = (m_NextHeartbeatTime, Clock.RealTime + m_HeartbeatInterval);
        Send(m_Heartbeat);
    }

    public override void OnConnected()
    {
        Debugger.Log($"Connection to {Kind} chat relay server has been established");
        m_RetrySeconds = c_FirstRetry;
    }

    public override void OnReConnected() => Renew();
    public override void OnDisconnected() => RetryLater();

    protected abstract void Send(CmdOrRpc record);

    protected void CountNew()
    {
        if (!RelayChatUI.IsShown) NewMessages++;
    }

    /// <summary>Nobody waits for it, and it may happen in a match: so a failure shows no box, and is tried again.</summary>
    protected void LookUp<T>(HttpRequestBase<T> request, Action<T> onFound) where T : HttpResponseBase, new()
    {
        if (!IsAllowed) return;
        this.Cancel(RequestRelayServer);
        bool found = false;
        GameHttpManager.Inst?.SendNoWait(request, answer =>
        {
            found = true;
            if (this.Alive() && IsAllowed) onFound(answer);
        }, () =>
        {
            if (!found) RetryLater();
        });
    }

    protected void Connect<T>(LightNetManager<T>? transport, string ip, int port) where T : LightNetBehaviour
    {
        Debugger.Log($"Establishing connection to {Kind} chat relay server: {ip}:{port}");
        this.Cancel(RequestRelayServer);
        transport?.Connect(ip, port, 0, 0);
    }

    protected void Leave<T>(LightNetManager<T>? transport, CmdOrRpc farewell) where T : LightNetBehaviour
    {
        if (transport?.Host == null) return;
        Debugger.Log($"Invalidating connection to {Kind} chat relay server: {transport.Host}:{transport.Port}");
        transport.Send(farewell);
        transport.Disconnect();
        this.Cancel(RequestRelayServer);
    }

    protected void Renew()
    {
        InvalidateConnection();
        RequestRelayServer();
    }

    protected void RetryLater()
    {
        if (!this.Alive()) return;
        this.Cancel(RequestRelayServer);
        this.After(m_RetrySeconds, RequestRelayServer);
        m_RetrySeconds = Math.Min(m_RetrySeconds * 2, c_LongestRetry);
    }

    /// <summary>Tells the player when nothing can be sent.</summary>
    protected bool CheckConnected()
    {
        if (!IsConnected) UILobby.Current?.ShowTips(Localization.TipsDisconnected);
        return IsConnected;
    }

    /// <summary>One write for all that comes within a few seconds.</summary>
    protected void SaveSoon()
    {
        if (m_SavesSoon) return;
        m_SavesSoon = true;
        this.After(c_SaveDelay, () =>
        {
            m_SavesSoon = false;
            SaveData();
        });
    }

    /// <summary>How a message travels: its text, or the id of its recording.</summary>
    protected static (bool IsVocal, int Length, string Data) Pack(ConversationMessageData message) =>
        message.recording.isEmpty ? (false, message.text.Length, message.text) : (true, message.recording.length, message.recording.id);

    /// <summary>Gives a message that has arrived its text, and then hands it on. A voice is written down first. False where nothing can do that.</summary>
    protected bool Unpack(ConversationMessageData message, bool isVocal, int length, string data, Action<ConversationMessageData> onRead)
    {
        if (!isVocal)
        {
            message.text = data;
            onRead(message);
            return true;
        }
        if (GameVoice.GameVoiceService.Require() is not { } voice) return false;
        (message.recording.id, message.recording.length) = (data, length);
        voice.StartTranslatingRecord(data, text =>
        {
            message.text = ConversationMessageExtensions.AsPlainText(text);
            if (this.Alive()) onRead(message);
        });
        return true;
    }

    protected override void OnStart()
    {
        m_WasAllowed = IsAllowed;
        this.WhileShown().Listen(ref OnPlayerInfoChanged, OpenWhenAllowed);
        this.After(c_FirstLookup, RequestRelayServer);
    }

    protected override void OnFrame()
    {
        if (!m_IsApplicationPaused && Clock.RealTime >= m_NextHeartbeatTime) SendHeartbeat();
    }

    protected override void OnPaused(bool paused)
    {
        Debugger.Log($"IRC {Kind} service has been {(paused ? "pushed to" : "brought back from")} background");
        m_IsApplicationPaused = paused;
        // The relay gives up on a client after three heartbeats.
        if (paused || Clock.RealTime - m_PrevHeartbeatTime < m_HeartbeatInterval * 3 - 5) return;
        Debugger.Log($"Presume {Kind} server no longer response to this timed out connection, try establish new connection");
        Renew();
    }

    protected override void OnQuit() => SaveData();

    protected override void OnDestroyed()
    {
        SaveData();
        InvalidateConnection();
    }

    /// <summary>The level that opens the chat may be reached at any time.</summary>
    void OpenWhenAllowed()
    {
        if (IsAllowed && !m_WasAllowed) this.After(c_FirstLookup, RequestRelayServer);
        m_WasAllowed = IsAllowed;
    }
}
