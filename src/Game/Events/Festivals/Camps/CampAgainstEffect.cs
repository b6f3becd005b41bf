namespace Game;

/// <summary>Acts out each charge: its score pops up, a trail flies to the camp's end of the bar, and the bar flashes.</summary>
public class CampAgainstEffect : Component
{
    /// <summary>The effects of one camp, which hide themselves when they are through.</summary>
    [Serializable]
    public class Look
    {
        public SceneObject trailEnd, trail, score, progressFX, progressFXG;
    }

    public Look m_Red = new(), m_Blue = new();
    public SceneObject m_TrailStart, m_ProgressTrans;
    public UIABBar m_ABBar;

    /// <summary>Lamps along the bar: plain, red, blue.</summary>
    public UIStateImage[] m_ChangableLights;
    public Animator m_ClockAnim;

    /// <summary>Seconds for which the flash of a normal and of a critical charge occupies the bar.</summary>
    public float m_ProgressTime, m_ProgressGTime;

    /// <summary>How far a trail may stray from the straight line, and how long it flies.</summary>
    public float m_Offset, m_TrailTime;
    public int m_NormalFontSize, m_CriticalFontSize;

    readonly Dictionary<SceneObject, List<SceneObject>> m_Pools = [];

    /// <summary>At most one flash waits, a critical one rather than a normal one.</summary>
    (Look Camp, bool Critical)? m_Waiting;
    bool m_IsProgressFXPlaying;

    public void PlayEffect(CampAgainstUI.Camp camp, CampAgainstUI.EnergyStruct info)
    {
        if (camp is not (CampAgainstUI.Camp.RED or CampAgainstUI.Camp.BLUE)) return;
        Look look = camp == CampAgainstUI.Camp.RED ? m_Red : m_Blue;
        ShowTrail(look, info.isCritical);

        SceneObject score = GetCachedFX(look.score, m_TrailStart);
        score.AnchoredPosition = new(Stray(), 0);
        Text text = score.GetBelow<Text>()!;
        text.FontSize = info.isCritical ? m_CriticalFontSize : m_NormalFontSize;
        text.Value = info.isCritical ? StringUtility.Format(Localization.CriticalAddScoreTips, info.energy, m_CriticalFontSize) : $"+{info.energy}";
    }

    public void StopEffect() => m_Waiting = null;

    /// <summary>The clock swings while the contest runs.</summary>
    public void UpdateContent()
    {
        if (!CampAgainstUI.IsRunning) m_ClockAnim.Stop();
        else if (!m_ClockAnim.Playing) m_ClockAnim.Play("Swing");
    }

    protected override void OnCreated() => m_ABBar.m_OnValueChanged += SetProgressEffect;

    protected override void OnDisabled()
    {
        (m_Waiting, m_IsProgressFXPlaying) = (null, false);
        foreach (SceneObject effect in m_Pools.Values.SelectMany(static pool => pool))
        {
            effect.KillTweens();
            effect.SetActive(false);
        }
    }

    float Stray() => (2 * Chance.Source.NextSingle() - 1) * m_Offset;

    SceneObject GetCachedFX(SceneObject template, SceneObject parent)
    {
        if (!m_Pools.TryGetValue(template, out List<SceneObject>? pool)) m_Pools[template] = pool = [];
        SceneObject? effect = pool.Find(static one => !one.ActiveSelf);
        if (effect == null) pool.Add(effect = template.Copy(parent));
        effect.SetActive(true);
        return effect;
    }

    void ShowTrail(Look look, bool critical)
    {
        SceneObject trail = GetCachedFX(look.trail, m_TrailStart);
        Vector3 end = new(m_TrailStart.ToLocal(look.trailEnd.ToScene(Vector2.Zero)), 0);
        trail.LocalPosition = Vector3.Zero;
        trail.MoveAlong([end / 2 + new Vector3(Stray(), Stray(), 0), end], m_TrailTime).OnComplete(() =>
        {
            trail.SetActive(false);
            if (m_Waiting == null || critical) m_Waiting = (look, critical);
            if (!m_IsProgressFXPlaying) ShowProgressFX();
        });
    }

    void ShowProgressFX()
    {
        m_IsProgressFXPlaying = m_Waiting != null;
        if (m_Waiting is not var (look, critical)) return;
        m_Waiting = null;
        GetCachedFX(critical ? look.progressFXG : look.progressFX, m_ProgressTrans);
        this.WhileShown().After(critical ? m_ProgressGTime : m_ProgressTime, ShowProgressFX);
    }

    /// <summary>The lamps stand evenly along the bar, and each takes the colour of its side.</summary>
    void SetProgressEffect(int red, int blue)
    {
        float split = red == 0 && blue == 0 ? .5f : red / ((float)red + blue);
        foreach ((int i, UIStateImage lamp) in m_ChangableLights.Index())
            lamp.State = (int)(CampAgainstUI.Winner != CampAgainstUI.Camp.NONE ? CampAgainstUI.Winner
                : (i + .5f) / m_ChangableLights.Length < split ? CampAgainstUI.Camp.RED : CampAgainstUI.Camp.BLUE);
    }
}
