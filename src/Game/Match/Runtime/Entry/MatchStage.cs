using GameMessages;

namespace Game;

/// <summary>Plays a match without a lobby, for a player of its own.</summary>
public static class MatchStage
{
    static readonly Dictionary<string, Action<EnterMainGame>> s_Starts = new()
    {
        ["free"] = static entry => entry.StartSingleFree(),
        ["endless"] = static entry => entry.StartInfinite(LocalPlayerDatabase.PlayerInfo!.publicInfo.name),
        ["tutorial"] = static entry => entry.StartGuide(LocalPlayerDatabase.PlayerInfo!.publicInfo.name, GuideInfo.Tutorial),
        ["mess"] = static entry => entry.StartGame(GamePlayMode.MESS),
        ["heads"] = static entry => StartVariant(entry, SpecialGameType.LARGE_HEAD),
        ["levels"] = static entry => StartVariant(entry, SpecialGameType.SINGLE_2),
        ["timed"] = static entry => entry.StartGame(GamePlayMode.MATCH),
        ["arena"] = static entry => GameHttpManager.Inst?.Send(new HttpRequestSingleArenaEnter(), _ => entry.StartGame(GamePlayMode.SINGLEARENA)),
        ["team"] = static entry => entry.StartGame(GamePlayMode.TEAM),
        ["room"] = static _ => WatchRoom(),
        ["competition"] = StartCompetition,
        ["watch"] = static _ => Watch(GamePlayMode.SINGLE),
        ["watch-team"] = static _ => Watch(GamePlayMode.TEAM),
        ["watch-royale"] = static _ => Watch(GamePlayMode.BATTLEROYALE),
        ["online"] = static entry => entry.StartGame(GamePlayMode.SINGLE),
        ["royale"] = static entry => entry.StartGame(GamePlayMode.BATTLEROYALE),
        ["team-royale"] = static entry => GameHttpManager.Inst?.Send(new HttpRequestTeamBattleRoyale(), _ => entry.StartGame(GamePlayMode.BATTLEROYALE)),
        ["gems"] = static entry => entry.StartGame(GamePlayMode.GEM_BATTLE),
        ["bio"] = static entry => entry.StartGame(GamePlayMode.BIOHAZARD),
        ["jackpot"] = static entry => entry.StartGame(GamePlayMode.JACKPOT),
    };

    public static IReadOnlyCollection<string> Matches => s_Starts.Keys;

    public static void Start(string match) => ScreenStage.LogIn($"match {VirtualUniqueDeviceID.ID}", () => Enter(match));

    /// <summary>For the player who is logged in.</summary>
    public static void Enter(string match)
    {
        if (EnterMainGame.Inst == null) Templates.Make("Lasting");
        // The results go on from what the lobby has asked for.
        LocalPlayerDatabase.RefreshDailyMedalInfoNew();
        s_Starts[match](EnterMainGame.Inst!);
    }

    /// <summary>The event without which the servers refuse a match.</summary>
    public static string? EventOf(string? match) =>
        match switch { "timed" => "TimedMatch", "competition" => nameof(OpenModuleType.OfficialCompetition), _ => null };

    /// <summary>Only the queue is told a variant.</summary>
    static void StartVariant(EnterMainGame entry, SpecialGameType variant) => GameHttpManager.Inst?.Send(
        new HttpRequestGamePlayMatchStatus { mode = (int)GamePlayMode.SINGLE, specType = (int)variant }, _ => entry.StartGame(GamePlayMode.SINGLE));

    /// <summary>In the mode of the running edition.</summary>
    static void StartCompetition(EnterMainGame entry) => GameHttpManager.Inst?.Send(new HttpRequestOfficialCompetitionPublicInfo(), edition =>
    {
        const int Variant = (int)SpecialGameType.OFFICIAL_COMPITITION;
        if (edition.teamMode != 0) GameHttpManager.Inst.Send(new HttpRequestTeamBattleRoyale { specType = Variant }, _ => entry.StartGame(edition.playMode));
        else GameHttpManager.Inst.Send(new HttpRequestGamePlayMatchStatus { mode = (int)edition.playMode, specType = Variant },
            _ => entry.StartGame(edition.playMode));
    });

    static void Watch(GamePlayMode mode) => GameHttpManager.Inst?.Send(new HttpRequestWitnessList(),
        list => FriendsMatch.Watch(list.witnessList.First(entry => entry.battleType == mode && entry.specType == 0).roleID));

    /// <summary>Watches the last listed room in which a single battle is being played.</summary>
    static void WatchRoom() => GameHttpManager.Inst?.Send(new HttpRequestGetCustomRoomLists
    {
        roomType = (int)CustomRoomType.SINGLE_BATTLE,
        search = "", end = 49
    },
    static list => GameHttpManager.Inst.Send(new HttpRequestCustomRoomWitness { roomID = list.infos.Last(static room => room.roomStatus == 1).roomID },
        static answer => CustomRoomContext.Watch(answer.roleID)));
}
