/*
 * Sends a remark about the player that ShowConfirmInfo was given, once the text fits the width.
 * Success shows a tip, tells the caller through its callback and closes the popup.
 */
using GameMessages;

namespace Game;

/// <summary>Asks for the private remark that lists show behind a followed player's name.</summary>
public class SetingLabelUI : UIEventListener, IConfirmDialog, IExample
{
    /// <summary>A Chinese character counts two.</summary>
    const int c_Widest = 12;

    public InputField m_InputField;

    uint m_RoleID;
    VoidCallback? m_OnSuccess;

    /// <summary>
    /// Data that is not a uint leaves the role ID at 0.
    /// </summary>
    public void ShowConfirmInfo(Confirmation info) => (m_RoleID, m_OnSuccess) = (info.Data as uint? ?? 0, info.OnSuccess);

    public override void OnEnterUI(int param)
    {
        m_InputField.Value = "";
        m_InputField.Focus();
    }

    public void NameTextCheck() => Fits();

    public void OnConfirm()
    {
        if (Fits()) Opening.OnceForPlayer(new HttpRequestChangeLabel { requestRoleID = m_RoleID, label = m_InputField.Value }, _ => OnSuccess());
    }

    /// <summary>
    /// Text that is too long is cut in the field, but the result is still false: OnConfirm sends
    /// nothing then, and the player has to confirm the shortened remark.
    /// </summary>
    bool Fits()
    {
        string kept = StringUtility.CutToWidth(m_InputField.Value, c_Widest);
        if (kept == m_InputField.Value) return true;
        UILobby.Current?.ShowTips(Localization.TipsNameTooLong);
        m_InputField.Value = kept;
        return false;
    }

    void OnSuccess()
    {
        UILobby.Current?.ShowTips(Localization.ChangeSuccess);
        m_OnSuccess.Raise();
        Owner.Get<UIPopup>()?.GoBack();
    }

    void IExample.ShowExample() => ExampleFriend.Fetch(Opening, friend => m_RoleID = friend.roleID);
}
