/*
 * Caches the player's follows, friends, subscriptions, pins and partner in Follows, and edits that
 * copy when the server answers instead of loading it again. A public method sends the request, its
 * OnHttp handler changes the arrays, CountFollows carries the new lengths to PlayerInfo, and
 * TellFollows raises the events last. Pinning is the exception: it changes nothing locally.
 * RefreshRelationCount fetches the counts on their own.
 */
using GameMessages;

namespace Game;

// Follows, friends, partners and the small gifts between players.
public static partial class LocalPlayerDatabase
{
    public static VoidCallback? OnFollowListChanged;
    public static VoidCallback? OnRefFollowList;
    public static VoidCallback? OnRecentTeammatesChanged;

    /// <summary>
    /// Being set does not prove that the list was loaded: the handlers for following, subscribing
    /// and partners create an empty one when there is none.
    /// </summary>
    public static HttpResponseFollowList? Follows;
    public static HttpResponseRelationCount? MyRelationCount;

    /// <summary>
    /// This test and those below read the cache without a request, so they are as current as the
    /// last refresh or local edit.
    /// </summary>
    public static bool IsInFollowList(uint id) => ArrayUtility.Contains(Follows?.followIDs, id);
    public static bool IsInFriendList(uint id) => ArrayUtility.Contains(Follows?.friendIDs, id);
    public static bool IsInSubscribeList(uint id) => ArrayUtility.Contains(Follows?.subscribeIDs, id);
    /// <summary>
    /// The id has to be a real one, since a CPID of 0 stands for no partner.
    /// </summary>
    public static bool IsCP(uint id) => Follows != null && Follows.CPID == id;
    public static bool IsFriendTop(uint id) => ArrayUtility.Contains(Follows?.friendTopIDs, id);
    public static bool IsFollowTop(uint id) => ArrayUtility.Contains(Follows?.followTopIDs, id);

    public static void RefreshFollowList(VoidCallback? onSuccess = null) => Ask(new HttpRequestFollowList(), OnHttpFollowList, onSuccess);

    static void OnHttpFollowList(HttpResponseFollowList answer)
    {
        Follows = answer;
        OnFollowListChanged.Raise();
        Debugger.Log("OnHttpFollowList");
    }

    public static GameAsyncCallback? RefreshRelationCount(VoidCallback? onSuccess = null) => Ask(new HttpRequestRelationCount(), answer =>
    {
        // The counts are copied because PlayerInfo holds its own; without a PlayerInfo only
        // MyRelationCount is kept.
        if (PlayerInfo != null)
        {
            (PlayerInfo.followNum, PlayerInfo.fansNum, PlayerInfo.friendNum) = (answer.followNum, answer.fansNum, answer.friendNum);
            (PlayerInfo.flowerSenderNum, PlayerInfo.flowerTotalNum) = (answer.flowerSenderNum, answer.flowerTotalNum);
            (PlayerInfo.flowerSenderWeekNum, PlayerInfo.flowerWeekNum) = (answer.flowerSenderWeekNum, answer.flowerWeekNum);
            PlayerInfo.totalReceiveGiftCount = answer.totalReceiveGiftCount;
        }
        MyRelationCount = answer;
        OnPlayerInfoChanged.Raise();
        // Called here and not handed to Ask, so it runs once, after the listeners of the event.
        onSuccess?.Invoke();
        Debugger.Log("RefreshRelationCount");
    });

    /// <summary>
    /// The server's answer tells whether the followed player also becomes a friend.
    /// </summary>
    public static GameAsyncCallback? Follow(uint id, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestFollow { followRoleID = id }, answer => OnHttpFollow(answer.friend, id), onSuccess);

    public static GameAsyncCallback? CancelFollow(uint id, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestCancelFollow { followRoleID = id }, _ => OnHttpCancelFollow(id), onSuccess);

    public static GameAsyncCallback? Subscribe(uint id, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestSubscribe { targetID = id }, _ => OnHttpSubscribe(id), onSuccess);

    public static GameAsyncCallback? CancelSubscribe(uint id, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestCancelSubscribe { targetID = id }, _ => OnHttpCancelSubscribe(id), onSuccess);

