using Game;
using GameMessages;

namespace Backend;

/// <summary>Who follows whom. About half of those whom the player follows soon follow back.</summary>
sealed class Relations : Service
{
    const int c_MostPinned = 3;

    public HttpResponseFollowList Lists(HttpRequestFollowList request) => new()
    {
        followIDs = [.. Me.follows], friendIDs = [.. Me.friends], followTopIDs = [.. Me.topFollows], friendTopIDs = [.. Me.topFriends],
        subscribeIDs = [.. Me.subscribed], CPID = Me.partner,
    };

    public HttpResponseFollowDetails Follows(HttpRequestFollowDetails request)
    {
        IEnumerable<uint> all = (FollowType)request.followType switch
        {
            FollowType.FRIENDS => Pinned(Me.friends, Me.topFriends),
            FollowType.FOLLOWNOTFRIEND => Pinned(Me.follows.Except(Me.friends), Me.topFollows),
            FollowType.SUBSCRIBE => Me.subscribed,
            FollowType.CP => Me.partner == 0 ? [] : [Me.partner],
            FollowType.UNIONMEMBER => World.Guilds.Members.Where(roleID => roleID != Me.roleID),
            _ => Pinned(Me.follows, Me.topFollows),
        };
        if (request.onlineFirst) all = all.OrderByDescending(People.Status);
        uint[] page = Page(all, request.startID, request.endID);
        return new()
        {
            roleID = page, publicInfos = Array.ConvertAll(page, Public), status = Array.ConvertAll(page, static roleID => (int)People.Status(roleID)),
            labels = Array.ConvertAll(page, roleID => Me.labels.GetValueOrDefault(roleID, "")),
            gameMode = Array.ConvertAll(page, static _ => ClientNeeds.NoMode),
            statusDesc = Array.ConvertAll(page, static _ => ""), subMode = new int[page.Length],
            spaceStatus = Array.ConvertAll(page, static _ => new SpaceStatus()),
            isTop = Array.ConvertAll(page, roleID => Me.topFollows.Contains(roleID) || Me.topFriends.Contains(roleID) ? 1 : 0),
        };
    }

    public HttpResponseFansDetails Fans(HttpRequestFansDetails request)
    {
        uint[] page = Page(request.followType == (int)FollowType.FANSNOTFRIEND ? Me.fans.Except(Me.follows) : Me.fans, request.startID, request.endID);
        return new()
        {
            roleID = page, newState = new uint[page.Length], publicInfos = Array.ConvertAll(page, Public), flowers = new int[page.Length],
            status = Array.ConvertAll(page, static _ => ""), gameMode = Array.ConvertAll(page, static _ => ClientNeeds.NoMode),
            actions = Array.ConvertAll(page, static _ => new FriendshipAction()), spaceStatus = Array.ConvertAll(page, static _ => new SpaceStatus()),
        };
    }

    public HttpResponseFollow Follow(HttpRequestFollow request) => new() { friend = Follow(request.followRoleID) };

    public HttpResponseBatchFollow FollowSeveral(HttpRequestBatchFollow request)
    {
        uint[] followed = Array.FindAll(request.followRoleID ?? [], World.Knows);
        foreach (uint roleID in followed) Follow(roleID);
        return new() { followRoleID = followed };
    }

    public void Unfollow(HttpRequestCancelFollow request)
    {
        uint roleID = request.followRoleID;
        foreach (List<uint> list in new[] { Me.follows, Me.subscribed, Me.topFollows, Me.topFriends }) list.Remove(roleID);
        if (Me.partner == roleID) Me.partner = 0;
        Me.CountFriends();
    }

    public void Subscribe(HttpRequestSubscribe request)
    {
        if (!Me.subscribed.Contains(Known(request.targetID))) Me.subscribed.Add(request.targetID);
    }

    public void Unsubscribe(HttpRequestCancelSubscribe request) => Me.subscribed.Remove(request.targetID);
    public void Pair(HttpRequestCP request) => Me.partner = Me.friends.Contains(request.targetID) ? request.targetID : throw new Refusal(Problem.NotAllowed);
    public void Part(HttpRequestCancelCP request) => Me.partner = 0;

