namespace Game;

/// <summary>Shows that a voice is being recorded, how loud it is and how much of its time is used; or that letting go will drop it.</summary>
public class UIRecordVolumeIndicator : Component
{
    public enum State { Activated, Cancelled }

    /// <summary>Ends the recording after its longest hold, for which the bar is full.</summary>
    public UIHoldButton m_Button;

    /// <summary>Filled as far as the voice is loud.</summary>
    public Image? m_Image;

    /// <summary>Turns the microphone's level into a share from 0 to 1.</summary>
    public float m_OneOverMaxThreshold = 1;
    public UIState<State> m_UIStateItem;
    public Image m_Progress;

    /// <summary>Seconds of each step of the bar.</summary>
    public float m_LastInterval = .09f;

    State m_State;
    float m_Volume;
    float m_CurrTimer;
    bool m_StartRecoring;

    [System.Runtime.Serialization.IgnoreDataMember]
    public float volume
    {
        get => m_Volume;
        set
        {
            m_Volume = Math.Clamp(m_OneOverMaxThreshold * value, 0, 1);
            m_Image?.FillAmount = m_Volume;
        }
    }

    public void Activate() => (m_State, m_StartRecoring) = (State.Activated, true);
    public void Cancel() => (m_State, m_StartRecoring) = (State.Cancelled, false);

    protected override void OnEnabled() => (m_StartRecoring, m_CurrTimer) = (false, 0);

    protected override void OnFrame()
    {
        m_UIStateItem.State = m_State;
        if (m_StartRecoring) m_CurrTimer = Math.Min(m_CurrTimer + Clock.Delta, m_Button.m_MaxHoldTime);
        m_Progress.FillAmount = MathF.Ceiling(m_CurrTimer / m_LastInterval) * m_LastInterval / m_Button.m_MaxHoldTime;
    }
}
