namespace Game;

/// <summary>
/// Owns what a screen starts for a while: timers, listeners, polls and the callbacks of requests. All end with the scope, so nothing
/// needs undoing by hand. There are three: <see cref="UIEventListener.Opening"/>, <see cref="UIScopes.WhileShown"/> and
/// <see cref="UIScopes.RenewScope"/>. One that is made for a component itself lasts as long as that, hidden or not: it is for an icon that
/// waits for the day on which it appears. One that has ended starts nothing.
/// </summary>
public sealed partial class UIScope(Component owner)
{
    readonly HashSet<Action> m_Timers = [];
    Action? m_Undo;
    bool m_Ended;

    public bool Ended => m_Ended || !owner.Alive();

    public void End()
    {
        if (m_Ended) return;
        m_Ended = true;
        foreach (Action timer in m_Timers) owner.Cancel(timer);
        foreach (Action undo in Delegate.EnumerateInvocationList(Events.Take(ref m_Undo)))
        {
            // One that fails must not keep what others are owed.
            try { undo(); }
            catch (Exception error) { Log.Exception(error, $"End of {owner}"); }
        }
    }

    /// <summary>Calls once, after so many seconds of game time.</summary>
    public void After(float seconds, Action call)
    {
        if (Ended) return;
        m_Timers.Add(call);
        owner.After(seconds, call);
    }

    public void Every(float first, float interval, Action call)
    {
        if (Ended) return;
        m_Timers.Add(call);
        owner.Every(first, interval, call);
    }

    /// <summary>Calls the one that is due now, and the other when the window begins and ends.</summary>
    public void Follow(TimeWindow window, Action inside, Action outside)
    {
        (window.IsOpen ? inside : outside)();
        if (!window.IsOver) At(window.IsAhead ? window.First : window.Last + 1, () => Follow(window, inside, outside));
    }

    /// <summary>Calls once the servers' clock has come so far. It goes on while the computer sleeps, and game time doesn't.</summary>
    public void At(long time, Action call)
    {
        Every(1, 1, Look);

        void Look()
        {
            if (UtcTimeStamp.Now < time) return;
            Cancel(Look);
            call();
        }
    }

    public void Cancel(Action call)
    {
        if (m_Timers.Remove(call)) owner.Cancel(call);
    }

    /// <summary>For anything else that has to be undone when the scope ends.</summary>
    public void OnEnd(Action undo)
    {
        if (Ended) undo();
        else m_Undo += undo;
    }

    /// <summary>For what must happen in any case, such as a prize that is shown: once, when the answer is called or else when the scope ends.</summary>
    public VoidCallback Finally(VoidCallback call)
    {
        VoidCallback? due = call;
        OnEnd(Happen);
        return Happen;

        void Happen() => Events.Take(ref due)?.Invoke();
    }

    /// <summary>A callback to hand to the model or to a dialog; it does nothing once the scope has ended.</summary>
    public VoidCallback Guard(VoidCallback? call) => () =>
    {
        if (!Ended) call?.Invoke();
    };

    public ObjectCallback<T> Guard<T>(ObjectCallback<T>? call) => value =>
    {
        if (!Ended) call?.Invoke(value);
    };
}
