using GameMessages;

namespace Backend;

/// <summary>Chests that greet the player: for some levels, and for leaving the beginners' grades. Each is earned once.</summary>
sealed class GiftChests : Service
{
    const int c_Graduation = 2101, c_GraduationGrade = 13;

    static readonly (int Level, int Chest)[] s_Levels = [(5, 2001), (10, 2002), (15, 2003), (20, 2004)];

    public override void CatchUp()
    {
        foreach (int chest in Reached.Where(chest => Run.Count($"{chest}") == 0))
        {
            Run.Add($"{chest}");
            Me.earnedChests.Add(chest);
        }
    }

    public override IEnumerable<ModuleState> States() =>
    [
        new(ModuleType.LEVEL_BOX, Array.Find(s_Levels, gift => Waits(gift.Chest)).Chest),
        new(ModuleType.SPECIAL_BOX, Waits(c_Graduation) ? c_Graduation : 0),
    ];

    /// <summary>The chests that were reached can be opened, but don't greet the player.</summary>
    public override void AddSampleData()
    {
        CatchUp();
        foreach (int chest in Reached) Run.Add($"quiet {chest}");
    }

    IEnumerable<int> Reached => s_Levels.Where(gift => Me.info.publicInfo.levelInfo.level >= gift.Level).Select(static gift => gift.Chest)
        .Concat(Me.info.bestGrade >= c_GraduationGrade ? [c_Graduation] : []);

    EventRun Run => Me.Always(nameof(GiftChests));

    bool Waits(int chest) => Me.earnedChests.Contains(chest) && Run.Count($"quiet {chest}") == 0;
}
