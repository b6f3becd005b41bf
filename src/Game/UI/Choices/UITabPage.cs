namespace Game;

/// <summary>Tabs of which one is selected. A click changes the selection with its animations, code changes it at once.</summary>
public class UITabPage : Component
{
    public List<UITabButton> m_Buttons;

    /// <summary>Selected as long as nothing else is.</summary>
    public int m_DefaultTabIndex;
    public Signal OnTabChanged = new();

    [NonSerialized] public int m_SelectedIndex = -1;
    [NonSerialized] public UITabButton? m_SelectedButton;

    public int GetSelectedTabIndex() => m_SelectedIndex;

    public void AddTab(UITabButton button)
    {
        button.Initialize(this);
        button.m_TabContent?.SetActive(false);
        m_Buttons.Add(button);
    }

    /// <summary>Makes these buttons the only tabs, each with its caption and what it shows, and selects the first.</summary>
    public void Fill(List<UITabButton> buttons, Func<int, (string? Text, SceneObject Content)> tab)
    {
        m_Buttons.Clear();
        Reset();
        foreach ((int i, UITabButton button) in buttons.Index())
        {
            (string? text, button.m_TabContent) = tab(i);
            button.m_TextNormal?.Value = text ?? "";
            button.m_TextSelected?.Value = text ?? "";
            AddTab(button);
        }
        SetSelectedTabIndex(0);
    }

    /// <summary>Selects a tab, or the next one after it that is there.</summary>
    public void SetSelectedTabIndex(int idx)
    {
        int found = FindActiveTabIndex(idx);
        if (found == m_SelectedIndex) return;
        m_SelectedIndex = found;
        UpdateSelectionState();
        OnTabChanged.Raise();
    }

    /// <summary>The first from this one on whose button is switched on; -1 when none is.</summary>
    public int FindActiveTabIndex(int idx) => idx < 0 || idx >= m_Buttons.Count ? -1 : m_Buttons.FindIndex(idx, static button => button.Owner.ActiveSelf);

    public void UpdateSelectionState()
    {
        if (m_Buttons.Count == 0) return;
        m_SelectedIndex = FindActiveTabIndex(m_SelectedIndex);
        m_SelectedButton = m_SelectedIndex < 0 ? null : m_Buttons[m_SelectedIndex];
        if (m_SelectedButton == null)
        {
            m_SelectedIndex = Math.Clamp(m_DefaultTabIndex, 0, m_Buttons.Count - 1);
            m_SelectedButton = m_Buttons[m_SelectedIndex];
            OnTabChanged.Raise();
        }
        UITweenManager? manager = UILobby.Current?.TweenManager;
        manager?.PushDisableTweening(true);
        ShowSelection();
        manager?.PopDisableTweening();
    }

    public void OnTabButtonClicked(UITabButton button)
    {
        if (button == m_SelectedButton) return;
        m_SelectedButton = button;
        m_SelectedIndex = m_Buttons.IndexOf(button);
        DoTabSelect();
    }

    public void DoTabSelect()
    {
        ShowSelection();
        OnTabChanged.Raise();
    }

    /// <summary>Forgets the selection, whatever the buttons show.</summary>
    public void Reset() => (m_SelectedIndex, m_SelectedButton) = (-1, null);

    /// <summary>For a page that is opened again: the default tab is selected once more, as at the first time.</summary>
    public void BeginVisit()
    {
        if (m_Buttons.Count == 0) return;
        UITweenManager? manager = UILobby.Current?.TweenManager;
        manager?.PushDisableTweening(true);
        HideSelected();
        manager?.PopDisableTweening();
        if (Running) UpdateSelectionState();
    }

    public void HideSelected()
    {
        if (m_SelectedButton.Alive()) m_SelectedButton.Select(false);
        Reset();
    }

    protected override void OnCreated()
    {
        foreach (UITabButton button in m_Buttons) button.Initialize(this);
    }

    protected override void OnEnabled() => UpdateSelectionState();

    void ShowSelection()
    {
        foreach (UITabButton button in m_Buttons)
            if (button != m_SelectedButton) button.Select(false);
        if (m_SelectedButton.Alive()) m_SelectedButton.Select(true);
    }
}
