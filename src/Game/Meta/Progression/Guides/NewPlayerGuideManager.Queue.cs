namespace Game;

// One lesson at a time has the screen; the others wait, the most urgent first. Match screens call lessons by their type.
public static partial class NewPlayerGuideManager
{
    [PerLogin] static readonly List<QueueCtrlGuide> m_NewPlayerGuideList = [];
    static readonly Dictionary<GuideType, ObjectCallback<GuideType>?> m_GuideShowEventDict = [], m_GuideHideEventDict = [];

    /// <summary>The one on the screen.</summary>
    public static QueueCtrlGuide? m_InUseQueueGuide { get; private set; }

    /// <summary>Called once no guide waits any more.</summary>
    public static VoidCallback? m_NoQueueGuideInUse;

    /// <summary>Asks for the screen. False when another of this type waits already, or when the one on the screen lets none wait behind it.</summary>
    public static bool TryShowQueueGuide(GuideType type, VoidCallback? guide, VoidCallback? hide, bool clearGuideQueue)
    {
        QueueCtrlGuide entry = new(type, guide, hide, clearGuideQueue);
        if (m_InUseQueueGuide is not { } current)
        {
            guide?.Invoke();
            m_InUseQueueGuide = entry;
            return true;
        }
        bool waits = (!current.clearGuideQueue || type < current.type) && !ListContains(type);
        if (waits) m_NewPlayerGuideList.Add(entry);
        // It goes away by itself and then calls the next.
        if (type < current.type) current.hide?.Invoke();
        return waits;
    }

    /// <summary>The lesson on the screen has gone away.</summary>
    public static void TryShowNextQueueGuide()
    {
        m_InUseQueueGuide = GetTopPriorityListGuide();
        if (m_InUseQueueGuide != null) m_InUseQueueGuide.callback?.Invoke();
        else m_NoQueueGuideInUse.Raise();
    }

    /// <summary>Takes the most urgent one out of the list; of two alike the later one.</summary>
    public static QueueCtrlGuide? GetTopPriorityListGuide()
    {
        QueueCtrlGuide? top = null;
        foreach (QueueCtrlGuide entry in m_NewPlayerGuideList)
            if (top == null || entry.type <= top.type) top = entry;
        if (top is { clearGuideQueue: true }) m_NewPlayerGuideList.Clear();
        else if (top != null) m_NewPlayerGuideList.Remove(top);
        return top;
    }

    public static bool ListContains(GuideType type) => m_NewPlayerGuideList.Exists(entry => entry.type == type);

    /// <summary>A lesson that no longer waits, or whose screen is gone, makes room.</summary>
    public static void Leave(GuideType type)
    {
        m_NewPlayerGuideList.RemoveAll(entry => entry.type == type);
        if (m_InUseQueueGuide?.type == type) TryShowNextQueueGuide();
    }

    public static void AddShowListener(GuideType type, ObjectCallback<GuideType> callback) => Add(m_GuideShowEventDict, type, callback);
    public static void AddHideListener(GuideType type, ObjectCallback<GuideType> callback) => Add(m_GuideHideEventDict, type, callback);
    public static void RemoveShowListener(GuideType type, ObjectCallback<GuideType> callback) => Remove(m_GuideShowEventDict, type, callback);
    public static void RemoveHideListener(GuideType type, ObjectCallback<GuideType> callback) => Remove(m_GuideHideEventDict, type, callback);
    public static void InvokeShow(GuideType type) => m_GuideShowEventDict.GetValueOrDefault(type).Raise(type);
    public static void InvokeHide(GuideType type) => m_GuideHideEventDict.GetValueOrDefault(type).Raise(type);
    public static void OnGuideShow(GuideType type) { }

    static void Add(Dictionary<GuideType, ObjectCallback<GuideType>?> listeners, GuideType type, ObjectCallback<GuideType> callback) =>
        listeners[type] = listeners.GetValueOrDefault(type) + callback;

    static void Remove(Dictionary<GuideType, ObjectCallback<GuideType>?> listeners, GuideType type, ObjectCallback<GuideType> callback)
    {
        ObjectCallback<GuideType>? left = listeners.GetValueOrDefault(type) - callback;
        if (left == null) listeners.Remove(type);
        else listeners[type] = left;
    }
}
