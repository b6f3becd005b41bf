namespace Game;

/// <summary>Steers by a virtual joystick that appears below the finger, and shows the heading by an arrow.</summary>
public partial class SwipeController : TouchInputPointer
{
    public enum State { None, Moving }

    public SceneObject m_Container, m_Arrow, m_Swiper, m_SwiperHandle;
    public List<Params> m_Configs = [];

    [NonSerialized] public int m_CurrentConfigIndex;

    State m_State;

    /// <summary>The anchor that the finger pulls away from, in pixels; and where it may lie.</summary>
    Vector2 m_LastStayPos;
    AABB2D m_SwiperMovingLimit;

    /// <summary>The stick's place of rest.</summary>
    Vector2 m_SwiperOffset;
    CanvasGroup m_SwiperAlpha;
    Tween m_Fading;

    Params? Config => m_CurrentConfigIndex >= 0 && m_CurrentConfigIndex < m_Configs.Count ? m_Configs[m_CurrentConfigIndex] : null;

    protected override void OnCreated() => m_SwiperAlpha = m_Swiper.GetOrAdd<CanvasGroup>();

    protected override void OnStart()
    {
        GameSettings.Inst.OnSwiperChanged.Add(UpdateSetting);
        GameSettings.Inst.OnHandStatusChanged.Add(UpdateSetting);
        UpSetting();
    }

    /// <summary>The control comes back with a fresh anchor.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        m_Container.SetActive(false);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (Config is not { } config || InGameScene.Inst is not { IsGameOver: false }) return;
        if (PlayerController.Inst is not { } player || GameRuntimeMP.WitnessMode)
        {
            m_Container.SetActive(false);
            return;
        }
        if (!m_Container.ActiveSelf)
        {
            ResetState();
            ResetSwiperAnchor();
            m_Arrow.SetActive(false);
            m_Container.SetActive(true);
        }
        if (PointerPressing || PointerUp) UpdateInput(config, player);
    }

    void UpdateInput(Params config, PlayerController player)
    {
        Vector2 finger = PointerPosition;
        float longer = Math.Max(ScreenSize.X, ScreenSize.Y), farthest = longer * config.m_RadiusLimit;
        if (!config.m_AllFixPosition) m_SwiperMovingLimit = MovingLimit(config);
        bool inside = !config.m_AllFixPosition && m_SwiperMovingLimit.Contains(finger);
        if (m_State == State.None)
        {
            m_State = State.Moving;
            // Behind the finger, so that the snake first goes on as it did.
            m_LastStayPos = config.m_AllFixPosition ? m_SwiperOffset / Owner.Size * ScreenSize
                : inside ? finger - longer * config.m_InitRadius * Unit(player.GetTargetDirection())
                : Vector2.Clamp(finger, m_SwiperMovingLimit.Min, m_SwiperMovingLimit.Max);
        }
        else if (inside && !config.m_FixPosition && Vector2.Distance(finger, m_LastStayPos) > farthest)
            m_LastStayPos = finger - farthest * Unit(finger - m_LastStayPos);
        Vector2 delta = finger - m_LastStayPos;
        if (delta.Length() > farthest) delta *= farthest / delta.Length();
        if (delta != Vector2.Zero) player.SetTargetDirection(Vector2.Normalize(delta));
        UpdateArrow(config, delta);
        UpdateSwiper(config, delta);
        if (PointerDown) ShowSwiper(config.m_HideSwiperOnUp, config.m_ShowSwiperOnUp, config);
        if (!PointerUp) return;
        ShowSwiper(config.m_ShowSwiperOnUp, config.m_HideSwiperOnUp, config);
        ResetState();
    }

    /// <summary>The part of the screen where the stick is seen as a whole.</summary>
    AABB2D MovingLimit(Params config)
    {
        Vector2 edge = 0.5f * m_Swiper.Size / Owner.Size, size = new(config.m_MovingWLimit, config.m_MovingHLimit);
        if (GameSettings.Inst.HandStatus) edge.X = 1 - edge.X - size.X;
        return new AABB2D(edge * ScreenSize, (edge + size) * ScreenSize);
    }

    static Vector2 Unit(Vector2 direction) => direction == Vector2.Zero ? Vector2.UnitX : Vector2.Normalize(direction);

    void ResetState()
    {
        m_State = State.None;
        if (Config is { m_HideSwiperOnUp: false }) ResetSwiperAnchor();
    }

    /// <summary>Settings come a moment later, when the screen that changed them has closed.</summary>
    void UpdateSetting() => this.After(0.3f, UpSetting);

    void UpSetting()
    {
        m_CurrentConfigIndex = (int)GameSettings.Inst.SwiperType;
        if (Config is not { } config) return;
        m_SwiperOffset = config.m_DefaultSwiperOffset;
        if (GameSettings.Inst.HandStatus) m_SwiperOffset.X = Owner.Size.X - m_SwiperOffset.X;
        m_State = State.None;
        ResetSwiperAnchor();
    }
}
