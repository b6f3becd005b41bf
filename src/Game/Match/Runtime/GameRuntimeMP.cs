using GameMessages;

namespace Game;

/// <summary>What lobby, arena and results share about the current match, and what they remember of it afterwards.</summary>
public static partial class GameRuntimeMP
{
    /// <summary>Match modes of a player who is in a room instead of a match.</summary>
    public const int CUSTOM_ROOM_GRADE = 9992, CUSTOM_TEAM_ROOM_GRADE = 9991, TEAM_BATTLE_ROYALE_GRADE = 9990;

    public static int AreaID;

    /// <summary>Describes the arena; none in a match on this device.</summary>
    public static RpcSceneInitialize? SceneInitialize;

    /// <summary>Who watches follows another player when the watched one dies.</summary>
    public static bool AutoSwitchWitnessOn;
    public static CmdLogin? GameLogin;

    // What the match ended with
    public static RpcGameOverRanks? GameOverRanks;
    public static RpcOfficialCompetitionGameOverRanks? OfficialCompetitionGameOverRanks;
    public static RpcGameOverSelfRank? GameOverSelfRank;
    public static RpcGameOver? GameOver;
    public static HttpResponseGameRewards? GameRewards;
    public static HttpResponseExchangeRewards? GuideRewards;

    /// <summary>Free flowers to give after the match.</summary>
    public static int GameOverFreeFlowerCnt;

    /// <summary>When the server described the arena, by the wall clock.</summary>
    public static DateTime EnterGameTime;

    /// <summary>0 outside of a guide.</summary>
    public static int GuideID;
    public static string? PlayerName;
    public static bool LoadFromLoading, EnteredGameFromMatch, EnteredGameFromInfinite;

    /// <summary>The player only watches.</summary>
    public static bool WitnessMode;

    /// <summary>The player left a match that went on.</summary>
    public static bool BackLobbyWhileGaming;
    public static int JackpotContinueLevel;
    public static float JackpotCancelledTime;

    /// <summary>For each new fan, whether a match has still to tell of it.</summary>
    public static bool[]? NewFansNotificationState;

    /// <summary>When a start began whose length is measured, else 0.</summary>
    public static float StartEnterRoomTime;

    // What the modes add at their end
    public static RpcTeamGameOverRank? TeamGameOverRanks;
    public static RpcTeamGameOverSummary? TeamGameOverSummary;
    public static RpcMatchGameOverSummary? MatchGameOverSummary;
    public static RpcJackpotGameOverSummary? JackportGameOverSummary;
    public static RpcBattleRoyaleOver? BattleRoyaleOver;
    public static RpcTeamBROver? TeamBROver;
    public static RpcBioOver? BioOver;
    public static RpcGemOver? GemOver;
    public static RpcSingleArenaPlayerInfo? SingleArenaInfo;

    /// <summary>The answer that started the match.</summary>
    public static HttpResponseStartGame? ResponseStartGame;
    public static HttpResponseTeamBRServer? ResponseTeamBRServer;
    public static HttpResponseUMMatchGameResult? ResponseUMMatchGameResult;
    public static BRSkillInfo[]? BRSkillInfos;
    public static readonly List<byte> DailyMedalCups = [];

    /// <summary>Where the results lead back to.</summary>
    public static bool ComeBackCustomRoom, ComeBackTeamBRRoom, EnterWitnessFromSummary;

    /// <summary>The pages of the lobby that the match was started from, to be opened again.</summary>
    public static List<OpenModuleType> RemainPageType = [];
    public static int MapDesignRadius = 100;

    /// <summary>The team of the match by role id. <see cref="TeamMemDict"/> fills it.</summary>
    public static readonly Dictionary<uint, TeamMemInfo> TeamDict = [];

    /// <summary>Forgets what the last match left behind, or only its flowers.</summary>
    public static void Reset(bool onlyFreeFlower)
    {
        GameOverFreeFlowerCnt = 0;
        if (onlyFreeFlower) return;
        DailyMedalCups.Clear();
        TeamDict.Clear();
        (GuideRewards, GameOver, GameOverRanks, GameOverSelfRank, GameRewards) = (null, null, null, null, null);
        (TeamGameOverRanks, TeamGameOverSummary, MatchGameOverSummary) = (null, null, null);
        (ResponseUMMatchGameResult, ResponseTeamBRServer, BattleRoyaleOver, TeamBROver) = (null, null, null, null);
        AutoSwitchWitnessOn = EnteredGameFromMatch = EnteredGameFromInfinite = BackLobbyWhileGaming = false;
    }
}
