namespace Game;

/// <summary>Makes a template a screen that the stack can show, and tells the screen's scripts what the stack does with it.</summary>
public abstract class UILobbyElement : Component
{
    /// <summary>One instance serves every opening. Without it each opening that isn't closed yet has its own.</summary>
    public bool m_Reusable = true;
    public bool m_DestroyOnCloseAndForceCanNotReusable;

    /// <summary>Called when this instance is closed next, and then forgotten.</summary>
    [NonSerialized] public Delegates.VoidCallback? OnCloseOnce;

    [NonSerialized] public List<UIEventListener> m_UIEventListeners = [];

    UIScope? m_Opening;
    bool m_Closed;

    /// <summary>From just before it is shown until it is closed; being covered by another screen doesn't end it.</summary>
    public UIScope Opening => m_Opening ??= new UIScope(this);

    /// <summary>What it was opened with last.</summary>
    public int Param { get; private set; }

    public UILobby? Lobby => UILobby.Current;

    internal bool IsShared => m_Reusable && !m_DestroyOnCloseAndForceCanNotReusable;

    /// <summary>Closes it if it is the current one.</summary>
    public virtual void GoBack() { }
    public virtual void GoHome() { }

    /// <summary>
    /// Opens the screen with its lists at their start, where the newest and the claimable stand, and with its first tabs. One that was only
    /// covered stays as it was left.
    /// </summary>
    internal void BeginVisit()
    {
        BeginOpening();
        foreach (ScrollRect scroll in Owner.GetAllBelow<ScrollRect>(inactiveToo: true))
            if (scroll is not UIScrollRect { m_DataScrollView.m_EnterMode: LightUI.UIDataView.EnterMode.KeepState }) scroll.JumpToStart();
        foreach (UITabPage tabs in Owner.GetAllBelow<UITabPage>(inactiveToo: true)) tabs.BeginVisit();
    }

    /// <summary>One that is opened again without having been closed begins anew too.</summary>
    internal void BeginOpening()
    {
        m_Opening?.End();
        m_Opening = null;
        m_Closed = false;
    }

    public virtual void EnterUI(int param)
    {
        if (Opening.Ended) BeginOpening();
        Param = param;
        Tell(listener => listener.OnEnterUI(param));
    }

    /// <summary>Once for each opening: a page below popups is met several times on the way home.</summary>
    public virtual void ExitUI()
    {
        if (m_Closed) return;
        m_Closed = true;
        // Whoever is called may open it again and wait for its next closing.
        (UIScope opening, VoidCallback? closed) = (Opening, Events.Take(ref OnCloseOnce));
        Tell(static listener => listener.OnExitUI());
        opening.End();
        closed?.Invoke();
    }

    public virtual void ComeBackUI()
    {
        // It stood in the stack twice, and the upper one was closed.
        if (Opening.Ended) BeginOpening();
        Tell(static listener => listener.OnComeBackUI());
    }

    public virtual void LeaveUI() => Tell(static listener => listener.OnLeave());

    public void DisableUI()
    {
        if (!m_Closed) Tell(static listener => listener.OnDisableUI());
    }

    /// <summary>For listeners that joined after the element was created.</summary>
    public void AddUIEventListeners(IEnumerable<UIEventListener> listeners) => m_UIEventListeners.AddRange(listeners);

    public void PopUp(UIPopup popup) => Lobby?.Popup(popup);
    public void GoToPage(UIPage page) => Lobby?.GoToPage(page);

    protected override void OnCreated() => Owner.GetAllBelow(inactiveToo: true, m_UIEventListeners);

    /// <summary>One that ends while it is open is closed by that. Listeners that end together with it hear of it; those that were gone before don't.</summary>
    protected override void OnDestroyed()
    {
        // A closed screen is destroyed minutes later, when others are open that its scripts would disturb.
        if (m_Closed) return;
        List<UIEventListener> present = Owner.GetAllBelow<UIEventListener>(inactiveToo: true);
        foreach (UIEventListener listener in m_UIEventListeners)
            if (present.Contains(listener)) Call(listener, static x => x.OnExitUI());
        m_Opening?.End();
    }

    void Tell(Action<UIEventListener> call)
    {
        for (int i = 0; i < m_UIEventListeners.Count;)
        {
            UIEventListener listener = m_UIEventListeners[i];
            if (!listener.Alive()) { m_UIEventListeners.RemoveAt(i); continue; }
            Call(listener, call);
            i++;
        }
    }

    static void Call(UIEventListener listener, Action<UIEventListener> call)
    {
        try { call(listener); }
        catch (Exception error) { Log.Exception(error, listener.ToString()); }
    }
}
