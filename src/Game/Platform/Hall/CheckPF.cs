namespace Game;

/// <summary>Shows the membership badge of the platform that the player logged in with.</summary>
public class CheckPF : Component
{
    public SceneObject BlueVip, YellowVip;

    protected override void OnStart()
    {
        BlueVip.SetActive(LocalPlayerDatabase.LoginPlatformID == GameMessages.PlatformID.VARiza);
        YellowVip.SetActive(LocalPlayerDatabase.LoginPlatformID == GameMessages.PlatformID.QQZone);
    }
}
