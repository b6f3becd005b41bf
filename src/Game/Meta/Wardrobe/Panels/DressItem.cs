namespace Game;

/// <summary>A cell of a <see cref="WardrobeDressPanel"/>: an ornament, wings or a tail pipe.</summary>
public class DressItem : Component
{
    public Image m_ItemIcon;
    public Text? m_NameText;

    /// <summary>By quality; the first state is for what isn't owned.</summary>
    public UIStateImage m_UIStateImage;
    public SceneObject m_UsingIcon, m_SelectKuang, m_NewIcon;

    protected WardrobeDressPanel? m_Panel;
    protected int m_SkinId;

    /// <summary>Null for an empty cell.</summary>
    public Adornment? Look { get; private set; }

    public void SetData(Adornment? look, int skinId, WardrobeDressPanel panel)
    {
        (Look, m_SkinId) = (look, skinId);
        m_Panel = panel;
        m_ItemIcon.Owner.SetActive(look != null);
        m_ItemIcon.Sprite = look?.Icon;
        m_NameText?.Value = look?.Name;
        m_NewIcon.SetActive(look?.IsUnseen == true);
        UpdateState();
        OnShown();
    }

    public virtual void OnClickItem()
    {
        if (Look != null) m_Panel?.Toggle(Look);
    }

    public virtual void UpdateState()
    {
        bool owned = Look?.IsOwned == true;
        m_UsingIcon.SetActive(Look?.IsWornBy(m_SkinId) == true);
        m_UIStateImage.State = owned || Look?.Type == AdornmentType.Decoration ? Look!.Quality : 0;
        m_ItemIcon.Grey = !owned;
    }

    /// <summary>The mark of what is new is shown once.</summary>
    protected virtual void OnShown()
    {
        if (Look is { IsUnseen: true }) Look.MarkSeen();
    }
}
