using System.Numerics;

namespace Engine;

/// <summary>A key or mouse button was pressed or let go, or text was typed.</summary>
/// <param name="At">Where the mouse was then.</param>
/// <param name="ByFinger">The mouse was a finger.</param>
/// <param name="Text">As an input method committed it.</param>
public readonly record struct InputChange(
    bool Down = false, Key Key = Key.None, MouseButton? Button = null, Vector2 At = default, bool ByFinger = false, string? Text = null);

/// <summary>What the device tells of its keyboard, mouse and fingers; positions are in pixels from the upper left corner.</summary>
public sealed class InputState
{
    readonly HashSet<(Key, MouseButton?)> m_Changed = [];

    /// <summary>What changed since the last frame, in its order.</summary>
    public readonly Queue<InputChange> Changes = new();

    public readonly HashSet<Key> Keys = [];
    public Vector2 Mouse;
    public bool Left, Right, Middle;

    /// <summary>What moved and pressed the mouse in this frame was a finger, which may have gone again.</summary>
    public bool Tapped;

    /// <summary>Turns of the wheel since the last frame, up is positive.</summary>
    public float Wheel;
    public readonly List<(int Finger, Vector2 At)> Touches = [];

    /// <summary>Text typed in this frame.</summary>
    public string Typed = "";

    /// <summary>False while another window has the keyboard: nothing counts as held then.</summary>
    public bool Focused = true;

    /// <summary>Control is held, and makes commands of letters. Windows tells of AltGr, which writes, as Control and Alt.</summary>
    internal bool Commands =>
        (Keys.Contains(Key.LeftControl) || Keys.Contains(Key.RightControl)) && !Keys.Contains(Key.LeftAlt) && !Keys.Contains(Key.RightAlt);

    /// <summary>
    /// Puts the changes over the present state. Each frame shows one change of a key or button at most, so a press counts that began and ended
    /// between two frames, the next one too, and each counts where it was made.
    /// </summary>
    /// <param name="typing">A field takes the text of a frame before its keys, so that whatever follows a key has to wait for the next frame.</param>
    internal void ShowChanges(bool typing)
    {
        Tapped = false;
        // What has to wait for its turn is still as it was before: else a press would count now and then.
        m_Changed.Clear();
        foreach (InputChange change in Changes)
            if (m_Changed.Add((change.Key, change.Button))) SetHeld(change, !change.Down);
        m_Changed.Clear();
        while (Changes.TryPeek(out InputChange change))
        {
            bool writes = change.Text != null || typing && Writes(change.Key);
            if (!writes && !m_Changed.Add((change.Key, change.Button))) break;
            Changes.Dequeue();
            // Greek and Russian layouts send a command's letter too.
            if (!Commands) Typed += change.Text;
            SetHeld(change, change.Down);
            if (change.Button != null) (Mouse, Tapped) = (change.At, Tapped || change.ByFinger);
            if (typing && !writes) break;
        }
    }

    /// <summary>The key only writes, and what it writes comes as text of its own.</summary>
    bool Writes(Key key) => key is >= Key.A and <= Key.Pad9 or Key.Space or Key.LeftShift or Key.RightShift && !Commands;

    void SetHeld(in InputChange change, bool held)
    {
        if (!held) Keys.Remove(change.Key);
        else if (change.Key != Key.None) Keys.Add(change.Key);
        switch (change.Button)
        {
            case MouseButton.Left: Left = held; break;
            case MouseButton.Right: Right = held; break;
            case MouseButton.Middle: Middle = held; break;
        }
    }
}

public enum Key
{
    None, A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    D0, D1, D2, D3, D4, D5, D6, D7, D8, D9, Pad0, Pad1, Pad2, Pad3, Pad4, Pad5, Pad6, Pad7, Pad8, Pad9,
    Left, Right, Up, Down, Home, End, PageUp, PageDown, Space, Return, PadEnter, Escape, Tab, Back, Delete,
    LeftControl, RightControl, LeftShift, RightShift, LeftAlt, RightAlt,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
}
