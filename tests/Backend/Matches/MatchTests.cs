/*
 * Runs whole matches through DryRun and checks what the client side was told against the state the
 * server holds. A test starts a run, advances time with Play, sends commands with Say, and may
 * reach into run.Match to grow or kill a seat. The records that the run sends out land in
 * m_Client, whose mirrored snakes, beans, names and record history are then compared with the
 * arena and the standings. Settings changed through Mode or LocalResources must be in place before
 * the run is made, and the fixed seed lets a match be repeated.
 */
using System.Numerics;
using Backend;
using Game;
using GameMessages;
using Zavur_Uraz;
using AABB = Zavur_Uraz.AABB;
using Slither = Zavur_Uraz.Slither;

namespace Tests;

/// <summary>A match on the server as one client hears it, without sockets.</summary>
public class MatchTests : GameTest
{
    /// <summary>
    /// A grade that gets nothing back after a death: the theory on grades below expects 20 for
    /// grade 20 where grade 4 keeps 1500. Tests that don't pick a grade are therefore free of that
    /// rule.
    /// </summary>
    const int c_Grade = 20;

    /// <summary>
    /// xUnit makes a new instance of the class for every test case, so the record history starts
    /// empty and Single() or Count() see one case only.
    /// </summary>
    readonly MatchMirror m_Client = new();

    /// <summary>
    /// Asks MatchServer at each use. The double time test depends on writes made through it being
    /// seen by the later Begin.
    /// </summary>
    static MatchModeInfo Mode => MatchServer.Mode(GamePlayMode.SINGLE);

    DryRun Begin(int seconds = 300, GamePlayMode played = GamePlayMode.SINGLE)
    {
        MatchModeInfo mode = MatchServer.Mode(played);
        mode.Seconds = seconds;
        return new DryRun(mode, c_Grade, seed: 1, m_Client.Hear);
    }

    /// <summary>
    /// The pause command goes first, then 350 looks of a quarter second take 87.5 seconds, which
    /// ends just inside the 90 second match.
    /// </summary>
    [Fact]
    public void A_client_sees_the_snakes_and_beans_that_the_arena_has()
    {
        DryRun run = Begin(seconds: 90);
        run.Say(new CmdPause { pause = true });
        List<float> errors = [];
        for (int look = 0; look < 350; look++)
        {
            run.Play(.25f);
            AABB view = run.Viewer.Bounds;
            Slither[] inView = [.. run.Match.Arena.FindSlithersInView(view)];
            Assert.Equal(inView.Select(static snake => snake.ID()).Order(), m_Client.Snakes.Order());
            // Takes the worst point of the snake in this look, so one stray point can't hide
            // behind a good average.
            foreach (Slither snake in inView)
                errors.Add(snake.PointData().ToArray().Zip(m_Client.Body(snake.ID()), Vector2.Distance).Max());
            // Coordinates below zero are raised to zero before comparing: a bean at (-0.2, 5) is
            // expected at (0, 5) on the client.
            foreach (Bean bean in run.Match.Arena.Beans().FindInRange(view.min, view.max, new FixedSpatialItemContainer<Bean>.DefaultFilter()))
                Assert.True(Vector2.Distance(Vector2.Max(bean.position, Vector2.Zero), m_Client.Beans[bean.id]) < .01f);
        }
        errors.Sort();
        // After sorting, the middle entry is the median and the last is the worst. The median must
        // be nearly exact while a single look may be off by up to half a unit, and the count keeps
        // the check from passing on a handful of samples.
        Assert.True(errors.Count > 500 && errors[errors.Count / 2] < .01f && errors[^1] < .5f, $"{errors.Count}: {errors[errors.Count / 2]}, {errors[^1]}");
        // Bounds the traffic as an average over match time: under 30,000 bytes for each second
        // played.
        Assert.True(m_Client.Bytes / run.Match.Time < 30_000);
    }

    [Fact]
    public void A_lost_datagram_is_made_up_for_by_the_next()
    {
        int moves = 0;
        DryRun run = new(Mode, c_Grade, seed: 1, record =>
        {
            // The counter goes up only for body factor records, because the type test
            // short-circuits. Exactly the 27th of them is withheld; other records pass untouched.
            if (record is not RpcSlitherBodyFactorsSync_2 || ++moves != 27) m_Client.Hear(record);
        });
        run.Play(1.5f);
        Assert.True(run.Player.Snake!.PointData().ToArray().Zip(m_Client.Body(run.Player.ID), Vector2.Distance).Max() < .05f);
    }

