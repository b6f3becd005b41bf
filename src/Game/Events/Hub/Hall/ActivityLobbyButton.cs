using GameMessages;

namespace Game;

/// <summary>The lobby's door to the event hall. It is there while any of the hall's events runs, and lit while any of them is.</summary>
public class ActivityLobbyButton : Component
{
    public SceneObject m_RedPoint;

    /// <summary>Asked anew each time: with a new week come other settings.</summary>
    static IEnumerable<ActivityLobby.Activity> Activities =>
        Enum.GetValues<ActivityLobby.ActivityType>().SelectMany(ActivityLobby.WindowsOf).Where(static each => each.flag);

    public void OnClicked() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.ActivityLobby);

    public void UpdateStatus()
    {
        if (ModuleStatusTip.Inst is { } states) m_RedPoint.SetActive(Activities.Any(each => states.GetRedPoint(each.redPoint, each.moduleID)));
    }

    protected override void OnCreated()
    {
        UIScope life = new(this);
        life.Every(1, 1, UpdateUI);
        life.Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, UpdateStatus);
        life.Listen(ref LocalPlayerDatabase.OnPlayerDiamondChanged, LocalPlayerDatabase.TryRefreshDiamondShootRedPoint);
        UpdateUI();
    }

    protected override void OnStart() => UpdateStatus();

    void UpdateUI() => Owner.SetActive(Activities.Any(static each => each.IsRunning));
}
