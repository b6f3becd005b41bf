/*
 * Follows matches as someone who only watches, and checks that what belongs to one watched snake
 * does not stay when the view turns to another: props, wind, praise, team orders, member lists and
 * skills. Open with watches set starts such a match, and Watch turns the view by telling a respawn
 * under another player's id. Most tests set up a state on c_Other, turn to c_Other + 1 and look at
 * the same HUD again. The last three play as the own player and cover an unanswered offer of
 * skills, a late cloth and the end of a ghost.
 */
using System.Numerics;
using Game;
using GameMessages;

namespace Tests;

// Who watches turns from one player to another.
public partial class OnlineSceneTests
{
    /// <summary>
    /// The respawn names the snake that is watched from now on, and Place then gives it a body in
    /// the middle of the arena. The team counts for the tests whose HUD depends on it.
    /// </summary>
    void Watch(uint player, int team = 1)
    {
        Tell(new RpcReSpawn { playerID = player, playerNameInfo = Name(player, team) });
        Place(player, new Vector2(c_Radius));
    }

    [Fact]
    public void What_a_prop_does_to_the_view_ends_with_it_whoever_is_watched_by_then()
    {
        Open(watches: true);
        Watch(c_Other);
        // Read before the props take effect, so that the end can be compared with the exact former
        // size.
        float beans = BeanManager.Inst!.m_BeanRadius;
        foreach (int prop in (int[])[62, 63]) Tell(new RpcFlyBeanDevoured { slitherID = c_Other, flyBeanType = (byte)prop, duration = 3 });
        Wait(1);
        Assert.Equal((1.3f, true), (Scene.m_CamaraViewFactor, BeanManager.Inst.m_BeanRadius > beans));
        // The view turns after about 1 of the props' 3 seconds. The wait of 4 goes past their end,
        // when factor and beans must be back although their owner is no longer watched.
        Watch(c_Other + 1);
        Wait(4);
        Assert.Equal((1, beans), (Scene.m_CamaraViewFactor, BeanManager.Inst.m_BeanRadius));
    }

    [Fact]
    public void The_wind_is_that_of_the_snake_that_is_watched()
    {
        Open(watches: true);
        NameInfo swift = Name(c_Other, team: 1);
        // Lasts 9 seconds, far longer than the test, so the wind can stop only because another
        // snake is watched and not because the prop ran out.
        swift.propsInfo = [new() { type = 69, endTimeStamp = UtcTimeStamp.Now + 9 }];
        Assert.False(Blows(Name(c_Other + 1, team: 1)));
        Assert.True(Blows(swift));
        Assert.False(Blows(Name(c_Other + 1, team: 1)));

        // Tells only the respawn, without a place: the props within the name's record must be
        // enough to start or stop the wind.
        bool Blows(NameInfo watched)
        {
            Tell(new RpcReSpawn { playerID = watched.id, playerNameInfo = watched });
            return Hud<InGameScreenEffects>().Owner.Find("Wind")!.Active;
        }
    }

    [Fact]
    public void Praise_is_not_left_to_whoever_is_watched_next()
    {
        Open(watches: true);
        Watch(c_Other);
        Wait(3);
        foreach (int kills in (int[])[9, 10, 20]) Stand(kills);
        InGameSlogans slogans = Hud<InGameSlogans>();
        Assert.NotNull(slogans.m_Efrfect.GetBelow<InGameSlogonBottom>());
        Assert.True(InGameSlogans.TakeBottom(3));
        // Adds one more slogan just before the view turns, so there is something that could still
        // come up for the wrong snake.
        slogans.AddBottomSlogans(30001);
        Watch(c_Other + 1);
        Wait(.1);
        Assert.Null(slogans.m_Efrfect.GetBelow<InGameSlogonBottom>());
        // Goes on looking for 3 seconds, since a slogan that had only been queued would appear
        // late.
        Wait(3);
        Assert.Null(slogans.m_Efrfect.GetBelow<InGameSlogonBottom>());
        Assert.Null(slogans.m_BottomEffectRect.GetBelow<InGameSlogonBottom>());

        // A slogan added after the turn appears within a tenth of a second, so turning clears the
        // old ones without blocking new ones. The next turn removes this one too.
        slogans.AddBottomSlogans(30001);
        Wait(.1);
        Assert.NotNull(slogans.m_BottomEffectRect.GetBelow<InGameSlogonBottom>());
        Watch(c_Other);
        Wait(.1);
        Assert.Null(slogans.m_BottomEffectRect.GetBelow<InGameSlogonBottom>());
    }

    [Fact]
    public void A_teams_order_and_a_players_grave_are_not_shown_to_who_turns_to_another()
    {
        Open(GamePlayMode.TEAM, scene: "Team", watches: true);
        // The first snake is of team 2, while the later Watch falls back to team 1, so player and
        // team change together.
        Watch(c_Other, team: 2);
        Tell(new RpcMiniMapSync { slithersGreen = [new() { id = c_Other }], slithersRed = [new() { id = c_Other + 1 }] });
        InGameMiniMap map = InGameMiniMap.Inst!;
        map.OnTeamCommand(new RpcTeamCommandSync { cmdID = (int)TeamCommand.Gather, to = (int)c_Other });
        Tell(new RpcKiller());
        // Both marks must be seen first; otherwise their absence after the turn would prove
        // nothing.
        Assert.Equal((true, true), (map.m_TeamCommandObj!.Owner.Active, map.m_MiniDeadPlayer!.Active));
        Watch(c_Other + 1);
        Assert.Equal((false, false), (map.m_TeamCommandObj.Owner.Active, map.m_MiniDeadPlayer.Active));
    }

