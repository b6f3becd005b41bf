namespace Game;

/// <summary>No badges of grades yet.</summary>
public class GradeItem : Component
{
    public void SetGrade(int _grade, bool showSimple) { }
}
