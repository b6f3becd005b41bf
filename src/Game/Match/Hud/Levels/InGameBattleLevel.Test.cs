namespace Game;

// For tuning the looks: with the switch on in its template, the own badge climbs and offers skills without a server.
public partial class InGameBattleLevel
{
    const float c_TestShare = .2f;
    const int c_TestLevels = 5;

    public bool isTest;
    public float TestExp;
    public int TestLevel;
    public int[] TestSkills = [1, 512, 513];

    /// <summary>Real seconds between two gains, and between two offers.</summary>
    public float dt = .3f, popDt = 4;

    double lastTime, popLastTime;
    int popTimes;

    void Test()
    {
        if (!IsOwn || Clock.RealTime - lastTime < dt) return;
        (lastTime, Owner.Scale) = (Clock.RealTime, Vector3.One);
        int level = FreeBattleTable.LevelOf(TestExp);
        if (LocalResources.FreebattleLevelTable.Find(level + 1) is { } next)
            TestExp += c_TestShare * (next.MinExp - (LocalResources.FreebattleLevelTable.Find(level)?.MinExp ?? 0));
        ShowLevel(TestExp);
        if (Clock.RealTime - popLastTime < popDt) return;
        popLastTime = Clock.RealTime;
        InGameLevelUpPopup.Inst?.PopSelectSkill(TestLevel, TestSkills[popTimes++ % TestSkills.Length], () => TestLevel += c_TestLevels);
    }
}
