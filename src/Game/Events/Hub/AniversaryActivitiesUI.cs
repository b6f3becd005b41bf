namespace Game;

/// <summary>The anniversary's events, still without content.</summary>
public class AniversaryActivitiesUI : Component
{
    public void OnEnterUI(int param) { }
}
