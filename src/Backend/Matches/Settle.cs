using Game;
using GameMessages;

namespace Backend;

/// <summary>What a match brings, wherever it was played: coins, experience, stars of the grade and a chest.</summary>
static class Settle
{
    /// <summary>Conditions that only the results know, beside those of <see cref="StarGoal"/>.</summary>
    public const int PlaceOfAll = 304;
    const int c_TooFarBack = 302;
    const int c_FirstGradeThatFalls = 10;

    /// <summary>The last place that never costs a star.</summary>
    public const int SafePlace = 24;

    /// <summary>Seconds that bring all that a place does, and a word to collect: who runs into the rim of a battle royale has earned neither.</summary>
    public const float WholeMatch = 120;
    const float c_WorthAWord = 60;

    /// <summary>Pays <see cref="World.Me"/>. With <paramref name="bestChest"/> the chest is drawn as for the winner.</summary>
    /// <param name="starPlace">For a mode in which a place brings a star instead of the grade's conditions, and none is lost.</param>
    /// <param name="seconds">For a mode in which one may be out long before the end.</param>
    public static HttpResponseGameRewards Pay(World world, HttpRequestSingleGameRewards match, bool bestChest = false, int? starPlace = null,
        float seconds = WholeMatch)
    {
        Account me = world.Me;
        int[] cups = match.cups ?? [];
        int coins = Share(30 + 4 * Math.Max(0, 20 - match.lengthRank), seconds) + 10 * cups.Sum() + 2 * Math.Min(match.kill, 50);
        coins += coins * me.BonusOf(ResidenceBonus.Gold) / 100;
        int experience = 20 + 5 * cups.Sum();

        HttpResponseGameRewards rewards = new() { rewardCoins = coins, addExp = experience, medalHisInfos = me.Record(match), win = match.lengthRank == 1 };
        me.Grant(Account.Gold, coins);
        rewards.newLevelInfo = me.Learn(experience);
        int best = LocalResources.GetGradeMapping(me.info.bestGrade).GradeId;
        if (me.GradesRest) (rewards.newGrade, rewards.gradeUpLockedInEvening) = (me.info.publicInfo.grade, true);
        else RaiseGrade(me, match, cups, rewards, starPlace);
        if (LocalResources.GetGradeMapping(me.info.bestGrade).GradeId > best) world.Chat.TellGuild(me, ChatType.NEW_GRADE, [me.info.bestGrade]);
        me.EarnSkins();
        rewards.box = me.WinChest(bestChest ? 1 : match.lengthRank);
        int stars = cups.Count(static cup => cup > 0);
        me.CountToday(GradeStars.Stars, stars);
        me.WinMedals(stars, world.Calendar);
        me.Run(nameof(GradeStars)).Add(GradeStars.Stars, stars);
        if (seconds >= c_WorthAWord && world.Calendar.Window(nameof(HttpResponseSettings.collectActivityTime)).endDate > 0)
            me.Grant(Words.FirstWord + Chance.Source.Next(Words.Count));
        CountForTasks(me, match);
        world.Guilds.AddLiveness(me, cups.Sum());
        me.Run(nameof(Guild)).Add(nameof(Deed.Match));
        return rewards;
    }

    /// <summary>The part of a place's reward that so many seconds are worth.</summary>
    public static int Share(int reward, float seconds) => (int)(reward * Math.Min(seconds / WholeMatch, 1));

    /// <summary>Every match that a player has finished counts for all tasks, also in a mode that pays in its own way. Custom rooms and the endless mode don't.</summary>
    public static void CountForTasks(Account me, HttpRequestSingleGameRewards match)
    {
        me.Did(Deed.Match);
        me.Did(Deed.Knockout, match.kill);
        me.Did(Deed.Eat, match.eat);
        me.Did(Deed.Length, match.length);
        if (match.lengthRank <= 10) me.Did(Deed.TopTen);
    }

    /// <summary>No place brings a star, so the grade stays as it is, and the results say that this mode has none.</summary>
    public static HttpResponseGameRewards PayWithoutGrade(World world, HttpRequestSingleGameRewards match, bool bestChest = false, float seconds = WholeMatch)
    {
        HttpResponseGameRewards rewards = Pay(world, match, bestChest, starPlace: 0, seconds);
        (rewards.gradeUpLocked, rewards.upgradeInfos) = (true, []);
        return rewards;
    }

    /// <summary>The answer for a match that pays nothing. Left empty, it would read as a fall to the first grade and a chest.</summary>
    public static HttpResponseGameRewards Nothing(Account me) => new()
    {
        newGrade = me.info.publicInfo.grade,
        newLevelInfo = me.Learn(0),
        box = new BoxItemInfo { boxPosition = ClientNeeds.NoChest },
    };

    static void RaiseGrade(Account me, HttpRequestSingleGameRewards match, int[] cups, HttpResponseGameRewards rewards, int? starPlace)
    {
        int grade = me.info.publicInfo.grade;
        GradeMappingInfo step = LocalResources.GradeMappingTable.Get(grade);
        (int[], int[])[] asked = starPlace is { } place ? [([StarGoal.Place], [place])]
            : [(step.LevelUpMedalId1, step.LevelUpMedalCount1), (step.LevelUpMedalId2, step.LevelUpMedalCount2)];
        UpGradeInfo[] conditions = [.. asked
            .Where(static set => set.Item1.Length > 0 && set.Item1[0] > 0 && set.Item1.Length == set.Item2.Length)
            .Select(set => new UpGradeInfo
            {
                ids = set.Item1, requireValues = set.Item2, completed = StarGoal.IsMet(set.Item1, set.Item2, match.lengthRank, cups),
            })];
        int stars = conditions.Count(static condition => condition.completed);
        if (stars == 0 && starPlace == null && step.GradeId >= c_FirstGradeThatFalls && match.lengthRank > SafePlace)
        {
            conditions = [new UpGradeInfo { ids = [c_TooFarBack], requireValues = [SafePlace], completed = true }];
            // Nobody falls out of a grade that was reached.
            stars = step.Star > 1 ? -1 : 0;
        }
        // The table's last row stands for no step.
        grade = Math.Clamp(grade + stars, 0, Math.Max(0, LocalResources.GradeMappingTable.Count - 2));
        (rewards.newGrade, rewards.upgradeInfos) = (grade, conditions);
        me.info.publicInfo.grade = grade;
        int reached = LocalResources.GetGradeMapping(grade).GradeId;
        if (reached > LocalResources.GetGradeMapping(me.info.bestGrade).GradeId) me.newGradeID = reached;
        me.info.bestGrade = Math.Max(me.info.bestGrade, grade);
    }
}
