namespace Backend;

sealed partial class Account
{
    /// <summary>Role ids, in the order in which they were added; friends are those who follow each other.</summary>
    public List<uint> follows = [], fans = [], subscribed = [], topFollows = [], topFriends = [];
    public uint partner;
    public Dictionary<uint, string> labels = [];
    public Dictionary<uint, int> friendship = [];

    /// <summary>What the player did for the guild, and how many of its grade boxes are open.</summary>
    public int guildLiveness, openedGuildBoxes;

    public IEnumerable<uint> friends => follows.Where(fans.Contains);
}
