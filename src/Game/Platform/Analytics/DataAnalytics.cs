/*
 * Collects the names of events that count once, in a set that drops repeats; the other reports
 * have empty bodies. Init creates the scene object whose DataAnalyticsHost calls ClearUserInfo
 * when the program quits.
 */
namespace Game;

/// <summary>Where the game tells what players do. No service listens: only what counts once in a run is kept.</summary>
public static class DataAnalytics
{
    public static bool m_IsOpen = true, m_IsDetailOpen, m_HasInit;
    public static readonly HashSet<string> m_OnceEvent = [];

    public static void Init(string channelId)
    {
        // A call while m_IsOpen is false leaves m_HasInit unset, so a later call can still start
        // it.
        if (m_HasInit || !m_IsOpen) return;
        m_HasInit = true;
        new SceneObject(nameof(DataAnalyticsHost)).Add<DataAnalyticsHost>();
    }

    public static void EventOnce(string ID)
    {
        if (m_IsOpen) m_OnceEvent.Add(ID);
    }

    public static void DetailEventOnce(string ID)
    {
        // Needs both flags, because EventOnce checks m_IsOpen itself.
        if (m_IsDetailOpen) EventOnce(ID);
    }

    public static void Event(string ID) { }
    public static void PageBegin(string name) { }
    public static void PageEnd(string name) { }
    public static void SetUserInfo(string ID, int grade) { }
    public static void ClearUserInfo() { }
    public static void ErrorUnknown(string msg, string msgType) { }
    public static void Pay(int goodsID) { }
    public static void Buy(string item, int amount, double price) { }
    public static void CalculationEvent(string eventId, int count, string key, string value) { }
}
