namespace Backend;

/// <summary>A public channel or a guild's. What is said there lies in <see cref="WorldState.said"/>.</summary>
sealed class ChatChannel(uint id)
{
    /// <summary>Channels below it are public, and have the number of their row in the table of channels.</summary>
    public const uint FirstOfGuilds = 100_000;

    public uint ID => id;
    public bool IsGuild => id >= FirstOfGuilds;
    public int GuildID => (int)(id - FirstOfGuilds);

    /// <summary>What clients call it: the channel's row, or the guild.</summary>
    public uint MaskID => IsGuild ? id - FirstOfGuilds : id;

    /// <summary>The last turn at which one of the invented people could speak.</summary>
    public int Turn { get; set; }
}

/// <summary>A line in a channel, as it is kept.</summary>
sealed class SaidLine
{
    public uint channel;

    /// <summary>Who has said it, or whom the news is about.</summary>
    public uint roleID;
    public bool isNews, isVocal;
    public string data = "";
    public int length, time, bubble;
}
