namespace Game;

/// <summary>A grade of guilds, with its chest of the season.</summary>
public class UnionTableInfo : IdBased
{
    [Drawing] public string Icon = "";
    public int WeekLivenessLimit, Liveness;
    [RowOf(nameof(LocalResources.BoxTable))] public int BoxID;
    [Drawing] public string BoxIcon = "";
    public int OpenBoxPerLiveness;
    public string UnionGradeName = "", BoxName = "";
    public int MaxGrade;
}

/// <summary>A position in a guild and how many may hold it.</summary>
public class UnionJobTableInfo : IdBased
{
    public string Job = "";
    public int Num;
}

/// <summary>A stage of the guilds' contest.</summary>
public class UnionMatchInfo : IdBased
{
    public UnionMatchType UnionMatchType;
    public int StartTime, EndTime;
    public string Name = "", Describe = "";
}

/// <summary>What a place in the guilds' contest brings.</summary>
public class UnionMatchAwardInfo : IdBased
{
    public int Type, Index, RankMin, RankMax;
    public string Describe = "";
    [RowOf(nameof(LocalResources.DropItemTable))] public int[] ItemId = [];
    public int[] ItemCount = [];
    public int Area;
}
