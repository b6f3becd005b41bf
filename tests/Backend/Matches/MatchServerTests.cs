/*
 * Clients log in, ask for a start, open a link to the address in the answer and then talk to the
 * match server in its own messages. Enter does all of this for a player; Play lets time pass while
 * the links ping, and Wait lets it pass in silence, which is how an absence or a stall is made.
 * Changes to a row such as Free must come before Enter, so that the match begins with them. What a
 * match brings is checked through further requests or in the account itself.
 */
using System.Numerics;
using Backend;
using Game;
using GameMessages;
using LightNet;

namespace Tests;

/// <summary>Bare clients, without any scene, play on the match server over its sockets.</summary>
public partial class MatchServerTests : PlayingTest
{
    readonly Other m_Ann;

    public MatchServerTests() => m_Ann = LogIn("ann");

    static MatchModeInfo Free => MatchServer.Mode(GamePlayMode.SINGLE);
    /// <summary>
    /// Single throws unless there is exactly one match, so it also checks that no second one was
    /// opened. Where several may exist, tests take the last of the list instead.
    /// </summary>
    Match Match => Servers.World.MatchServer.Matches.Single();

    int GoldOf(Other client) => Ask(client, new HttpRequestPlayerInfo { requestRoleID = client.ID }).gold;

    /// <summary>
    /// A KCP port of 0 opens the link without KCP. The new link replaces the old one in
    /// client.Link, so records heard earlier are not found there any more.
    /// </summary>
    void Connect(Other client, bool kcp = true)
    {
        AreaIP area = client.Start.areaIP;
        client.Link = BareLink.Open(area.ip, area.port, area.portUdp, kcp ? client.Start.portKcp : 0);
        Until("it is connected", () => client.Link.Events.Count > 0);
    }

    /// <summary>
    /// Key and room come from the latest start, so a login after another request goes to the match
    /// of that request.
    /// </summary>
    static CmdLogin Login(Other client, bool reconnect = false) =>
        Reply.Complete(new CmdLogin { gameAuthKey = client.Start.gameAuthKey, room = client.Start.areaIP.room, reconnect = reconnect });

    /// <summary>As the game does it, up to the first sight of the own snake.</summary>
    void Enter(Other client, HttpRequestStartGame? request = null, bool kcp = true)
    {
        client.Start = Ask(client, request ?? new HttpRequestStartGame());
        Connect(client, kcp);
        BareLink link = client.Link;
        link.Send(Login(client));
        // Datagrams may get lost, so the login over UDP is repeated up to five times, with .4
        // seconds for each answer. If none comes, the client goes on without UDP.
        for (int tries = 0; tries < 5 && !link.Heard<RpcLoginUdpConfirmed>().Any(); tries++)
        {
            link.SendUdp(new CmdLoginUdp { udpLoginAuthKey = client.Start.udpLoginAuthKey });
            Wait(.4);
        }
        // One expression sets the client's own switch and tells the server the same, so both sides
        // agree on whether datagrams are used.
        link.Send(new CmdUdpState { useUdp = link.EnableUdpSend = link.Heard<RpcLoginUdpConfirmed>().Any() });
        link.Send(new CmdSceneLoadComplete());
        Until("the own snake is seen", () =>
        {
            // The link is read on a thread of its own, which a busy machine lets wait.
            Thread.Sleep(2);
            return Sees(client, client.ID);
        });
    }

    /// <summary>
    /// The whole body must have come, not just the name; later moves build on it.
    /// </summary>
    static bool Sees(Other client, uint id) =>
        client.Link.Heard<RpcSlitherBodyBaseSync_2>().Any(sync => Array.Exists(sync.slithers, body => body.id == id));

    /// <summary>Not before everybody is in: a busy machine may take longer for that than a short match lasts.</summary>
    void EndSoon()
    {
        Match match = Servers.World.MatchServer.Matches[^1];
        // The fraction of the time is cut off: at 3.7 seconds the match is set to end at 11, which
        // is 7.3 seconds away. So between 7 and 8 seconds remain, and a Play(10) is enough to pass
        // the end.
        match.Mode.Seconds = (int)match.Time + 8;
    }

    /// <summary>Every client that has a link pings each second.</summary>
    void Play(int seconds)
    {
        for (int second = 0; second < seconds; second++)
        {
            // A client that has no link, or whose link is cut, is passed over, so the others can
            // go on playing without it.
            foreach (Other client in Others)
                if (client.Link is { IsConnected: true } link) link.Send(new CmdPing());
            Wait(1);
        }
    }

