/*
 * Covers three pages that the hall opens by module: timed tasks, exchanges of items and collected
 * words. The tests first give the account the deeds or items they need, then open the page with
 * InHall and act on its rows. They compare the reward, the account and the row, and for exchanges
 * and the daily word also the red point in ModuleStatusTip. Take has to close the reward before
 * the page can be used further.
 */
using Backend;
using Game;
using GameMessages;

namespace Tests;

/// <summary>The hall's tasks, exchanges and words.</summary>
public class HallEventTests() : FestivalTest("SpringActivity")
{
    [Fact]
    public void A_task_that_is_done_comes_first_pays_once_and_goes_last()
    {
        EnterLobby();
        // Seven matches are more than the task needs, and the label still has to stop at 5/5.
        ChangeAccount(static me => me.Did(Deed.Match, 7));
        TimeLimitedTaskActivityUI page = InHall<TimeLimitedTaskActivityUI>(OpenModuleType.TimeLimitedTask);
        List<TimeLimitedTaskItem> rows = page.m_RewardList.GetAllBelow<TimeLimitedTaskItem>();
        Assert.Equal("完成5/5场比赛", rows[1].m_Target.Value);
        Assert.Contains(rows, static row => row.m_Target.Value == "登录1/5天" && row.m_Buttons.ActiveObject!.Name == "Underway");
        int gold = Gold;

        Press("GetTask", rows[1].Owner);

        Assert.Equal([1, 10], Take());
        // The rows were fetched before the claim and are not fetched again, so the last of these
        // same components must now show the finished task.
        Assert.Equal((gold + 400, "完成5/5场比赛", 2), (Gold, rows[^1].m_Target.Value, rows[^1].m_Buttons.State));
    }

    [Fact]
    public void An_exchange_asks_how_often_and_a_reminder_lights_the_hall_only_while_it_can_be_made()
    {
        EnterLobby();
        ChangeAccount(static me => me.Grant([Luck.Item(210001, 1), Luck.Item(210002, 4)]));
        ExchangeTaskActivityUI page = InHall<ExchangeTaskActivityUI>(OpenModuleType.ExchangeTask);
        ExchangeTaskItem row = page.m_RewardList.GetAllBelow<ExchangeTaskItem>()[1];
        bool IsLit() => ModuleStatusTip.Inst!.GetRedPoint(ModuleType.EXCHANGE_TASK, page.m_moduleID);
        // The exchange can already be made here, but without the reminder the hall stays dark.
        Assert.False(IsLit());
        Press("RemindCheck", row.Owner);
        Until("the reminder is on", () => IsLit() && row.m_RemindCheck.IsOn);
        int pieces = Me.Amount(Account.UniversalPieces);

        Press("Exchange", row.Owner);
        Press("MaxBtn");
        Press("Ok", Top<ExchangePannel>().Owner);
        Take();

        // The largest count is two exchanges, which bring 8 pieces. What is left does not suffice
        // for a third, so the red point has to go out although the reminder is still on.
        Assert.Equal((pieces + 8, "已兑换 2/10", 1), (Me.Amount(Account.UniversalPieces), row.m_ExchangeTimes.Value, row.m_Buttons.State));
        Until("the red point is gone", () => !IsLit());

        Later(hours: 7 * 24);
        EnterLobby();
        // The reminder is not pressed again: it has to be remembered from last week, and new items
        // alone light the hall.
        ChangeAccount(static me => me.Grant([Luck.Item(210001, 2), Luck.Item(210002, 2)]));
        ModuleStatusTip.Inst!.RefreshStatus();
        Until("next week's exchange is told of", IsLit);
    }

    [Fact]
    public void A_set_of_words_is_spent_for_its_reward_and_the_daily_word_comes_once()
    {
        EnterLobby();
        // Spending all that is held of this one word leaves only the middle row complete.
        ChangeAccount(static me => me.Spend(210003, me.Amount(210003)));
        SpringActivityUI page = InHall<SpringActivityUI>(OpenModuleType.SpringActivity);
        Assert.Equal([SpringActivityUI.Exchange.Lacking, SpringActivityUI.Exchange.Complete, SpringActivityUI.Exchange.Lacking],
            page.m_WordRows.Select(static row => row.button.State));

        Press("Exchange", page.m_WordRows[1].button.m_Widget.Owner);

        Assert.Equal([Account.UniversalPieces], Take());
        // Held and needed: two of each word remain after the exchange, and one is needed for the
        // next.
        Assert.Equal(["2/1", "2/1"], page.m_WordRows[1].items.Select(static slot => slot.m_Count.Value));

        Lobby.GoHome(true);
        // The same page class serves this module too, but here it has the daily button, which may
        // be null otherwise.
        page = InHall<SpringActivityUI>(OpenModuleType.DailyCollectWord);
        Press("CollectDaily");
        Assert.Equal(3, Take().Length);
        Assert.Equal((SpringActivityUI.Daily.Collected, false), (page.m_DailyButton!.State, ModuleStatusTip.Inst!.GetRedPoint(ModuleType.DAILY_COLLECT_WORD, 0)));
    }

    [Fact]
    public void Other_words_are_collected_the_second_time()
    {
        // The plain stage comes second on purpose: the item table is static, so the icon has to
        // change back as well as forth.
        foreach ((string stage, string words, string picture) in ((string, string, string)[])[("SpringActivity:2", "母爱如水", "word-1_p"),
            ("SpringActivity", "糖果乐园", "word-1")])
        {
            TurnTo(stage);
            EnterLobby();
            SpringActivityUI page = InHall<SpringActivityUI>(OpenModuleType.SpringActivity);
            Assert.Equal(words, string.Concat(page.m_WordRows[0].items.Select(static slot => slot.m_Word.Value)));
            Assert.Equal(picture, LocalResources.DropItemTable.Get(Words.FirstWord).Icon);
        }
    }
}
