/*
 * Moves one object with tweens, advances the clock by chosen steps and compares positions with
 * values worked out by hand. MoveX uses a linear ease, so a quarter of the time gives a quarter of
 * the way. Callbacks add letters to m_Heard, which thereby records both how often and in which
 * order they ran. A tween's handle can outlive it, and the tests also cover what such a handle
 * still does.
 */
using System.Numerics;
using Engine;

namespace Tests;

public class TweenTests : EngineTest
{
    sealed class Host : Component;

    readonly SceneObject m_Thing;
    string m_Heard = "";

    public TweenTests() => m_Thing = new("thing", Root);

    Action Hear(string what) => () => m_Heard += what;
    float X => MathF.Round(m_Thing.AnchoredPosition.X, 3);
    Tween MoveX(float to, float seconds) => m_Thing.MoveTo(new Vector2(to, 0), seconds).Ease(Ease.Linear);

    [Fact]
    public void Every_ease_leads_from_zero_to_one()
    {
        foreach (Ease ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0, ease.Curve()(0), .002f);
            Assert.Equal(1, ease.Curve()(1), .002f);
        }
        Assert.True(Ease.InBack.Curve()(.3f) < 0 && Ease.OutElastic.Curve()(.15f) > 1);
        // An unset ease gives 1 - (1 - .5)² = .75 at half time, as a quadratic ease-out does.
        Assert.Equal(.75f, Ease.Unset.Curve()(.5f), .001f);
    }

    [Fact]
    public void It_waits_moves_swings_and_completes_once()
    {
        // The delay ends at .5 s, after the position was set to 2, so the way is 8 long and a
        // quarter second covers 2. The start and end callbacks run once for both rounds together.
        MoveX(10, 1).Delay(.5f).Loop(2, yoyo: true).OnStart(Hear("s")).OnComplete(Hear("c"));
        Step(1, .25);
        m_Thing.AnchoredPosition = new Vector2(2, 0); // the first value is taken when it begins
        List<float> seen = [];
        for (int i = 0; i < 10; i++) { Step(1, .25); seen.Add(X); }
        Assert.Equal([2, 4, 6, 8, 10, 8, 6, 4, 2, 2], seen);
        Assert.Equal("sc", m_Heard);
    }

    [Fact]
    public void Killing_stays_completing_jumps_and_an_old_handle_harms_nobody()
    {
        Tween first = MoveX(10, 1).OnComplete(Hear("1"));
        Step(1, .25);
        first.Kill();
        Step();
        Assert.Equal(2.5f, X);
        Tween second = MoveX(20, 1).OnComplete(Hear("2"));
        // The killed handle must neither jump to 10 nor say "1", nor touch the tween that now
        // moves the same object.
        first.Kill(complete: true);
        Assert.True(second.Playing);
        m_Thing.KillTweens(complete: true);
        Assert.Equal((20f, "2", false), (X, m_Heard, second.Playing));
        MoveX(30, 1).OnComplete(Hear("3"));
        m_Thing.Destroy();
        // The steps last 1.5 s, longer than the tween, so a missing "3" shows that it died with
        // its object.
        Step(5, .3);
        Assert.Equal("2", m_Heard);
    }

    [Fact]
    public void A_sequence_keeps_its_order_and_can_repeat()
    {
        // One round lasts 1 s: the move to 10 and the scaling start at 0, the wait runs from .5 to
        // .75, the move back from .75 to 1. The inserted call at .1 is heard after the scaling's
        // end at .25 when one frame passes both.
        Tween all = Tween.Sequence(m_Thing).Call(Hear("a"))
            .Append(MoveX(10, .5f).OnStart(Hear("b"))).Join(m_Thing.ScaleTo(2, .25f).OnComplete(Hear("c")))
            .Wait(.25f).Append(MoveX(0, .25f).OnComplete(Hear("d"))).Insert(.1f, Tween.Sequence().Call(Hear("i"))).Loop(2);
        Step(1, 0);
        Assert.Equal("ab", m_Heard);
        Step(1, .25);
        Assert.Equal((5f, 2f, "abci"), (X, m_Thing.Scale.X, m_Heard));
        Step(2, .25);
        Assert.Equal(10f, X);
        // The time is now 1.05 s: the first round still says "d", then the second is .05 s into a
        // move of .5 s, which gives X = 1.
        Step(1, .3); // the second round begins as the first did
        Assert.Equal((1f, "abcidab"), (X, m_Heard));
        Assert.InRange(m_Thing.Scale.X, 1, 1.99f);
        all.Complete();
        Assert.Equal((0f, 2f, "abcidabcid"), (X, m_Thing.Scale.X, m_Heard));
    }

    [Fact]
    public void A_sequence_that_swings_shows_the_same_way_back()
    {
        Tween.Sequence().Append(MoveX(10, .5f)).Append(MoveX(40, .5f)).Loop(yoyo: true);
        List<float> seen = [];
        for (int i = 0; i < 12; i++) { Step(1, .25); seen.Add(X); }
        // On the way back the second move must return to 10, the value it began with, before the
        // first one goes back to 0.
        Assert.Equal([5, 10, 25, 40, 25, 10, 5, 0, 5, 10, 25, 40], seen);
    }

    [Fact]
    public void A_value_shows_its_first_state_at_once_even_when_started_by_another_tween()
    {
        Host host = m_Thing.Add<Host>();
        float value = 9;
        m_Thing.ScaleTo(2, .1f).OnComplete(() => host.Animate(0f, 1f, 1, x => value = x));
        Step(1, .1);
        Assert.Equal(0, value);
        Clock.Scale = 0;
        // With the clock's scale at 0 a tween in real time still runs. Its curve reaches 1 at half
        // time, so the value is already 6 after half a second.
        host.Animate(5f, 6f, 1, x => value = x).RealTime().Ease(new Curve((0, 0), (.5f, 1), (1, 1)));
        Step();
        Step(1, .5);
        Assert.Equal(6, value);
    }

    [Fact]
    public void A_path_passes_its_points_at_an_even_pace_and_a_punch_returns()
    {
        m_Thing.MoveAlong([new(100, 0, 0), new(100, 300, 0)], 4);
        m_Thing.PunchScale(.5f, 1);
        Vector3 last = m_Thing.LocalPosition;
        float nearest = 999;
        for (int i = 0; i < 40; i++)
        {
            Step(1, .1);
            // Straight lines would make 400 in 40 steps, 10 a step. The limits leave room for a
            // rounded corner, which must still pass within 6 of the middle point.
            Assert.InRange(Vector3.Distance(last, m_Thing.LocalPosition), 9, 12.5f);
            last = m_Thing.LocalPosition;
            nearest = Math.Min(nearest, Vector3.Distance(last, new(100, 0, 0)));
        }
        Assert.True(nearest < 6);
        Assert.Equal((new Vector3(100, 300, 0), Vector3.One), (last, m_Thing.Scale));
    }

    [Fact]
    public void Running_tweens_allocate_nothing()
    {
        for (int i = 0; i < 100; i++) MoveX(i, 1).Loop(yoyo: true);
        Tween.Sequence().Append(m_Thing.ScaleTo(2, .1f)).Append(m_Thing.ScaleTo(1, .1f)).Loop();
        // The loops keep the tweens alive, and fifty frames pass first so that what is set up once
        // isn't counted.
        Step(50);
        Assert.Equal(0, Allocated(50));
    }
}
