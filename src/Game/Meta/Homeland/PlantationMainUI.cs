namespace Game;

/// <summary>The plantation, still without content.</summary>
public class PlantationMainUI : Component
{
    public void OnGoToHomeLand() { }
}
