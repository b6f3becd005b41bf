/*
 * Runs the guild's channel and keeps its messages on the disk for each role. OnCreated loads them
 * and fills the shown history; OnConnected then tells the relay the time of the last one. Arriving
 * messages go through OnReceived, which stores them and decides whether they count as new.
 * FollowGuild reacts when the player's guild changes: it renews the link, and clears what was kept
 * if there is no guild any more.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The guild's channel. What members have written is kept on the disk, and the relay sends what was missed.</summary>
public class GameIRCUnionManager : GameIRCChannelManager
{
    const string c_LastUnion = "LastUnionID";

    /// <summary>An older message of the player was written elsewhere.</summary>
    const int c_EchoSeconds = 120;

    /// <summary>A message may have been on its way for so many seconds.</summary>
    const int c_Way = 2;

    /// <summary>A message that is newer than any before has come while the chat's window is closed.</summary>
    public static readonly Signal<ConversationMessageData> onUnionMessageRecieve = new();

    /// <summary>The same while it is open.</summary>
    public static readonly Signal<ConversationMessageData> onUnionMessageWhileOpen = new();
    public static readonly Signal<ConversationMessageData> onUnionMessageForward = new();

    static GameIRCUnionManager? m_Instance;

    ConversationStores m_ConversationStores = new();
    int m_LastChatTimestamp;

    public static GameIRCUnionManager? instance => m_Instance.IfAlive();

    public ConversationStore myConversationStore { get; private set; } = new();
    public override ConversationMessageData? LastMessageData => myConversationStore.Conversations.LastOrDefault();

    protected override string Kind => "channel union";
    protected override bool IsAllowed => LocalDataCenter.InUnion;

    /// <summary>
    /// The role is part of the key, so that several roles on one device don't share a mark.
    /// </summary>
    string LastSeenKey => $"{myConversationStore.roleID}_UnionChatTime";

    public override void RequestRelayServer() => LookUp(new HttpRequestIRCUnionServer(), OnHttpIRCChannelServer);

    public override void OnConnected()
    {
        base.OnConnected();
        // With nothing kept, the time is 0.
        Send(new CmdRelayChatUnionLastMessageTime { time = LastMessageData?.timeStamp ?? 0 });
    }

    /// <summary>
    /// The guild's connection can also report waiting private messages. The private link then saves
    /// or pulls; without one, the report is dropped.
    /// </summary>
    public override void OnConversationPend(RpcRelayChatPeerPend msg) => GameIRCPeerManager.instance?.OnPeerPend(msg);

    public override bool ForwardPublicIRCMessage(ConversationMessageData messageData, string? authKey)
    {
        GameHttpManager.Inst?.SendNoWait(new HttpRequestUnionChatLiveness());
        // A player without a guild can't send: the message is taken back out of both histories,
        // and the caller gets false.
        if (IsAllowed) return base.ForwardPublicIRCMessage(messageData, authKey);
        Withdraw(messageData);
        return false;
    }

    /// <summary>News are shown, but not kept.</summary>
    public override void AddChannelConversation(ConversationMessageData messageData)
    {
        base.AddChannelConversation(messageData);
        // Plain text, for which ToCustomChat gives null, is kept, as are NORMAL and REDPACKET.
        // Other types stop here, after the base has added them.
        if (messageData.ToCustomChat() is not (null or { chatType: ChatType.NORMAL or ChatType.REDPACKET })) return;
        List<ConversationMessageData> kept = myConversationStore.Conversations;
        kept.Add(messageData);
        // Cuts off the oldest. With a limit of 100, 101 messages lose one; with 98 the difference
        // is -2, which Max turns into 0.
        kept.RemoveRange(0, Math.Max(kept.Count - m_MaxChannelMessagesCount, 0));
    }

    public override void SaveData()
    {
        if (myConversationStore.roleID != 0) ConversationStore.Save(m_ConversationStores);
    }

    /// <summary>
    /// A message stamped 30 seconds ago passes, one of 120 seconds doesn't. A stamp ahead of the
    /// local clock gives a negative difference and passes too.
    /// </summary>
    protected override bool IsEcho(RpcRelayChatChannelReceive msg) => (long)UtcTimeStamp.Now - msg.timeStamp < c_EchoSeconds;

    /// <summary>
    /// New means later than the last mark, or than two seconds ago if that is earlier. With mark
    /// 1000 and clock 1010, 1001 is new and 1000 is not. With mark 5000 and the clock set back to
    /// 1010, the bound is 1008, so 1009 is new.
    /// </summary>
    protected override void OnReceived(ConversationMessageData message)
    {
        AddChannelConversation(message);
        // A clock that was set back would make all of the next hours old.
        if (message.timeStamp <= Math.Min(m_LastChatTimestamp, UtcTimeStamp.Now - c_Way)) return;
        // Stored at once, so that the message doesn't count as new again after a restart.
        Store.Set(LastSeenKey, m_LastChatTimestamp = message.timeStamp);
        CountNew();
        (RelayChatUI.IsShown ? onUnionMessageWhileOpen : onUnionMessageRecieve).Raise(message);
    }

    protected override void OnForwarded(ConversationMessageData message)
    {
        SaveData();
        onUnionMessageForward.Raise(message);
        base.OnForwarded(message);
    }

    public override void Withdraw(ConversationMessageData message)
    {
        base.Withdraw(message);
        myConversationStore.Conversations.Remove(message);
    }

    protected override void OnCreated()
    {
        if (!this.BecomeOnly(ref m_Instance, keep: false)) return;
        base.OnCreated();
        m_ConversationStores = ConversationStore.Load() ?? new();
        myConversationStore = m_ConversationStores.Of(LocalDataCenter.MyRoleID);
        // LastSeenKey contains the store's roleID, so the store has to be chosen before this.
        m_LastChatTimestamp = Store.Get(LastSeenKey, 0);
        int guild = PlayerInfo?.curUnionID ?? 0;
        // The player had a guild at the last run and has none now, so its messages are cleared
        // before they could be shown below.
        if (guild == 0 && GetPrefValueInt(c_LastUnion) != 0) m_ConversationStores.Clear(myConversationStore.roleID);
        SetPrefValue(c_LastUnion, guild);
        // Calls the base's method on purpose: the override would add each message to the very list
        // that is being walked, which makes the loop throw.
        foreach (ConversationMessageData message in myConversationStore.Conversations) base.AddChannelConversation(message);
    }

    protected override void OnEnabled() => this.WhileShown().Listen(ref OnUnionChanged, FollowGuild);

    void FollowGuild()
    {
        SetPrefValue(c_LastUnion, PlayerInfo?.curUnionID ?? 0);
        // Without a guild this just disconnects, because LookUp asks for no server unless
        // IsAllowed.
        Renew();
        if (IsAllowed) return;
        ForgetHistory();
        m_ConversationStores.Clear(myConversationStore.roleID);
    }
}
