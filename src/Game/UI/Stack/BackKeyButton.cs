namespace Game;

/// <summary>Lets the escape key press the button on its object, while nothing lies above that button's screen.</summary>
public class BackKeyButton : Component
{
    protected override void OnFrame()
    {
        if (!Input.Pressed(Key.Escape) || UILobby.Current?.Top != Owner.GetAbove<UILobbyElement>()) return;
        if (Owner.Get<Button>() is not { IsInteractable: true } button) return;
        Input.Take(Key.Escape);
        button.Clicked.Raise();
    }
}
