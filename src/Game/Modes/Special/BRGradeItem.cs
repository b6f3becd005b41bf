namespace Game;

/// <summary>No badges of the battle royale's grades yet.</summary>
[Unbuilt]
public class BRGradeItem : Component
{
    public void SetInfo(int scores) { }
}
