namespace Game;

/// <summary>Shows one of several objects, by its place in the list. A state behind the last shows none, one below 0 the first.</summary>
public class UIStateItem : UIStateWidget
{
    public List<SceneObject?> m_Items = [];

    /// <summary>What the template shows, as long as nobody sets <see cref="State"/>.</summary>
    public int m_State;

    [NonSerialized] public bool m_Initialized;
    [NonSerialized] public Dictionary<SceneObject, SpriteRenderer?> m_SrDic = [];

    public override int State
    {
        get => m_State;
        set
        {
            if (m_Initialized && value == m_State) return;
            m_Initialized = true;
            m_State = Math.Clamp(value, 0, m_Items.Count);
            Hide();
            ActiveObject?.SetActive(true);
        }
    }

    public override IReadOnlyList<string> Looks => m_Names.Count > 0 ? m_Names : [.. m_Items.Select(static item => item?.Name ?? "")];

    /// <summary>None while the state is behind the last object.</summary>
    public SceneObject? ActiveObject => m_State >= 0 && m_State < m_Items.Count ? m_Items[m_State] : null;
    public Text? ActiveText => ActiveObject?.Get<Text>();

    public SpriteRenderer? ActiveSpriteRenderer
    {
        get
        {
            if (ActiveObject is not { } shown) return null;
            if (!m_SrDic.TryGetValue(shown, out SpriteRenderer? renderer)) m_SrDic[shown] = renderer = shown.Get<SpriteRenderer>();
            return renderer;
        }
    }

    public void ToggleState() => State = m_Items.Count > 0 ? (State + 1) % m_Items.Count : State + 1;

    /// <summary>Hides them all; the state stays.</summary>
    public void Hide()
    {
        foreach (SceneObject? item in m_Items) item?.SetActive(false);
    }

    public void Show() => State = m_State;
}
