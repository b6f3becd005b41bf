/*
 * Plays online matches without a network and holds the ground on which the tests of this class
 * stand. The constructor puts up a Link that only takes notes and logs in; Open then starts a
 * PlayedMatch, changes to the scene and brings the own player in; Tell hands records to the link
 * as if a server had sent them. Place adds a snake and its body, since Open creates none. The
 * tests then read the scene, the HUD, the noted commands and the log.
 */
using System.Numerics;
using Engine;
using Game;
using GameMessages;
using LightNet;

namespace Tests;

/// <summary>The scene of an online match, for records as the servers of every mode send them.</summary>
public partial class OnlineSceneTests : PlayingTest
{
    /// <summary>
    /// The id of the usual second snake; tests that need a third one take the next number.
    /// </summary>
    const uint c_Other = 2000001;
    /// <summary>
    /// The arena's radius. Its centre lies at (48, 48), which is why new Vector2(c_Radius) is used
    /// as the middle.
    /// </summary>
    const int c_Radius = 48;

    /// <summary>A link that stands, and only notes what is sent and how often it is ended.</summary>
    sealed class Link : GameNetManager
    {
        /// <summary>
        /// Holds everything since the test began and is not emptied, so checks with Single cover
        /// the whole test.
        /// </summary>
        public readonly List<CmdOrRpc> Sent = [];
        public int Ended;
        /// <summary>
        /// Nothing answers what is sent; a test that needs an answer tells it itself.
        /// </summary>
        public override void Send<TRecord>(TRecord msg) => Sent.Add(msg);
        public override void Disconnect() => Ended++;
    }

    readonly Link m_Link;
    readonly LogLines m_Log = new();
    /// <summary>
    /// How often the scene has reported its end; Open attaches the counter to each scene that it
    /// opens.
    /// </summary>
    int m_Results;

    public OnlineSceneTests()
    {
        m_Link = new SceneObject("Link", Root).Add<Link>();
        Templates.Make("Lasting");
        LogIn();
    }

    public override void Dispose()
    {
        // The log is let go before the base class takes the game down.
        m_Log.Dispose();
        base.Dispose();
    }

    static uint Own => LocalDataCenter.MyRoleID;
    /// <summary>
    /// Exists only after Open.
    /// </summary>
    static InGameSceneMP Scene => InGameSceneMP.Inst!;

    /// <summary>
    /// Two variants matter: "team" lists the own player as a member, and "official" gives the room
    /// the id 1. Any other text is an ordinary match.
    /// </summary>
    void Open(GamePlayMode mode = GamePlayMode.SINGLE, string variant = "", string scene = "Game", bool watches = false,
        SpecialGameType special = SpecialGameType.DEFAULT)
    {
        // The match is set before the scene is changed, so the scene's objects find its data when
        // they start. The double time is put at 999 to keep it out of tests that don't ask for it.
        PlayedMatch.Begin(new PlayedMatch
        {
            SceneInitialize = new() { playMode = (int)mode, sceneRadius = c_Radius, mapID = 1, mapRadius = 100, frameStep = 1, doubleTimeFromStart = 999 },
            ResponseStartGame = new()
            {
                specType = special, members = variant == "team" ? [new() { roleID = Own }] : [],
                customRoomInfo = new() { id = variant == "official" ? 1 : 0, isMatch = 1 },
            },
            EnterGameTime = Clock.RealTime, WitnessMode = watches,
        });
        Scenes.Replace(scene);
        Scene.OnGameEnd.Add(() => m_Results++);
        // Brings the player's name and life but no body. Tests that need the own snake in the
        // arena call Place.
        Tell(new RpcReSpawn { playerID = Own, playerNameInfo = Name(Own, team: 1) });
    }

    void Tell(params CmdOrRpc[] records)
    {
        // The records go in one after another with no step between them, so a test can have
        // several arrive at the same moment. The two steps afterwards let the HUD take them in and
        // add a little to the waits that follow.
        foreach (CmdOrRpc record in records) m_Link.LocalRpc(record);
        Step(2);
    }

    /// <summary>
    /// The ghost value travels as the survival state among the parameters; 0 is a living snake.
    /// Skin 10101 and the wings are what a mode may replace.
    /// </summary>
    static NameInfo Name(uint id, int team, int ghost = 0) => new()
    {
        id = id,
        name = $"蛇{id}",
        teamOrderID = team,
        skinID = 10101,
        wingsID = 1,
        publicInfo = new(),
        reservedParams = [new() { key = (int)ParamKey.SurvivalState, value = ghost }],
    };

