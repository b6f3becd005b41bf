/*
 * Plays a live match of two seats and checks what the client shows of props, flying items, an
 * active talent, prompts and the network sign. The constructor alters the tables, starts the match
 * and keeps the panel, the match and the player's seat, on which the tests then work. Most tests
 * act on the server's side, by putting a Flier ahead of the snake or by calling Give, and read the
 * outcome from the scene. Both sides run in time, so many expected numbers follow from the waits
 * before them.
 */
using System.Numerics;
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Ice creams, props, talents and the network sign, from the server to the screen.</summary>
public class PropTests : PlayingTest
{
    readonly InGamePropsUI m_Panel;
    readonly Match m_Match;
    readonly Seat m_Seat;

    public PropTests()
    {
        // The mode and the tables are changed before MatchStage.Start, so that the match is made
        // with them.
        MatchModeInfo mode = MatchServer.Mode(GamePlayMode.SINGLE);
        (mode.Seats, mode.Radius, mode.Beans) = (2, 120, 0);
        // With one skill on every skin, the talent under test does not depend on the skin that is
        // worn.
        foreach (var skin in LocalResources.SkinTable) skin.SkillID = 100801;
        foreach (ResidenceAwardInfo award in LocalResources.ResidenceAwardTable.Where(static award => award.IsSkill)) award.Award = 100801;
        LocalResources.SkillTable.Get(100801).Param2 = 5;
        MatchStage.Start("online");
        Until("the snake moves", static () => PlayerController.Inst is { SlitherBody.Visible: true } && InGameUI.Inst?.IsBlack() == false);
        m_Panel = Scenes.GetAll<InGamePropsUI>().Single();
        m_Match = Servers.World.MatchServer.Matches.Single();
        m_Seat = m_Match.SeatOf(LocalDataCenter.MyRoleID)!;
        // ToArray takes a copy first, because Remove changes the collection that is being walked.
        foreach (Flier bean in Beans.All.ToArray()) Beans.Remove(bean);
        // It turns toward the mouse first, and the shield of its birth runs out.
        Wait(1.5);
        // Tests count the items over the head from zero; a shield still there would make a count
        // of 1 come true too early.
        Until("nothing is over the head", () => Items.Count == 0, 3);
    }

    FlyBeans Beans => m_Match.Part<FlyBeans>()!;
    /// <summary>
    /// Looked up anew at each use, since the group may come and go; without a group the list is
    /// empty, not null.
    /// </summary>
    List<InGamePropsItem> Items => m_Panel.GroupOf(m_Seat.ID)?.activeItems ?? [];

    /// <summary>
    /// Three units along the snake's own direction, so that it is seen first and then eaten without
    /// steering.
    /// </summary>
    Flier PutAhead(int kind) => Beans.Put(LocalResources.FlyBeanTypeConfigTable.Get(kind), m_Seat.Snake!.Position() + m_Seat.Snake.Direction() * 3);

    [Fact]
    public void Prop_is_seen_eaten_explained_once_and_runs_out()
    {
        for (int time = 0; time < 2; time++)
        {
            Flier prop = PutAhead(Props.Speed);
            // A full scale of 1 means that the prop has finished appearing; this must be seen
            // before the snake arrives.
            Until("it lies there", () => InGameScene.Inst!.FindFlyBean(prop.ID) is { Owner.Scale.X: 1 }, 1);
            Until("it is over the head", () => Items.Count == 1, 2);
            Assert.Equal(time == 0, Items[0].m_Tip.Active);
            Wait(3);
            Assert.Null(InGameScene.Inst!.FindFlyBean(prop.ID));
            // Half of the bar is left after 3 seconds, so the prop lasts about 6. The next 3.2
            // seconds carry it just past its end.
            Assert.Equal(.5, Items[0].m_Progress.FillAmount, .02);
            Assert.NotNull(Scenes.Find("SpeedWind"));
            Wait(3.2);
            Assert.Empty(Items);
            // The wind's particles must go too, not only the item over the head.
            Assert.Empty(Scenes.GetAll<Particles>().FindAll(static sparks => sparks.Owner.Parent!.Name == "SpeedWind"));
        }
    }

