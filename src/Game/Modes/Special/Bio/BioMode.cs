/*
 * Shows the biohazard tile on its days and takes a click to the intro page once a time is set and
 * the grade, the hours and the start gate let it through.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The tile of biohazard. It gives way to the joyful battle royale on that one's days.</summary>
public class BioMode : GameModeElement
{
    public static ActivityTime? Time => Settings?.GetGamePlayTime(GamePlayMode.BIOHAZARD, SpecialGameType.DEFAULT);

    public override void OnClick(VoidCallback? onFinished)
    {
        if (Time is not { } time || !CheckGrade(m_GamePlayMode, UnlockGrade, SpecialGameType.DEFAULT) || !CheckTime(time)) return;
        StartGate.Pass(GamePlayMode.NONE, static () => JumpModuleManager.Inst?.JumpModule(OpenModuleType.BioIntro));
    }

    public override void OnEnterUI()
    {
        ActivityTime? joy = Settings?.GetGamePlayTime(GamePlayMode.BATTLEROYALE, SpecialGameType.JOY);
        // When joy has a time, only its days decide and isBioOpen isn't read. Settings can't be
        // null at the end, because Time comes from it.
        Owner.SetActive(Time != null && (joy != null ? !IsDuringActivityDay(joy) : Settings!.isBioOpen));
        if (Time is not { } time) return;
        m_Tip.Value = new PlayHours(time).Text;
        GradeLockInitialize(UnlockGrade);
    }
}
