/*
 * Checks red points, counters, the lobby's greeting and the opening of modules against a lobby
 * made from the UILobby template. The constructor sets up the scene, the components and the static
 * login, player and settings records, which the tests then take for granted. Module states reach
 * ModuleStatusTip either straight through OnHttpRequestModuleStatus or over HTTP from a
 * PlainServer. Callbacks made by Hear write into m_Heard, from which the assertions read what
 * happened, in what order and how often.
 */
using Engine;
using Game;
using GameMessages;
using LightNet;
using static Game.LocalPlayerDatabase;

namespace Tests;

/// <summary>Module states, the greeting in the lobby, and the ways to all modules.</summary>
public class ModuleTests : GameTest
{
    readonly List<string> m_Heard = [];
    readonly ModuleStatusTip m_States;
    readonly UILobby m_Lobby;

    public ModuleTests()
    {
        Scenes.Replace("Screens");
        m_Lobby = Templates.Make<UILobby>("UILobby")!;
        // Not kept in a field, because the tests reach this component through its static Inst.
        Root.Add<JumpModuleManager>();
        m_States = Root.Add<ModuleStatusTip>();
        LoginInfo = new HttpResponseLogin { roleID = 1000007, authKey = "", accountName = "" };
        PlayerInfo = new HttpResponsePlayerInfo
        {
            publicInfo = new PlayerPublicInfo { levelInfo = new() }, firstChargeStatus = 1, headBoxesOwned = [],
            bubbleBoxesOwned = []
        };
        Settings = new HttpResponseSettings { isHideNameRegisterIcon = true };
    }

    public override void Dispose()
    {
        // The event is static, so a handler left here would go on writing into this test's list
        // while later tests run.
        ModuleStatusTip.OnModuleStatusRefreshed = null;
        base.Dispose();
    }

    /// <summary>
    /// The word is added again at each call, so m_Heard shows repetitions as well as order.
    /// </summary>
    Delegates.VoidCallback Hear(string what) => () => m_Heard.Add(what);

    /// <summary>
    /// Builds three parallel arrays in which one index describes one state: (FANS, 2, 0) becomes
    /// module [FANS], status [2] and subModuleID [0]. Called without arguments it gives three empty
    /// arrays, an answer that knows of no state.
    /// </summary>
    static HttpResponseModuleStatus Answer(params (ModuleType Module, int Status, int Part)[] states) => new()
    {
        module = [.. states.Select(static x => (int)x.Module)], status = [.. states.Select(static x => x.Status)],
        subModuleID = [.. states.Select(static x => x.Part)],
    };

    [Fact]
    public void Red_points_outlast_a_match_and_end_with_the_login()
    {
        m_States.SetValue(ModuleType.UNION_MATCH_ENERGY, 1, 0);
        // The second ModuleStatusTip must find what was set on the first, so the red point has to
        // live outside the component and its scene. Only the reset of the login state ends it.
        Scenes.Replace("Screens");
        ModuleStatusTip next = Root.Add<ModuleStatusTip>();
        Assert.True(next.GetRedPoint(ModuleType.UNION_MATCH_ENERGY, 0));
        LoginState.Reset();
        Assert.False(next.GetRedPoint(ModuleType.UNION_MATCH_ENERGY, 0));
    }

