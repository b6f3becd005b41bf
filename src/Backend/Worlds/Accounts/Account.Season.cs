using Game;
using GameMessages;

namespace Backend;

/// <summary>An award of a level of the season pass.</summary>
readonly record struct PassAward(PTokenAwardTableInfoNew Level, ItemInfo Item)
{
    /// <summary>True for the level's one award for everybody, and none of its paid ones.</summary>
    public bool IsNormal => Item == Level.Award;
}

/// <summary>All that ends with a season.</summary>
sealed class SeasonState
{
    public int season, exp, keptExp, nextTask, tasksDay, guildLiveness, openedGuildBoxes;
    public bool hasPass, hasRapidPass, hasEarlierPass;
    public List<int> levels = [], earlierLevels = [], earlierPaidLevels = [];
    public List<PTokenRecv> extras = [];
    public List<Quest> tasks = [];
}

// The season pass, and what matches do for it.
sealed partial class Account
{
    public const int MedalsADay = 10, PassCoins = 4031, PassLevelPrice = 60;
    const int c_FormerSeasons = 4;

    /// <summary>What <see cref="PassWeek"/> counts.</summary>
    public const string ExpGained = "exp", LevelsGained = "levels";

    static readonly string[] s_SeasonNames = ["星河漫游", "王者盛典", "烈焰传说"];

    public int season;

    /// <summary>The season by the clock when the player was last here. A clock that is set back shows an earlier one.</summary>
    public int clockSeason;

    /// <summary>The latest first. Where the clock was ahead and is right again, one of them goes on.</summary>
    public List<SeasonState> formerSeasons = [];
    public bool hasPass, hasRapidPass;

    /// <summary>What tasks would have brought more with the rapid pass. It comes with that.</summary>
    public int keptPassExp;
    public List<int> passLevels = [];
    public List<PTokenRecv> passExtras = [];

    /// <summary>The same for the earlier pass.</summary>
    public bool hasEarlierPass;
    public List<int> earlierLevels = [], earlierPaidLevels = [];

    /// <summary>How far the pass has come this week, for its events.</summary>
    internal EventRun PassWeek => Run(nameof(PassWeek));
    internal int PassLevel => PassLevels().Where(row => row.MinExp <= info.pTokenExp).Select(static row => row.Level).DefaultIfEmpty(1).Max();

    /// <summary>Seasons are counted from the epoch, so that nothing has to start one. What the last one still held comes by mail.</summary>
    public void EnterSeason()
    {
        int current = Calendar.Season;
        info.seasonName = s_SeasonNames[Math.Abs(current) % s_SeasonNames.Length];
        ReceiveRestOfDay();
        // A clock that was set back begins no season: it would take the pass. One that runs on does.
        SeasonState? known = Former(current), before = Former(season);
        bool changes = season == 0 || current > clockSeason || known != null;
        clockSeason = current;
        if (season == current || !changes) return;
        if (season != 0 && info.bestGrade >= Gates.Pass) MailWhatIsLeft();
        MailGuildBoxes();
        // A pass that was bought since then, while the clock was wrong, goes on as well.
        known?.hasPass |= hasPass && before?.hasPass != true;
        known?.hasRapidPass |= hasRapidPass && before?.hasRapidPass != true;
        formerSeasons.AddNewest(ThisSeason, c_FormerSeasons);
        ThisSeason = known ?? new() { season = current };

        SeasonState? Former(int number) => formerSeasons.Find(former => former.season == number);
    }

