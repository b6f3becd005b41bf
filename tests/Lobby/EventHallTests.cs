/*
 * Checks the hall that gathers the running events as tabs: which tabs it shows, how a jump picks
 * one, and what happens when an event or the week ends while it is open. All tests start from a
 * scenario with the spring event. They change the windows in Settings or turn the clock, and then
 * compare the tab names joined into one string. Exchange makes the windows for exchange tasks, of
 * which the hall takes only those with moduleType 0.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

public class EventHallTests() : LobbyTest(new Scenario { Event = "SpringActivity" })
{
    static ActivityLobby Hall => ActivityLobby.Inst!;
    // The names in the order of the tabs, joined by spaces, so that one comparison covers content
    // and order.
    static string Tabs => string.Join(' ', Hall.Owner.GetAllBelow<ActivityLobbyTabItem>().Select(static tab => tab.m_TabName.Value));

    // One grade makes the difference: at 9 the two tabs of collecting characters are there, at 8
    // they are missing and the rest stays.
    [Theory]
    [InlineData(9, "集字有礼 每日集字 摇钱树 周卡月卡 限时任务 兑换好礼")]
    [InlineData(8, "摇钱树 周卡月卡 限时任务 兑换好礼")]
    public void The_hall_has_a_tab_for_what_runs_and_the_player_has_the_grade_for(int grade, string tabs)
    {
        EnterLobby();
        LocalPlayerDatabase.PlayerInfo!.bestGrade = grade;
        Press("Activities");
        Assert.Equal(tabs, Tabs);
    }

    // Id 12 is found although its name is empty. Id 0 matches nothing, but 春 is part of 新春, which
    // gives 11. With 99 and 冬 neither matches, and the last window of the hall is taken. That is
    // 13 and not 14, which has moduleType 1.
    [Theory]
    [InlineData(12, "", 12)]
    [InlineData(0, "春", 11)]
    [InlineData(99, "冬", 13)]
    public void A_jump_finds_a_window_by_its_id_or_its_name_or_else_takes_the_last(int id, string name, int found)
    {
        EnterLobby();
        Settings.exchangeTaskTime = [Exchange(11, "新春"), Exchange(12, ""), Exchange(13, "金秋"), Exchange(14, "别处", moduleType: 1)];
        ResourcePrefabInfo row = LocalResources.GetResourcePrefabInfo(OpenModuleType.ExchangeTask)!;
        row.Name = "HallPage";
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.ExchangeTask, subModule: id, strParam: name);
        // The window without a name gets the general title 任务兑换, and 别处 has no tab.
        Assert.EndsWith("新春 任务兑换 金秋", Tabs);
        SceneObject page = Hall.SelectedTab!.m_Page!;
        Assert.Equal((found, true, false), (page.Get<ActivityLobbyPage>()!.m_moduleID, page.Active, Hall.m_NoPage.Active));
        PressEscape();
        Assert.False(page.Alive());
    }

    [Fact]
    public void An_event_that_ends_before_the_players_eyes_leads_on_to_another()
    {
        EnterLobby();
        // The window ends 3 seconds from now, so it is still open for the jump and closes while
        // the hall is shown.
        Settings.goldTreeTime.endDate = UtcTimeStamp.Now + 3;
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.GoldTree);
        Assert.Equal("摇钱树", Hall.m_Title.Value);
        Until("it has ended", static () => Hall.m_Title.Value == "集字有礼", 5);
        Assert.DoesNotContain("摇钱树", Tabs);
        Assert.Equal(Localization.EventIsOver, Tip);
    }

    [Fact]
    public void A_new_week_changes_the_tabs_of_an_open_hall_and_leaves_the_chosen_one()
    {
        EnterLobby();
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.TimeLimitedTask);
        TurnClockTo(Calendar.Week.endDate + 1);
        Until("the next week's events are offered", static () =>
        {
            // Whatever comes up over the hall in the new week is closed, so that the hall is on
            // top again and can change its tabs.
            if (Lobby.Top?.Owner != Hall.Owner) Lobby.GoBack();
            return !Tabs.StartsWith("集字有礼", StringComparison.Ordinal);
        });
        Assert.Equal("摇钱树 周卡月卡 限时任务 兑换好礼 累计充值", Tabs);
        // Compared by name, because the chosen tab moves to another place when tabs before it go.
        Assert.Equal("限时任务", Hall.SelectedTab!.m_TabName.Value);
    }

    [Fact]
    public void The_door_is_there_until_the_last_window_ends_and_is_lit_only_by_the_halls_own_events()
    {
        EnterLobby();
        int now = UtcTimeStamp.Now;
        // Seconds from now: the gold tree runs from 2 to 4, window 11 from 3 to 7, and window 12
        // runs all the time but has moduleType 1. The looks at the door fall at about 0, 2.5, 3.5,
        // 6.5 and 7.5, so it must be hidden, shown, lit, still shown, and hidden again.
        LocalPlayerDatabase.Settings = new()
        {
            springUnlockGrade = 99, goldTreeTime = new(now + 2, now + 4), exchangeTaskTime = [Exchange(11, ""), Exchange(12, "", moduleType: 1)],
        };
        (Settings.exchangeTaskTime[0].beginDate, Settings.exchangeTaskTime[0].endDate) = (now + 3, now + 7);
        ModuleStatusTip.Inst!.ClearStatus(ModuleType.GOLD_TREE, 0);
        // This status belongs to window 12, which is not the hall's, so the door may not light up
        // for it.
        ModuleStatusTip.Inst.SetValue(ModuleType.EXCHANGE_TASK, 1, 12);
        ActivityLobbyButton door = Templates.Make<ActivityLobbyButton>("ActivityLobbyButton", Lobby.Owner)!;
        Assert.False(door.Owner.Active);
        Wait(2.5);
        Assert.Equal((true, false), (door.Owner.Active, door.m_RedPoint.Active));
        ModuleStatusTip.Inst.SetValue(ModuleType.EXCHANGE_TASK, 1, 11);
        Wait(1);
        Assert.True(door.m_RedPoint.Active);
        Wait(3);
        Assert.True(door.Owner.Active);
        Wait(1);
        Assert.False(door.Owner.Active);
    }

    [Fact]
    public void A_wait_shows_two_digits_of_each_unit_and_ends_with_its_last_second()
    {
        ActivityWaiting waiting = Templates.Make<ActivityWaiting>("ActivityWaiting")!;
        // The rest of 3725 seconds is 1 hour, 2 minutes and 5 seconds. Of the 123 days only the
        // last two digits are shown, as 2 and 3.
        AniversaryActivity coming = new() { time = new(UtcTimeStamp.Now + 123 * UtcTimeStamp.DAYSECOND + 3725, int.MaxValue) };
        waiting.SetInfo(null, coming, 0);
        Step();
        Assert.Equal(["2  3", "0  1", "0  2", "0  5"], [waiting.m_Day.Value, waiting.m_Hour.Value, waiting.m_Min.Value, waiting.m_Second.Value]);
        // The begin is changed in the object that the display already holds. After 1.1 seconds it
        // must still be there, and after 2.2 it must be gone.
        coming.time.beginDate = UtcTimeStamp.Now + 2;
        Wait(1.1);
        Assert.True(waiting.m_Container.Active);
        Wait(1.1);
        Assert.False(waiting.m_Container.Active);
    }

    // The window opened a second ago and stays open for 100 seconds, longer than these tests need.
    static ActivityTime Exchange(int id, string name, int moduleType = 0) =>
        new(UtcTimeStamp.Now - 1, UtcTimeStamp.Now + 100) { moduleID = id, tabName = name, moduleType = moduleType };
}
