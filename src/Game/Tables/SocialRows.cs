namespace Game;

/// <summary>A level of friendship. Rows stand in the order of their values.</summary>
public class FriendshipIconInfo : IdBased
{
    public int Value;
    [Drawing] public string Icon = "";
    public string Desc = "";
}

/// <summary>A deed that friends notice.</summary>
public class FriendshipActionInfo : IdBased
{
    public string Desc = "";
}

/// <summary>A deed that can be done to others.</summary>
public class InteractiveActionsInfo : IdBased
{
    public string Desc = "";
}

/// <summary>A region of the public chat.</summary>
public class ChannelNameInfo : IdBased
{
    public string channelName = "";
}

/// <summary>A province as the chat's relay servers know it.</summary>
public class ProvinceInfo
{
    public int Id;
    public string Province = "";
}

/// <summary>A province of the rank lists.</summary>
public class ProvinceTableInfo : IdBased
{
    public string Name = "", KeyWord = "";
}

/// <summary>A name for the code of a country (type 1) or province (type 2).</summary>
public class RegionMapInfo
{
    public int Type;
    public string Id = "", Name = "";
}

/// <summary>When the invented players say something.</summary>
public enum TalkOccasion
{
    Channel, Guild, Answer, Anything, Voice, RedPacket, NewFriend, Flowers, Greeting, Recruitment, Letter, Note, NoteAnswer, Room, RoomAnswer, Motto,
}

/// <summary>What the invented players say: one of the lines, or in the chat's channels all of them, each after the number of its speaker.</summary>
public class SmallTalkInfo
{
    public TalkOccasion When;

    /// <summary>The words that are answered so. If there are none, anything is.</summary>
    public string[] Heard = [];
    public string[] Lines = [];
}

/// <summary>An emotion for the chat.</summary>
public class EmotionInfo : IdBased
{
    public string Name = "";
    [Drawing] public string Texture = "", TextureLarge = "";
    public int[] AnimationSequence = [], AnimationSequenceLarge = [];
    public int EndSpan, TileSize, TileSizeLarge, FrameRate, EmotionPackID, OpenTime, Charm;
    public string ObtainTip = "";
}

/// <summary>A pack of emotions. No table brings any.</summary>
public class EmotionPackInfo : IdBased
{
    public string Name = "", Icon = "";
    public int OpenTime;
}

/// <summary>A line that players and the match send over the screen: as its sender picks it, and as others read it.</summary>
public class BulletScreenInfo : IdBased
{
    public string Content = "", ContentOther = "";
}

/// <summary>The title of a shared picture. The id is the kind of picture.</summary>
public class ShareTipsInfo : IdBased
{
    public string DescFormat = "", DescFormat2 = "";

    public string[] DescFormat2Text => DescFormat2.Split('|');
}
