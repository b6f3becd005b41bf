using GameMessages;

namespace Game;

/// <summary>A task of a limited time, and where to go for it.</summary>
public class TimeLimitedTaskTableInfo : IdBased
{
    public string Task = "";
    public OpenModuleType ModuleType;
    public int SubModuleId, TaskType;
}

/// <summary>A task of the battle royale.</summary>
public class RoyaleTaskConfigInfo : IdBased
{
    public string Describe = "";
    public int TargetValue;
}

/// <summary>A task of the earlier season pass.</summary>
public class PTokenTaskTableInfo : IdBased
{
    public string Title = "", Describe = "";
    public int TaskType, TargetValue, PTokenType;
    public string ChallengeType = "";
    public OpenModuleType ModuleType;
    public int SubModuleId, AwardExp;
}

/// <summary>A task of the season pass.</summary>
public class PTokenTaskTableInfoNew : IdBased
{
    public int Grade;
    public string Describe = "";
    public int TaskType, TargetValue;
    public OpenModuleType ModuleType;
    public int SubModuleId, AwardExp, TaskGroupId;

    public int TaskWeight => TaskGroupId / 100;
}

/// <summary>A level of the earlier season pass with its awards.</summary>
public class PTokenAwardTableInfo : IdBased
{
    public int MinExp, Exp, Level;
    public ItemInfo Award = new(), MAward = new();
    public ItemInfo[] PayAward = [];
    public ItemInfo PayMAward = new();
    [RowOf(nameof(LocalResources.DropItemTable))] public int[] Previews = [];
    public int Season;

    /// <summary>The player's level: that of the last row before the first that needs more experience.</summary>
    public static int MyLevel() => LocalResources.PTokenAwardTable.Where(static row => row.Season == LocalPlayerDatabase.PlayerInfo?.season)
        .TakeWhile(static row => row.MinExp <= LocalPlayerDatabase.PlayerInfo?.pTokenExp).LastOrDefault()?.Level ?? 1;
}

/// <summary>A level of the season pass with its free award and its paid ones. All lists run along the paid awards.</summary>
public class PTokenAwardTableInfoNew : IdBased
{
    public int MinExp;

    /// <summary>The experience with which the next level begins; below 0 at the last.</summary>
    public int Exp;
    public int Level;
    public ItemInfo Award = new();
    public ItemInfo[] PayAward = [];
    public string[] Previews = [], CountStr = [], NameStr = [];

    /// <summary>0 blue, 1 purple, 2 gold.</summary>
    public int[] Quality = [];

    /// <summary>1 for an award that needs no pass.</summary>
    public int[] Free = [];

    /// <summary>Below 1 for every season.</summary>
    public int Season;

    bool IsOfThisSeason => Season < 1 || Season == LocalPlayerDatabase.PlayerInfo?.season;

    /// <summary>The highest level that the player has experience enough for.</summary>
    public static int MyLevel()
    {
        int level = 1;
        foreach (PTokenAwardTableInfoNew row in LocalResources.PTokenAwardTableNew)
            if (row.MinExp <= LocalPlayerDatabase.PlayerInfo?.pTokenExp && row.IsOfThisSeason) level = Math.Max(level, row.Level);
        return level;
    }

    public static PTokenAwardTableInfoNew? FindLevelConfig(int lvl) =>
        LocalResources.PTokenAwardTableNew.FindLast(row => row.Level == lvl && row.IsOfThisSeason);
}

/// <summary>What a season's preview shows. The id is the season.</summary>
public class PTokenAwardPreviewInfo : IdBased
{
    public ItemInfo[] page2Item = [];
    public int[] page2Level = [];
    public ItemInfo[] page4Item = [];
}
