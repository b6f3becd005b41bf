/*
 * Holds the rows of the event tables, whose RowOf attributes name the table that an id points
 * into. Type fields act as keys by which the lookups in LocalResources pick rows. Among the rows
 * only GloryRoadTableInfo has logic: Reward reads its texts through Parse, which finds the item in
 * DropItemTable, so that table has to be filled before Reward is called. ActivityLobby adds the
 * enum that types the tabs of ActivityLobbyInfo.
 */
using GameMessages;

namespace Game;

/// <summary>A tab of the event hall.</summary>
public class ActivityLobbyInfo : IdBased
{
    public string Name = "";
    public ActivityLobby.ActivityType Type;
    public string TitleName = "";
    public int ShowPriority;
}

/// <summary>A question with four answers.</summary>
public class ActivityQnaInfo : IdBased
{
    public string Question = "", Select1 = "", Select2 = "", Select3 = "", Select4 = "";
    public int Answer;
}

/// <summary>An event that rewards owning skins of a family.</summary>
public class SkinActivityInfo : IdBased
{
    /// <summary>
    /// GetSkinActivityInfo returns the first row with this type, so a later row of the same type is
    /// not reached through it.
    /// </summary>
    public int Type;
    [RowOf(nameof(LocalResources.ResidenceTable))] public int ResidenceId;
    public string Name = "";
    [Drawing] public string Image = "";
    public int[] Conditions = [];
    [RowOf(nameof(LocalResources.DropItemTable))] public int[] Awards = [];
    public int[] Counts = [];
    public int StartTime, EndTime;
    public string TimeDescribe = "";
    [RowOf(nameof(LocalResources.HelpDescriptionTable))] public int RuleDesc;
}

/// <summary>An event around clothes.</summary>
public class ClothActivityInfo : IdBased
{
    /// <summary>
    /// Rows may share a Type: GetClothActivityInfo returns all that match, in table order.
    /// </summary>
    public int Type, ClothTypeID;
    public int[] Conditions = [];
    [RowOf(nameof(LocalResources.DropItemTable))] public int[] Awards = [];
    public int[] Counts = [];
    public int StartTime, EndTime;
    [RowOf(nameof(LocalResources.HelpDescriptionTable))] public int RuleDesc;
    public string Title = "", Param1 = "", Param2 = "";
}

/// <summary>An event around evolving skins.</summary>
public class SkinEvolutionActivitysInfo : IdBased
{
    public int Type;
    public string Title = "", Heading = "";
    public int StartTime, EndTime;
    [RowOf(nameof(LocalResources.HelpDescriptionTable))] public int RuleDesc;
    [RowOf(nameof(LocalResources.ResidenceTable))] public int ResidenceID;
    [RowOf(nameof(LocalResources.SkinTable))] public int[] Skins = [];
    [RowOf(nameof(LocalResources.DropItemTable))] public int[] Awards = [];
    public int[] Counts = [], Conditions = [];
    public int PriceType, Cost;
    public string Param1 = "", Param2 = "", Param3 = "";
}

/// <summary>An event that brings earlier skins back.</summary>
public class SkinResaleActivitysTableInfo : IdBased
{
    public int Type;
    [RowOf(nameof(LocalResources.SkinTable))] public int[] Skins1 = [], Skins2 = [];
    [RowOf(nameof(LocalResources.ResidenceTable))] public int Residence1Id, Residence2Id;
    public string Title = "";
    public int StartTime, EndTime, EarlyEndTime;
    [RowOf(nameof(LocalResources.HelpDescriptionTable))] public int RuleDesc;
    public ItemInfo[] Awards1 = [], Awards2 = [];
    [RowOf(nameof(LocalResources.GoodsTable))] public int GoodID;
    public string Param1 = "", Param2 = "";
}

/// <summary>A combination of a draw for diamonds and what it wins.</summary>
public class SkinResaleDiamondDrawActivityTableInfo : IdBased
{
    public int[] Combination = [];
    public ItemInfo[] Awards1 = [], Awards2 = [];
    public int GreatLucky;
}

/// <summary>A skin offered in limited number, by pieces.</summary>
public class VARizaLimitSkinActivityInfo : IdBased
{
    /// <summary>
    /// Both are ids of items, so the skin's own id is the TypeId of the item's row and not skinId
    /// itself.
    /// </summary>
    [RowOf(nameof(LocalResources.DropItemTable))] public int skinId, pieceId;
    public int total, limitBuyCost;
    public ItemInfo[] limitItems = [];
    public int multiBuyCost;
    public int[] buyCounts = [];
    public ItemInfo[] multiBuyItems = [];
    public int activityStart, activityDeadline, exchangeStart, exchangeDeadline;
}