    /// <summary>
    /// The offsets lie on both sides of the signed byte range, -128 to 127, and far beyond it.
    /// </summary>
    [Theory]
    [InlineData(126, 127)]
    [InlineData(127, 0)]
    [InlineData(-128, -128)]
    [InlineData(-129, 5)]
    [InlineData(3, 128)]
    [InlineData(5000, -2540)]
    public void Any_bend_of_a_body_survives_the_wire(int x, int y)
    {
        // Only the third point leaves the straight line. Dividing by 256 is exact in a float, for
        // example 5000 / 256 = 19.53125, so the body can be compared for equality without a
        // tolerance. No id is set on it, hence the lookup under 0.
        Vector2[] body = [new(50, 50), new(50.25f, 50), new Vector2(50.5f, 50) + new Vector2(x, y) / 256, new(51, 50)];
        m_Client.Hear(new RpcSlitherBodyBaseSync_2 { slithers = [BodyEncoder.Whole(body)] });
        Assert.Equal(body, m_Client.Body(0));
    }

    [Fact]
    public void A_death_is_told_and_the_player_comes_back_only_when_asking()
    {
        DryRun run = Begin();
        run.Play(1);
        Slither first = run.Player.Snake!;
        // Asking while alive must change nothing: the same snake object stays in the seat.
        run.Say(new CmdReSpawn());
        Assert.Same(first, run.Player.Snake);

        Seat killer = run.Match.Seats[1];
        run.Match.Kill(run.Player, killer);
        // Five seconds pass without a request, which shows that time alone doesn't bring the
        // player back.
        run.Play(5);
        Assert.Equal(killer.ID, Assert.Single(m_Client.Heard<RpcKiller>()).killer);
        Assert.Contains(m_Client.Heard<RpcSlitherBirthDeathSync>().SelectMany(static sync => sync.slithers),
            change => change.id == run.Player.ID && change.Type == SlitherBirthDeath.Die);
        Assert.Contains(m_Client.Heard<RpcBeanFromSlitherSpawned>().SelectMany(static sync => sync.beans), beans => beans.skinID == run.Player.Looks.skinID);
        // The rank must equal Seats - Dead + 1, the first place behind the living. With 3 seats
        // dead that is Seats - 2, and with the player alone dead it is the last place.
        Assert.Equal((null, Mode.Seats), (run.Player.Snake, m_Client.Heard<RpcPlayerInfoSync>().Last().playerInfo.playerRank + Dead(run) - 1));

        run.Say(new CmdReSpawn());
        run.Play(.05f);
        // One record for the first birth and one for this return; the request made while alive
        // added none.
        Assert.Equal(2, m_Client.Heard<RpcReSpawn>().Count());
        Assert.Contains(run.Player.ID, m_Client.Snakes);

        static int Dead(DryRun run) => run.Match.Standings.Order.Count(static seat => seat.Snake == null);
    }

    /// <summary>
    /// With the row set below, the player returns with 30% of the length, but at least 400 and
    /// never more than was lost: 5000 gives 1500, 700 gives 400 instead of 210, and 150 stays 150.
    /// A respawn length above 20 adds its excess, so 94 gives 1500 + 74 = 1574, while 420 stays
    /// capped at 420. Grade 20 gets just its respawn length.
    /// </summary>
    [Theory]
    [InlineData(4, 5000, 1500)]
    [InlineData(4, 700, 400)]
    [InlineData(4, 150, 150)]
    [InlineData(4, 0, 20)]
    [InlineData(20, 5000, 20)]
    [InlineData(4, 5000, 1574, 94)]
    [InlineData(4, 420, 420, 94)]
    [InlineData(20, 5000, 94, 94)]
    public void Players_of_the_first_grades_keep_some_of_what_they_lose_and_a_skin_adds_to_it(int grade, int grown, int left, int respawnLength = 20)
    {
        SingleFreeAIConfigInfo spared = LocalResources.SingleFreeAIConfigTable.Find(static row => row.Grade == 4)!;
        (spared.Return, spared.Keeps) = (400, .3f);
        DryRun run = new(Mode, grade, seed: 1);
        run.Player.Perks = new Perks(0, respawnLength, 0, 0);
        run.Play(.1f);
        // Grow takes an increase, so the present length is subtracted to arrive at exactly the
        // wanted one. Zero leaves the snake as it was born.
        if (grown > 0) run.Player.Grow(grown - run.Match.LengthOf(run.Player));
        run.Match.Kill(run.Player, null);
        run.Play(.1f);
        run.Say(new CmdReSpawn());
        Assert.Equal(left, run.Match.LengthOf(run.Player), 1f);
    }

