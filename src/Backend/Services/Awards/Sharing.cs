/*
 * Pays diamonds for a player's first share of a day and for friends brought in, and tells clients
 * what is left to earn. Counts per day limit both rewards. A lasting run of events, filed under
 * this class's name, holds the inviter's total and, in the friend's account, the mark of a claim.
 */
using GameMessages;

namespace Backend;

/// <summary>Diamonds for the day's first share, and for friends who have come to play.</summary>
sealed class Sharing : Service
{
    const int c_ShareReward = 10, c_FriendReward = 20, c_FriendsADay = 3;
    const string c_Shared = "share", c_Invited = "invited";

    /// <summary>
    /// One share is left until Share has counted the day's first, then none.
    /// </summary>
    public static ShareInfo Offer(World world, Account player) => new()
    {
        shareURL = world.Address + Site.Invitation, shareTitle = "甜豆蛇", shareDesc = "吃糖、冲刺、绕个圈，来和我一起玩吧！",
        rewardShareTimes = 1 - player.Today(c_Shared), shareReward = Luck.Item(Account.Diamonds, c_ShareReward),
    };

    public HttpResponseRewardShareInfo Share(HttpRequestRewardShareInfo request)
    {
        // A repeated share is answered without isReward rather than refused, and pays nothing.
        if (Me.Today(c_Shared) > 0) return new();
        Me.CountToday(c_Shared);
        Me.Grant(Account.Diamonds, c_ShareReward);
        return new() { isReward = true };
    }

    /// <summary>
    /// Sums are counts times the present reward: two friends today show 40 of at most 60.
    /// </summary>
    public HttpResponseShareInfo Earned(HttpRequestShareInfo request) => new()
    {
        todayGetShareReward = Me.Today(c_Invited) * c_FriendReward, allCanGetShareReward = c_FriendsADay * c_FriendReward,
        allGetShareReward = Me.Always(nameof(Sharing)).Count(c_Invited) * c_FriendReward, newDiamonds = Me.info.diamonds,
    };

    /// <summary>A friend is a player who came later and has played and bound a phone. Each has been invited by one only.</summary>
    public void ClaimFriend(HttpRequestReGetShareReward request)
    {
        if (Me.Today(c_Invited) >= c_FriendsADay) throw new Refusal("今天的邀请奖励领完了，明天再来吧");
        if (World.AccountWithPhone(request.otherPhone?.Trim()) is not { } friend || friend.info.publicInfo.name != request.otherAccount?.Trim())
            throw new Refusal("名字和手机号对不上，再问问朋友吧");
        // The higher role number counts as the later arrival, which also rules out naming oneself.
        if (friend.roleID <= Me.roleID) throw new Refusal("只有比你晚来的朋友才算哦");
        if (friend.info.publicInfo.levelInfo.level < 2) throw new Refusal("等朋友打完第一场比赛，再来领奖吧");
        EventRun invited = friend.Always(nameof(Sharing));
        if (invited.Count(nameof(ClaimFriend)) > 0) throw new Refusal("这位朋友的奖励已经领过了");
        // Marked on the friend, so that it bars other claimants too. Nothing is written before the
        // last check has passed.
        invited.Add(nameof(ClaimFriend));
        Me.CountToday(c_Invited);
        Me.Always(nameof(Sharing)).Add(c_Invited);
        Me.Grant(Account.Diamonds, c_FriendReward);
    }
}
