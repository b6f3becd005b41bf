/*
 * Leads from an icon to the skin event while the up phase runs and the player's best grade reaches
 * skinUpGrade. A click is reported even when the icon isn't open.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

public class SkinActivityUpIcon : SkinActivityIcon
{
    /// <summary>
    /// While PlayerInfo or Settings is null, the comparison is false and the icon stays closed.
    /// </summary>
    protected override bool IsOpen => GetSkinActivitState() == SkinActivitStates.UpFrame && PlayerInfo?.bestGrade >= Settings?.skinUpGrade;
    protected override bool HasNews => SkinActivityUI.RedPoint;
    protected override int SecondsLeft => GetSkinUpActivitRemainingTime();

    public void OnClick()
    {
        if (IsOpen) JumpModuleManager.Inst?.JumpModule(OpenModuleType.SkinActivityUp);
        ReportClickEvent("42");
    }
}
