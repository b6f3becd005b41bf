using GameMessages;

namespace Game;

/// <summary>The lobby's way to the welcome, for as long as the servers count the player as one who has come back.</summary>
public class BackFlowActivityIcon : Component
{
    public SceneObject m_RedPoint;

    public void OnClicked() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.BackFlowActivity);

    protected override void OnCreated()
    {
        new UIScope(this).Follow(ref ModuleStatusTip.OnModuleStatusRefreshed, RefreshUI);
    }

    void RefreshUI()
    {
        Owner.SetActive(ModuleStatusTip.Inst?.GetRedPoint(ModuleType.BACKFLOW_ACTIVITY_NEW, 0) == true);
        m_RedPoint.SetActive(ModuleStatusTip.Inst?.GetRedPoint(ModuleType.BACKFLOW_ACTIVITY, 0) == true);
    }
}
