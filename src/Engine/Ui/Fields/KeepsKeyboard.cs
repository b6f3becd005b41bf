namespace Engine;

/// <summary>One writes with what stands here, such as emoji or the button that sends: a press on it takes the focus from no input field.</summary>
public sealed class KeepsKeyboard : Component
{
    static KeepsKeyboard? s_Panel;

    /// <summary>Opened while writing, and closed by Escape before that leaves the field.</summary>
    public bool Panel;

    internal static bool IsPanelOpen => s_Panel is { Running: true };

    protected override void OnEnabled()
    {
        if (Panel) s_Panel = this;
    }
}
