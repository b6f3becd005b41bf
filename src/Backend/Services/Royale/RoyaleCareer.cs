/*
 * Books a played battle royale on the account and answers questions about anybody's record. Pay
 * closes an ended season, settles the match, then updates points, records, achievements and the
 * counts of the week. Those counts live in the run returned by Week, from which RoyaleLobby works
 * out tasks and chests. Statistics, Standing and MatchesOf read through Records, which returns the
 * account's own records or, for a role without an account, invented ones that fit its points.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>What follows from the battle royales that were played: the points of its grade, achievements and statistics.</summary>
sealed class RoyaleCareer : Service
{
    /// <summary>What is counted for a week, in <see cref="Week"/>. The numbers are the rows of RoyaleTask.csv.</summary>
    public enum Count { Matches = 1, Kills = 2, TopTens = 3, Boxes = 4, Skills = 5, TeamMatches = 6 }

    const int c_PlaceMedal = 301, c_TopTen = 10, c_PrizesADay = 3;
    const string c_Prizes = "royale prizes";

    /// <summary>Fewer matches say little about a player.</summary>
    const int c_MatchesForChart = 3;

    public HttpResponseMyAchievements Achievements(HttpRequestMyAchievements _) => new() { mAchivements = [.. Me.royaleAchievements] };

    /// <summary>
    /// Counts are kept in this run under the names of the members of Count, such as "Matches".
    /// Whoever reads them must build the key in the same way.
    /// </summary>
    public static EventRun Week(Account player) => player.Run(nameof(RoyaleCareer));

    /// <summary>Pays <see cref="World.Me"/> as any match does. A star of the general grade goes by the place alone.</summary>
    /// <param name="mode">A competition counts in itself, and leaves both grades alone: its results show neither.</param>
    /// <param name="seconds">Until the player left: who watches their team is still in the match.</param>
    public static HttpResponseGameRewards Pay(World world, RoyaleResult result, GameMode mode, float seconds)
    {
        Account me = world.Me;
        // Has to come before the points are read below. An ended season is summed up with its old
        // points and sets them back, and this match then counts for the new season.
        RoyaleSeason.CatchUp(world);
        int grade = me.info.publicInfo.grade;
        result.Figures.cups = result.Cups;
        // Its results show a cup for the first place alone.
        if (mode.Has(Trait.Lives) && result.Place > 1) result.Figures.cups[0] = 0;
        bool competes = mode.SpecialType == SpecialGameType.OFFICIAL_COMPITITION;
        // Teams and single players have separate tables for the place that earns a star at the
        // current general grade.
        int starPlace = result.InTeam ? LocalResources.GetGradeMappingTeamBRLevelUpRank(grade) : LocalResources.GetGradeMappingBattleRoyaleLevelUpRank(grade);
        HttpResponseGameRewards rewards = competes ? Settle.PayWithoutGrade(world, result.Figures, seconds: seconds)
            : Settle.Pay(world, result.Figures, starPlace: starPlace, seconds: seconds);
        // There is no limit to the matches of a day.
        rewards.leftRoundTdy = 1;
        // Without the Graded trait 0 is added, so the answer still carries the current points.
        rewards.newBRScores = SetScores(me, me.Param(PublicParamType.BattleRoyaleScores) + (mode.Has(Trait.Graded) ? result.Points : 0));
        // This threshold is the result's own StarPlace, apart from the starPlace given to the
        // settlement. With a StarPlace of 3, third place completes it and fourth doesn't.
        rewards.BRUpgradeInfo = new UpGradeInfo { ids = [c_PlaceMedal], requireValues = [result.StarPlace], completed = result.Place <= result.StarPlace };
        // The count is read before WinnersPrize raises it: at 0, 1 and 2 a win still brings a
        // prize, at 3 no more.
        if (result.Place == 1 && me.Today(c_Prizes) < c_PrizesADay) rewards.firstAward = WinnersPrize(me);
        (result.InTeam ? me.royaleInTeam : me.royaleAlone).Add(result);
        // Achievements and the week are counted for competitions too, as only the settlement and
        // the points depend on the mode.
        foreach (BattleRoyaleAchievement row in result.Achievements) Achieve(me, row, result.Times(row));
        CountWeek(me, result);
        return rewards;
    }

    /// <summary>Of any player. Figures of a match are averages, in hundredths.</summary>
    public static HttpResponseSpaceRoyaleInfos Statistics(World world, uint roleID)
    {
        PlayerPublicInfo player = world.Info(roleID).publicInfo;
        int scores = ScoresOf(player);
        (RoyaleRecord alone, RoyaleRecord team) = Records(world, roleID);
        // The rank is one more than the number of players with more points, so equals share it:
        // 300, 200, 200 and 100 points give ranks 1, 2, 2 and 4. The reaching conditions are the
        // matches still missing before the chart is filled. The last number given to Axis is the
        // average that fills it: 12 kills in 4 matches are 300 hundredths, and divided by 4 that
        // is 75 per cent.
        return new()
        {
            battleRoyaleScores = scores, historyBattleRoyaleScores = LocalDataCenter.GetParam(player, PublicParamType.HistoryBattleRoyaleScores),
            rankNum = 1 + world.Everybody.Count(other => ScoresOf(world.Info(other).publicInfo) > scores),
            singleReachingConditions = Math.Max(c_MatchesForChart - alone.matches, 0), teamReachingConditions = Math.Max(c_MatchesForChart - team.matches, 0),
            singleRoyaleWinCount = alone.wins, singleRoyaleWinProbability = Hundredths(alone.wins, alone.matches),
            singleRoyalePickingSkills = Hundredths(alone.picked, alone.matches), singleRoyaleHitSkillsProbability = Hundredths(alone.hits, alone.attacks),
            singleRoyaleKill = Hundredths(alone.kills, alone.matches), singleRoyaleRank = Hundredths(alone.places, alone.matches),
            teamRoyaleWinCount = team.wins, teamRoyaleWinProbability = Hundredths(team.wins, team.matches),
            teamRoyalePickingSkills = Hundredths(team.picked, team.matches), teamRoyaleHitSkillsProbability = Hundredths(team.hits, team.attacks),
            teamRoyaleKill = Hundredths(team.kills, team.matches), teamRoyaleRank = Hundredths(team.places, team.matches),
            teamRoyaleMvp = team.mvps, teamRoyaleRescue = Hundredths(team.rescues, team.matches),
            singleValue1 = Axis(alone, alone.outlasted, 100), teamValue1 = Axis(team, team.rescues, 2),
            singleValue2 = Axis(alone, alone.eaten, 10000), teamValue2 = Axis(team, team.eaten, 10000),
            singleValue3 = Axis(alone, alone.kills, 4), teamValue3 = Axis(team, team.kills, 4),
            singleValue4 = Axis(alone, alone.seconds, 200), teamValue4 = Axis(team, team.seconds, 200),
            singleValue5 = Axis(alone, alone.length, 8000), teamValue5 = Axis(team, team.length, 8000),
        };
    }

    /// <summary>What one of the mode's ranks counts of a player, and that in per cent of the matches or, for hits, of the attacks.</summary>
    public static (int Count, int Share) Standing(World world, uint roleID, RankType rank)
    {
        (RoyaleRecord alone, RoyaleRecord team) = Records(world, roleID);
        (int count, int of) = rank switch
        {
            RankType.MESS_RANK => (alone.wins, alone.matches),
            RankType.MESS_RANK_GROUP => (team.wins, team.matches),
            RankType.MESS_RANK_MVP => (team.mvps, team.matches),
            _ => (alone.hits + team.hits, alone.attacks + team.attacks),
        };
        // Ranks without a case of their own count hits, alone and in a team together. 5 wins in 20
        // matches give a share of 25.
        return (count, Hundredths(count, of));
    }

    public override void AddSampleData()
    {
        // The points are set first because both invented records are derived from them.
        int scores = SetScores(Me, 315);
        (Me.royaleAlone, Me.royaleInTeam) = (Invent(Me.roleID, scores, 30), Invent(Me.roleID, scores, 10));
        // Each pair is an achievement's row and how often it was reached. The first takes the wins
        // just invented, so that it agrees with the record.
        foreach ((int id, int times) in new[] { (1, Me.royaleAlone.wins), (4, 21), (8, 3), (6, 7) })
            Achieve(Me, LocalResources.BattleRoyaleAchievementTable.Get(id), times);
    }

    public static int MatchesOf(World world, uint roleID)
    {
        (RoyaleRecord alone, RoyaleRecord team) = Records(world, roleID);
        return alone.matches + team.matches;
    }

    static (RoyaleRecord Alone, RoyaleRecord InTeam) Records(World world, uint roleID)
    {
        // Only accounts have real records. For the rest, 30 and 10 are the numbers of sides in a
        // match alone and in a team, which bound the invented places.
        if (world.Account(roleID) is { } player) return (player.royaleAlone, player.royaleInTeam);
        int scores = ScoresOf(world.Info(roleID).publicInfo);
        return (Invent(roleID, scores, 30), Invent(roleID, scores, 10));
    }

    public static int ScoresOf(PlayerPublicInfo player) => LocalDataCenter.GetParam(player, PublicParamType.BattleRoyaleScores);

    static int SetScores(Account me, int scores)
    {
        me.SetParam(PublicParamType.BattleRoyaleScores, scores);
        // The historic value is the highest ever set here. It stays when a season's end lowers the
        // current points.
        me.SetParam(PublicParamType.HistoryBattleRoyaleScores, Math.Max(scores, me.Param(PublicParamType.HistoryBattleRoyaleScores)));
        return scores;
    }

    static BRAwardInfo WinnersPrize(Account me)
    {
        // Counted first, so that cur includes this prize: the day's first win shows 1 of 3. The
        // limit is the caller's to check.
        me.CountToday(c_Prizes);
        return new() { items = me.Grant([Luck.Item(Account.CardBagTicket), Luck.Item(Account.SkillPiece, 5)]), cur = me.Today(c_Prizes), total = c_PrizesADay };
    }

    static void Achieve(Account me, BattleRoyaleAchievement row, int times)
    {
        Achievement? record = me.royaleAchievements.Find(known => known.id == row.Id);
        // The record is made at the first call for a row, even when times is 0.
        if (record == null) me.royaleAchievements.Add(record = new Achievement { id = row.Id, achieveDates = [] });
        record.num += times;
        int stars = new[] { row.star1, row.star2, row.star3 }.Count(needed => record.num >= needed);
        // There is one date for each star reached, and only missing ones are added. With stars at
        // 1, 5 and 10, a count going from 4 to 10 raises the stars from 1 to 3 and adds two dates
        // of now. Max keeps the number from going below 0, on which Repeat would throw.
        record.achieveDates = [.. record.achieveDates, .. Enumerable.Repeat(UtcTimeStamp.LocalNow(), Math.Max(stars - record.achieveDates.Length, 0))];
    }

    static void CountWeek(Account me, RoyaleResult result)
    {
        me.Did(Deed.BattleRoyale);
        EventRun week = Week(me);
        week.Add($"{Count.Matches}");
        // A team match is counted here as well as under Matches. RoyaleLobby subtracts the one
        // from the other to get the matches played alone.
        week.Add($"{Count.TeamMatches}", result.InTeam ? 1 : 0);
        week.Add($"{Count.Kills}", result.Kills);
        week.Add($"{Count.TopTens}", result.Place <= c_TopTen ? 1 : 0);
        week.Add($"{Count.Boxes}", result.Seat.Tally.Boxes);
        week.Add($"{Count.Skills}", result.Seat.Tally.SkillsUsed);
    }

    /// <summary>
    /// Serves both as a percentage and as an average with two decimals: 3 wins in 8 matches give
    /// 37, 7 kills in 2 matches give 350. Fractions are cut off, and a count of 0 is taken as 1 to
    /// avoid dividing by zero.
    /// </summary>
    static int Hundredths(long sum, int count) => (int)(100 * sum / Math.Max(count, 1));

    /// <summary>An average in per cent of what the best reach.</summary>
    static int Axis(RoyaleRecord record, long sum, int best) => record.matches < c_MatchesForChart ? 0 : Math.Min(Hundredths(sum, record.matches) / best, 100);

    /// <summary>A past that fits the points of somebody whose matches nobody saw.</summary>
    static RoyaleRecord Invent(uint roleID, int scores, int sides)
    {
        // Starts from the number of matches that the chart needs. 315 points add 19, and Trait
        // adds some variety.
        int matches = c_MatchesForChart + scores / 16 + People.Trait(roleID, $"royales {sides}", 9);
        // How well the player does at one thing, in per cent. 315 points give 30 + 10 before
        // Trait's part, and 95 is the most.
        int Share(string what) => Math.Min(30 + scores / 30 + People.Trait(roleID, $"royale {what} {sides}", 30), 95);
        int Sum(string what, int best) => matches * best * Share(what) / 100;
        // Places are summed from the last one upwards: 22 matches of 30 sides at a share of 50
        // give 660 - 319 = 341, about 15.5 on average. Outlasted uses the same share, so the two
        // agree. As no share exceeds 95, hits stay below attacks.
        return new()
        {
            matches = matches, wins = 1 + Sum("wins", 1) / 5, mvps = Sum("mvps", 1) / 2,
            places = matches * sides - Sum("places", sides - 1), outlasted = Sum("places", 100),
            kills = Sum("kills", 4), rescues = Sum("rescues", 2), picked = Sum("picked", 12), attacks = matches * 4,
            hits = Sum("hits", 4), boxes = Sum("boxes", 1),
            seconds = Sum("seconds", 200), eaten = Sum("eaten", 10000), length = Sum("length", 8000),
        };
    }
}
