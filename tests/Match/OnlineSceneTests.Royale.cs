/*
 * Plays battle royale matches against their HUD: the shrinking circle and its warnings, air drops,
 * supply areas, the boards of survivors, the first guide tips and the grade that grows after a
 * match. A test opens a match with Open or OpenRoyale, acts as the server by passing records to
 * Tell, lets time run with Wait, and then reads the HUD's fields. Opening has to come first, since
 * the map, the boards and the scene are looked up in the running scene. The test of the grade
 * needs no match and makes its item straight from a template.
 */
using System.Numerics;
using Engine;
using Game;
using GameMessages;

namespace Tests;

// The HUD of a battle royale.
public partial class OnlineSceneTests
{
    /// <summary>
    /// Looked up anew at each use, so it belongs to the scene that is open at that moment; before a
    /// scene is open there is none.
    /// </summary>
    static InGameBattleRoyaleMiniMap RoyaleMap => InGameBattleRoyaleMiniMap.Inst!;
    /// <summary>
    /// Folds text and visibility into one value: null means the tip is hidden, whatever text it
    /// still holds.
    /// </summary>
    static string? Warning => RoyaleMap.m_WarnTips.Owner.Active ? RoyaleMap.m_WarnTips.Value : null;

    /// <summary>
    /// Opens the match with the own snake in it. The give-up time is raised so that long waits
    /// don't end the match for want of answers.
    /// </summary>
    void OpenRoyale()
    {
        Open(GamePlayMode.BATTLEROYALE, scene: "BattleRoyale");
        // No server answers its pings.
        InGameReport.Inst!.m_GiveUpTime = float.MaxValue;
        // The head lies at (68, 48), 20 to the right of the centre. A circle that shrinks from 30
        // to 10 therefore has it inside at first and outside at the end.
        Place(Own, new Vector2(c_Radius + 20, c_Radius));
    }

    [Fact]
    public void The_map_counts_down_to_a_step_and_warns_once_the_circle_has_passed_the_head()
    {
        OpenRoyale();
        Vector2 center = new(c_Radius);
        // The circle stands still for 4 seconds and then shrinks by 20 within 5. At an even pace
        // it measures 24 at 5.5 seconds, still around the head at 20, and reaches the head at 6.5
        // seconds, which is where the three waits stop.
        Tell(new RpcProtectedAreaSync { centerFrom = center, radiusFrom = 30, centerTo = center, radiusTo = 10, delay = 4, duration = 5 });
        Wait(1.2);
        // After 1.2 seconds 2.8 are left, and the tip says 3, so the count is rounded up. The
        // radius is still that from which the step starts.
        Assert.Equal(("安全区将在3秒后缩小", 30), (Warning, RoyaleMap.SafeRadius));
        Wait(4.3);
        Assert.Equal((null, false), (Warning, RoyaleMap.m_WarnIcon.Active));
        Wait(1);
        Assert.Equal((LocalResources.BulletScreenTable.Get(70005).ContentOther, true), (Warning, RoyaleMap.m_WarnIcon.Active));

        // A step that has begun already is not followed.
        Tell(new RpcProtectedAreaSync { centerFrom = center, radiusFrom = 40, centerTo = center, radiusTo = 35, delay = 0, duration = 5 });
        Wait(2);
        // 10 is the target of the first step. Neither end of the second one, 40 or 35, may show up
        // in the map or in the mesh.
        Assert.Equal((10, 10), (RoyaleMap.SafeRadius, Scene.AreaMesh!.InnerRadius));
    }

