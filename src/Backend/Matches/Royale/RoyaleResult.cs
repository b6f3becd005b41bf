using Game;
using GameMessages;

namespace Backend;

/// <summary>What an achievement counts, by its row's achievementType.</summary>
enum Feat { Win = 1, ManyKills = 2, WithoutSkills = 3, Supplies = 4, Rescues = 5, LastOfTeam = 6, ManyHits = 7, ThroughStorm = 8 }

/// <summary>How a battle royale went for one seat, and the points that it brings.</summary>
/// <param name="Grade">The seat's grade in the battle royale before the match.</param>
/// <param name="Figures">Lengths and kills, with the place.</param>
sealed record RoyaleResult(Seat Seat, BattleRoyaleGradeInfo Grade, HttpRequestSingleGameRewards Figures, int Sides, float Seconds,
    bool InTeam, bool IsLastOfTeam)
{
    const int c_PointsForKill = 2, c_PointsForPlace = 2, c_PointsForWin = 10, c_Many = 5, c_Podium = 3, c_TopTen = 10, c_LongInStorm = 10;

    /// <summary>What brings three, two and one cups.</summary>
    public static readonly int[] PlacesForCups = [1, 3, 8], KillsForCups = [10, 6, 3], BeatsForCups = [10, 5, 2];

    public int Place => Figures.lengthRank;
    public int Kills => Figures.kill;

    /// <summary>The best of its team.</summary>
    public bool IsMvp { get; init; }

    /// <summary>The place that brings a whole star of this grade.</summary>
    public int StarPlace => InTeam ? Grade.minRanks : Grade.minRanksSingle;

    /// <summary>Below the star's place up to half a star, by how many were outlasted.</summary>
    public int PlacePoints => Place <= StarPlace ? Grade.scores + (StarPlace - Place) * c_PointsForPlace + (Place == 1 ? c_PointsForWin : 0)
        : Grade.scores * (Sides - Place) / (2 * Sides);

    public int KillPoints => (Kills + Seat.Tally.Rescues) * c_PointsForKill;
    public int Points => PlacePoints + KillPoints;

    public int[] Cups => [PlacesForCups.Count(place => Place <= place), (InTeam ? BeatsForCups : KillsForCups).Count(kills => Kills >= kills)];

    public IEnumerable<BattleRoyaleAchievement> Achievements =>
        LocalResources.BattleRoyaleAchievementTable.Where(row => !row.isOff && row.isTeam == InTeam && Times(row) > 0);

    /// <summary>How often this match counts for an achievement.</summary>
    public int Times(BattleRoyaleAchievement achievement) => (Feat)achievement.achievementType switch
    {
        Feat.Win when Place == 1 => 1,
        Feat.ManyKills when Kills >= c_Many => 1,
        Feat.WithoutSkills when Place <= c_Podium && Seat.Tally.SkillsUsed == 0 => 1,
        Feat.Supplies => Seat.Tally.Boxes,
        Feat.Rescues => Seat.Tally.Rescues,
        Feat.LastOfTeam when Place == 1 && IsLastOfTeam => 1,
        Feat.ManyHits when Seat.Tally.Hits >= c_Many => 1,
        Feat.ThroughStorm when Place <= c_TopTen && Seat.Tally.SecondsInStorm >= c_LongInStorm => 1,
        _ => 0,
    };
}