    [Fact]
    public void First_words_on_a_prop_take_the_place_of_those_on_the_families_bonuses()
    {
        InGameGiftInfoUI bonuses = InGameUI.Inst!.Owner.GetBelow<InGameGiftInfoUI>(inactiveToo: true)!;
        ((IExample)bonuses).ShowExample();
        Wait(.1);
        Assert.True(bonuses.m_SkillInfo.Owner.Active);
        // Give hands the prop over directly, without a Flier that has to be reached.
        m_Match.Part<Props>()!.Give(m_Seat, Props.Speed);
        Until("it is explained", () => Items is [{ m_Tip.Active: true }], 1);
        Wait(.1);
        // Only the words on the bonuses give way; their icons stay.
        Assert.Equal((false, true), (bonuses.m_SkillInfo.Owner.Active, bonuses.m_SkillIconsInfo.Active));
    }

    [Fact]
    public void What_a_prop_does_to_the_view_ends_with_the_life_and_the_gift_begins_with_the_next()
    {
        // Taken before any prop works, as the measure for both the enlarged radius and the return
        // to normal.
        float beans = BeanManager.Inst!.m_BeanRadius;
        m_Match.Part<Props>()!.Give(m_Seat, 62);
        m_Match.Part<Props>()!.Give(m_Seat, 63);
        Wait(1);
        Assert.Equal((1.3f, beans * 1.4f), (InGameScene.Inst!.m_CamaraViewFactor, BeanManager.Inst.m_BeanRadius));
        m_Match.Kill(m_Seat, null);
        Wait(1);
        Assert.Equal((1, beans, 0), (InGameScene.Inst.m_CamaraViewFactor, BeanManager.Inst.m_BeanRadius, Items.Count));
        GameNetManager.Inst!.Send(new CmdReSpawn());
        Wait(1);
        // Both sides are sorted, because only the set of props counts, not the order in which they
        // are shown.
        Assert.Equal(m_Seat.Name.propsInfo.Select(static prop => (int)prop.type).Order(), Items.Select(static item => item.info.config.Id).Order());
        // The gift, which may be a shield too: that of the birth is shorter.
        Assert.Contains(m_Seat.Name.propsInfo, static prop => prop.duration > 3);
    }

    [Fact]
    public void What_a_prop_does_to_the_view_ends_also_with_a_life_that_was_lost_while_the_link_was_broken()
    {
        m_Match.Part<Props>()!.Give(m_Seat, 63);
        Until("it is over the head", () => Items.Count == 1, 1);
        Servers.Faults.Links.Cut();
        Until("the link is broken", () => m_Seat.Viewer is { IsLinked: false }, 1);
        // Death and rebirth happen while the client hears nothing, so it has to drop the effects
        // of prop 63 without having been told of the death. Waiting for the broken link first is
        // what guarantees this.
        m_Match.Kill(m_Seat, null);
        m_Match.Bear(m_Seat);
        m_Match.Part<Props>()!.Give(m_Seat, 61);
        Until("the link is back", () => m_Seat.Viewer is { IsWatching: true }, 8);
        Wait(1);
        Assert.Equal(1, InGameScene.Inst!.m_CamaraViewFactor);
        Assert.Contains(Items, static item => item.info.config.Id == 61);
    }

    [Fact]
    public void Prop_of_a_snake_out_of_sight_shows_when_it_comes()
    {
        Seat other = m_Match.Seats[1];
        // Born far away, so that the client has no group for this snake when the prop is given.
        m_Match.Bear(other, near: new Vector2(120, 220));
        Wait(.5);
        m_Match.Part<Props>()!.Give(other, 61);
        Wait(4);
        Assert.Null(m_Panel.GroupOf(other.ID));
        m_Match.Arena.DeleteSlither(other.ID);
        m_Match.Arena.CreateSlitherPlayer(other.ID, 1, (uint)other.Looks.skinID, m_Seat.Snake!.Position() + new Vector2(0, 2), m_Seat.Snake.Direction());
        // The seat still holds the deleted snake; it must be pointed at the new one, which has the
        // same ID.
        other.Snake = m_Match.Arena.FindSlither(other.ID);
        Until("it shows", () => m_Panel.GroupOf(other.ID)?.Has(61) == true, .5);
        // The time out of sight counts. From 6.4 to 8.6 seconds may be left; a clock begun only at
        // first sight would show about 4 more, at least 10.4, and fail.
        Assert.Equal(7.5, m_Panel.GroupOf(other.ID)!.activeItems[0].info.endTime - Clock.RealTime, 1.1);
    }

    [Fact]
    public void All_that_is_drained_is_counted_however_many_balls_fly()
    {
        m_Match.Part<Props>()!.Give(m_Seat, 68);
        Wait(.2);
        ReservedParamInfo[] sources = [.. Enumerable.Range(1, 20).Select(static id => new ReservedParamInfo { key = id, value = 15 })];
        m_Match.Tell(m_Seat, new RpcChangingSkillSync { infos = [new ChangingSkillInfo { id = 600068, infos = sources }] });
        Wait(3);
        // 20 sources of 15 each make 300, and no trail may be left flying.
        Assert.Equal("+300", Scenes.Find("DrainedLength")!.Get<Text>()!.Value);
        Assert.Empty(Scenes.GetAll<Skill1_trail>());
    }

