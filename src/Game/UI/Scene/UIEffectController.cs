namespace Game;

/// <summary>Switches the effects below it off while a page, a popup or a wait covers them, and on again afterwards.</summary>
[OutlivesLogin]
public class UIEffectController : Component
{
    /// <summary>Once stopped, it stays so.</summary>
    public bool m_PlayOnce;
    public bool m_HideAllChild;
    public List<SceneObject?> m_HideObjects = [];

    /// <summary>Pages that don't count as covering the home.</summary>
    public List<UIPage> m_IgnoredPages = [];

    /// <summary>The effects follow no page or popup.</summary>
    public bool m_Filter;
    public bool m_NeedCheckPaymentChanged;

    /// <summary>Destroyed when it stops, and when the page of modes is shown.</summary>
    public List<SceneObject?> m_DestoryObjects = [];

    /// <summary>Screens below it can't be touched while it is stopped.</summary>
    public bool m_ControlToolkitTouchable;

    readonly List<Particles> m_PSList = [];
    readonly List<IToolkitTouchContrllor> m_ToolkitTouchControllerList = [];
    bool m_Stopped;

    /// <summary>All count as covered, from their next check on.</summary>
    public static bool Disable { get; set; }

    public void CheckPSList()
    {
        if (!Owner.Active) return;
        m_PSList.Clear();
        Owner.GetAllBelow(inactiveToo: true, m_PSList);
        if (m_Filter) return;
        if (m_PSList.Count == 0 && !m_HideAllChild && m_HideObjects.Count == 0 && m_ToolkitTouchControllerList.Count == 0) return;
        bool covered = Disable || UILobby.Current is { } lobby && (IsCovered(lobby) || lobby.LoadModuleWaiting);
        if (covered) Stop();
        else if (m_Stopped) Play();
        m_Stopped = covered;
    }

    public void Stop()
    {
        if (!Owner.Active) return;
        OnDestoryObjects();
        Switch(false);
    }

    public void Play()
    {
        if (Owner.Active && !m_PlayOnce) Switch(true);
    }

    public void OnPaymentNoticeChanged(bool state)
    {
        if (state)
        {
            Stop();
            m_Stopped = true;
        }
        else CheckPSList();
    }

    public void OnDestoryObjects()
    {
        foreach (SceneObject? thing in m_DestoryObjects) thing?.Destroy();
    }

    public SceneObject? GetParentPage() => RootIn(UILobby.Current?.m_PageContainer);
    public SceneObject? GetParentPopup() => RootIn(UILobby.Current?.m_PopupContainer);

    public bool HasNonIgnorablePage() => UILobby.Current is { } lobby && lobby.CurrentPage() != null && !m_IgnoredPages.Exists(lobby.IsCurrentPage);

    /// <summary>Whether something of this kind is shown above an object. What is on its way out no longer counts: no check follows its end.</summary>
    public static bool HasNextActiveSibling<T>(SceneObject node) where T : class =>
        node.Parent != null && node.Parent.Children.Skip(node.SiblingIndex + 1)
            .Any(static above => above.Get<T>() != null && (above.Get<UITweenElement>()?.LogicallyActiveSelf ?? above.ActiveSelf));

    protected override void OnStart()
    {
        if (m_ControlToolkitTouchable) Owner.GetAllBelow(inactiveToo: true, m_ToolkitTouchControllerList);
        UILobby.OnUIEntered.Add(CheckPSList);
        UILobby.OnUIExited.Add(CheckPSList);
        new UIScope(this).Listen(ref StartGameUI.OnStartGameUIShow, OnDestoryObjects);
        if (m_NeedCheckPaymentChanged) PaymentUtility.OnPaymentNoticeChanged.Add(OnPaymentNoticeChanged);
        CheckPSList();
    }

    bool IsCovered(UILobby lobby)
    {
        if (GetParentPage() is { } page) return lobby.CurrentPopup() != null || HasNextActiveSibling<UIPage>(page);
        if (GetParentPopup() is { } popup) return HasNextActiveSibling<UIPopup>(popup);
        return lobby.CurrentPopup() != null || HasNonIgnorablePage();
    }

    SceneObject? RootIn(SceneObject? container)
    {
        for (SceneObject at = Owner; at.Parent != null; at = at.Parent)
            if (at.Parent == container) return at;
        return null;
    }

    void Switch(bool on)
    {
        // An effect on its own object is only disabled: hidden with it, nothing would ever bring it back.
        foreach (Particles effect in m_PSList)
            if (effect.Owner == Owner) effect.Enabled = on;
            else effect.Owner.SetActive(on);
        foreach (SceneObject? thing in m_HideObjects) thing?.SetActive(on);
        if (m_HideAllChild)
            foreach (SceneObject child in Owner.Children.ToArray()) child.SetActive(on);
        foreach (IToolkitTouchContrllor screen in m_ToolkitTouchControllerList) screen.SetUIEffectTouchable(on);
    }
}
