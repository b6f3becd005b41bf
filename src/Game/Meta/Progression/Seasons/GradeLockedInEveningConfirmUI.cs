namespace Game;

/// <summary>Asks whether to play although no grades are won at this hour. Closing it in any way is a no.</summary>
public class GradeLockedInEveningConfirmUI : UIEventListener, IExample
{
    [OutlivesLogin] public static bool CanWarning = true;

    public Text m_ContentText, m_YesText, m_NoText;
    public Toggle m_Toggle;

    VoidCallback? m_OnYesCallback, m_OnNoCallback;

    public void SetInfo(string msg, string yesMsg, string noMsg, VoidCallback? onYes, VoidCallback? onNo)
    {
        (m_ContentText.Value, m_YesText.Value, m_NoText.Value) = (msg, yesMsg, noMsg);
        (m_OnYesCallback, m_OnNoCallback) = (onYes, onNo);
    }

    /// <summary>Answered questions close: one that stood over the lobby after a failed entry couldn't be answered again.</summary>
    public void OnYes()
    {
        CanWarning = !m_Toggle.IsOn;
        m_OnNoCallback = null;
        OnNo();
        Events.Take(ref m_OnYesCallback).Raise();
    }

    public void OnNo() => Owner.Get<UIPopup>()?.GoBack();

    public override void OnExitUI() => Events.Take(ref m_OnNoCallback).Raise();

    void IExample.ShowExample() => SetInfo(Localization.TipsForbidHornorPlayerLevelup, Localization.MsgBoxEnterInGame, Localization.MsgBoxCancel, null, null);
}
