using System.Globalization;

namespace Game;

/// <summary>Counts down the seconds of a voice message while it is played, beside a moving sign.</summary>
public class PlayAudioProgress : Component
{
    /// <summary>The sign's first picture is still, the others move.</summary>
    const int c_LastState = 3;

    public Text? m_TimeTxt;
    public UIStateImage? uIStateImage;

    /// <summary>Seconds between two counts; the sign moves three times as often.</summary>
    public float m_LastInterval = 1;

    [NonSerialized] public float m_MaxTime, m_CurrPlayTimer;
    [NonSerialized] public bool m_Playing;
    double m_LastTime, m_LastStateTime;
    int m_State = 1;

    public void Init(float maxTime) => m_MaxTime = maxTime;

    public void OnPlay()
    {
        m_Playing = true;
        m_CurrPlayTimer = m_MaxTime;
        m_LastTime = m_LastStateTime = Clock.Time;
    }

    public void OnStop()
    {
        m_Playing = false;
        m_CurrPlayTimer = m_MaxTime;
        Show(0);
        ShowTime();
    }

    protected override void OnEnabled() => m_Playing = false;
    protected override void OnStart() => Show(0);
    protected override void OnDisabled() => OnStop();

    protected override void OnFrame()
    {
        if (!m_Playing) return;
        if (Clock.Time - m_LastStateTime > m_LastInterval / 3)
        {
            m_LastStateTime = Clock.Time;
            Show(m_State);
            m_State = m_State % c_LastState + 1;
        }
        if (Clock.Time - m_LastTime <= m_LastInterval) return;
        m_LastTime = Clock.Time;
        m_CurrPlayTimer = Math.Max(0, m_CurrPlayTimer - m_LastInterval);
        ShowTime();
    }

    void Show(int state)
    {
        uIStateImage?.State = state;
    }

    void ShowTime()
    {
        m_TimeTxt?.Value = m_CurrPlayTimer.ToString(CultureInfo.InvariantCulture);
    }
}