    [Theory]
    [InlineData(1, true), InlineData(4, true), InlineData(8, false), InlineData(4, true, GamePlayMode.MESS)]
    public void Only_a_players_death_in_the_last_seconds_costs_no_length(int secondsLeft, bool isSpared, GamePlayMode mode = GamePlayMode.SINGLE)
    {
        const int Length = 60000;
        DryRun run = Begin(seconds: 20, mode);
        // Brings the match to the point where secondsLeft remain, so both deaths below fall at
        // that moment.
        run.Play(20 - secondsLeft);
        Seat bot = run.Match.Seats[1];
        foreach (Seat seat in new[] { run.Player, bot })
        {
            // The bot may have died by itself during the play above and needs a snake before it
            // can grow and be killed.
            if (seat.Snake == null) run.Match.Respawn(seat);
            seat.Grow(Length);
            run.Match.Kill(seat, null);
        }
        run.Play(2);
        run.Say(new CmdReSpawn());
        // With the two seconds above this passes the end of the match, so the final rankings have
        // been sent.
        run.Play(secondsLeft);
        Assert.Equal(isSpared, m_Client.Heard<RpcGameOverSelfRank>().Single().lengthRank.param >= Length);
        // The bot dies at the same moment with the same length, yet must end below it in every
        // case, even where the player is spared.
        Assert.InRange(m_Client.Heard<RpcGameOverRanks>().Single().lengthRanks.Single(place => place.id == bot.ID).param, 0, Length - 1);
    }

    [Fact]
    public void A_snake_long_enough_puts_on_its_cloth_and_leaves_beans_of_it()
    {
        DryRun run = Begin();
        run.Player.Looks.clothID = 60103;
        run.Player.Grow(MatchArena.ClothLength);
        run.Play(.5f);
        run.Match.Kill(run.Player, null);
        run.Play(.5f);
        // The beans carry the cloth's id in skinID, in place of the skin's.
        Assert.Contains(m_Client.Heard<RpcBeanFromSlitherSpawned>().SelectMany(static sync => sync.beans), static beans => beans.skinID == 60103);
    }

    [Fact]
    public void The_king_is_announced_comes_and_makes_a_feast_for_who_defeats_him()
    {
        DryRun run = Begin(seconds: 40);
        run.Say(new CmdPause { pause = true });
        // One second past the king's entry, so both his announcement and his arrival have been
        // heard.
        run.Play(run.Match.Description.bossFromStart + 1);
        Assert.Equal([40, 36], m_Client.Heard<RpcSysInfoWords>().Select(static words => words.wordID));
        Assert.True(m_Client.Names[King.ID].npc);
        // The king is the last entry on the map, and the next check keeps him out of the ranking.
        Assert.Equal(King.ID, m_Client.Heard<GameMessages.RpcMiniMapSync>().Last().slithers[^1].id);
        Assert.DoesNotContain(m_Client.Heard<GameMessages.RpcRankSync>().Last().topRanks, static rank => rank.id == King.ID);

        float before = run.Player.Life!.score;
        run.Match.Kill(run.Match.SeatOf(King.ID)!, run.Player);
        RpcKilled kill = m_Client.Heard<RpcKilled>().Last();
        Assert.Equal((King.ID, true), (kill.killed, kill.isreversal));
        // The award is in hundredths of score, so the gain is multiplied by 100; the tolerance
        // takes up rounding.
        Assert.Equal((run.Player.Life.score - before) * 100, kill.award, 1.1f);
        Assert.Equal(run.Player.ID, Assert.Single(m_Client.Heard<RpcTeamCaptainDeathSync>()).killerRoleID);
        run.Play(30);
        // One more word for each streak of the player's.
        Assert.Equal([40, 36, 40000, 37], m_Client.Heard<RpcSysInfoWords>().Select(static words => words.wordID).Distinct());
    }