    [Fact]
    public void Ice_cream_that_left_the_list_comes_back_with_it_and_tells_its_worth_when_it_is_eaten()
    {
        Flier cream = PutAhead(1);
        Wait(.1);
        FlyBean seen = InGameScene.Inst!.FindFlyBean(cream.ID)!;
        // Marked on the client only: the server still has the cream, so the same object must
        // return rather than a new one.
        seen.MarkDevoured(0, null);
        Wait(.5);
        Assert.Same(seen, InGameScene.Inst.FindFlyBean(cream.ID));
        // Moved almost onto the head, so that it is eaten at once and its worth shows within .2
        // seconds.
        cream.Position = m_Seat.Snake!.Position() + new Vector2(.1f);
        Until("its worth shows", static () => Scenes.Find("FlyBeanValue")?.Get<Text>() is { Value: "+60", Owner.Active: true }, .2);
    }

    [Theory]
    [InlineData(2, 3.8f)]
    [InlineData(10, 3)]
    public void Venom_is_as_large_as_its_level_or_else_its_row_says(int level, float across)
    {
        InGameVenom venom = Templates.Make<InGameVenom>("SkillVenom", Root)!;
        venom.SetInfo(new FlyBeanConfigInfo { Id = 106, MessSkillParam1 = 1.5f }, new FlyBeanInfoExtra { level = level, fromID = m_Seat.ID, duration = 100 });
        // At level 10 the width of 3 is twice the row's 1.5; at level 2 the level gives 3.8 and
        // the row is not used. The ring is Own because fromID is the player's seat.
        Assert.Equal((across, InGameSkill.Side.Own), (venom.m_Particles[0].Scale.X, venom.m_RingItem.State));
    }

    [Fact]
    public void Active_talent_is_used_by_its_button_once_it_is_ready()
    {
        InGameTalentActiveSkillSlots slot = Scenes.GetAll<InGameTalentActiveSkillSlots>().Single();
        Assert.Equal(("5/", TalentedSkillState.Inactive), (slot.m_RemainText!.Value, slot.m_Item.state));
        // Pressed while still inactive, which must cost nothing: after both presses the count has
        // gone from 5 to 4 only.
        Press(slot.m_Item.Owner);
        Until("it is ready", () => slot.m_Item.state == TalentedSkillState.Active, 4);
        Press(slot.m_Item.Owner);
        Wait(.2);
        Assert.Equal(("4/", Props.Speed), (slot.m_RemainText.Value, Items.Single().info.config.Id));
    }

    [Fact]
    public void Prompt_keeps_to_its_limit_and_its_pause()
    {
        InGameTalentedSkillUI talents = Scenes.GetAll<InGameTalentedSkillUI>().Single();
        string Shown(double after)
        {
            Wait(after);
            talents.QueuePrompt(1, "", "", count: 2, cooldown: 3);
            Wait(.1);
            return talents.m_PromptPane.Active ? "yes" : "no";
        }

        // The prompts are queued at about 0, 2.3, 3.4 and 7.5 seconds. The second falls within the
        // pause of 3, the third is past it, and the fourth finds the limit of 2 used up.
        Assert.Equal(["yes", "no", "yes", "no"], [Shown(0), Shown(2.2), Shown(1), Shown(4)]);
    }

    [Fact]
    public void Sign_follows_the_delay_and_the_ping_measures_it()
    {
        InGameNetworkStatus sign = Scenes.GetAll<InGameNetworkStatus>().Single();
        Wait(4);
        Assert.Equal((sign.m_NetworkStatesWifi[0], false), (sign.m_NetworkImg.Sprite, sign.m_Wait!.Active));
        (Servers.Faults.Links.Delay, LocalPlayerDatabase.Settings!.showDebugInfo) = (.25f, true);
        Press(sign.m_DetailToggle.Owner);
        Wait(4);
        Assert.Equal((sign.m_NetworkStatesWifi[2], true), (sign.m_NetworkImg.Sprite, sign.m_Wait.Active));
        // The delay of .25 seconds is 250 milliseconds, the least that the ping can measure; 70
        // more are allowed for the rest of the way.
        Assert.InRange(UdpPingBehaviour.Delay, 250, 320);
    }
}
