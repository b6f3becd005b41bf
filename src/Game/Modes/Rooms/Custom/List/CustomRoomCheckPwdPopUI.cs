namespace Game;

/// <summary>Asks for a room's password. Whoever opened it checks that.</summary>
public class CustomRoomCheckPwdPopUI : UIEventListener
{
    public InputField m_PwdInput;
    [NonSerialized] public ObjectCallback<string>? m_CheckPwdCallback;

    public override void OnEnterUI(int param)
    {
        (m_PwdInput.Value, m_CheckPwdCallback) = ("", null);
        m_PwdInput.Focus();
    }

    public void CheckPassword()
    {
        m_CheckPwdCallback?.Invoke(m_PwdInput.Value);
        Owner.Get<UIPopup>()?.GoBack();
    }
}
