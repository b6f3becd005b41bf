using GameMessages;

namespace Game;

/// <summary>A chat message, as it is shown and stored.</summary>
public class ConversationMessageData
{
    public uint roleID;
    public PlayerPublicInfo? playerInfo;
    public VoiceRecordingData recording = VoiceRecordingData.Empty;
    public string text = "";
    public int timeStamp, bubbleId;

    /// <summary>The text names an uploaded voice clip.</summary>
    public bool isIsAudio;

    /// <summary>This row only separates times.</summary>
    public bool needShowTime;
    public HornType hornType;

    /// <summary>The message's row must be drawn again.</summary>
    public bool dirty { get; set; }

    /// <summary>The player's own voice is being turned into text.</summary>
    public bool translating { get; set; }

    /// <summary>Something that the player says now, in the bubble that they wear.</summary>
    public static ConversationMessageData Mine(string text) => new()
    {
        roleID = LocalDataCenter.MyRoleID, playerInfo = LocalPlayerDatabase.PlayerInfo?.publicInfo, text = text, timeStamp = UtcTimeStamp.Now,
        bubbleId = LocalPlayerDatabase.PlayerInfo is { } me && LocalPlayerDatabase.GetMsgInfo(me.currentBubbleBox) is { isValid: true } bubble ? bubble.id : 0,
    };

    public override string ToString() => $"Converstion message data [{roleID} {UtcTimeStamp.GetDate(timeStamp)}]";
}
