namespace Game;

/// <summary>
/// Lets the escape key press the button on its object, while nothing lies above that button's screen. What lies on the screen goes first: its
/// button stands deeper than the screen's arrow.
/// </summary>
public class BackKeyButton : Component
{
    /// <summary>Null for one that stands in the scene itself, as in a match.</summary>
    UILobbyElement? Screen => Owner.GetAbove<UILobbyElement>();

    public bool CanPress => UILobby.Current?.Top == Screen && Owner.Get<Button>() is { IsInteractable: true };

    /// <summary>One of them takes the key.</summary>
    public static bool IsAnyInReach => Scenes.GetAll<BackKeyButton>().Exists(static button => button.CanPress);

    protected override void OnFrame()
    {
        if (!Input.Pressed(Key.Escape) || !CanPress || Screen?.Owner.GetAllBelow<BackKeyButton>().Exists(IsAbove) == true) return;
        Input.Take(Key.Escape);
        // A menu that is unfolded on the screen closes first.
        if (Screen?.Owner.GetBelow<UIFoldingMenu>() is { IsOpen: true } menu) menu.Close();
        else Owner.Get<Button>()!.Click();
    }

    bool IsAbove(BackKeyButton other) => other.CanPress && DepthOf(other.Owner) > DepthOf(Owner);

    static int DepthOf(SceneObject thing) => thing.Parent == null ? 0 : 1 + DepthOf(thing.Parent);
}
