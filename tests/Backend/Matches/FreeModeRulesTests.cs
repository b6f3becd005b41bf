/*
 * A test here starts a match through Begin, lets time pass with DryRun.Play, sends the player's
 * commands with Say, and then reads either the match's own state or the messages gathered in
 * m_Heard. Lengths of play matter: they decide whether an offer, a voice or a countdown is open at
 * the moment of the check. The theories at the end need no match; they call static functions with
 * plain numbers and compare the answer.
 */
using Backend;
using Game;
using GameMessages;
using LightNet;

namespace Tests;

/// <summary>The rules of the modes that are played like free play, and the figures that their screens work out.</summary>
public class FreeModeRulesTests : GameTest
{
    /// <summary>
    /// DryRun gets this list's Add as its receiver, so messages lie here in the order of their
    /// coming, and Last() is the newest.
    /// </summary>
    readonly List<CmdOrRpc> m_Heard = [];

    /// <summary>
    /// Grade and seed are the same for each test, so tests differ only in mode, variant and what
    /// they do afterwards.
    /// </summary>
    DryRun Begin(GamePlayMode mode, SpecialGameType variant = SpecialGameType.DEFAULT) =>
        new(MatchServer.Mode(mode, variant), grade: 20, seed: 1, m_Heard.Add);

    [Fact]
    public void Large_heads_are_ranked_by_what_they_destroy_and_all_are_told()
    {
        DryRun run = Begin(GamePlayMode.SINGLE, SpecialGameType.LARGE_HEAD);
        run.Play(30);
        RankInfo[] ranks = m_Heard.OfType<RpcRankSync>().Last().topRanks;
        Assert.Equal(run.Match.Mode.Seats, ranks.Length);
        // Only the scores are compared, not whose they are, so two seats with equal lengths may
        // stand in either order.
        Assert.Equal(run.Match.Seats.Select(seat => (float)run.Match.Standings.Value(seat, MedalType.DestroyLength)).OrderDescending(),
            ranks.Select(static rank => rank.score));
        // Without this a ranking of nothing but zeros would pass the comparison above.
        Assert.True(ranks.Count(static rank => rank.score > 0) >= 5, "The computer hunts.");
    }

    [Fact]
    public void An_invented_player_hums_and_gives_the_floor_back()
    {
        DryRun run = Begin(GamePlayMode.SINGLE);
        run.Say(new CmdPause { pause = true });
        run.Say(new CmdUseVoiceChat { use = true });
        // This must end while somebody is speaking, since Greet is to repeat a speaker and not an
        // empty floor.
        run.Play(40.5f);
        // A client whose link was away may have missed it.
        run.Match.Greet(run.Viewer, run, comesBack: true);
        run.Play(14.5f);
        uint[] speakers = [.. m_Heard.OfType<RpcVoiceChatStatus>().Select(static status => status.roldID)];
        // Four statuses are expected: 0 for a free floor, the speaker, the same speaker repeated
        // by Greet, and 0 again at the end. The expected ID is taken from the list itself, so that
        // this line accepts whoever speaks; the next one demands a bot.
        Assert.Equal([0, speakers[1], speakers[1], 0], speakers);
        Assert.Equal(SeatKind.Bot, run.Match.SeatOf(speakers[1])!.Kind);
        // The voice comes in pieces, which can be unpacked only when joined in their order.
        Assert.NotNull(VoiceData.Decompress([.. m_Heard.OfType<RpcVoiceData>().SelectMany(static piece => piece.data)]));
    }

    [Fact]
    public void In_biohazard_invented_ghosts_call_for_help_now_and_then()
    {
        DryRun run = Begin(GamePlayMode.BIOHAZARD);
        run.Say(new CmdPause { pause = true });
        run.Play(90);
        Assert.InRange(m_Heard.OfType<RpcTeamBRCommandSync>().Count(call => call.roleID != run.Player.ID), 1, 3);
    }

