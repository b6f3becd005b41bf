namespace Game;

/// <summary>A grade, such as bronze or gold.</summary>
public class GradeInfo : IdBased
{
    public string Name = "", Icon = "";
    public Color Color, OutLineColor;
    public int BoxId, SkinId;
    public string BoxTips = "", SeasonEndTips = "";

    /// <summary>Items and, next, their counts, separated by vertical bars.</summary>
    public string SeasonBonusId = "";
    public string SeasonBonusNumber = "", NameIcon = "", LastIcon = "", GradeFont = "";
    public int StartGradeID;
    public string Background = "", UpGradeDesc = "", NewSeasonGradeDesc1 = "", NewSeasonGradeDesc2 = "";

    public int[] SeasonBonusIds => Numbers(SeasonBonusId);
    public int[] SeasonBonusNumbers => Numbers(SeasonBonusNumber);

    static int[] Numbers(string text) => string.IsNullOrEmpty(text) ? [] : Array.ConvertAll(text.Split('|'), int.Parse);
}

/// <summary>A step on the way through the grades: its grade and star, and the medals that lead to the next. The id is the step.</summary>
public class GradeMappingInfo : IdBased
{
    public int GradeId, Star, StarCount;
    public int[] LevelUpMedalId1 = [], LevelUpMedalCount1 = [], LevelUpMedalId2 = [], LevelUpMedalCount2 = [];
}

/// <summary>The place that a battle royale must bring for a star.</summary>
public class GradeMappingInfoBattleRoyale : IdBased
{
    public int MinGrade, LevelUpMedalId, LevelUpMedalCount, TeamMinGrade;
}

/// <summary>A grade of the battle royale. Rows stand in the order of their scores; the id counts from 1.</summary>
public class BattleRoyaleGradeInfo : IdBased
{
    public string name = "";
    public int stars, scores, minScores, minRanks, minRanksSingle;
    public string icon = "", rankNameIcon = "";
    public int[] SeasonBonusId = [], SeasonBonusNumber = [];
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
    public string icon = "";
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
