using GameMessages;

namespace Game;

/// <summary>Plays a match without a lobby, for a player of its own.</summary>
public static class MatchStage
{
    public const string Tutorial = "tutorial";

    /// <summary>What isn't simply a match of a mode.</summary>
    static readonly Dictionary<string, Action<EnterMainGame>> s_Starts = new()
    {
        [Tutorial] = static entry => entry.StartGuide(LocalPlayerDatabase.PlayerInfo!.publicInfo.name, GuideInfo.Tutorial),
        ["competition"] = StartCompetition,
        ["room"] = static _ => WatchRoom(),
        ["watch"] = static entry => Watch(entry, GamePlayMode.SINGLE),
        ["watch-team"] = static entry => Watch(entry, GamePlayMode.TEAM),
        ["watch-royale"] = static entry => Watch(entry, GamePlayMode.BATTLEROYALE),
    };

    /// <summary>These, and the modes by their names.</summary>
    public static IEnumerable<string> Matches => s_Starts.Keys.Union(GameMode.All.Select(static mode => mode.Name)).Where(static name => name != "");

    public static void Start(string match) => ScreenStage.LogIn($"match {VirtualUniqueDeviceID.ID}", () => Enter(match));

    /// <summary>Begins a match for the player who is logged in.</summary>
    public static void Enter(string match)
    {
        if (EnterMainGame.Inst == null) Templates.Make("Lasting");
        // The results go on from what the lobby has asked for.
        LocalPlayerDatabase.RefreshDailyMedalInfoNew();
        if (s_Starts.TryGetValue(match, out Action<EnterMainGame>? start)) start(EnterMainGame.Inst!);
        else StartMode(EnterMainGame.Inst!, GameMode.All.Find(mode => mode.Name == match)!);
    }

    /// <summary>The event without which the servers refuse a match.</summary>
    public static string? EventOf(string? match) => match switch
    {
        "timed" => "TimedMatch",
        "competition" => nameof(OpenModuleType.OfficialCompetition),
        _ => GameMode.All.Find(mode => mode.Name == match && mode.Day > 0)?.Name,
    };

    static void StartMode(EnterMainGame entry, GameMode mode)
    {
        void Start() => entry.StartGame(mode.PlayMode);
        void After<T>(HttpRequestBase<T> request) where T : HttpResponseBase, new() => GameHttpManager.Inst?.Send(request, _ => Start());

        if (mode.PlayMode == GamePlayMode.SINGLEFREE) entry.StartSingleFree();
        else if (mode.PlayMode == GamePlayMode.INFINITE) entry.StartInfinite(LocalPlayerDatabase.PlayerInfo!.publicInfo.name);
        else if (mode.PlayMode == GamePlayMode.SINGLEARENA) After(new HttpRequestSingleArenaEnter());
        else if (mode.PlayMode == GamePlayMode.BATTLEROYALE && mode.HasTeams) After(new HttpRequestTeamBattleRoyale { specType = (int)mode.SpecialType });
        // Only the queue is told a variant.
        else if (mode.SpecialType != SpecialGameType.DEFAULT)
            After(new HttpRequestGamePlayMatchStatus { mode = (int)mode.PlayMode, specType = (int)mode.SpecialType });
        else Start();
    }

    /// <summary>In the mode of the running edition.</summary>
    static void StartCompetition(EnterMainGame entry) => GameHttpManager.Inst?.Send(new HttpRequestOfficialCompetitionPublicInfo(), edition =>
        StartMode(entry, GameMode.Find(edition.playMode, SpecialGameType.OFFICIAL_COMPITITION, inTeam: edition.teamMode != 0)));

    /// <summary>A match that was left just now may still hold all who play this mode, so it asks again until one of them is free.</summary>
    static void Watch(EnterMainGame entry, GamePlayMode mode) => GameHttpManager.Inst?.Send(new HttpRequestWitnessList(), list =>
    {
        if (Array.Find(list.witnessList, player => player.battleType == mode && player.specType == 0) is { } player) FriendsMatch.Watch(player.roleID);
        else entry.After(1, () => Watch(entry, mode), real: true);
    });

    /// <summary>Watches the last listed room in which a single battle is being played.</summary>
    static void WatchRoom() => GameHttpManager.Inst?.Send(new HttpRequestGetCustomRoomLists
    {
        roomType = (int)CustomRoomType.SINGLE_BATTLE,
        search = "", end = 49
    },
    static list => GameHttpManager.Inst.Send(new HttpRequestCustomRoomWitness { roomID = list.infos.Last(static room => room.roomStatus == 1).roomID },
        static answer => CustomRoomContext.Watch(answer.roleID)));
}
