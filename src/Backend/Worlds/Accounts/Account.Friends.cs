namespace Backend;

sealed partial class Account
{
    /// <summary>Player ids, in the order in which they were added; friends are those who follow each other.</summary>
    public List<uint> follows = [], fans = [], subscribed = [], topFollows = [], topFriends = [];
    public uint partner;
    public Dictionary<uint, string> labels = [];
    public Dictionary<uint, int> friendship = [];

    public IEnumerable<uint> Friends => follows.Intersect(fans);

    public void CountFriends() => (info.followNum, info.fansNum, info.friendNum) = (follows.Count, fans.Count, Friends.Count());
}
