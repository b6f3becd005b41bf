using GameMessages;

namespace Game;

/// <summary>The red dot on a way to modules, shown while one of them wants the player's attention, and the way leads there.</summary>
public class ModuleRedPoint : Component
{
    public List<ModuleType> m_Modules = [];

    /// <summary>The screen that the way opens.</summary>
    public OpenModuleType m_Opens;
    public SceneObject m_RedPoint;

    protected override void OnEnabled() => this.WhileShown().Follow(ref ModuleStatusTip.OnModuleStatusRefreshed, Refresh);

    void Refresh() => m_RedPoint.SetActive(ResourcePrefabsManager.IsBuilt(m_Opens)
        && m_Modules.Exists(static module => ModuleStatusTip.Inst?.GetRedPoint(module, 0) == true));
}
