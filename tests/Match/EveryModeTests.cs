using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>
/// Every play mode of the table, as a player has it: from its tile, to its end, into the same mode again, and back to the lobby. A new mode
/// with a day of its own is tried without a word here.
/// </summary>
public class EveryModeTests : ModeMatchTest
{
    const string c_FreeCompetition = "官方赛事·经典", c_Free = "自由赛", c_Endless = "无尽模式";

    /// <summary>Free play is played on the device up to this grade, and the endless mode always is.</summary>
    const int c_FirstGrade = 2;

    /// <summary>
    /// For the modes that have a tile of their own: its name, and the event without which it is closed. A tile without a name is on the page of all
    /// modes.
    /// </summary>
    static readonly Dictionary<string, (string Tile, string? Event)> s_Tiles = new()
    {
        ["技能大乱斗"] = ("ModeMess", "mess"), ["生化危机"] = ("ModeBio", "bio"), ["单人大逃杀"] = ("ModeSoloRoyale", null),
        ["团队大逃杀"] = ("MessStartButton", null), ["团队赛"] = ("TeamplayStartButton", null), ["大奖房"] = ("ModeJackpot", null),
        ["单人擂台"] = ("ModeArena", null), ["限时赛"] = ("TimedMatchTile", "TimedMatch"),
        [c_FreeCompetition] = ("ModeCompetition", nameof(OpenModuleType.OfficialCompetition)),
        ["官方赛事·逃杀"] = ("ModeCompetition", Schedule.RoyaleCompetition), ["官方赛事·团队"] = ("ModeCompetition", Schedule.TeamCompetition),
        [c_Free] = ("", null), [c_Endless] = ("", null), ["公会赛"] = ("", "UnionMatch:1"),
    };

    /// <summary>What leads from a mode's page into its match, and from its end into the next.</summary>
    static readonly string[] s_Onwards = ["Ok", "Skip", "Go", "RoomItem", "Join", "ButtonGameStart", "EnterGame", "Start", "StartTeam", "ConfirmButton", "Close",
        "JoinButton", "Agree", "StartButton"],
        s_Again = ["PlayAgainButton", "Again", "PlayAgain", "PlayAgainBtn", "ContinueButton"],
        s_Home = ["GoBackLobbyButton", "BackToLobby", "BackToLobbyBtn", "Lobby"];

    public static IEnumerable<TheoryDataRow<string, int?>> Modes => GameMode.All.Where(static mode => mode.Day > 0).Select(static mode => mode.Title).Union(s_Tiles.Keys)
        .Where(IsWanted).Select(static title => new TheoryDataRow<string, int?>(title, null)).Concat(IsWanted(c_Free) ? [new(c_Free, c_FirstGrade)] : []);

    /// <summary>With ./test mode NAME one is tried alone.</summary>
    static bool IsWanted(string title) => Environment.GetEnvironmentVariable("MODE") is not { Length: > 0 } wanted
        || GameMode.All.Exists(mode => mode.Title == title && (mode.Title == wanted || mode.Name == wanted));

    /// <summary>The first of these that is on the screen and can be pressed.</summary>
    static SceneObject? Find(string[] names)
    {
        SceneObject[] shown = [.. (UILobby.Current?.Top?.Owner.GetAllBelow<Button>() ?? []).Where(static button => button is { Interactable: true, Owner.Active: true })
            .Select(static button => button.Owner)];
        return names.Select(name => Array.Find(shown, button => button.Name == name)).FirstOrDefault(static button => button != null);
    }

    static string Offers => $"{UILobby.Current?.Top?.Owner.Name} offers "
        + string.Join(", ", UILobby.Current?.Top?.Owner.GetAllBelow<Button>().Where(static button => button.Owner.Active).Select(static button => button.Owner.Name) ?? []);

