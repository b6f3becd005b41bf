using GameMessages;

namespace Game;

/// <summary>The results of a match, page by page: who was best, how the player did, how all are placed. At the end are the ways on.</summary>
public partial class InGameSummaryUI : Component, IDragHandler
{
    /// <summary>What a page shows. A template has a run of them.</summary>
    public enum State
    {
        ShowGrade = 0, ShowBestAndTopScorer = 1, ShowSelfAnalysis = 2, ShowRanks = 3,
        ShowTeamCups = 8, ShowTeamGrade = 9, ShowTeamRank = 10, ShowTeamLottery = 11, ShowTeamSummary = 12,
        ShowMatchRank = 20, ShowJackpotRank = 30, ShowCustomBestAndTopScorer = 101, ShowCustomRank = 102, ShowOfficialSelfAnalysis = 201,
    }

    const float c_HeartbeatInterval = 30;

    public static InGameSummaryUI? Inst { get => field.IfAlive(); private set; }

    /// <summary>What the first and the last page show.</summary>
    public State m_StartState, m_EndState;
    public Button? m_LeftButton, m_RightButton, m_AnyPlaceButton;
    public Button? m_AdDiamondButton;
    public Text? m_AdDiamondCount;
    public SceneObject? m_FreeFlower;
    public Text? m_FreeFlowerText;
    public List<InGameSummaryPageUI> m_Pages = [];
    public SceneObject? m_GoBackLobbyButton, m_GoBackCustomRoomButton, m_PlayAgainButton, m_ContinueButton;

    /// <summary>Tells beside the way to play again that something waits in the lobby.</summary>
    public SceneObject? m_LobbyRewardTip;
    public CommonRewardPopupUI? m_RewardPopup;
    public UIStateItem? m_RankSt;

    /// <summary>The player is taken back to the lobby after so many seconds.</summary>
    public bool m_CountDownOpen;
    public Text? m_CountDownText;
    public float m_CountDownTime = 30;

    /// <summary>Names the way back where it may lead elsewhere than to the lobby.</summary>
    public Text? m_GoBackText;

    [NonSerialized] public float m_restTime;
    [NonSerialized] public bool m_PlayInfoRefreshed;
    [NonSerialized] public int m_CurrentIdx = -1;
    [NonSerialized] public State m_CurrentState;
    [NonSerialized] public bool m_IsShowAd = true;
    [NonSerialized] public string m_Suffix = "";

    protected override void OnCreated()
    {
        Inst = this;
        SetAroundButtonVisible(false);
        foreach (InGameSummaryPageUI page in m_Pages) page.Owner.SetActive(false);
        ChooseFirstPage();
        NameWayBack();
        foreach (SceneObject? exit in new[] { m_GoBackLobbyButton, m_GoBackCustomRoomButton, m_PlayAgainButton,
            m_ContinueButton, m_LobbyRewardTip }) exit?.SetActive(false);
        if (GameRuntimeMP.Mode.RanksBy == MedalType.DestroyLength && m_RankSt.Alive()) m_RankSt.State = 1;
        m_CurrentIdx = NextIdx;
        m_restTime = m_CountDownTime;
    }

    protected override void OnEnabled()
    {
        this.Cancel(StartShowSummary);
        if (Owner.Get<UITweenAlpha>() is { } fade) this.After(fade.Duration(true), StartShowSummary);
        else StartShowSummary();
    }

    protected override void OnStart()
    {
        StatisticsReport.Inst?.ActiveStat("InGameUI_Summary");
        TimerHeartbeat();
        this.Every(c_HeartbeatInterval, c_HeartbeatInterval, TimerHeartbeat);
        Owner.Get<UILobbyElement>()?.OnCloseOnce += () => this.Cancel(TimerHeartbeat);
        ConfirmCtrl.ValidateLocalOwnedSkin();
        Debugger.Log("OnSummary " + Owner.Name);
    }

    protected override void OnFrame()
    {
        if (!m_CountDownOpen) return;
        int before = (int)m_restTime;
        m_restTime -= Clock.Delta;
        if ((int)m_restTime != before && m_CountDownText.Alive())
            m_CountDownText.Value = $"{(int)m_restTime + 1}{Localization.SecondAfter}{(GameRuntimeMP.UnionMatchMode ? m_Suffix : Localization.GoBackLobby)}";
        if (m_restTime > 0) return;
        m_CountDownOpen = false;
        BackToLobdy();
    }

    void TimerHeartbeat() => LocalPlayerDatabase.HeartBeat();

    /// <summary>Why a match could not raise the grade is explained once on a device; some modes have no grades at all.</summary>
    void ChooseFirstPage()
    {
        if (m_Pages.Count == 0 || m_StartState != State.ShowGrade) return;
        bool watches = GameRuntimeMP.WitnessMode, local = GameRuntimeSP.IsSingleFree;
        string? explained = GameRuntimeMP.MessMode && !watches ? "ShowMessModeCannotGradeUp"
            : (local || GameRuntimeMP.SingleMode && !watches) && MatchOutcome.Rewards is { gradeUpLockedInEvening: true } ? "ShowGradeLockedInEvening"
            : null;
        if (explained != null)
        {
            m_Pages[0].m_Visible = Store.Get(explained, 0) == 0;
            Store.Set(explained, 1);
        }
        if (!GameRuntimeMP.Has(Trait.Graded) && !GameRuntimeMP.MessMode) m_Pages[0].m_Visible = false;
    }

    void NameWayBack()
    {
        // Those who watched, or played in a custom room, go to the lobby itself.
        if (GameRuntimeMP.Counts && GameRuntimeMP.TeamMode) m_GoBackText?.Value = Localization.GoBackRoom;
        else if (GameRuntimeMP.Counts && (GameRuntimeMP.Has(Trait.Returns) || GameRuntimeMP.Mode.Again == Again.None)) m_GoBackText?.Value = Localization.GoBack;
        if (!GameRuntimeMP.UnionMatchMode) return;
        m_Suffix = Localization.GoBackLobby;
        if (!GameRuntimeMP.WitnessMode)
        {
            if (LocalDataCenter.InUnion) m_Suffix = Localization.GoBackRoom;
        }
        else
        {
            OpenModuleType? from = GameRuntimeMP.RemainPageType.Cast<OpenModuleType?>()
                .FirstOrDefault(static page => page is OpenModuleType.UnionMatchRoom or OpenModuleType.UnionMatch);
            if (from != null) m_Suffix = from == OpenModuleType.UnionMatchRoom ? Localization.GoBackRoom : Localization.GoBackMainUI;
        }
        m_GoBackText?.Value = m_Suffix;
    }
}
