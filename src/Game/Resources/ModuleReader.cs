using GameMessages;

namespace Game;

/// <summary>Preloads the templates of modules, in the time that frames have left.</summary>
sealed class ModuleReader : Component
{
    static readonly TimeSpan s_PerFrame = TimeSpan.FromMilliseconds(4);

    readonly Dictionary<OpenModuleType, VoidCallback?> m_Calls = [];
    List<OpenModuleType> m_Waiting = [];
    (OpenModuleType Type, TemplateReading Template)? m_Begun;

    public static ModuleReader Inst => Singleton.OrCreate(ref field)!;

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
        (m_Waiting, m_Begun) = ([], null);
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
        if (!m_Calls.ContainsKey(type) && !ReadAhead(type)) return;
        m_Waiting.Remove(type);
        ResourcePrefabsManager.PreLoad(type);
        if (m_Calls.Remove(type, out VoidCallback? call)) call?.Invoke();
        ResourcePrefabsManager.m_LoadCompleteRefresh.Raise(type);
    }

    /// <summary>Goes on reading for a moment, and tells whether the template is done. Where nobody watches the frames it is read in one.</summary>
    bool ReadAhead(OpenModuleType type)
    {
        if (RenderBudget.PerFrame == null) return true;
        if (m_Begun?.Type != type) m_Begun = (type, ResourcePrefabsManager.Read(type));
        if (!m_Begun.Value.Template.Advance(s_PerFrame)) return false;
        m_Begun = null;
        return true;
    }
}
