namespace Game;

/// <summary>Says what a player is doing; during a match it is a button to watch it.</summary>
public class ActionStatusUI : Component
{
    public enum Activity { Idle, Playing }

    public UIState<Activity> m_ButtonStatus;
    public Text m_StateText, m_BattleText;
    public SceneObject m_OnlineMark;

    [NonSerialized] public uint m_ID;

    /// <summary>A state above 0 is a match.</summary>
    public void UpdateActionStatus(uint uid, int state, string txt)
    {
        m_ID = uid;
        m_ButtonStatus.State = state > 0 ? Activity.Playing : Activity.Idle;
        m_StateText.Value = m_BattleText.Value = txt;
    }

    public void ShowOnline(bool online) => m_OnlineMark.SetActive(online);
    public void OnClickWitness() => FriendsMatch.Watch(m_ID);
}