    [Fact]
    public void Red_points_follow_the_answers_and_screens_hear_only_of_changes()
    {
        GameHttpManager manager = new SceneObject("Http", Root).Add<GameHttpManager>();
        using PlainServer server = new(manager);
        ModuleStatusTip.OnModuleStatusRefreshed += Hear("changed");
        // Puts the states under the message number 30031, waits for the callback of RefreshStatus
        // and then takes 70 more steps, so that a notification that comes somewhat later is
        // counted too.
        void Refresh(params (ModuleType, int, int)[] states)
        {
            server.Answers[30031] = Json.Write(Answer(states));
            bool done = false;
            m_States.RefreshStatus(() => done = true);
            StepUntil(() => done);
            Step(70);
        }

        Refresh((ModuleType.UNION_DONATE, 1, 0), (ModuleType.POINT_LUCKY_TOY, 3, 0),
            (ModuleType.TIME_LIMITED_TASK, 2, 7), (ModuleType.OFFICIAL_CUSTOM_ROOM, 500, 2));
        // Status 1 makes a red point for UNION_DONATE, but 3 makes none for POINT_LUCKY_TOY, which
        // gets its point from status 2 further down. What a status means depends on the module.
        Assert.True(m_States.GetRedPoint(ModuleType.UNION_DONATE, 0) && !m_States.GetRedPoint(ModuleType.POINT_LUCKY_TOY, 0));
        // The list names parts to leave out. The only state of this module has part 7, so leaving
        // out 3 still finds it and leaving out 7 finds nothing.
        Assert.True(m_States.GetRawRedPoint(ModuleType.TIME_LIMITED_TASK, [3]) && !m_States.GetRawRedPoint(ModuleType.TIME_LIMITED_TASK, [7]));
        // For this module the status is no flag but a time: 500 ends up as the end date, with a
        // begin date of 0.
        Assert.Equal((0, 500), (m_OfficialRoomTime.beginDate, m_OfficialRoomTime.endDate));
        Assert.Equal(["changed"], m_Heard);

        // The same four states with the first two swapped. Order alone is no change, so nothing
        // new may be heard.
        Refresh((ModuleType.POINT_LUCKY_TOY, 3, 0), (ModuleType.UNION_DONATE, 1, 0),
            (ModuleType.TIME_LIMITED_TASK, 2, 7), (ModuleType.OFFICIAL_CUSTOM_ROOM, 500, 2));
        Assert.Equal(["changed"], m_Heard);

        // An answer replaces the earlier states instead of adding to them: UNION_DONATE is missing
        // here and reads as 0 afterwards.
        Refresh((ModuleType.POINT_LUCKY_TOY, 2, 0));
        Assert.True(m_States.GetRedPoint(ModuleType.POINT_LUCKY_TOY, 0) && m_States.GetValue(ModuleType.UNION_DONATE, 0) == 0);
        Assert.Equal(["changed", "changed"], m_Heard);
    }

    [Fact]
    public void A_new_day_does_not_count_the_same_fans_again()
    {
        LobbyStatusTipContainer fans = m_States.mFansTipCon = Counter("Fans");
        // Two fans from the answer and one told of by ShowNewFansTips make three, both on the
        // counter and in the saved notification state.
        m_States.OnHttpRequestModuleStatus(Answer((ModuleType.FANS, 2, 0)));
        m_States.ShowNewFansTips(1);
        Assert.Equal((3, 3), (fans.mCount, GameRuntimeMP.NewFansNotificationState!.Length));

        // The answer now includes the fan who was already counted, so its 3 must replace the count
        // and not be added to it, which would give 6.
        m_States.OnHttpRequestModuleStatus(Answer((ModuleType.FANS, 3, 0)));
        Assert.Equal(3, fans.mCount);
        m_States.OnHttpRequestModuleStatus(Answer());
        Assert.Equal(0, fans.mCount);
    }

    [Fact]
    public void The_flowers_make_way_for_three_other_counts_until_one_of_them_was_seen()
    {
        // The assertions below list their values in this order: flowers, gifts, notes, visitors.
        LobbyStatusTipContainer[] counts =
        [
            m_States.mFlowerTipCon = Counter("Flowers"), m_States.mNewGiftTipCon = Counter("Gifts"), m_States.mNewNoteTipCon = Counter("Notes"),
            m_States.mNewVisitorTipCon = Counter("Visitors"),
        ];
        m_States.OnHttpRequestModuleStatus(Answer(
            (ModuleType.FLOWERS, 1, 0), (ModuleType.NEW_GIFTS, 1, 0), (ModuleType.NEW_NOTES, 1, 0), (ModuleType.NEW_VISITORS, 1, 0)));
        Assert.Equal([false, true, true, true], counts.Select(static count => count.Owner.Active));
        // Seeing the notes hides their counter and leaves only two others, gifts and visitors,
        // which makes room for the flowers again.
        m_States.See(ModuleType.NEW_NOTES);
        Assert.Equal([true, true, false, true], counts.Select(static count => count.Owner.Active));
    }

