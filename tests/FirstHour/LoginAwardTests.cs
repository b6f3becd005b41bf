/*
 * Checks two calendars of login gifts: the popup that pays once a day, and the weekly sign-in with
 * make-up days and a pool of gold. ComeOn moves the clock to a weekday and logs in again, while
 * Open jumps to a page from home. TakeReward has to follow each paid step, since its popup covers
 * the page. The gold sums build on one balance read at the start, so the steps of the sign-in test
 * depend on their order.
 */
using Engine;
using Game;
using GameMessages;
using Day = Game.Login7DayAwardItem.Day;

namespace Tests;

public class LoginAwardTests : LobbyTest
{
    /// <summary>
    /// Number of the sign-in message, used to make the servers refuse it.
    /// </summary>
    const int c_Sign = 31011;

    /// <summary>At noon of the servers' time zone.</summary>
    void ComeOn(DayOfWeek day)
    {
        // The search starts tomorrow, so the clock moves forward by one to seven days: asking for
        // Monday on a Monday leads to the next one.
        DateTime next = Clock.Utc().Date.AddDays(1);
        while (next.DayOfWeek != day) next = next.AddDays(1);
        Date = next.AddHours(4);
        Restart();
        EnterLobby();
    }

    T Open<T>(OpenModuleType module) where T : Component
    {
        Lobby.GoHome(true);
        JumpModuleManager.Inst!.RequestAndJump(module);
        Until("it is open", static () => OnTop<T>() != null);
        Wait(.5);
        return OnTop<T>()!;
    }

    void TakeReward()
    {
        Until("the reward is shown", static () => OnTop<CommonRewardPopupUI>() != null);
        Press("OK");
        Wait(2);
    }

    [Fact]
    public void A_login_award_comes_once_a_day_and_a_new_day_brings_the_next_to_the_open_popup()
    {
        EnterLobby();
        LoginAwardUI popup = Open<LoginAwardUI>(OpenModuleType.LoginAward);
        int diamonds = LocalPlayerDatabase.PlayerInfo!.diamonds;
        Assert.Equal([true, true, false], popup.m_ItemList.Take(3).Select(static day => day.m_Mask.Active));
        // Called twice without waiting, but the ten diamonds below allow for a single payment.
        popup.ReceiveAward();
        popup.ReceiveAward();
        TakeReward();
        Assert.Equal(diamonds + 10, LocalPlayerDatabase.PlayerInfo.diamonds);
        Assert.DoesNotContain(popup.m_ItemList, static day => day.m_Button.Active);

        // The popup stays open while the date moves, so it has to notice the new day without being
        // opened again.
        Date = Clock.Utc().AddDays(1);
        Until("the fourth day is offered", () => popup.m_ItemList[3].m_Button.Active);
    }

    [Fact]
    public void Who_has_the_last_days_skin_already_sees_what_comes_in_its_place()
    {
        EnterLobby();
        ChangeAccount(static me =>
        {
            // Six awards taken make the seventh day the next one, whose skin is granted here in
            // advance.
            me.loginAwards = 6;
            me.GrantSkin(10501);
        });
        Open<LoginAwardUI>(OpenModuleType.LoginAward).ReceiveAward();
        Until("the reward is shown", static () => OnTop<CommonRewardPopupUI>()?.AllItems.Count == 1);
        Assert.Equal("已拥有，自动换成\n万能碎片x5", OnTop<CommonRewardPopupUI>()!.AllItems[0].Owner.Get<DropItemUI>()!.m_ItemExchange!.Value);
    }

    [Fact]
    public void The_sign_in_greets_offers_today_then_a_missed_day_and_pays_its_pool_at_the_weekend()
    {
        EnterLobby();
        ComeOn(DayOfWeek.Monday);
        ComeOn(DayOfWeek.Saturday);
        // Other greetings may come first, so whatever else is on top is closed until the sign-in
        // appears.
        Until("it greets", () =>
        {
            if (Lobby.Top != null && OnTop<Login7DayAwardUI>() == null) Lobby.GoBack();
            return OnTop<Login7DayAwardUI>() != null;
        });
        Login7DayAwardUI popup = OnTop<Login7DayAwardUI>()!;
        int gold = Gold;

        // A day that the servers refuse stays open.
        Servers.Faults[c_Sign] = new Backend.Fault(Backend.FaultKind.Refuse, Code: 1234);
        Press("SignToday");
        Wait(1);
        Servers.Faults.Clear();
        Press("SignToday");
        TakeReward();
        Press("MakeUp");
        Press("Sure");
        TakeReward();
        // Monday was made up and Saturday signed. Tuesday is now the one missed day on offer, and
        // the days after it wait their turn.
        Assert.Equal([Day.MadeUp, Day.MakeUp, Day.Ahead, Day.Ahead, Day.Ahead, Day.Signed, Day.Ahead], popup.m_Login7DayAwardItems.Select(static day => day.m_State.State));
        // The make-up costs 200 and the two rewards bring 200, so the gold is back where it was,
        // while the two signatures have put 200 into the pool.
        Assert.Equal((gold - 200 + 200, 200), (Gold, popup.m_UINumberGrowText.ParseText()));

        Press("PoolReady");
        Assert.Equal(LoginAward7DayMessageBox.Question.Warning, popup.m_LoginAward7DayMessageBox.m_TipsItem.State);
        Press("Sure");
        TakeReward();
        Assert.Equal((gold + 200, Login7DayAwardUI.WeekendState.PoolTaken), (Gold, popup.m_WeekendSt.State));

        // What a later signature would have added to the pool comes with it.
        Press("MakeUp");
        Press("Sure");
        TakeReward();
        // Starting from gold + 200 after the pool, the make-up costs 200 and brings 100, the share
        // that can no longer go into the pool.
        Assert.Equal(gold + 200 - 200 + 100, Gold);
    }
}
