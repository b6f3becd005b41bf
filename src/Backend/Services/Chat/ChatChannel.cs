using GameMessages;

namespace Backend;

/// <summary>A public channel or a guild's, with what was said there last. It lasts as long as the servers run.</summary>
sealed class ChatChannel(uint id)
{
    /// <summary>Channels below it are public, and have the number of their row in the table of channels.</summary>
    public const uint FirstOfGuilds = 100_000;

    const int c_Remembered = 30;

    /// <summary>The oldest first.</summary>
    public readonly List<RpcRelayChatChannelReceive> Recent = [];

    /// <summary>The rest of what the invented people are talking about.</summary>
    public readonly Queue<(uint RoleID, string Text)> Script = [];

    public uint ID => id;
    public bool IsGuild => id >= FirstOfGuilds;
    public int GuildID => (int)(id - FirstOfGuilds);

    /// <summary>What clients call it: the channel's row, or the guild.</summary>
    public uint MaskID => IsGuild ? id - FirstOfGuilds : id;

    /// <summary>How many subjects they have talked about, and when one of them speaks next, in the time of the links.</summary>
    public int Subjects { get; set; }
    public double NextLine { get; set; }

    public void Remember(RpcRelayChatChannelReceive line)
    {
        Recent.Add(line);
        if (Recent.Count > c_Remembered) Recent.RemoveAt(0);
    }
}
