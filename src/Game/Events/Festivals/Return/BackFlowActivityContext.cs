using GameMessages;

namespace Game;

/// <summary>What wants the attention of a player who has come back.</summary>
public static class BackFlowActivityContext
{
    /// <summary>The bits of the event's module state, in the order of its tabs.</summary>
    public enum BackFlowModule { ReturnAward = 1, SevenDayAward = 2, TaskAward = 4, LuckyAward = 8 }

    /// <summary>Under it stands when the lucky tab was last seen.</summary>
    public const string KEY_LUCKY_AWARD = "BACKFLOW_LUCKY_AWARD";

    public static BackFlowModule[] Modules => Enum.GetValues<BackFlowModule>();

    public static bool TestFlag(BackFlowModule flag) => flag == BackFlowModule.LuckyAward
        ? LocalPlayerDatabase.IsNewDaySince(KEY_LUCKY_AWARD)
        : ((ModuleStatusTip.Inst?.GetValue(ModuleType.BACKFLOW_ACTIVITY, 0) ?? 0) & (int)flag) != 0;

    public static bool IsBackFlowGiftExist() => ModuleStatusTip.Inst?.GetRedPoint(ModuleType.BACKFLOW_ACTIVITY_GIFT, 0) == true;

    public static void RequestRedPointModuleValue() => ModuleStatusTip.Inst?.RefreshStatus();

    public static string Dates(ActivityTime? time) => time == null ? "" : LocalPlayerDatabase.ToString(time, "yyyy.MM.dd");
}
