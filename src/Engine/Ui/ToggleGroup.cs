namespace Engine;

/// <summary>Toggles of which one is on at a time.</summary>
public sealed class ToggleGroup : Component
{
    /// <summary>A click may switch off the one that is on.</summary>
    public bool AllowNone;

    internal readonly List<Toggle> Members = [];

    public Toggle? On => Members.Find(static toggle => toggle.IsOn);

    /// <summary>The one that is on can't be switched off by itself.</summary>
    internal bool Holds(Toggle toggle) => !AllowNone && Running && Members.Contains(toggle) && On == toggle;

    internal void SwitchOffOthers(Toggle on)
    {
        foreach (Toggle toggle in Members.ToArray())
        {
            if (toggle == on || !toggle.IsOn) continue;
            toggle.SetSilently(false);
            toggle.ValueChanged.Raise(false);
        }
    }
}
