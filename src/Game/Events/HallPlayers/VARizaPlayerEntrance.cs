namespace Game;

/// <summary>The lobby's way to the contest of the game hall's players: to the hall's own page, or without one to the game's.</summary>
[OutlivesLogin]
public class VARizaPlayerEntrance : ActivityBaseButton
{
    /// <summary>The hall's page. The version file may name it.</summary>
    public static string VARizaPlayerActivityUrl = "";

    public void OnClick()
    {
        if (VARizaPlayerActivityUrl.Length > 0) PlatformUtility.OpenURL(VARizaPlayerActivityUrl);
        else JumpModuleManager.Inst?.JumpModule(GameMessages.OpenModuleType.VARizaPlayerActivity);
    }

    protected override void OnCreated() =>
        LookDaily(() => TryShowButton(LocalPlayerDatabase.Settings?.qqBigGamePlayerTimeNew, LocalPlayerDatabase.Settings?.vaRizaGradeNew ?? 0, 0));
}
