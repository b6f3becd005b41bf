using GameMessages;

namespace Game;

/// <summary>The red packets that the player has paid for and not sent yet, and what the servers have said of those in the chat.</summary>
public class RedPacketContext : Component
{
    [OutlivesLogin] public static ObjectCallback2<string, RedPacketState>? OnRedPacketStateChanged;

    static RedPacketContext? s_Inst;

    readonly Dictionary<string, HttpResponseRedPacketState> m_States = [];
    List<RedPacket>? m_UsableRedPackets;

    /// <summary>Of the packet that was asked about last.</summary>
    HttpResponseRedPacketRecords? m_RedPacketRecords;

    public static RedPacketContext? Inst => Singleton.OrCreate(ref s_Inst);

    public int AllReceivedNumber => m_RedPacketRecords?.allReceivedNum ?? 0;
    public int AllReceivedDiamond => m_RedPacketRecords?.allReceivedDiamond ?? 0;
    public RedPacketRecord[] Records => m_RedPacketRecords?.records ?? [];
    public int MyReceivedDiamondFromRecords => Array.Find(Records, static record => record?.head?.roleID == LocalDataCenter.MyRoleID)?.diamond ?? 0;

    public static void Reset()
    {
        if (s_Inst.IfAlive() is not { } context) return;
        context.m_UsableRedPackets = null;
        context.m_States.Clear();
    }

    public void TryRefreshUsableRedPackets(VoidCallback? onFinished)
    {
        if (m_UsableRedPackets == null) ForceRefreshUsableRedPackets(onFinished);
        else onFinished?.Invoke();
    }

    public void ForceRefreshUsableRedPackets(VoidCallback? onFinished)
    {
        // If this fails, the next page must ask again, and not have the player pay a second time.
        m_UsableRedPackets = null;
        GameHttpManager.Inst?.Send(new HttpRequestUsableRedPackets(), answer =>
            m_UsableRedPackets = [.. (answer.redPackets ?? []).OfType<RedPacket>()], onFinished);
    }

    public RedPacket? GetUsableRedPacket(RedPacketType type, uint receiverID) =>
        m_UsableRedPackets?.Find(packet => packet.type == type && packet.receiverID == receiverID);

    /// <summary>A packet stays usable when its link can't send it.</summary>
    public void SendRedPacketToChat(RedPacket packet)
    {
        ConversationMessageData message =
            ConversationMessageData.Mine(new CustomChat { chatType = ChatType.REDPACKET, stringParameter = [Json.Write(packet)] }.ToMessageText());
        message.bubbleId = 0;
        bool? sent = packet.type switch
        {
            RedPacketType.Group => GameIRCPublicChannelManager.instance?.ForwardPublicIRCMessage(message, null),
            RedPacketType.Union => GameIRCUnionManager.instance?.ForwardPublicIRCMessage(message, null),
            RedPacketType.Single => Whisper(message, packet.receiverID),
            _ => false,
        };
        if (sent == true) SendRedPacketToHttp(packet.id);
    }

    public void RefreshRedPacketState(string id, VoidCallback? onSuccess) =>
        GameHttpManager.Inst?.Send(new HttpRequestRedPacketState { id = id }, answer => OnStateChanged(id, answer), onSuccess);

    public void RefreshRedPacketRecords(string id, VoidCallback? onSuccess) =>
        GameHttpManager.Inst?.Send(new HttpRequestRedPacketRecords { id = id }, answer => m_RedPacketRecords = answer, onSuccess);

    /// <summary><paramref name="onSuccess"/> also follows a wrong password, which changes nothing.</summary>
    public void OpenRedPacket(string id, VoidCallback? onSuccess, string password) =>
        GameHttpManager.Inst?.Send(new HttpRequestOpenRedPacket { id = id, password = password }, answer =>
        {
            if (answer.state == RedPacketState.TokenInvalid) UILobby.Current?.ShowTips(Localization.TokenInvalid);
            else OnStateChanged(id, answer);
        }, onSuccess);

    public RedPacketState GetRedPacketState(string id) => m_States.GetValueOrDefault(id)?.state ?? RedPacketState.Unreceived;
    public int MyReceivedDiamond(string id) => m_States.GetValueOrDefault(id)?.diamond ?? 0;

    /// <summary>To whom it was bought for, even when the player has turned to another conversation since. The relay sends nothing private back.</summary>
    static bool Whisper(ConversationMessageData message, uint receiverID)
    {
        if (GameIRCPeerManager.instance is not { } link || link.Find(receiverID) is not { } conversation) return false;
        if (!link.ForwardPrivateIRCMessage(message, null, conversation)) return false;
        link.AddConversation(conversation, message);
        return true;
    }

    void SendRedPacketToHttp(string id)
    {
        m_UsableRedPackets?.RemoveAll(packet => packet.id == id);
        GameHttpManager.Inst?.Send(new HttpRequestSendRedPacket { id = id }, null);
    }

    void OnStateChanged(string id, HttpResponseRedPacketState answer)
    {
        m_States[id] = answer;
        OnRedPacketStateChanged?.Invoke(id, answer.state);
    }
}