    [Fact]
    public void In_the_skill_mess_the_computer_uses_skills_and_the_balls_come_back()
    {
        DryRun run = Begin(GamePlayMode.MESS);
        int balls = Balls();
        run.Play(60);
        // More than half of the seats must have used at least two skills: of 9 seats, 9 / 2 gives
        // 4, so 5 are needed.
        Assert.True(run.Match.Seats.Count(static seat => seat.Tally.SkillsUsed > 1) > run.Match.Seats.Count / 2);
        // Balls are used up during the minute, so the lower bound shows that they return, and the
        // upper one that they do not pile up beyond the first count.
        Assert.InRange(Balls(), balls / 2, balls);

        int Balls() => run.Match.Part<FlyBeans>()!.All.Count(static bean => bean.Kind.IsSkillBean);
    }

    [Theory]
    [InlineData(SkillKind.Magnet), InlineData(SkillKind.Appetite), InlineData(SkillKind.Telescope)]
    public void Who_uses_two_of_a_kind_has_the_time_of_both(SkillKind kind)
    {
        DryRun run = Begin(GamePlayMode.MESS);
        for (int use = 0; use < 2; use++) run.Match.Part<Props>()!.Give(run.Player, (int)kind, 24);
        // 24 + 24 = 48. Single also demands that the second use lengthens the entry of the first
        // and does not add another of the same kind.
        Assert.Equal(48, run.Player.Name.propsInfo.Single(prop => prop.type == (int)kind).duration);
    }

    [Fact]
    public void The_length_with_which_a_life_begins_was_not_eaten()
    {
        DryRun run = Begin(GamePlayMode.MESS);
        int eaten = run.Match.Standings.Value(run.Player, MedalType.TotalEat);
        for (int life = 0; life < 3; life++)
        {
            run.Match.Kill(run.Player, null);
            run.Match.Respawn(run.Player);
        }
        Assert.InRange(run.Match.LengthOf(run.Player), 500, 600);
        // The first figure was read before any death, the second after three rebirths. Both must
        // be 0, although the line above shows that a life begins with a length of 500 or more.
        Assert.Equal((0, 0), (eaten, run.Match.Standings.Value(run.Player, MedalType.TotalEat)));
    }

    [Fact]
    public void Only_an_offered_skill_of_the_offered_level_is_learnt_and_only_once()
    {
        DryRun run = Begin(GamePlayMode.SINGLE, SpecialGameType.SINGLE_2);
        // The offer is made by the running match, so a moment must pass before it can be read.
        run.Play(.1f);
        int[] offer = FreeBattleTable.Unpack(run.Player.Get(ParamKey.FreeBattle_Skill_Sel));
        // Single holds only if the first level has exactly one skill that was not offered; that
        // one is a real skill, yet not to be had.
        int left = FreeBattleTable.SkillLevels[0].Skills.Except(offer).Single();
        // Only the fifth wish may count. Before it come a skill that was not offered, two numbers
        // outside the offer, and an offered skill under level 6 instead of 1. After it come
        // another offered skill and (0, 0), when the choice is already closed, so offer[2] must
        // remain and the open offer must be 0.
        foreach ((int level, int skill) in new[] { (1, left), (1, 0), (1, 16), (6, offer[0]), (1, offer[2]), (1, offer[1]), (0, 0) })
            run.Say(new CmdFreeBattleSkillSelect { level = level, skill = skill });
        Assert.Equal((offer[2], 0), (run.Player.Get(ParamKey.FreeBattle_Skills), run.Player.Get(ParamKey.FreeBattle_Skill_Sel)));
        // The player has the first seat. A bot that had not chosen would have 0 and fall out of
        // the range.
        Assert.All(run.Match.Seats.Skip(1), static bot => Assert.InRange(bot.Get(ParamKey.FreeBattle_Skills), 1, 4));
    }

