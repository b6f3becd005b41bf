using GameMessages;

namespace Game;

/// <summary>Reads the templates of modules ahead of time, one in each frame.</summary>
sealed class ModuleReader : Component
{
    static ModuleReader? s_Inst;

    readonly Dictionary<OpenModuleType, VoidCallback?> m_Calls = [];
    List<OpenModuleType> m_Waiting = [];

    public static ModuleReader Inst => Singleton.OrCreate(ref s_Inst)!;

    public List<OpenModuleType> Suspended { get; private set; } = [];

    /// <summary>Somebody waits for this one: it comes next.</summary>
    public void Add(OpenModuleType type, VoidCallback? call)
    {
        m_Calls[type] = m_Calls.GetValueOrDefault(type) + call;
        m_Waiting.Remove(type);
        m_Waiting.Insert(0, type);
    }

    public void Add(List<OpenModuleType> types) => m_Waiting.AddRange(types.Except(m_Waiting));

    public void Suspend()
    {
        Suspended.AddRange(m_Waiting);
        m_Waiting = [];
    }

    public void Resume()
    {
        Add(Suspended);
        Suspended = [];
    }

    protected override void OnFrame()
    {
        if (m_Waiting.Count == 0) return;
        OpenModuleType type = m_Waiting[0];
        m_Waiting.RemoveAt(0);
        ResourcePrefabsManager.PreLoad(type);
        if (m_Calls.Remove(type, out VoidCallback? call)) call?.Invoke();
        ResourcePrefabsManager.m_LoadCompleteRefresh.Raise(type);
    }
}
