/*
 * Stages small fights and reads their outcome from seats, tallies and the messages that a seat has
 * heard. Begin builds the match that Rules, Beans and the named seats read, so it comes first; the
 * tests with a DryRun set m_Match themselves. Lay then places snakes, Use or EatBall hands out
 * skills, and Play or Pass lets time run. Play leaves snakes to move on, while Pass keeps laying
 * them back inside the circle at full length, so a staged position or a changed length has to be
 * checked before the next Pass.
 */
using System.Numerics;
using Backend;
using Game;
using GameMessages;
using LightNet;

namespace Tests;

/// <summary>The rules of a battle royale, among three players in an arena without food, whose snakes go straight where they are laid.</summary>
public class RoyaleTests : GameTest
{
    const int c_Length = 3000;

    readonly MatchModeInfo m_Mode;
    LaidMatch m_Laid = null!;
    Match m_Match = null!;

    public RoyaleTests() => m_Mode = MatchServer.Mode(GamePlayMode.BATTLEROYALE);

    Royale Rules => (Royale)m_Match.Rules;
    FlyBeans Beans => m_Match.Part<FlyBeans>()!;
    Seat Ann => m_Match.Seats[0];
    Seat Ben => m_Match.Seats[1];
    Seat Cid => m_Match.Seats[2];

    IEnumerable<T> Heard<T>(Seat seat) => m_Laid.Heard<T>(seat);
    static SkillInfo Skill(SkillKind kind) => LocalResources.SkillTable.Get(SkillBalls.BallOf(kind).SkillID);

    /// <summary>Until the shields of the start are gone.</summary>
    void Begin(int seats = 3)
    {
        m_Laid = new(m_Mode, seats);
        // TeamRoyaleTests fills Places to hold snakes still; emptied, it lets them move on from
        // wherever Lay puts them.
        m_Laid.Places.Clear();
        m_Match = m_Laid.Match;
        (m_Match.Arena.Params().compensateBeanCount, m_Match.Arena.Params().killBeanScoreRatio) = (0, 0);
        // Pass rather than Play, because snakes that go straight for five seconds would leave
        // their places. Its last Gather also gives them c_Length to start the test with.
        Pass(5.2f);
    }

    void Play(float seconds)
    {
        // Rounding keeps a float error from dropping a step; a time shorter than half a step plays
        // nothing.
        for (int step = 0; step < MathF.Round(seconds / Match.Step); step++)
        {
            // Swept before each step, so that nobody grows by eating. What was thrown and the
            // supply boxes stay, but a skill ball goes too. The copy is needed because Remove
            // changes what is being enumerated.
            foreach (Flier bean in Beans.All.Where(static bean => bean.Thrower == null && bean.Kind.Id != AirDrops.Box).ToArray()) Beans.Remove(bean);
            m_Laid.Play(Match.Step);
        }
    }

    /// <summary>Time in which nobody comes to harm; at its end they lie far from each other in the circle.</summary>
    void Pass(float seconds)
    {
        // Gather is the loop's last part, so it follows each fifth of a second, the final one
        // included. The time can overshoot by almost that much.
        for (float end = m_Match.Time + seconds; m_Match.Time < end && !m_Match.IsOver; Gather()) Play(.2f);

        void Gather()
        {
            foreach (Seat seat in m_Match.Seats.Where(static seat => seat.Snake != null))
                Lay(seat, Rules.Circle.Center + Vector2.UnitY * (seat.Slot - 1) * Rules.Circle.Radius / 3);
        }
    }

    /// <summary>
    /// Takes a length as LengthOf reports it and divides by scoreScale, since the laid match wants
    /// a score.
    /// </summary>
    void Lay(Seat seat, Vector2 head, float length = c_Length) => m_Laid.Lay(seat, head, length / m_Match.Arena.Params().scoreScale);

    void Use(Seat seat, SkillKind kind)
    {
        Rules.Skills.Give(seat, Skill(kind));
        m_Laid.Say(seat, new CmdSendSkill { skillID = Skill(kind).Id });
    }

