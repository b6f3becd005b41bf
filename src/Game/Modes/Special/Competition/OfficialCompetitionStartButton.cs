/*
 * Shows the competition's tile while the window from the settings is open, and takes a click
 * through the grade check and the start gate to the competition. The grade lock is set up only for
 * a visible tile.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The competition's tile, which is there while an edition runs.</summary>
public class OfficialCompetitionStartButton : GameModeElement
{
    public override void OnEnterUI()
    {
        Owner.SetActive(TimeWindow.Of(Settings?.OfficialCompetitionTime, Includes.Both).IsOpen);
        if (Owner.ActiveSelf) GradeLockInitialize(UnlockGrade);
    }

    public override void OnClick(VoidCallback? onFinished)
    {
        if (CheckGrade(m_GamePlayMode, UnlockGrade, GameMessages.SpecialGameType.DEFAULT))
            StartGate.Pass(GameMessages.GamePlayMode.NONE, static () =>
                StartGameUIDemo.OpenWithCompetitionInfo(GameMessages.OpenModuleType.OfficialCompetition));
    }
}