    LobbyStatusTipContainer Counter(string name) => new SceneObject(name, Root).Add<LobbyStatusTipContainer>();

    [Fact]
    public void The_greeting_shows_what_waits_and_always_comes_to_its_end()
    {
        // One popup stands in both fields, so the test counts how often a popup comes up, not
        // which one it is.
        UIPopup popup = ScreenOf<UIPopup>();
        (m_States.m_UpdateRebateUI, m_States.m_LevelRewardUI) = (popup, popup);
        m_States.m_OnFinished = Hear("end");
        m_States.OnHttpRequestModuleStatus(Answer((ModuleType.UPDATE_REBATE, 0, 0), (ModuleType.LEVEL_BOX, 5, 0), (ModuleType.SPECIAL_BOX, 5, 0)));
        // Three states lead to two popups. Each must be open while "end" is still unheard; going
        // back closes it, and the step lets the next one come or the greeting finish.
        for (int popups = 1; popups <= 2; popups++)
        {
            Assert.True(m_Lobby.CurrentPopup() != null && m_Heard.Count == 0);
            m_Lobby.GoBack();
            Step();
        }
        Assert.Null(m_Lobby.CurrentPopup());
        Assert.Equal(["end"], m_Heard);
    }

    /// <summary>Whoever waits for a module to be closed must not wait for ever.</summary>
    [Fact]
    public void Every_module_opens_or_lets_the_caller_go_on()
    {
        foreach (OpenModuleType type in Enum.GetValues<OpenModuleType>())
        {
            // These lead on to a tab of the wardrobe, without whoever asked.
            if (type is OpenModuleType.Evolution or OpenModuleType.Ornament or OpenModuleType.Cloth) continue;
            // The home is a module only to be read ahead.
            if (type == OpenModuleType.LobbyHome) continue;
            // The list is emptied for each type, since the count of "closed" below is meant for
            // one module alone.
            m_Heard.Clear();
            JumpModuleManager.Inst!.JumpModule(type, Hear("closed"), Hear("shown"));
            Step(2);
            // A module that was shown has to be closed by going home before "closed" can be
            // expected. One that was not shown must have called it on its own within the two
            // steps.
            if (m_Heard.Contains("shown")) m_Lobby.GoHome(false);
            // None would leave the caller waiting, and two would let it go on twice.
            Assert.True(m_Heard.Count(static what => what == "closed") == 1, $"{type}: {string.Join(", ", m_Heard)}");
            Assert.False(m_Lobby.LoadModuleWaiting);
        }
    }

    [Fact]
    public void A_module_whose_data_is_refused_lets_the_caller_go_on()
    {
        GameHttpManager manager = new SceneObject("Http", Root).Add<GameHttpManager>();
        using PlainServer server = new(manager);
        foreach ((OpenModuleType module, Type request) in new[]
        {
            (OpenModuleType.CampAgainst, typeof(HttpRequestCampAgainstActivity)), (OpenModuleType.BRCardBagShop, typeof(HttpRequestBRCardBagShop)),
            (OpenModuleType.MainTask, typeof(HttpRequestMainTaskModule)), (OpenModuleType.LoginAward, typeof(HttpRequestGetLoginAward)),
        })
        {
            // Each module is refused by way of its own request: the error is stored under the
            // message number that belongs to the request type.
            server.Answers[LightMessageRegister.GetMessageID(request)] = """{"errorCode":987654321}""";
            JumpModuleManager.Inst!.RequestAndJump(module, Hear($"{module}"));
            StepUntil(() => m_Heard.Contains($"{module}"));
        }
        // Looked at after all four refusals, so none of them may have left a popup open.
        Assert.Null(m_Lobby.CurrentPopup());
    }

    /// <summary>
    /// Searches the templates of the known screens and takes the first that carries a T. It returns
    /// the template's own component rather than a new copy, and First throws if no screen has one.
    /// </summary>
    static T ScreenOf<T>() where T : UILobbyElement =>
        ScreenStage.Screens.Select(static name => Templates.Find(name)!.Get<T>()).First(static screen => screen != null)!;
}