    [Fact]
    public void The_list_of_members_is_that_of_the_team_that_is_watched()
    {
        Open(GamePlayMode.TEAM, scene: "Team", watches: true);
        // A mate from the start's answer, who must give way to the members of the watched team.
        GameRuntimeMP.ResponseStartGame!.teamMembers = [new() { roleID = 1, name = "旧队友", orderID = 1 }];
        Watch(c_Other, team: 2);
        Tell(new RpcTeamInfoSync { info = [new() { roleID = c_Other, length = 700, teamLength = 1000 }] });
        InGameTeamInfoUI list = Hud<InGameTeamInfoUI>();
        list.SwitchPanel();
        // The first entry has to be the watched snake with its own length of 700, not the team's
        // 1000, and the stored team number has to follow to 2.
        Assert.Equal(($"蛇{c_Other}", "700", 2), (list.m_Panel.GetBelow<InGameTeamInfoItem>()!.mNameTxt.Value,
            list.m_Panel.GetBelow<InGameTeamInfoItem>()!.mLenTxt.Value, GameRuntimeMP.ResponseStartGame.teamOrderID));
    }

    [Fact]
    public void The_skills_that_are_told_are_those_of_the_snake_that_is_watched()
    {
        Open(scene: "Game2", special: SpecialGameType.SINGLE_2, watches: true);
        GameRuntimeMP.ResponseStartGame!.followID = c_Other;
        Watch(c_Other);
        NameInfo first = Name(c_Other, team: 1);
        // Found by its kind rather than by a fixed id, so the test holds when the table's ids
        // change.
        int farSight = LocalResources.FreebattleSkillTable.First(static row => row.Kind == FreeBattleSkill.View).Id;
        first.reservedParams = [new() { key = (int)ParamKey.FreeBattle_Skills, value = farSight }];
        Tell(new RpcNameSync { names = [first] });
        Wait(.3);
        Assert.Equal((1, true), (InGameLevelNSkillUI.Inst!.GetActiveIndex(), Scene.m_ExtraViewSize > 1));
        Watch(c_Other + 1);
        // The first snake is still in the arena and its skills are told once more. They must not
        // come back to the HUD: no skill is active and the view has its plain size of 1.
        Place(c_Other, new Vector2(c_Radius));
        Tell(new RpcNameSync { names = [first] });
        Wait(.3);
        Assert.Equal((0, 1), (InGameLevelNSkillUI.Inst.GetActiveIndex(), Scene.m_ExtraViewSize));
    }

    [Fact]
    public void An_offer_of_skills_ends_with_the_match()
    {
        Open(scene: "Game2", special: SpecialGameType.SINGLE_2);
        // The offer is open and unanswered when the match ends. The 23 seconds leave room for a
        // late choice, which must not be sent.
        InGameLevelUpPopup.Inst!.PopSelectSkill(3, FreeBattleTable.Pack([1, 2, 3]), null);
        Tell(new RpcGameOver());
        Wait(23);
        Assert.Empty(m_Link.Sent.OfType<CmdFreeBattleSkillSelect>());
    }

    [Fact]
    public void A_latecomer_in_a_cloth_that_nobody_had_at_the_start_is_seen_in_it()
    {
        Open();
        Place(c_Other, new Vector2(c_Radius));
        NameInfo name = Name(c_Other, team: 1);
        // Open names only skin 10101, so this cloth is new to the match. The snake is placed
        // before its name comes and has to change while it is already seen.
        name.skinID = LocalResources.SkinTable.First(static skin => ClothManager.IsCloth(skin)).Id;
        Tell(new RpcNameSync { names = [name] });
        Wait(1);
        Assert.Equal(name.skinID, Scene.FindSlither(c_Other)!.Body.SkinID);
    }

    /// <summary>
    /// The same end of the ghost state is shown in two ways: with a death told just before, the
    /// dying effect plays, and without one, the hearts.
    /// </summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void A_ghost_ends_in_hearts_only_if_it_lives_again(bool infected, bool hearts)
    {
        Open(GamePlayMode.BIOHAZARD, scene: "Biohazard");
        Place(Own, new Vector2(c_Radius + 3));
        Place(c_Other, new Vector2(c_Radius));
        Tell(new RpcNameSync { names = [Name(c_Other, team: 1, ghost: Survival.Ghost)] });
        SlitherGhost ghost = Scene.FindSlither(c_Other)!.Owner.GetBelow<SlitherGhost>(inactiveToo: true)!;
        Wait(.2);
        Assert.True(ghost.IsGhost);
        // Has to come before the name that ends the ghost state, because the effect is chosen when
        // that name arrives.
        if (infected) Tell(new RpcSlitherBirthDeathSync { slithers = [new() { id = c_Other, type = (byte)SlitherBirthDeath.Die }] });
        Tell(new RpcNameSync { names = [Name(c_Other, team: 1)] });
        Wait(.1);
        Assert.Equal((false, hearts, !hearts), (ghost.IsGhost, ghost.m_RevivedPS.Owner.Active, ghost.m_GhostDiePS.Owner.Active));
    }
}
