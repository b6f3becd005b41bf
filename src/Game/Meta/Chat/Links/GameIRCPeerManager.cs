/*
 * Brings private messages from their relay into the stored conversations and sends out what the
 * player writes. RequestRelayServer finds a server and connects; OnConnected registers and sends
 * the first pull. What OnPeerReceive gets then passes through Unpack to
 * UpdatePeerConversationData, which files it under its sender. While m_HasUnsaved is set, a
 * further pull has to wait for SaveData to write. The conversation list reads
 * peerConversationStore with its dirty flag, and sets selectedPeerConversation.
 */
using GameMessages;
using LightNet;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The link for private messages, and the conversations that they are filed into.</summary>
public sealed partial class GameIRCPeerManager : GameRelayChatPeerNetBehaviour
{
    public static readonly Signal<ConversationMessageData> onPrivateMessagesRecieve = new(), onPrivateMessagesForward = new();

    static GameIRCPeerManager? m_Instance;

    public int m_MaxPeerMessagePerConversation = 500;
    public GameRelayChatPeerNetManager m_Transport;

    /// <summary>
    /// These stores are written together; peerConversationStore is the one for the player's role,
    /// taken from here in OnCreated.
    /// </summary>
    PeerConversationStores m_PeerConversationStores = new();
    HttpResponseIRCPeerServer? m_PeerServer;

    /// <summary>What came before this link stood. The relay sends again what it wasn't told to be on the disk.</summary>
    HashSet<(uint RoleID, int Time, string Data)> m_Earlier = [];
    /// <summary>
    /// Set when entries arrive and cleared in SaveData, which sends the pull that was held back.
    /// </summary>
    bool m_HasUnsaved;

    public static GameIRCPeerManager? instance => m_Instance.IfAlive();

    /// <summary>The conversation that the player is looking at.</summary>
    public PeerConversationData? selectedPeerConversation { get; set; }
    public PeerConversationStore peerConversationStore { get; private set; } = new();
    public override bool IsConnected => m_Transport.IsConnected;

    protected override string Kind => "peer";

    List<PeerConversationData> Conversations => peerConversationStore.peerConversations;

    /// <summary>
    /// The answer is kept because OnConnected, which runs later, registers with its authKey and
    /// timeStamp.
    /// </summary>
    public override void RequestRelayServer() => LookUp(new HttpRequestIRCPeerServer(), server =>
    {
        m_PeerServer = server;
        Connect(m_Transport, server.ip, server.port);
    });

    public override void InvalidateConnection() => Leave(m_Transport, new CmdRelayChatPeerDeregister());

    public override void OnConnected()
    {
        if (m_PeerServer is not { } server || PlayerInfo is not { } me) return;
        base.OnConnected();
        // Filled before the pull, since the entries that answer it are compared with this set. It
        // is built anew at each registration, so it also covers what an earlier connection has
        // brought.
        m_Earlier = [.. Conversations.SelectMany(static conversation => conversation.messagesData).Select(KeyOf)];
        Send(new CmdRelayChatPeerRegister
        {
            authKey = server.authKey, timeStamp = server.timeStamp, playerInfo = me.publicInfo,
            roleID = LocalDataCenter.MyRoleID
        });
        Send(new CmdRelayChatPeerPull());
    }

    /// <summary>Asking for more tells the relay that what came before is on the disk.</summary>
    public override void OnPeerPend(RpcRelayChatPeerPend msg)
    {
        // SaveData sends the pull itself after it has written, so neither branch sends two.
        if (m_HasUnsaved) SaveData();
        else Send(new CmdRelayChatPeerPull());
    }

    public override void OnPeerServerReassign(RpcRelayChatPeerServerReassign msg)
    {
        Debugger.Log("Peer relay chat server reassigned");
        RequestRelayServer();
    }

    /// <summary>
    /// An entry is dropped when its sender, time and data all match a message that was stored
    /// before this connection. The write is put off, so batches that come shortly after one another
    /// can share it.
    /// </summary>
    public override void OnPeerReceive(RpcRelayChatPeerReceive msg)
    {
        foreach (RelayChatPeerEntryInfo entry in msg.entryInfo)
            if (!m_Earlier.Contains((entry.roleID, entry.timeStamp, entry.data)))
                Unpack(new ConversationMessageData { roleID = entry.roleID, timeStamp = entry.timeStamp, bubbleId = entry.bubbleId },
                    entry.isVocal, entry.length, entry.data, UpdatePeerConversationData);
        m_HasUnsaved = true;
        SaveSoon();
    }

    /// <summary>
    /// Has to yield the same data that Pack sends, or repeated entries would not be recognised. A
    /// voice with the recording id "r7" gives "r7" here, not the text that it was translated to.
    /// </summary>
    static (uint, int, string) KeyOf(ConversationMessageData message) =>
        (message.roleID, message.timeStamp, message.recording.isEmpty ? message.text : message.recording.id);

