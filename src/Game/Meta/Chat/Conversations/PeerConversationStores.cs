namespace Game;

/// <summary>The private conversations of each player who has used this device.</summary>
public class PeerConversationStores
{
    public List<PeerConversationStore> entries = [];

    /// <summary>A player's entry; it is made when there is none.</summary>
    public PeerConversationStore Of(uint roleID)
    {
        if (entries.Find(entry => entry.roleID == roleID) is not { } store) entries.Add(store = new PeerConversationStore { roleID = roleID });
        return store;
    }
}

public class PeerConversationStore
{
    public const string PERSISTENT_FILE_NAME = "PeerConversationStore.dat";

    public List<PeerConversationData> peerConversations = [];
    public uint roleID;

    /// <summary>Conversations have come or gone since their list was drawn.</summary>
    public bool dirty;

    public static void Save(PeerConversationStores stores) => ConversationFile.Write(PERSISTENT_FILE_NAME, "Peer", stores);

    public static PeerConversationStores? Load() => ConversationFile.Read<PeerConversationStores>(PERSISTENT_FILE_NAME, "Peer",
        static stores => stores.entries?.TrueForAll(static entry =>
            entry?.peerConversations?.TrueForAll(static conversation => ConversationFile.IsSound(conversation?.messagesData)) == true));
}
