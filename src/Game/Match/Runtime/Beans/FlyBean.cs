using GameMessages;

namespace Game;

/// <summary>A special bean. Its place is extrapolated by its speed and pulled to the server's, and it flies into the mouth that eats it.</summary>
public class FlyBean : Component
{
    public float m_BaseScale = 1;

    /// <summary>The part of the way to the server's place that it is pulled in a second.</summary>
    public float m_CorrectionFactor = 1;

    /// <summary>Seconds in which it grows when it comes, and shrinks when it goes without being eaten.</summary>
    public float m_StartScaleTweenDuration = 0.4f;

    /// <summary>Farther from its eater it is gone at once.</summary>
    public float m_MaxDevouredDistance = 2.5f;

    /// <summary>The flight's speed by its seconds, and the size by the part of the way that is left.</summary>
    public Curve m_DevouredSpeed = new((0, 4), (0.5f, 14)), m_DevouredScale = new((0, 0.35f), (1, 1));

    /// <summary>For when the own snake eats it.</summary>
    public Text? m_Text;
    public AudioItem? m_EatFlybeanSound;

    SlitherBody? m_DevouredTarget;
    float m_DevouredDistance;
    double m_BornTime, m_DevouredTime;
    bool m_Devoured;
    string m_Value = "";

    public FlyBeanInfo? beanInfo { get; private set; }
    public uint ID => beanInfo?.id ?? 0;

    Vector2 Place
    {
        get => Owner.Position.AsVector2();
        set => Owner.Position = new Vector3(value, 0);
    }

    public void Sync(FlyBeanInfo info)
    {
        if (beanInfo == null) (Place, Owner.Scale, m_BornTime) = (info.pos, Vector3.Zero, Clock.Time);
        if (m_Devoured && m_DevouredTarget == null) (m_Devoured, Place) = (false, info.pos);
        beanInfo = info;
    }

    /// <param name="target">None when the eater is out of sight, or the server only tells of the bean no more.</param>
    public void MarkDevoured(uint slitherId, SlitherBody? target)
    {
        if (m_DevouredTarget == null && target != null)
        {
            m_DevouredTarget = target;
            m_DevouredDistance = target.m_Head is { } head ? Vector2.Distance(Place, head.Position.AsVector2()) : 0;
            if (slitherId == InGameScene.Inst?.PlayerID) Celebrate();
        }
        if (!m_Devoured) (m_Devoured, m_DevouredTime) = (true, Clock.Time);
    }

    public void SetFlybeanValue(string value) => m_Value = value;

    protected override void OnFrame()
    {
        // In the frame of its birth it has no size yet, and would be taken for gone.
        if (beanInfo is not { } info || Clock.Time == m_BornTime) return;
        float size = Math.Clamp((float)(Clock.Time - m_BornTime) / m_StartScaleTweenDuration, 0, 1);
        if (m_Devoured) size *= DevouredMove();
        else
        {
            Vector2 ahead = InGameScene.Inst is { IsGameOver: true } ? Place : Place + info.speed * Clock.Delta;
            Place = Vector2.Lerp(ahead, info.pos, Math.Min(Clock.Delta * m_CorrectionFactor, 1));
        }
        if (size <= 0) PoolSpawner.DeSpawn(Owner);
        else Owner.Scale = new Vector3(size * m_BaseScale);
    }

    /// <summary>Answers how large it is by now; below 0 it is gone.</summary>
    float DevouredMove()
    {
        float time = (float)(Clock.Time - m_DevouredTime);
        if (!m_DevouredTarget.Alive()) return Math.Min(1, 1 - time / m_StartScaleTweenDuration);
        Vector2 place = Place;
        float? distance = BeanManager.FlyInto(m_DevouredTarget, ref place, m_DevouredSpeed.Evaluate(time), m_MaxDevouredDistance);
        Place = place;
        return distance is { } left ? m_DevouredScale.Evaluate(m_DevouredDistance > 0 ? Math.Clamp(left / m_DevouredDistance, 0, 1) : 0) : -1;
    }

    void Celebrate()
    {
        if (m_Text != null && InGameSysInfo.Inst is { } lines) PoolSpawner.Spawn(m_Text, lines.Owner).Value = m_Value;
        SoundManager.PlayOnce(m_EatFlybeanSound);
    }

    public void OnDeSpawn() => (m_Devoured, beanInfo, m_DevouredTarget) = (false, null, null);
}
