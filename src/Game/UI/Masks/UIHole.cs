namespace Game;

/// <summary>Cuts its rectangle out of each <see cref="UIHoleImage"/> below it. Presses inside reach what lies behind.</summary>
public class UIHole : Component, IHitFilter
{
    /// <summary>Whether the object's own graphic, such as a bright rim, is seen too.</summary>
    public bool m_ShowMaskGraphic = true;

    /// <summary>Half of the shorter side, or more, makes the ends round.</summary>
    public float m_CornerRadius = 36;

    public Graphic? graphic => Owner.Get<Graphic>();

    [System.Runtime.Serialization.IgnoreDataMember]
    public bool showMaskGraphic
    {
        get => m_ShowMaskGraphic;
        set
        {
            m_ShowMaskGraphic = value;
            ShowGraphic();
        }
    }

    public bool MaskEnabled() => Running && graphic is { Running: true };

    bool IHitFilter.Catches(Vector2 scenePoint) => !Owner.Contains(scenePoint);

    protected override void OnEnabled() => ShowGraphic();
    protected override void OnDisabled() => ShowGraphic();

    void ShowGraphic() => graphic?.TintTo(m_ShowMaskGraphic || !Running ? Color.White : Color.Clear, 0);
}
