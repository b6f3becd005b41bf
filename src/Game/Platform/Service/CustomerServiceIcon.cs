using GameMessages;

namespace Game;

/// <summary>The lobby's way to those who help players. Its red point says that they have answered.</summary>
public class CustomerServiceIcon : ActivityBaseButton, IMenuEntry
{
    /// <summary>Their page for letters, if the version file names one.</summary>
    public static string m_CustomerServiceUrl = "";

    public SceneObject? m_RedPoint;

    public bool HasNews => LocalPlayerDatabase.Settings is { customerService: true } && ZhiChiCallback.Instance is { IsReceiveMessage: true };

    protected override void OnCreated()
    {
        ZhiChiCallback.OnNoticeChanged.Add(OnCallback);
        // The answer may have come during a match, or while the menu was folded.
        OnCallback(HasNews);
    }

    protected override void OnStart()
    {
        if (LocalPlayerDatabase.Settings?.customerService == true) Show();
        else Hide();
    }

    public void OnClick()
    {
        ZhiChiCallback.Instance?.UpdateState(false);
        ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.ConfirmogCustomerServiceUI, null, null, null);
    }

    public void OnCallback(bool state) => m_RedPoint?.SetActive(state);
}
