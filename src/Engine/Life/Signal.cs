namespace Engine;

/// <summary>An event that templates can bind and code can listen to. A listener that throws is logged, the others still hear.</summary>
public class Signal
{
    readonly List<Action> m_Listeners = [];

    public void Add(Action listener) => m_Listeners.Add(listener);
    public void Remove(Action listener) => m_Listeners.Remove(listener);
    public void Clear() => m_Listeners.Clear();

    public void Raise()
    {
        foreach (Action listener in m_Listeners.ToArray())
            try { listener(); }
            catch (Exception error) { Log.Exception(error, listener.Method.Name); }
    }
}

public sealed class Signal<T>
{
    readonly List<Action<T>> m_Listeners = [];

    public void Add(Action<T> listener) => m_Listeners.Add(listener);
    public void Remove(Action<T> listener) => m_Listeners.Remove(listener);
    public void Clear() => m_Listeners.Clear();

    public void Raise(T value)
    {
        foreach (Action<T> listener in m_Listeners.ToArray())
            try { listener(value); }
            catch (Exception error) { Log.Exception(error, listener.Method.Name); }
    }
}
