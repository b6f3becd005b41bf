/*
 * Keeps a page open while the clock passes the end of a day, a week or an event, and checks that
 * it renews itself without being opened again. The usual path is to bring the page into its
 * finished state, call PassMidnight or TurnClockTo, and wait with Until, since the new data comes
 * by later answers. OverDayChecker runs the change of day: it tells when the change is under way
 * and raises OnOverDay once the new day's data is there.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Pages that stay open when the day changes.</summary>
public class MidnightTests() : FestivalTest("SpringActivity")
{
    [Fact]
    public void The_daily_word_can_be_had_again()
    {
        EnterLobby();
        SpringActivityUI page = InHall<SpringActivityUI>(OpenModuleType.DailyCollectWord);
        Press("CollectDaily");
        Take();
        Assert.Equal(SpringActivityUI.Daily.Collected, page.m_DailyButton!.State);

        PassMidnight();

        Until("it is there", () => page.m_DailyButton.State == SpringActivityUI.Daily.Open);
    }

    [Fact]
    public void The_quiz_goes_on_with_the_new_days_questions()
    {
        TurnTo("NationalDayActivity");
        EnterLobby();
        int today = Servers.World.Calendar.Weekday;
        ChangeAccount(me =>
        {
            // Marks each day up to and including today as answered, so that no question is left
            // until midnight brings the next day's.
            for (int day = 0; day <= today; day++) me.Run(nameof(NationalDay)).counts[$"day {day}"] = 1;
        });
        Press("NationalDay");
        Press("QuizTab");
        NationalDaySignPageUI page = Shown<NationalDaySignPageUI>();
        Assert.Equal(NationalDaySignPageUI.Panel.DoneToday, page.m_QuestPanel.State);

        PassMidnight();

        Until("it asks", () => page.m_QuestPanel.State == NationalDaySignPageUI.Panel.Question);
    }

    [Fact]
    public void A_player_who_has_come_back_gets_the_next_days_present()
    {
        Restart(new Scenario { Player = PlayerKind.Returning, Week = 2 });
        EnterLobby();
        Lobby.GoHome(true);
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.BackFlowActivity, subModule: 2);
        TimeLimitedTaskListUI days = Shown<BackFlowActivityUI>().Owner.GetBelow<BackFlowSevenDayAwardsUI>()!.m_TaskListUI;
        // Counts the days whose present can be taken now. The rows are looked up at each call,
        // because the list may be filled anew at midnight.
        int Waiting() => days.m_RewardList.GetAllBelow<TimeLimitedTaskItem>().Count(static day => day.m_Buttons.State == (int)TaskTypes.CanReceive);
        Assert.Equal(1, Waiting());

        PassMidnight();

        Until("there are two", () => Waiting() == 2);
        // Unlike the tasks in the hall, a day that is taken stays in its place, so the first row
        // is checked again and not the last.
        days.m_RewardList.GetAllBelow<TimeLimitedTaskItem>().First().OnGetClick();
        Until("the first is taken and keeps its place", () =>
            days.m_RewardList.GetAllBelow<TimeLimitedTaskItem>().First().m_Buttons.State == (int)TaskTypes.Received);
        while (Lobby.Top?.Owner.Get<BackFlowActivityUI>() == null) Lobby.GoBack();

        // One past the end of the welcome: the open page has to close by itself and leave the tip.
        ChangeAccount(static me => TurnClockTo(me.ReturnEnd + 1));
        Until("the welcome is over", static () => Tip == Localization.EventIsOver && Lobby.Top?.Owner.Get<BackFlowActivityUI>() == null);
    }

    [Fact]
    public void The_camps_race_leaves_its_awards()
    {
        Restart(new Scenario { Week = 1 });
        Enter<CampAgainstUI>("Camps");
        Assert.Equal(CampAgainstUI.Ahead, CampAgainstUI.m_BaseInfo!.rankAwardsStat);

        // The awards turn from Ahead to Claimable by the clock alone, as nothing is pressed after
        // the page was opened.
        TurnClockTo(CampAgainstUI.m_OtherInfo!.endTS + 1);

        Until("they can be claimed", static () => CampAgainstUI.m_BaseInfo!.rankAwardsStat == CampAgainstUI.Claimable);
    }

    [Fact]
    public void Chests_that_another_page_covers_at_midnight_are_there_afterwards()
    {
        EnterLobby();
        MessAwardUI chests = UILobby.Show<MessAwardUI>(Templates.Find("RoyaleAwardUI"))!;
        int Count() => chests.m_Boxes.GetAllBelow<BoxAwardItem>().Count;
        Until("they are there", () => Count() > 0);
        int all = Count();
        Lobby.GoToPage(Templates.Find("ComingSoon")!.Get<UIPage>());

        PassMidnight();

        // Going back while the day is still changing would count the chests before the change had
        // its effect on them.
        Until("the new day is there", static () => !OverDayChecker.IsDayChanging);
        Lobby.GoBack();
        Wait(.5);
        Assert.Equal(all, Count());
    }

    [Fact]
    public void An_open_store_has_the_new_weeks_shelf()
    {
        // The clock is set close to the end of the week before the lobby loads, so that the
        // midnight which follows also changes the week.
        TurnClockTo(Calendar.Week.endDate - 60);
        EnterLobby();
        CommonStoreUI store = UILobby.Show<CommonStoreUI>(Templates.Find(nameof(CommonStoreUI)))!;
        store.Init(CommonStoreType.Lottory, 120, -1, 1);
        // Goods whose end has passed do not count, so after midnight the old shelf alone cannot
        // satisfy the second wait.
        bool IsOnSale() => store.m_Cards.GetAllBelow<CommonGoodsItem>().Exists(static card => card.Goods.endStamp > UtcTimeStamp.Now);
        Until("there are goods", IsOnSale);

        PassMidnight();

        Until("there are others", IsOnSale);
    }

    [Fact]
    public void A_new_day_whose_data_did_not_come_is_asked_for_again_once()
    {
        const int GetSettings = 30044;
        EnterLobby();
        int days = 0;
        void Count() => days++;
        OverDayChecker.OnOverDay += Count;
        // While this message is refused the new day cannot be completed, so the event must not be
        // raised during the wait of 10.
        Refuse(GetSettings);
        PassMidnight();
        Wait(10);
        Servers.Faults.Clear();
        Assert.Equal(0, days);
        Until("the new day is there", () => days == 1, 70);
        // A further wait as long as the one allowed for the retry shows that it is not repeated
        // after a success.
        Wait(70);
        // The event is static and would keep calling this handler in later tests.
        OverDayChecker.OnOverDay -= Count;
        Assert.Equal(1, days);
    }
}
