namespace Engine;

/// <summary>What a component can be subscribed to.</summary>
interface ISubscribed
{
    void Forget(Component owner);
}

/// <summary>
/// The listeners of one event: each event has its own, so there is no event bus. A listener that is a component's method, or was added
/// with its component, ends with that component; until then it hears, even while inactive.
/// </summary>
public abstract class Listeners<TCall> : BindableSignal, ISubscribed where TCall : Delegate
{
    List<(TCall Call, Component? Owner)> m_List = [];
    bool m_Raising;

    public bool HasListeners => Bindings is { Count: > 0 } || m_List.Count > 0;

    public void Add(TCall listener, Component? owner = null)
    {
        owner ??= listener.Target as Component;
        if (owner is { Destroyed: true }) return;
        BeforeChange();
        m_List.Add((listener, owner));
        owner?.Hears(this);
    }

    public void Remove(TCall listener)
    {
        int at = m_List.FindLastIndex(entry => entry.Call == listener);
        if (at < 0) return;
        BeforeChange();
        m_List.RemoveAt(at);
    }

    public void Clear()
    {
        BeforeChange();
        m_List.Clear();
    }

    void ISubscribed.Forget(Component owner)
    {
        BeforeChange();
        m_List.RemoveAll(entry => entry.Owner == owner);
    }

    /// <summary>Whoever listens when the event is raised hears it, but for those that are destroyed on the way.</summary>
    private protected void Raise<TValue>(TValue value, Action<TCall, TValue> call)
    {
        if (Bindings != null) CallBindings(value);
        var list = m_List;
        bool outer = m_Raising;
        m_Raising = true;
        foreach ((TCall listener, Component? owner) in list)
        {
            if (owner is { Destroyed: true }) continue;
            try { call(listener, value); }
            catch (Exception error) { Log.Exception(error, $"{listener.Method.Name}{(owner == null ? "" : $" of {owner}")}"); }
        }
        m_Raising = outer && m_List == list;
    }

    /// <summary>A list that is being walked stays as it is; changes go to a copy.</summary>
    void BeforeChange()
    {
        if (!m_Raising) return;
        m_List = [.. m_List];
        m_Raising = false;
    }
}

/// <summary>An event that templates can bind and code can subscribe to, as an observer. A listener that throws is logged, the others still hear.</summary>
public class Signal : Listeners<Action>
{
    public void Raise() => Raise(0, static (listener, _) => listener());
}

public class Signal<T> : Listeners<Action<T>>
{
    public void Raise(T value) => Raise(value, static (listener, value) => listener(value));
}
