namespace Game;

/// <summary>A grade, such as bronze or gold.</summary>
public class GradeInfo : IdBased
{
    public string Name = "";
    [Drawing] public string Icon = "";
    public Color Color, OutLineColor;
    [RowOf(nameof(LocalResources.DropItemTable))] public int BoxId;
    [RowOf(nameof(LocalResources.SkinTable))] public int SkinId;
    public string BoxTips = "", SeasonEndTips = "";

    /// <summary>Items and, next, their counts, separated by vertical bars.</summary>
    public string SeasonBonusId = "";
    public string SeasonBonusNumber = "";
    [Drawing] public string NameIcon = "", LastIcon = "";
    public string GradeFont = "";
    public int StartGradeID;
    [Drawing] public string Background = "";
    public string UpGradeDesc = "", NewSeasonGradeDesc1 = "", NewSeasonGradeDesc2 = "";

    public int[] SeasonBonusIds => Numbers(SeasonBonusId);
    public int[] SeasonBonusNumbers => Numbers(SeasonBonusNumber);

    static int[] Numbers(string text) => string.IsNullOrEmpty(text) ? [] : Array.ConvertAll(text.Split('|'), int.Parse);
}

/// <summary>A step on the way through the grades: its grade and star, and the medals that lead to the next. The id is the step.</summary>
public class GradeMappingInfo : IdBased
{
    [RowOf(nameof(LocalResources.GradeTable))] public int GradeId;
    public int Star, StarCount;
    [RowOf(nameof(LocalResources.MedalTable))] public int[] LevelUpMedalId1 = [];
    public int[] LevelUpMedalCount1 = [];
    [RowOf(nameof(LocalResources.MedalTable))] public int[] LevelUpMedalId2 = [];
    public int[] LevelUpMedalCount2 = [];
}

/// <summary>The place that a battle royale must bring for a star.</summary>
public class GradeMappingInfoBattleRoyale : IdBased
{
    public int MinGrade;
    [RowOf(nameof(LocalResources.MedalTable))] public int LevelUpMedalId;
    public int LevelUpMedalCount, TeamMinGrade;
}

/// <summary>A grade of the battle royale. Rows stand in the order of their scores; the id counts from 1.</summary>
public class BattleRoyaleGradeInfo : IdBased
{
    public string name = "";
    public int stars, scores, minScores, minRanks, minRanksSingle;
    [Drawing] public string icon = "", rankNameIcon = "";
    [RowOf(nameof(LocalResources.DropItemTable))] public int[] SeasonBonusId = [];
    public int[] SeasonBonusNumber = [];
    public string UpGradeDesc = "", NewSeasonGradeDesc = "";

    /// <summary>The number that the grade's first star carries.</summary>
    public int startStar;
}

/// <summary>An achievement of the battle royale, with the counts for its three stars.</summary>
public class BattleRoyaleAchievement : IdBased
{
    public int achievementType;
    public string name = "", desc = "";
    public int quality;
    [Drawing] public string icon = "";
    public int priority;
    public Color color, outlineColor;
    public bool isTeam;
    public int star1, star2, star3;
    public bool isOff;
}

/// <summary>What a score means in the battle royale.</summary>
public class BattleRoyaleGrade
{
    public BattleRoyaleGradeInfo gradeInfo;
    public int starsInGrade, scoresInGrade, scoresInStar;
}
