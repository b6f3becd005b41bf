/*
 * Plays a new account's beginning from the tutorial to the guides in the lobby, with the pages and
 * popups in the order the player meets them. The long test is one chain: PlayTutorial, PlayMatch
 * and ChooseFamilyAndTakeItsFirstSkin each start where the one before stopped, so they can't be
 * reordered or run alone. Restarts in between show what was really saved. A SteeringBot plays the
 * matches, and UntilState follows the tutorial's state graph.
 */
using System.Numerics;
using Engine;
using Game;

namespace Tests;

/// <summary>The first hour in short: the tutorial, a first match, and all that is offered on the way, with a restart in between.</summary>
public class FirstHourTests : FirstHourTest
{
    [Fact]
    public void A_new_player_learns_plays_and_keeps_what_was_given()
    {
        StartTutorial();
        Assert.Equal((1, 0), (Player.publicInfo.levelInfo.level, Player.publicInfo.grade));
        // Who has begun to play isn't forgotten, nor is the phone.
        Assert.Contains($"\"roleID\":{LocalPlayerDatabase.LoginInfo!.roleID}", File.ReadAllText(Files.Place("servers/save.json")));
        PlayTutorial();
        UntilHome();
        Assert.Equal((1500, FirstGiftUI.SkinID), (Player.gold, Player.currentSkin.skinID));
        Assert.Null(Scenes.Find("Tasks"));
        // The menu is there, without what opens later.
        Press("MenuButton");
        Assert.NotNull(Scenes.Find("InviteEntry"));
        Assert.Null(Scenes.Find("WitnessEntry"));
        Press("MenuButton");

        Press("FirstMatch");
        PlayMatch();
        Assert.Equal((2, 1), (Player.publicInfo.levelInfo.level, Player.publicInfo.grade));
        ChooseFamilyAndTakeItsFirstSkin();

        Restart();
        Scenes.Replace(IntroUI.SceneName);
        UntilHome();
        Assert.Null(Lobby.Top);
        // The first offer was chosen before the restart. It belongs to family 4, and its first
        // skin must still be worn afterwards.
        Assert.Equal(SkinItems.OfFamily(4)[0], Player.currentSkin.skinID);
        Assert.NotEqual(0, Player.currentSkin.skillID);

        // The match brought a chest. The way to it is shown once.
        SceneObject finger = Scenes.GetAll<FingerGuide>()[0].m_Finger;
        Assert.True(finger.Active);
        Press("Box");
        Until("the chests are shown", static () => OnTop<BoxUI>() != null);
        Lobby.GoHome(true);
        Until("it points no more", () => !finger.Active);

        // The grades of the next matches, without their minutes.
        ChangeAccount(static me => me.info.publicInfo.grade = me.info.bestGrade = me.info.publicInfo.levelInfo.level = 5);
        int gold = Player.gold;
        // The servers hand out one greeting a login, so the level's chest may have to wait for its turn.
        for (int login = 0; login < 4 && Player.gold == gold; login++)
        {
            Restart();
            Scenes.Replace(IntroUI.SceneName);
            UntilHome();
            Until("all greetings are taken", TakeGreeting, 60);
        }
        Assert.True(LocalPlayerDatabase.IsPendantOwned(FirstGiftUI.HangWidgetID));
        Assert.Equal(gold + 200, Player.gold);

        // The new pendant is pointed at until its door is pressed.
        Assert.Equal(GuideType.LuckyToyPendant_SkinPanel_GotoUse, NewPlayerGuideManager.m_InUseQueueGuide?.type);
        Press("Skins");
        Assert.True(NewPlayerGuideManager.GetMark(GuideType.LuckyToyPendant_SkinPanel_GotoUse));
        // Pressing the door marks the guide as done and also frees its place in the queue, where
        // the next guide would otherwise be held up.
        Assert.Null(NewPlayerGuideManager.m_InUseQueueGuide);
    }

    [Fact]
    public void Who_has_watched_a_match_still_steers_in_the_tutorial_of_a_new_account()
    {
        EnterLobby();
        // Watching sets WitnessMode, in which the player doesn't steer. The tutorial that follows
        // must not inherit it.
        MatchStage.Enter("watch");
        Until("the match is seen", static () => GameRuntimeMP.WitnessMode && PlayerController.Inst is { SlitherBody.Visible: true }, 20);
        InGameScene.Inst!.BackToLobby();
        UntilLobby();

        StartTutorial();
        Press("Continue");
        UntilState("Steer");
        foreach (float side in (float[])[1, -1])
        {
            // Puts the mouse 500 pixels right of 960 and then left of it, at x 1460 and 460.
            // Multiplying the direction by the side makes one check do for both: more than .9
            // means nearly straight towards the mouse.
            Device.Input.Mouse = new Vector2(960 + 500 * side, 540);
            Until("the snake turns to the mouse", () => PlayerController.Inst!.GetTargetDirection().X * side > .9f, 2);
        }
    }

