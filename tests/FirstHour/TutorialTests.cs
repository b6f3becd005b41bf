/*
 * Plays the tutorial as impatient, absent or interrupted players do and checks that it still
 * reaches the gift, the match or the lobby. StartTutorial and the waits for a state, the home
 * screen or the lobby come from the base class, and Graph is the running tutorial whose state name
 * tells the lesson. An interruption is a Restart followed by the intro scene, after which the game
 * itself decides where to go on. Refusals are set up in Servers.Faults before the button that
 * sends the message is pressed.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Whatever a player does in the tutorial, it leads on.</summary>
public class TutorialTests : FirstHourTest
{
    const int c_FirstGift = 30036;

    /// <summary>The mouse lies still, so the snake runs into the edge again and again.</summary>
    [Fact]
    public void A_player_who_only_idles_and_dies_is_led_through_every_lesson()
    {
        StartTutorial();
        HashSet<string> met = [];
        // The condition also keeps the record: each poll adds the present state. Add is true only
        // for a new state, so the wait ends when Gift is first seen.
        Until("the gift is offered", () => met.Add(Graph!.State) && Graph.State == "Gift", 200);
        // Other states may have been met as well, but none of these five may be missing.
        Assert.Superset(new HashSet<string> { "Steer", "Eat", "Boost", "Cut", "Dead" }, met);
        Assert.False(InGameSceneSP.m_AutoGuide);

        // Who has just died looks at the gift for a while.
        PlayerController.Inst?.Owner.Destroy();
        Wait(15);
        Assert.Null(Message);
        Press("Claim");
        TakeSkin();
        UntilState("Match");

        // What was eaten in the match isn't lost by a death.
        Until("the snake has grown", static () => InGameScene.Inst!.PlayerInfo?.score > 250);
        Until("it dies", static () => Graph!.State == "Dead");
        UntilState("Match");
        // The score had passed 250 before the death, so a snake that began anew with less would
        // fail here.
        Assert.InRange(InGameScene.Inst!.PlayerInfo!.score, 250, 1000);
    }

    [Fact]
    public void Who_answers_a_message_in_another_window_during_a_tip_comes_back_to_a_moving_snake()
    {
        StartTutorial();
        Device.Input.Focused = false;
        Wait(20);
        Device.Input.Focused = true;
        SceneObject head = PlayerController.Inst!.SlitherBody.m_Head!;
        // Measured only once the window has the focus again, so movement during the twenty seconds
        // away doesn't count.
        float left = head.Position.X;
        Until("the snake moves", () => MathF.Abs(head.Position.X - left) > 1, 3);
        Assert.Equal("Steer", Graph!.State);
    }

    [Fact]
    public void A_gift_that_the_servers_refuse_does_not_hold_the_tutorial_up()
    {
        StartTutorial();
        Until("the gift is offered", static () => Graph!.State == "Gift", 200);
        Servers.Faults[c_FirstGift] = new Fault(FaultKind.Refuse, Code: (int)Problem.AlreadyClaimed);
        Press("Claim");
        Press("Ok");
        UntilState("Match");
        // The tutorial went on to the match although the refused claim brought no skin.
        Assert.False(LocalPlayerDatabase.IsSkinOwned(FirstGiftUI.SkinID));
    }

    [Fact]
    public void A_tutorial_that_was_killed_begins_again_and_one_that_was_left_does_not()
    {
        StartTutorial();
        Press("Continue");
        UntilState("Steer");
        Restart();
        Scenes.Replace(IntroUI.SceneName);
        // Steer had been reached before the restart, yet it begins at the first tip again.
        UntilState("SteerTip");

        Press("Leave");
        Wait(3);
        // Leaving takes two presses in quick succession. After three seconds the first has lapsed,
        // so this one counts as a first press again and only the next one leaves.
        Press("Leave");
        Assert.Equal("SteerTip", Graph!.State);
        Press("Leave");
        UntilHome();
        Assert.False(ILGameRuntimeSP.m_InStepGuide);

        // The first match is an ordinary one.
        Press("FirstMatch");
        Until("opponents come", static () => InGameScene.Inst != null && ILGameRuntimeSP.Inst?.GetAllID().Count > 3 && !ILGameRuntimeSP.IsPaused);
        Restart();
        Scenes.Replace(IntroUI.SceneName);
        // The tutorial was left on purpose, so the intro now leads home and not back to the first
        // tip.
        UntilHome();
    }

    [Fact]
    public void Who_was_interrupted_after_the_gift_goes_on_with_the_match()
    {
        StartTutorial();
        Until("the gift is offered", static () => Scenes.GetAll<GuideRewardUI>().Count > 0, 200);
        Step();
        // Escape takes it, and doesn't leave without it.
        Type(Key.Escape);
        TakeSkin();
        UntilState("Match");
        Restart();
        Scenes.Replace(IntroUI.SceneName);
        HashSet<string> met = [];
        // There may be no graph while the scenes change, which is noted as an empty name. Every
        // state seen on the way is kept, so the check below also finds a tip that showed only
        // briefly.
        Until("the match begins", () => met.Add(Graph?.State ?? "") && met.Contains("Match"));
        Assert.DoesNotContain("SteerTip", met);
        Assert.Equal(FirstGiftUI.SkinID, Player.currentSkin.skinID);
    }

    [Fact]
    public void Who_skips_the_tutorial_gets_its_reward_and_its_skin_also_after_a_leap_over_the_second_grade()
    {
        StartTutorial();
        Press("Skip");
        Press("No");
        UntilState("SteerTip");
        Press("Skip");
        Press("Yes");
        UntilLobby();
        UntilToldAtHome(Account.Gold, Account.Diamonds);
        Assert.Equal((1000 + 500, 100 + 30), (Player.gold, Player.diamonds));

        ChangeAccount(static me =>
        {
            NewPlayer.SkipFirstMatches(me);
            // With the record of presents empty, the gift counts as not yet given although the
            // first matches are marked as played, so the lobby has to offer it.
            me.Always(nameof(Presents)).counts.Clear();
        });
        Restart();
        Scenes.Replace(IntroUI.SceneName);
        PressOn<LobbyFirstRewardUI>("Claim");
        TakeSkin();
        Assert.True(LocalPlayerDatabase.IsSkinOwned(FirstGiftUI.SkinID));
    }
}