    [Fact]
    public void Who_runs_into_the_border_before_the_first_step_was_in_no_storm()
    {
        OpenRoyale();
        Vector2 center = new(c_Radius);
        // The delay of 20 seconds keeps the step from beginning while the test runs, so the circle
        // is still as wide as the arena.
        Tell(new RpcProtectedAreaSync { centerFrom = center, radiusFrom = Scene.Radius, centerTo = center, radiusTo = 10, delay = 20, duration = 5 });
        // One unit beyond the border: outside the circle too, yet the cause has to name the border
        // and the storm's icon has to stay off.
        Place(Own, center + Vector2.UnitX * (Scene.Radius + 1));
        Wait(1);
        Assert.Equal((false, Localization.HitBoundTip), (RoyaleMap.m_WarnIcon.Active, Survival.CauseOf(0, null, "")));
    }

    /// <summary>
    /// The factor is counted in arena radii from the centre: 0 puts the ghost in the middle, 1
    /// right on the border. The tip is passed as a field's name because attribute arguments must be
    /// constants, and is then read by reflection, so it has to remain a public static field.
    /// </summary>
    [Theory]
    [InlineData(0, nameof(Localization.NobodyCameTip))]
    [InlineData(1, nameof(Localization.HitBoundTip))]
    public void A_ghost_s_end_is_told_by_where_it_was(int radii, string tip)
    {
        OpenRoyale();
        Tell(new RpcNameSync { names = [Name(Own, team: 1, ghost: 1)] });
        Place(Own, new Vector2(c_Radius) + Vector2.UnitX * Scene.Radius * radii);
        Wait(1);
        Assert.Equal(typeof(Localization).GetField(tip)!.GetValue(null), Survival.CauseOf(0, null, ""));
    }

    [Fact]
    public void A_drop_s_ring_fades_after_the_landing_and_is_whole_again_for_the_next()
    {
        OpenRoyale();
        InGameAreaMesh ring = Scene.AirDropAreaMesh!;
        RpcAirDropArea area = new() { center = new Vector2(c_Radius), radius = 4, duration = 3 };
        Tell(area);
        // The colour of an untouched ring, kept to compare with after the landing and again at the
        // next drop.
        Color whole = ring.Color;
        // 2.2 of the 3 seconds have gone; the 0.8 that are left are told as 1.
        Wait(2.2);
        Assert.Equal("空投将在1秒后落下", Warning);
        Tell(new RpcAirDrop { startPos = area.center + Vector2.UnitY, endPos = area.center, duration = 1 });
        Wait(3);
        Assert.Equal((null, false, true), (Warning, RoyaleMap.m_AirDropWarningEffect.Active, ring.Color != whole));
        // The same record again announces a second drop. At 2.5 of its 3 seconds the ring has to
        // be shown in the full colour, so nothing of the first fade may be carried over.
        Tell(area);
        Wait(2.5);
        Assert.Equal((whole, true), (ring.Color, ring.Owner.Active));
    }

    [Fact]
    public void A_drop_that_fell_while_the_link_was_away_leaves_nothing_on_the_map()
    {
        OpenRoyale();
        Tell(new RpcAirDropArea { center = new Vector2(c_Radius), radius = 4, duration = 3 });
        // Telling the scene's first record once more stands for a link that came back. No
        // RpcAirDrop follows, so the landing itself is never told.
        Tell(GameRuntimeMP.SceneInitialize!);
        // Just past the 3 seconds that the area announced, when both the effect and the ring must
        // be gone without any further record.
        Wait(3.2);
        Assert.Equal((false, false), (RoyaleMap.m_AirDropWarningEffect.Active, Scene.AirDropAreaMesh!.Owner.Active));
    }

    /// <summary>
    /// The variant "official" gives the match a room with id 1, the empty one a room with id 0, and
    /// only the latter shows the request for a star.
    /// </summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("official", false)]
    public void A_star_is_promised_where_one_can_be_won_but_not_in_a_room(string variant, bool promised)
    {
        Open(GamePlayMode.BATTLEROYALE, variant, "BattleRoyale");
        Assert.Equal(promised, Scenes.GetAll<InGameBattleRoyaleRankUI>().Single().m_LevelUpRequest.Owner.Active);
    }

