using System.Collections;

namespace Game;

// The way back by key. It is the same as by hand: Escape presses the screen's arrow, cross or answer, and counts when a click there would.
public partial class UILobby
{
    protected override void OnEnabled() => this.StartRoutine(HeedEscape());

    /// <summary>Before all hooks of the frame: what leaves a match or the full screen hears only a key that had nothing to close.</summary>
    IEnumerator HeedEscape()
    {
        while (true)
        {
            if (Input.Pressed(Key.Escape) && StepBack()) Input.Take(Key.Escape);
            yield return null;
        }
    }

    /// <summary>False with nothing open.</summary>
    bool StepBack()
    {
        if (!CountsNow) return true;
        // What lies over all screens, and with none open what stands in the scene itself.
        if (PressWayBack(null) || IsHeld(null)) return true;
        if (Top is not { } top) return false;
        if (PressWayBack(top) || IsHeld(top) || (top is UIPopup ? !CanDismissPopup : !IsInLobby)) return true;
        Selectable.AnyClicked.Raise();
        if (top is UIPopup) Dismiss();
        else GoBack();
        return true;
    }

    /// <summary>False where a screen has no such button.</summary>
    internal static bool PressWayBack(UILobbyElement? screen)
    {
        List<BackKeyButton> ways = (screen == null ? Scenes.GetAll<BackKeyButton>() : screen.Owner.GetAllBelow<BackKeyButton>())
            .FindAll(way => way.Button != null && way.Screen == screen);
        if (ways.FindAll(static way => !way.IsCovered).MaxBy(static way => way.Depth) is not { } way) return screen != null && ways.Count > 0;
        // A menu that is unfolded on the screen closes first.
        if (screen?.Owner.GetBelow<UIFoldingMenu>() is { IsOpen: true } menu) menu.Close();
        else way.Button!.Click();
        return true;
    }

    static bool IsHeld(UILobbyElement? screen) =>
        Scenes.GetAll<UIDimmerBlocker>().Exists(blocker => blocker.Running && blocker.Owner.GetAbove<UILobbyElement>() == screen);
}
