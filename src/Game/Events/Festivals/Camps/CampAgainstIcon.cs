using GameMessages;

namespace Game;

/// <summary>The lobby's way to the contest of the two camps.</summary>
public class CampAgainstIcon : EventDoor
{
    public void OnClicked() => JumpModuleManager.Inst?.RequestAndJump(OpenModuleType.CampAgainst);

    protected override (ActivityTime?, int) Gate(HttpResponseSettings settings) => (settings.campAgainstTime, settings.campAgainstGrade);
    protected override bool HasNews(ModuleStatusTip states) => states.GetRedPoint(ModuleType.CAMP_AGAINST_ACTIVITY, 0);
}
