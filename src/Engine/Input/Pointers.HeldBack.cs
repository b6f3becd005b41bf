using System.Numerics;

namespace Engine;

// Presses that are made while something is under way, such as a request, are neither lost nor disturb it: they wait.
public static partial class Pointers
{
    /// <summary>Real seconds in which a press leads to what it asked for.</summary>
    const float c_Reaction = 1;

    /// <summary>Real seconds in which the second press of a double click follows, and pixels that it strays.</summary>
    const float c_DoubleClick = .4f, c_SamePlace = 30;

    /// <summary>Real seconds in which nobody has seen yet that an answer has come, and presses once more for the same.</summary>
    const float c_Unnoticed = .25f;

    /// <summary>Real seconds after a press in which the same place neither pays for something else nor answers a question: nobody has read yet what came up there.</summary>
    const float c_Reading = 1.2f;

    /// <summary>Real seconds from one press to the next of somebody who reads nothing on the way, as through a match's results.</summary>
    const float c_Haste = .7f;

    static Component? s_HeldBackBy;
    static double s_HeldBackUntil;

    /// <summary>What holds presses back was asked for by the last press.</summary>
    static bool s_IsAnswering;
    static double s_LastPress, s_LastChange;
    static Vector2 s_LastPressAt;

    /// <summary>The last press that did something.</summary>
    static (double Time, Vector2 At, Selectable? On) s_Counted;

    /// <summary>That press followed another one there in haste.</summary>
    static bool s_IsInHaste;

    /// <summary>What looks switched off, since it wouldn't take a press yet.</summary>
    static Selectable? s_Unread;

    /// <summary>What the press before that one met, if it was on the same spot.</summary>
    static Selectable? s_Before;

    /// <summary>Whether one reads first what pressing this does: it costs something, answers a question or ends what is shown. The game knows.</summary>
    public static Func<Selectable, bool>? MustBeRead { get; set; }

    /// <summary>
    /// Whether one presses it quickly on purpose, as to give flower after flower: a double click is no accident there. Asked while presses are held
    /// back, it says whether this one needn't wait. The game knows.
    /// </summary>
    public static Func<Selectable, bool>? CountsEach { get; set; }

    /// <summary>When the last press was made, in real time.</summary>
    public static double LastPress => s_LastPress;

    public static bool AreHeldBack => s_HeldBackBy is { Running: true };

    /// <summary>
    /// Keeps presses for later, until <see cref="LetGo"/>. Then they are told in their order, each if it still meets what it was made on; but not
    /// the second one of a double click, which would do again what the first one did.
    /// </summary>
    public static void HoldBack(Component by)
    {
        double now = Clock.RealTime;
        s_IsAnswering = now - s_LastPress < c_Reaction || s_IsAnswering && now - s_HeldBackUntil < c_Unnoticed;
        s_HeldBackBy = by;
    }

    public static void LetGo(Component by)
    {
        if (s_HeldBackBy != by) return;
        s_HeldBackBy = null;
        s_HeldBackUntil = Clock.RealTime;
    }

    /// <summary>Another screen is there now. The second press of the double click that led to it isn't meant for what stands there.</summary>
    public static void ScreenChanged() => s_LastChange = Clock.RealTime;

    /// <summary>The same for one that has come up. It may have been there before, as a message box that asks again, but has to be read anew.</summary>
    public static void ScreenOpened(SceneObject screen)
    {
        ScreenChanged();
        if (s_Counted.On?.Owner.IsBelow(screen) == true) s_Counted.On = null;
    }

    /// <summary>The last press has only closed what covered its place, as one beside a dialog does: what was pressed there before has been read.</summary>
    public static void Uncovered() => s_Counted.On = s_Before;

    static void ForgetHeldBack()
    {
        s_HeldBackBy = null;
        s_IsAnswering = false;
        s_HeldBackUntil = s_LastPress = s_LastChange = double.NegativeInfinity;
        s_Counted = (double.NegativeInfinity, default, null);
        s_Before = s_Unread = null;
        MustBeRead = CountsEach = null;
    }

    /// <summary>For what lies where the last press was: it has come up since, and nobody can have read it.</summary>
    static bool IsUnread(Selectable? on) => on != null && on != s_Counted.On
        && (Input.PressedAt - s_Counted.Time < c_Reading || s_IsInHaste && Input.PressedAt - s_LastPress < c_Haste) && MustBeRead?.Invoke(on) == true;