    /// <summary>A snake that lies still with its head at a place. It looks to the left, or away from where its body lies.</summary>
    void Place(uint id, Vector2 head, Vector2? body = null) => Tell(
        new RpcSlitherBirthDeathSync { slithers = [new() { id = id, type = (byte)SlitherBirthDeath.EnterView }] },
        new RpcSlitherBodyBaseSync_2
        {
            slithers = [new() { id = id, head = head * 256, headLen = 64 * (body ?? Vector2.UnitX), points = new Vector2[4], width = 0.5f }],
        });

    /// <summary>
    /// Ordinary matches and team mates keep their skin. A room with an id gives others 12205, foes
    /// in a team royale wear 9004, and as ghosts 9005, which a ghost in the biohazard wears even in
    /// team 1.
    /// </summary>
    [Theory]
    [InlineData(GamePlayMode.SINGLE, "", 2, 1, 10101)]
    [InlineData(GamePlayMode.SINGLE, "official", 1, 0, 12205)]
    [InlineData(GamePlayMode.BATTLEROYALE, "team", 1, 0, 10101)]
    [InlineData(GamePlayMode.BATTLEROYALE, "team", 2, 0, 9004)]
    [InlineData(GamePlayMode.BATTLEROYALE, "team", 2, 1, 9005)]
    [InlineData(GamePlayMode.BIOHAZARD, "", 1, 1, 9005)]
    public void Modes_dress_the_others(GamePlayMode mode, string variant, int team, int ghost, int skin)
    {
        Open(mode, variant);
        Place(c_Other, new Vector2(c_Radius));
        Tell(new RpcNameSync { names = [Name(Own, 1), Name(c_Other, team, ghost)] });
        Assert.Equal((skin, $"蛇{c_Other}"), (Scene.FindSlither(c_Other)!.Body.SkinID, Scene.FindSlither(c_Other)!.name));
        // Wings go together with the skin: they stay only where 10101 stays. The own skin is left
        // alone in all these cases.
        Assert.Equal((skin == 10101, 10101), (Scene.GetNameInfo(c_Other)!.wingsID != 0, Scene.GetNameInfo(Own)!.skinID));
    }

    [Fact]
    public void A_snake_that_dies_before_it_was_seen_comes_back_all_the_same()
    {
        Open();
        PlayedMatch.Current.GameLogin = new();
        // Enters and dies within one Tell and without any body record, so the scene never gets to
        // build the snake before it is gone.
        Tell(new RpcSlitherBirthDeathSync { slithers = [new() { id = Own, type = (byte)SlitherBirthDeath.EnterView }] },
            new RpcSlitherBirthDeathSync { slithers = [new() { id = Own, type = (byte)SlitherBirthDeath.Die }] });
        Until("the next life is asked for", () => m_Link.Sent.OfType<CmdReSpawn>().Any(), 3);
    }

    /// <summary>
    /// The digits are the cups, first for the place and then for the kills. Second place with 4
    /// kills gives "21", with 1 kill only "2"; ninth place with 2 kills gives none, and neither
    /// does a match in a room.
    /// </summary>
    [Theory]
    [InlineData("", 1, 10, "33")]
    [InlineData("", 4, 5, "11")]
    [InlineData("", 9, 2, "")]
    [InlineData("team", 2, 4, "21")]
    [InlineData("team", 2, 1, "2")]
    [InlineData("official", 1, 10, "")]
    public void A_battle_royale_ends_by_its_own_record_with_cups_for_place_and_kills(string variant, ushort rank, int kills, string cups)
    {
        Open(GamePlayMode.BATTLEROYALE, variant);
        // The ordinary closing record must neither end this mode nor bring in its cup 3.
        Tell(new RpcGameOver { medalCurInfos = [new() { cup = 3 }] });
        Assert.False(Scene.IsGameOver);
        // Kills are listed in the order of the ids. The own entry is the second, so the 99 of the
        // other player must not be counted.
        Tell(variant == "team" ? new RpcTeamBROver { rank = rank, roleIDs = [c_Other, Own], beats = [99, kills] }
            : new RpcBattleRoyaleOver { rank = rank, kill = kills });
        Assert.Equal((true, cups, 0), (Scene.IsGameOver, string.Concat(GameRuntimeMP.DailyMedalCups), m_Link.Ended));
        // The link stays up when the result arrives and is ended once, within about two seconds.
        Wait(2.1);
        Assert.Equal(1, m_Link.Ended);
    }

