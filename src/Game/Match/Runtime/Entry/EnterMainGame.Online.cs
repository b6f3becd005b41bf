using GameMessages;

namespace Game;

// An online match is asked for, then its server is connected to. Whatever ends the entry, the caller hears of it once.
public partial class EnterMainGame
{
    /// <summary>Seconds for a whole entry, of real time.</summary>
    public float m_Timeout = 4;
    public UIPopup? m_GameMatchUI, m_SingleMatchUI;

    /// <summary>Asks whether to play at an hour at which no grades are won.</summary>
    public GradeLockedInEveningConfirmUI? m_GradeLockedInEveningUI;

    [NonSerialized] public JoinType m_Join;
    [NonSerialized] public GamePlayMode m_PlayMode;

    /// <summary>From the server's address to the arena scene.</summary>
    [NonSerialized] public bool m_Starting;

    string? m_OverrideHost;
    int m_OverridePort, m_OverridePortUdp;
    double m_WaitStartTime;
    VoidCallback? m_OnSuccess, m_OnFailed;
    GameAsyncCallback? m_Request;

    /// <summary>What the match server refused the last entry with.</summary>
    public int LastRemoteErrorCode { get; private set; }
    public int LastCustomRoomID { get; private set; }

    /// <summary>Starts an online match, that of the followed player if there is one. Success is called when its arena is about to open, failure when it won't.</summary>
    public void StartGame(uint followID, JoinType join = JoinType.NONE, string? overrideHost = null, int overridePort = 0, int overridePortUdp = 0,
        GamePlayMode mode = GamePlayMode.SINGLE, VoidCallback? OnSuccess = null, VoidCallback? OnFailed = null,
        int teamID = 0, int teamNum = 0, string teamAuthKey = "", int teamAuthTime = 0, int customRoomID = 0, int teamOrderID = 0)
    {
        if (m_Starting) return;
        EndEntry(failed: true);
        UILobby.Current?.ShowWait(false);
        m_CurrentScene = m_GameScene;
        (m_PlayMode, m_Join, LastCustomRoomID) = (mode, join, customRoomID);
        (m_OverrideHost, m_OverridePort, m_OverridePortUdp) = (overrideHost, overridePort, overridePortUdp);
        (m_OnSuccess, m_OnFailed) = (OnSuccess, OnFailed);

        Next = new PlayedMatch
        {
            PlayerName = LocalPlayerDatabase.PlayerInfo?.publicInfo?.name ?? "", AreaID = AreaPings.FindBestAreaID(),
            StartEnterRoomTime = Chance.Source.NextSingle() <= 0.01f ? Clock.Time : 0, RemainPageType = UILobby.Current?.GetOpenedPages() ?? [],
        };
        StatisticsReport.RecordTime = Clock.RealTime;
        m_Request = GameHttpManager.Inst?.Send(new HttpRequestStartGame
        {
            followID = followID, join = (int)join, playMode = (int)mode, areaID = Next.AreaID, teamID = teamID, teamNum = teamNum,
            teamAuthKey = teamAuthKey, teamAuthTime = teamAuthTime, customRoomID = customRoomID, teamOrderID = teamOrderID,
        }, OnHttpStartGame, null, () => EndEntry(failed: true));
        GameAsyncCallback? asked = m_Request;
        GameHttpManager.Inst?.WhenIdle(() =>
        {
            // A refusal in a box is told to the player alone.
            if (m_Request != null && m_Request == asked) Decline();
        });
    }

    /// <summary>The same for a match that the server chooses.</summary>
    public void StartGame(GamePlayMode mode, VoidCallback? OnFailed = null, int teamID = 0) =>
        StartGame(0, mode: mode, OnFailed: OnFailed, teamID: teamID);

    /// <summary>Free play against others: through the page that gathers them, where the server has one.</summary>
    public static void StartSingleWithMatch()
    {
        if (Inst is not { } entry) return;
        if (LocalPlayerDatabase.Settings is { singleMatchClose: false }) UILobby.Current?.Popup(entry.m_GameMatchUI);
        else entry.StartGame(GamePlayMode.SINGLE);
    }

    /// <summary>An entry began, and has <see cref="m_Timeout"/> from now on; or it is over.</summary>
    public void SetStartState(bool start)
    {
        m_Starting = start;
        if (start) m_WaitStartTime = Clock.RealTime;
    }

