/*
 * Names the thing to be used up and runs the caller's callback only when the player confirms.
 */
using GameMessages;

namespace Game;

/// <summary>Asks before something is used up. It is told that thing's name.</summary>
public class ConfirmConsume : Component, IConfirmDialog, IExample
{
    public Text m_ConsumeTxt;

    VoidCallback? m_OnConfirm;

    public void ShowConfirmInfo(Confirmation info) =>
        (m_ConsumeTxt.Value, m_OnConfirm) = (StringUtility.Format(Localization.ConfirmConsume, $"{info.Data}"), info.OnSuccess);

    public void Confirm()
    {
        // Taken and cleared before closing, so a second press finds nothing left to run.
        VoidCallback? then = m_OnConfirm;
        m_OnConfirm = null;
        Owner.Get<UIPopup>()?.GoBack();
        then?.Invoke();
    }

    void IExample.ShowExample() => ShowConfirmInfo(new(ConfirmType.ConfirmConsume, Localization.WishFruit, null, null, null));
}