    [Fact]
    public void Nobody_counts_down_a_match_that_is_won_already()
    {
        Open();
        Place(Own, new Vector2(c_Radius));
        SetTimeLeft(4);
        MatchBeats beats = Scenes.GetAll<MatchBeats>().Single();
        // The countdown must be running before the match ends, or the loop below would pass
        // without testing anything.
        Until("the last seconds are counted", () => beats.m_Second.Owner.Active, 2);
        Tell(new RpcGameOver());
        // Looks right after the record and then every tenth of a second for two seconds, so a
        // single late beat is found too.
        for (int i = 0; i < 20; i++, Wait(.1)) Assert.False(beats.m_Second.Owner.Active);
    }

    [Theory]
    [InlineData(GamePlayMode.MATCH, false, true)]
    [InlineData(GamePlayMode.MATCH, true, false)]
    [InlineData(GamePlayMode.JACKPOT, false, false)]
    public void Two_closing_records_end_the_match_once(GamePlayMode mode, bool watches, bool rewarded)
    {
        Open(mode, watches: watches);
        // Both records arrive without a step between them, and the end may still be raised only
        // once. Only a player of the MATCH mode gets rewards; a watcher gets none.
        Tell(new RpcGameOver(), mode == GamePlayMode.MATCH ? new RpcMatchGameOverSummary() : new RpcJackpotGameOverSummary());
        Wait(3);
        Assert.Equal(1, m_Results);
        Assert.Equal(rewarded, GameRuntimeMP.GameRewards != null);

        if (mode == GamePlayMode.MATCH)
        {
            Assert.Single(Scenes.GetAll<InGameMatchOver>(), static page => page.Running);
            return;
        }
        // The jackpot's results belong to a scene of its own; in this one it only gets out.
        Assert.StartsWith("Cannot find summary UI", Assert.Single(Errors));
        // The expected error is taken off the list before the way back to the lobby is checked.
        Errors.Clear();
        UntilLobby(5);
    }

    /// <summary>
    /// The limit is set to 20 seconds, and the two cases lie a tenth of a second on either side of
    /// it.
    /// </summary>
    [Theory]
    [InlineData(19.9, false)]
    [InlineData(20.1, true)]
    public void A_long_absence_gives_the_match_up(double seconds, bool ends)
    {
        Open();
        Place(Own, new Vector2(c_Radius));
        // Switched off so that only the pause can end the link, not the report's own giving up.
        Scene.Owner.Get<InGameReport>()!.Enabled = false;
        Scene.m_MaxPauseTime = 20;
        Application.Pause(true);
        Wait(seconds);
        Application.Pause(false);
        Assert.Equal(ends ? (1, Localization.MsgBoxLongLeaveGame) : (0, null), (m_Link.Ended, Message));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(19)]
    [InlineData(987654)]
    public void A_servers_error_ends_the_link_and_says_why(int code)
    {
        Open();
        Tell(new RpcError { errorState = code });
        Assert.Equal(1, m_Link.Ended);
        // Code 0 ends the link without a word. Other codes show the text of their row, or the
        // general message when the table has no such row or text.
        Assert.Equal(code == 0 ? null : LocalResources.ErrorTable.Find(code)?.Error ?? Localization.ErrorUnknown, Message);
    }

    /// <summary>
    /// The snake either comes at 9.5 seconds or not at all, and the check at 10.5 lies just past
    /// the limit. Message and log line have to agree.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_own_snake_that_does_not_come_is_reported_after_ten_seconds(bool comes)
    {
        Open();
        Wait(9.5);
        if (comes) Place(Own, new Vector2(c_Radius));
        Wait(1);
        Assert.Equal(comes ? null : Localization.MsgBoxPlayerNotCreated, Message);
        Assert.Equal(!comes, m_Log.All.Any(static line => line.Contains("PLAYER_SYNC_FAILED") && line.Contains("is_active=False is_black=True")));
    }

