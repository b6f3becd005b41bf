/*
 * Opens the national day's page from the lobby, and gives its base class the event's window and
 * grade and whether the module's state has something waiting.
 */
using GameMessages;

namespace Game;

/// <summary>The lobby's way to the national day.</summary>
public class NationalDayActivityIcon : EventDoor
{
    public void OnClicked() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.NationalDayActivity);

    protected override (ActivityTime?, int) Gate(HttpResponseSettings settings) => (settings.NationalDayActivityTime, settings.nationalDayActivityGrade);
    protected override bool HasNews(ModuleStatusTip states) => states.GetRedPoint(ModuleType.NATIONAL_DAY_ACTIVITY, 0);
}
