namespace Game;

/// <summary>The event of grades: what it has to give.</summary>
public static class GradeActivityUtility
{
    public static bool CanReceivedDailyRewards() => LocalPlayerDatabase.GradeActivityInfo is { isRecive: 1 };
    public static bool CanReceivedAccumulateRewards() => LocalPlayerDatabase.GradeActivityInfo?.canRecivedRewards is { Length: > 0 };
}