/// <summary>A tab of the event in which pendants leave the store.</summary>
public class PendantActivitysInfo : IdBased
{
    public int Type;
    /// <summary>
    /// Points to a group of pendants despite its name; GetNowPendantActivitysInfo compares it with
    /// the groupID of the running activity.
    /// </summary>
    [RowOf(nameof(LocalResources.HangWidgetGroupTable))] public int ResidenceId;
    public string Name = "", Title = "";
    [RowOf(nameof(LocalResources.HelpDescriptionTable))] public int RuleDesc;
}

/// <summary>A page of the week's rewards.</summary>
public class WeekAwardInfo : IdBased
{
    public string TabName = "";
    public int StartTime, EndTime, Type;
    public string RankLeftText = "", RankRightText = "";
    [RowOf(nameof(LocalResources.DropItemTable))] public int LeftAwardId, RightAwardId;
    public string TipText = "", TimeText = "";
}

/// <summary>A chest on the way of stars.</summary>
public class GradeActivityTableInfo : IdBased
{
    [RowOf(nameof(LocalResources.BoxTable))] public int BoxId;
    public int Progress;
    [RowOf(nameof(LocalResources.DropItemTable))] public int[] MainAwards = [];
    public string[] MainAwardCounts = [];
}

/// <summary>What reaching a grade brings in a season.</summary>
public class GloryRoadTableInfo : IdBased
{
    public int GradeID;
    /// <summary>
    /// Each is written as item id, vertical bar, count: "12|3" is three of item 12. An empty
    /// RepeatReceiveReward means that there is no substitute.
    /// </summary>
    public string ReceiveReward = "", RepeatReceiveReward = "";
    [RowOf(nameof(LocalResources.DropItemTable))] public int LimitGradeAward;
    /// <summary>
    /// A season without rows falls back to those of season 0 in GetGloryRoadInForce, so the rows
    /// with 0 serve as the default.
    /// </summary>
    public int SeasonID;

    /// <summary>Who has the reward's head frame already gets the substitute. None for a row that can't be read.</summary>
    public (DropItem Item, int Count)? Reward(Func<int, bool> ownsHeadBox)
    {
        (DropItem Item, int Count)? first = Parse(ReceiveReward);
        // The callback gets the frame's TypeId, its id in the table of its kind, and not the
        // item's id. It runs last, only for a head frame that has a substitute.
        bool repeated = first?.Item is { Type: DropItemType.IconBox } frame && RepeatReceiveReward != "" && ownsHeadBox(frame.TypeId);
        // A substitute that can't be read yields the first reward again, so a bad text there
        // doesn't leave the player without one.
        return repeated ? Parse(RepeatReceiveReward) ?? first : first;
    }

    (DropItem, int)? Parse(string reward)
    {
        // Splitting an empty text still gives one part, so the empty case is tested before the
        // length and gets a plain log entry instead of an error.
        string[] parts = reward.Split('|');
        if (reward == "") Debugger.Log($"奖励为空:{GradeID}");
        else if (parts.Length != 2 || !int.TryParse(parts[0], out int id) || !int.TryParse(parts[1], out int count))
            Debugger.LogError($"奖励数组长度{parts.Length}");
        else if (LocalResources.DropItemTable.Find(id) is { } item) return (item, count);
        else Debugger.LogError($"找不到物品ID:{id}");
        // Reached by each failure, after it was logged: an empty text, a wrong number of parts, a
        // part that is no number, or an unknown item.
        return null;
    }
}

/// <summary>The event hall.</summary>
public partial class ActivityLobby
{
    public enum ActivityType
    {
        /// <summary>
        /// Numbers count up from 1, so GOLD_TREE is 6 and DIAMOND_SHOOT 10. A member inserted in
        /// between would shift those after it. 0 has no name, yet it is what ActivityLobbyInfo.Type
        /// holds until it is set.
        /// </summary>
        COLLECT_WORD = 1, DAILY_COLLECT_WORD, CUMULATION_RECHARGE, MICRO_PAYMENT, GROUPBUY_WORD, GOLD_TREE, WEEKMONTH_CARD,
        TIME_LIMITED_TASK, EXCHANGE_TASK, DIAMOND_SHOOT,
    }
}
