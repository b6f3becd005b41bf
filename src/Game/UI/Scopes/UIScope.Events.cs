namespace Game;

// Listening to events, as in Opening.Listen(ref OnMailOpened, Draw).
public sealed partial class UIScope
{
    /// <summary>Calls it now, and at each change.</summary>
    public void Follow(ref VoidCallback? field, Action draw)
    {
        Listen(ref field, draw);
        draw();
    }

    public void Follow(Signal signal, Action draw)
    {
        Listen(signal, draw);
        draw();
    }

    public void Listen(Signal signal, Action listener)
    {
        signal.Add(listener, owner);
        OnEnd(() => signal.Remove(listener));
    }

    public void Listen<T>(Signal<T> signal, Action<T> listener)
    {
        signal.Add(listener, owner);
        OnEnd(() => signal.Remove(listener));
    }

    public void Listen(ref VoidCallback? field, Action listener) =>
        Join(ref field, new Listener<int, int>(this, (_, _) => listener()).Call);

    public void Listen(ref IntCallback? field, Action<int> listener) =>
        Join(ref field, new Listener<int, int>(this, (value, _) => listener(value)).Call);

    public void Listen(ref UIntCallback? field, Action<uint> listener) =>
        Join(ref field, new Listener<uint, int>(this, (value, _) => listener(value)).Call);

    public void Listen<T>(ref ObjectCallback<T>? field, Action<T> listener) =>
        Join(ref field, new Listener<T, int>(this, (value, _) => listener(value)).Call);

    public void Listen<T1, T2>(ref ObjectCallback2<T1, T2>? field, Action<T1, T2> listener) =>
        Join(ref field, new Listener<T1, T2>(this, listener).Call);

    /// <summary>A reference to a field can't be kept for later, so ended listeners fall silent and are removed by the next one who joins.</summary>
    void Join<T>(ref T? field, T listener) where T : Delegate
    {
        foreach (T other in Delegate.EnumerateInvocationList(field))
            if (other.Target is Listener { Ended: true }) field = (T?)Delegate.Remove(field, other);
        field = (T)Delegate.Combine(field, listener);
        OnEnd(((Listener)listener.Target!).End);
    }

    abstract class Listener
    {
        public abstract bool Ended { get; }

        /// <summary>The field that still has it for a while must not keep the screen.</summary>
        public abstract void End();
    }

    sealed class Listener<T1, T2>(UIScope scope, Action<T1, T2> call) : Listener
    {
        UIScope? m_Scope = scope;
        Action<T1, T2>? m_Call = call;

        public override bool Ended => m_Scope is not { Ended: false };
        public override void End() => (m_Scope, m_Call) = (null, null);

        public void Call() => Call(default!, default!);
        public void Call(T1 value) => Call(value, default!);

        public void Call(T1 first, T2 second)
        {
            if (!Ended) m_Call!(first, second);
        }
    }
}
