using GameMessages;

namespace Game;

/// <summary>The lobby's way to the wheel. It stays as long as lucky coins can be spent.</summary>
public class TurnTableActivityButton : EventDoor
{
    public void OnClicked() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.Carnival);

    protected override (ActivityTime?, int) Gate(HttpResponseSettings settings) => (settings.turnTableAwardTime, settings.turnTableUnlockGrade);

    protected override bool HasNews(ModuleStatusTip states) =>
        UtcTimeStamp.Now <= LocalPlayerDatabase.Settings?.turnTableTime?.endDate && states.GetValue(ModuleType.TURNTABLE, 0) > 0;
}
