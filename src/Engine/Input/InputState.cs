using System.Numerics;

namespace Engine;

/// <summary>What the device tells of its keyboard, mouse and fingers; positions are in pixels from the upper left corner.</summary>
public sealed class InputState
{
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
}

public enum Key
{
    None, A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    D0, D1, D2, D3, D4, D5, D6, D7, D8, D9, Pad0, Pad1, Pad2, Pad3, Pad4, Pad5, Pad6, Pad7, Pad8, Pad9,
    Left, Right, Up, Down, Home, End, PageUp, PageDown, Space, Return, PadEnter, Escape, Tab, Back, Delete,
    LeftControl, RightControl, LeftShift, RightShift, LeftAlt, RightAlt,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
}