    [Fact]
    public void Gaps_between_places_count_as_delay_and_their_end_is_reported_once()
    {
        // Has to be on before the match opens, since the checks below read what the report writes.
        LocalPlayerDatabase.Settings!.enableInGameReport = true;
        Open();
        Place(Own, new Vector2(c_Radius));
        EnterMainGame.Inst!.OnConnected();
        // A round lasts 0.46 seconds and the two steps of Tell. Delay comes out at 245 to 260,
        // about half a round in milliseconds.
        for (int i = 0; i < 20; i++)
        {
            Tell(new RpcSlitherBodyFactorsSync_2 { slithers = [] }, new RpcPong());
            Wait(0.46);
        }
        Assert.InRange(InGameReport.Inst!.Delay, 245, 260);
        InGameReport.TryInGameReport();
        Assert.Contains(m_Log.All, static line => line.EndsWith("param1 = 2-SINGLE , param2 = 0.0%"));
        // The share depends on where the samples fall between the gaps.
        Assert.InRange(float.Parse(m_Log.All.First(static line => line.Contains("param1 = 1-SINGLE , param2 = ")).Split("= ")[^1].TrimEnd('%')), 40, 80);
        // Seven seconds without any record make the link count as broken, which may be logged only
        // once.
        Wait(7);
        Assert.Single(m_Log.All, static line => line.Contains("UDP_INVALID") && line.Contains("gameMode=SINGLE"));
        // Nothing came meanwhile, and the player is told so.
        Assert.True(InGameReport.Inst!.Delay > 5000);
    }

    [Fact]
    public void Lines_take_turns_and_the_kings_stand_in_the_middle()
    {
        Open();
        var lines = (InMultiGameSysInfo)InGameSysInfo.Inst!;
        // Writes both places as one string, first the ordinary line and then the middle one, with
        // a dash for the one that is hidden.
        string Shown() => string.Concat(new[] { lines.m_Content, lines.m_CenterContent }.Select(static line =>
            line.Active ? line.GetBelow<Text>()!.Value : "-"));
        // Five records are told at once, and the samples see three lines, one after another with
        // pauses between. The player's "<" is shown as "‹", so a name cannot act as markup, and
        // the number 999, which has no text, is shown itself.
        Tell(new RpcSysInfoWords { wordID = 103 }, new RpcSysInfoWords { wordID = 1, paramList = ["<size=99>"] }, new RpcSysInfoWords { wordID = 38, type = 3 },
            new RpcSysInfoWords { wordID = 36 }, new RpcSysInfoWords { wordID = 999 });
        List<string> shown = [];
        foreach (double seconds in new[] { 0.2, 2.4, 2, 2.5, 2.5 })
        {
            Wait(seconds);
            shown.Add(Shown());
        }
        Assert.Equal(["<color=#9FE3FF>‹size=99>：</color>加油加油！-", "--", "-蛇王出现，打败它吃个饱！", "999-", "--"], shown);
    }

    /// <summary>
    /// Samples are taken at 0.4 seconds and then each second. From 5, the third one has 2.6 seconds
    /// left and shows 3, then come 2 and 1; the higher numbers stay hidden. A start at 2 and a text
    /// that is no number are not counted at all.
    /// </summary>
    [Theory]
    [InlineData("5", "--321-")]
    [InlineData("2", "------")]
    [InlineData("soon", "------")]
    public void The_last_seconds_before_the_king_are_counted(string seconds, string counted)
    {
        Open();
        InGameSysCountDown panel = Scenes.GetAll<InGameSysCountDown>()[0];
        Tell(new RpcSysInfoWords { wordID = 40, paramList = [seconds] });
        Wait(0.4);
        // The expected text only sets the number of samples. State counts from 0, hence the 1 that
        // is added.
        Assert.Equal(counted, string.Concat(counted.Select(_ =>
        {
            string shown = panel.m_Content.Active ? $"{panel.m_Count.State + 1}" : "-";
            Wait(1);
            return shown;
        })));
    }

