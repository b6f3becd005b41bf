using System.Numerics;

namespace Engine;

public enum MouseButton { Left, Right, Middle }

/// <summary>A finger on the screen; without a touch screen the left mouse button is finger 0.</summary>
/// <param name="Position">In pixels from the lower left corner of the screen.</param>
/// <param name="Moved">Since the last frame.</param>
public readonly record struct Touch(int Finger, Vector2 Position, Vector2 Moved);

/// <summary>Keys and pointers as they are in this frame. While a text is being typed, the keys that edit it count as not held.</summary>
public static class Input
{
    static readonly InputState s_State = new();
    static readonly HashSet<Key> s_Before = [];
    static readonly List<Touch> s_Touches = [], s_TouchesBefore = [];
    static uint s_Buttons, s_ButtonsBefore;

    public static bool Held(Key key) => s_State.Keys.Contains(key) && !(Typing && Edits(key));
    public static bool Pressed(Key key) => Held(key) && !s_Before.Contains(key);
    public static bool Released(Key key) => !Held(key) && s_Before.Contains(key);

    /// <summary>Some key went down in this frame.</summary>
    public static bool AnyPressed => !s_State.Keys.IsSubsetOf(s_Before);

    public static bool Held(MouseButton button) => (s_Buttons >> (int)button & 1) != 0;
    public static bool Pressed(MouseButton button) => Held(button) && (s_ButtonsBefore >> (int)button & 1) == 0;
    public static bool Released(MouseButton button) => !Held(button) && (s_ButtonsBefore >> (int)button & 1) != 0;

    /// <summary>Any key, mouse button or finger.</summary>
    public static bool AnyHeld => s_State.Keys.Count > 0 || s_Buttons != 0 || s_Touches.Count > 0;

    /// <summary>In pixels from the lower left corner of the screen.</summary>
    public static Vector2 Mouse { get; private set; }

    /// <summary>When the presses of this frame were made, in real time and at the earliest: one that has opened a screen may have taken long.</summary>
    public static double PressedAt { get; private set; }

    /// <summary>Turns of the wheel in this frame, up is positive.</summary>
    public static float Wheel => s_State.Wheel;

    /// <summary>Text typed in this frame.</summary>
    public static string Typed => s_State.Typed;

    public static IReadOnlyList<Touch> Touches => s_Touches;

    /// <summary>The player touched the screen last, and hasn't taken the mouse since.</summary>
    public static bool ByFinger { get; private set; }

    /// <summary>A field takes the keys that edit text.</summary>
    internal static bool Typing
    {
        get;
        set
        {
            field = value;
            Renderer.Device.TakesText = value;
        }
    }

    /// <summary>False while another window has the keyboard.</summary>
    public static bool HasFocus => s_State.Focused;
    internal static bool Fingers { get; private set; }

    internal static void Read()
    {
        s_Before.Clear();
        foreach (Key key in s_State.Keys) s_Before.Add(key);
        s_ButtonsBefore = s_Buttons;
        s_TouchesBefore.Clear();
        s_TouchesBefore.AddRange(s_Touches);
        bool hadFocus = s_State.Focused;

        s_State.Typed = "";
        // Presses that came together are told one a frame, and were all made before the first.
        if (s_State.Changes.Count == 0) PressedAt = Clock.RealTimeBefore;
        Renderer.Device.Read(s_State);
        // Another window gets the release of whatever was held when this one lost the keyboard.
        if (!s_State.Focused)
        {
            s_State.Keys.Clear();
            s_State.Touches.Clear();
            // An input method may commit its text as it goes.
            while (s_State.Changes.TryDequeue(out InputChange change)) s_State.Typed += change.Text;
            s_State.Left = s_State.Right = s_State.Middle = false;
        }
        s_State.ShowChanges(Typing);
        // A key that was pressed in another window is no press here.
        if (!hadFocus) s_Before.UnionWith(s_State.Keys);
        Vector2 mouseBefore = Mouse;
        s_Buttons = (s_State.Left ? 1u : 0) | (s_State.Right ? 2u : 0) | (s_State.Middle ? 4u : 0);
        Mouse = Up(s_State.Mouse);

        s_Touches.Clear();
        Fingers = s_State.Touches.Count > 0;
        foreach (var (finger, at) in s_State.Touches) AddTouch(finger, Up(at));
        if (!Fingers && s_State.Left) AddTouch(0, Mouse);
        ByFinger = Fingers || s_State.Tapped || ByFinger && s_Buttons == 0 && Mouse == mouseBefore;
    }

    internal static void Reset() => ByFinger = false;

    /// <summary>Nobody else sees this press.</summary>
    public static void Take(Key key) => s_Before.Add(key);

    /// <summary>Whether a key is held, for the field that is being typed into.</summary>
    internal static bool HeldForText(Key key) => s_State.Keys.Contains(key);
    internal static bool PressedForText(Key key) => HeldForText(key) && !s_Before.Contains(key);

    /// <summary>Letters are commands to that field now, such as Control with C.</summary>
    internal static bool Commands => s_State.Commands;

    static bool Edits(Key key) => key is >= Key.A and <= Key.Space or Key.Back or Key.Delete;

    static void AddTouch(int finger, Vector2 at)
    {
        Vector2 before = at;
        foreach (Touch touch in s_TouchesBefore)
            if (touch.Finger == finger) before = touch.Position;
        s_Touches.Add(new Touch(finger, at, at - before));
    }

    /// <summary>Devices count from the upper left corner, the game upwards everywhere.</summary>
    static Vector2 Up(Vector2 pixel) => pixel with { Y = Renderer.Device.Screen.Height - pixel.Y };
}
