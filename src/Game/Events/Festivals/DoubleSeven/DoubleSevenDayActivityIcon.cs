/*
 * Opens the festival's page from the lobby and wears a mark until it is first pressed. A stored
 * preference remembers that press: OnStart reads it and OnClicked writes it. The overrides give
 * EventDoor the event's window, grade and news.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The lobby's way to the lovers' festival. It is marked as new until it was first pressed.</summary>
public class DoubleSevenDayActivityIcon : EventDoor
{
    const string KEY_DOUBLESEVENDAY_NEW = "KEY_DOUBLESEVENDAY_NEW";

    public SceneObject m_Tips;

    public void OnClicked()
    {
        ReportClickEvent("60");
        JumpModuleManager.Inst?.JumpModule(OpenModuleType.DoubleSevenDayActivity);
        // Must come before the mark is hidden, since a hidden mark means that there is nothing to
        // store.
        if (m_Tips.ActiveSelf) SetPrefValue(KEY_DOUBLESEVENDAY_NEW, true);
        m_Tips.SetActive(false);
    }

    protected override (ActivityTime?, int) Gate(HttpResponseSettings settings) => (settings.doubleSevenDayActivityTime, settings.doubleSevenDayGrade);
    protected override bool HasNews(ModuleStatusTip states) => states.GetRedPoint(ModuleType.DOUBLE_SEVEN_DAY_ACTIVITY, 0);
    protected override void OnStart() => m_Tips.SetActive(!GetPrefValue(KEY_DOUBLESEVENDAY_NEW));
}
