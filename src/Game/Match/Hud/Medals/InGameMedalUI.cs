using GameMessages;

namespace Game;

/// <summary>
/// The player's medals while a match runs, in one of two layouts: a small one, and an open one that takes the place of the rank board.
/// A layout is hidden by its scale, so that it keeps its rows.
/// </summary>
public abstract class InGameMedalUI : GameNetBehaviour
{
    /// <summary>The open layout comes or goes.</summary>
    public static readonly Signal OnOpenMedalPanelCallback = new(), OnCloseMedalPanelCallback = new();

    public static InGameMedalUI? Inst { get => field.IfAlive(); private set; }

    /// <summary>Seconds between two questions for the medals.</summary>
    public int m_RefreshInterval = 5;

    /// <summary>The layouts take turns, for as long as the times below say.</summary>
    public bool autoSwitch;
    public SceneObject? m_Top;
    public SceneObject m_Show;

    /// <summary>Rows of the small and of the open layout.</summary>
    public InGameMedalItem? m_MedalLayoutRankTemp, m_MedalLayoutSelfRankTemp;
    public SceneObject? m_MedalLayoutRankContainer, m_MedalLayoutSelfRankContainer;
    public float m_ShowMedalRankTime = 15, m_ShowMedalRankDuration = 10;

    /// <summary>The cup for each place, the first place first.</summary>
    public List<byte> m_Rank2CupConfigs = [3, 2, 2, 1, 1, 1, 1, 1, 0, 0];

    static readonly CmdWantMedalInfo s_Question = new();

    [NonSerialized] public bool m_Showing;
    [NonSerialized] public RpcMedalInfo? m_MedalInfo;
    [NonSerialized] public double lastRefreshTime;

    /// <summary>Those of the layout that is shown.</summary>
    [NonSerialized] public List<InGameMedalItem> m_MedalLayout = [];
    [NonSerialized] public SceneObject? mCurrentContainer;
    [NonSerialized] public InGameMedalItem? mCurrentTemp;

    protected override void OnCreated()
    {
        base.OnCreated();
        Inst = this;
    }

    protected override void OnStart() => DoOnStart();

    protected override void OnFrame()
    {
        if (InGameSceneMP.Inst is not { IsGameOver: true } && Input.Pressed(Key.Tab)) OnRankClicked();
    }

    protected virtual void DoOnStart()
    {
        lastRefreshTime = 0;
        m_MedalLayoutRankTemp?.Owner.SetActive(false);
        m_MedalLayoutSelfRankTemp?.Owner.SetActive(false);
        this.Every(m_RefreshInterval, m_RefreshInterval, TryRequestMedalInfo);
        RefreshUI();
    }

    protected virtual void RefreshUI() { }

    public override void OnMedalInfo(RpcMedalInfo msg) => UpdateContent(msg);

    /// <summary>The length is the same wherever it is shown.</summary>
    public override void OnPlayerInfoSync(RpcPlayerInfoSync msg)
    {
        if (m_MedalLayout.Count > 0 && m_MedalInfo?.medalCurInfos is [{ medalType: (int)MedalType.FinalLength }, ..])
            m_MedalLayout[0].m_CurText?.Value = NumberText.Grouped((int)msg.playerInfo.score);
    }

    public virtual void UpdateContent(RpcMedalInfo msg)
    {
        m_MedalInfo = msg;
        if (mCurrentTemp == null || mCurrentContainer == null || msg.medalCurInfos is not { Length: > 0 } medals) return;
        m_MedalLayout = mCurrentContainer.Fill(mCurrentTemp, medals, static (row, medal) => row.SetInfo(medal));
    }

    /// <summary>Opens the large layout.</summary>
    public virtual void ShowMedalRank()
    {
        (mCurrentContainer, mCurrentTemp) = (m_MedalLayoutSelfRankContainer, m_MedalLayoutSelfRankTemp);
        this.Cancel(ShowMedalRank);
        OnOpenMedalPanelCallback.Raise();
        ShowLayout(open: true);
        if (!GameRuntimeMP.SingleArenaMode && autoSwitch) this.After(m_ShowMedalRankDuration, HideMedalRank);
    }

    public virtual void HideMedalRank()
    {
        (mCurrentContainer, mCurrentTemp) = (m_MedalLayoutRankContainer, m_MedalLayoutRankTemp);
        this.Cancel(HideMedalRank);
        if (autoSwitch) this.After(m_ShowMedalRankTime, ShowMedalRank);
        ShowLayout(open: false);
        OnCloseMedalPanelCallback.Raise();
    }

    public void OnRankClicked()
    {
        if (GameRuntimeMP.SingleArenaMode) return;
        if (m_Showing) HideMedalRank();
        else ShowMedalRank();
    }

    public void Popup(UIPopup popup) => UILobby.Current?.Popup(popup);

    /// <summary>Takes the player's length and place from a ranking, which comes more often than the medals.</summary>
    public void UpdateMedleFromRankInfo(RpcRankSync msg)
    {
        if (m_MedalInfo is not { medalCurInfos: { } medals } || InGameScene.Inst is not { } scene) return;
        int place = 0;
        while (place < Math.Min(msg.topRanks.Length, m_Rank2CupConfigs.Count) && msg.topRanks[place].id != scene.PlayerID) place++;
        int length = Array.FindIndex(medals, static medal => medal.medalType == (int)MedalType.FinalLength);
        if (place >= Math.Min(msg.topRanks.Length, m_Rank2CupConfigs.Count) || length < 0 || length >= m_MedalLayout.Count) return;
        // Others keep the record that came: this panel changes its own.
        medals = [.. medals];
        medals[length] = new MedalCurInfo
        {
            medalType = (int)MedalType.FinalLength, value = (int)msg.topRanks[place].score, cup = m_Rank2CupConfigs[place], rank = (byte)(place + 1),
        };
        UpdateContent(new RpcMedalInfo { medalCurInfos = medals });
    }

    void TryRequestMedalInfo() => AskForMedals(this, m_RefreshInterval, ref lastRefreshTime);

    /// <summary>
    /// Asks the match server for the player's medals, but not sooner than so many seconds after
    /// the last time. Once the match is over, all timed calls of the asker end.
    /// </summary>
    internal static void AskForMedals(Component asker, int interval, ref double last)
    {
        if (InGameSceneMP.Inst is { IsGameOver: true })
        {
            asker.CancelAll();
            return;
        }
        // The timer that calls this beats at the same interval, and one beat may come a frame later than the next.
        const float Leeway = .5f;
        if (Clock.RealTime - last < interval - Leeway) return;
        last = Clock.RealTime;
        GameNetManager.Inst?.Send(s_Question);
    }

    void ShowLayout(bool open)
    {
        m_Showing = open;
        m_Show.Scale = new Vector3(open ? 1 : 0);
        m_Top?.Scale = new Vector3(open ? 0 : 1);
        if (m_MedalInfo != null) UpdateContent(m_MedalInfo);
    }
}
