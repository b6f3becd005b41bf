namespace Game;

/// <summary>Moves a snake's points on along its last known way, until the next are heard.</summary>
[Unused("No match or mode shows it so far.")]
public class SlitherBodyPhysics : Component
{
    /// <summary>Seconds that a step takes at <see cref="m_LinearSpeedNormal"/>; at every speed it is equally long.</summary>
    public float m_PhysicsTimeStep = 0.1f, m_LinearSpeedNormal = 3;

    /// <summary>How much of the way to the point before it each point goes in a step.</summary>
    public float m_FrameStep = 0.8f;

    /// <summary>Seconds without news before the first step.</summary>
    public float m_SimulateDelay = 0.1f;

    SlitherBody m_Body;
    IList<Vector2>? m_Points;
    Vector2 m_Speed, m_LastHeadPosition;
    double m_LastPhysicsTime;
    bool m_PointsDirty;

    public void Sync(Vector2 head, Vector2 speed) => m_Speed = speed;

    public void Sync(IList<Vector2> body)
    {
        m_LastHeadPosition = body[0];
        m_Points = body;
        m_LastPhysicsTime = Clock.Time + m_SimulateDelay;
    }

    public void Sync(Vector2 speed, IList<Vector2> body)
    {
        m_Speed = speed;
        if (body.Count > 0) Sync(body);
        else m_LastPhysicsTime = Clock.Time + m_SimulateDelay;
    }

    /// <summary>Pulls every point towards the one before it.</summary>
    public void UpdateBodyPointsFrame()
    {
        if (m_Points is not { } points) return;
        for (int k = points.Count - 1; k > 0; k--) points[k] += (points[k - 1] - points[k]) * m_FrameStep;
        m_PointsDirty = true;
    }

    protected override void OnCreated() => m_Body = Owner.Get<SlitherBody>()!;

    protected override void OnFrame()
    {
        if (m_Body.Dead || InGameScene.Inst is { IsGameOver: true } || m_Points is not { Count: > 0 } points) return;
        if (InGameScene.Inst is { } scene && Vector2.DistanceSquared(points[0], scene.Center) > scene.Radius * scene.Radius - 1) return;
        if (Vector2.DistanceSquared(points[0], m_LastHeadPosition) > 2 * m_Body.m_MaxSnapDistnace) return;
        if (m_LastPhysicsTime == 0 || ILGameRuntimeSP.StandsStill) m_LastPhysicsTime = Clock.Time;
        float step = m_PhysicsTimeStep * m_LinearSpeedNormal / m_Speed.Length();
        if (Clock.Time - m_LastPhysicsTime > step)
        {
            int steps = (int)((Clock.Time - m_LastPhysicsTime) / step);
            for (int i = 0; i < steps; i++)
            {
                UpdateBodyPointsFrame();
                points[0] += m_Speed * step;
            }
            m_LastPhysicsTime += step * steps;
        }
        if (!m_PointsDirty) return;
        m_PointsDirty = false;
        m_Body.SetBody(points);
    }
}
