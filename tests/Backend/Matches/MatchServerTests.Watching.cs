/*
 * This part of the tests is about spectators and about joining invented players. Watch is the way
 * in for a spectator: it asks for a start that follows a player, connects, logs in and waits until
 * that player's body arrives. WatchAnn builds on it, with Ann playing and Bob looking on. The
 * tests then check which matches can be found, who shares one, and what passes between a spectator
 * and the watched player.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

public partial class MatchServerTests
{
    /// <summary>
    /// Ann has to be playing before the list is asked for, since the list is where Bob must find
    /// her.
    /// </summary>
    Other WatchAnn()
    {
        Other bob = LogIn("bob");
        Enter(m_Ann);
        Assert.Contains(Ask(bob, new HttpRequestWitnessList()).witnessList, entry => entry.roleID == m_Ann.ID);
        Watch(bob, m_Ann.ID);
        return bob;
    }

    /// <summary>
    /// The start must be stored first, because Connect and Login take the address, key and room
    /// from it. Unlike Enter, this does no UDP login, and it waits for the followed player's snake,
    /// as a spectator has none.
    /// </summary>
    void Watch(Other client, uint player)
    {
        client.Start = Ask(client, new HttpRequestStartGame { followID = player, join = (int)JoinType.JOIN_WITNESS });
        Connect(client);
        client.Link.Send(Login(client));
        client.Link.Send(new CmdSceneLoadComplete());
        Until("the player is seen", () => Sees(client, player));
    }

    [Theory]
    [InlineData(OpenModuleType.LargeHeadModeIntro, true)]
    [InlineData(OpenModuleType.GemBattleModeIntro, false)]
    [InlineData(OpenModuleType.JoyTeamBRIntro, false)]
    [InlineData(OpenModuleType.BioIntro, false)]
    [InlineData(OpenModuleType.UnlimitFireBRIntro, false)]
    [InlineData(OpenModuleType.SingleFree2ModeIntro, true)]
    [InlineData(OpenModuleType.SkillMessRoom, true)]
    public void Somebody_plays_the_mode_of_the_day_and_a_spectator_may_join_where_all_play_alone(OpenModuleType module, bool joins)
    {
        Servers.World.Calendar.TurnTo($"{module}", null);
        GameMode daily = Schedule.Modes.Find(mode => mode.Module == module)!;
        MatchModeInfo row = MatchServer.Mode(daily.PlayMode, daily.SpecialType);
        // First throws when nobody is playing the mode, so this line already checks half of what
        // the test claims.
        uint player = People.RoleIDs.First(roleID => Servers.World.MatchServer.ModeOf(roleID) == row);
        Watch(m_Ann, player);
        Play(2);
        Assert.Equal(row, Match.Mode);
        if (!joins) return;
        // The same player is followed again, now to take a seat in the match instead of watching
        // it.
        Enter(m_Ann, new HttpRequestStartGame { followID = player, join = (int)JoinType.JOIN_NORMAL });
        Play(2);
        // Born; somebody may already have caught the snake.
        Assert.NotNull(Match.SeatOf(m_Ann.ID)!.Life);
    }

    [Fact]
    public void Each_mode_of_the_anniversary_is_played_by_somebody()
    {
        Servers.World.Calendar.TurnTo(nameof(OpenModuleType.AniversaryActivities), null);
        GameMode[] open = [.. Schedule.Modes.Where(mode => Servers.World.Calendar.Window(mode) != null)];
        // With a single open mode the next check would say little.
        Assert.True(open.Length > 1);
        // The first set is the larger one: each open mode must occur among the modes that people
        // are playing, which may include others.
        Assert.Subset(People.RoleIDs.Select(roleID => Servers.World.MatchServer.ModeOf(roleID)?.Mode).ToHashSet(), open.ToHashSet<GameMode?>());
    }

    /// <summary>Also while guilds play each other, whose members are listed with their guild.</summary>
    [Fact]
    public void At_any_hour_there_is_some_of_each_mode_to_watch()
    {
        // Six weeks of hours, 1008 in all, so that each hour of the week is met six times.
        const int Hours = 6 * 7 * 24;
        List<string> missing = [];
        for (int hour = 0; hour < Hours; hour++, Date = Clock.Utc().AddHours(1))
        {
            WitnessItemInfo[] listed = Ask(m_Ann, new HttpRequestWitnessList()).witnessList;
            // Entries with a special type are left out, because a variant does not make up for a
            // missing plain mode. Gaps are collected, so that a failure names all of them at once.
            foreach (GamePlayMode mode in (GamePlayMode[])[GamePlayMode.SINGLE, GamePlayMode.TEAM, GamePlayMode.BATTLEROYALE])
                if (!Array.Exists(listed, entry => entry.battleType == mode && entry.specType == 0)) missing.Add($"{mode} on {Clock.Utc():dddd, HH:mm}");
        }
        Assert.Empty(missing);
    }

    [Fact]
    public void A_match_that_was_watched_holds_nobody_back_from_what_they_play_else()
    {
        (uint, GamePlayMode)[] Listed() =>
            Array.ConvertAll(Ask(m_Ann, new HttpRequestWitnessList()).witnessList, static entry => (entry.roleID, entry.battleType));
        (uint, GamePlayMode)[] before = Listed();
        Watch(m_Ann, before.First(static entry => entry.Item2 == GamePlayMode.SINGLE).Item1);
        // While Ann watches, the followed player is bound to that match, and the list shows it.
        // Without this check the comparison at the end could hold for a list that never changes.
        Assert.NotEqual(before, Listed());
        m_Ann.Link.Disconnect();
        Play(2);
        Assert.Equal(before, Listed());
    }

    [Fact]
    public void Two_who_watch_somebody_see_the_same_match_though_an_earlier_one_was_left()
    {
        uint player = People.RoleIDs.First(roleID => Servers.World.MatchServer.ModeOf(roleID)?.PlayMode == GamePlayMode.SINGLE);
        Watch(m_Ann, player);
        // The match left here must not be the one that Bob is led to, while Ann is sent to
        // another.
        m_Ann.Link.Disconnect();
        Play(2);
        Watch(m_Ann, player);
        Other bob = LogIn("bob");
        Watch(bob, player);
        Assert.Equal(m_Ann.Start.areaIP.room, bob.Start.areaIP.room);
    }

    [Theory]
    [InlineData(GamePlayMode.SINGLE)]
    [InlineData(GamePlayMode.TEAM)]
    [InlineData(GamePlayMode.BATTLEROYALE)]
    public void Who_joins_an_invented_friend_plays_what_the_friend_plays(GamePlayMode mode)
    {
        uint friend = People.RoleIDs.First(roleID => Servers.World.MatchServer.ModeOf(roleID)?.PlayMode == mode);
        HttpRequestStartGame join = new() { followID = friend, join = (int)JoinType.JOIN_FRIEND };
        // With a best grade of 1 Ann may play alone only, so following the friend into the other
        // two modes must be refused with the title of the mode.
        Servers.World.Change(() => Servers.World.Account(m_Ann.ID)!.info.bestGrade = 1);
        if (mode != GamePlayMode.SINGLE) Assert.Contains(GameMode.Find(mode).Title, Assert.Throws<Refusal>(() => Ask(m_Ann, join)).Answer.errorMsg);
        // Alone, Ann would play in teams of another size.
        int grade = Servers.World.Info(friend).publicInfo.grade < Gates.LargeTeams ? Gates.LargeTeams : Gates.Teams;
        // Now the gates are open, and Ann's grade is put on the other side of Gates.LargeTeams
        // from the friend's. The size of the teams then tells whose grade was used.
        Servers.World.Change(() =>
        {
            HttpResponsePlayerInfo ann = Servers.World.Account(m_Ann.ID)!.info;
            return (ann.bestGrade, ann.publicInfo.grade) = (Gates.Royale, grade);
        });
        Enter(m_Ann, join);
        Play(1);
        Assert.Equal((mode, friend), (Match.Mode.PlayMode, Match.SeatOf(friend)?.ID));
        if (mode != GamePlayMode.TEAM) return;
        Assert.Equal(Match.SeatOf(friend)!.Team, Match.SeatOf(m_Ann.ID)!.Team);
        // The goal must be the one that belongs to the friend's grade, not to Ann's.
        Assert.Equal(Teams.ModeFor(Servers.World.Info(friend)).Goal, Match.Mode.Goal);
    }

    [Fact]
    public void The_watched_player_gets_what_a_spectator_sends_once_it_is_paid_and_unless_she_has_switched_it_off()
    {
        Other bob = WatchAnn();
        SendAll();
        Assert.Equal(bob.ID, Assert.Single(m_Ann.Link.Heard<RpcWitnessNewAdd>()).id);
        Assert.Equal((1, 1), (m_Ann.Link.Heard<RpcWitnessTotal>().Last().num, m_Ann.Link.Heard<RpcWitnessMy>().Last().num));
        // Of the three words only 2 is free. 0 is not passed on when it is merely sent, and 38
        // belongs to the server.
        Assert.Equal([2], Words());
        Assert.Empty(m_Ann.Link.Heard<RpcCustomWitnessWords>());

        Ask(bob, new HttpRequestSendFlower { receiverRoleID = m_Ann.ID, count = 3 });
        Ask(bob, new HttpRequestSendCustomWords());
        SendAll();
        SendAll();
        // The three flowers arrive by themselves as three times 0, and the two rounds after them
        // add one 2 each. If the command with 0 had been obeyed, 0 and 2 would alternate.
        Assert.Equal([2, 0, 0, 0, 2, 2], Words());
        // Bob has paid for words of his own once and sent them twice, so one message arrives.
        Assert.Equal(bob.ID, Assert.Single(m_Ann.Link.Heard<RpcCustomWitnessWords>()).id);

        m_Ann.Link.Send(new CmdShieldBulletScreen { shield = true });
        Play(1);
        SendAll();
        // Still the six from before: the round after the shield has added nothing.
        Assert.Equal(6, Words().Length);

        int[] Words() => [.. m_Ann.Link.Heard<RpcWitnessWords>().Select(static words => words.wordID)];

        void SendAll()
        {
            // The last is one of the server's own announcements.
            foreach (int wordID in new[] { 0, 2, 38 }) bob.Link.Send(new CmdSendWords { wordID = wordID });
            bob.Link.Send(new CmdSendCustomWords { words = "加油" });
            Play(2);
        }
    }

    [Fact]
    public void Only_a_spectator_can_switch_and_only_to_somebody_in_the_match()
    {
        Other bob = WatchAnn();
        uint other = Match.Seats[3].ID;
        // Ann plays, so her wish to switch must have no effect on what she sees.
        m_Ann.Link.Send(new CmdSwitchWitness { followID = (int)other });
        foreach (int wish in new[] { -1, (int)other }) bob.Link.Send(new CmdSwitchWitness { followID = wish });
        Play(2);
        // Bob's wish for -1 leads nowhere, and the second one leads to the other seat; a new life
        // is sent for each player whose view he gets.
        Assert.Equal([m_Ann.ID, other], bob.Link.Heard<RpcReSpawn>().Select(static life => life.playerID).Distinct());
        Assert.All(m_Ann.Link.Heard<RpcReSpawn>(), life => Assert.Equal(m_Ann.ID, life.playerID));
        // Bob still counts as a spectator of the match, but no longer as one of Ann's.
        Assert.Equal((1, 0), (m_Ann.Link.Heard<RpcWitnessTotal>().Last().num, m_Ann.Link.Heard<RpcWitnessMy>().Last().num));
    }
}