    void EatBall(Seat seat, SkillKind kind)
    {
        // The ball lies at the snake's own position and the match is advanced directly: Play would
        // sweep the ball away before the step in which it is eaten.
        Beans.Put(SkillBalls.BallOf(kind), seat.Snake!.Position());
        m_Match.Advance(.01);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_full_match_gives_each_place_once_within_five_minutes_and_most_die_by_each_other(int seed)
    {
        DryRun run = new(m_Mode, grade: 12, seed);
        m_Match = run.Match;
        run.Say(new CmdPause { pause = true });
        while (!m_Match.IsOver) run.Play(1);
        Assert.InRange(m_Match.Time, 150, 299);
        // Sorted, the places must be exactly 1 to the number of seats, so a place given twice or
        // left out fails.
        Assert.Equal(Enumerable.Range(1, m_Mode.Seats), Rules.Sides.Select(static side => side.Place).Order());
        Assert.InRange(m_Match.Seats.Count(seat => Rules.IsOut(seat) && seat.Life!.lastKillerID != 0), m_Mode.Seats / 2, m_Mode.Seats);
        Assert.True(m_Match.Seats.Sum(static seat => seat.Tally.SkillsUsed) > m_Mode.Seats / 2);
    }

    [Fact]
    public void The_storm_cuts_only_outside_and_who_comes_back_is_told_the_rest_of_the_step()
    {
        Begin();
        RpcProtectedAreaSync step = Heard<RpcProtectedAreaSync>(Ann).Single();
        // The next circle lies wholly in the present one: from radius 60 to 40, the centre may
        // move by 20 at most.
        Assert.True(Vector2.Distance(step.centerFrom, step.centerTo) + step.radiusTo <= step.radiusFrom);
        // Delay and duration count from the start of the match, so the time already played is
        // taken off. The clock then stands halfway through the shrinking, which is why half the
        // duration and the mean radius are expected below.
        Pass(step.delay + step.duration / 2 - m_Match.Time);

        m_Laid.Reconnect(Ben);
        Play(.02f);
        RpcProtectedAreaSync rest = Heard<RpcProtectedAreaSync>(Ben).Single();
        Assert.Equal((step.radiusTo, true), (rest.radiusTo, rest.delay is > 0 and < 1));
        Assert.Equal((step.radiusFrom + step.radiusTo) / 2, rest.radiusFrom, 1.0);
        Assert.Equal(step.duration / 2, rest.duration, 1.0);

        // Five units beyond the rim, on the side of the arena's centre, so that the place is in
        // the storm and not outside the arena.
        Vector2 storm = Rules.Circle.Center + Vector2.Normalize(m_Match.Arena.Center() - Rules.Circle.Center) * (Rules.Circle.Radius + 5);
        Lay(Ann, storm);
        Lay(Cid, storm + Vector2.UnitY * 1.5f, length: 30);
        // It may have lain beside the first box.
        Rules.Skills.Of(Cid).SecondLife = 0;
        // One second brings one cut of 100, which Ann survives and Cid, with a length of 30, does
        // not. Pass would have carried both back into the circle.
        Play(1);
        Assert.Equal((100, 0), (Heard<RpcBattleRoyaleLength>(Ann).Single().length, Heard<RpcBattleRoyaleLength>(Ben).Count()));
        Assert.Equal(c_Length - 100, m_Match.LengthOf(Ann), 1.0);
        Assert.Equal((2, 70008), (Heard<RpcSurvivalSync>(Ben).Last().count, Heard<RpcSurvivalSync>(Ben).Last().wordID));
    }

    /// <param name="ahead">Where the foe's head is, from the user's; one that comes from behind passes the place of the use.</param>
    [Theory]
    [InlineData(SkillKind.Bomb, -4, 1.4f, 2100, 2100)]
    [InlineData(SkillKind.Bomb, -4, 4, 0, 0)]
    [InlineData(SkillKind.FireBall, 8, 0, 900, 900)]
    [InlineData(SkillKind.FireBall, 8, 3, 0, 0)]
    [InlineData(SkillKind.Venom, -3, 1.2f, 500, 1500)]
    [InlineData(SkillKind.Venom, -3, 3, 0, 0)]
    internal void An_attack_shortens_the_foes_that_it_reaches_and_never_its_user(SkillKind kind, float ahead, float aside, int least, int most)
    {
        Begin();
        Lay(Ben, Ann.Snake!.Position() + new Vector2(ahead, aside));
        Use(Ann, kind);
        Play(2);
        // The loss is measured against c_Length, with one unit of tolerance: the near bomb takes
        // 2100 and leaves 900. A row with 0 and 0 is a miss, which still counts as an attack but
        // not as a hit.
        Assert.InRange(c_Length - m_Match.LengthOf(Ben), least - 1, most + 1);
        Assert.Equal(c_Length, m_Match.LengthOf(Ann), 1.0);
        Assert.Equal((1, most > 0 ? 1 : 0), (Ann.Tally.Attacks, Ann.Tally.Hits));
    }

    [Fact]
    public void A_card_s_level_and_a_charge_of_strength_add_to_a_skill_and_a_deadly_one_counts_as_a_kill()
    {
        Begin();
        Ann.Cards = [new() { ID = (int)SkillKind.Bomb, level = 9, skin = 1021 }];
        EatBall(Ann, SkillKind.Strength);
        Lay(Ben, Ann.Snake!.Position() + new Vector2(-4, 1.4f), length: 6000);
        Lay(Cid, Ann.Snake.Position() + new Vector2(-4, -1.4f), length: 900);
        Use(Ann, SkillKind.Bomb);
        Play(3);
        // Part of the damage is a share of the victim's length. Ben loses (1290 + 2700) * 1.3 =
        // 5187 of 6000 and lives; for Cid it would be (1290 + 405) * 1.3 = 2203, more than the 900
        // there are, so Cid dies and is third.
        Assert.Equal((1290 + 6000 * .45f) * 1.3f, Heard<RpcBattleRoyaleLength>(Ben).Single().length, 1.0);
        Assert.Equal((1, 1, 3), (Ann.Get(ParamKey.Streng_Count), Rules.ResultOf(Ann).Kills, Heard<RpcBattleRoyaleOver>(Cid).Single().rank));
    }

    [Theory]
    [InlineData(SkillKind.NoBoost, 5)]
    [InlineData(SkillKind.Stun, 2)]
    [InlineData(SkillKind.Magnet, 8)]
    [InlineData(SkillKind.Appetite, 10)]
    [InlineData(SkillKind.Telescope, 15)]
    internal void A_timed_skill_holds_on_whom_it_is_for_as_long_as_its_card_says(SkillKind kind, float seconds)
    {
        Begin();
        Lay(Ben, Ann.Snake!.Position() + Vector2.UnitY * 2);
        Use(Ann, kind);
        // The first look falls shortly before the effect ends and the second, .8 seconds later,
        // just after it. For the stun of 2 seconds that is at about 1.4 and 2.2.
        Pass(seconds - .6f);
        Assert.Equal([kind is SkillKind.NoBoost or SkillKind.Stun ? Ben : Ann], Affected());
        Pass(.8f);
        Assert.Empty(Affected());

        Seat[] Affected()
        {
            // Pass has just laid the snakes anew, so a step runs before their factors are read.
            Play(.02f);
            return [.. m_Match.Seats.Where(seat => seat.Snake is { } snake && kind switch
            {
                SkillKind.NoBoost => snake.NoBoost,
                SkillKind.Stun => snake.TurnFactor == 0,
                SkillKind.Magnet => snake.ReachFactor > 1,
                SkillKind.Appetite => snake.EatFactor > 1,
                _ => snake.ViewFactor > 1,
            })];
        }
    }

    [Fact]
    public void Each_try_is_answered_once_and_only_one_that_works_spends_the_skill()
    {
        Begin();
        int bat = Skill(SkillKind.Stun).Id, magnet = Skill(SkillKind.Magnet).Id;
        foreach (SkillKind kind in (SkillKind[])[SkillKind.Stun, SkillKind.Magnet, SkillKind.Magnet, SkillKind.Bomb]) EatBall(Ann, kind);
        // Three skills fill Ann's hold, so the fourth ball stays where it is. EatBall doesn't
        // sweep, so it can still be found.
        Assert.Contains(Beans.All, static bean => bean.Kind == SkillBalls.BallOf(SkillKind.Bomb));

        Answers(new CmdSendSkill { skillID = magnet }, false, bat, magnet, magnet);
        Answers(new CmdSendSkill { skillID = bat }, false, bat, magnet, magnet);
        Answers(new CmdThrowSkill { skillID = -1 }, false, bat, magnet, magnet);
        // Throwing a skill away takes it from the list and is still answered with false: the flag
        // tells whether a skill took effect, not whether the list changed.
        Answers(new CmdThrowSkill { skillID = bat }, false, magnet, magnet);
        Answers(new CmdSendSkill { skillID = magnet }, true, magnet);
        Answers(new CmdSendSkill { skillID = magnet }, false, magnet);
        // The second magnet, refused right after the first, works once a second has gone by.
        Play(1);
        Answers(new CmdSendSkill { skillID = magnet }, true);
        Answers(new CmdSendSkill { skillID = magnet }, false);
        EatBall(Ann, SkillKind.Bag);
        Assert.Equal(4, Heard<RpcActiveSkillsSync>(Ann).Last().maxSkillNum);

        void Answers(CmdOrRpc command, bool worked, params int[] left)
        {
            // Without earlier answers, Single proves that this command got exactly one.
            m_Laid.LinkOf(Ann).Records.Clear();
            m_Laid.Say(Ann, command);
            RpcActiveSkillsSync answer = Heard<RpcActiveSkillsSync>(Ann).Single();
            Assert.Equal(worked, answer.lastSkillSuccess);
            Assert.Equal(left, answer.skillIDs);
        }
    }

    [Fact]
    public void A_supply_box_opens_for_who_stays_and_its_second_life_is_good_once()
    {
        Begin();
        Vector2 place = Rules.Circle.Center + Vector2.UnitX * 15;
        m_Match.Part<AirDrops>()!.Announce(place);
        Pass(11.2f);
        Assert.Equal(place, Heard<RpcAirDrop>(Cid).Single().endPos);
        Stay(Ben, 2);
        Stay(Ann, 2);
        Assert.Equal(0, Ann.Tally.Boxes + Ben.Tally.Boxes);
        // No step runs between Ann's two stays, so for the match they are one of three seconds,
        // which opens the box. Ben's two seconds didn't help her.
        Stay(Ann, 1);
        Assert.Equal((1, false), (Ann.Tally.Boxes, Beans.All.Any(static bean => bean.Kind.Id == AirDrops.Box)));

        m_Match.Kill(Ann, Ben);
        // Stops as soon as Ann is back, because her new length, 30 percent of 3000 = 900, has to
        // be read before a Pass resets it. A death that a second life makes good leaves three
        // seats in the match.
        for (int step = 0; step < 500 && Ann.Snake == null; step++) Play(.01f);
        Assert.Equal((3, c_Length * 30 / 100), (Rules.SeatsLeft, (int)MathF.Round(m_Match.LengthOf(Ann))));
        m_Match.Kill(Ann, Ben);
        Pass(5);
        Assert.Equal((null, 3), (Ann.Snake, Heard<RpcBattleRoyaleOver>(Ann).Single().rank));

        void Stay(Seat seat, int seconds)
        {
            // A round lasts half a second, after which the snake is put back, since it would glide
            // away from the box.
            for (int half = 0; half < 2 * seconds; half++)
            {
                Lay(seat, place - Vector2.UnitX);
                Play(.5f);
            }
            Lay(seat, Rules.Circle.Center + Vector2.UnitY * (seat.Slot - 1) * 20);
        }
    }

    [Theory]
    [InlineData("one after the other", 3, 1, 2)]
    [InlineData("all at once", 3, 2, 1)]
    [InlineData("in the last second", 3, 2, 1)]
    [InlineData("nobody", 2, 3, 1)]
    public void Whoever_dies_when_each_gets_one_end_with_a_place_of_its_own(string dying, params int[] places)
    {
        // Has to be set before Begin, which builds the match from this mode.
        m_Mode.Seconds = 10;
        Begin();
        Pass(dying == "in the last second" ? 4 : 1);
        // Ben now has 2500, Ann 3000 and Cid 3500. When time runs out, length places those who
        // still live: with nobody dead that gives Ann 2, Ben 3 and Cid 1.
        Lay(Ben, Ben.Snake!.Position(), c_Length - 500);
        Lay(Cid, Cid.Snake!.Position(), c_Length + 500);
        if (dying != "nobody") m_Match.Kill(Ann, Ben);
        if (dying == "one after the other") Play(.5f);
        if (dying == "all at once") m_Match.Kill(Ben, Cid);
        // With a pause after Ann's death, Ben is left as the winner and Cid is second. Without
        // one, all three die in the same step and the order of the kills decides: Ann 3, Ben 2,
        // Cid 1, although Ann is longer than Ben.
        if (dying is "one after the other" or "all at once") m_Match.Kill(Cid, Ben);
        Play(5);
        Assert.True(m_Match.IsOver);
        Assert.Equal(places, m_Match.Seats.Select(seat => (int)Heard<RpcBattleRoyaleOver>(seat).Single().rank));
    }

    [Fact]
    public void What_the_last_foe_has_left_behind_spares_the_winner()
    {
        Begin(seats: 2);
        Lay(Ben, Ann.Snake!.Position() + Vector2.UnitY * 1.4f);
        Use(Ben, SkillKind.Venom);
        m_Match.Kill(Ben, Ann);
        Play(1);
        // The match must still be running after this second; otherwise the venom would have had no
        // time to cut Ann.
        Assert.Equal((false, 0), (m_Match.IsOver, Heard<RpcBattleRoyaleLength>(Ann).Count()));
    }

    [Fact]
    public void A_second_life_hardly_ever_begins_outside_the_circle_however_small_and_crowded()
    {
        DryRun run = new(m_Mode, grade: 20, seed: 3);
        m_Match = run.Match;
        run.Say(new CmdPause { pause = true });
        while (Rules.Circle.Radius > 9) run.Play(1);
        Assert.Null(Rules.Winner);
        Seat[] left = [.. m_Match.Seats.Where(static seat => seat.Snake != null)];
        int outside = 0;
        // Bears the living in turn, a hundred times in all, and counts the births outside the
        // circle. Up to ten are tolerated.
        for (int i = 0; i < 100; i++) outside += Rules.Circle.Holds(m_Match.Bear(left[i % left.Length]).Position()) ? 0 : 1;
        Assert.InRange(outside, 0, 10);
    }

    [Fact]
    public void A_side_of_three_is_spared_by_its_own_skills_and_is_placed_when_its_last_falls()
    {
        m_Mode.TeamSize = 3;
        Begin(seats: 6);
        Seat foe = m_Match.Seats[3];
        Lay(Ben, Ann.Snake!.Position() + new Vector2(-4, 1.4f));
        Lay(foe, Ann.Snake.Position() + new Vector2(-4, -1.4f));
        Use(Ann, SkillKind.Bomb);
        Play(2);
        // Ben and the foe lie equally near on either side of Ann, so only their sides can explain
        // why one is cut and the other isn't.
        Assert.Equal([foe], m_Match.Seats.Where(seat => Heard<RpcBattleRoyaleLength>(seat).Any()));

        m_Match.Kill(Ann, foe);
        m_Match.Kill(Ben, foe);
        Pass(2);
        // Two of three are dead, yet their side still counts and Ann has no final result. Cid's
        // death then gives the whole side place 2.
        Assert.Equal((2, false), (Rules.SidesLeft, Ann.IsFinished));
        m_Match.Kill(Cid, foe);
        Pass(2);
        Assert.Equal([2, 2, 2, 1, 1, 1], m_Match.Seats.Select(seat => (int)Heard<RpcBattleRoyaleOver>(seat).Single().rank));
    }
}
