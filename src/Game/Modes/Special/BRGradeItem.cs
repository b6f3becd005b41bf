namespace Game;

/// <summary>No badges of the battle royale's grades yet.</summary>
public class BRGradeItem : Component
{
    public void SetInfo(int scores) { }
}
