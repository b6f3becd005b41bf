namespace Game;

/// <summary>Lets the grade's page of a team match lead on by itself, later when there is a new grade to greet.</summary>
public class InGameTeamSummaryGradePage : Component
{
    const float c_Usual = 5, c_NewGrade = 10;

    protected override void OnEnabled()
    {
        if (Owner.Get<WaitCallback>() is not { } wait) return;
        int before = LocalPlayerDatabase.PlayerInfo?.publicInfo?.grade ?? 0, after = GameRuntimeMP.GameRewards?.newGrade ?? before;
        wait.m_WaitTime = LocalResources.GetGradeMapping(before).GradeId < LocalResources.GetGradeMapping(after).GradeId ? c_NewGrade : c_Usual;
        wait.StartWait();
    }
}