    [Fact]
    public void Every_mode_is_played_to_its_end_and_paid_once()
    {
        // A jackpot pays in sugar beans, the timed match and the single arena ask for an entry; they have tests of their own.
        foreach (MatchModeInfo mode in LocalResources.MatchModeTable.Where(static mode =>
            mode.PlayMode is not (GamePlayMode.JACKPOT or GamePlayMode.MATCH or GamePlayMode.SINGLEARENA)))
        {
            int gold = GoldOf(m_Ann);
            // The request for a start names only the play mode, which several rows may share;
            // being in the queue for this row is what selects it.
            Servers.World.Change(() => Servers.World.MatchServer.Queue.Join(m_Ann.ID, mode));
            Enter(m_Ann, new HttpRequestStartGame { playMode = (int)mode.PlayMode });
            EndSoon();
            // The scene, the life and the names must come first and in this order, since the
            // client builds on each of them. Datagrams and eaten fly beans may slip in between and
            // are left out.
            Assert.Equal([typeof(RpcSceneInitialize), typeof(RpcReSpawn), typeof(RpcNameSync)],
                m_Ann.Link.Records.Where(static record => record is not (UdpCmdOrRpc or RpcFlyBeanDevoured)).Take(3).Select(static record => record.GetType()));
            Assert.Equal((int)mode.PlayMode, Ask(m_Ann, new HttpRequestExistGame()).gameMode);
            // Asking too early must bring nothing, and it must not use up the reward that is asked
            // for after the end.
            HttpResponseGameRewards early = Ask(m_Ann, new HttpRequestGameRewards());
            Assert.Equal((0, ClientNeeds.NoChest, m_Ann.Start.playerGrade), (early.rewardCoins, early.box.boxPosition, early.newGrade));

            Play(10);
            Assert.True(Servers.World.MatchServer.Matches[^1].IsOver);
            Assert.Equal(ClientNeeds.NoMode, Ask(m_Ann, new HttpRequestExistGame()).gameMode);
            int coins = Ask(m_Ann, new HttpRequestGameRewards()).rewardCoins;
            // The reward is asked for a second time here and names the same coins, but the gold
            // has grown by them only once.
            Assert.Equal((true, coins, gold + coins), (coins > 0, Ask(m_Ann, new HttpRequestGameRewards()).rewardCoins, GoldOf(m_Ann)));
            m_Ann.Link.Disconnect();
        }
    }

    [Fact]
    public void A_match_that_ends_after_midnight_counts_for_the_new_days_tasks()
    {
        Enter(m_Ann);
        EndSoon();
        // The day changes after the match has begun and before it ends, so the deed must be
        // entered in the tasks of the new day.
        PassMidnight();
        Play(10);
        // The answer is not needed; the request makes the server deal with Ann once more before
        // her tasks are read.
        GoldOf(m_Ann);
        Assert.Equal(1, Servers.World.Account(m_Ann.ID)!.dailyTasks.Find(static task => task.deed == Deed.Match)!.value);
    }

    [Fact]
    public void The_results_show_what_the_match_has_brought_also_after_a_refused_request()
    {
        MatchModeInfo royale = MatchServer.Mode(GamePlayMode.BATTLEROYALE);
        Servers.World.Change(() => Servers.World.MatchServer.Queue.Join(m_Ann.ID, royale));
        Enter(m_Ann, new HttpRequestStartGame { playMode = (int)royale.PlayMode });
        EndSoon();
        // The refusal falls between entering the match and its payment, and must not detach Ann's
        // account from what the match writes later.
        Assert.Throws<Refusal>(() => Ask(m_Ann, new HttpRequestJionUnion()));
        Play(10);
        // Both are read after the end. A message put together before the experience was added
        // would show the older level or share.
        PlayerPublicInfo shown = m_Ann.Link.Heard<RpcBattleRoyaleOver>().Single().nameInfo.publicInfo, own = Servers.World.Info(m_Ann.ID).publicInfo;
        Assert.Equal((own.levelInfo.level, own.levelInfo.curExp), (shown.levelInfo.level, shown.levelInfo.curExp));
    }

