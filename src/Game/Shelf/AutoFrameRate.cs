namespace Game;

/// <summary>Saves power by drawing less often while nobody presses anything.</summary>
[Unused("A general part that no template needs so far.")]
public class AutoFrameRate : Component
{
    public int m_TargetFrameRate = 60, m_IdleFrameRate = 30;

    /// <summary>Seconds of real time until it counts as idle.</summary>
    public float m_TimeThreshold = 1;

    double m_LastOpTime;

    protected override void OnStart() => m_LastOpTime = Clock.RealTime;

    protected override void OnFrame()
    {
        if (Input.AnyHeld) m_LastOpTime = Clock.RealTime;
        bool idle = Clock.RealTime - m_LastOpTime > m_TimeThreshold;
        Application.FrameRate = idle ? m_IdleFrameRate : m_TargetFrameRate;
    }
}
