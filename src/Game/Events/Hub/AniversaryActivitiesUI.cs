namespace Game;

/// <summary>The anniversary's events, still without content.</summary>
[Unbuilt]
public class AniversaryActivitiesUI : Component
{
    public void OnEnterUI(int param) { }
    public void OnWaitChange(int index) { }
}
