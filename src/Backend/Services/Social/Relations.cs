/*
 * Keeps the player's ties to others and answers the pages that show them. Follows are the base:
 * subscribing, pinning and labelling pass through Followed, which refuses anybody not followed,
 * and pairing asks for a friend. Where the other side has an account as well, unfollowing, pairing
 * and separating also change that account, so that both sides agree. For a page, the ids are
 * settled first and the reply's parallel arrays are then built from them, index for index.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Who follows whom, and what the player has marked them with.</summary>
sealed class Relations : Service
{
    const int c_MostPinned = 3, c_MostFollows = 2000, c_WidestLabel = 12, c_MostOnPage = 100;

    /// <summary>
    /// The count falls as Fans lists people, since listing takes them out of newFans.
    /// </summary>
    public override IEnumerable<ModuleState> States() => [new(ModuleType.FANS, Me.newFans.Count)];

    /// <summary>
    /// Spreads each list into a new collection, so the reply doesn't hold the account's own lists.
    /// </summary>
    public HttpResponseFollowList Lists(HttpRequestFollowList request) => new()
    {
        followIDs = [.. Me.follows], friendIDs = [.. Me.Friends], followTopIDs = [.. Me.topFollows], friendTopIDs = [.. Me.topFriends],
        subscribeIDs = [.. Me.subscribed], CPID = Me.partner,
    };

    public HttpResponseFollowDetails Follows(HttpRequestFollowDetails request)
    {
        FollowType type = (FollowType)request.followType;
        // The other list types have no pins, so nothing is moved to the front there and isTop
        // stays 0.
        List<uint> pinned = type switch { FollowType.FRIENDS => Me.topFriends, FollowType.FOLLOW or FollowType.FOLLOWNOTFRIEND => Me.topFollows, _ => [] };
        IEnumerable<uint> all = type switch
        {
            FollowType.FRIENDS => Me.Friends,
            FollowType.FOLLOWNOTFRIEND => Me.follows.Except(Me.fans),
            FollowType.FANS => Me.fans,
            FollowType.SUBSCRIBE => Me.subscribed,
            FollowType.CP => Me.partner == 0 ? [] : [Me.partner],
            FollowType.UNIONMEMBER => World.Guilds.Members.Where(roleID => roleID != Me.roleID),
            _ => Me.follows,
        };
        // Pins come first in their own order, and a pin that isn't in this list drops out: pins 5,
        // 9 and list 3, 9, 5 give 5, 9, 3. Unknown ids go before paging, so they take up no
        // places.
        all = pinned.Intersect(all).Union(all).Where(World.Knows);
        // The sort is stable, so pins stay in front only among people of the same status; a pinned
        // person who is offline comes after everybody online or in a match.
        if (request.onlineFirst) all = all.OrderBy(roleID =>
            World.Presence.Status(roleID) switch { OnlineStatus.ONLINE => 0, OnlineStatus.INGAME => 1, _ => 2 });
        // Turned into an array once, so that every column below sees the same people. Counting
        // starts at 1: 1 to 10 gives up to ten ids, and no page exceeds 100.
        uint[] page = Page(all, request.startID, request.endID);
        return new()
        {
            roleID = page, publicInfos = Array.ConvertAll(page, World.Public), status = Array.ConvertAll(page, roleID => (int)World.Presence.Status(roleID)),
            labels = Array.ConvertAll(page, roleID => Me.labels.GetValueOrDefault(roleID, "")), gameMode = Array.ConvertAll(page, World.Presence.Mode),
            statusDesc = Array.ConvertAll(page, World.Presence.Describe), subMode = Array.ConvertAll(page, roleID => (int)World.Presence.SubModeOf(roleID)),
            spaceStatus = Array.ConvertAll(page, SpaceOf),
            isTop = Array.ConvertAll(page, roleID => pinned.Contains(roleID) ? 1 : 0),
        };
    }

    /// <summary>The newest first. A fan who has been listed is no longer new.</summary>
    public HttpResponseFansDetails Fans(HttpRequestFansDetails request)
    {
        IEnumerable<uint> all = request.followType == (int)FollowType.FANSNOTFRIEND ? Me.fans.Except(Me.follows) : Me.fans;
        // Reversed before paging, so that page one holds the end of the fan list.
        uint[] page = Page(all.Reverse().Where(World.Knows), request.startID, request.endID);
        // Remove both answers and clears: a new fan gives 1 the first time and 0 when listed
        // again.
        return new()
        {
            roleID = page, newState = Array.ConvertAll(page, roleID => Me.newFans.Remove(roleID) ? 1u : 0), publicInfos = Array.ConvertAll(page, World.Public),
            flowers = new int[page.Length], status = Array.ConvertAll(page, World.Presence.Describe), gameMode = Array.ConvertAll(page, World.Presence.Mode),
            actions = Array.ConvertAll(page, roleID => Me.MomentsWith(roleID).FirstOrDefault() ?? new()), spaceStatus = Array.ConvertAll(page, SpaceOf),
        };
    }

    public HttpResponseFollow Follow(HttpRequestFollow request)
    {
        // Throws a refusal if the follow isn't allowed, so the reply is only made after a success.
        Follow(request.followRoleID);
        return new() { friend = Me.fans.Contains(request.followRoleID) };
    }

    /// <summary>Those from the last match bring coins, once.</summary>
    public HttpResponseBatchFollow FollowSeveral(HttpRequestBatchFollow request)
    {
        uint[] followed = Array.FindAll(request.followRoleID ?? [], World.Knows);
        // Runs before the payment, so a refusal in the loop leaves met untouched and pays nothing.
        foreach (uint roleID in followed) Follow(roleID);
        // Taking people out of met is what limits the reward to once: following three of them pays
        // three times the amount, and repeating the request finds none left.
        int paid = Me.met.RemoveAll(followed.Contains);
        if (paid > 0) Me.Grant(Account.Gold, paid * ProposedFriendsUI.REWARD_AMOUNT_PER_FOLLOW);
        return new() { followRoleID = followed };
    }

    public void Unfollow(HttpRequestCancelFollow request)
    {
        uint roleID = request.followRoleID;
        // Has to come before the lists are cleared, because only someone really followed may lose
        // a fan from the count.
        if (People.Has(roleID) && Me.follows.Contains(roleID)) World.People[roleID].fansNum--;
        foreach (List<uint> list in new[] { Me.follows, Me.subscribed, Me.topFollows, Me.topFriends }) list.Remove(roleID);
        // Uses the partner's id, so the couple ends on both sides along with the follow.
        if (Me.partner == roleID) Separate();
        Me.CountFriends();
        // Only somebody with an account has lists to mirror this in; the friends are counted again
        // once those lists have changed.
        if (World.Account(roleID) is not { } other) return;
        foreach (List<uint> list in new[] { other.fans, other.newFans, other.topFriends }) list.Remove(Me.roleID);
        other.CountFriends();
    }

    public void Subscribe(HttpRequestSubscribe request)
    {
        // Followed throws for anybody not followed. A repeated request ends here, so the list gets
        // no duplicate and Expect isn't called again.
        if (Me.subscribed.Contains(Followed(request.targetID))) return;
        Me.subscribed.Add(request.targetID);
        World.Company.Expect(request.targetID);
    }

    public void Unsubscribe(HttpRequestCancelSubscribe request) => Me.subscribed.Remove(request.targetID);

    public void Pair(HttpRequestCP request)
    {
        if (!Me.Friends.Contains(request.targetID)) throw new Refusal("互相关注以后，才能结为情侣");
        if (Me.partner == request.targetID) return;
        Account? other = World.Account(request.targetID);
        // A partner who already names this player is let through, since that is no other couple.
        if (other != null && other.partner != 0 && other.partner != Me.roleID) throw new Refusal("对方已经有情侣了");
        // Must come before the new partner is set, because Separate finds the former one through
        // Me.partner.
        Separate();
        Me.partner = request.targetID;
        World.Company.Expect(request.targetID);
        if (other == null) return;
        other.partner = Me.roleID;
        other.Write("结为情侣", $"{StringUtility.AsText(Me.info.publicInfo.name)}和你结为情侣了。");
    }

    public void Part(HttpRequestCancelCP request) => Separate();

    /// <summary>List 1 is that of friends; set 1 pins, 2 lets go.</summary>
    public void Pin(HttpRequestSocialTopFriend request)
    {
        List<uint> pinned = request.listType == 1 ? Me.topFriends : Me.topFollows;
        // Removed first in either case, so pinning someone again moves them to the front without
        // counting against the limit: with a, b, c pinned, pinning c gives c, a, b, while d is
        // refused.
        pinned.Remove(request.targetID);
        if (request.setType != 1) return;
        if (pinned.Count >= c_MostPinned) throw new Refusal($"最多置顶{c_MostPinned}位，先取消一位吧");
        pinned.Insert(0, Followed(request.targetID));
    }

    public void Label(HttpRequestChangeLabel request)
    {
        // A missing label counts as an empty one, which replaces whatever was stored.
        string label = request.label ?? "";
        if (MathUtility.CalculateStringLengthInAscii(label) > c_WidestLabel) throw new Refusal(Problem.NameUnfit);
        Me.labels[Followed(request.requestRoleID)] = label;
    }

    /// <summary>These pages count from 1, both ends included.</summary>
    internal static T[] Page<T>(IEnumerable<T> all, int first, int last) =>
        [.. all.Skip(Math.Max(first, 1) - 1).Take((int)Math.Clamp((long)last - Math.Max(first, 1) + 1, 0, c_MostOnPage))];

    /// <summary>
    /// The other side is cleared and written to only if it still names this player, so a couple it
    /// has formed with somebody else stays whole. The own side is cleared regardless.
    /// </summary>
    void Separate()
    {
        if (World.Account(Me.partner) is { } other && other.partner == Me.roleID)
        {
            other.partner = 0;
            other.Write("解除情侣", $"{StringUtility.AsText(Me.info.publicInfo.name)}和你不再是情侣了。");
        }
        Me.partner = 0;
    }

    void Follow(uint roleID)
    {
        if (roleID == Me.roleID) throw new Refusal(Problem.NotAllowed);
        if (!World.Knows(roleID)) throw new Refusal(Problem.NoSuchPlayer);
        // With 1999 follows one more is let in; with 2000 it is refused before anything changes.
        if (Me.follows.Count >= c_MostFollows) throw new Refusal("关注的人太多啦，先整理一下吧");
        World.Follow(Me.roleID, roleID);
        World.Company.Court(roleID);
    }

    /// <summary>
    /// Hands the id back, so the check can stand inside the expression that uses it and throws
    /// before the value is stored.
    /// </summary>
    uint Followed(uint roleID) => Me.follows.Contains(roleID) ? roleID : throw new Refusal("先关注对方吧");

    SpaceStatus SpaceOf(uint roleID) => Spaces.Status(World, roleID);
}
