/*
 * Plays a two-seat match in 10 millisecond steps and checks how fly beans, timed props and skin
 * talents change a snake and what the client hears of it. Perks and table rows are set first, then
 * Begin builds the match, empties it of beans and connects the player's viewer to m_Link. Feed and
 * KillOther trigger the effects, Play lets them run, and Length, Traits and Talent read the
 * outcome. Begin has to come before these helpers, since they rely on the match and viewer that it
 * creates. The second seat is kept out of the arena until a test puts it there.
 */
using System.Numerics;
using Backend;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Ice creams, props and talents on the server, in an arena without plain beans.</summary>
public class PropRulesTests : GameTest
{
    readonly ListeningLink m_Link = new();
    readonly Seat m_Player, m_Other;
    /// <summary>
    /// Null until Begin has run; the perks of a seat can be set before that, as the seats come from
    /// the constructor.
    /// </summary>
    Match m_Match = null!;
    Viewer m_Viewer = null!;

    public PropRulesTests()
    {
        m_Player = new Seat(ClientNeeds.FirstRoleID, SeatKind.Player, Reply.Complete(new HttpResponsePlayerInfo()), Seat.StandIn);
        // Beyond the first grades, which return with a share of what they lost.
        m_Player.Person.publicInfo.grade = 20;
        m_Other = new Seat(ClientNeeds.FirstRoleID + 1, SeatKind.Player, Reply.Complete(new HttpResponsePlayerInfo()), Seat.StandIn);
    }

    FlyBeans Beans => m_Match.Part<FlyBeans>()!;

    /// <summary>
    /// Score turned into the length shown to players. With the scale of 100 that the drain test
    /// implies, a score of 5 is a length of 500. The seat needs a Life, so it must have been born.
    /// </summary>
    int Length(Seat seat) => (int)MathF.Round(seat.Life!.score * m_Match.Arena.Params().scoreScale);
    /// <summary>
    /// Reads the newest sync, so it shows the state as the client last heard it, and throws if none
    /// was sent.
    /// </summary>
    TalentedSkillInfo Talent => m_Link.Records.OfType<RpcTalentedSkillSync>().Last().skills[0];

    /// <param name="talent">Of the player's skin.</param>
    /// <param name="shielded">Keeps the shield of the birth, which adds to others.</param>
    void Begin(int talent = 0, bool shielded = false)
    {
        // The mode and the player's talent are set before the match is built from them.
        MatchModeInfo mode = MatchServer.Mode(GamePlayMode.SINGLE);
        (mode.Beans, mode.Radius, m_Player.Looks.skinSkillID) = (0, 120, talent);
        m_Match = new Match(1, mode, [m_Player, m_Other], seed: 1);
        // Copied to an array because removing beans changes the collection being walked. Clearing
        // them leaves only what a test puts in, as far as Single() and Empty() are concerned.
        foreach (Flier bean in Beans.All.ToArray()) Beans.Remove(bean);
        (m_Match.Arena.Params().compensateBeanCount, m_Match.Arena.Params().killBeanScoreRatio) = (0, 0);
        // The order matters: the viewer is created for the seat, then gets its link, and only then
        // reports that the scene is loaded. The short play after it lets the birth take place.
        m_Viewer = m_Match.Expect(m_Player.ID, "", m_Player);
        m_Match.Greet(m_Viewer, m_Link, comesBack: false);
        m_Match.Receive(m_Viewer, new CmdSceneLoadComplete());
        Play(.05f);
        if (shielded) return;
        // Tells only the props of a death, which ends the birth shield while the snake lives on.
        m_Match.Part<Props>()!.Died(m_Player, null);
        // Forgets what was devoured up to here, so that a test's Single() finds its own bean
        // alone.
        m_Link.Records.RemoveAll(static record => record is RpcFlyBeanDevoured);
        Play(.05f);
    }

    void Play(float seconds)
    {
        // Rounding keeps float error from dropping a step: .05 seconds are 5 steps and 11.8
        // seconds are 1180.
        for (int step = 0; step < MathF.Round(seconds * 100); step++)
        {
            m_Viewer.Heard();
            // The other stays out unless a test brings it in.
            m_Other.ReturnsAt = float.MaxValue;
            m_Match.Advance(.01);
        }
    }

