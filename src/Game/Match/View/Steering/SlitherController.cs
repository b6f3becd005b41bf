namespace Game;

/// <summary>Client-side prediction: steers a drawn snake at once, without waiting for its server.</summary>
public class SlitherController : Component
{
    /// <summary>Seconds after which an even speed here is even on the server too.</summary>
    const float c_SettleSeconds = 0.5f;

    /// <summary>Whether its own model of speed and turning runs.</summary>
    public bool m_EnableLocalControl = true;
    public float m_LinearSpeedNormal = 2, m_LinearSpeedFast = 5, m_LinearAccelartion = 3;

    /// <summary>Radians a second that a snake of width 1 turns; wider ones turn slower.</summary>
    public float m_RotationFactorNormal = 2, m_RotationFactorFast = 3;

    /// <summary>With an arena's settings the snake turns exactly as in there, whatever the factors say: else each sync would jerk it back.</summary>
    public InGameSceneSPSettings? m_Arena;

    /// <summary>Boosting takes a score above this.</summary>
    public float m_MinAccelarateScore = 20;

    protected Vector2 m_TargetDirection;
    protected bool m_IsAccelarating;

    /// <summary>The own model's speed, for how long it has been even, and how much faster than that the server lets the snake go.</summary>
    float m_LinearSpeed, m_EvenFor, m_Pace = 1;
    Zavur_Uraz.InnerSceneParams? m_ArenaParams;

    public Slither Slither { get; private set; }
    public SlitherBody SlitherBody { get; private set; }

    public virtual void SetTargetDirection(Vector2 dir) => m_TargetDirection = dir;

    /// <summary>Asks for a boost, or no longer.</summary>
    public virtual void SetAccelarating(bool accelarating) => m_IsAccelarating = accelarating;
    public virtual Vector2 GetTargetDirection() => m_TargetDirection;

    /// <summary>Whether the snake boosts: asked for, and long enough.</summary>
    public virtual bool GetAccelarating() => m_IsAccelarating && Slither.Score > m_MinAccelarateScore;

    protected override void OnCreated()
    {
        (Slither, SlitherBody) = (Owner.Get<Slither>()!, Owner.Get<SlitherBody>()!);
        if (m_Arena != null) m_ArenaParams = LocalServerSP.ToArena(m_Arena.m_SceneParams, new Curve());
    }

    protected override void OnStart() => GoOn();

    /// <summary>Takes over the heading and the speed that the snake has.</summary>
    protected void GoOn()
    {
        if (SlitherBody.Speed != Vector2.Zero) m_TargetDirection = Vector2.Normalize(SlitherBody.Speed);
        m_LinearSpeed = SlitherBody.Speed.Length() / m_Pace;
    }

    protected override void OnFrame()
    {
        if (!m_EnableLocalControl || SlitherBody.Dead || SlitherBody.IsGameOver()) return;
        bool boost = GetAccelarating();
        m_LinearSpeed += Clock.Delta * (boost ? m_LinearAccelartion : -m_LinearAccelartion);
        m_LinearSpeed = Math.Clamp(m_LinearSpeed, m_LinearSpeedNormal, m_LinearSpeedFast);
        LearnPace(boost);
        SlitherBody.SetSpeed(Turned(m_LinearSpeed) * m_LinearSpeed * m_Pace);
        SlitherBody.Accelarating = boost;
    }

    /// <summary>Skills and modes hurry or slow a snake. One that was drawn at its usual speed would be pulled after its server all the time.</summary>
    void LearnPace(bool boost)
    {
        m_EvenFor = m_LinearSpeed == (boost ? m_LinearSpeedFast : m_LinearSpeedNormal) ? m_EvenFor + Clock.Delta : 0;
        if (m_EvenFor > c_SettleSeconds && Slither.HeadInfo is { } told && told.speed != Vector2.Zero) m_Pace = told.speed.Length() / m_LinearSpeed;
    }

    /// <summary>Where the snake heads after this frame, when it goes at a speed.</summary>
    protected Vector2 Turned(float speed)
    {
        float fast = Math.Clamp((speed - m_LinearSpeedNormal) / (m_LinearSpeedFast - m_LinearSpeedNormal), 0, 1);
        float width = Math.Max(SlitherBody.ArenaWidth, 0.01f);
        float turn = m_ArenaParams != null ? Zavur_Uraz.Scene.TurnSpeed(m_ArenaParams, width, fast) : float.Lerp(m_RotationFactorNormal, m_RotationFactorFast, fast) / width;
        if (GameRuntimeMP.BiohazardMode && InGameSceneMP.Inst?.PlayerNameInfo is { } own && GameRuntimeMP.IsInfected(own)) turn *= GameRuntimeMP.InfectedTurning;
        return Heading.Turned(SlitherBody.Speed, GetTargetDirection(), turn * Clock.Delta);
    }
}