    /// <summary>List 1 is that of friends; set 1 pins, 2 lets go.</summary>
    public void Pin(HttpRequestSocialTopFriend request)
    {
        List<uint> pinned = request.listType == 1 ? Me.topFriends : Me.topFollows;
        pinned.Remove(request.targetID);
        if (request.setType != 1) return;
        if (pinned.Count >= c_MostPinned) throw new Refusal(Problem.NoMoreToday);
        pinned.Insert(0, Known(request.targetID));
    }

    public void Label(HttpRequestChangeLabel request) => Me.labels[Known(request.requestRoleID)] = request.label ?? "";

    /// <summary>By a part of the name or by the whole id.</summary>
    public HttpResponseSearchAccount Search(HttpRequestSearchAccount request)
    {
        string text = request.searchAccountName?.Trim() ?? "";
        return Found(text == "" ? [] : People.RoleIDs.Where(roleID => $"{roleID}" == text || World.Info(roleID).publicInfo.name.Contains(text)));
    }

    public HttpResponseSearchAccount Recommend(HttpRequestRecommendFriend request) => Found(Strangers().Take(10));

    public HttpResponseFateDetails Fate(HttpRequestFateDetails request)
    {
        uint[] met = [.. Strangers().Where(roleID => request.filterType == 0 || World.Info(roleID).publicInfo.sex == request.filterType - 1).Take(12)];
        return new()
        {
            roleIDs = met, types = Array.ConvertAll(met, static roleID => (RecommendType)People.Trait(roleID, "fate", 5)),
            players = Array.ConvertAll(met, Public),
            fullPhotos = Array.ConvertAll(met, static _ => ""), praisedTimes = new int[met.Length], isPraised = new bool[met.Length],
            photoId = new int[met.Length],
        };
    }

    HttpResponseSearchAccount Found(IEnumerable<uint> players)
    {
        uint[] found = [.. players.Take(30)];
        int[] status = Array.ConvertAll(found, static roleID => (int)People.Status(roleID));
        return new()
        {
            roleID = found, publicInfos = Array.ConvertAll(found, Public), status = status, lastestStatus = status,
            gameMode = Array.ConvertAll(found, static _ => ClientNeeds.NoMode), actions = Array.ConvertAll(found, static _ => new FriendshipAction()),
        };
    }

    /// <summary>Other ones every day.</summary>
    IEnumerable<uint> Strangers() =>
        People.RoleIDs.Except(Me.follows).OrderBy(static roleID => People.Trait(roleID, $"stranger {UtcTimeStamp.LocalNow() / UtcTimeStamp.DAYSECOND}", 1000));

    bool Follow(uint roleID)
    {
        if (roleID == Me.roleID) throw new Refusal(Problem.NotAllowed);
        if (!Me.follows.Contains(Known(roleID))) Me.follows.Add(roleID);
        if (!Me.fans.Contains(roleID) && People.Trait(roleID, $"follows {Me.roleID}", 2) == 0) Me.fans.Add(roleID);
        Me.CountFriends();
        return Me.fans.Contains(roleID);
    }


    uint Known(uint roleID) => World.Knows(roleID) ? roleID : throw new Refusal(Problem.NoSuchPlayer);

    /// <summary>What others see, with what binds the player to them.</summary>
    PlayerPublicInfo Public(uint roleID)
    {
        PlayerPublicInfo info = World.Info(roleID).publicInfo;
        info.reservedParams[(int)PublicParamType.FriendshipValue] = Me.friendship.GetValueOrDefault(roleID);
        return info;
    }

    static IEnumerable<uint> Pinned(IEnumerable<uint> all, List<uint> pinned) => pinned.Intersect(all).Concat(all.Except(pinned));

    // These pages count from 1, both ends included.
    static uint[] Page(IEnumerable<uint> all, int first, int last) => [.. Ranks.Slice([.. all], first - 1, last - 1)];
}
