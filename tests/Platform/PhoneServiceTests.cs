/*
 * Plays the game against a simulated phone and backend, on the channel MI, to test adverts,
 * reminders and customer service. A test enters the lobby, presses named buttons and lets time
 * pass with Wait, Step or Until, because answers arrive only in later steps. PlayerInfo and
 * BoxListInfo are the game's own copies of the account, while ChangeAccount reaches the account in
 * the backend, so several tests compare both sides. Reminders are read from the phone's list of
 * alarms.
 */
using Backend;
using Engine;
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Tests;

/// <summary>Adverts, reminders and the customer service, on the phone of a shop that has them all.</summary>
public class PhoneServiceTests() : PlayingTest(new Scenario { Channel = "MI" })
{
    // Asked for anew at each use, so it also gives the right phone after a restart.
    static SimulatedPhone Phone => SimulatedPhone.TurnOn()!;

    [Fact]
    public void A_bottle_comes_at_the_second_visit_and_opens_only_for_a_whole_advert()
    {
        (BottleAdButton.m_LobbyCount, BottleAdButton.m_LastTime) = (0, null);
        // Both counters were just reset because they are static, so this is the first visit,
        // without a bottle, and the next EnterLobby is the second.
        EnterLobby();
        Assert.False(Lobby.Owner.GetBelow<BottleAdButton>()!.m_Button.Active);
        EnterLobby();
        // In a season's last week this stands near the bottle.
        Lobby.Owner.GetBelow<PTokenIconNew>()!.m_ExpirePromptTips.SetActive(true);
        Looks.AssertRight(Lobby.Owner, Device, () => Wait(.2));
        int gold = PlayerInfo!.gold;
        Press("Bottle");
        Press("OpenBottle");
        Press("PhoneSkip");
        Wait(1);
        // A skipped advert pays nothing and leaves the dialog open, so the same button can be
        // pressed again.
        Assert.Equal((gold, true), (PlayerInfo.gold, Lobby.Top!.Owner.Get<BottleAdUI>() != null));

        Press("OpenBottle");
        WatchAdvert();
        Until("the chest opens", static () => Lobby.IsCurrentPage<BoxOpenUI>());
        Lobby.GoBack();
        Press("OK");
        // The day's count is in the box list, which has to be fetched again before it can be
        // checked.
        RefreshBoxList();
        Wait(1);
        // The gold is compared with the amount before the skipped advert, so exactly one reward of
        // 200 has been paid.
        Assert.Equal((gold + 200, 2), (PlayerInfo.gold, BoxListInfo!.bottleCntTdy));
        Assert.False(Lobby.Owner.GetBelow<BottleAdButton>()!.m_Button.Active);
    }

    [Fact]
    public void Adverts_pay_in_the_store_and_shorten_a_chests_wait()
    {
        EnterLobby();
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.DirectStore, subModule: 3);
        Wait(2);
        int diamonds = PlayerInfo!.diamonds;
        Press(Lobby.Owner.GetBelow<RandomGoodsItem>()!.Owner);
        WatchAdvert();
        Press("OK");
        // In the backend the item is sold and the diamonds are as before, so the advert was the
        // whole price.
        ChangeAccount(me => Assert.Equal((true, diamonds), (me.shelf.items[0].sold, me.info.diamonds)));

