namespace Engine;

/// <summary>On or off; a click changes it. In a group only one is on.</summary>
public class Toggle : Selectable, IPointerClick
{
    bool m_IsOn;
    ToggleGroup? m_Group;

    /// <summary>Told of each change, also of those that code makes.</summary>
    public Signal<bool> ValueChanged = new();

    /// <summary>Shown while it is on.</summary>
    public SceneObject? Mark;

    /// <summary>Shown while it is off.</summary>
    public SceneObject? OffMark;

    public bool IsOn
    {
        get => m_IsOn;
        set
        {
            if (m_IsOn == value || !value && m_Group.Alive() && m_Group.Holds(this)) return;
            SetSilently(value);
            if (value && m_Group.Alive()) m_Group.SwitchOffOthers(this);
            if (Created) ValueChanged.Raise(value);
        }
    }

    /// <summary>The group of the parent, unless another was set.</summary>
    public ToggleGroup? Group
    {
        get => m_Group;
        set
        {
            m_Group?.Members.Remove(this);
            m_Group = value;
            if (Running) Join();
        }
    }

    /// <summary>Changes it without telling anybody.</summary>
    public void SetSilently(bool on)
    {
        m_IsOn = on;
        ShowMarks();
    }

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (!IsInteractable) return;
        TellClicked();
        IsOn = !m_IsOn;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ShowMarks();
        Join();
    }

    protected override void OnDestroyed() => m_Group?.Members.Remove(this);

    void Join()
    {
        m_Group ??= Owner.Parent?.Get<ToggleGroup>();
        if (!m_Group.Alive() || m_Group.Members.Contains(this)) return;
        m_Group.Members.Add(this);
        if (m_IsOn) m_Group.SwitchOffOthers(this);
    }

    void ShowMarks()
    {
        Mark?.SetActive(m_IsOn);
        OffMark?.SetActive(!m_IsOn);
    }
}