    [Theory]
    [InlineData(2, "×2 双倍时间！")]
    [InlineData(3, "×3 三倍时间！")]
    public void Double_time_is_announced_as_the_mode_plays_it(int factor, string said)
    {
        // Set on the mode itself and before Open, so that the scene starts with this factor.
        GameMode.Find(GamePlayMode.SINGLE).LateBeans = factor;
        Open();
        // Brings the double time forward from the 999 that Open has set.
        GameRuntimeMP.SceneInitialize!.doubleTimeFromStart = 0;
        InGameDoubleTimeUI panel = Hud<InGameDoubleTimeUI>();
        Until("it begins", () => panel.m_Content.Active, 5);
        Assert.Equal(said, $"{panel.m_Factor.Value} {panel.m_DoubleTime.GetBelow<Text>()!.Value}");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_tutorials_end_hands_out_its_reward_and_ends_once(bool rewarded)
    {
        Open();
        PlayedMatch.Current.GuideRewards = rewarded ? new() { rewards = [new() { itemID = 1, itemCount = 100 }] } : null;
        InGameOverGuideUI page = UILobby.Show<InGameOverGuideUI>(Templates.Find(nameof(InGameOverGuideUI)))!;
        int ends = 0;
        page.OnEnd.Add(() => ends++);
        Step(2);
        Assert.False(page.m_ContinueButton.Owner.Active);
        Press("ContinueButton");
        // Without a reward the first press ends the page. With one it opens the popup instead, and
        // the end has to wait.
        Assert.Equal((rewarded ? 0 : 1, rewarded), (ends, Lobby.CurrentPopup()?.Owner.Get<CommonRewardPopupUI>() != null));
        // Calls the handler directly and twice: the first call may still end the page, the second
        // must not end it again.
        page.OnContinueClicked();
        page.OnContinueClicked();
        Assert.Equal(1, ends);
    }

    [Fact]
    public void A_lawn_hides_the_heads_of_others_and_thins_for_the_own()
    {
        Open();
        GrassInfo row = LocalResources.GrassTable[0];
        // The table counts from the corner of a map of radius 100, the scene from that of an arena
        // of 48, so 52 is taken off both coordinates. The second place lies half a unit outside
        // the lawn.
        Vector2 middle = new Vector2(row.CenterX, row.CenterY) - new Vector2(100 - c_Radius), beside = middle + Vector2.UnitX * (row.GrassRadius + 0.5f);
        Place(Own, beside);
        Place(c_Other, middle);
        Wait(1.5);
        TiledLawn lawn = Scenes.GetAll<TiledLawn>().Single(lawn => lawn.Running && lawn.AABB.Contains(middle));
        Assert.True(InGameGrass.Inst!.IsOtherHeadInGrass(c_Other));
        // But not those of mates.
        Tell(new RpcNameSync { names = [Name(Own, 1), Name(c_Other, 1)] });
        // Single mode has no teams, so equal team numbers mean nothing until this is switched on.
        // It is put back at once for the checks that follow.
        GameRuntimeMP.Mode.HasTeams = true;
        Assert.False(InGameGrass.Inst.IsOtherHeadInGrass(c_Other));
        GameRuntimeMP.Mode.HasTeams = false;
        Assert.True(lawn.Owner.Get<CanvasGroup>()!.Alpha > 0.9f);

        // On every screen it ends where the arena says.
        foreach ((int, int) shape in new[] { (1920, 886), (1920, 1440) })
        {
            Device.Screen = shape;
            Step(3);
            // The lawn has GrassRadius squared tiles, each 2 units wide. With a radius of 6 that
            // is 36, the last of them is index 35, and its centre lies 5 units from the middle
            // along both axes, which is the radius less 1.
            SceneObject last = lawn.m_Container.Children[(int)(row.GrassRadius * row.GrassRadius) - 1];
            Vector2 drawn = Canvas.Of(last)!.SceneToScreen(new Vector3(last.ToScene(last.Center), 0));
            Assert.True(Vector2.Distance(drawn, Scene.m_Camera.SceneToScreen(new Vector3(middle + new Vector2(row.GrassRadius - 1), 0))) < 2);
        }

        // The two change places. Now the other is outside and not hidden, the own head does not
        // count as another's, and the lawn drops to half its opacity.
        Place(Own, middle);
        Place(c_Other, beside);
        Wait(1.5);
        Assert.False(InGameGrass.Inst.IsOtherHeadInGrass(c_Other) || InGameGrass.Inst.IsOtherHeadInGrass(Own));
        Assert.Equal(0.5f, lawn.Owner.Get<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void Diamonds_that_lack_after_the_end_are_bought_over_the_results()
    {
        Open(GamePlayMode.BATTLEROYALE, "");
        Tell(new RpcBattleRoyaleOver { rank = 9 });
        Wait(6);
        int before = LocalPlayerDatabase.PlayerInfo!.diamonds;
        // Asks for one diamond more than there are, which fails and opens the question that leads
        // to the shop.
        Assert.False(ConfirmCtrl.IsDiamondEnough(before, before + 1));
        Press("Ok", Lobby.Top!.Owner);
        Wait(1);
        Press(Lobby.CurrentPopup()!.Owner.GetBelow<GoodsItem>()!.Owner);
        Pay();
        Press("OK");
        Until("the diamonds have come", () => LocalPlayerDatabase.PlayerInfo.diamonds == before + 120);
        // The purchase ran on top of the finished match, which must still be there in its ended
        // state.
        Assert.True(Scene.IsGameOver);
    }
}
