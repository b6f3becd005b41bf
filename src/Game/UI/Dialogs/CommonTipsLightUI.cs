/*
 * Opens through the lobby with text and callback set in one call; its button runs the callback,
 * then goes back.
 */
namespace Game;

/// <summary>A short message with one button.</summary>
public class CommonTipsLightUI : Component, IExample
{
    public Text CommonText;

    [NonSerialized] public VoidCallback? OnConfirmCallBack;

    public static CommonTipsLightUI? Show(CommonTipsLightUI popup, string tipsText, VoidCallback? onConfirm)
    {
        CommonTipsLightUI? shown = UILobby.Show<CommonTipsLightUI>(popup.Owner);
        // When nothing opened, the callback isn't kept and the caller gets null.
        if (shown != null) (shown.CommonText.Value, shown.OnConfirmCallBack) = (tipsText, onConfirm);
        return shown;
    }

    public void OnClickConfirm()
    {
        OnConfirmCallBack?.Invoke();
        Owner.Get<UIPopup>()?.GoBack();
    }

    void IExample.ShowExample() => CommonText.Value = "奖励已经放进背包了";
}
