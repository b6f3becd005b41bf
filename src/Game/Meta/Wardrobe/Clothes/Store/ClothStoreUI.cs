namespace Game;

/// <summary>The store of cloths, still without goods.</summary>
[Unbuilt]
public class ClothStoreUI : Component
{
    public static ClothStoreUI? Inst => null;

    public void OnOverDay() { }
}
