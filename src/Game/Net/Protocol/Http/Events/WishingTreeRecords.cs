/*
 * Carries the messages 30560 to 30569 of the wishing tree feature. A client reads its own
 * counters, pages through friends, and opens a player's trees by role id; a tree is then addressed
 * by its index. Planting and harvesting send the index alone, while helping and stealing also send
 * the owner's role id. The classes at the end are the nested parts of the replies.
 */
using LightNet;

namespace GameMessages;

[MessageID(30560)]
public class HttpRequestWishingTreePlayerInfo : HttpRequestCommon<HttpResponseWishingTreePlayerInfo>;

public class HttpResponseWishingTreePlayerInfo : HttpResponseBase
{
    public int seed, harvest, helpTimes, stealTimes;
}

[MessageID(30561)]
public class HttpRequestWishingTreeFriends : HttpRequestCommon<HttpResponseWishingTreeFriends>
{
    /// <summary>
    /// A start without a page size, so the caller learns how many friends came back from the array
    /// length.
    /// </summary>
    public int startIndex;
}

public class HttpResponseWishingTreeFriends : HttpResponseBase
{
    public WishingTreeFriend[] friends;
}

[MessageID(30562)]
public class HttpRequestWishingTreePublicInfo : HttpRequestCommon<HttpResponseWishingTreePublicInfo>
{
    public uint playerRoleID;
}

public class HttpResponseWishingTreePublicInfo : HttpResponseBase
{
    public int harvestHistory, level;
    public PlayerPublicInfo publicInfo;
    public WishingTree[] wishingTrees;
}

[MessageID(30563)]
public class HttpRequestWishingTreeNews : HttpRequestCommon<HttpResponseWishingTreeNews>;

public class HttpResponseWishingTreeNews : HttpResponseBase
{
    public WishingTreeNew[] wishingTreeNews;
}

[MessageID(30564)]
public class HttpRequestWishingTreePlant : HttpRequestCommon<HttpResponseWishingTreePlant>
{
    public int treeIndex;
}

public class HttpResponseWishingTreePlant : HttpResponseBase
{
    public int ret;
}

[MessageID(30565)]
public class HttpRequestWishingTreeHarvest : HttpRequestCommon<HttpResponseWishingTreeHarvest>
{
    public int treeIndex;
}

public class HttpResponseWishingTreeHarvest : HttpResponseBase
{
    public int harvest;
}

[MessageID(30566)]
public class HttpRequestWishingTreeHelp : HttpRequestCommon<HttpResponseWishingTreeHelp>
{
    public uint playerRoleID;
    /// <summary>
    /// Means nothing without playerRoleID: the same index exists for different players.
    /// </summary>
    public int treeIndex;
}

public class HttpResponseWishingTreeHelp : HttpResponseBase
{
    public int ret;
}

[MessageID(30567)]
public class HttpRequestWishingTreeSteal : HttpRequestCommon<HttpResponseWishingTreeSteal>
{
    public uint playerRoleID;
    public int treeIndex;
}

public class HttpResponseWishingTreeSteal : HttpResponseBase
{
    public int ret;
}

[MessageID(30568)]
public class HttpRequestWishingTreeSearchFriend : HttpRequestCommon<HttpResponseWishingTreeSearchFriend>
{
    public string name;
}

public class HttpResponseWishingTreeSearchFriend : HttpResponseBase
{
    public WishingTreeFriend friend;
    public int rank;
}

[MessageID(30569)]
public class HttpRequestWishingTreeMyRank : HttpRequestCommon<HttpResponseWishingTreeMyRank>;

public class HttpResponseWishingTreeMyRank : HttpResponseBase
{
    public int myRank;
}

public class WishingTree
{
    public int plantTime, output;
    /// <summary>
    /// Neither list is created here, so both are null until assigned; test for that before counting
    /// or adding.
    /// </summary>
    public List<uint> helpRoleIDs, stealRoleIDs;
}

public class WishingTreeFriend
{
    public PlayerPublicInfo player;
    public uint roleID;
    public int level, status;
}

/// <summary>
/// One entry of the news list, not a newly planted tree.
/// </summary>
public class WishingTreeNew
{
    public PlayerPublicInfo publicInfo;
    public uint roleID;
    public int type, time;
}
