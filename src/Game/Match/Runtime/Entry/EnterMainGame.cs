using GameMessages;

namespace Game;

/// <summary>Takes the player from the lobby into a match: on this device at once, on a server once it has let the player in.</summary>
public partial class EnterMainGame : GameNetBehaviour
{
    // The arena scenes by kind of match
    public string m_GameScene = "Game", m_GameScene2 = "Game2", m_TeamGameScene = "Team", m_InfiniteScene = "Infinite", m_TrialScene = "Trial",
        m_SingleFreeScene = "SingleFree", m_JackpotGameScene = "Jackpot", m_MessGameScene = "Mess", m_BattleRoyaleScene = "BattleRoyale",
        m_UnionMatchScene = "UnionMatch", m_SingleArenaScene = "SingleArena", m_TeamBattleRoyaleScene = "TeamBattleRoyale",
        m_BiohazardScene = "Biohazard", m_GemBattleScene = "GemBattle";

    /// <summary>Seconds for a whole start, and for the login over UDP.</summary>
    public float m_Timeout = 4, m_UDPTimeout = 1.5f;
    public UIPopup? m_GradeLockedInEveningUI, m_GameMatchUI, m_SingleMatchUI;

    /// <summary>The scene that opens next.</summary>
    public static string m_CurrentScene = "";

    [NonSerialized] public HttpResponseStartGame? m_StartGameInfo;

    /// <summary>Describes the arena of an online match once its server has let the player in.</summary>
    [NonSerialized] public RpcSceneInitialize? m_SceneInitialize;
    [NonSerialized] public CmdLogin? m_Login;
    [NonSerialized] public string m_PlayerName = "";
    [NonSerialized] public bool m_WitnessMode;
    [NonSerialized] public int m_GuideID;

    static EnterMainGame? s_Inst;
    public static EnterMainGame? Inst => s_Inst.IfAlive();

    public int LastRemoteErrorCode => 0;
    public int LastCustomRoomID => 0;

    /// <summary>The map of the match; 1 without a server's choice.</summary>
    public int EnterMapId() => 1;

    // Milliseconds since the last steps of an entry, 0 before the first
    public long LoginUdpPassingMS => 0;
    public long LoginUdpSuccessPassingMS => 0;
    public long LoginTcpSuccessPassingMS => 0;
    public long LastConnectedPassingMS => 0;

    protected override void OnCreated()
    {
        if (this.BecomeOnly(ref s_Inst)) base.OnCreated();
    }

    /// <summary>Starts an online match. One of the callbacks is called, once.</summary>
    public void StartGame(uint followID, JoinType join, string? overrideHost, int overridePort, int overridePortUdp, GamePlayMode mode,
        VoidCallback? OnSuccess, VoidCallback? OnFailed, int teamID, int teamNum, string teamAuthKey, int teamAuthTime, int customRoomID, int teamOrderID) { }

    public static void StartSingleWithMatch() { }

    /// <summary>An online entry began, or ended.</summary>
    public void SetStartState(bool start) { }
}
