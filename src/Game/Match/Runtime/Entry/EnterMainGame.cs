namespace Game;

/// <summary>Takes the player from the lobby into a match: on this device at once, on a server once it has let the player in.</summary>
public partial class EnterMainGame : GameNetBehaviour
{
    // The arena scenes by kind of match
    public string m_GameScene = "Game", m_GameScene2 = "Game2", m_TeamGameScene = "Team", m_InfiniteScene = "Infinite", m_TrialScene = "Trial",
        m_SingleFreeScene = "SingleFree", m_JackpotGameScene = "Jackpot", m_MessGameScene = "Mess", m_BattleRoyaleScene = "BattleRoyale",
        m_UnionMatchScene = "UnionMatch", m_SingleArenaScene = "SingleArena", m_TeamBattleRoyaleScene = "TeamBattleRoyale",
        m_BiohazardScene = "Biohazard", m_GemBattleScene = "GemBattle";

    /// <summary>The scene that opens next.</summary>
    public static string m_CurrentScene = "";

    /// <summary>
    /// The match that is being entered. It becomes the current one when its arena opens; until then, and if the entry fails, the last match
    /// and its results stay as they are.
    /// </summary>
    public PlayedMatch? Next { get; private set; }

    static EnterMainGame? s_Inst;
    public static EnterMainGame? Inst => s_Inst.IfAlive();

    /// <summary>The map of the match; 1 without a server's choice.</summary>
    public int EnterMapId() => GameRuntimeMP.ResponseStartGame?.mapCfgId ?? 1;

    protected override void OnCreated()
    {
        if (this.BecomeOnly(ref s_Inst)) base.OnCreated();
    }
}
