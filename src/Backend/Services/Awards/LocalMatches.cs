using Game;
using GameMessages;

namespace Backend;

/// <summary>What matches bring that ran in the client itself: gold, experience, stars of the grade and a chest.</summary>
sealed class LocalMatches : Service
{
    // Ids that a grade's conditions use beside the match's own values.
    const int c_Place = 301, c_TooFarBack = 302, c_GoldCups = 101, c_AnyCups = 103;
    const int c_FirstGradeThatFalls = 10, c_SafePlace = 40;

    public HttpResponseGameRewards Rewards(HttpRequestSingleGameRewards match)
    {
        // The client asks again when the answer was lost; the match still counts once.
        if (Me.lastMatch == match.gameOverID && Me.lastRewards != null) return Me.lastRewards;
        int[] cups = match.cups ?? [];
        int coins = 30 + 4 * Math.Max(0, 20 - match.lengthRank) + 10 * cups.Sum() + 2 * Math.Min(match.kill, 50);
        int experience = 20 + 5 * cups.Sum();

        HttpResponseGameRewards rewards = new() { rewardCoins = coins, addExp = experience, medalHisInfos = Me.Record(match), win = match.lengthRank == 1 };
        Me.Grant(Account.Gold, coins);
        rewards.newLevelInfo = Me.Learn(experience);
        RaiseGrade(match, cups, rewards);
        rewards.box = Me.WinChest(match.lengthRank);
        int stars = cups.Count(static cup => cup > 0);
        Me.CountToday(nameof(Deed), stars);
        Me.Run(nameof(GradeStars)).Add(nameof(Deed), stars);
        if (World.Calendar.Window(nameof(HttpResponseSettings.collectActivityTime)).endDate > 0) Me.Grant(Words.FirstWord + Random.Shared.Next(Words.Count));
        Me.Did(Deed.Match);
        Me.Did(Deed.Knockout, match.kill);
        Me.Did(Deed.Eat, match.eat);
        Me.Did(Deed.Length, match.length);
        if (match.lengthRank <= 10) Me.Did(Deed.TopTen);
        if (World.Guilds.Mine is { } guild)
        {
            Me.guildLiveness += cups.Sum();
            guild.liveness += cups.Sum();
        }
        (Me.lastMatch, Me.lastRewards) = (match.gameOverID, rewards);
        return rewards;
    }

    /// <summary>The endless mode pays nothing: it keeps the best score.</summary>
    public void Endless(HttpRequestReportInfiniteMode match) => Me.info.historyScore = Math.Max(Me.info.historyScore, match.score);

    /// <summary>A match that ran in a client ended with it: there is none to return to.</summary>
    public HttpResponseExistGame Running(HttpRequestExistGame _) =>
        new() { gameMode = ClientNeeds.NoMode, matchMode = ClientNeeds.NoMode, specialType = ClientNeeds.NoMode };

    void RaiseGrade(HttpRequestSingleGameRewards match, int[] cups, HttpResponseGameRewards rewards)
    {
        int grade = Me.info.publicInfo.grade;
        GradeMappingInfo step = LocalResources.GradeMappingTable.Get(grade);
        UpGradeInfo[] conditions = [.. new[] { (step.LevelUpMedalId1, step.LevelUpMedalCount1), (step.LevelUpMedalId2, step.LevelUpMedalCount2) }
            .Where(static set => set.Item1.Length > 0 && set.Item1[0] > 0 && set.Item1.Length == set.Item2.Length)
            .Select(set => new UpGradeInfo
            {
                ids = set.Item1, requireValues = set.Item2, completed = set.Item1.Zip(set.Item2, Reached).All(static reached => reached),
            })];
        int stars = conditions.Count(static condition => condition.completed);
        if (stars == 0 && step.GradeId >= c_FirstGradeThatFalls && match.lengthRank > c_SafePlace)
        {
            conditions = [new UpGradeInfo { ids = [c_TooFarBack], requireValues = [c_SafePlace], completed = true }];
            // Nobody falls out of a grade that was reached.
            stars = step.Star > 1 ? -1 : 0;
        }
        // The table's last row stands for no step.
        grade = Math.Clamp(grade + stars, 0, Math.Max(0, LocalResources.GradeMappingTable.Count - 2));
        (rewards.newGrade, rewards.upgradeInfos) = (grade, conditions);
        Me.info.publicInfo.grade = grade;
        Me.info.bestGrade = Math.Max(Me.info.bestGrade, grade);

        bool Reached(int medal, int wanted) => medal switch
        {
            c_Place or (int)MedalType.FinalLength => match.lengthRank <= wanted,
            >= c_GoldCups and <= c_AnyCups => cups.Count(cup => cup > c_AnyCups - medal) >= wanted,
            2 => match.eat >= wanted,
            3 => match.kill >= wanted,
            4 => match.destroyLength >= wanted,
            _ => false,
        };
    }
}
