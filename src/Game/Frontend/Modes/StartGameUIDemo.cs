namespace Game;

/// <summary>The page of play modes: a row of columns, each with one large or up to two small buttons.</summary>
public partial class StartGameUIDemo : UIEventListener, IToolkitTouchContrllor
{
    public const string InitError = "页面初始化异常";

    /// <summary>What the page offers.</summary>
    public List<SubGameButtonData> m_ButtonDatas = [];

    /// <summary>Everything that moves and is pressed.</summary>
    public CanvasGroup? m_UIPanel;
    public ScrollRect m_List;
    public GameModeColumn m_ColumnTemplate;

    [NonSerialized] public List<MainGameButtonData> m_MainButtons = [];
    [NonSerialized] public GameModeColumn[] m_MainGameButtonList = [];

    /// <summary>The entrance is over.</summary>
    [NonSerialized] public bool m_Init;

    // What decides whether it can be touched
    [NonSerialized] public bool isShowWaiting, isTouchable = true, isUIEffectTouchable = true;

    bool m_Entering;

    protected override void OnCreated()
    {
        m_ButtonDatas = [.. GameMode.All.Where(static mode => mode.Place > 0).Select(static mode => new SubGameButtonData(mode))];
        if (m_UIPanel == null) Debugger.LogError(InitError);
        UILobby.OnUIExited.Add(RefreshUI);
        UILobby.OnShowWaitCallBack.Add(OnWatingChange);
        // A new day has another mode, also when a page covers this one.
        new UIScope(this).Listen(ref OverDayChecker.OnOverDay, Init);
    }

    /// <summary>The evening's official rooms are marked only while they are open, which <see cref="GetGameButtonData"/> counts without the first second.</summary>
    protected override void OnEnabled() =>
        this.WhileShown().Follow(TimeWindow.Of(LocalPlayerDatabase.m_OfficialRoomTime, Includes.Neither), RenewMarks, RenewMarks);

    void RenewMarks()
    {
        foreach (SubGameButtonData data in m_ButtonDatas) GetGameButtonData(data);
        RefreshUI();
    }

    /// <summary>New players find the page without anybody having opened it.</summary>
    protected override void OnStart()
    {
        if (m_MainButtons.Count == 0) OnEnterUI(0);
    }

    public override void OnEnterUI(int param)
    {
        m_Init = false;
        Init();
        if (m_UIPanel == null) return;
        m_Entering = true;
        RefreshTouchable();
        Tweens.Kill(m_UIPanel);
        m_UIPanel.Alpha = 0;
        m_UIPanel.FadeTo(1, .2f).OnComplete(() =>
        {
            m_Init = true;
            m_Entering = false;
            RefreshTouchable();
        });
    }

    public override void OnExitUI()
    {
        m_Init = false;
        if (m_UIPanel != null) Tweens.Kill(m_UIPanel);
    }

    /// <summary>Lays the modes out anew: small ones share a column, no hidden one leaves a gap.</summary>
    void Init()
    {
        m_MainButtons.Clear();
        m_ButtonDatas.Sort(static (one, other) => one.m_Index.CompareTo(other.m_Index));
        foreach (SubGameButtonData data in m_ButtonDatas)
        {
            if (!GetGameButtonData(data).needShow) continue;
            if (data.type is GameButtonType.Free or GameButtonType.Team or GameButtonType.BattleRoyale) m_MainButtons.Add(new() { m_LargeButtonData = data });
            else if (m_MainButtons is [.., { m_UpperButtonData: not null, m_LowerButtonData: null } last]) last.m_LowerButtonData = data;
            else m_MainButtons.Add(new() { m_UpperButtonData = data });
        }
        m_MainGameButtonList = [.. m_List.Content!.Fill(m_ColumnTemplate, m_MainButtons.Count)];
        ShowColumns();
        m_List.HorizontalNormalizedPosition = 0;
    }

    void ShowColumns()
    {
        for (int i = 0; i < m_MainGameButtonList.Length; i++) m_MainGameButtonList[i].Show(m_MainButtons[i], i, m_Init, OnClicked);
    }

    /// <summary>Something above was closed that may have changed what is unlocked.</summary>
    public void RefreshUI()
    {
        if (m_Init) ShowColumns();
    }

    public void OnWatingChange(bool value)
    {
        isShowWaiting = value;
        RefreshTouchable();
    }

    public void SetTouchable(bool value)
    {
        isTouchable = value;
        RefreshTouchable();
    }

    public void SetUIEffectTouchable(bool value)
    {
        isUIEffectTouchable = value;
        RefreshTouchable();
    }

    public void RefreshTouchable()
    {
        m_UIPanel?.Interactable = !m_Entering && !isShowWaiting && isTouchable && isUIEffectTouchable;
    }
}
