namespace Game;

/// <summary>The lobby's home. It offers what the player has come far enough for, and makes room for the page of play modes.</summary>
[OutlivesLogin]
public partial class LobbyHomeManager : Component, IExample
{
    /// <summary>Below are widgets that the template sets, or that come with the loaded parts.</summary>
    public LobbyUI mLobbyUI = new();
    public SceneObject? m_HomeLandButton;
    public AssetBundlePrefab m_StartPanelContainer, m_MonthlyCardAwardContainer, m_LuckyToyButtonContainer,
        m_RandomStoreButtonContainer, m_UnionButtonContainer;

    /// <summary>Parts of the home.</summary>
    public SceneObject? LobbySkinPanel, m_ModuleStatusTip, m_PlayerInfo, Top, Menu, Bottom, RankButton;

    [NonSerialized] public MonthlyAwardButton? mMonthlyAwardBtn;

    /// <summary>The player's progress came before the buttons that depend on it.</summary>
    [NonSerialized] public bool needButtomRefresh;

    public static LobbyHomeManager? Inst { get => field.IfAlive(); private set; }

    protected override void OnCreated()
    {
        Inst = this;
        this.After(.3f, CacheLocalHomeStatus);
        this.After(1, ResourcePrefabsManager.ReadBehindDoors);
        m_MonthlyCardAwardContainer.OnFinish += made => mMonthlyAwardBtn = made.Get<MonthlyAwardButton>();
        m_StartPanelContainer.OnFinish += OnStartPanelLoaded;
        m_LuckyToyButtonContainer.OnFinish += made => OnButtonLoaded(out mLobbyUI.m_LuckyToyButton, made);
        m_UnionButtonContainer.OnFinish += made => OnButtonLoaded(out mLobbyUI.m_UnionButton, made);
        m_RandomStoreButtonContainer.OnFinish += made =>
        {
            mLobbyUI.m_RandomStoreRedPoint = made.Find("Root/RedPoint");
            OnButtonLoaded(out mLobbyUI.m_RandomStoreButton, made);
        };
    }

    void OnStartPanelLoaded(SceneObject made)
    {
        mLobbyUI.m_StartPanel = made.Get<UIStateItem>()!.By<StartPanel>();
        mLobbyUI.m_GameStartButtonsCtrl = made.GetBelow<GameStartButtonsContrllor>(inactiveToo: true);
        SetGuideState();
        UIScope life = new(this);
        life.Listen(ref StartGameUI.OnStartGameUIShow, () => MakeRoom(true));
        life.Listen(ref StartGameUI.OnStartGameUIHide, () => MakeRoom(false));
    }

    void OnButtonLoaded(out SceneObject? button, SceneObject made)
    {
        button = made;
        if (needButtomRefresh) OnPlayerInfoChanged();
    }

    /// <summary>Hides the lobby's buttons where the page of play modes lies, or shows them again.</summary>
    void MakeRoom(bool room)
    {
        mLobbyUI.m_ButtonsPanel?.SetActive(!room);
        mLobbyUI.m_SkinPanel?.SetActive(!room);
        mMonthlyAwardBtn?.Owner.SetActive(!room);
        m_ModuleStatusTip?.SetActive(!room);
        FoldMenu();
        if (room) LobbyRightTopUI.Inst?.ForceHide();
        else LobbyRightTopUI.Inst?.CancelHide();
        RelayChatButton.Inst?.UpdateButton();
    }

    /// <summary>A player who still learns the game only sees what to play.</summary>
    public void SetGuideState()
    {
        bool learns = StartGameManager.IsNewPlayerBattle();
        mLobbyUI.m_ButtonsPanel?.SetActive(!learns);
        mLobbyUI.m_SkinPanel?.SetActive(!learns);
        m_ModuleStatusTip?.SetActive(!learns);
        mLobbyUI.m_StartPanel?.State = learns ? StartPanel.Learning : StartPanel.Usual;
        if (learns) StartGameUI.NewPlayerShow();
    }

    /// <summary>The menu begins folded, and makes way for the page of play modes.</summary>
    public void FoldMenu() => Menu?.Get<LobbyMenu>()?.Fold();

    /// <summary>The buttons of this home play their effects by themselves.</summary>
    public void TryPlayButtonEffects() { }
}
