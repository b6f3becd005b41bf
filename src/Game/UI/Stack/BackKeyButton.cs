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
    internal int Depth
    {
        get
        {
            int depth = 0;
            for (SceneObject? at = Owner; at != null; at = at.Parent) depth++;
            return depth;
        }
    }

    /// <summary>Something of the same screen lies over it, or anything over one that stands in the scene. A screen that still fades in isn't covered.</summary>
    internal bool IsCovered => UILobby.PlaceOn(Button!) == null
        && (Screen == null || Pointers.Find(UILobby.Middle(Button!))?.IsBelow(Screen.Owner) == true);
}
