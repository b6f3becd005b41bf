using Game;
using GameMessages;

namespace Backend;

/// <summary>A match that a player has played in the official competition.</summary>
sealed class CompetitionMatch
{
    public int edition, stage, time, place, points, kills, length, eaten, destroyed;
}

sealed partial class Account
{
    /// <summary>The latest first.</summary>
    public List<CompetitionMatch> competitionMatches = [];

    /// <summary>By edition, how many of its stages have been settled.</summary>
    public Dictionary<int, int> competitionSettled = [];

    /// <summary>The editions whose prize has been sent.</summary>
    public HashSet<int> competitionPrizes = [];
}

/// <summary>
/// One edition of the official competition: who plays here is ranked among the invented people, whose scores follow from
/// their numbers. In each stage the best three matches count, and its best go on to the next.
/// </summary>
/// <param name="games">Its stages while it runs; null for one that is past.</param>
sealed class Edition(World world, int number, CompetitionData[]? games)
{
    public const int Stages = 3, Final = Stages - 1;
    const int c_Counted = 3;

    /// <summary>How many play in each stage; the first is open to all.</summary>
    public static readonly int[] Fields = [0, 32, 8];

    readonly uint[]?[] m_Rankings = new uint[Stages][];

    public int Number => number;
    public CompetitionData[] Games => games ?? [];
    public MatchModeInfo Kind => KindOf(number);
    public int StagesOver => games?.Count(static game => game.endTimestamp <= UtcTimeStamp.LocalNow()) ?? Stages;

    /// <summary>The one that runs or comes next, or the last.</summary>
    public int Stage => Math.Min(StagesOver, Final);
    public bool IsOpen => StageAt(UtcTimeStamp.LocalNow()) != null;

    /// <summary>The stage that is open at this time; null between two of them.</summary>
    public int? StageAt(int time) => Array.FindIndex(Games, game => game.startTimestamp <= time && time < game.endTimestamp) is >= 0 and var stage ? stage : null;

    /// <summary>Free play, a battle royale in teams and one alone take turns.</summary>
    public static MatchModeInfo KindOf(int number) => (number % 3) switch
    {
        0 => MatchServer.Mode(GamePlayMode.BATTLEROYALE, SpecialGameType.OFFICIAL_COMPITITION),
        1 => MatchServer.Mode(GamePlayMode.SINGLE, SpecialGameType.OFFICIAL_COMPITITION),
        _ => TeamRoyale.ModeFor(SpecialGameType.OFFICIAL_COMPITITION),
    };

    /// <summary>A team takes as many places as it has members.</summary>
    public static int PointsFor(int place, int teamSize = 1) => Math.Max(100 - 3 * (place - 1) * teamSize, 10);

    public IEnumerable<CompetitionMatch> MatchesOf(uint roleID) => (world.Account(roleID)?.competitionMatches ?? []).Where(match => match.edition == number);

    /// <summary>Whether somebody has a place in the stage that runs or comes next.</summary>
    public bool MayPlay(uint roleID) => StagesOver < Stages && MayPlay(roleID, Stage);
    public bool MayPlay(uint roleID, int stage) => stage == 0 || Field(stage).Contains(roleID);

    /// <summary>Those with points in a stage, and those who have qualified for it; the best first.</summary>
    public uint[] Ranking(int stage) => m_Rankings[stage] ??= !HasBegun(stage) ? [] : [.. Field(stage).OrderByDescending(roleID => Score(roleID, stage))];

    /// <summary>The last stage that somebody has reached.</summary>
    public int StageOf(uint roleID) => Enumerable.Range(0, Stages).LastOrDefault(stage => Ranking(stage).Contains(roleID));

    public int ScoreOf(uint roleID) => Score(roleID, StageOf(roleID));

    /// <summary>In that stage, and so behind all who came further; 0 for who hasn't played.</summary>
    public int RankOf(uint roleID) => Array.IndexOf(Ranking(StageOf(roleID)), roleID) + 1;

    public int Score(uint roleID, int stage) => People.Has(roleID)
        ? (int)((50 + Dice(roleID, $"score {stage}", 200) + Math.Min(world.People.TopGrade(roleID) / 3, 40)) * Progress(stage))
        : MatchesOf(roleID).Where(match => match.stage == stage).Select(static match => match.points).OrderDescending().Take(c_Counted).Sum();

    public int Rounds(uint roleID, int stage) => People.Has(roleID)
        ? (int)Math.Ceiling((c_Counted + Dice(roleID, $"rounds {stage}", 12)) * Progress(stage)) : MatchesOf(roleID).Count(match => match.stage == stage);

    /// <summary>In per cent.</summary>
    public int WinRate(uint roleID) => People.Has(roleID) ? Math.Max(5, 60 - 2 * RankOf(roleID))
        : 100 * MatchesOf(roleID).Count(static match => match.place == 1) / Math.Max(MatchesOf(roleID).Count(), 1);

    /// <summary>The most that somebody has reached of a figure in one match.</summary>
    public int Best(uint roleID, RankType figure)
    {
        (int most, Func<CompetitionMatch, int> of) = figure switch
        {
            RankType.OFFICIAL_COMPETITION_KILL_RANK => (24, static match => match.kills),
            RankType.OFFICIAL_COMPETITION_LENGTH_RANK => (16000, static match => match.length),
            RankType.OFFICIAL_COMPETITION_EAT_RANK => (20000, static match => match.eaten),
            _ => (24000, (Func<CompetitionMatch, int>)(static match => match.destroyed)),
        };
        return People.Has(roleID) ? most / 6 + Dice(roleID, $"{figure}", most * 5 / 6) : MatchesOf(roleID).Select(of).DefaultIfEmpty().Max();
    }

    bool HasBegun(int stage) => games == null || games[stage].startTimestamp <= UtcTimeStamp.LocalNow();

    IEnumerable<uint> Field(int stage) => stage > 0 ? Ranking(stage - 1).Take(Fields[stage])
        : world.Everybody.Where(roleID => People.Has(roleID) || MatchesOf(roleID).Any());

    /// <summary>The invented people have played some when a stage begins, and the rest by its end.</summary>
    double Progress(int stage) => games?[stage] is not { } game ? 1
        : Math.Clamp(.4 + .6 * (UtcTimeStamp.LocalNow() - game.startTimestamp) / (game.endTimestamp - game.startTimestamp), 0, 1);

    int Dice(uint roleID, string question, int limit) => People.Trait(roleID, $"edition {number} {question}", limit);
}