    void OnHttpStartGame(HttpResponseStartGame answer)
    {
        const int HigherLevel = 1, NoGrades = 2;
        m_Request = null;
        PlayedMatch? asked = Next;
        if (answer.needWarning == HigherLevel) UILobby.Ask(Localization.InviteOverlvl, IfWanted(() => Enter(answer)), IfWanted(Decline));
        else if (answer.needWarning == NoGrades && m_GradeLockedInEveningUI != null && GradeLockedInEveningConfirmUI.CanWarning
            && UILobby.Current != null)
            UILobby.Show<GradeLockedInEveningConfirmUI>(m_GradeLockedInEveningUI.Owner)?.SetInfo(Localization.TipsForbidHornorPlayerLevelup,
                Localization.MsgBoxEnterInGame, Localization.MsgBoxCancel, IfWanted(() => Enter(answer)), IfWanted(() => EndEntry(failed: true)));
        else Enter(answer);

        // Who has accepted an invitation above the question may be on the way into another match by the time that it is answered.
        VoidCallback IfWanted(VoidCallback call) => () =>
        {
            if (Next == asked) call();
        };
    }

    /// <summary>The player thought better of it, or has read why it can't be, which is no failure: nobody hears of it, also not at the next entry.</summary>
    void Decline()
    {
        (m_OnSuccess, m_OnFailed) = (null, null);
        (Next, m_Request) = (null, null);
    }

    void Enter(HttpResponseStartGame answer)
    {
        if (Next == null) return;
        SetStartState(true);
        UILobby.Current?.ShowWait(false);
        Next.ResponseStartGame = answer;
        AreaIP server = answer.areaIP ?? new AreaIP { ip = "" };
        AreaPings.SaveLastUsedAreaID(server.areaID);
        if (!string.IsNullOrEmpty(m_OverrideHost)) GameNetManager.Inst?.Connect(m_OverrideHost, m_OverridePort, m_OverridePortUdp, 0);
        else GameNetManager.Inst?.Connect(server.ip, server.port, server.portUdp, answer.portKcp);
        LocalPlayerDatabase.RefreshInGamePTokenTask();
    }

    public override void OnSystemError(int code) => Fail(ErrorInfo.TextOf(code));

    public override void OnRemoteError(RpcError msg)
    {
        // Otherwise it means the match that runs.
        if (!m_Starting) return;
        LastRemoteErrorCode = msg.errorState;
        Fail(ErrorInfo.TextOf(msg.errorState));
    }

    public override void OnDisconnected()
    {
        if (InGameSceneMP.Inst == null) Fail(Localization.TipsDisconnected);
    }

    protected override void OnFrame()
    {
        CheckUdp();
        if (!m_Starting || Clock.RealTime - m_WaitStartTime <= m_Timeout) return;
        Log.Warning("Timeout Disconnecting");
        Fail(Localization.TimeoutTips);
    }

    /// <summary>Back to where the player was, with a word about why.</summary>
    void Fail(string why)
    {
        if (!m_Starting) return;
        UILobby.Current?.ShowTips(why);
        EndEntry(failed: true);
    }

    /// <summary>Nothing of this entry happens any more: no late answer, no scene.</summary>
    void EndEntry(bool failed)
    {
        this.CancelAll();
        (VoidCallback? onSuccess, VoidCallback? onFailed) = (m_OnSuccess, m_OnFailed);
        (bool entering, bool inTeam) = (m_Starting, Next?.ResponseStartGame?.members is { Length: > 0 });
        Next = null;
        m_OnSuccess = null;
        m_OnFailed = null;
        m_Starting = false;
        m_UDPStarting = false;
        m_Request?.Dispose();
        m_Request = null;
        if (!failed)
        {
            onSuccess?.Invoke();
            return;
        }
        if (entering)
        {
            UILobby.Current?.HideWait();
            LoadingGameTips.Inst?.HideAndDestroy();
            GameNetManager.Inst?.Disconnect();
        }
        if (onFailed != null) onFailed();
        else if (entering && inTeam && m_PlayMode == GamePlayMode.BATTLEROYALE)
            LocalPlayerDatabase.ReportBehaviour(Behaviour.TEAM_BR_ENTER_BATTLE_FAILED);
    }
}
