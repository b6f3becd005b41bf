namespace Backend;

sealed partial class Account
{
    public int loginAwards, signWeek, signPool;
    public bool signPoolTaken;

    /// <summary>How the days of this week's calendar are marked.</summary>
    public int[] signedDays = [];

    /// <summary>Grades whose reward was received.</summary>
    public List<int> gradeRewards = [];

    /// <summary>The latest grade that a match has brought for the first time.</summary>
    public int newGradeID;

    /// <summary>The season that the grade belongs to, and how the one before ended.</summary>
    public int gradeSeason;
    public GameMessages.HttpResponseGradeSummary? seasonSummary;

    /// <summary>Every season that the player has ended with a grade, the latest first.</summary>
    public List<GameMessages.SeasonRecordInfo> pastSeasons = [];
}
