/*
 * Shows a confirm popup whose toggle is stored under the caller's key when OK is pressed. Callers
 * ask IsAutoConfirm first and skip the popup if it is true; otherwise SetMsg fills it, and both
 * buttons end in Close.
 */
namespace Game;

/// <summary>Asks before a dear turn, until somebody on this device says not to be asked again.</summary>
public class TurnTableConfirmUI : Component, IExample
{
    public Text m_TitleText, m_MsgText;
    public Toggle m_Toggle;

    string m_Key = "";
    VoidCallback? m_OKCallBack, m_CancelCallBack;

    public static bool IsAutoConfirm(string key) => Store.Get(key, 0) != 0;

    public void SetMsg(string title, string msg, string key, VoidCallback? okCallBack, VoidCallback? cancelCallBack)
    {
        m_TitleText.Value = title;
        m_MsgText.Value = msg;
        m_Key = key;
        (m_OKCallBack, m_CancelCallBack) = (okCallBack, cancelCallBack);
        m_Toggle.IsOn = false;
        m_Toggle.Owner.SetActive(!IsAutoConfirm(key));
    }

    public void OnClickOkBtn()
    {
        if (!IsAutoConfirm(m_Key)) Store.Set(m_Key, m_Toggle.IsOn ? 1 : 0);
        Close(m_OKCallBack);
    }

    public void OnClickCancelBtn() => Close(m_CancelCallBack);

    void Close(VoidCallback? then)
    {
        // Cleared before anything else runs, so a second press finds no callback, and a callback
        // that calls SetMsg again keeps its new ones.
        m_OKCallBack = m_CancelCallBack = null;
        Owner.Get<UIPopup>()?.GoBack();
        then?.Invoke();
    }

    void IExample.ShowExample() => SetMsg(Localization.MsgBoxTitle, StringUtility.Format(Localization.TipsConfirmTurnTable, 300), "Example", null, null);
}
