/*
 * Offers the skill mess only while the settings are there and isBioOpen is false. A click must
 * pass the grade check, the time check and the start gate before SkillMessRoom opens.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The tile of the skill mess, which takes turns with the biohazard.</summary>
public class SkillMessMode : GameModeElement
{
    const string c_Click = "46";

    public override void OnEnterUI()
    {
        Owner.SetActive(Settings is { isBioOpen: false });
        // Without a skillMessTime the tile stays visible but gets neither its tip nor its grade
        // lock.
        if (Settings is not { isBioOpen: false, skillMessTime: { } time }) return;
        m_Tip.Value = new PlayHours(time).Text;
        GradeLockInitialize(UnlockGrade);
    }

    public override void OnClick(VoidCallback? onFinished)
    {
        ReportClickEvent(c_Click);
        if (!CheckGrade(GamePlayMode.MESS, UnlockGrade, SpecialGameType.DEFAULT) || !CheckTime(Settings?.skillMessTime)) return;
        StartGate.Pass(GamePlayMode.NONE, static () => JumpModuleManager.Inst?.JumpModule(OpenModuleType.SkillMessRoom));
    }
}