    SeasonState ThisSeason
    {
        get => new()
        {
            season = season, exp = info.pTokenExp, keptExp = keptPassExp, nextTask = nextPassTask, tasksDay = passTasksDay,
            hasPass = hasPass, hasRapidPass = hasRapidPass, levels = passLevels, extras = passExtras, tasks = passTasks,
            hasEarlierPass = hasEarlierPass, earlierLevels = earlierLevels, earlierPaidLevels = earlierPaidLevels,
            guildLiveness = guildLiveness, openedGuildBoxes = openedGuildBoxes,
        };
        set
        {
            season = info.season = value.season;
            (info.pTokenExp, keptPassExp, passExtras) = (value.exp, value.keptExp, value.extras);
            (hasPass, hasRapidPass, hasEarlierPass) = (value.hasPass, value.hasRapidPass, value.hasEarlierPass);
            (passLevels, earlierLevels, earlierPaidLevels) = (value.levels, value.earlierLevels, value.earlierPaidLevels);
            (passTasks, nextPassTask, passTasksDay) = (value.tasks, value.nextTask, value.tasksDay);
            (guildLiveness, openedGuildBoxes) = (value.guildLiveness, value.openedGuildBoxes);
        }
    }

    public void GainPassExp(int exp)
    {
        int before = PassLevel;
        info.pTokenExp += exp;
        PassWeek.Add(ExpGained, exp);
        PassWeek.Add(LevelsGained, PassLevel - before);
    }

    /// <summary>So many of the levels, which begin at these amounts of experience. The way made in the present one stays. Answers what that has gained.</summary>
    public int BuyPassLevels(int count, IEnumerable<int> levels)
    {
        ILookup<bool, int> begins = levels.Order().ToLookup(exp => exp > info.pTokenExp);
        int[] ahead = [.. begins[true]];
        if (count < 1 || count > ahead.Length) throw new Refusal(Problem.NoMoreToday);
        Spend(Diamonds, PassLevelPrice * count);
        int gained = ahead[count - 1] - begins[false].LastOrDefault();
        GainPassExp(gained);
        return gained;
    }

    public void GivePass(bool rapid)
    {
        hasPass = true;
        if (!rapid) return;
        GainPassExp(PTokenPurchase.RapidExp + keptPassExp);
        (hasRapidPass, keptPassExp) = (true, 0);
        GiveMedalBonus();
    }

    public IEnumerable<PTokenAwardTableInfoNew> PassLevels() => LocalResources.PTokenAwardTableNew.Where(row => row.Season < 1 || row.Season == season);

    /// <summary>The awards that can be received: of reached levels, the free ones and, with the pass, the others.</summary>
    public IEnumerable<PassAward> OpenPassAwards()
    {
        foreach (PTokenAwardTableInfoNew level in PassLevels().Where(row => row.MinExp <= info.pTokenExp))
        {
            if (level.Award.itemID > 0 && !passLevels.Contains(level.Level)) yield return new(level, level.Award);
            foreach ((int i, ItemInfo extra) in level.PayAward.Index())
                if ((hasPass || level.Free.ElementAtOrDefault(i) != 0) && !passExtras.Exists(had => had.lvl == level.Level && had.dropId == extra.itemID))
                    yield return new(level, extra);
        }
    }

    public ItemInfo TakePassAward(PassAward award)
    {
        if (award.IsNormal) passLevels.Add(award.Level.Level);
        else passExtras.Add(new PTokenRecv { lvl = award.Level.Level, dropId = award.Item.itemID });
        return Grant(award.Item.itemID, award.Item.itemCount);
    }

    /// <summary>Tells all tasks what the player did.</summary>
    public void Did(Deed deed, int count = 1)
    {
        int done = passTasks.Count(CanReceivePassTask);
        foreach (Quest task in passTasks) task.Advance(deed, count);
        HasNewlyDonePassTask |= passTasks.Count(CanReceivePassTask) > done;
        foreach (Quest task in dailyTasks.Concat(longTasks)) task.Advance(deed, count);
        Run(nameof(Deed)).Add($"{deed}", count);
        if (IsBack) SinceReturn.Add($"{deed}", count);
        if (deed == Deed.Match) ChestLadder.FindKey(this);
        if (deed == Deed.Match) greeting = Greeting.None;
    }

    void MailWhatIsLeft()
    {
        foreach (Quest task in passTasks.FindAll(CanReceivePassTask)) ReceivePassTask(task);
        Send("通行证奖励", "上个赛季结束啦，还没领的通行证奖励都在这里。", () =>
        {
            foreach (PassAward award in OpenPassAwards().ToArray()) TakePassAward(award);
        });
    }
}
