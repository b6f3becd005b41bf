using GameMessages;

namespace Game;

/// <summary>What lobby, arena and results ask about the current match, and what they share beside it.</summary>
public static partial class GameRuntimeMP
{
    /// <summary>Match modes of a player who is in a room instead of a match.</summary>
    public const int CUSTOM_ROOM_GRADE = 9992, CUSTOM_TEAM_ROOM_GRADE = 9991, TEAM_BATTLE_ROYALE_GRADE = 9990;

    /// <summary>The radius for which maps are drawn.</summary>
    public const int MapDesignRadius = 100;

    /// <summary>The lobby comes after a login, not after a match.</summary>
    public static bool LoadFromLoading;

    /// <summary>Until then, by the game's clock, no other jackpot room opens.</summary>
    [PerLogin] public static double JackpotCancelledTime;

    /// <summary>For each new fan, whether a match has still to tell of it.</summary>
    public static bool[]? NewFansNotificationState;

    static PlayedMatch Match => PlayedMatch.Current;

    /// <summary>The row of what is played, or was played last.</summary>
    public static GameMode Mode => Match.Mode;
    public static MedalType RanksBy => Match.RanksBy;

    public static int AreaID => Match.AreaID;
    public static string PlayerName => Match.PlayerName;
    public static bool WitnessMode => Match.WitnessMode;
    public static bool AutoSwitchWitnessOn => Match.AutoSwitchWitnessOn;
    public static bool BackLobbyWhileGaming => Match.BackLobbyWhileGaming;
    public static bool ComeBackCustomRoom => Match.ComeBackCustomRoom;
    public static bool ComeBackTeamBRRoom => Match.ComeBackTeamBRRoom;
    public static bool EnterWitnessFromSummary => Match.EnterWitnessFromSummary;
    public static int JackpotContinueLevel => Match.JackpotContinueLevel;
    public static List<OpenModuleType> RemainPageType => Match.RemainPageType;
    public static double EnterGameTime => Match.EnterGameTime;
    public static RpcSceneInitialize? SceneInitialize => Match.SceneInitialize;
    public static HttpResponseStartGame? ResponseStartGame => Match.ResponseStartGame;
    public static CmdLogin? GameLogin => Match.GameLogin;
    public static RpcGameOver? GameOver => Match.GameOver;
    public static RpcGameOverRanks? GameOverRanks => Match.GameOverRanks;
    public static RpcGameOverSelfRank? GameOverSelfRank => Match.GameOverSelfRank;
    public static RpcOfficialCompetitionGameOverRanks? OfficialCompetitionGameOverRanks => Match.OfficialCompetitionGameOverRanks;
    public static RpcTeamGameOverRank? TeamGameOverRanks => Match.TeamGameOverRanks;
    public static RpcTeamGameOverSummary? TeamGameOverSummary => Match.TeamGameOverSummary;
    public static RpcMatchGameOverSummary? MatchGameOverSummary => Match.MatchGameOverSummary;
    public static RpcJackpotGameOverSummary? JackportGameOverSummary => Match.JackportGameOverSummary;
    public static RpcBattleRoyaleOver? BattleRoyaleOver => Match.BattleRoyaleOver;
    public static RpcTeamBROver? TeamBROver => Match.TeamBROver;
    public static RpcBioOver? BioOver => Match.BioOver;
    public static RpcGemOver? GemOver => Match.GemOver;
    public static RpcSingleArenaPlayerInfo? SingleArenaInfo => Match.SingleArenaInfo;
    public static HttpResponseGameRewards? GameRewards => Match.GameRewards;
    public static HttpResponseExchangeRewards? GuideRewards => Match.GuideRewards;
    public static HttpResponseUMMatchGameResult? ResponseUMMatchGameResult => Match.ResponseUMMatchGameResult;
    public static List<byte> DailyMedalCups => Match.DailyMedalCups;
    public static Dictionary<uint, TeamMemInfo> TeamMemDict => Match.TeamMemDict;
}
