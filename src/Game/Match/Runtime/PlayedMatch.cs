using GameMessages;

namespace Game;

/// <summary>
/// All that belongs to one match: how it was entered, what the servers said about it, how it ended, and where it leads back to. It stays the
/// current one after its end, for the results and the lobby, until the next match takes its place or somebody logs in.
/// </summary>
public sealed class PlayedMatch
{
    [PerLogin] static PlayedMatch s_Current = new();

    /// <summary>The match that is played or was played last; an empty one before the first.</summary>
    public static PlayedMatch Current => s_Current;

    /// <summary>What kind of match it is: known once its server has described the arena, or from the start on this device.</summary>
    public GameMode Mode
    {
        get => field ??= GameMode.Find(SceneInitialize is { } arena ? (GamePlayMode)arena.playMode : GamePlayMode.NONE,
            ResponseStartGame?.specType ?? SpecialGameType.DEFAULT, ResponseStartGame?.members is { Length: > 0 });
        init;
    }

    /// <summary>What decides the places: the goal that a custom room has chosen, else the mode's.</summary>
    public MedalType RanksBy => HasRoomGoal ? (MedalType)ResponseStartGame!.customRoomInfo.type : Mode.RanksBy;
    public bool HasRoomGoal => ResponseStartGame?.customRoomInfo is { id: > 0, type: > 0 };

    // How it was entered

    /// <summary>The own snake's name.</summary>
    public string PlayerName = "";

    /// <summary>The lesson that it is, else 0.</summary>
    public int GuideID;

    /// <summary>The player only watches, as a spectator.</summary>
    public bool WitnessMode;

    /// <summary>The spectator has played in this very match, and came from its results.</summary>
    public bool EnterWitnessFromSummary;
    public int AreaID;

    /// <summary>When the player asked for it, if the time until the first life is measured, else 0.</summary>
    public double StartEnterRoomTime;

    /// <summary>The pages of the lobby that it was started from, to be opened again.</summary>
    public List<OpenModuleType> RemainPageType = [];

    // What its servers said; none of it in a match on this device

    /// <summary>Stands for the buffs of a match in which skins and families add nothing.</summary>
    public const string NoBuffs = "none";

    /// <summary>The answer that started it.</summary>
    public HttpResponseStartGame? ResponseStartGame;
    public CmdLogin? GameLogin;

    /// <summary>The guilds that play in a match of guilds, by team order.</summary>
    public UnionName[] GuildNames = [];

    /// <summary>Describes the arena.</summary>
    public RpcSceneInitialize? SceneInitialize;

    /// <summary>When the server described the arena, in real time: it stands still while the machine sleeps, as the servers do.</summary>
    public double EnterGameTime;

    // What it ended with

    public RpcGameOver? GameOver;
    public RpcGameOverRanks? GameOverRanks;
    public RpcGameOverSelfRank? GameOverSelfRank;
    public RpcOfficialCompetitionGameOverRanks? OfficialCompetitionGameOverRanks;
    public RpcTeamGameOverRank? TeamGameOverRanks;
    public RpcTeamGameOverSummary? TeamGameOverSummary;
    public RpcMatchGameOverSummary? MatchGameOverSummary;
    public RpcJackpotGameOverSummary? JackportGameOverSummary;
    public RpcBattleRoyaleOver? BattleRoyaleOver;
    public RpcTeamBROver? TeamBROver;
    public RpcBioOver? BioOver;
    public RpcGemOver? GemOver;

    /// <summary>The team that the last countdown has named, in a gem battle.</summary>
    public int WinningTeam;
    public RpcSingleArenaPlayerInfo? SingleArenaInfo;
    public HttpResponseGameRewards? GameRewards;
    public HttpResponseExchangeRewards? GuideRewards;
    public HttpResponseUMMatchGameResult? ResponseUMMatchGameResult;
    public readonly List<byte> DailyMedalCups = [];

    /// <summary>The talents of everybody, by player id.</summary>
    public readonly Dictionary<uint, List<uint>> Talents = [];

    /// <summary>What a match on this device worked out by itself.</summary>
    public readonly LocalResults Local = new();

    // What the player chose in it

    /// <summary>Who watches follows another player when the watched one dies.</summary>
    public bool AutoSwitchWitnessOn;

    /// <summary>The player left while it went on.</summary>
    public bool BackLobbyWhileGaming;

    /// <summary>The player was led out, though it may still run: the lobby asks whether to go back.</summary>
    public bool IsLost;

    /// <summary>The results lead to the list of custom rooms, or to the team's room.</summary>
    public bool ComeBackCustomRoom, ComeBackTeamBRRoom;
    public int JackpotContinueLevel;

    /// <summary>The own team by player id, the player included, in a battle royale in teams.</summary>
    public Dictionary<uint, TeamMemInfo> TeamMemDict
    {
        get
        {
            if (field.Count == 0)
                foreach (TeamMemInfo member in ResponseStartGame?.members ?? []) field[member.roleID] = member;
            return field;
        }
    } = [];

    /// <summary>Makes a match the current one. Nothing of the last one is left.</summary>
    public static PlayedMatch Begin(PlayedMatch match) => s_Current = match;

    /// <summary>The same for one that no server has started, as examples and tests want it.</summary>
    public static PlayedMatch Begin(GamePlayMode mode, SpecialGameType variant = SpecialGameType.DEFAULT) => Begin(new PlayedMatch
    {
        SceneInitialize = new() { playMode = (int)mode }, ResponseStartGame = new() { specType = variant, customRoomInfo = new() },
    });
}
