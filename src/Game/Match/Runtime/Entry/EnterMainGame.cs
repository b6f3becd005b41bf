using GameMessages;

namespace Game;

/// <summary>Takes the player from the lobby into a match: on this device at once, on a server once it has let the player in.</summary>
public partial class EnterMainGame : GameNetBehaviour
{
    // The arena scenes by kind of match
    public static string m_GameScene => GameMode.Find(GamePlayMode.SINGLE).Scene;
    public static string m_GameScene2 => GameMode.Find(GamePlayMode.SINGLE, SpecialGameType.SINGLE_2).Scene;
    public static string m_TeamGameScene => GameMode.Find(GamePlayMode.TEAM).Scene;
    public static string m_InfiniteScene => GameMode.Find(GamePlayMode.INFINITE).Scene;
    public static string m_TrialScene => GameMode.Find(GamePlayMode.TRIAL).Scene;
    public static string m_SingleFreeScene => GameMode.Find(GamePlayMode.SINGLEFREE).Scene;
    public static string m_JackpotGameScene => GameMode.Find(GamePlayMode.JACKPOT).Scene;
    public static string m_MessGameScene => GameMode.Find(GamePlayMode.MESS).Scene;
    public static string m_BattleRoyaleScene => GameMode.Find(GamePlayMode.BATTLEROYALE).Scene;
    public static string m_UnionMatchScene => GameMode.Find(GamePlayMode.UNIONMATCH).Scene;
    public static string m_SingleArenaScene => GameMode.Find(GamePlayMode.SINGLEARENA).Scene;
    public static string m_TeamBattleRoyaleScene => GameMode.Find(GamePlayMode.BATTLEROYALE, inTeam: true).Scene;
    public static string m_BiohazardScene => GameMode.Find(GamePlayMode.BIOHAZARD).Scene;
    public static string m_GemBattleScene => GameMode.Find(GamePlayMode.GEM_BATTLE).Scene;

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
