namespace Game;

/// <summary>The guild chat of each player who has used this device.</summary>
public class ConversationStores
{
    public List<ConversationStore> entries = [];

    /// <summary>A player's entry; it is made when there is none.</summary>
    public ConversationStore Of(uint roleID)
    {
        if (entries.Find(entry => entry.roleID == roleID) is not { } store) entries.Add(store = new ConversationStore { roleID = roleID });
        return store;
    }

    public void Clear(uint roleID) => Of(roleID).Conversations.Clear();
}

public class ConversationStore
{
    public const string PERSISTENT_FILE_NAME = "UnionConversationStore.dat";

    public List<ConversationMessageData> Conversations = [];
    public uint roleID;
    public bool dirty;

    public static void Save(ConversationStores stores) => ConversationFile.Write(PERSISTENT_FILE_NAME, "Union", stores);

    public static ConversationStores? Load() => ConversationFile.Read<ConversationStores>(PERSISTENT_FILE_NAME, "Union",
        static stores => stores.entries?.TrueForAll(static entry => ConversationFile.IsSound(entry?.Conversations)));
}