    [Fact]
    public void The_board_counts_who_is_left_and_keeps_the_last_two_who_fell()
    {
        OpenRoyale();
        InGameBattleRoyaleRankUI board = Scenes.GetAll<InGameBattleRoyaleRankUI>().Single();
        // The fourth record repeats the count 7, and its name 丁 does not reach the two lines: they
        // keep 乙 and 丙. The name 甲 has been pushed out by then.
        foreach ((int count, string name) in new[] { (9, "甲"), (8, "乙"), (7, "丙"), (7, "丁") })
            Tell(new RpcSurvivalSync { count = count, wordID = 70008, paramList = [name] });
        // The kills come by a record of their own and share one line with the survivors, so both
        // have to be kept when either changes.
        Tell(new RpcPlayerInfoSync { playerInfo = new() { totalKillCount = 2 } });
        Assert.Equal(("淘汰 2　存活 7", false), (board.m_SurvivalNumber.Value, board.m_SurvivalTips.Owner.Active));
        Assert.Contains("乙", board.m_DynamicState1.Value);
        Assert.Contains("丙", board.m_DynamicState2.Value);
        // The large number is hidden at first and comes up within 3.2 seconds, with the latest
        // count only.
        Wait(3.2);
        Assert.Equal(("7", true), (board.m_SurvivalTips.Value, board.m_SurvivalTips.Owner.Active));
    }

    /// <summary>
    /// Three news arrive together but there are two lines, so 甲 is dropped at once. 乙 goes after
    /// one m_ExistTime and 丙 after a second one, which gives the row "乙丙", "丙", "".
    /// </summary>
    [Fact]
    public void A_teams_board_tells_the_latest_two_news_at_once_and_each_for_a_while()
    {
        Open(GamePlayMode.BATTLEROYALE, "team", scene: "TeamBattleRoyale");
        InGameReport.Inst!.m_GiveUpTime = float.MaxValue;
        InGameTeamBRRankUI board = Hud<InGameTeamBRRankUI>();
        foreach (string name in (string[])["甲", "乙", "丙"]) Tell(new RpcTeamSurvivalSync { count = 3, wordID = 70032, paramList = [name] });
        foreach (string told in (string[])["乙丙", "丙", ""])
        {
            // The first character of each line is the name. An empty line is left out before the
            // slice, which would throw on it.
            Assert.Equal(told, string.Concat(board.m_TeamTips.Select(static line => line.Value == "" ? "" : line.Value[..1])));
            Wait(board.m_ExistTime + .1);
        }
    }

    [Fact]
    public void Areas_move_are_used_again_and_are_forgotten_with_a_broken_link()
    {
        OpenRoyale();
        // Operation 0 adds an area, 1 changes it and 2 removes it. Area 1 grows from 2 to 5 and
        // area 2 stays at 3; the change for the unknown id 7 and the area of type 200 make no
        // mesh, which leaves 3 and 5.
        Tell(new RpcAreaOperate
        {
            oprs = [Area(0, id: 1, 2), Area(0, id: 2, 3), Area(1, id: 1, 5), Area(1, id: 7, 9),
            new() { ID = 8, type = 200, radius = 9 }]
        });
        Assert.Equal([3, 5], Radii(inactiveToo: false));
        // Area 2 is removed twice and area 3 then takes over its mesh. Hidden meshes are counted
        // here, so a newly made one would show up as a third radius beside 5 and 6.
        Tell(new RpcAreaOperate { oprs = [Area(2, id: 2, 0), Area(2, id: 2, 0), Area(0, id: 3, 6)] });
        Assert.Equal([5, 6], Radii(inactiveToo: true));
        Tell(GameRuntimeMP.SceneInitialize!);
        Assert.Empty(Radii(inactiveToo: false));

        static AreaOpr Area(byte operation, int id, float radius) => new() { oprType = operation, ID = id, center = new Vector2(c_Radius), radius = radius };

        // Sorted, so that the comparison does not depend on the order in which the scene yields
        // its meshes.
        static IEnumerable<float> Radii(bool inactiveToo) =>
            Scenes.GetAll<InGameAreaMesh>(inactiveToo).Where(static mesh => mesh.Owner.Name.StartsWith("SupplyArea"))
                .Select(static mesh => mesh.BorderRadius).Order();
    }

