namespace Game;

/// <summary>Tells its owner which of several toggles is on. That only one is comes from the toggles' own group.</summary>
public class UIRadioButton : Component
{
    public Toggle[] m_ToggleButtons;

    /// <summary>Called with the place of the toggle that was switched on.</summary>
    [NonSerialized] public Delegates.IntCallback? m_OnToggleChange;

    public void SetToggleOn(int target)
    {
        if (target >= 0 && target < m_ToggleButtons.Length) m_ToggleButtons[target].IsOn = true;
    }

    /// <summary>The first one that is on; 0 too when none is.</summary>
    public int GetSelectedToggle() => Math.Max(0, Array.FindIndex(m_ToggleButtons, static toggle => toggle.IsOn));

    public void DetectOnToggle(bool val)
    {
        if (val) m_OnToggleChange?.Invoke(GetSelectedToggle());
    }

    protected override void OnEnabled()
    {
        foreach (Toggle toggle in m_ToggleButtons) this.WhileShown().Listen(toggle.ValueChanged, DetectOnToggle);
    }
}
