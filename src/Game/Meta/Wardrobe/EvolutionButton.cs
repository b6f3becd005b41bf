namespace Game;

/// <summary>The wardrobe's way to evolution. Nothing evolves yet.</summary>
[Unbuilt]
public class EvolutionButton : Component
{
    public static EvolutionButton? Instance => null;

    public bool NeedShowRedPoint() => false;
    public bool ExistActivatablePoint(bool switchToActivatableSkin) => false;
    public bool ExistHighestLevelSkinUpdate() => false;
}
