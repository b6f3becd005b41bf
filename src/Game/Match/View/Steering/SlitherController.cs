namespace Game;

/// <summary>Steers a drawn snake at once, without waiting for the server.</summary>
public class SlitherController : Component
{
    /// <summary>Whether its own model of speed and turning runs.</summary>
    public bool m_EnableLocalControl = true;
    public float m_LinearSpeedNormal = 2, m_LinearSpeedFast = 5, m_LinearAccelartion = 3;

    /// <summary>Radians a second that a snake of width 1 turns; wider ones turn slower.</summary>
    public float m_RotationFactorNormal = 2, m_RotationFactorFast = 3;

    /// <summary>Boosting takes a score above this.</summary>
    public float m_MinAccelarateScore = 20;

    protected Vector2 m_TargetDirection;
    protected bool m_IsAccelarating;

    public Slither Slither { get; private set; }
    public SlitherBody SlitherBody { get; private set; }

    public virtual void SetTargetDirection(Vector2 dir) => m_TargetDirection = dir;
    public virtual void SetAccelarating(bool accelarating) => m_IsAccelarating = accelarating;
    public virtual Vector2 GetTargetDirection() => m_TargetDirection;
    public virtual bool GetAccelarating() => m_IsAccelarating && Slither.Score > m_MinAccelarateScore;

    protected override void OnCreated() => (Slither, SlitherBody) = (Owner.Get<Slither>()!, Owner.Get<SlitherBody>()!);
}
