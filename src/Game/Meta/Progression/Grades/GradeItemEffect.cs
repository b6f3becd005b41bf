namespace Game;

/// <summary>Effects that a grade has from a certain one on.</summary>
public class GradeItemEffect : Component
{
    /// <summary>Each effect, and at the same place the first grade that has it.</summary>
    public SceneObject[] m_Effects = [];
    public int[] m_GradeIds = [];

    public void SetInfo(GradeInfo gradeInfo)
    {
        for (int i = 0; i < m_Effects.Length && i < m_GradeIds.Length; i++) m_Effects[i].SetActive(gradeInfo.Id >= m_GradeIds[i]);
    }
}
