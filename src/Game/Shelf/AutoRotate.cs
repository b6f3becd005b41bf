namespace Game;

/// <summary>Lets the own snake of an online match circle by itself, past its controller.</summary>
[Unused("For a scene that is to play by itself.")]
public class AutoRotate : Component
{
    public bool m_AutoRotate = true;

    /// <summary>Whether it boosts meanwhile.</summary>
    public bool m_Acc;

    /// <summary>Each step turns by this over π in radians, and comes so many seconds after the last.</summary>
    public float m_AngleInterval = 1.5f, m_UpdateSpan = 0.2f;

    float m_Angle;
    double m_LastStep;

    protected override void OnFrame()
    {
        if (!m_AutoRotate || Clock.RealTime <= m_LastStep + m_UpdateSpan) return;
        m_LastStep = Clock.RealTime;
        InGameSceneMP.Inst?.SendSlitherCmd(MathUtility.Direction(m_Angle / MathF.PI), m_Acc);
        m_Angle += m_AngleInterval;
        if (m_Angle > 360) m_Angle -= 360;
    }
}
