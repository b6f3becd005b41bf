using GameMessages;
using LightNet;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The link to a channel, in which everybody hears everybody, and its history.</summary>
public abstract class GameIRCChannelManager : GameRelayChatChannelNetBehaviour
{
    /// <summary>A message of the public channel has entered its history.</summary>
    public static readonly Signal<ConversationMessageData> onPublicMessageRecieve = new();

    /// <summary>The player has said something in any channel.</summary>
    public static readonly Signal<ConversationMessageData> onPublicMessageForward = new();

    public int m_MaxChannelMessagesCount = 200;
    public LightNetManager<GameRelayChatChannelNetBehaviour> m_Transport;

    /// <summary>What the player has said and the relay has not sent back yet, the oldest first.</summary>
    readonly List<ConversationMessageData> m_UnderWay = [];

    public ConversationData channelConversation { get; } = new ChannelConversationData();

    /// <summary>Null until the first server was found.</summary>
    public HttpResponseIRCChannelServer? channelServer { get; private set; }
    public uint channelID => channelServer?.channelID ?? 0;
    public int channelMaskID => channelServer?.channelMaskID ?? -1;

    public virtual ConversationMessageData? LastMessageData => channelConversation.LastMessage;
    public override bool IsConnected => m_Transport.IsConnected;

    public virtual void OnHttpIRCChannelServer(HttpResponseIRCChannelServer response)
    {
        channelServer = response;
        Connect(m_Transport, response.ip, response.port);
    }

    public override void OnConnected()
    {
        if (channelServer is not { } server || PlayerInfo is not { } me) return;
        base.OnConnected();
        Send(new CmdRelayChatChannelRegister
        {
            authKey = server.authKey, timeStamp = server.timeStamp, channelID = server.channelID, playerInfo = me.publicInfo, roleID = LocalDataCenter.MyRoleID,
        });
    }

    public override void OnDisconnected()
    {
        base.OnDisconnected();
        if (m_UnderWay.Count > 0) UILobby.Current?.ShowTips(Localization.TipsDisconnected);
        while (m_UnderWay.Count > 0) Withdraw(m_UnderWay[0]);
    }

    public override void InvalidateConnection() => InvalidateChannelConnection();

    public void InvalidateChannelConnection()
    {
        Leave(m_Transport, new CmdRelayChatChannelDeregister());
        if (channelServer is { } server) (server.channelMaskID, server.channelID) = (0, 0);
    }

    /// <summary>Sends something that the player says. False when it can't go out: then it is no longer in the history either.</summary>
    /// <param name="messageData">A plain message is added to the history by the caller; any other comes back from the relay.</param>
    /// <param name="authKey">What the servers' check of the text has answered, if it was checked.</param>
    public virtual bool ForwardPublicIRCMessage(ConversationMessageData messageData, string? authKey)
    {
        if (!CheckConnected())
        {
            Withdraw(messageData);
            return false;
        }
        if (!messageData.isIsAudio && !messageData.IsCustomChat()) ChatFilter.Apply(messageData);
        CmdRelayChatChannelForward record = string.IsNullOrEmpty(authKey) ? new CmdRelayChatChannelForward()
            : new CmdRelayChatChannelForward_2 { authKey = authKey };
        ((record.isVocal, record.length, record.data), record.bubbleId) = (Pack(messageData), messageData.bubbleId);
        Send(record);
        if (ConversationMessageExtensions.IsNormalMessage(messageData.text)) m_UnderWay.Add(messageData);
        OnForwarded(messageData);
        return true;
    }

    public virtual void AddChannelConversation(ConversationMessageData messageData)
    {
        channelConversation.Add(messageData, m_MaxChannelMessagesCount).ForEach(StopPointingOut);
    }

    /// <summary>The player leaves the channel, and its red packets with it.</summary>
    protected void ForgetHistory()
    {
        channelConversation.messagesData.ForEach(StopPointingOut);
        channelConversation.DeleteAll();
    }

    public override void OnConversationPend(RpcRelayChatPeerPend msg) { }

    public override void OnChannelReceive(RpcRelayChatChannelReceive msg)
    {
        HornType horn = Horns.TypeOf(msg.data);
        if (ConversationMessageExtensions.IsNormalMessage(msg.data))
        {
            if (ShieldChatRoleID.Contains(msg.roleID)) return;
            if (LocalDataCenter.IsMyRoleID(msg.roleID) && horn == HornType.None && IsEcho(msg))
            {
                Confirm(msg);
                return;
            }
        }
        ConversationMessageData message = new()
        {
            roleID = msg.roleID, playerInfo = msg.playerInfo, timeStamp = msg.timeStamp, bubbleId = msg.bubbleId,
            isIsAudio = IsAudio(msg.data), hornType = horn,
        };
        Unpack(message, msg.isVocal, msg.length, msg.data, Receive);
    }

    public override void OnChannelForbid(RpcRelayChatChannelForbid msg)
    {
        if (m_UnderWay is [var refused, ..]) Withdraw(refused);
        long seconds = (long)msg.timeStamp - UtcTimeStamp.Now;
        if (seconds <= 0) Debugger.LogWarning("Channel forbid time is in the past");
        else UILobby.Tell(StringUtility.Format(Localization.IRCChannelForbid, (seconds + 59) / 60));
    }

    /// <summary>Whether a plain message of the player is one that the history has had since it was sent, and not from before this start.</summary>
    protected virtual bool IsEcho(RpcRelayChatChannelReceive msg) => m_UnderWay.Exists(message => Pack(message).Data == msg.data);

    protected abstract void OnReceived(ConversationMessageData message);
    protected virtual void OnForwarded(ConversationMessageData message) => onPublicMessageForward.Raise(message);

    /// <summary>Takes back a message that has not reached the others.</summary>
    public virtual void Withdraw(ConversationMessageData message)
    {
        m_UnderWay.Remove(message);
        channelConversation.Remove(message);
    }

    protected override void Send(CmdOrRpc record) => m_Transport.Send(record);
    protected override void OnCreated() => m_Transport.AddListener(this);

    /// <summary>From now on it bears the relay's time, by which the relay knows what the player has missed.</summary>
    void Confirm(RpcRelayChatChannelReceive echo)
    {
        if (m_UnderWay.Find(message => Pack(message).Data == echo.data) is not { } sent) return;
        sent.timeStamp = echo.timeStamp;
        m_UnderWay.Remove(sent);
    }

    void Receive(ConversationMessageData message)
    {
        if (!message.isIsAudio && ConversationMessageExtensions.IsNormalMessage(message.text)) ChatFilter.Apply(message);
        if (!IsKnown(message)) OnReceived(message);
    }

    /// <summary>A relay tells whoever registers what was said last, also after a break.</summary>
    bool IsKnown(ConversationMessageData message)
    {
        List<ConversationMessageData> history = channelConversation.messagesData;
        for (int i = history.Count - 1; i >= 0 && history[i].timeStamp >= message.timeStamp; i--)
            if (history[i].timeStamp == message.timeStamp && history[i].roleID == message.roleID && IsSame(history[i], message)) return true;
        return false;
    }

    static void StopPointingOut(ConversationMessageData message)
    {
        if (message.ToRedPacket() is { } packet) DelectRedPacketTips(packet.id);
    }

    /// <summary>The text of a red packet changes with its state.</summary>
    static bool IsSame(ConversationMessageData known, ConversationMessageData message) =>
        known.text == message.text || known.ToRedPacket() is { } packet && packet.id == message.ToRedPacket()?.id;
}
