namespace Game;

/// <summary>Furniture to pick from, still missing.</summary>
[Unbuilt]
public class FurnitureSelectorUI : Component
{
    public void TryRefreshUI() { }
}
