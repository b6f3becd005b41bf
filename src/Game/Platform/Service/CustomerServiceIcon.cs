using GameMessages;

namespace Game;

/// <summary>The lobby's way to those who help players. It is there when they have a page, and the server lets players in.</summary>
public class CustomerServiceIcon : ActivityBaseButton
{
    /// <summary>Their page; the version file names it.</summary>
    public static string m_CustomerServiceUrl = "";

    public void OnClick() => ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.ConfirmogCustomerServiceUI, null, null, null);

    protected override void OnStart()
    {
        if (m_CustomerServiceUrl.Length > 0 && LocalPlayerDatabase.Settings?.customerService == true) Show();
        else Hide();
    }
}
