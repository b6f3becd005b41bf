using System.Numerics;

namespace Engine;

/// <summary>A key, or without one a mouse button, was pressed or let go.</summary>
/// <param name="At">Where the mouse was then.</param>
/// <param name="ByFinger">The mouse was a finger.</param>
public readonly record struct InputChange(bool Down, Key Key, MouseButton Button = default, Vector2 At = default, bool ByFinger = false);

/// <summary>What the device tells of its keyboard, mouse and fingers; positions are in pixels from the upper left corner.</summary>
public sealed class InputState
{
    readonly HashSet<(Key, MouseButton)> m_Changed = [];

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

    /// <summary>Text typed since the last frame, as an input method committed it.</summary>
    public string Typed = "";

    /// <summary>False while another window has the keyboard: nothing counts as held then.</summary>
    public bool Focused = true;

    /// <summary>
    /// Puts the changes over the present state. Each frame shows one change of a key or button at most, so a press counts that began and ended
    /// between two frames, the next one too, and each counts where it was made.
    /// </summary>
    internal void ShowChanges()
    {
        Tapped = false;
        m_Changed.Clear();
        while (Changes.TryPeek(out InputChange change) && m_Changed.Add((change.Key, change.Button)))
        {
            Changes.Dequeue();
            if (change.Key == Key.None) Show(change);
            else SetHeld(change.Key, change.Down);
        }
        // What has to wait for its turn is still as it was before: else a press would count now and then.
        foreach (InputChange later in Changes)
        {
            if (!m_Changed.Add((later.Key, later.Button))) continue;
            if (later.Key == Key.None) SetHeld(later.Button, !later.Down);
            else SetHeld(later.Key, !later.Down);
        }
    }

    void SetHeld(Key key, bool held)
    {
        if (held) Keys.Add(key);
        else Keys.Remove(key);
    }

    void SetHeld(MouseButton button, bool held)
    {
        switch (button)
        {
            case MouseButton.Left: Left = held; break;
            case MouseButton.Right: Right = held; break;
            case MouseButton.Middle: Middle = held; break;
        }
    }

    void Show(in InputChange change)
    {
        Mouse = change.At;
        Tapped |= change.ByFinger;
        SetHeld(change.Button, change.Down);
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
