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
    public int Type, ResidenceId;
    public string Name = "", Image = "";
    public int[] Conditions = [], Awards = [], Counts = [];
    public int StartTime, EndTime;
    public string TimeDescribe = "";
    public int RuleDesc;
}

/// <summary>An event around clothes.</summary>
public class ClothActivityInfo : IdBased
{
    public int Type, ClothTypeID;
    public int[] Conditions = [], Awards = [], Counts = [];
    public int StartTime, EndTime, RuleDesc;
    public string Title = "", Param1 = "", Param2 = "";
}

/// <summary>An event around evolving skins.</summary>
public class SkinEvolutionActivitysInfo : IdBased
{
    public int Type;
    public string Title = "", Heading = "";
    public int StartTime, EndTime, RuleDesc, ResidenceID;
    public int[] Skins = [], Awards = [], Counts = [], Conditions = [];
    public int PriceType, Cost;
    public string Param1 = "", Param2 = "", Param3 = "";
}

/// <summary>An event that brings earlier skins back.</summary>
public class SkinResaleActivitysTableInfo : IdBased
{
    public int Type;
    public int[] Skins1 = [], Skins2 = [];
    public int Residence1Id, Residence2Id;
    public string Title = "";
    public int StartTime, EndTime, EarlyEndTime, RuleDesc;
    public ItemInfo[] Awards1 = [], Awards2 = [];
    public int GoodID;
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
    public int skinId, pieceId, total, limitBuyCost;
    public ItemInfo[] limitItems = [];
    public int multiBuyCost;
    public int[] buyCounts = [];
    public ItemInfo[] multiBuyItems = [];
    public int activityStart, activityDeadline, exchangeStart, exchangeDeadline;
}

/// <summary>A tab of the event in which pendants leave the store.</summary>
public class PendantActivitysInfo : IdBased
{
    public int Type, ResidenceId;
    public string Name = "", Title = "";
    public int RuleDesc;
}

/// <summary>A page of the week's rewards.</summary>
public class WeekAwardInfo : IdBased
{
    public string TabName = "";
    public int StartTime, EndTime, Type;
    public string RankLeftText = "", RankRightText = "";
    public int LeftAwardId, RightAwardId;
    public string TipText = "", TimeText = "";
}

/// <summary>A chest on the way of stars.</summary>
public class GradeActivityTableInfo : IdBased
{
    public int BoxId, Progress;
    public int[] MainAwards = [];
    public string[] MainAwardCounts = [];
}

/// <summary>What reaching a grade brings in a season.</summary>
public class GloryRoadTableInfo : IdBased
{
    public int GradeID;
    public string ReceiveReward = "", RepeatReceiveReward = "";
    public int LimitGradeAward, SeasonID;
}

/// <summary>The event hall.</summary>
public partial class ActivityLobby
{
    public enum ActivityType
    {
        COLLECT_WORD = 1, DAILY_COLLECT_WORD, CUMULATION_RECHARGE, MICRO_PAYMENT, GROUPBUY_WORD, GOLD_TREE, WEEKMONTH_CARD,
        TIME_LIMITED_TASK, EXCHANGE_TASK, DIAMOND_SHOOT,
    }
}
