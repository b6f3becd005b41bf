using System.Numerics;

namespace Engine;

// Misclicks, which nobody can have meant. A press on the spot of the last one is meant for what that one met: if something else has come up there
// since, it does nothing for a moment, and for longer where one must read first.
public static partial class Pointers
{
    /// <summary>Pixels that a finger or mouse strays between two presses on one spot.</summary>
    const float c_SamePlace = 30;

    /// <summary>Real seconds in which the second press of a double click follows.</summary>
    const float c_DoubleClick = .4f;

    /// <summary>Real seconds in which a press leads to what it asked for. Who presses once more after that means it.</summary>
    const float c_Reaction = 1;

    /// <summary>Real seconds in which nobody has seen yet that an answer has come, and presses once more for the same.</summary>
    const float c_Unnoticed = .25f;

    /// <summary>Real seconds after a press in which nobody has read yet what it has brought.</summary>
    const float c_Reading = 1.2f;

    /// <summary>Real seconds from one press to the next of somebody who reads nothing on the way, as through a match's results.</summary>
    const float c_Haste = .7f;

    static Vector2 s_LastPressAt;

    /// <summary>The last press that did something, and what it met. Those that did nothing may have followed.</summary>
    static (double Time, Selectable? On) s_Counted;

    /// <summary>Another screen has come up since that press.</summary>
    static bool s_HasLedOn;

    /// <summary>That press followed another one there in haste.</summary>
    static bool s_IsInHaste;

    /// <summary>What the press before that one met, if it was on the same spot.</summary>
    static Selectable? s_Before;

    /// <summary>What looks switched off, since it wouldn't take a press yet.</summary>
    static Selectable? s_Unread;

    /// <summary>Whether one reads first what pressing this does: it costs something, answers a question or ends what is shown. The game knows.</summary>
    public static Func<Selectable, bool>? MustBeRead { get; set; }

    /// <summary>
    /// Whether one presses it quickly on purpose, as to give flower after flower: a double click is no accident there. Asked while presses are held
    /// back, it says whether this one needn't wait. The game knows.
    /// </summary>
    public static Func<Selectable, bool>? CountsEach { get; set; }

    /// <summary>When the last press was made, in real time, also if it did nothing.</summary>
    public static double LastPress { get; private set; }

    /// <summary>Another screen is there now. The second press of the double click that led to it isn't meant for what stands there.</summary>
    public static void ScreenChanged() => s_HasLedOn = true;

    /// <summary>The same for one that has come up. It may have been there before, as a message box that asks again, but has to be read anew.</summary>
    public static void ScreenOpened(SceneObject screen)
    {
        ScreenChanged();
        if (s_Counted.On?.Owner.IsBelow(screen) == true) s_Counted.On = null;
    }

    /// <summary>The last press has only closed what covered its place, as one beside a dialog does: what was pressed there before has been read.</summary>
    public static void Uncovered() => s_Counted.On = s_Before;

    static void ForgetPresses()
    {
        LastPress = double.NegativeInfinity;
        s_Counted = (double.NegativeInfinity, null);
        s_HasLedOn = s_IsInHaste = false;
        s_Before = s_Unread = null;
        MustBeRead = CountsEach = null;
    }

    static double SincePress => Input.PressedAt - LastPress;
    static double SinceCounted => Input.PressedAt - s_Counted.Time;

    /// <summary>Whether a press does something. It may have been held back since it was made.</summary>
    static bool Counts(Vector2 at, double madeAt)
    {
        Selectable? on = ButtonAt(at);
        bool isSamePlace = Vector2.Distance(at, s_LastPressAt) < c_SamePlace;
        if (isSamePlace && !IsOneMore(on) && (IsUnnoticed(madeAt) || IsDoubleClick(on) || IsUnread(on))) return false;
        s_IsInHaste = isSamePlace && SincePress < c_Haste;
        s_Before = isSamePlace ? s_Counted.On : null;
        s_Counted = (Input.PressedAt, on);
        s_HasLedOn = false;
        return true;
    }

    /// <summary>The press meets again what counts each one, and no question has come up since.</summary>
    static bool IsOneMore(Selectable? on) => on != null && on == s_Counted.On && !s_HasLedOn && CountsEach?.Invoke(on) == true;

    /// <summary>The last press has had its answer, but this one was made before anybody could see that.</summary>
    static bool IsUnnoticed(double madeAt) => madeAt - s_HeldBackUntil < c_Unnoticed && madeAt - LastPress < c_Reaction;

    /// <summary>Of several quick clicks only the first counts, if it has led to another screen or costs something.</summary>
    static bool IsDoubleClick(Selectable? on)
    {
        // Somebody may go through pages by one button, or back from one to the next by their arrows.
        bool goesOn = on == s_Counted.On || on is { LeadsBack: true } && s_Counted.On is { LeadsBack: true };
        return SincePress < c_DoubleClick && SinceCounted < (goesOn ? c_DoubleClick : c_Reaction) && (s_HasLedOn || NeedsReading(on));
    }

    /// <summary>For what has come up where the last press was: nobody can have read it.</summary>
    static bool IsUnread(Selectable? on) =>
        on != s_Counted.On && (SinceCounted < c_Reading || s_IsInHaste && SincePress < c_Haste) && NeedsReading(on);

    static bool NeedsReading(Selectable? on) => on != null && MustBeRead?.Invoke(on) == true;

    static Selectable? ButtonAt(Vector2 at) => Find(at)?.GetAbove<Selectable>();

    /// <summary>Has a button light up at the moment from which a press on it counts.</summary>
    static void ShowUnread()
    {
        Selectable? unread = null;
        if (Clock.RealTime - LastPress < c_Reading)
        {
            unread = ButtonAt(Vector2.Distance(Input.Mouse, s_LastPressAt) < c_SamePlace ? Input.Mouse : s_LastPressAt);
            if (!IsUnread(unread)) unread = null;
        }
        if (unread == s_Unread) return;
        s_Unread?.IsUnread = false;
        unread?.IsUnread = true;
        s_Unread = unread;
    }
}
