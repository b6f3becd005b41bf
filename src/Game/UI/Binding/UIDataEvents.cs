/*
 * Keeps two tables by event id: binders, which are only marked for a later bind, and custom
 * listeners, which run within the call. InvokeEvent serves both, binders first. The overloads that
 * take a name get the id through WithID and then call their counterpart.
 */
using Game;

namespace LightUI;

/// <summary>Named events that have binders draw again when shared data changes. They are listed in the template of this name.</summary>
public class UIDataEvents : Component
{
    [Serializable]
    public class EventItem
    {
        /// <summary>Never 0, which stands for no event.</summary>
        public int id;
        public string name = "";
    }

    public List<EventItem> m_Events = [];

    static UIDataEvents? s_Inst;
    readonly Dictionary<int, List<UIDataBinder>> m_Registery = [];
    readonly Dictionary<int, Signal> m_CustomListeners = [];

    /// <summary>
    /// Made on first use, and again once the held one is destroyed; the tables belong to the
    /// instance, so a new one starts without registrations.
    /// </summary>
    public static UIDataEvents Inst => s_Inst.IfAlive() ?? (s_Inst = Templates.Make<UIDataEvents>("UIDataEvents", Scenes.Kept.Root)!);

    /// <summary>
    /// Of two items with one name the last wins; 0 tells WithID that there is none.
    /// </summary>
    public int GetEventID(string name) => m_Events.FindLast(item => item.name == name)?.id ?? 0;
    public string? GetEventName(int id) => m_Events.FindLast(item => item.id == id)?.name;

    public void RegisterEvent(int id, UIDataBinder? binder)
    {
        if (binder == null) return;
        m_Registery.TryAdd(id, []);
        // A binder added twice is held twice, and UnRegisterEvent removes one entry per call.
        m_Registery[id].Add(binder);
    }

    public void UnRegisterEvent(int id, UIDataBinder? binder)
    {
        if (binder != null) m_Registery.GetValueOrDefault(id)?.Remove(binder);
    }

    /// <summary>The listener ends when its target is destroyed.</summary>
    public void AddEventListener(int id, Component? target, Action action)
    {
        if (target == null) return;
        m_CustomListeners.TryAdd(id, new Signal());
        m_CustomListeners[id].Add(action, target);
    }

    /// <summary>Binders bind late in the frame, other listeners are called now.</summary>
    public void InvokeEvent(int id)
    {
        if (m_Registery.TryGetValue(id, out List<UIDataBinder>? binders))
        {
            // Destroyed binders leave the table here, before the loop could mark them.
            binders.RemoveAll(static binder => !binder.Alive());
            // This only sets a flag, so several events in one frame cost a binder one bind, and
            // the list can't change during the loop.
            foreach (UIDataBinder binder in binders) binder.UpdateBinding();
        }
        m_CustomListeners.GetValueOrDefault(id)?.Raise();
    }

    public void RegisterEvent(string name, UIDataBinder? binder) => WithID(name, id => RegisterEvent(id, binder));
    public void UnRegisterEvent(string name, UIDataBinder? binder) => WithID(name, id => UnRegisterEvent(id, binder));
    public void AddEventListener(string name, Component? target, Action action) => WithID(name, id => AddEventListener(id, target, action));
    public void InvokeEvent(string name) => WithID(name, InvokeEvent);

    void WithID(string name, Action<int> use)
    {
        int id = GetEventID(name);
        if (id == 0) Debugger.LogWarning($"Can't find event {name}");
        else use(id);
    }
}
