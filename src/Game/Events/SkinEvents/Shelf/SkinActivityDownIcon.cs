/*
 * Leads from the lobby to the closing phase of the skin event, for players of a high enough grade.
 * TryShow also fetches the record when there is none, and until then the red point relies on
 * HasPieceRestoreAwards.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

[PerLogin]
public class SkinActivityDownIcon : SkinActivityIcon
{
    public static bool HasPieceRestoreAwards;

    bool m_Asked;

    public static bool HasDownFramePieceRestoreAwards => SkinActivity?.downFrameInfo != null ? LocalPlayerDatabase.HasDownFramePieceRestoreAwards()
        : HasPieceRestoreAwards;

    /// <summary>
    /// If the player or the settings are missing, the comparison with null is false and the icon
    /// stays hidden.
    /// </summary>
    protected override bool IsOpen => GetSkinActivitState() == SkinActivitStates.DownFrame && PlayerInfo?.bestGrade >= Settings?.skinDownGrade;
    protected override bool HasNews => HasDownFramePieceRestoreAwards;
    protected override int SecondsLeft => GetSkinDownActivitRemainingTime();

    /// <summary>The lobby calls this every second, so the record is asked for only once.</summary>
    public override void TryShow()
    {
        base.TryShow();
        if (!Owner.ActiveSelf || SkinActivity != null || m_Asked) return;
        m_Asked = true;
        RefreshSkinActivity();
    }

    public void OnClick()
    {
        if (IsOpen) JumpModuleManager.Inst?.JumpModule(OpenModuleType.SkinActivityDown);
    }
}