    void PressOnPage(string title)
    {
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.StartGameUI);
        SceneObject? door = null;
        Until($"{title} can be pressed", () => (door = Lobby.Top!.Owner.GetAllBelow<GameModeButton>()
            .FirstOrDefault(each => each.Owner.Active && each.m_Name.Value == title)?.Owner)?.Get<Button>() is { IsInteractable: true });
        Wait(.3);
        Press(door!);
    }

    void StartMatch() => StartMatch(static () => IsMoving);

    void StartMatch(Func<bool> hasBegun)
    {
        for (int half = 0; half < 80 && !hasBegun(); half++)
        {
            if (Find(s_Onwards) is { } button) Press(button);
            for (int tenth = 0; tenth < 5 && !hasBegun(); tenth++) Wait(.1);
        }
        Assert.True(hasBegun(), $"The match doesn't begin. {Offers}");
    }

    /// <summary>The time is up, the player has outlived all foes, or has lost the only life.</summary>
    void End()
    {
        if (InGameSceneSP.Inst is { } here)
        {
            if (GameRuntimeMP.Mode.PlayMode == GamePlayMode.INFINITE) Die(here);
            else here.ResetTimeLimit(0);
            Until("the results are shown", static () => InGameScene.Inst is { IsGameOver: true } && !Lobby.InHome, 60);
            return;
        }
        int seconds = Match.Mode.Seconds;
        ChangeAccount(_ =>
        {
            Match.Mode.Seconds = (int)Match.Time + 1;
            if (!GameRuntimeMP.Has(Trait.Survival)) return;
            foreach (Seat seat in Match.Seats.Where(seat => seat != Own && (Own.Team == 0 || seat.Team != Own.Team))) Match.Kill(seat, Own);
        });
        Until("the results are shown", static () => InGameScene.Inst is { IsGameOver: true } && !Lobby.InHome, 60);
        Match.Mode.Seconds = seconds;
    }

    static bool IsMatching(SceneObject page) => page.GetBelow<BattleRoyaleMatchUI>() != null || page.GetBelow<GameMatchUI>() != null;

    /// <summary>Through the pages of the results and all that they bring up, and on by one of these ways.</summary>
    void LeaveResults(string where, string[] ways, Func<bool> done)
    {
        for (int second = 0; second < 60 && !done(); second++)
        {
            if (Find(ways) is { } way) Press(way);
            else if (Lobby?.Top is { } top && !ScreenStage.IsWaitingForServers && !IsMatching(top.Owner))
            {
                if (Lobby.CurrentPopup() is { } prize) prize.GoBack();
                else if (InGameSummaryUI.Inst is { } pages) pages.OnClickAnyPlace();
                else if (Find(["ContiueButton", "ContinueButton"]) is { } onward) Press(onward);
            }
            Wait(1);
        }
        Assert.True(done(), $"{where} doesn't come. {Offers}");
    }

    /// <summary>Has it open today, for a player of this grade.</summary>
    /// <returns>What opens its page.</returns>
    Action Prepare(string title, int? grade)
    {
        string name = GameMode.All.Find(mode => mode.Title == title)!.Name;
        (string tile, string? running) = s_Tiles.GetValueOrDefault(title, (name, name));
        if (title == c_FreeCompetition)
        {
            // The kinds of editions take turns.
            Date = Clock.Utc().AddDays(42);
            Restart();
            Scenes.Replace(IntroUI.SceneName);
            UntilLobby();
        }
        Servers.TurnTo(running);
        LocalPlayerDatabase.RefreshSettings();
        foreach (MatchModeInfo each in LocalResources.MatchModeTable) each.Seats = Math.Min(each.Seats, 15);
        if (grade != null) ChangeAccount(me => me.info.publicInfo.grade = grade.Value);
        LocalPlayerDatabase.RefreshPlayerInfo();
        Wait(1);
        return tile == "" ? () => PressOnPage(title) : () => OpenTile(tile);
    }

    [Theory]
    [MemberData(nameof(Modes))]
    public void Is_played_from_its_tile_to_its_end_again_and_back(string title, int? grade)
    {
        Prepare(title, grade)();
        StartMatch();
        Assert.Equal(grade != null || title == c_Endless, InGameSceneSP.Inst != null);
        Assert.Equal(title, GameRuntimeMP.Mode.Title);
        End();
        // In the arena it stands lower, where it would cover the way on.
        Lobby.ShowTips("比赛结束");
        Assert.Equal("TipsOverPages", Lobby.m_TipsBox!.m_Items[0].Parent!.Name);
        if (GameRuntimeMP.Mode.Again != Again.None)
        {
            InGameScene first = InGameScene.Inst!;
            LeaveResults("another match", s_Again, () => IsMoving && InGameScene.Inst != first);
            Assert.Equal(title, GameRuntimeMP.Mode.Title);
            End();
        }
        LeaveResults("the lobby", s_Home, static () => Scenes.Active.Name == UILobby.LobbyName);
    }

    /// <summary>Nothing holds who leaves while the match begins, or between two lives, and nothing asks them afterwards. Only a guild needs everybody.</summary>
    [Theory]
    [MemberData(nameof(Modes))]
    public void Who_leaves_in_the_middle_is_back_at_once(string title, int? grade)
    {
        Action open = Prepare(title, grade);
        foreach (bool hasBegun in new[] { false, true })
        {
            Lobby.GoHome(true);
            open();
            StartMatch(() => hasBegun ? IsMoving : InGameScene.Inst != null);
            if (hasBegun && InGameSceneMP.Inst != null) ChangeAccount(_ => Match.Kill(Own, Match.Seats.First(seat => seat != Own)));
            else if (hasBegun) Die(InGameScene.Inst!);
            Wait(.5);
            Type(Key.Escape);
            Wait(.3);
            Type(Key.Escape);
            if (GameRuntimeMP.UnionMatchMode)
            {
                Assert.Equal(Localization.TipsBackToLobbyNever, Tip);
                return;
            }
            UntilLobby(3);
            Wait(2);
            Assert.True(Message == null && InGameScene.Inst == null, $"{Offers} {Message}");
        }
    }

    public static TheoryData<string> Watched =>
        [.. GameMode.All.Where(static mode => mode.Day > 0).Select(static mode => mode.Title), c_Free, "团队赛", "单人大逃杀", "官方赛事·逃杀", "官方赛事·团队"];

    [Theory]
    [MemberData(nameof(Watched))]
    public void Who_only_watches_sees_the_end_and_finds_the_way_out(string title)
    {
        GameMode mode = GameMode.All.Find(mode => mode.Title == title)!;
        (_, string? running) = s_Tiles.GetValueOrDefault(title, ("", mode.Day > 0 ? mode.Name : null));
        Servers.TurnTo(running);
        LocalPlayerDatabase.RefreshSettings();
        Wait(1);
        uint followed = 0;
        ChangeAccount(_ => followed = People.RoleIDs.First(roleID => Servers.World.MatchServer.ModeOf(roleID)?.Mode == mode));
        EnterMainGame.Inst!.StartGame(followed, JoinType.JOIN_WITNESS);
        Until("the match is seen", static () => IsMoving && GameRuntimeMP.WitnessMode, 40);
        Assert.Equal(title, GameRuntimeMP.Mode.Title);
        ChangeAccount(_ =>
        {
            Match.Mode.Seconds = (int)Match.Time + 1;
            if (!mode.Has(Trait.Survival)) return;
            Seat own = Match.SeatOf(followed)!;
            foreach (Seat seat in Match.Seats.Where(seat => seat != own && (own.Team == 0 || seat.Team != own.Team))) Match.Kill(seat, own);
        });
        Until("the results are shown", static () => InGameScene.Inst is { IsGameOver: true } && !Lobby.InHome, 60);
        LeaveResults("the lobby", s_Home, static () => Scenes.Active.Name == UILobby.LobbyName);
    }
}
