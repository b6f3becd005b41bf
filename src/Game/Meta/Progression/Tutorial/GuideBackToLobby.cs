namespace Game;

/// <summary>Leaves the tutorial. How it is left is up to the graph.</summary>
public class GuideBackToLobby : LeaveButton
{
    public override void OnButtonClicked()
    {
        if (++m_Counter == 1) AskForSecondClick(Localization.TipsBackToLobby);
        else if (m_Counter == 2) InGameScene.Inst?.Owner.Get<StateGraph>()?.Send(m_FsmBackEventName);
    }
}