    /// <summary>Sends something that the player says. False when it can't go out: then it is no longer in the conversation either.</summary>
    /// <param name="messageData">The caller adds it to the conversation.</param>
    /// <param name="authKey">What the servers' check of the text has answered, if it was checked.</param>
    /// <param name="conversation">In place of the selected one, which may have changed while the text was checked.</param>
    public bool ForwardPrivateIRCMessage(ConversationMessageData messageData, string? authKey, PeerConversationData? conversation = null)
    {
        conversation ??= selectedPeerConversation;
        if (!CheckConnected())
        {
            conversation?.Remove(messageData);
            return false;
        }
        if (conversation == null)
        {
            Debugger.LogError("No currently selected conversation");
            return false;
        }
        // The record's roleID says whom the message is for, while messageData.roleID is its
        // writer. A null or empty authKey gives the plain record, without the key.
        CmdRelayChatPeerForward record = string.IsNullOrEmpty(authKey) ? new CmdRelayChatPeerForward() : new CmdRelayChatPeerForward_2 { authKey = authKey };
        ((record.isVocal, record.length, record.data), record.bubbleId, record.roleID) = (Pack(messageData), messageData.bubbleId, conversation.roleID);
        Send(record);
        // Written at once, not through SaveSoon. If received entries are waiting too, this write
        // covers them and their pull follows.
        SaveData();
        onPrivateMessagesForward.Raise(messageData);
        return true;
    }

    public void AddConversation(PeerConversationData conversationData, ConversationMessageData messageData)
    {
        conversationData.Add(messageData, m_MaxPeerMessagePerConversation);
        // The |= can set unread but not clear it: that happens when the list selects the
        // conversation. The player's own messages, and those in the selected conversation, leave
        // it as it was.
        conversationData.unread |= conversationData != selectedPeerConversation && !LocalDataCenter.IsMyRoleID(messageData.roleID);
        SaveSoon();
    }

    /// <summary>
    /// A conversation that is already listed isn't added twice, but dirty is set all the same, so
    /// that the list checks its rows again.
    /// </summary>
    public void AddPeerConversation(PeerConversationData conversationData)
    {
        if (!Conversations.Contains(conversationData)) Conversations.Add(conversationData);
        peerConversationStore.dirty = true;
    }

    /// <summary>
    /// A deletion is written at once. selectedPeerConversation isn't touched here; the list
    /// replaces it when it drops the row.
    /// </summary>
    public void DeleteConversationData(PeerConversationData conversationData)
    {
        if (Conversations.Remove(conversationData)) Debugger.Log($"Conversation data {conversationData} has been deleted");
        conversationData.DeleteAll();
        peerConversationStore.dirty = true;
        SaveData();
    }

    public PeerConversationData? Find(uint roleID) => Conversations.Find(conversation => conversation.roleID == roleID);
    public PlayerPublicInfo? GetPlayerInfo(uint roleID) => Find(roleID)?.playerInfo;

    /// <summary>Asks again who wrote, where the servers didn't tell the first time.</summary>
    public void RequestMissingPlayers() => Conversations.FindAll(static conversation => conversation.playerInfo == null).ForEach(RequestPlayer);

    public override void SaveData()
    {
        if (peerConversationStore.roleID != 0) PeerConversationStore.Save(m_PeerConversationStores);
        // The pull must follow the write: sent first, it would let the relay forget entries that a
        // crash could still lose. Without a connection the flag is cleared as well, because
        // OnConnected sends a pull anyway.
        if (m_HasUnsaved && IsConnected) Send(new CmdRelayChatPeerPull());
        m_HasUnsaved = false;
    }

    protected override void Send(CmdOrRpc record) => m_Transport.Send(record);

    protected override void OnCreated()
    {
        // An object that doesn't become the only one stops here: it never listens to the
        // transport, and its stores stay empty.
        if (!this.BecomeOnly(ref m_Instance, keep: false)) return;
        m_Transport.AddListener(this);
        m_PeerConversationStores = PeerConversationStore.Load() ?? new();
        peerConversationStore = m_PeerConversationStores.Of(LocalDataCenter.MyRoleID);
        peerConversationStore.dirty = true;
        // What was not read before the game was closed is still new.
        NewMessages = Conversations.Count(static conversation => conversation.unread);
    }

    void UpdatePeerConversationData(ConversationMessageData message)
    {
        if (Find(message.roleID) is not { } conversation)
        {
            AddPeerConversation(conversation = new PeerConversationData { roleID = message.roleID });
            RequestPlayer(conversation);
        }
        // A muted conversation takes in nothing: the message is neither kept nor counted nor
        // announced.
        if (conversation.doNotDisturb) return;
        // Still null for a new sender; the answer to RequestPlayer fills it in on the stored
        // messages.
        message.playerInfo = conversation.playerInfo;
        AddConversation(conversation, message);
        CountNew();
        // Raised last, so that listeners find the message filed and the counter up to date.
        onPrivateMessagesRecieve.Raise(message);
    }

    /// <summary>
    /// The ??= keeps info that has come another way in the meantime. Setting dirty matters because
    /// the list makes no row for a conversation until its playerInfo is known.
    /// </summary>
    void RequestPlayer(PeerConversationData conversation) =>
        this.WhileShown().SendNoWait(new HttpRequestPlayerInfo { requestRoleID = conversation.roleID }, answer =>
        {
            conversation.playerInfo ??= answer.publicInfo;
            foreach (ConversationMessageData message in conversation.messagesData) message.playerInfo ??= answer.publicInfo;
            peerConversationStore.dirty = true;
        });
}
