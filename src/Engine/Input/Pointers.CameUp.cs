using System.Numerics;

namespace Engine;

// What has come up under a mouse that rests: a click may have been meant for what lay there before. Who goes to a button has seen it.
public static partial class Pointers
{
    static SceneObject? s_Over, s_On;
    static Vector2 s_At;

    /// <summary>Something was clicked since the mouse met what it is on.</summary>
    static bool s_HasClicked;

    /// <summary>
    /// What takes clicks under the mouse, though the mouse hasn't gone there, since when, and when the mouse was last pressed there before, in real time.
    /// </summary>
    public static (SceneObject? On, double Since, double PressedAt) CameUp { get; private set; }

    /// <summary>Whether a click counts whose press was made at that time, in real time. The game knows what the player can have seen by then.</summary>
    public static Func<SceneObject, double, bool>? Counts { get; set; }

    /// <summary>Whether it has to be read first, and looks switched off until then.</summary>
    public static Func<SceneObject, double, bool>? IsUnread { get; set; }

    /// <summary>Another screen has come up. It may show the same thing under the mouse as before, such as a question that is asked again.</summary>
    public static void ScreenOpened() => s_Over = s_On = null;

    /// <summary>What the last click has asked is answered: the same button may mean something else now.</summary>
    public static void Answered()
    {
        if (s_HasClicked) ScreenOpened();
    }

    static void WatchMouse(PointerEvent mouse)
    {
        if (mouse.Over != s_Over && Handler<IPointerClick>(mouse.Over) is var on && on != s_On)
        {
            ShowUnread(false);
            // What lies where the mouse was has come there, unless a list has brought it.
            bool cameUp = Covers(s_At) && on?.GetAbove<ScrollRect>() is not { IsMoving: true };
            CameUp = (cameUp ? on : null, Clock.RealTime, Covers(mouse.PressPosition) ? mouse.PressTime : double.NegativeInfinity);
            (s_On, s_HasClicked) = (on, false);

            bool Covers(Vector2 place) => Handler<IPointerClick>(Find(place)) == on;
        }
        (s_Over, s_At) = (mouse.Over, mouse.Position);
        ShowUnread(CameUp.On != null && IsUnread?.Invoke(CameUp.On, Clock.RealTime) == true);
    }

    static void ShowUnread(bool unread) => CameUp.On?.Get<Selectable>()?.IsUnread = unread;

    static void ForgetMouse()
    {
        s_Over = s_On = null;
        s_HasClicked = false;
        CameUp = default;
        (Counts, IsUnread) = (null, null);
    }
}
