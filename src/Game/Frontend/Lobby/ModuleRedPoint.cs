using GameMessages;

namespace Game;

/// <summary>Marks a way to modules while one of them wants the player's attention.</summary>
public class ModuleRedPoint : Component
{
    public List<ModuleType> m_Modules = [];
    public SceneObject m_RedPoint;

    protected override void OnEnabled()
    {
        ModuleStatusTip.OnModuleStatusRefreshed += Refresh;
        Refresh();
    }

    protected override void OnDisabled() => ModuleStatusTip.OnModuleStatusRefreshed -= Refresh;

    void Refresh() => m_RedPoint.SetActive(m_Modules.Exists(static module => ModuleStatusTip.Inst?.GetRedPoint(module, 0) == true));
}
