namespace Backend;

sealed partial class Account
{
    public int loginAwards, signWeek, signPool;
    public bool signPoolTaken;

    /// <summary>How the days of this week's calendar are marked.</summary>
    public int[] signedDays = [];

    /// <summary>Grades whose reward was received.</summary>
    public List<int> gradeRewards = [];
}
