using GameMessages;

namespace Backend;

/// <summary>What is kept of the world apart from its players.</summary>
sealed class WorldState
{
    public List<Guild> guilds = [], endedGuilds = [];

    /// <summary>The ids of the guilds in the knockout by their places, for each session of the contest that is over.</summary>
    public Dictionary<int, int[]> contests = [];

    /// <summary>The number of the guild that was founded last. No other gets it, even when that one is gone: chats, rooms and awards go by it.</summary>
    public int lastGuild;

    public List<Envelope> envelopes = [];

    /// <summary>The latest lines of the chat's channels, the oldest first. Red packets and the talk of the invented people need no place here.</summary>
    public List<SaidLine> said = [];

    /// <summary>What invented players were given by real ones.</summary>
    public Dictionary<uint, int> flowers = [];
    public List<Bouquet> bouquets = [];

    /// <summary>Those of invented players, once somebody has looked.</summary>
    public Dictionary<uint, Space> spaces = [];

    /// <summary>Notes are numbered over all boards.</summary>
    public int lastNote;

    /// <summary>The latest of all spaces, newest first.</summary>
    public List<GiftBroadcastInfo> gifts = [];

    public IEnumerable<GiftBroadcastInfo> GiftsTo(uint roleID) => gifts.Where(gift => gift.receiverID == roleID);
}
