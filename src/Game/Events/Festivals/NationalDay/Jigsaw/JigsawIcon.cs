using GameMessages;

namespace Game;

/// <summary>The lobby's way to the jigsaw, in the week in which it runs alone.</summary>
public class JigsawIcon : EventDoor
{
    public void OnClicked() => JumpModuleManager.Inst?.RequestAndJump(OpenModuleType.AniversatyPuzzle);

    protected override (ActivityTime?, int) Gate(HttpResponseSettings settings) => (settings.jigsawTime, settings.jigasawGrade);
    protected override bool HasNews(ModuleStatusTip states) => states.GetRedPoint(ModuleType.JIGSAW_ACTIVITY, 0);
}
