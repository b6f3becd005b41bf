namespace Game;

/// <summary>Tells of a new grade, or of the very first.</summary>
[Unused("The results tell of a new grade.")]
public class GradeUpUI : Component
{
    public SceneObject m_UnLocked, m_GradeUp;
    public GradeItem m_GradeItem;
    public int m_InitialGrade = 1;

    protected override void OnEnabled()
    {
        int grade = LocalPlayerDatabase.PlayerInfo?.publicInfo?.grade ?? -1;
        m_UnLocked.SetActive(grade == m_InitialGrade);
        m_GradeUp.SetActive(grade != m_InitialGrade);
        m_GradeItem.SetGrade(grade, false);
    }
}