    [Fact]
    public void Who_returns_to_an_open_choice_has_its_whole_time_again()
    {
        DryRun run = Begin(GamePlayMode.SINGLE, SpecialGameType.SINGLE_2);
        run.Play(25);
        run.Match.Kill(run.Player, null);
        run.Match.Bear(run.Player);
        run.Play(15);
        // 0 means that no skill was picked for the player. The 25 seconds before the death and the
        // 15 after the rebirth make 40, which must not be counted as one wait.
        Assert.Equal(0, run.Player.Get(ParamKey.FreeBattle_Skills));
    }

    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(1)]
    [InlineData(6)]
    public void A_chosen_skill_works(int id)
    {
        // With the tested skill in both places the offer cannot leave it out, whatever is drawn.
        FreeBattleTable.SkillLevels[0].Skills = [id, id];
        DryRun run = Begin(GamePlayMode.SINGLE, SpecialGameType.SINGLE_2);
        run.Play(.1f);
        float before = Figure();
        run.Say(new CmdFreeBattleSkillSelect { level = 1, skill = id });
        // Long enough for the skill to take effect, and so short that eating hardly adds to the
        // length that Figure may be measuring.
        run.Play(.02f);
        Assert.True(Figure() > before * 1.05f);

        // Reads the one figure that a skill of this kind should raise, so the same comparison
        // serves for each case.
        float Figure() => LocalResources.FreebattleSkillTable.Get(id).Kind switch
        {
            FreeBattleSkill.Talent => run.Player.Snake!.EatFactor,
            FreeBattleSkill.Length => run.Player.Snake!.Score(),
            FreeBattleSkill.Reach => run.Player.Snake!.ReachFactor,
            FreeBattleSkill.Speed => run.Player.Snake!.SpeedFactor,
            _ => run.Player.Snake!.ViewFactor,
        };
    }

    /// <summary>
    /// 35 lies halfway between level 2 and level 3, 200 is just the beginning of level 6, and 99999
    /// stays at level 18 with a full share.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(35, 2, .5f)]
    [InlineData(200, 6, 0)]
    [InlineData(99999, 18, 1)]
    public void Experience_is_a_level_and_a_share_of_the_next(int exp, int level, float progress) =>
        Assert.Equal((level, progress), (FreeBattleTable.LevelOf(exp), FreeBattleTable.ProgressOf(exp)));

    /// <summary>
    /// The first array holds one cup for each place, 0 for none and a higher number for a better
    /// cup; the second holds the cups asked for. A single 3 covers one target of 1 but not two of
    /// them, and four cups of 2 never cover a 3.
    /// </summary>
    [Theory]
    [InlineData(new[] { 0, 3, 0, 0 }, new[] { 1 }, true)]
    [InlineData(new[] { 0, 3, 0, 0 }, new[] { 1, 1 }, false)]
    [InlineData(new[] { 1, 0, 2, 0 }, new[] { 2, 1 }, true)]
    [InlineData(new[] { 2, 2, 2, 2 }, new[] { 3, 1 }, false)]
    public void A_better_cup_stands_in_for_a_lesser_one_once(int[] cups, int[] targets, bool wins) => Assert.Equal(wins, StarGoal.Covers(cups, targets));

    /// <summary>
    /// 3 is counted as gold and 2 as silver, while 0 is no cup: { 3, 3, 0 } gives two gold ones.
    /// Whether the target was won changes the wording from "has got" to "must get", not the count.
    /// </summary>
    [Theory]
    [InlineData(new[] { 3, 3, 0 }, true, "拿到2座金杯")]
    [InlineData(new[] { 3, 2, 2 }, false, "要拿到1座金杯和2座银杯")]
    [InlineData(new[] { 0, 0 }, true, "拿到0座")]
    public void The_cups_of_a_target_are_counted_by_kind(int[] cups, bool won, string text) =>
        Assert.Equal(text, InGameSummarySingleArenaResult.TargetText(cups, won));

    /// <summary>
    /// The dates are 100, 200, 300 and 400. Time 300 is still open and 301 is closed for the day,
    /// so the closing hour itself belongs to the open time. A failed player sees Failed at 250 but
    /// Over at 400, because the final date outweighs the standing.
    /// </summary>
    [Theory]
    [InlineData(99, 0, MatchUI.StartState.NotStarted)]
    [InlineData(199, 0, MatchUI.StartState.Soon)]
    [InlineData(300, MatchUI.Seeded, MatchUI.StartState.Open)]
    [InlineData(250, MatchUI.Failed, MatchUI.StartState.Failed)]
    [InlineData(250, MatchUI.Over, MatchUI.StartState.Over)]
    [InlineData(301, 0, MatchUI.StartState.ClosedToday)]
    [InlineData(400, MatchUI.Failed, MatchUI.StartState.Over)]
    public void The_start_of_the_timed_match_follows_its_dates_and_the_player_s_standing(int now, int status, MatchUI.StartState state) =>
        Assert.Equal(state, MatchUI.StateOf(new() { preStartDate = 100, openHour = 200, closeHour = 300, finalDate = 400 }, status, now));
}