    [Fact]
    public void Who_only_watches_is_not_told_what_the_player_in_an_area_can_do()
    {
        OpenRoyale();
        // The other player comes first, while no tip has been shown yet; after the own turn a tip
        // could still be standing.
        foreach (uint player in (uint[])[c_Other, Own])
        {
            Tell(new RpcReSpawn { playerID = player, playerNameInfo = Name(player, team: 1) });
            Place(player, new Vector2(c_Radius));
            Tell(new RpcAreaOperate { oprs = [new() { ID = (int)player, center = new Vector2(c_Radius), radius = 5 }] });
            Assert.Equal(player == Own ? "待在圈里，就能打开空投箱" : null, Tip);
            // Takes the area away again, so that the next player meets no area but the one with
            // their own id.
            Tell(new RpcAreaOperate { oprs = [new() { oprType = 2, ID = (int)player }] });
        }
    }

    [Fact]
    public void A_new_player_is_told_of_the_team_and_then_how_to_know_a_foe()
    {
        Open(GamePlayMode.BATTLEROYALE, "team", scene: "TeamBattleRoyale");
        InGameReport.Inst!.m_GiveUpTime = float.MaxValue;
        Place(Own, new Vector2(c_Radius));
        Place(c_Other, new Vector2(c_Radius + 3, c_Radius));
        NameInfo[] names = [Name(Own, team: 1), Name(c_Other, team: 2)];
        // Both snakes get a number, though of different teams. The whole list of parameters is
        // replaced, which also drops the survival state that Name put there.
        foreach (NameInfo name in names) name.reservedParams = [new() { key = (int)ParamKey.OrderID, value = 1 }];
        Tell(new RpcNameSync { names = names });
        Wait(1);
        Assert.Equal(["三人一队，跟着队友走"], Told());
        // The second tip takes the place of the first, so about six seconds after the names only
        // one text may be found.
        Wait(5);
        Assert.Equal(["没号码的都是对手，小心"], Told());
        // The foe has a number in its record as well, but only the own tag may show one, or the
        // tip about foes without numbers would be untrue.
        Assert.Equal([Own], Hud<InGameNameUI>().Owner.GetAllBelow<InGameNameItem>().Where(static tag => tag.m_OrderImage!.Owner.Active).Select(static tag => tag.SlitherID));

        static IEnumerable<string> Told() =>
            Scenes.GetAll<Text>().Where(static text => text.Owner.Parent?.Name.StartsWith("GuideTip") == true).Select(static text => text.Value);
    }

    /// <summary>
    /// The first two cases rise to 255 and 335, both within 精英. The third falls from 255 to 240 and
    /// so back into 勇士, which covers the way down across a grade.
    /// </summary>
    [Theory]
    [InlineData(245, 255, "精英", "5")]
    [InlineData(250, 335, "精英", "5")]
    [InlineData(255, 240, "勇士", "20")]
    public void A_grade_grows_star_by_star_to_its_new_points(int from, int to, string name, string inStar)
    {
        BRGradeItem grade = Templates.Make<BRGradeItem>("GreatBRGrade", Root)!;
        // Sets the points from which the tween starts.
        grade.SetInfo(from);
        grade.TweenToNewInfo(to, LocalResources.GetBRGrade(to)!, null);
        Wait(3);
        Assert.Equal((name, inStar), (grade.m_RankName!.Value, grade.m_NowScores!.Owner.Get<Text>()!.Value));
        Assert.Equal(LocalResources.GetBRGrade(to)!.starsInGrade, grade.m_StarsProgress!.m_Progress);
    }
}