    [Theory]
    [InlineData(2, -1, 10)]
    [InlineData(2, .1f, 20)]
    [InlineData(3, .1f, 30)]
    public void Beans_count_as_often_in_double_time_as_the_mode_says(int factor, float fromItsStart, float gain)
    {
        Mode.Mode.LateBeans = factor;
        (Mode.Beans, Mode.Seats) = (0, 1);
        // No talent is to add to it.
        LocalResources.SkillTable.ForEach(static skill => skill.Param1 = 0);
        DryRun run = Begin(seconds: 5);
        // An offset of -1 stops a second before double time begins, and .1 just after it.
        run.Play(run.Match.Description.doubleTimeFromStart + fromItsStart);
        Slither snake = run.Player.Snake!;
        float before = snake.Score();
        // Placed close in front of the head, so that the snake runs over it within the next tenth
        // of a second. It brings 10 normally, 20 or 30 by the factor.
        run.Match.Arena.GenerateBean(snake.Position() + snake.Direction() * .6f, 1, 10);
        run.Play(.1f);
        Assert.Equal(gain, snake.Score() - before, .9f);
    }

    [Fact]
    public void The_end_tells_the_arenas_own_figures_and_a_seed_gives_them_again()
    {
        DryRun run = Begin(seconds: 60);
        run.Say(new CmdPause { pause = true });
        run.Play(61);
        Assert.Equal([typeof(RpcGameOverRanks), typeof(RpcGameOverSelfRank), typeof(RpcGameOver)],
            m_Client.Records.TakeLast(3).Select(static record => record.GetType()));

        RpcGameOverRanks ranks = m_Client.Heard<RpcGameOverRanks>().Single();
        Zavur_Uraz.Scene arena = run.Match.Arena;
        foreach (PlayerSummaryRankInfo[] list in new[] { ranks.lengthRanks, ranks.killRanks, ranks.eatRanks, ranks.destroyRanks })
        {
            Assert.Equal(Mode.Seats, list.DistinctBy(static place => place.id).Count());
            // OrderByDescending is stable, so places with equal figures keep their order and don't
            // fail the comparison.
            Assert.Equal(list.OrderByDescending(static place => place.param), list);
            Assert.Equal((1, 3), (list[0].rank, list[0].cup));
        }
        // A seat without a snake at the end counts as 0; the others have their score in
        // hundredths, cut to a whole number.
        Assert.All(ranks.lengthRanks, place => Assert.Equal((int)((arena.FindSlither(place.id)?.Score() ?? 0) * 100), place.param));
        Assert.All(ranks.killRanks, place => Assert.Equal(arena.GetHistorySlitherInfo(place.id)!.totalKillCount, place.param));
        Assert.Equal(ranks.killRanks[0].id, ranks.mvp.id);
        Assert.Equal(Json.Write(ranks.eatRanks.Single(place => place.id == run.Player.ID)), Json.Write(m_Client.Heard<RpcGameOverSelfRank>().Single().eatRank));

        // Whoever dies keeps the greatest length that was reached.
        Seat best = run.Match.Seats.Single(seat => seat.ID == ranks.mvp.id);
        // Clearing the stored best means that the length has to be taken over at the death itself.
        best.Person.historyScore = 0;
        run.Match.Kill(best, null);
        Assert.InRange(run.Match.Standings.Lists().mvp.maxLengthHis, ranks.mvp.length, float.MaxValue);

        // A second run with the same seed and command but no listener, moved on in whole seconds.
        // Its lists must match the ones sent earlier, which the kill above can't have altered.
        // Comparing them as JSON compares contents rather than references.
        DryRun again = new(Mode, c_Grade, seed: 1);
        again.Say(new CmdPause { pause = true });
        for (int second = 0; second < 61; second++) again.Match.Advance(1);
        Assert.Equal(Json.Write(ranks), Json.Write(again.Match.Standings.Lists()));
    }
}