    void Feed(int kind)
    {
        // Put almost on the head, so the five steps that follow are enough to eat it. Those .05
        // seconds count toward the time of a prop.
        Beans.Put(LocalResources.FlyBeanTypeConfigTable.Get(kind), m_Player.Snake!.Position() + new Vector2(.1f));
        Play(.05f);
    }

    void KillOther(float score = 5)
    {
        // Born by hand, since Play keeps pushing the seat's own return out of reach.
        m_Match.Bear(m_Other, score, new Vector2(120, 30));
        m_Match.Kill(m_Other, m_Player);
    }

    [Fact]
    public void A_skin_begins_with_its_lengths_and_its_families_add_to_beans_and_kills()
    {
        m_Player.Perks = new Perks(EnterLength: 90, RespawnLength: 50, Eating: 10, Kills: 20);
        Begin();
        // Eating is a percentage: 10 makes the factor 1.1.
        Assert.Equal((90, 1.1f), (Length(m_Player), m_Player.Snake!.EatFactor));
        int[] gains = [KillFor(20), KillFor(0)];
        // Both kills pay the same base, so their difference is the bonus alone. With a scale of
        // 100 the base is 5 * 100 * .5 = 250, and 20% of it is 50.
        Assert.Equal((int)(5 * m_Match.Arena.Params().scoreScale * .5f * .2f), gains[0] - gains[1]);
        // A second birth uses the respawn length of 50 instead of the 90 for entering.
        m_Match.Bear(m_Player);
        Play(.05f);
        Assert.Equal(50, Length(m_Player));

        int KillFor(int percent)
        {
            (m_Player.Perks, m_Match.Arena.Params().killBeanScoreRatio) = (m_Player.Perks with { Kills = percent }, .5f);
            int before = Length(m_Player);
            KillOther();
            Play(.05f);
            return Length(m_Player) - before;
        }
    }

    /// <summary>
    /// Kind 1 is worth 60 and kind 11 is worth 400. The talent triples the 60 to 180, and a guild
    /// bonus of 20 percent makes it 72.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, 60)]
    [InlineData(0, 0, 11, 400)]
    [InlineData(202302, 0, 1, 180)]
    [InlineData(0, 20, 1, 72)]
    public void Ice_cream_is_worth_what_the_client_is_told(int talent, int guildBonus, int kind, int worth)
    {
        m_Player.Perks = new Perks(0, 0, 0, 0, IceCreams: guildBonus);
        Begin(talent);
        int before = Length(m_Player);
        Feed(kind);
        // For ice cream the record's duration field carries the length gained, not a time.
        Assert.Equal((worth, worth), (Length(m_Player) - before, m_Link.Records.OfType<RpcFlyBeanDevoured>().Single().duration));
        Assert.Empty(Beans.All);
        // The arena is empty after the meal, and twelve seconds later one bean of the same kind
        // must be there again.
        Play(12);
        Assert.Equal(kind, Beans.All.Single().Kind.Id);
    }

    [Fact]
    public void Ice_creams_stay_in_the_arena_and_a_client_hears_of_those_it_can_see()
    {
        Begin();
        Flier near = Beans.Put(LocalResources.FlyBeanTypeConfigTable.Get(1), m_Player.Snake!.Position() + new Vector2(0, 3));
        Flier thrown = Beans.Put(near.Kind, m_Player.Snake.Position(), thrower: m_Other, level: 2);
        Flier far = Beans.Put(near.Kind, new Vector2(120, 236));
        // At 3 units a second it would travel 60 units in the 20 seconds below, so it has to be
        // kept in by the border.
        far.Speed = Vector2.UnitY * 3;
        Play(.05f);
        Assert.Equal([near.ID, thrown.ID], m_Link.Records.OfType<RpcFlyBeansSync>().Last().flybeans.Select(static bean => bean.id));
        // The extra record names the thrower and lists just the thrown bean, not the one without a
        // thrower.
        Assert.Equal((thrown.ID, m_Other.ID), m_Link.Records.OfType<RpcFlyBeansExtraSync>()
            .Last().flybeans.Select(static bean => (bean.id, bean.fromID)).Single());
        for (int second = 0; second < 20; second++)
        {
            Play(1);
            Assert.True(Vector2.Distance(far.Position, m_Match.Arena.Center()) < 120);
        }
    }

