/*
 * Shows the player's battle royale grade as the tip. A click has to pass the grade check, the
 * hours in messTime and the start gate before the rules are told, with Mode.Gather to follow them.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The tile that looks for a battle royale alone, at once.</summary>
public class SoloRoyaleMode : GameModeElement
{
    public override void OnEnterUI()
    {
        m_Tip.Value = LocalDataCenter.GetMyBRGrade()?.name;
        Owner.SetActive(true);
        GradeLockInitialize(UnlockGrade);
    }

    public override void OnClick(VoidCallback? onFinished)
    {
        if (!CheckGrade(m_GamePlayMode, UnlockGrade, SpecialGameType.DEFAULT) || Settings?.messTime is not { } hours) return;
        if (MessLobbyMainUI.IsOpen(hours.beginDate, hours.continuedTime))
            StartGate.Pass(GamePlayMode.NONE, () => MessLobbyMainUI.TellRules(this.WhileShown().Guard(Mode.Gather)));
    }
}
