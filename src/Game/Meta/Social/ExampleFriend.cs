using GameMessages;

namespace Game;

/// <summary>Somebody for the screens about another player to show, where they are seen alone.</summary>
static class ExampleFriend
{
    public static void Fetch(UIScope scope, Action<FollowData> show, FollowType among = FollowType.FRIENDS) =>
        FetchSeveral(scope, 1, friends => show(friends[0]), among);

    public static void FetchSeveral(UIScope scope, int count, Action<List<FollowData>> show, FollowType among = FollowType.FRIENDS)
    {
        LocalPlayerDatabase.RefreshFollowList();
        scope.Send(new HttpRequestFollowDetails { followType = (int)among, startID = 1, endID = count }, answer =>
        {
            if (answer.m_FollowData is { Count: > 0 } friends) show(friends);
        });
    }
}
