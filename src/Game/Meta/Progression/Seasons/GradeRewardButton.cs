using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The lobby's door to the grades' rewards. Its red point goes as soon as the last one is claimed.</summary>
public class GradeRewardButton : Component
{
    public SceneObject m_RedPoint;

    public void OnClicked() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.GradeReward);

    protected override void OnCreated()
    {
        UIScope life = new(this);
        life.Listen(ref OnGloryRoadInfoChanged, UpdateStatus);
        life.Listen(ref OnGradeActivityInfoChanged, UpdateStatus);
    }

    protected override void OnEnabled() => this.WhileShown().Follow(ref ModuleStatusTip.OnModuleStatusRefreshed, UpdateRedPoint);

    protected override void OnStart()
    {
        GloryRoadUI.m_MyGradeInfo ??= GloryRoadUI.CurrentGrade;
        RefreshGloryRoadInfo();
    }

    static bool IsLit(ModuleType module) => ModuleStatusTip.Inst?.GetRedPoint(module, 0) == true;

    void UpdateRedPoint() => m_RedPoint.SetActive(
        GradeRewardUI.IsShowGloryRoad && IsLit(ModuleType.POINT_GLORY) || GradeRewardUI.IsShowGradeActivity && IsLit(ModuleType.POINT_GRADE_ACTIVITY));

    /// <summary>What has not been asked for yet may well have a reward waiting.</summary>
    void UpdateStatus()
    {
        if (GloryRoadInfo != null && !CanReceivedGloryRoadRewards()) ModuleStatusTip.Inst?.ClearStatus(ModuleType.POINT_GLORY, 0);
        if (GradeActivityInfo != null && !CanReceivedGradeActivityRewards()) ModuleStatusTip.Inst?.ClearStatus(ModuleType.POINT_GRADE_ACTIVITY, 0);
    }
}