    [Theory]
    [InlineData(true, "")]
    [InlineData(false, "")]
    [InlineData(true, "noudp")]
    [InlineData(true, "delay:0.15 drop:0.1")]
    public void The_snake_obeys_and_the_match_ends_over_any_link(bool kcp, string faults)
    {
        (Free.Seconds, Free.Seats, Free.Radius) = (12, 1, 100);
        // An empty string yields no fault at all, and the last case yields two.
        foreach (string fault in faults.Split(' ', StringSplitOptions.RemoveEmptyEntries)) Assert.True(Servers.Faults.Links.Add(fault));
        Enter(m_Ann, kcp: kcp);
        // Even with a tenth of the datagrams dropped the login gets through, thanks to the
        // repeated tries in Enter.
        Assert.Equal(faults != "noudp", m_Ann.Link.EnableUdpSend);
        // The same turn is sent five times, so that the loss of some of them does not matter.
        for (int i = 0; i < 5; i++) m_Ann.Link.Send(new CmdTurn { targetDir = -Vector2.UnitY });
        Play(1);
        Assert.True(Match.SeatOf(m_Ann.ID)!.Snake!.Direction().Y < -.99f);
        // Records up to here belong to the time before or during the turn and would spoil the
        // check of the way.
        int turned = m_Ann.Link.Records.Count;
        Play(13);
        Assert.Single(m_Ann.Link.Heard<RpcGameOver>());

        byte slot = Match.SeatOf(m_Ann.ID)!.Slot;
        // Heads come in two kinds of record, as whole bodies and as moves; both name the snake by
        // its slot and not by its ID. From a move the last head is taken, which is the newest.
        float[] way = [.. m_Ann.Link.Records.Skip(turned).SelectMany(record => record switch
        {
            RpcSlitherBodyBaseSync_2 whole => whole.slithers.Where(body => body.lid == slot).Select(static body => body.head.Y),
            RpcSlitherBodyFactorsSync_2 moves => moves.slithers.Where(body => body.lid == slot).Select(static body => body.headAndPCounts[^1].head.Y),
            _ => [],
        })];
        Assert.True(way.Length > 120);
        // The snake is alone and heads towards smaller Y, so the values may stay equal but never
        // rise. A late datagram that was applied after a newer one would show up as a rise.
        Assert.True(way.SequenceEqual(way.OrderDescending()), "The head has jumped back.");
    }

    /// <summary>
    /// The match lasts 6 seconds and the link is away for 3. With 0 it comes back into a running
    /// match, with 4 the match ends during the absence, and with 10 it was over before the cut.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(4)]
    [InlineData(10)]
    public void A_cut_link_comes_back_into_its_match_and_hears_the_end_once(int secondsBefore)
    {
        Free.Seconds = 6;
        Enter(m_Ann);
        Play(secondsBefore);
        Servers.Faults.Links.Cut();
        Wait(3);
        m_Ann.Link.TriggerReConnect();
        Until("the link is back", () => m_Ann.Link.Events.Contains("reconnected"));
        m_Ann.Link.Send(Login(m_Ann, reconnect: true));
        Play(6);
        // One for the first entry and one for the return, even when the match is over by then.
        Assert.Equal(2, m_Ann.Link.Heard<RpcSceneInitialize>().Count());
        // The records are skipped up to the scene with less than 6 seconds left, which is the one
        // sent on the return. A new life follows it only in the first case, where the match is
        // still running.
        Assert.Equal(secondsBefore == 0, m_Ann.Link.Records.SkipWhile(static record => record is not RpcSceneInitialize { timeLeft: < 6 })
            .Any(static record => record is RpcReSpawn));
        // In the last case the end was heard before the cut and must not be told again; in the
        // second it is heard only after the return.
        Assert.Single(m_Ann.Link.Heard<RpcGameOver>());
        Assert.True(Ask(m_Ann, new HttpRequestGameRewards()).rewardCoins > 0);
    }

    [Fact]
    public void The_computer_steers_for_who_has_left_until_they_return_or_the_match_is_given_up()
    {
        int gold = GoldOf(m_Ann);
        Enter(m_Ann, kcp: false);
        Match match = Match;
        Seat seat = match.SeatOf(m_Ann.ID)!;
        m_Ann.Link.Disconnect();
        Play(2);
        Assert.True(seat.Snake!.IsEnableAI());

        Enter(m_Ann, kcp: false);
        // The match and the seat are the same as before, and the steering is back with the player.
        Assert.Equal((match, false), (Match, seat.Snake.IsEnableAI()));
        m_Ann.Link.Disconnect();
        // Just over a minute without the only player, after which the match is given up and nobody
        // is paid for it.
        Play(61);
        Assert.Empty(Servers.World.MatchServer.Matches);
        Assert.Equal((ClientNeeds.NoMode, gold), (Ask(m_Ann, new HttpRequestExistGame()).gameMode, GoldOf(m_Ann)));
    }

    /// <summary>
    /// The flag tells a player who walks out from one who merely finds themselves at home after
    /// losing the line.
    /// </summary>
    void GoHome(Other player, bool byChoice = true) => Ask(player, new HttpRequestPlayerInfo { requestRoleID = player.ID, leavesMatch = byChoice });

