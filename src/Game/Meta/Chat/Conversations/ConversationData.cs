using GameMessages;

namespace Game;

/// <summary>What was said in one place, the oldest first.</summary>
public abstract class ConversationData
{
    public List<ConversationMessageData> messagesData = [];

    /// <summary>The list has changed since its view was drawn.</summary>
    public bool dirty { get; set; }

    public ConversationMessageData? LastMessage => messagesData.Count > 0 ? messagesData[^1] : null;

    /// <summary>Deletes the entry's voice file. The entry stays in the list.</summary>
    public static void Delete(ConversationMessageData entry) => entry.recording.Delete();

    public void DeleteAll()
    {
        messagesData.ForEach(Delete);
        messagesData.Clear();
        dirty = true;
    }

    /// <summary>Adds a message, and answers the oldest ones that had to go for it.</summary>
    public List<ConversationMessageData> Add(ConversationMessageData message, int most)
    {
        messagesData.Add(message);
        dirty = true;
        List<ConversationMessageData> dropped = messagesData.GetRange(0, Math.Max(messagesData.Count - most, 0));
        // A voice that is playing may be among them.
        if (dropped.Exists(static old => old.recording.isPersistent)) RelayChatUI.StopPlayingRecordedVoice();
        dropped.ForEach(Delete);
        messagesData.RemoveRange(0, dropped.Count);
        return dropped;
    }

    public void Remove(ConversationMessageData message)
    {
        Delete(message);
        dirty |= messagesData.Remove(message);
    }
}

/// <summary>The history of the public channel, or of the guild's.</summary>
public class ChannelConversationData : ConversationData;

/// <summary>What the player and one other have said to each other.</summary>
public class PeerConversationData : ConversationData
{
    public uint roleID;

    /// <summary>Null until the servers have told who it is.</summary>
    public PlayerPublicInfo? playerInfo;
    public bool sticky, doNotDisturb, unread;

    public override string ToString() => $"Converstion data [{roleID} {messagesData.Count}]";
}
