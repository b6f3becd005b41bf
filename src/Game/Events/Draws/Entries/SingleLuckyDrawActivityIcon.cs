using GameMessages;

namespace Game;

/// <summary>The lobby's way to the anniversary's draw in a week when it runs alone.</summary>
public class SingleLuckyDrawActivityIcon : EventDoor
{
    protected override (ActivityTime?, int) Gate(HttpResponseSettings settings) => (settings.SingleLuckyDrawTime, settings.SingleLuckyDrawGrade);
    protected override bool HasNews(ModuleStatusTip states) => states.GetRedPoint(ModuleType.SINGLE_LUCKY_DRAW, 0);

    public void OnClick() => JumpModuleManager.Inst?.RequestAndJump(OpenModuleType.AniversaryLuckyDraw);
}