    /// <summary>
    /// In the first case nothing is said about leaving and the match simply runs out; in the second
    /// the player goes home at once. Neither may earn anything from the computer's play.
    /// </summary>
    [Theory]
    [InlineData(25, false), InlineData(10, true)]
    public void Who_has_left_is_not_paid_for_the_computers_play(int seconds, bool byChoice)
    {
        Free.Seconds = seconds;
        int gold = GoldOf(m_Ann);
        Enter(m_Ann);
        m_Ann.Link.Disconnect();
        if (byChoice) GoHome(m_Ann);
        Play(seconds + 1);
        Assert.Equal((true, 0, gold), (Match.IsOver, Ask(m_Ann, new HttpRequestGameRewards()).rewardCoins, GoldOf(m_Ann)));
    }

    /// <summary>
    /// A player who walks out is free, except from a jackpot, which goes on holding them. Who lost
    /// the line stays bound and may return.
    /// </summary>
    [Theory]
    [InlineData(GamePlayMode.SINGLE, true, ClientNeeds.NoMode)]
    [InlineData(GamePlayMode.SINGLE, false, (int)GamePlayMode.SINGLE)]
    [InlineData(GamePlayMode.SINGLEARENA, true, ClientNeeds.NoMode)]
    [InlineData(GamePlayMode.JACKPOT, true, (int)GamePlayMode.JACKPOT)]
    public void Who_leaves_by_choice_is_free_at_once_and_who_lost_the_line_may_return(GamePlayMode mode, bool byChoice, int running)
    {
        Enter(m_Ann, new HttpRequestStartGame { playMode = (int)mode });
        int left = Match.ID;
        m_Ann.Link.Disconnect();
        GoHome(m_Ann, byChoice);
        Play(2);
        Assert.Equal(running, Ask(m_Ann, new HttpRequestExistGame()).gameMode);
        HttpResponseStartGame next = Ask(m_Ann, new HttpRequestStartGame { playMode = (int)GamePlayMode.TEAM });
        // A player who is still bound gets the old room, although a team match was asked for; a
        // free one gets another.
        Assert.Equal(running == ClientNeeds.NoMode, next.areaIP.room != left);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Who_leaves_the_last_seconds_of_the_arena_has_lost_once_also_when_the_servers_end(bool closes)
    {
        MatchServer.Mode(GamePlayMode.SINGLEARENA).Seconds = 10;
        // The count of defeats before the match, against which the one for leaving is measured.
        int lost = Run().Item2;
        Enter(m_Ann, new HttpRequestStartGame { playMode = (int)GamePlayMode.SINGLEARENA });
        Play(2);
        m_Ann.Link.Disconnect();
        GoHome(m_Ann);
        (int, int, int) Run() => Ask(m_Ann, new HttpRequestSingleArenaInfo()) is var run
            ? (run.winCount, run.lostCount, Servers.World.Account(m_Ann.ID)!.mails.Count) : default;
        (int, int, int) told = Run();
        // The defeat is entered on leaving, while the match itself still runs.
        Assert.Equal(lost + 1, told.Item2);
        if (closes) Restart();
        else Play(10);
        // Neither the regular end nor a restart may add a second defeat or another letter to what
        // was told at first.
        Assert.Equal(told, Run());
    }

    [Fact]
    public void A_friend_leads_nobody_back_into_a_match_of_the_arena_that_is_lost()
    {
        Enter(m_Ann, new HttpRequestStartGame { playMode = (int)GamePlayMode.SINGLEARENA });
        Match left = Match;
        m_Ann.Link.Disconnect();
        GoHome(m_Ann);
        // A bot in the match that Ann has just lost; following it would lead straight back there
        // if the server looked only at the friend.
        uint friend = left.Seats.First(static seat => seat.Kind == SeatKind.Bot).ID;
        Assert.NotEqual(left.ID, Ask(m_Ann, new HttpRequestStartGame { followID = friend, join = (int)JoinType.JOIN_FRIEND }).areaIP.room);
    }

    [Fact]
    public void Who_asks_about_themselves_while_playing_and_is_then_held_up_plays_on()
    {
        Enter(m_Ann);
        Match match = Match;
        // The same request as in GoHome but without leavesMatch, so asking must not count as
        // walking out.
        Assert.Equal((int)GamePlayMode.SINGLE, Ask(m_Ann, new HttpRequestPlayerInfo { requestRoleID = m_Ann.ID }).inGamePlayMode);
        // No pings are sent for these 4 seconds, as when the client is busy; the server must not
        // give the seat to the computer for that.
        Wait(4);
        Play(1);
        Assert.Equal((int)GamePlayMode.SINGLE, Ask(m_Ann, new HttpRequestExistGame()).gameMode);
        Assert.Equal((match, false), (Match, match.SeatOf(m_Ann.ID)!.IsSteeredByComputer));
        Assert.Empty(m_Ann.Link.Heard<RpcError>());
    }

    [Fact]
    public void A_match_goes_on_for_the_others_and_a_friend_leads_back_into_it()
    {
        Other bob = LogIn("bob");
        Enter(m_Ann);
        HttpRequestStartGame Join() => new() { followID = m_Ann.ID, join = (int)JoinType.JOIN_FRIEND };
        Enter(bob, Join());
        bob.Link.Disconnect();
        GoHome(bob);
        Play(2);
        // Bob is no longer bound to the match, and yet joining Ann brings him back into the same
        // one.
        Assert.Equal(ClientNeeds.NoMode, Ask(bob, new HttpRequestExistGame()).gameMode);
        Assert.Equal(Match.ID, Ask(bob, Join()).areaIP.room);
    }

    [Fact]
    public void Whoever_gave_way_to_a_latecomer_still_counts_as_met()
    {
        Other bob = LogIn("bob");
        Free.Seconds = 95;
        Enter(m_Ann);
        // Taken before Bob arrives, so it still contains whoever has to give up a seat to him. IDs
        // that People does not know are left out.
        uint[] others = [.. Match.Seats.Select(static seat => seat.ID).Where(id => People.Has(id))];
        Enter(bob, new HttpRequestStartGame { followID = m_Ann.ID, join = (int)JoinType.JOIN_FRIEND });
        // Longer than the 95 seconds of the match, because the people met are checked after its
        // end.
        Play(100);
        Assert.Empty(others.Except(Servers.World.Account(m_Ann.ID)!.met));
    }

    /// <summary>
    /// With 7 seconds in all, about 4 are left after the wait, and Bob is told that the match has
    /// ended already. With 300 there is time enough, but the mode takes no latecomers, and he is
    /// told that the match is running and cannot be joined now.
    /// </summary>
    [Theory]
    [InlineData(7, true, "对方的比赛已经结束了"), InlineData(300, false, "比赛还在进行，现在不能加入")]
    public void Nobody_joins_a_friend_whose_match_is_about_to_end_or_takes_in_nobody(int seconds, bool latecomers, string reason)
    {
        Other bob = LogIn("bob");
        (Free.Seconds, Free.Latecomers) = (seconds, latecomers);
        Enter(m_Ann);
        Play(3);
        Refusal refusal = Assert.Throws<Refusal>(() => Ask(bob, new HttpRequestStartGame { followID = m_Ann.ID, join = (int)JoinType.JOIN_FRIEND }));
        Assert.Equal(reason, refusal.Answer.errorMsg);
    }

    [Fact]
    public void Only_who_came_for_a_friends_last_moments_keeps_their_star_at_the_end_of_the_ranking()
    {
        const int Fragile = 31;
        Other bob = LogIn("bob");
        Free.Seconds = 95;
        Enter(m_Ann);
        // Bob comes only after these seconds, so he has played less of the match than Ann, and
        // that alone must account for the different result.
        Play(6);
        Enter(bob, new HttpRequestStartGame { followID = m_Ann.ID, join = (int)JoinType.JOIN_FRIEND });
        Assert.Equal((Fragile - 1, Fragile), (GradeAfterLast(m_Ann), GradeAfterLast(bob)));

        // Puts the client at the bottom without playing on: the grade is set to 31, the snake is
        // killed, and the spared score and the life are emptied before Pay is asked for the new
        // grade. Ann then drops to 30, while Bob keeps 31. The account must be made Me first, as
        // the grade is written through it.
        int GradeAfterLast(Other client) => Servers.World.Change(() =>
        {
            World world = Servers.World;
            world.Me = world.Account(client.ID)!;
            world.Me.info.publicInfo.grade = Fragile;
            Seat seat = Match.SeatOf(client.ID)!;
            Match.Kill(seat, null);
            (seat.SparedScore, seat.Life) = (0, new());
            return Match.Rules.Pay(world, seat).newGrade;
        });
    }

    /// <summary>
    /// "key" sends an empty key. "again" sends the right one but as a first login, although Ann is
    /// already in. "room" sends the right key for a room with the next number.
    /// </summary>
    [Theory]
    [InlineData("key", Problem.LoginExpired)]
    [InlineData("again", Problem.LoginExpired)]
    [InlineData("room", Problem.MatchOver)]
    public void A_wrong_login_ends_only_its_own_link(string wrong, Problem problem)
    {
        Enter(m_Ann);
        // The stranger has Ann's own start, so each case is wrong in just one point.
        Other stranger = new(new HttpResponseLogin()) { Start = m_Ann.Start };
        Connect(stranger, kcp: false);
        CmdLogin login = Login(m_Ann, reconnect: wrong != "again");
        if (wrong == "key") login.gameAuthKey = "";
        if (wrong == "room") login.room++;
        stranger.Link.Send(login);
        // This datagram names Ann but carries no key, and must not take her place.
        stranger.Link.SendUdp(new CmdLoginUdp { roleID = m_Ann.ID });
        Play(1);
        // The error is the only record that the stranger gets, so nothing of the match reaches
        // them.
        Assert.Equal((int)problem, Assert.IsType<RpcError>(Assert.Single(stranger.Link.Records)).errorState);
        Assert.False(Match.SeatOf(m_Ann.ID)!.IsSteeredByComputer);
    }

    /// <summary>
    /// Ann dies without a killer after 5 seconds; the 3 seconds after that let the match deal with
    /// her fall.
    /// </summary>
    void FallInBattleRoyale()
    {
        Enter(m_Ann, new HttpRequestStartGame { playMode = (int)GamePlayMode.BATTLEROYALE });
        Play(5);
        Servers.World.Change(() =>
        {
            Match.Kill(Match.SeatOf(m_Ann.ID)!, null);
            return true;
        });
        Play(3);
    }

    [Fact]
    public void Who_is_out_of_a_battle_royale_may_take_their_time_and_then_watch_the_rest()
    {
        FallInBattleRoyale();
        Match match = Match;
        m_Ann.Link.Disconnect();
        // Twice as long as the minute after which a match is given up when its only living player
        // has gone.
        Wait(130);
        Ask(m_Ann, new HttpRequestExistGame());
        // No player is named here, only the match, through teamID. The server picks whom to follow
        // and tells it in the answer, which is why the last line waits for Start.followID.
        m_Ann.Start = Ask(m_Ann, new HttpRequestStartGame { join = (int)JoinType.JOIN_WITNESS, playMode = (int)GamePlayMode.BATTLEROYALE, teamID = match.ID });
        Wait(2);
        Connect(m_Ann);
        m_Ann.Link.Send(Login(m_Ann));
        m_Ann.Link.Send(new CmdSceneLoadComplete());
        Until("another is seen", () => Sees(m_Ann, m_Ann.Start.followID));
    }

    [Fact]
    public void Who_runs_into_the_rim_of_a_battle_royale_at_once_earns_next_to_nothing()
    {
        FallInBattleRoyale();
        // The lower bound matters as well: the reward is small but never nothing.
        Assert.InRange(Ask(m_Ann, new HttpRequestGameRewards()).rewardCoins, 1, 5);
    }

    /// <summary>A snake without a seat comes into view.</summary>
    void BreakMatch()
    {
        // It is put 2 units from Ann's head, so that the match has to show it to her and finds no
        // seat for it.
        Match.Arena.CreateSlitherPlayer(7, 1, 0, Match.SeatOf(m_Ann.ID)!.Snake!.Position() + Vector2.UnitY * 2, Vector2.UnitY);
        Play(1);
        Assert.Equal((int)Problem.MatchBroken, Assert.Single(m_Ann.Link.Heard<RpcError>()).errorState);
        // The fault is expected to be logged once. It is then cleared, so that the list holds only
        // errors that nobody expected.
        Assert.Single(Errors);
        Errors.Clear();
    }

    [Fact]
    public void A_fault_ends_its_match_with_a_word()
    {
        Enter(m_Ann);
        BreakMatch();
        // Ann is not left bound to the broken match and can enter a new one.
        Enter(m_Ann);
    }

    [Theory]
    [InlineData(GamePlayMode.JACKPOT, false), InlineData(GamePlayMode.JACKPOT, true)]
    [InlineData(GamePlayMode.SINGLEARENA, false), InlineData(GamePlayMode.SINGLEARENA, true)]
    [InlineData(GamePlayMode.MATCH, false), InlineData(GamePlayMode.MATCH, true)]
    public void A_match_that_a_fault_ends_or_a_friend_who_closes_the_servers_has_cost_nothing(GamePlayMode mode, bool closes)
    {
        // The timed match is only open on its own days, so the calendar is turned for all cases
        // alike.
        Servers.World.Calendar.TurnTo(nameof(TimedMatch), null);
        (double, int, int) Stakes() => (Ask(m_Ann, new HttpRequestPlayerInfo { requestRoleID = m_Ann.ID }).sugarBean,
            Ask(m_Ann, new HttpRequestSingleArenaInfo()).lostCount, Ask(m_Ann, new HttpRequestMatchInfo()).matchTimes);
        (double, int, int) before = Stakes();
        // One letter more than this is expected, which tells the player that the match was called
        // off.
        int letters = Servers.World.Account(m_Ann.ID)!.mails.Count;
        Enter(m_Ann, new HttpRequestStartGame { playMode = (int)mode });
        // The last of a jackpot is about to pay.
        if (mode == GamePlayMode.JACKPOT) Servers.World.Change(() => Servers.World.Account(m_Ann.ID)!.jackpot.owed = 100);
        if (closes)
        {
            // The restarted servers do not keep the turned calendar, and the stakes could not be
            // compared on another day.
            Restart();
            Servers.World.Calendar.TurnTo(nameof(TimedMatch), null);
        }
        else BreakMatch();
        Assert.Equal((before, letters + 1), (Stakes(), Servers.World.Account(m_Ann.ID)!.mails.Count));
    }

    [Fact]
    public void Who_can_no_longer_pay_for_a_jackpot_keeps_nobody_from_theirs()
    {
        Other bob = LogIn("bob");
        MatchModeInfo room = LocalResources.MatchModeTable.Find(static row => row is { PlayMode: GamePlayMode.JACKPOT, Goal: 2 })!;
        // Both wait for the same room while they can still afford it; Bob loses his sugar beans
        // only afterwards.
        foreach (Other client in Others) Servers.World.Change(() => Servers.World.MatchServer.Queue.Join(client.ID, room));
        // Enough for the room below it.
        Servers.World.Change(() => Servers.World.Account(bob.ID)!.info.sugarBean = 5000);
        Ask(m_Ann, new HttpRequestStartGame { playMode = (int)GamePlayMode.JACKPOT });
        // Ann's match begins without Bob instead of failing because of him.
        Assert.Null(Match.SeatOf(bob.ID));
        // Bob's beans would do for the lower room, but he must be told and not be put there
        // silently.
        Refusal refusal = Assert.Throws<Refusal>(() => Ask(bob, new HttpRequestStartGame { playMode = (int)GamePlayMode.JACKPOT }));
        Assert.Equal((int)Problem.NotEnoughItems, refusal.Answer.errorCode);
    }

    [Fact]
    public void Nobody_comes_into_a_guilds_contest_unasked()
    {
        Other bob = LogIn("bob");
        Lineup team = Servers.World.Change(() => Servers.World.MatchServer.Queue.Join(m_Ann.ID, MatchServer.Mode(GamePlayMode.UNIONMATCH)));
        // Asking about the contest must not put Bob into a team either; at the end Ann is still
        // the only one in hers.
        Ask(bob, new HttpRequestGamePlayMatchStatus { mode = (int)GamePlayMode.UNIONMATCH });
        Assert.Throws<Refusal>(() => Ask(bob, new HttpRequestStartGame { followID = m_Ann.ID, join = (int)JoinType.JOIN_FRIEND }));
        Assert.Equal([m_Ann.ID], team.Players);
    }

    [Fact]
    public void The_queue_fills_up_and_lets_go_only_until_it_is_full()
    {
        Other bob = LogIn("bob");
        HttpResponseSingleMatchStatus first = Ask(m_Ann, new HttpRequestSingleMatchStatus());
        // The one who asks is counted at once, so Ann alone makes 1 and Bob makes 2.
        Assert.Equal((1, Free.Seats, m_Ann.ID), (first.matched, first.total, first.heads.Single().headInfo.roleID));
        Assert.Equal(2, Ask(bob, new HttpRequestSingleMatchStatus()).matched);
        Assert.True(Ask(bob, new HttpRequestSingleMatchCancel()).isSucc);

        // Long enough for the queue to fill with invented players, after which nobody can
        // withdraw.
        Wait(3.1);
        // The request lists whom the client already shows. Bob has withdrawn, so he comes back as
        // one to remove, and heads brings only those who are new.
        HttpResponseSingleMatchStatus full = Ask(m_Ann, new HttpRequestSingleMatchStatus { roleIDs = [m_Ann.ID, bob.ID] });
        Assert.Equal((Free.Seats, bob.ID), (full.matched, full.cancelRoleIDs.Single()));
        Assert.False(Ask(m_Ann, new HttpRequestSingleMatchCancel()).isSucc);
        Enter(m_Ann);
        NameInfo[] names = m_Ann.Link.Heard<RpcNameSync>().First().names;
        // The match must seat exactly those shown in the queue and in the same order. Ann was in
        // the request and so is missing from heads, hence she is put in front.
        Assert.Equal(full.heads.Select(static head => head.roleID).Prepend(m_Ann.ID), names.Select(static name => name.id));
        Assert.Distinct(names.Select(static name => name.name));
    }

    [Fact]
    public void Who_joins_a_far_better_friend_is_asked_and_may_decline()
    {
        Other bob = LogIn("bob");
        HttpRequestStartGame Join() => new() { followID = m_Ann.ID, join = (int)JoinType.JOIN_FRIEND };
        // A lead of 11 grades is wide enough for the warning.
        Servers.World.Change(() => Servers.World.Account(m_Ann.ID)!.info.publicInfo.grade += 11);
        Enter(m_Ann);
        HttpResponseStartGame asked = Ask(bob, Join());
        // The answer already names the friend's room, but the line below shows that Bob is not
        // bound to it yet.
        Assert.Equal((1, Match.ID), (asked.needWarning, asked.areaIP.room));
        Assert.Equal(ClientNeeds.NoMode, Ask(bob, new HttpRequestExistGame()).gameMode);
        // On second thoughts the same seat is still free.
        Assert.Equal((1, Match.ID), (Ask(bob, Join()).needWarning, asked.areaIP.room));

        int declined = Match.ID;
        // A request without a friend declines the offer: no warning, and a match other than Ann's.
        HttpResponseStartGame own = Ask(bob, new HttpRequestStartGame());
        Assert.Equal(0, own.needWarning);
        Assert.NotEqual(declined, own.areaIP.room);
    }

    /// <summary>
    /// The two meet by waiting in the queue together, by a second request that finds the running
    /// match, or by following a friend.
    /// </summary>
    [Theory]
    [InlineData("together")]
    [InlineData("late")]
    [InlineData("friend")]
    public void Two_players_meet_see_and_hear_each_other(string how)
    {
        Other bob = LogIn("bob");
        (Free.Radius, Free.Seats, Free.Beans) = (15, 3, 100);
        // Too short for a stranger to be put into it.
        if (how == "friend") Free.Seconds = 60;
        // Both are in the queue before either enters, so they are put into the same match from the
        // start.
        if (how == "together") Others.ForEach(client => Ask(client, new HttpRequestSingleMatchStatus()));
        Enter(m_Ann);
        Enter(bob, how == "friend" ? new HttpRequestStartGame { followID = m_Ann.ID, join = (int)JoinType.JOIN_FRIEND } : null);
        // Bob takes over one of the three seats; none is added for him.
        Assert.Equal(Free.Seats, Match.Seats.Count);
        Until("they see each other", () => Sees(m_Ann, bob.ID) && Sees(bob, m_Ann.ID), 3);

        bob.Link.Send(new CmdCustomInfo { szContent = Json.Write(new ClothAction { roleID = m_Ann.ID, action = 2 }) });
        bob.Link.Send(new CmdWantVoiceChat());
        // Gives Bob's wish time to arrive first, as the two links are independent. He then has the
        // floor, and Ann's wish must be refused.
        Wait(.2);
        m_Ann.Link.Send(new CmdWantVoiceChat());
        foreach (Other client in Others) client.Link.Send(new CmdVoiceChat { data = [1], end = true });
        Play(1);
        Assert.Contains(m_Ann.Link.Heard<RpcNameSync>().SelectMany(static sync => sync.names), name => name.id == bob.ID);
        Assert.Equal(bob.ID, Json.Read<ClothAction>(Assert.Single(m_Ann.Link.Heard<RpcCustomInfo>()).szContent)!.roleID);
        // Both have sent a voice, but only the one who has the floor is passed on.
        Assert.Equal((false, bob.ID), (m_Ann.Link.Heard<RpcWantVoiceChat>().Single().isAllow, m_Ann.Link.Heard<RpcVoiceData>().Single().id));
        Assert.Empty(bob.Link.Heard<RpcVoiceData>());

        // The sound itself is only for those who have voices switched on.
        m_Ann.Link.Send(new CmdUseVoiceChat { use = true });
        Wait(.2);
        bob.Link.Send(new CmdVoiceChat { data = new byte[InGameVoiceChatUI.MAX_VOICE_FRAG_LEN] });
        Play(1);
        // The first piece arrived empty, though Bob had sent a byte, because Ann had not yet
        // switched voices on; the second arrives in full length.
        Assert.Equal([0, InGameVoiceChatUI.MAX_VOICE_FRAG_LEN], m_Ann.Link.Heard<RpcVoiceData>().Select(static piece => piece.data.Length));
    }

    [Fact]
    public void Who_only_plays_goes_on_while_the_disk_is_full()
    {
        Free.Seconds = 8;
        int gold = GoldOf(m_Ann);
        Enter(m_Ann);
        // A directory with the name of the file that a save is first written to makes each attempt
        // to write fail, as on a full disk. The name contains the process ID, so it has to be
        // built here.
        DirectoryInfo inTheWay = Directory.CreateDirectory(Engine.Files.Place($"servers/save.json.{Environment.ProcessId}.new"));
        Play(10);
        // The reward is paid in memory even though it cannot be written.
        Assert.True(GoldOf(m_Ann) > gold);
        Enter(m_Ann);
        inTheWay.Delete();
    }
}
