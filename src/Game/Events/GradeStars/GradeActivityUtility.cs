/*
 * Answers what can be claimed or was claimed in the star event, reading GradeActivityInfo on each
 * call; while that info is missing, the claim checks give false.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The event of grades: what it has to give.</summary>
public static class GradeActivityUtility
{
    public static bool IsReceivedRewards(int rewardId) => ArrayUtility.Contains(GradeActivityInfo?.recivedRewards, rewardId);
    /// <summary>
    /// An id in both lists counts as received, not as claimable.
    /// </summary>
    public static bool CanReceivedRewards(int rewardId) =>
        !IsReceivedRewards(rewardId) && ArrayUtility.Contains(GradeActivityInfo?.canRecivedRewards, rewardId);
    public static bool CanReceivedDailyRewards() => GradeActivityInfo is { isRecive: 1 };
    public static bool CanReceivedAccumulateRewards() => GradeActivityInfo?.canRecivedRewards is { Length: > 0 };
}
