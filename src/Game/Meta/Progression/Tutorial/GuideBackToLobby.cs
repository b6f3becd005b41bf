namespace Game;

/// <summary>Leaves the tutorial by a second click or escape soon after the first. How it is left is up to the graph.</summary>
public class GuideBackToLobby : Component
{
    /// <summary>Seconds in which the second click must follow.</summary>
    public float m_TimeInterval = 1;
    public string m_FsmBackEventName = "BACK TO LOBBY";

    float m_LastEscapeTime;
    int m_Counter;

    public void OnButtonClicked()
    {
        if (++m_Counter == 1)
        {
            UILobby.Current?.ShowTips(Localization.TipsBackToLobby);
            m_LastEscapeTime = Clock.Time;
        }
        else if (m_Counter == 2) InGameScene.Inst?.Owner.Get<StateGraph>()?.Send(m_FsmBackEventName);
    }

    protected override void OnCreated()
    {
        if (GameRuntimeMP.UnionMatchMode && !GameRuntimeMP.WitnessMode) Owner.SetActive(false);
    }

    protected override void OnFrame()
    {
        if (m_Counter >= 1 && Clock.Time - m_LastEscapeTime > m_TimeInterval) m_Counter = 0;
        if (!Input.Pressed(Key.Escape) || UILobby.Current?.CurrentPopup() != null) return;
        Input.Take(Key.Escape);
        OnButtonClicked();
    }
}
