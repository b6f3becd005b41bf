namespace Game;

/// <summary>Marks a button while the award of a dress level waits.</summary>
public class DressLevelButton : Component
{
    public SceneObject m_RedPoint;

    protected override void OnEnabled() => this.WhileShown().Follow(ref ModuleStatusTip.OnModuleStatusRefreshed, Refresh);

    void Refresh() => m_RedPoint.SetActive(ModuleStatusTip.Inst?.GetRedPoint(GameMessages.ModuleType.DRESS_LEVEL_AWARDS, 0) == true);
}
