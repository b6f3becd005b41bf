namespace Game;

/// <summary>The plantation, still without content.</summary>
[Unbuilt]
public class PlantationMainUI : Component
{
    public void OnGoToHomeLand() { }
}
