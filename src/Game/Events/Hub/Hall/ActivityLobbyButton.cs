using GameMessages;

namespace Game;

/// <summary>The lobby's door to the event hall. It is there while any of the hall's events runs, and lit while any of them is.</summary>
public class ActivityLobbyButton : Component
{
    public SceneObject m_RedPoint;

    List<ActivityLobby.Activity> m_Activities = [];

    /// <summary>How many windows are open.</summary>
    int m_ShowAmount;

    public void OnClicked() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.ActivityLobby);

    public void Setting() => m_Activities = [.. Enum.GetValues<ActivityLobby.ActivityType>().SelectMany(ActivityLobby.WindowsOf)
        .Where(static each => each.flag)];

    public void TryShowButton(int startTime, int endTime)
    {
        TimeWindow window = TimeWindow.Of(startTime, endTime, Includes.Begin);
        if (window.IsOver) return;
        if (window.IsAhead) this.After(startTime - UtcTimeStamp.Now, Show);
        else Show();
        this.After(endTime - UtcTimeStamp.Now, Hide);
    }

    public void Show() => Owner.SetActive(++m_ShowAmount > 0);
    public void Hide() => Owner.SetActive(--m_ShowAmount > 0);

    public void UpdateStatus()
    {
        if (ModuleStatusTip.Inst is { } states) m_RedPoint.SetActive(m_Activities.Exists(each => states.GetRedPoint(each.redPoint, each.moduleID)));
    }

    protected override void OnCreated()
    {
        Setting();
        foreach (ActivityLobby.Activity each in m_Activities)
            if (each.activityTime is { } time) TryShowButton(time.beginDate, time.endDate);
        Owner.SetActive(m_ShowAmount > 0);
    }

    protected override void OnStart()
    {
        UpdateStatus();
        UIScope life = new(this);
        life.Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, UpdateStatus);
        life.Listen(ref LocalPlayerDatabase.OnPlayerDiamondChanged, LocalPlayerDatabase.TryRefreshDiamondShootRedPoint);
    }
}
