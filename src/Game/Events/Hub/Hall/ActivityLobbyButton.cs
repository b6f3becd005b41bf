using GameMessages;

namespace Game;

/// <summary>The lobby's door to the event hall. It is there while any of the hall's events runs, and lit while any of them is.</summary>
public class ActivityLobbyButton : Component
{
    public SceneObject m_RedPoint;

    List<ActivityLobby.Activity> m_Activities = [];

    public void OnClicked() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.ActivityLobby);

    /// <summary>Asked anew each second: with a new week come other settings.</summary>
    public void Setting() => m_Activities = [.. Enum.GetValues<ActivityLobby.ActivityType>().SelectMany(ActivityLobby.WindowsOf)
        .Where(static each => each.flag)];

    public void TryShowButton(int startTime, int endTime)
    {
        if (TimeWindow.Of(startTime, endTime, Includes.Begin).IsOpen) Show();
    }

    public void Show() => Owner.SetActive(true);
    public void Hide() => Owner.SetActive(false);

    public void UpdateStatus()
    {
        if (ModuleStatusTip.Inst is { } states) m_RedPoint.SetActive(m_Activities.Exists(each => states.GetRedPoint(each.redPoint, each.moduleID)));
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

    void UpdateUI()
    {
        Setting();
        if (!m_Activities.Exists(static each => each.IsRunning)) Hide();
        foreach (ActivityLobby.Activity each in m_Activities)
            if (each.activityTime is { } time) TryShowButton(time.beginDate, time.endDate);
    }
}
