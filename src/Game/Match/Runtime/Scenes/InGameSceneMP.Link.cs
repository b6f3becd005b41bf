using GameMessages;

namespace Game;

// What ends a match before its time: the server, the link, a long absence. And who watches.
public partial class InGameSceneMP
{
    /// <summary>Tells who has come to watch.</summary>
    public UITipsBox m_InGameWitnessTips;

    /// <summary>Seconds that the window may be out of sight.</summary>
    public float m_MaxPauseTime = 20;

    /// <summary>Who only clicks beside the window goes on steering. After so many seconds the computer takes over.</summary>
    const float c_Elsewhere = 1.5f;

    /// <summary>For so long the computer steers at most: else it would play whole matches, and win what they pay.</summary>
    const float c_LedSeconds = 20;

    bool m_HasFocus = true;
    double m_LastPauseTime;
    bool m_RemoteError, m_IsBackingLobby;

    /// <summary>The player is AFK, in another window, and the computer leads the snake.</summary>
    public bool IsElsewhere { get; private set; }

    /// <summary>The player has been told that the match can't go on, or is on the way out of it.</summary>
    public bool IsGivenUp => m_RemoteError || m_IsBackingLobby;

    public override void BackToLobby()
    {
        // On the way into another match this one is left already, and the link is the other's.
        if (EnterMainGame.Inst is { m_Starting: true }) return;
        m_IsBackingLobby = true;
        Disconnect();
        base.BackToLobby();
        // Servers that are gone would keep the player in a dead arena, before the question whether to try again.
        if (m_RemoteError) LoadScene();
    }

    public override void OnSystemError(int code) => UILobby.Current?.ShowTips(ErrorInfo.TextOf(code));

    public override void OnRemoteError(RpcError msg)
    {
        // After the end it is the next match that refuses the player, and the results stay.
        if (msg.errorState != 0 && !m_GameOver)
        {
            Debugger.LogWarning($"RpcError:{msg.errorState}");
            GiveUp(ErrorInfo.TextOf(msg.errorState));
        }
        Disconnect();
    }

    public override void OnDisconnected()
    {
        Debugger.Log("Disconnected");
        if (!m_GameOver && !IsGivenUp) this.After(1, ShowRoomClosed);
    }

    /// <summary>The player's match is over, and those who are left can be watched.</summary>
    public override void OnStartWitness(RpcStartWitness msg)
    {
        UILobby.Current?.ShowTips(Localization.TipsStartWitness);
        m_GameOver = true;
        EnterMainGame.Inst?.StartGame(msg.roleID, JoinType.JOIN_WITNESS, OnFailed: AskToRetry);

        void AskToRetry() => UILobby.Ask(Localization.TimeoutTips, () => OnStartWitness(msg), Leave, yes: Localization.MsgBoxOK);

        void Leave()
        {
            LocalPlayerDatabase.ReportBehaviour(Behaviour.TEAM_BR_IN_BATTLE_TIMEOUT);
            BackToLobby();
        }
    }

    public override void OnWitnessNewAdd(RpcWitnessNewAdd msg)
    {
        // A royale's link lasts on below its results.
        if (m_Closed || GameRuntimeMP.UnionMatchMode && !GameRuntimeMP.WitnessMode) return;
        string format = PlayerID == LocalDataCenter.MyRoleID ? Localization.WitnessWatchingFormat : Localization.WitnessWatchingOtherFormat;
        m_InGameWitnessTips.Show(StringUtility.Format(format, StringUtility.AsText(msg.name)));
    }

    protected override void OnFrame()
    {
        if (m_HasFocus == Input.HasFocus) return;
        m_HasFocus = Input.HasFocus;
        this.Cancel(GoElsewhere);
        this.Cancel(ComeBack);
        if (!m_HasFocus) this.After(c_Elsewhere, GoElsewhere);
        else if (IsElsewhere) ComeBack();
    }

    void GoElsewhere()
    {
        this.Cancel(GoElsewhere);
        this.Cancel(ComeBack);
        IsElsewhere = true;
        TellAway();
        this.After(c_LedSeconds, ComeBack);
    }

    void ComeBack()
    {
        IsElsewhere = false;
        // Before the computer lets go: else the snake would turn to where it was led last.
        PlayerController.Inst?.TakeOver();
        TellAway();
    }

    void TellAway()
    {
        if (!m_GameOver) GameNetManager.Inst?.Send(new CmdPause { pause = IsElsewhere });
    }

    protected override void OnPaused(bool paused)
    {
        Debugger.Log($"OnApplicationPause {paused}");
        if (m_GameOver) return;
        if (paused)
        {
            m_LastPauseTime = Clock.RealTime;
            GoElsewhere();
            return;
        }
        if (Input.HasFocus) ComeBack();
        if (Clock.RealTime - m_LastPauseTime > m_MaxPauseTime)
        {
            GiveUp(Localization.MsgBoxLongLeaveGame);
            Disconnect();
        }
    }

    void ShowRoomClosed() => GiveUp(Localization.MsgBoxRoomClosed);

    /// <summary>Says why the match can't go on, and leads back to the lobby.</summary>
    void GiveUp(string why)
    {
        m_RemoteError = PlayedMatch.Current.IsLost = true;
        LoadingGameTips.Inst?.HideAndDestroy();
        UILobby.Tell(why, BackToLobby);
    }

    static void Disconnect() => GameNetManager.Inst?.Disconnect();
}
