using GameMessages;

namespace Game;

/// <summary>A way straight to the collecting of words.</summary>
public class SpringButton : EventDoor
{
    protected override (ActivityTime?, int) Gate(HttpResponseSettings settings) => (settings.collectActivityTime, settings.springUnlockGrade);
    protected override bool HasNews(ModuleStatusTip states) => states.GetRedPoint(ModuleType.POINT_COLLECT_WORD, 0);
}
