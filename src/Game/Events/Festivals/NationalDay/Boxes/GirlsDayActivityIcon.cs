using GameMessages;

namespace Game;

/// <summary>The lobby's way to the gift boxes, in the week of the girls' day.</summary>
public class GirlsDayActivityIcon : EventDoor
{
    public void OnClicked() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.AniversatyGift);

    protected override (ActivityTime?, int) Gate(HttpResponseSettings settings) => (settings.girldsDayActivityTime, settings.girlsDayActivityGrade);
    protected override bool HasNews(ModuleStatusTip states) => states.GetRedPoint(ModuleType.GIRLS_DAY_ACTIVITY, 0);
}
