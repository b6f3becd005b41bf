namespace Game;

/// <summary>
/// Navigation: the stack of pages and popups that a scene's screens go through, with the tips, message boxes and waits that all of them use.
/// It stands on the object that carries the scene's whole user interface.
/// </summary>
public partial class UILobby : Component, IRequestScreen
{
    public const string LobbyName = "Lobby";

    /// <summary>Hidden while a page is shown that brings its own background.</summary>
    public SceneObject[] m_Backgrounds;

    /// <summary>Shown at home only, but for the back button, which is shown everywhere else.</summary>
    public SceneObject? m_Home, m_Menu, m_ButtonBack;

    public SceneObject? m_Dimmer;
    public SceneObject m_PageContainer, m_PopupContainer;

    public readonly List<UIPage> m_Pages = [];
    public readonly List<UIPopup> m_Popups = [];

    /// <summary>What was shown before each step, the newest on top.</summary>
    public readonly Stack<State> m_StateStack = [];

    /// <summary>Stays set while popups are open above it.</summary>
    [NonSerialized] public UIPage? m_CurrentPage;
    [NonSerialized] public UIPopup? m_CurrentPopup;
    [NonSerialized] public string? m_CurrentPageName;
    [NonSerialized] public UITweenManager m_TweenManager;
    [NonSerialized] public bool m_Initialized;

    static UILobby? s_Current;

    /// <summary>The one created last. A scene has one, but for scenes without a user interface.</summary>
    public static UILobby? Current => s_Current.IfAlive();

    /// <summary>
    /// Another number each time that the player was led home or into another scene, and so away from what they had before them. Never 0, which stands
    /// for a place that they have left.
    /// </summary>
    [field: OutlivesLogin] public static int Stay { get; private set; } = 1;

    /// <summary>Raised after each element heard that it was opened or closed, and when the wait for a module begins or ends.</summary>
    public static readonly Signal OnUIEntered = new(), OnUIExited = new();

    /// <summary>A page is being opened; true when it is another one than last time.</summary>
    public static readonly Signal<bool> OnNotifyPageChange = new();
    public static readonly Signal OnNotifyPopupChange = new();
    public static readonly Signal OnNotifyGoHome = new(), OnNotifyGoHomeComplete = new();
    public static readonly Signal<bool> OnNotifyGoHomeForceToLobby = new();

    /// <summary>A wait began (true) or ended.</summary>
    public static readonly Signal<bool> OnShowWaitCallBack = new();

    public UITweenManager TweenManager => m_TweenManager;
    public bool InHome => !m_CurrentPopup.Alive() && m_Home is { Active: true };

    /// <summary>The player has a popup before them. During a trial the lobby is hidden, with all that opens in it.</summary>
    public static bool IsPopupSeen => Current is { Owner.Active: true } shown && shown.CurrentPopup() != null;

    public bool IsInLobby => Scenes.Active.Name == LobbyName;

    public UIPage? CurrentPage() => m_CurrentPage.IfAlive();
    public UIPopup? CurrentPopup() => m_CurrentPopup.IfAlive();
    /// <summary>The popup, or without one the page.</summary>
    public UILobbyElement? Top => CurrentPopup() ?? (UILobbyElement?)CurrentPage();
    public List<UIPage> GetPages() => m_Pages;
    public List<UIPopup> GetPopups() => m_Popups;

    /// <summary>The page that was shown before the last step.</summary>
    public UIPage? GetTopStateCurrentPage() => m_StateStack.TryPeek(out State? top) ? top.current_page.IfAlive() : null;

    /// <summary>Whether a page, or the page that was made from this template, is the current one.</summary>
    public bool IsCurrentPage(UIPage page) => IsCurrent(m_CurrentPage, page);
    public bool IsCurrentPopup(UIPopup popup) => IsCurrent(m_CurrentPopup, popup);
    public bool IsCurrentPage<T>() where T : Component => m_CurrentPage.Alive() && m_CurrentPage.Owner.Get<T>() != null;

    protected override void OnCreated()
    {
        s_Current = this;
        Pointers.Counts = Counts;
        Pointers.IsUnread = IsUnread;
        InputField.EndsWithEscape = static field => Current?.CurrentPopup() is { } dialog && field.Owner.IsBelow(dialog.Owner);
        InputField.TellFull = static () => Current?.ShowTips(Localization.FieldFull);
        Initialize(false);
        this.Every(c_ClosedCheckSeconds, c_ClosedCheckSeconds, DestroyLongClosed, real: true);
    }

    /// <summary>Nothing else would let go of all its screens.</summary>
    protected override void OnDestroyed()
    {
        Stay++;
        if (s_Current == this) s_Current = null;
    }

    public void Initialize(bool force)
    {
        m_TweenManager = Owner.GetOrAdd<UITweenManager>();
        m_TweenManager.PushDisableTweening(true);
        if (!m_Initialized || force)
        {
            m_Initialized = true;
            ClearPools();
            Refill(m_Pages);
            Refill(m_Popups);
            InitializeDimmer();
        }
        if (m_StateStack.Count == 0 && !m_CurrentPopup.Alive()) GoHome(false);
        m_TweenManager.PopDisableTweening();
    }

    void Refill<T>(List<T> list) where T : UILobbyElement
    {
        list.Clear();
        Owner.GetAllBelow(inactiveToo: true, list);
    }

    bool IsCurrent(UILobbyElement? current, UILobbyElement asked)
    {
        if (!current.Alive()) return false;
        return asked.Owner.Scene == null && m_Instance2Prefab.TryGetValue(current, out UILobbyElement? template) ? template == asked : current == asked;
    }
}
