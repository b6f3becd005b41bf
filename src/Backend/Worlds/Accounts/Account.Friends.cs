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

    /// <summary>What guilds have yet to tell the player.</summary>
    public GameMessages.JoinUnionInfo? guildNews;
    public List<GameMessages.InviteUnionInfo> guildInvitations = [];

    public IEnumerable<uint> friends => follows.Intersect(fans);

    /// <summary>The name and signs of a guild, which others see beside the player's own; null takes them off.</summary>
    public void WearBadge(Guild? guild) => (info.curUnionID, info.curUnionName, info.curUnionIcon, info.curUnionGrade) =
        guild == null ? (0, "", "", 0) : (guild.id, guild.name, guild.icon, guild.grade);

    public void CountFriends() => (info.followNum, info.fansNum, info.friendNum) = (follows.Count, fans.Count, friends.Count());
}
