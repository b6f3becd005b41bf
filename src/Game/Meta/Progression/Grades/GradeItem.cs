namespace Game;

/// <summary>The badge of a grade. A template may leave out any part.</summary>
public class GradeItem : Component
{
    /// <summary>Writing it draws the grade in full.</summary>
    public int Grade { get; set; }

    /// <summary>The simple form is for dense lists.</summary>
    public void SetGrade(int grade, bool showSimple) => Grade = grade;
}