    public static GameAsyncCallback? CP(uint id, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestCP { targetID = id }, _ => OnHttpCP(id), onSuccess);

    public static GameAsyncCallback? CancelCP(uint id, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestCancelCP { targetID = id }, _ => OnHttpCancelCP(id), onSuccess);

    /// <summary>Pins a player in the list of friends (1) or of follows (2). Refresh the follows afterwards.</summary>
    public static GameAsyncCallback? Top(uint id, int listType, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestSocialTopFriend { targetID = id, listType = listType, setType = 1 }, null, onSuccess);

    /// <summary>
    /// Uses the same request as Top, with setType 2 in place of 1. The cached pins stay as they
    /// were until RefreshFollowList.
    /// </summary>
    public static GameAsyncCallback? CancelTop(uint id, int listType, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestSocialTopFriend { targetID = id, listType = listType, setType = 2 }, null, onSuccess);

    static void OnHttpFollow(bool friend, uint id)
    {
        HttpResponseFollowList follows = Follows ??= new();
        // A repeated answer ends here, so no id is listed twice and no event is raised for
        // nothing.
        if (IsInFollowList(id)) return;
        // Passed by ref because an array cannot grow: the field has to receive a new one.
        ArrayUtility.Add(ref follows.followIDs!, id);
        if (friend) ArrayUtility.Add(ref follows.friendIDs!, id);
        CountFollows(follows);
        TellFollows($"OnHttpFollow:{id}, friend={friend}");
    }

    static void OnHttpCancelFollow(uint id)
    {
        if (Follows is not { } follows || !IsInFollowList(id)) return;
        // Ending a follow ends whatever was built on it, so the id leaves all five lists. With
        // follows 5 and 7, where 7 is friend and partner, cancelling 7 leaves follows 5, no
        // friends and CPID 0, and PlayerInfo then counts 1 and 0.
        ArrayUtility.Remove(ref follows.followIDs, id);
        ArrayUtility.Remove(ref follows.friendIDs, id);
        ArrayUtility.Remove(ref follows.subscribeIDs, id);
        ArrayUtility.Remove(ref follows.followTopIDs, id);
        ArrayUtility.Remove(ref follows.friendTopIDs, id);
        // Another player's partnership has to survive this, hence the comparison.
        if (follows.CPID == id) follows.CPID = 0;
        CountFollows(follows);
        TellFollows($"OnHttpCancelFollow:{id}");
    }

    static void OnHttpSubscribe(uint id)
    {
        if (IsInSubscribeList(id)) return;
        ArrayUtility.Add(ref (Follows ??= new()).subscribeIDs!, id);
        TellFollows($"OnHttpSubscribe:{id}");
    }

    static void OnHttpCancelSubscribe(uint id)
    {
        if (Follows == null || !IsInSubscribeList(id)) return;
        ArrayUtility.Remove(ref Follows.subscribeIDs, id);
        TellFollows($"OnHttpCancelSubscribe:{id}");
    }

    /// <summary>
    /// There is room for one partner, so a new id replaces the earlier one.
    /// </summary>
    static void OnHttpCP(uint id)
    {
        (Follows ??= new()).CPID = id;
        TellFollows($"OnHttpCP:{id}");
    }

    static void OnHttpCancelCP(uint id)
    {
        // The id need not be compared, as only one partner is held; it serves the log. Without a
        // loaded list nothing is written, but the events still go out.
        Follows?.CPID = 0;
        TellFollows($"OnHttpCancelCP:{id}");
    }

    /// <summary>
    /// Takes the lengths of the arrays, so it has to run after they were edited and before
    /// TellFollows. Subscriptions and partners do not enter these counts, so their handlers skip
    /// it.
    /// </summary>
    static void CountFollows(HttpResponseFollowList follows)
    {
        if (PlayerInfo == null) return;
        PlayerInfo.followNum = follows.followIDs.Length;
        PlayerInfo.friendNum = follows.friendIDs.Length;
    }

    /// <summary>
    /// Has to be the last step of a handler, as listeners read Follows and PlayerInfo at once.
    /// </summary>
    static void TellFollows(string what)
    {
        OnPlayerInfoChanged.Raise();
        OnFollowListChanged.Raise();
        Debugger.Log(what);
    }
}