    /// <summary>
    /// Goes through the lessons in the order of the state graph: a tip state waits for Continue and
    /// then gives way to the lesson itself. The bot is added first, because steering and eating are
    /// fulfilled by its movements.
    /// </summary>
    void PlayTutorial()
    {
        double begun = Clock.RealTime;
        InGameScene.Inst!.Owner.Add<SteeringBot>();
        foreach (string lesson in (string[])["Steer", "Eat", "Boost"])
        {
            UntilState(lesson + "Tip");
            Press("Continue");
            UntilState(lesson);
        }
        // The bot doesn't finish the boost lesson for the test, so the key is held down until the
        // praise and then let go, or it would stay pressed in the next lesson.
        Device.Input.Keys.Add(Key.Space);
        UntilState("Praise", 2);
        Device.Input.Keys.Clear();
        UntilState("CutTip");
        Press("Continue");
        UntilState("Gift", 45);
        Press("Claim");
        TakeSkin();
        UntilState("Match");
        Until("opponents come", static () => ILGameRuntimeSP.Inst!.GetAllID().Count > 5);
        Assert.Equal(Player.publicInfo.name, InGameSceneSP.Inst!.GetSlitherName(ILGameRuntimeSP.PlayerID));
        Until("the match is over", static () => InGameScene.Inst!.IsGameOver, 50);
        // Bounds the length of the whole tutorial, tips and final match included, to between 60
        // and 130 seconds.
        Assert.InRange(Clock.RealTime - begun, 60, 130);
        PressOn<InGameOverGuideUI>("ContinueButton");
        TakeReward();
    }

    void PlayMatch()
    {
        Until("the match runs", static () => PlayerController.Inst is { SlitherBody.Visible: true }, 5);
        InGameScene.Inst!.Owner.Add<SteeringBot>();
        // The limit comes from the match's own remaining time plus five seconds, so it holds for a
        // match of another length too.
        Until("the results are there", static () => InGameSummaryUI.Inst is { CurrentPage: not null }, InGameScene.Inst.TimeLeft + 5);
        InGameScene.Inst.BackToLobby();
        UntilHome();
    }

    void ChooseFamilyAndTakeItsFirstSkin()
    {
        // Confirming before anything is chosen must bring a tip and leave the page open, which is
        // why the same button is pressed again after the choice.
        PressOn<NoviceImprovesLoginUI>("ChoiceOK");
        Assert.Equal(Localization.NoviceChooseFirst, Tip);
        // The page is kept in a variable, since other pages cover it later while its entries are
        // still checked.
        NoviceImprovesLoginUI page = OnTop<NoviceImprovesLoginUI>()!;
        Press(Scenes.Find("Offer1")!);
        PressOn<SkillPreviewUI>("Close");
        PressOn<NoviceImprovesLoginUI>("ChoiceOK");
        Press("PushButton");
        Press("Claim");
        TakeSkin();
        Until("the skill is presented", static () => OnTop<NoviceImprovesEventUI>() != null);
        Wait(1);
        Assert.False(DressLevelUpAnimationUI.IsPlaying);
        PressOn<NoviceImprovesEventUI>("Wear");

        // The guide opens the page's entries one by one.
        Assert.False(page.m_FuncUIs[1].Active);
        PressOn<NoviceImprovesLoginUI>("Tasks");
        PressOn<NoviceImprovesTaskUI>("GetKeys");
        TakeReward();
        PressOn<NoviceImprovesTaskUI>("Get");
        TakeReward();
        PressOn<NoviceImprovesLoginUI>("ClockIn");
        PressOn<NoviceImprovesClockUI>("SignToday");
        TakeReward();
        PressOn<NoviceImprovesClockUI>("Close");
        // The entries and the seven keys are the sum of the tasks and the sign-in above, so
        // leaving out a step makes this wait run out.
        Until("all entries are there", () => Array.TrueForAll(page.m_FuncUIs, static entry => entry.Active) && page.m_OwnKey.Value == "7");
    }

    /// <summary>Takes what is on top; true once nothing is.</summary>
    bool TakeGreeting()
    {
        Wait(1);
        // Known popups are tried first, because going back from them would close them without
        // their reward. A closed popup may reveal another, so false is returned after each step
        // and the caller's wait asks again.
        if (OnTop<LobbyFirstRewardUI>() != null) Press("Claim");
        else if (OnTop<LevelRewardUI>() != null) Press("OpenChest");
        else if (OnTop<BoxOpenUI>() is { } chest) chest.ShowItem();
        else if (OnTop<CommonRewardPopupUI>() != null) TakeReward();
        else if (Lobby.Top != null) Lobby.GoBack();
        else return !DressLevelUpAnimationUI.IsPlaying;
        return false;
    }
}
