using GameMessages;

namespace Game;

/// <summary>A task of a limited time, and where to go for it.</summary>
public class TimeLimitedTaskTableInfo : IdBased
{
    public string Task = "";
    public OpenModuleType ModuleType;
    public int SubModuleId, TaskType;
    [Drawing] public string Icon = "";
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

    public static IEnumerable<PTokenAwardTableInfo> OfSeason => Of(LocalPlayerDatabase.PlayerInfo?.season ?? 0);

    /// <summary>The free award if there is one, and the two paid ones that the screens have room for.</summary>
    public IEnumerable<ItemInfo> Free => Known([Award]);
    public IEnumerable<ItemInfo> Paid => Known(PayAward.Take(2));

    /// <summary>The award that is shown off, if the level has one.</summary>
    public ItemInfo? Main => MAward.itemID > 0 ? MAward : PayMAward.itemID > 0 ? PayMAward : null;

    /// <summary>How many of its awards the player can claim.</summary>
    public int Claimable => (LocalPlayerDatabase.ReceivedNormalAwardState(Level) == LocalPlayerDatabase.AwardClaimable ? Free.Count() : 0)
        + (LocalPlayerDatabase.ReceivedPayAwardState(Level) == LocalPlayerDatabase.AwardClaimable ? Paid.Count() : 0);

    /// <summary>A season without rows of its own keeps those of the last one before it.</summary>
    public static IEnumerable<PTokenAwardTableInfo> Of(int season)
    {
        int last = LocalResources.PTokenAwardTable.Where(row => row.Season <= season).Select(static row => row.Season).DefaultIfEmpty().Max();
        return LocalResources.PTokenAwardTable.Where(row => last > 0 && row.Season == last);
    }

    static IEnumerable<ItemInfo> Known(IEnumerable<ItemInfo> awards) => awards.Where(static award => LocalResources.DropItemTable.Find(award.itemID) != null);

    /// <summary>The player's level: that of the last row before the first that needs more experience.</summary>
    public static int MyLevel() => OfSeason.TakeWhile(static row => row.MinExp <= LocalPlayerDatabase.PlayerInfo?.pTokenExp).LastOrDefault()?.Level ?? 1;

    public static PTokenAwardTableInfo? MyLevelConfig()
    {
        int mine = MyLevel();
        return OfSeason.LastOrDefault(row => row.Level == mine);
    }

    /// <summary>How many levels so much more experience would bring.</summary>
    public static int LevelChange(int exp) =>
        (OfSeason.LastOrDefault(row => row.MinExp <= LocalPlayerDatabase.PlayerInfo?.pTokenExp + exp)?.Level ?? 0) - MyLevel();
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

    /// <summary>The rows of the player's season, in the table's order.</summary>
    public static IEnumerable<PTokenAwardTableInfoNew> OfSeason => LocalResources.PTokenAwardTableNew.Where(static row => row.IsOfThisSeason);

    public bool IsLast => Exp < 1;

    bool IsOfThisSeason => Season < 1 || Season == LocalPlayerDatabase.PlayerInfo?.season;

    /// <summary>With what the servers have granted and the page has still to show.</summary>
    static int MyExp => (LocalPlayerDatabase.PlayerInfo?.pTokenExp ?? 0) + LocalPlayerDatabase.PTokenExpOwed;

    public static int MyLevel() => LevelAt(MyExp);
    public static int ExpToLastLevel => Math.Max(OfSeason.Select(static row => row.MinExp).DefaultIfEmpty().Max() - MyExp, 0);
    public static int LevelAt(int exp) => Math.Max(Reached(exp), 1);

    /// <summary>How many levels so much more experience would bring.</summary>
    public static int LevelChange(int exp) => Reached(MyExp + exp) - MyLevel();

    public static PTokenAwardTableInfoNew? FindLevelConfig(int lvl) =>
        LocalResources.PTokenAwardTableNew.FindLast(row => row.Level == lvl && row.IsOfThisSeason);

    public static PTokenAwardTableInfoNew? MyLevelConfig() => FindLevelConfig(MyLevel());

    /// <summary>Of these the nearest to the player's level; of two as near the first.</summary>
    public static PTokenAwardTableInfoNew? MyLevelConfig(List<PTokenAwardTableInfoNew> seasonConfigTable)
    {
        int mine = MyLevel();
        return seasonConfigTable.Where(static row => row.IsOfThisSeason).MinBy(row => Math.Abs(row.Level - mine)) ?? seasonConfigTable.FirstOrDefault();
    }

    /// <summary>The first level of this season that has such an award for the player, who may have paid for the pass or not.</summary>
    static PTokenAwardTableInfoNew? LevelWith(Predicate<ItemInfo> isWanted) => OfSeason.FirstOrDefault(row => row.PayAward.Index().Any(award =>
        isWanted(award.Item) && (row.Free.At(award.Index) == 1 || LocalPlayerDatabase.MyLobbyPTokenInfosNew?.isPay == true)));

    /// <summary>Whether a level of this season gives the player the skin.</summary>
    public static bool HasSkin(int skinID) =>
        LevelWith(award => LocalResources.DropItemTable.Find(award.itemID) is { Type: DropItemType.Skin } item && item.TypeId == skinID) != null;

    /// <summary>Says in <paramref name="text"/> on which level the pass, as the player has it, gives a look that is for sale elsewhere.</summary>
    public static void WarnOfGift(DropItem look, Text text)
    {
        if (LocalPlayerDatabase.MyLobbyPTokenInfosNew == null || Ownership.IsForGood(look)) return;
        if (LevelWith(award => award.itemID == look.Id && award.itemCount == 1) is { } giver) text.Value = StringUtility.Format(Localization.PassGivesIt, giver.Level);
    }

    public static int GetQualityFromFram(string? fram) => fram switch { "GreenFrame" or "BlueFrame" => 0, "OrangeFrame" or "RedFrame" => 2, _ => 1 };

    /// <summary>How far this much experience has come through the level, from 0 to 1.</summary>
    public float Progress(int exp) => Exp <= MinExp ? 1 : Math.Clamp((float)(exp - MinExp) / (Exp - MinExp), 0, 1);

    /// <summary>The places of the paid awards from this quality on.</summary>
    public IEnumerable<int> Shown(int quality) => Enumerable.Range(0, PayAward.Length).Where(index => Quality.At(index) >= quality);

    public DropItem? PayItem(int index) => LocalResources.DropItemTable.Find(PayAward.At(index)?.itemID ?? 0);

    /// <summary>Whether the player can claim the paid award at this place, or has.</summary>
    public int PayState(int index) => LocalPlayerDatabase.ReceivedPayAwardStateNew(Level, PayAward.At(index)?.itemID ?? 0);

    /// <summary>The highest level that this much experience is enough for, whatever the order of the rows; 0 without one.</summary>
    static int Reached(int exp)
    {
        int level = 0;
        foreach (PTokenAwardTableInfoNew row in LocalResources.PTokenAwardTableNew)
            if (row.MinExp <= exp && row.IsOfThisSeason) level = Math.Max(level, row.Level);
        return level;
    }
}

/// <summary>What a season's preview shows. The id is the season, or 0 for any that has no row.</summary>
public class PTokenAwardPreviewInfo : IdBased
{
    public ItemInfo[] page2Item = [];
    public int[] page2Level = [];
    public ItemInfo[] page4Item = [];
}