    /// <summary>The second press of a double click doesn't pay for the same thing again.</summary>
    static bool IsDoubleClick(Selectable? on) => on != null && on == s_Counted.On && Input.PressedAt - s_Counted.Time < c_DoubleClick && MustBeRead?.Invoke(on) == true;

    /// <summary>The press meets again what counts each one, and no question has come up since.</summary>
    static bool IsOneMore(Selectable? on) => on != null && on == s_Counted.On && s_LastChange < s_Counted.Time && CountsEach?.Invoke(on) == true;

    /// <summary>Somebody goes through pages by one button, or back from one to the next by their arrows.</summary>
    static bool GoesOn(Selectable? on) => on == s_Counted.On || on is { LeadsBack: true } && s_Counted.On is { LeadsBack: true };

    /// <summary>Has a button light up at the moment from which a press on it counts.</summary>
    static void ShowUnread()
    {
        Selectable? unread = null;
        if (Clock.RealTime - Math.Max(s_Counted.Time, s_LastPress) < c_Reading)
        {
            Vector2 at = Vector2.Distance(Input.Mouse, s_Counted.At) < c_SamePlace ? Input.Mouse : s_Counted.At;
            unread = Find(at)?.GetAbove<Selectable>();
            if (!IsUnread(unread)) unread = null;
        }
        if (unread == s_Unread) return;
        s_Unread?.IsUnread = false;
        unread?.IsUnread = true;
        s_Unread = unread;
    }

    /// <summary>
    /// While presses are held back a pointer's button stays as it was; afterwards the pointer goes through what it did, a step a frame. False for a
    /// press that is to do nothing.
    /// </summary>
    static bool TakeTurn(PointerEvent pointer, ref Vector2 at, ref bool down)
    {
        if (down != pointer.Touches && (pointer.Late.Count > 0 || AreHeldBack && !IsOneMore(Find(at)?.GetAbove<Selectable>())))
            pointer.Late.Enqueue((at, down, On(at)));
        pointer.Touches = down;
        bool isLate = pointer.Late.Count > 0;
        if (isLate && AreHeldBack)
        {
            down = pointer.Down;
            return true;
        }
        (Graphic?, string) meant = default;
        if (isLate) (at, down, meant) = pointer.Late.Dequeue();
        bool isGone = isLate && On(at) != meant;
        if (isGone && !down) pointer.Clicked = null;
        if (!down || pointer.Down) return true;
        if (isGone) return false;
        double now = Input.PressedAt;
        Selectable? on = Find(at)?.GetAbove<Selectable>();
        bool isSamePlace = Vector2.Distance(at, s_Counted.At) < c_SamePlace;
        if (!IsOneMore(on))
        {
            bool wasAnswered = s_IsAnswering && (isLate || now - s_HeldBackUntil < c_Unnoticed && now - s_LastPress < c_Reaction);
            // Several quick clicks are meant for what the first of them met, and not for what it has opened or uncovered there.
            bool hasLedOn = s_LastChange >= s_Counted.Time && now - s_Counted.Time < c_Reaction && !GoesOn(on);
            bool wasLedOn = (hasLedOn || s_LastChange >= s_LastPress) && now - s_LastPress < c_DoubleClick;
            if ((wasAnswered || wasLedOn) && Vector2.Distance(at, s_LastPressAt) < c_SamePlace) return false;
            if (isSamePlace && (IsUnread(on) || IsDoubleClick(on))) return false;
        }
        s_IsInHaste = isSamePlace && now - s_LastPress < c_Haste;
        s_Before = isSamePlace ? s_Counted.On : null;
        s_Counted = (now, at, on);
        return true;
    }

    /// <summary>What lies there, and all that its row says: after an answer something else may stand in the same row.</summary>
    static (Graphic? On, string Row) On(Vector2 at)
    {
        Graphic? on = Renderer.Hit(at);
        SceneObject? row = on?.Owner;
        while (row != null && row.Parent?.Get<RowPool>() == null) row = row.Parent;
        return (on, row == null ? "" : string.Join("\n", row.GetAllBelow<Text>().ConvertAll(static text => text.Value)));
    }
}
