/*
 * Pairs a grade's table row with the state of its award, worked out at each read from the home's
 * level and the grades that HomelandGradeUI has fetched.
 */
namespace Game;

/// <summary>A grade in the list.</summary>
public class HomeLandGradeInfo(int id)
{
    /// <summary>In the order of the list.</summary>
    public enum Award { Collectable, NotAttained, Received }

    public readonly HomelandGradesTableInfo? m_HomelandGradesTableInfo = LocalResources.HomelandGradesTable.Find(id);

    public Award getState
    {
        get
        {
            if (m_HomelandGradesTableInfo is not { } row || HomelandManager.m_HomelandLevel < row.Level) return Award.NotAttained;
            // Without a HomelandGradeUI the comparison yields false, so a grade that was reached
            // counts as Collectable.
            return HomelandGradeUI.Inst?.m_GotGrades.Contains(row.Level) == true ? Award.Received : Award.Collectable;
        }
    }
}
