using System.Collections;

namespace Game;

// The way back by key. It is the same as by hand: Escape presses the screen's arrow, cross or answer, and waits where a press would.
public partial class UILobby
{
    /// <summary>Real seconds from one press to the next of somebody who presses the key until they are at home.</summary>
    const float c_Hurry = 1;

    /// <summary>The last press that had something to close. It may have been one in the scene before this.</summary>
    double m_WentBackAt = Clock.RealTime;

    /// <summary>When the newest screen came up.</summary>
    double m_OpenedAt;

    /// <summary>Whether a press of the key that has nothing to close is only one too many on the way home. Asked once for each.</summary>
    public bool IsOneTooMany()
    {
        bool isHurry = Clock.RealTime - m_WentBackAt < c_Hurry;
        if (isHurry) m_WentBackAt = Clock.RealTime;
        return isHurry;
    }

    protected override void OnEnabled() => this.StartRoutine(HeedEscape());

    /// <summary>
    /// Before all hooks of the frame: what leaves a match or the full screen hears only a key that had nothing to close. Presses that are held
    /// back while the servers are asked are told one by one, each if it still meets the screen that it was meant for.
    /// </summary>
    IEnumerator HeedEscape()
    {
        Queue<UILobbyElement?> heldBack = [];
        while (true)
        {
            if (Input.Pressed(Key.Escape) && Top != null)
            {
                // What the first press of a double one has led to, such as the next thing that was won, is still to be seen.
                if (m_OpenedAt > m_WentBackAt && Clock.RealTime - m_WentBackAt < c_DoublePress) Input.Take(Key.Escape);
                m_WentBackAt = Clock.RealTime;
            }
            if (Input.Pressed(Key.Escape) && (Pointers.AreHeldBack || heldBack.Count > 0))
            {
                Input.Take(Key.Escape);
                heldBack.Enqueue(Top);
            }
            if (!Pointers.AreHeldBack && heldBack.TryDequeue(out UILobbyElement? meant))
            {
                if (Top == meant && !StepBack()) Input.Give(Key.Escape);
            }
            else if (Input.Pressed(Key.Escape) && StepBack()) Input.Take(Key.Escape);
            yield return null;
        }
    }

    /// <summary>False with nothing open.</summary>
    bool StepBack()
    {
        if (m_WaitInst.IfAlive()?.TakesPresses == true) return true;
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