        Lobby.GoHome(true);
        BoxItemInfo chest = BoxListInfo!.boxList.First(static chest => chest.Unlocking);
        int end = chest.cdEndTimestamp;
        BoxUnLockUI dialog = UILobby.Show<BoxUnLockUI>(Templates.Find(nameof(BoxUnLockUI)))!;
        dialog.SetInfo(LocalResources.BoxTable.Get(chest.boxID), chest, null, false);
        Assert.True(dialog.m_AdButton.Active && dialog.m_ThreeHourLabel.Active);
        dialog.OnAd();
        WatchAdvert();
        // The condition reads the chest object found above, so it holds only if the new end time
        // is written into that same object.
        Until("three hours are saved", () => chest.cdEndTimestamp == end - 3 * UtcTimeStamp.HOURSECOND);
    }

    [Fact]
    public void A_real_prize_asks_where_to_send_it_before_its_advert()
    {
        const int RealPrize = 622001;
        EnterLobby();
        int coins = 0;
        // The coins are there so that a wrong charge would show; the amount is read back after the
        // grant, as the account may have held some before.
        ChangeAccount(me =>
        {
            me.Grant(PriceType.LuckyCoins, 500);
            coins = me.Amount(PriceType.LuckyCoins);
        });
        CommonStoreUI store = UILobby.Show<CommonStoreUI>(Templates.Find(nameof(CommonStoreUI)))!;
        store.Init(CommonStoreType.Lottory, 500, -1, 1);
        Wait(1);
        CommonGoodsItem card = store.Owner.GetAllBelow<CommonGoodsItem>().Single(static card => card.Goods.id == RealPrize);
        // The price has to change before the click, which decides by it how the prize is paid for.
        card.Goods.priceType = PriceType.Advert;
        card.OnClickBuy();
        Wait(.5);
        Press("BuyBtn");
        Wait(.5);
        RewardAddressUI form = Lobby.Top!.Owner.Get<RewardAddressUI>()!;
        form.m_SenderField.Value = "小橙";
        form.m_PhoneField.Value = "13800000000";
        form.m_AddressField.Value = "糖果路1号";
        form.m_QQField.Value = "10001";
        form.OnButtonClick();
        Wait(1);
        // With the address sent but no advert watched, nothing has been taken from the account.
        ChangeAccount(me => Assert.Equal(coins, me.Amount(PriceType.LuckyCoins)));
        WatchAdvert();
        // The prize counts as bought only after the advert, when its stock has dropped to 0.
        Until("it was bought", () => card.Goods.stock == 0);
    }

    [Fact]
    public void An_advert_brings_experience_for_the_season_pass_while_the_days_offers_last()
    {
        EnterLobby();
        int exp = PlayerInfo!.pTokenExp;
        JumpModuleManager.Inst!.RequestAndJump(OpenModuleType.PTokenPanelNew);
        Until("the pass is open", static () => Lobby.IsCurrentPage<PTokenPanelNew>());
        for (int i = 1; i <= 5; i++)
        {
            Wait(1);
            Press("Advert");
            Press("Watch");
            WatchAdvert();
            // Each advert adds 30, so after the third the total is exp + 90. Waiting here keeps
            // the next round from starting before the reward is in.
            Until("the experience has come", () => PlayerInfo.pTokenExp == exp + 30 * i);
        }
        Until("nothing more is offered", static () => !PTokenPanelNew.Inst!.m_Advert.Active);
        // Five times 30 is 150, and the backend must agree with what the game shows.
        ChangeAccount(me => Assert.Equal(exp + 150, me.info.pTokenExp));
    }

    [Fact]
    public void An_advert_after_a_match_brings_diamonds()
    {
        EnterLobby();
        int diamonds = PlayerInfo!.diamonds;
        ScreenStage stage = ScreenStage.Show("InGameTimeOverUI", null);
        // The screen is not there at once, so pressing its button has to wait.
        Until("the results are there", () => stage.Screen != null);
        Press("AdDiamondButton");
        WatchAdvert();
        // The diamonds and the day's count for this award both have to arrive; either alone does
        // not end the wait.
        Until("the diamonds have come", () => PlayerInfo.diamonds == diamonds + 5 && getAdAwardItem(2)!.tdyDlgShowTimes == 4);
        Assert.NotNull(Lobby.Top!.Owner.Get<CommonRewardPopupUI>());
    }

    // The expected text is id@hour, counted from today's midnight: 37 and 43 are 13 and 19 o'clock
    // tomorrow. The ids are 110 and 120 plus the days. At 12:30 both hours lie ahead, at 15:30
    // only 19 is left and takes the first id, and at 20:30 both move to tomorrow, as they do once
    // the award is received.
    [Theory]
    [InlineData(12, 3, false, "113@13 123@19")]
    [InlineData(15, 3, false, "113@19")]
    [InlineData(20, 3, false, "113@37 123@43")]
    [InlineData(12, 6, true, "116@37 126@43")]
    [InlineData(12, 7, true, "")]
    [InlineData(12, 1, false, "")]
    public void The_login_award_is_recalled_at_its_hours(int hour, int days, bool received, string expected)
    {
        // The hours of the cases are eight ahead of UTC, so 12 becomes 04:30 UTC. An hour below 8
        // would make DateTime throw.
        Date = new DateTime(2026, 2, 9, hour - 8, 30, 0, DateTimeKind.Utc);
        EnterLobby();
        // Set after entering the lobby, so that the reminders are made from this value.
        LocalPlayerDatabase.LoginAwardInfo = new() { loginCount = days, isReceive = received };
        Root.Add<CustomNotificationManager>().RegisterBoxNotification();
        // The range keeps the award's reminders and leaves out the one with id 128. Rounding to
        // whole hours allows for small differences in time.
        Assert.Equal(expected, string.Join(' ', Phone.Alarms.Where(static alarm => alarm.id is >= 110 and < 128)
            .Select(static alarm => $"{alarm.id}@{Math.Round((UtcTimeStamp.GetDate((int)alarm.due) - UtcTimeStamp.NowDateTime.Date).TotalHours)}")));
    }

    [Fact]
    public void Reminders_wait_while_the_player_is_away_and_one_that_was_missed_shows_at_the_next_start()
    {
        EnterLobby();
        Root.Add<CustomNotificationManager>();
        Step();
        Application.Pause(true);
        // The filter drops the ids from 104 to 127, among them those of the login award, which
        // have a test of their own.
        Assert.Equal([1, 100, 101, 128], Phone.Alarms.Select(static alarm => alarm.id).Where(static id => id is < 104 or 128));
        Application.Pause(false);
        // Back in the game only the daily reminder stays; Single throws if there is any other.
        Assert.Equal((1, UtcTimeStamp.DAYSECOND), Phone.Alarms.Select(static alarm => (alarm.id, (int)alarm.interval)).Single());

        DeviceLocalNotification.SendNotification(99, 60, "title", "the chest is ready");
        // Two minutes pass the reminder's 60 seconds, so it is already due when the game starts
        // again.
        Date = Clock.Utc().AddMinutes(2);
        // Checked while the game is off: ending it sets alarm 128 just as pausing does.
        Restart(whileOff: static () => Assert.Contains(Phone.Alarms, static alarm => alarm.id == 128));
        Step(2);
        Assert.Equal("the chest is ready", Phone.Owner.GetBelow<PhoneNotificationUI>()!.m_Message.Value);
    }

    [Fact]
    public void A_reminder_takes_no_code_away()
    {
        EnterLobby();
        DeviceLocalNotification.SendNotification(99, 5, "title", "the chest is ready");
        SimulatedPhone.Receive("1234");
        Wait(10);
        // The reminder was due after 5 seconds, yet after 10 the code still shows: the reminder
        // waits its turn instead of replacing it.
        Assert.Equal("1234", Shown());
        Until("the reminder follows", static () => Shown() == "the chest is ready");

        static string? Shown() => Phone.Owner.GetBelow<PhoneNotificationUI>()?.m_Message.Value;
    }

    [Fact]
    public void An_answer_of_the_customer_service_is_marked_until_it_is_read()
    {
        EnterLobby();
        Press("MenuButton");
        Press("CustomerService");
        Press("Ok");
        Press("AskPassword");
        // The chat is left before the answer comes; an answer that arrives while it is open would
        // not show the red point.
        Lobby.GoBack();
        Wait(3);
        // The icon may be inside a closed menu, so inactive objects are searched too.
        CustomerServiceIcon icon = Lobby.Owner.GetBelow<CustomerServiceIcon>(inactiveToo: true)!;
        Assert.True(icon.m_RedPoint!.ActiveSelf);
        ZhiChiSdkAdapter.OpenChatView();
        Assert.False(icon.m_RedPoint.ActiveSelf);
        // Marks an answer as new by hand, to check that opening the chat through the icon clears
        // the mark as well.
        ZhiChiCallback.Instance!.UpdateState(true);
        icon.OnClick();
        Assert.False(icon.HasNews, "the menu's point goes with the entry's");
        Assert.Contains("验证码", Phone.Owner.Get<SimulatedHelpDesk>()!.Lines[^1].Text);

        ZhiChiCallback.Instance.UpdateState(true);
        DoTouristLogin("the next one at this machine");
        Until("somebody else is in", () => !icon.HasNews);
        // A single line means that the next player starts a conversation of his own and does not
        // see the earlier one.
        Assert.Single(Phone.Owner.Get<SimulatedHelpDesk>()!.Lines);
    }

    [Fact]
    public void Memberships_are_asked_for_together_and_only_with_a_ticket()
    {
        EnterLobby();
        // In the simulated data a role id divisible by 4 belongs to a member; 5, asked for below,
        // does not.
        uint member = People.RoleIDs.First(static id => id % 4 == 0);
        List<bool?> heard = [];
        BlueDiamondManager.Inst!.Acquire(member, Hear);
        (VArizaToDll.m_Openid, VArizaToDll.m_Openkey) = ("me", "key");
        BlueDiamondManager.Inst.Acquire(member, Hear);
        BlueDiamondManager.Inst.Acquire(member, Hear);
        BlueDiamondManager.Inst.Acquire(5, Hear);
        Wait(1);
        (VArizaToDll.m_Openid, VArizaToDll.m_Openkey) = ("", "");
        // The nulls are the call made without a ticket and role 5, for which there is no
        // information. Role 5 was asked for last but is heard before the two calls for the member,
        // which are answered together later.
        Assert.Equal([null, null, true, true], heard);

        void Hear(BlueVipInfo? info) => heard.Add(info?.isVip);
    }
}
