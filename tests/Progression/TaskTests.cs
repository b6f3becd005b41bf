/*
 * Checks tasks and their chests mainly through the lobby's task page. A test enters the lobby,
 * shapes the account with ChangeAccount, opens the page with OpenTasks, and then compares the
 * account, the rows or the tip. Restart followed by EnterLobby shows what outlasts a session. The
 * bar of points is checked by a plain call, and the counting of matches by DryRun matches that are
 * paid out to the account without any page.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>A player claims tasks, and the chests that their points open.</summary>
public class TaskTests : LobbyTest
{
    static DailyTaskPage Daily => Scenes.GetAll<DailyTaskPage>()[0];
    /// <summary>
    /// The list must be the page on top: with a popup over it OnTop gives null, and reading the
    /// rows throws.
    /// </summary>
    static List<MainTaskItem> Rows => OnTop<MainTaskUI>()!.Owner.GetAllBelow<MainTaskItem>();

    [Fact]
    public void A_task_pays_once_sinks_to_the_end_and_its_points_open_a_chest()
    {
        EnterLobby();
        int returnPoints = 0;
        // The first task brings ten points, so a start at 55 has to show 65 afterwards.
        ChangeAccount(me => (me.dayPoints, returnPoints) = (55, me.Amount(TimedTasks.ActivePoint)));
        OpenTasks();
        int gold = Gold;
        MainTaskItem first = Rows[0];
        string task = first.m_TaskDesc.Value;
        first.OnClickGet();
        // A repeated claim must pay nothing: the gold below may rise by 50 only once.
        first.OnClickGet();
        Press("OK");
        // Claiming moves the row, so it is recognised by its description at the end of the list,
        // not by its old index.
        Until("it is done", () => Rows[^1].m_TaskDesc.Value == task && Rows[^1].m_ButtonState.State == MainTaskItem.Step.Done);
        Assert.Equal((gold + 50, "65"), (Gold, Daily.m_DailyActiveValue.Value));
        // A player who has come back collects points of the same look, which these must not add to.
        ChangeAccount(me => Assert.Equal(returnPoints, me.Amount(TimedTasks.ActivePoint)));

        Wait(1);
        Press(Daily.m_DailyBatching.GetAllBelow<ActiveBoxItem>()[1].Owner);
        Until("the chest opens", static () => OnTop<BoxOpenUI>() != null);
        PressEscape();
        Restart();
        EnterLobby();
        OpenTasks();
        Press(Daily.m_DailyBatching.GetAllBelow<ActiveBoxItem>()[1].Owner);
        Assert.Equal(Localization.Lead, Tip);
    }

    [Theory]
    [InlineData(1, 2)]
    [InlineData(0, 1)]
    public void The_long_way_has_a_tab_until_all_of_it_is_claimed(int left, int tabs)
    {
        EnterLobby();
        ChangeAccount(me =>
        {
            // With left at 1 the first task stays unclaimed and keeps the tab; with 0 all are
            // claimed and only the daily tab remains.
            foreach ((int i, Quest task) in LongTasks.Of(me, LongTasks.Growth).Index()) task.received = i >= left;
        });
        OpenTasks();
        // Beside the daily ones.
        Assert.Equal(tabs, OnTop<MainTaskUI>()!.m_TabPage.m_Buttons.Count);
    }

    [Fact]
    public void Forgotten_tasks_come_by_letter_with_the_chests_that_their_points_open()
    {
        EnterLobby();
        // Only the log-in task is left to claim. The chest at 30 counts as opened, so the letter
        // must not bring it again, while the week has no opened chest at all.
        ChangeAccount(static me =>
        {
            foreach (Quest task in me.dailyTasks) task.received = task.deed != Deed.LogIn;
            (me.dayPoints, me.openedDayChests) = (55, [30]);
            (me.weekPoints, me.openedWeekChests) = (195, []);
        });
        // The date moves before the restart, so the next log-in finds these tasks a week old.
        Date = Clock.Utc().AddDays(7);
        Restart();
        EnterLobby();
        ChangeAccount(static me =>
        {
            MailInfo letter = Assert.Single(me.mails, static letter => letter.title == "每日任务");
            Assert.Equal([(Account.Gold, 50), (Account.UniversalPieces, 1), (Account.Diamonds, 20)],
                letter.items.Select(static item => (item.itemID, item.itemCount)));
        });
    }

    /// <summary>A reward is taken with a press that may come twice, and behind it lies the list.</summary>
    [Fact]
    public void A_hasty_second_press_on_what_took_a_reward_does_not_follow_the_task_below_it()
    {
        EnterLobby();
        OpenTasks();
        SceneObject door = Rows.Select(static row => row.Owner.FindBelow("GoTo")).First(static button => button is { Active: true })!;
        CommonRewardPopupUI reward = CommonRewardPopupUI.Show(null, [new ItemInfo { itemID = Account.Gold, itemCount = 5 }], null)!;
        Wait(1);
        SceneObject take = reward.m_Buttons.FindBelow("OK")!;
        // Shifts the popup's buttons by the distance between both centres, which puts OK exactly
        // over the task's button.
        reward.m_Buttons.AnchoredPosition += door.ToScene(door.Center) - take.ToScene(take.Center);
        Press(take);
        // The same press is made twice: soon after the reward it must leave the list on top, and
        // about a second later it must lead away.
        foreach (bool leads in new[] { false, true })
        {
            Wait(.6);
            PressAtOnce(door);
            Wait(.3);
            Assert.Equal(leads, OnTop<MainTaskUI>() == null);
        }
    }

    /// <summary>
    /// These values fit chests at one, three and five sixths of the bar. 15 is half of the first
    /// goal and gives half a sixth; 80 lies midway between 60 and 100 and gives 4; the last goal
    /// fills the bar.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(15, 0.5f)]
    [InlineData(60, 3)]
    [InlineData(80, 4)]
    [InlineData(100, 6)]
    public void The_bar_of_points_reaches_a_chest_with_its_goal(int points, float sixths)
    {
        TimeLimitedTaskInfo[] chests = [.. new[] { 30, 60, 100 }.Select(goal => new TimeLimitedTaskInfo { completedTimes = points, targetTimes = goal })];
        Assert.Equal(sixths / 6, DailyTaskPage.ProgressBelow(chests), 3);
    }

    [Fact]
    public void The_tab_for_new_players_goes_with_its_last_task()
    {
        EnterLobby();
        ChangeAccount(static me => me.longTasks[0].received = false);
        OpenTasks();
        UITabPage tabs = OnTop<MainTaskUI>()!.m_TabPage;
        Assert.Equal(3, tabs.m_Buttons.Count);
        tabs.SetSelectedTabIndex(0);
        Wait(.5);
        Rows[0].OnClickGet();
        Press("OK");
        Until("the daily tasks are shown", () => tabs.m_Buttons.Count == 2 && Daily.Owner.Active);
    }

    [Theory]
    [InlineData(3, false)]
    [InlineData(4, true)]
    public void Flowers_are_asked_for_once_a_match_has_people_to_give_them_to(int grade, bool asked)
    {
        EnterLobby();
        ChangeAccount(me => me.info.bestGrade = grade);
        OpenTasks();
        Assert.Equal(asked, Rows.Exists(static row => row.m_TaskDesc.Value.Contains("朵花")));
    }

    [Fact]
    public void First_steps_that_were_seen_are_not_new_at_the_next_start()
    {
        EnterLobby();
        ChangeAccount(static me => me.longTasks[0].received = false);
        OpenTasks();
        Assert.Equal(1, LocalPlayerDatabase.GetPrefValueInt(MainTaskButton.SeenKey));
        Restart();
        EnterLobby();
        // The stored number proves nothing until the tasks are counted again, since only then
        // could it be overwritten.
        Until("they are counted", static () => MainTaskButton.NewPlayerTaskNum == 1);
        Assert.Equal(1, LocalPlayerDatabase.GetPrefValueInt(MainTaskButton.SeenKey));
    }

    [Fact]
    public void A_match_is_told_the_first_task_that_it_can_advance()
    {
        EnterLobby();
        // With this much eaten the eating task has nothing left to advance, so the answer must
        // pass on to knockouts.
        ChangeAccount(static me => me.Did(Deed.Eat, 3000));
        GameMessages.TimeLimitedTaskInfo? task = null;
        MainTaskUI.GetBattleTaskInfo(found => task = found);
        Until("it is known", () => task != null);
        Assert.Equal((int)Deed.Knockout, task!.taskType);
    }

    [Fact]
    public void A_match_and_its_knockouts_count_in_every_mode()
    {
        EnterLobby();
        ChangeAccount(me =>
        {
            foreach (MatchModeInfo mode in LocalResources.MatchModeTable)
            {
                DryRun run = new(mode, grade: 20, seed: 1);
                run.Play(1);
                // The last seat is put out in the player's name. The counts are read after this
                // and before Pay, and compared as differences, because one account collects them
                // over all modes.
                run.Match.Kill(run.Match.Seats[^1], run.Player);
                (int matches, int knockouts) = (Done(Deed.Match), Done(Deed.Knockout));
                run.Match.Rules.Pay(Servers.World, run.Player);
                // In the biohazard nobody is put out before the boss is known.
                int expected = mode.PlayMode == GameMessages.GamePlayMode.BIOHAZARD ? 0 : 1;
                // The rules stand on both sides only so that a failure names its mode.
                Assert.Equal((mode.Rules, 1, expected), (mode.Rules, Done(Deed.Match) - matches, Done(Deed.Knockout) - knockouts));
            }

            int Done(Deed deed) => me.Run(nameof(Deed)).Count($"{deed}");
        });
    }

    void OpenTasks()
    {
        Press("Tasks");
        Until("the tasks are listed", static () => OnTop<MainTaskUI>() != null && Rows.Count > 0);
        Wait(1);
    }
}
