namespace Game;

/// <summary>Hides a logo for some time, such as a festival that has its own.</summary>
public class LoadingLogoCtrl : Component
{
    public SceneObject Logo;

    /// <summary>The logo is hidden between these times, in seconds since 1970.</summary>
    public int BeginTime, EndTime;

    protected override void OnCreated()
    {
        int now = UtcTimeStamp.LocalNow();
        Logo.SetActive(now <= BeginTime || now >= EndTime);
    }
}
