namespace Game;

/// <summary>The lobby's way to the contest of the game hall's players, which has a page of its own.</summary>
[OutlivesLogin]
public class VARizaPlayerEntrance : ActivityBaseButton
{
    /// <summary>The version file names it; without one there is no way there.</summary>
    public static string VARizaPlayerActivityUrl = "";

    public void OnClick() => PlatformUtility.OpenURL(VARizaPlayerActivityUrl);

    protected override void OnStart()
    {
        if (VARizaPlayerActivityUrl.Length == 0) Hide();
        else TryShowButton(LocalPlayerDatabase.Settings?.qqBigGamePlayerTimeNew, LocalPlayerDatabase.Settings?.vaRizaGradeNew ?? 0, 0);
    }
}
