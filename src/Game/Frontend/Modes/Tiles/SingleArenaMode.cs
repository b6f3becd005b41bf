using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The tile of the single arena. It leads to the run that is under way, or to where one is begun.</summary>
public class SingleArenaMode : GameModeElement
{
    public override void OnEnterUI()
    {
        if (Settings?.singleArenaTime is { } time) m_Tip.Value = new PlayHours(time).Hours;
        GradeLockInitialize(UnlockGrade);
    }

    public override void OnClick(VoidCallback? onFinished)
    {
        if (!CheckGrade(m_GamePlayMode, UnlockGrade, SpecialGameType.DEFAULT)) onFinished?.Invoke();
        else StartGate.Pass(GamePlayMode.NONE, () => GetSingleArenaInfo(() => JumpModuleManager.Inst?.JumpModule(
            MySingleArenaInfo is { enterArenaStatus: not 0 } ? OpenModuleType.SingleArena : OpenModuleType.SingleArenaEnter, onFinished)));
    }
}