    [Theory]
    [InlineData(61, 12, "reach 3.5")]
    [InlineData(62, 20, "eat 1.5")]
    [InlineData(63, 20, "view 1.3")]
    [InlineData(67, 6, "immune")]
    [InlineData(69, 6, "speed 1.35")]
    public void Prop_works_for_its_time(int kind, int seconds, string traits)
    {
        Begin();
        Feed(kind);
        // Feeding took .05 seconds, so a 12 second prop is looked at after 11.85 seconds and, with
        // the .3 below, after 12.15.
        Play(seconds - .2f);
        Assert.Equal((traits, kind), (Traits(), m_Player.Name.propsInfo.Single().type));
        Play(.3f);
        Assert.Equal("", Traits());
        Assert.Empty(m_Link.Records.OfType<RpcNameSync>().Last().names[0].propsInfo);
    }

    /// <summary>
    /// The reach prop starts its 12 seconds anew. Shield and speed add 6 to what is left, cut to
    /// whole seconds and capped at 12: 5.95 + 6 shows as 11, and the third would pass the cap.
    /// </summary>
    [Theory]
    [InlineData(61, "12 12 12")]
    [InlineData(67, "6 11 12")]
    [InlineData(69, "6 11 12")]
    public void Only_speed_and_shields_add_up_and_only_so_far(int kind, string seconds)
    {
        Begin();
        for (int i = 0; i < 3; i++) Feed(kind);
        Assert.Equal(seconds, string.Join(' ', m_Link.Records.OfType<RpcFlyBeanDevoured>().Select(static eaten => eaten.duration)));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Drain_moves_length_from_a_foe_in_reach_that_has_no_shield(bool shielded)
    {
        Begin();
        // The foe is made directly in the arena, two units away, so its seat has to be given the
        // snake and life by hand.
        m_Match.Arena.CreateSlitherPlayer(m_Other.ID, 5, 0, m_Player.Snake!.Position() + new Vector2(0, 2), m_Player.Snake.Direction());
        (m_Other.Snake, m_Other.Life) = (m_Match.Arena.FindSlither(m_Other.ID), m_Match.Arena.FindSlither(m_Other.ID)!.Info());
        int before = Length(m_Player);
        if (shielded) m_Match.Part<Props>()!.Give(m_Other, Props.Shield);
        Feed(68);
        // Half a second in all with the .05 from Feed, in which a single drain is expected.
        Play(.45f);
        Assert.Equal(shielded, !m_Link.Records.OfType<RpcChangingSkillSync>().Any());
        if (shielded) return;
        ReservedParamInfo taken = m_Link.Records.OfType<RpcChangingSkillSync>().Single().infos[0].infos.Single();
        // The foe starts at 500 and ends at 485; the 15 it loses are what the player gains and
        // what the record reports under the foe's id.
        Assert.Equal(((int)m_Other.ID, 15, 485, 15), (taken.key, taken.value, Length(m_Other), Length(m_Player) - before));
    }

    [Fact]
    public void Death_ends_props_and_the_next_life_begins_with_the_one_that_was_promised()
    {
        Begin(talent: 202201);
        int born = Length(m_Player);
        // Gives the death a running prop to end; otherwise the empty list below would prove
        // nothing.
        Feed(61);
        m_Match.Kill(m_Player, null);
        Assert.Empty(m_Player.Name.propsInfo);
        m_Match.Receive(m_Viewer, new CmdReSpawn());
        // The record of the death already names the prop, so the client can show it before the
        // player returns with it.
        Assert.Equal((int)m_Link.Records.OfType<RpcKiller>().Single().type, m_Player.Name.propsInfo.Single().type);
        Assert.Equal(born + 200, Length(m_Player));
    }

    /// <summary>
    /// The last case is a talent that has no effect: no trait shows and its state is Invalid rather
    /// than Active.
    /// </summary>
    [Theory]
    [InlineData(100101, "eat 1.15")]
    [InlineData(202103, "eat 1.09")]
    [InlineData(101601, "reach 1.25")]
    [InlineData(100401, "cost 0.7")]
    [InlineData(262022, "")]
    public void Talent_works_from_the_birth_on(int talent, string traits)
    {
        Begin(talent);
        Assert.Equal((traits, traits == "" ? TalentedSkillState.Invalid : TalentedSkillState.Active), (Traits(), Talent.State));
    }

    [Theory]
    [InlineData(0, 3)]
    [InlineData(100701, 9)]
    public void Who_is_born_is_safe_for_a_while_and_longer_by_a_talent(int talent, int seconds)
    {
        // The birth shield is left on here. Begin has used .05 seconds of it, so the looks come at
        // 2.85 and 3.15 seconds for a shield of 3.
        Begin(talent, shielded: true);
        Play(seconds - .2f);
        Assert.Equal("immune", Traits());
        Play(.3f);
        Assert.Equal("", Traits());
    }

    [Theory]
    [InlineData(201902, 100)]
    [InlineData(100501, 50)]
    public void Talent_rewards_a_kill(int talent, int length)
    {
        Begin(talent);
        int before = Length(m_Player);
        KillOther();
        // Measured without playing on, so the reward must be paid in the kill itself.
        Assert.Equal(length, Length(m_Player) - before);
        Assert.Equal([(uint)talent], m_Link.Records.OfType<RpcTalentedSkillSetOff>().Single().skillIDs);
    }

    /// <summary>
    /// The first talent pays 40 once charged and falls back to Inactive. The second brings no
    /// length and remains Active after the same time.
    /// </summary>
    [Theory]
    [InlineData(100301, 40)]
    [InlineData(100601, 0)]
    public void Talent_that_charges_goes_off_when_it_can(int talent, int length)
    {
        Begin(talent);
        int before = Length(m_Player);
        Play(15.1f);
        Assert.Equal((length, length > 0 ? TalentedSkillState.Inactive : TalentedSkillState.Active), (Length(m_Player) - before, Talent.State));
    }

    [Fact]
    public void Active_talent_must_be_charged_and_is_used_up()
    {
        // Changed before Begin, so that the match starts with this count and a use shows as 10000.
        LocalResources.SkillTable.Get(100801).RemainTimes = 10001;
        Begin(talent: 100801);
        string Use(float after)
        {
            Play(after);
            m_Match.Receive(m_Viewer, new CmdSendSkill { skillID = 100801 });
            Play(.05f);
            return $"{Traits()}|{Talent.remainCount}|{Talent.State}";
        }

        // The elements are evaluated from left to right on one match. After 1 second the talent
        // isn't charged and the request changes nothing; about 19 seconds later it works and costs
        // one use; after 20 more the speed is gone and a further request spends nothing.
        Assert.Equal(["|10001|Inactive", "speed 1.35|10000|Invalid", "|10000|Invalid"], [Use(1), Use(19), Use(20)]);
    }

    /// <summary>
    /// Names only what differs from the normal factor of 1, with at most two decimals, so an
    /// unaffected snake gives an empty string. Parts are joined without a separator, which suits
    /// tests that expect one trait at a time.
    /// </summary>
    string Traits()
    {
        var snake = m_Player.Snake!;
        (string Name, float Value)[] factors =
            [("reach", snake.ReachFactor), ("eat", snake.EatFactor), ("view", snake.ViewFactor), ("speed", snake.SpeedFactor), ("cost", snake.BoostCostFactor)];
        return string.Concat(factors.Where(static factor => factor.Value != 1).Select(static factor => $"{factor.Name} {factor.Value:0.##}"))
            + (snake.Immune ? "immune" : "");
    }
}
