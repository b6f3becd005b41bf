/*
 * Opens through the lobby in two steps: Show keeps the callback, then the caller sets title and
 * text with SetMessage.
 */
namespace Game;

/// <summary>Explains something in the caller's own words.</summary>
public class CommonHelpUI : Component, IExample
{
    public Text m_Title, m_Text;

    [NonSerialized] public VoidCallback? onCloseCallBack;

    /// <summary>Opens it, still without its words.</summary>
    public static CommonHelpUI? Show(CommonHelpUI popup, VoidCallback? onClose)
    {
        // Null when nothing opened; the callback is then dropped, and the caller must check before
        // setting the words.
        CommonHelpUI? shown = UILobby.Show<CommonHelpUI>(popup.Owner);
        shown?.onCloseCallBack = onClose;
        return shown;
    }

    public void SetMessage(string title, string text) => (m_Title.Value, m_Text.Value) = (title, text);

    public void Close()
    {
        // Runs while the popup is still open.
        onCloseCallBack?.Invoke();
        Owner.Get<UIPopup>()?.GoBack();
    }

    void IExample.ShowExample() => SetMessage("活动说明", "每天来玩一局，就能领到一份小礼物。");
}
