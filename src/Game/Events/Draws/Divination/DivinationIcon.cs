/*
 * Leads from the lobby to the divination activity on a click, and gives its base class the event's
 * time, grade and red point.
 */
using GameMessages;

namespace Game;

/// <summary>The lobby's way to the divination house.</summary>
public class DivinationIcon : EventDoor
{
    public void OnClick() => JumpModuleManager.Inst?.RequestAndJump(OpenModuleType.DivinationActivity);

    protected override (ActivityTime?, int) Gate(HttpResponseSettings settings) => (settings.divinationActivityTime, settings.divinationGrade);
    protected override bool HasNews(ModuleStatusTip states) => states.GetRawRedPoint(ModuleType.DIVINATION_ACTIVITY, null);
}
