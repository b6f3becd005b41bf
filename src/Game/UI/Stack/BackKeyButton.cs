namespace Game;

/// <summary>
/// Marks the button that leads back from a screen, or from what lies on it: the arrow, the cross, "take". The escape key presses it. A button
/// above its object serves as well.
/// </summary>
public class BackKeyButton : Component
{
    /// <summary>Null for one that stands in the scene itself, as in a match.</summary>
    internal UILobbyElement? Screen => Owner.GetAbove<UILobbyElement>();

    internal Button? Button => Running && Owner.GetAbove<Button>() is { IsInteractable: true } button ? button : null;

    /// <summary>What lies on a screen goes first: its button stands deeper than the screen's arrow.</summary>
    internal int Depth => PathTo(Owner).Count;

    /// <summary>Something lies over it that takes the press. A screen that just fades in is covered neither by itself nor by one that fades out.</summary>
    internal bool IsCovered => UILobby.PlaceOn(Button!) == null && Canvas.Of(Owner) != null
        && Pointers.Find(UILobby.Middle(Button!)) is { } met && met.Get<Graphic>() != null && IsDrawnLater(PathTo(met), PathTo(Button!.Owner));

    static bool IsDrawnLater(List<int> path, List<int> other)
    {
        int common = 0;
        while (common < Math.Min(path.Count, other.Count) && path[common] == other[common]) common++;
        return common < path.Count && (common == other.Count || path[common] > other[common]);
    }

    /// <summary>From the scene's root down, the place among the siblings.</summary>
    static List<int> PathTo(SceneObject thing) => thing.Parent == null ? [] : [.. PathTo(thing.Parent), thing.SiblingIndex];
}
