namespace Game;

/// <summary>The two faces of the lobby's home: its buttons, and the page of play modes.</summary>
[PerLogin]
public class StartGameUI : Component
{
    /// <summary>The start button as ever, and while an event brings more medals.</summary>
    public enum Look { Plain, Medals }

    const float c_FadeSeconds = .2f;

    /// <summary>The page of play modes shows as soon as there is one.</summary>
    public static bool isNewPlayer;

    /// <summary>Raised when the page of play modes was shown or hidden.</summary>
    public static VoidCallback? OnStartGameUIShow, OnStartGameUIHide;

    public static StartGameUI? Inst { get => field.IfAlive(); private set; }

    /// <summary>The page of play modes, and the buttons that it takes the place of.</summary>
    public SceneObject m_Objects, m_Funs;
    public SceneObject? m_AccountButton;

    public UIState<Look>? m_StartBtn;
    public MedalActivity? m_MedalActivity;
    public SceneObject? m_MedalActivityMultiple;

    public void Show()
    {
        ShowFace(modes: true);
        if (m_Objects.Get<CanvasGroup>() is { } page)
        {
            Tweens.Kill(page);
            page.Alpha = 0;
            page.FadeTo(1, c_FadeSeconds);
        }
        foreach (UIEventListener listener in Owner.GetAllBelow<UIEventListener>()) listener.OnEnterUI(0);
        foreach (GameModeElement mode in Owner.GetAllBelow<GameModeElement>()) mode.OnEnterUI();
        OnStartGameUIShow.Raise();
    }

    public void Hide()
    {
        List<UIEventListener> listeners = Owner.GetAllBelow<UIEventListener>();
        List<GameModeElement> modes = Owner.GetAllBelow<GameModeElement>();
        ShowFace(modes: false);
        foreach (UIEventListener listener in listeners) listener.OnExitUI();
        foreach (GameModeElement mode in modes) mode.OnExitUI();
        OnStartGameUIHide.Raise();
    }

    /// <summary>Shows the modes in silence, now or once the lobby is there.</summary>
    public static void NewPlayerShow()
    {
        isNewPlayer = true;
        Inst?.ShowToNewPlayer();
    }

    /// <summary>Tells at the start button of an event that brings more medals.</summary>
    public void RefreshStartBtnUI()
    {
        if (!this.Alive()) return;
        bool runs = LocalPlayerDatabase.RunningMedalActivity != null;
        m_MedalActivityMultiple?.SetActive(runs);
        m_StartBtn?.State = runs ? Look.Medals : Look.Plain;
        if (runs) m_MedalActivity?.SetData();
    }

    protected override void OnCreated()
    {
        Inst = this;
        UILobby.OnNotifyGoHomeForceToLobby.Add(OnGoHome);
        new UIScope(this).Listen(ref LocalPlayerDatabase.OnMedalActivityInfoChange, RefreshStartBtnUI);
        m_AccountButton?.SetActive(true);
        RefreshStartBtnUI();
    }

    protected override void OnEnabled() => ShowToNewPlayer();

    protected override void OnDestroyed() => (OnStartGameUIShow, OnStartGameUIHide) = (null, null);

    void OnGoHome(bool forceToLobby)
    {
        if (!m_Objects.ActiveSelf) return;
        if (forceToLobby) Hide();
        else foreach (UIEffectController effects in m_Objects.GetAllBelow<UIEffectController>()) effects.Play();
    }

    void ShowToNewPlayer()
    {
        if (!isNewPlayer) return;
        isNewPlayer = false;
        ShowFace(modes: true);
    }

    void ShowFace(bool modes)
    {
        m_Objects.SetActive(modes);
        m_Funs.SetActive(!modes);
        ChangeBackGround.UpdateMainSceneEffsState(!modes);
    }
}
