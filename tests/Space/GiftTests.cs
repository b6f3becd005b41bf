/*
 * Sends gifts between players and checks diamonds, charm, ranks, awards and the boxes that great
 * gifts leave, on screen and in the servers' records. Most tests set the scene with Give, which
 * acts as another player by request, and then visit a space or wait for the news to reach an open
 * one; Choose walks through the sending dialogs instead. Gift numbers are the keys of
 * LocalResources.GiftTable. Tests of arriving news differ in their start: some begin with
 * StartGameWithNews, others call RefreshStatus or raise the event themselves.
 */
using Backend;
using Engine;
using Game;
using GameMessages;
using LightUI;
using static Game.LocalPlayerDatabase;
using static Game.MySpaceGiftValueAwardUI;

namespace Tests;

/// <summary>Gifts go from one space to another.</summary>
public class GiftTests : SpaceTest
{
    /// <summary>
    /// The tests lean on what these are worth: a rose raises charm by 1 and a lollipop by 2, while
    /// the ring is great enough for a ribbon and a box.
    /// </summary>
    const int c_Rose = 1, c_Lollipop = 2, c_Ring = 9;

    static MySpaceGiftUI Gifts => Tab<MySpaceGiftUI>();

    /// <summary>The gift that has arrived and is being shown.</summary>
    static MySpaceShowGiftInfoItem? Arrived => Lobby.CurrentPopup()?.Owner.Get<MySpaceShowGiftInfoItem>();
    /// <summary>
    /// Throws when no popup is open. A popup without a T gives null in spite of the return type,
    /// which fails at first use.
    /// </summary>
    static T Popup<T>() where T : Component => Lobby.CurrentPopup()!.Owner.Get<T>()!;

    [Fact]
    public void Owned_gifts_go_first_the_rest_costs_diamonds_and_the_receiver_has_them_for_good()
    {
        EnterLobby();
        uint friend = AddPlayer("邻居");
        int diamonds = PlayerInfo!.diamonds;
        Visit(friend, SpaceTab.Gifts);
        Assert.Equal((true, false, 2), (Gifts.m_EmptyTips.Active, Gifts.m_ShopBtn.Active, Tab<MySpaceGiftWindowUI>().m_TurnButton.CurrentNum));
        Choose(c_Lollipop);
        var send = Popup<MySpaceSendGiftUI>();
        // The player owns three lollipops, so the single one that is preset costs nothing.
        Assert.Equal(("3", "0"), (send.m_HadGiftNumText.Value, send.m_NeedDiamondsText.Value));
        // Count3 stands for ten: three are owned and the other seven cost 20 diamonds each, which
        // makes 140.
        Press("Count3");
        Assert.Equal("140", send.m_NeedDiamondsText.Value);
        Assert.Null(Lobby.EnterButton);
        Press("Send");
        Until("the gift is acted out", () => send.Owner.GetBelow<MySpaceGiftShowSendGiftResultUI>()?.m_GrowNum.Value == "20");
        Settle();
        // The owned ones are used up, so the same ten now cost 10 × 20 = 200 and the line about
        // owned gifts is hidden.
        Assert.Equal((diamonds - 140, "200", false), (PlayerInfo.diamonds, send.m_NeedDiamondsText.Value, send.m_HadGiftNumObj.Active));
        // Ten lollipops at 2 charm each make 20, which lies between 10 and 100 and is therefore
        // level 1.
        Assert.Equal(("20", "1", LocalDataCenter.MyRoleID), (Gifts.m_CharmValueText.Value, Gifts.m_CharmLevelText.Value, Gifts.m_WeekRankItem[0].m_RoleID));
        Assert.Equal("x10", Assert.Single(Gifts.m_OtherSpaceGiftNews.Owner.GetAllBelow<MySpaceShowGiftInfoItem>()).m_GiftNum!.Value);

        // Now each costs diamonds, so the button that is still under the pointer asks first.
        Press("Send");
        Settle();
        // The second press may only open the question; paying before the answer would show here.
        Assert.Equal(diamonds - 140, PlayerInfo.diamonds);
        Assert.Contains("200", Popup<CommonConfirm>().m_Content.Value, StringComparison.Ordinal);
        Press("No");
        Settle();

        // 99 of them are more than the player can pay.
        ChangeAccount(static me => me.info.diamonds = 100);
        // The account was changed on the servers, so the client has to fetch the new balance
        // before it can judge 99 × 20 = 1980 against 100.
        RefreshAssetsInfo();
        Press("Count6");
        Settle();
        Press("Send");
        Settle();
        // Something else now lies on top of the sending dialog, so the gift was stopped and the
        // dialog is still there beneath.
        Assert.NotSame(send.Owner, Lobby.CurrentPopup()!.Owner);

        Restart();
        EnterLobby();
        // Asked as the receiver after a restart, the record must hold the ten that were sent once
        // and nothing of the two later attempts.
        GiftRecord kept = Assert.Single(AskAs(friend, new HttpRequestMyGiftDeoptList { requestRoleID = friend, end = 5 }).giftDeoptList);
        Assert.Equal((c_Lollipop, 10), (kept.giftID, kept.giftNum));
    }

    [Fact]
    public void Each_gift_raises_the_charm_that_is_shown()
    {
        EnterLobby();
        Visit(AddPlayer("邻居"), SpaceTab.Gifts);
        Choose(c_Lollipop);
        // The dialog stays open between the presses. The three owned lollipops pay for just these
        // three; a fourth would cost diamonds and meet the question instead.
        foreach (string charm in new[] { "2", "4", "6" })
        {
            Press("Send");
            Settle();
            Assert.Equal(charm, Gifts.m_CharmValueText.Value);
        }
    }

    [Fact]
    public void A_gift_arrives_in_the_lobby_and_its_giver_is_thanked_once_by_letter()
    {
        EnterLobby();
        // The tag in the name has to appear as plain letters, here and in the assertion below, and
        // not be taken for markup.
        uint friend = AddPlayer("<b>邻居");
        Give(friend, LocalDataCenter.MyRoleID, c_Rose, 3);
        Until("it is shown", static () => Arrived != null);
        Assert.Equal(("<b>邻居", "x3"), (Arrived!.m_Giver!.m_AccountNameText!.Value, Arrived.m_GiftNum!.Value));
        Until("it is over", static () => Arrived == null);

        Press("Portrait");
        Press("TabGifts");
        Settle();
        Assert.True(Gifts.m_CharmUpArrow.Active);
        // The list's own binder also has the giver's head below it, so it is excluded; otherwise
        // it could be taken in place of the row.
        UIDataBinder row = Gifts.m_MySpaceGiftNews.Owner.GetAllBelow<UIDataBinder>()
            .First(row => row.Owner.GetBelow<HeadItem>()?.m_RoleID == friend && row != Gifts.m_MySpaceGiftNews);
        Press(row, "ThanksBtn");
        InputField note = Lobby.CurrentPopup()!.Owner.GetBelow<InputField>()!;
        Assert.Equal(LocalResources.GiftTable.Get(c_Rose).ThankWords, note.Value);
        note.Value = "改天一起玩";
        // Another comes while the player writes, and stands above it.
        Give(AddPlayer("同学"), LocalDataCenter.MyRoleID, c_Rose);
        ModuleStatusTip.Inst!.RefreshStatus();
        // The new gift pushes the friend's row down one place. The open letter must stay with its
        // giver and not with the position at which it was opened.
        Settle();
        Press("ThankBtn");
        Settle();
        Assert.Null(Lobby.CurrentPopup());
        // A row that still has its ThanksBtn has not been thanked, so these are the givers who
        // wait, newest first.
        MySpaceShowGiftInfoItem[] waiting = [.. Gifts.m_MySpaceGiftNews.Owner.GetAllBelow<Button>().Where(static button => button.Owner.Name == "ThanksBtn")
            .Select(static button => button.Owner.GetAbove<UIDataBinder>()!.Owner.GetBelow<MySpaceShowGiftInfoItem>()!)];
        Assert.Equal("同学", waiting[0].m_Giver!.m_AccountNameText!.Value);
        Assert.DoesNotContain(waiting, gift => gift.m_Giver!.m_RoleID == friend);
        Assert.Single(Servers.World.Account(friend)!.mails, static mail => mail.content.StartsWith("改天一起玩", StringComparison.Ordinal));
        // Positions count from 0 with the newest first: the classmate's gift is at 0, the thanked
        // one at 1.
        Assert.Equal(1, AskAs(friend, new HttpRequestGiftNews { requestRoleID = LocalDataCenter.MyRoleID, start = 1, end = 1 }).giftNews[0].thanks);
    }

    [Fact]
    public void Who_reads_the_news_keeps_the_place_when_a_gift_arrives()
    {
        OpenSpace("TabGifts");
        UIDataScrollView news = Gifts.m_MySpaceGiftNews.Owner.GetBelow<UIDataScrollView>()!;
        news.m_ScrollRect.Scrolled = 200;
        // A refresh that brings nothing new must not move the list by itself.
        ModuleStatusTip.OnModuleStatusRefreshed.Raise();
        Settle();
        Assert.Equal(200, news.m_ScrollRect.Scrolled, 1f);

        int read = FirstInView();
        uint friend = AddPlayer("邻居");
        Give(friend, LocalDataCenter.MyRoleID, c_Rose);
        ModuleStatusTip.Inst!.RefreshStatus();
        Settle();
        // The row is compared, not the distance scrolled: a gift added on top shifts what lies
        // below it, so the offset may change while the reader's row stays.
        Assert.Equal(read, FirstInView());
        news.ResetContentPosition();
        Settle();
        Assert.Equal(friend, news.Owner.GetBelow<HeadItem>()!.m_RoleID);

        // The time of the gift names the row, because its index grows by one when another is put
        // above it.
        int FirstInView() => ((CommonDataCollection)news.Args[news.FirstIndexInView].val!).Get<GiftRecord>("giftInfo").time;
    }

    [Fact]
    public void A_computer_that_has_played_no_gift_yet_plays_the_last_few()
    {
        EnterLobby();
        uint host = AddPlayer("主人"), guest = AddPlayer("客人");
        // Each gift has its own number of roses, so the numbers returned tell which gifts were
        // chosen and in what order.
        for (int count = 1; count <= 7; count++) Give(guest, host, c_Rose, count);
        // Zero means that nothing was played yet and limits the answer to the last five of seven.
        // Any later time, even 1, asks for everything since then.
        Assert.Equal([3, 4, 5, 6, 7], ToPlay(0));
        Assert.Equal([1, 2, 3, 4, 5, 6, 7], ToPlay(1));

        IEnumerable<int> ToPlay(int since) =>
            AskAs(host, new HttpRequestBeInvitedStatus { lastMyGiftTime = since }).myGifts.Select(static gift => gift.giftNum);
    }

    [Fact]
    public void Arriving_gifts_play_in_turn_and_can_be_skipped()
    {
        EnterLobby();
        Arrive(1, 2, 999, 4);
        // The second arrival must queue behind the first and not replace it; 999 is in no table
        // and is shown under the name for unknown gifts.
        Arrive(5);
        Assert.Equal(1, Arrived?.m_GiftID);
        Until("the second follows", static () => Arrived?.m_GiftID == 2);
        Wait(.4);
        // In haste: the third is still seen.
        Type(Key.Escape);
        Type(Key.Escape);
        Assert.Equal(Localization.MySpaceGiftUnknown, Arrived?.m_GiftName!.Value);
        // A click beside them takes none away.
        Wait(.4);
        PressBeside();
        Assert.Equal(Localization.MySpaceGiftUnknown, Arrived?.m_GiftName!.Value);
        // This drops the whole queue, so gifts 4 and 5, which were still waiting, do not appear
        // either.
        Press("StopGifts");
        Assert.Null(Arrived);

        Lobby.ShowMessageBoxOK("满了", Localization.MsgBoxOK, Localization.MsgBoxTitle);
        Arrive(4);
        // An open message holds the gift back. The second of waiting shows that it is delayed and
        // not merely slow.
        Wait(1);
        Assert.Null(Arrived);
        Type(Key.Return);
        Until("the gift comes after the message", static () => Arrived?.m_GiftID == 4, 3);

        static void Arrive(params int[] gifts) => OnBeInvitedStatusChanged.Raise(new() { myGifts = Array.ConvertAll(gifts, MySpaceGiftReceiveUI.Example) });
    }

    [Fact]
    public void The_carousel_plays_each_gift_once_before_it_starts_over()
    {
        EnterLobby();
        uint host = AddPlayer("主人"), guest = AddPlayer("客人");
        // Each gift is given once, so its number alone shows the order, which runs from the
        // newest, 6, to the oldest.
        for (int gift = 1; gift <= 6; gift++) Give(guest, host, gift);
        Visit(host, SpaceTab.Gifts);
        GiftStage stage = Gifts.m_GiftAniManager.m_GiftItems;
        // Without a pause between the gifts, the round is over in a short time.
        Gifts.m_GiftAniManager.m_AnimationTime = 0;
        List<int> played = [];
        Until("a round is over", () =>
        {
            // Looks at the stage on each check and notes changes only. The default of the empty
            // list is 0, so a stage that shows nothing yet is not counted.
            if (played.LastOrDefault() != stage.State) played.Add(stage.State);
            // Eight entries are a full round of six and two more, enough to see it start over in
            // the same order.
            return played.Count == 8;
        });
        Assert.Equal([6, 5, 4, 3, 2, 1, 6, 5], played);

        Gifts.m_GiftAniManager.StopAnimation(true);
        GiftItemCtrl slot = stage.SlotOf(LocalResources.GiftTable.Get(5))!;
        Assert.NotNull(slot.m_Item);
        // A stopped stage still holds the loaded animation for a while; it has to be released
        // within 11 seconds.
        Until("its animation is let go", () => slot.m_Item == null, 11);
    }

    [Fact]
    public void The_first_gift_of_all_is_played_on_the_stage_that_has_waited_for_it()
    {
        StartGameWithNews();
        // Emptied before the page is opened, so the stage starts with nothing and must begin by
        // itself when the gift comes.
        ChangeAccount(static me => me.space.gifts.Clear());
        Press("Portrait");
        Press("TabGifts");
        Press("PreButton");
        Until("the stage waits", static () => Gifts.m_GiftAniManager.m_Empty.Active);
        Give(AddPlayer("客人"), MyID, c_Rose);
        Until("it is played", static () => Gifts.m_GiftAniManager.m_GiftItems.State != 0);
    }

    [Fact]
    public void The_wall_marks_what_is_new_until_it_was_seen_and_leads_to_the_givers()
    {
        StartGameWithNews();
        Press("Portrait");
        Press("TabGifts");
        Settle();
        // On the first opening nothing has been seen, so each tile is marked; leaving and
        // returning must clear the marks.
        Assert.All(OpenWall(), static item => Assert.True(item.m_NewTips.Active));
        Press("PreButton");
        Settle();
        List<MySpaceGiftDeoptListItem> wall = OpenWall();
        Assert.NotEmpty(wall);
        Assert.All(wall, static item => Assert.False(item.m_NewTips.Active));

        Press("PreButton");
        Settle();
        // The wall is closed at this point, so the ring is marked when it is next opened.
        Bring(c_Ring);
        Assert.Equal([c_Ring], OpenWall().Where(static item => item.m_NewTips.Active).Select(static item => item.m_GiftID));
        Bring(c_Ring + 1);
        // Read without opening again: this gift came while the wall was in view, so it joins in
        // front and the ring keeps its mark.
        wall = Gifts.Owner.GetAllBelow<MySpaceGiftDeoptListItem>();
        Assert.Equal([c_Ring + 1, c_Ring], wall.Where(static item => item.m_NewTips.Active).Select(static item => item.m_GiftID));

        Press(wall[0].Owner.Name, Gifts.Owner);
        Settle();
        List<MySpaceShowGiftInfoItem> history = Lobby.CurrentPopup()!.Owner.GetBelow<UIDataScrollView>()!.Owner.GetAllBelow<MySpaceShowGiftInfoItem>();
        // The tile's number is the sum over its history. The leading x is cut off before parsing,
        // so rows of x2 and x3 belong to a tile of x5.
        Assert.Equal(wall[0].m_GiftNum!.Value, $"x{history.Sum(static row => int.Parse(row.m_GiftNum!.Value[1..]))}");

        List<MySpaceGiftDeoptListItem> OpenWall()
        {
            Press("NextButton");
            Settle();
            return Gifts.Owner.GetAllBelow<MySpaceGiftDeoptListItem>();
        }

        void Bring(int gift)
        {
            // Waits for the news first, then for the showing, and closes that so the next press
            // reaches the page.
            GiveAndHear(gift);
            Until("it is acted out", static () => Arrived != null);
            Lobby.GoBack();
            Settle();
        }
    }

    [Fact]
    public void A_gift_that_a_visitor_adds_stands_among_those_that_were_given()
    {
        EnterLobby();
        ChangeAccount(static me => me.info.diamonds = 100_000);
        RefreshAssetsInfo();
        Visit(Host, SpaceTab.Gifts);
        Press("NextButton");
        Settle();
        UIScrollRect wall = Gifts.m_MySpaceGiftPageUI.m_List.m_ScrollRect;
        wall.Scrolled = 15;
        Press(Gifts.Owner.GetAllBelow<MySpaceGiftDeoptListItem>()[^1].Owner);
        Settle();
        // Remembered so that the loop below can close what sending has piled on top and stop
        // exactly at this list.
        UILobbyElement givers = Lobby.CurrentPopup()!;
        Press("SendGiftBtn");
        Press("Send");
        Settle();
        while (Lobby.CurrentPopup() != givers) Lobby.GoBack();
        Settle();
        // The list was filled before the gift was sent, so it must take in the new giver while it
        // is open.
        Assert.Contains(givers.Owner.GetAllBelow<MySpaceShowGiftInfoItem>(), static row => row.m_Giver?.m_RoleID == LocalDataCenter.MyRoleID);
        Assert.Equal(15, wall.Scrolled, 1f);
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(3, 0, 0)]
    [InlineData(8, 1, 5)]
    [InlineData(9, 2, 1)]
    public void Givers_fill_the_podium_and_then_pages_of_five(int givers, int pages, int rowsOnLastPage)
    {
        EnterLobby();
        uint host = AddPlayer("主人");
        // The i-th guest gives i roses, so the totals are 1 up to the number of givers and tell
        // the ranks apart.
        for (int i = 1; i <= givers; i++) Give(AddPlayer($"客人{i}"), host, c_Rose, i);
        Visit(host, SpaceTab.Gifts);
        Press("RankButton");
        Settle();
        Press("ChipTotal");
        Settle();
        MySpaceGiftTotalRankUI rank = Tab<MySpaceGiftRankUI>().m_TotalRankUI;
        // There are two pages at most here, so one step reaches the last. Where there is no second
        // page the rows must stay as they are.
        rank.m_PageSelector.NextPage();
        Settle();
        Assert.Equal((givers == 0, pages), (rank.m_EmptyTips.Active, rank.m_PageSelector.TotalNum));
        Assert.Equal(Enumerable.Range(1, givers).Reverse().Take(3).Select(static value => $"{value}"),
            rank.m_FirstThreeItem.Where(static slot => slot.Owner.Active).Select(static slot => slot.m_TotalValue.Value));
        Assert.Equal(Enumerable.Range(1, rowsOnLastPage).Reverse().Select(static value => $"{value}"),
            rank.m_Content.GetAllBelow<MySpaceGiftRankUI_ItemTemp>().Select(static row => row.m_TotalValue.Value));
    }

    [Fact]
    public void A_weeks_first_giver_stands_on_the_podium_that_was_open_over_the_weeks_end()
    {
        EnterLobby();
        uint host = AddPlayer("主人"), guest = AddPlayer("客人");
        // Four givers fill the podium and one row, so both parts have something to lose when the
        // week ends.
        for (int i = 1; i <= 4; i++) Give(AddPlayer($"客人{i}"), host, c_Rose, i);
        Visit(host, SpaceTab.Gifts);
        Press("RankButton");
        Settle();
        TurnClockTo(Calendar.Week.endDate + 1);
        Give(guest, host, c_Rose);
        // Nothing is pressed after the clock is turned: the open page has to drop the old week and
        // show the new giver on its own.
        Until("only they stand there", () => Tab<MySpaceGiftRankUI>().m_WeekRankUI.m_FirstThreeItem.Where(static slot => slot.Owner.Active)
            .Select(static slot => slot.m_Giver.m_RoleID).SequenceEqual([guest]));
        Settle();
        Assert.Empty(Tab<MySpaceGiftRankUI>().m_WeekRankUI.m_Content.GetAllBelow<MySpaceGiftRankUI_ItemTemp>());
    }

    [Fact]
    public void A_rose_is_a_flower_for_the_tasks_that_ask_for_one()
    {
        EnterLobby();
        // One gift of two roses must count as two flowers, not as one gift.
        GameHttpManager.Inst!.Send(new HttpRequestSendGift { requestRoleID = AddPlayer("邻居"), giftID = 1, num = 2 }, static _ => { });
        Until("the task counts", () => Me.Run(nameof(Deed)).Count($"{Deed.Flower}") == 2);
    }

    [Fact]
    public void Awards_are_taken_in_order_until_the_next_is_out_of_reach()
    {
        OpenSpace("TabGifts");
        Assert.Equal(("3", true, false), (Gifts.m_CharmLevelText.Value, Gifts.m_ReciveGiftRedPoint.Active, Gifts.m_SendGiftRedPoint.Active));
        Press(Gifts.m_CharmBtn);
        Settle();
        var page = Popup<MySpaceGiftValueAwardUI>();
        for (int taken = 0; taken < 3; taken++)
        {
            // With one award taken the rows read Received, ReceivwBtn, Lock: just the next one can
            // be taken, even though level 3 has already earned the third.
            Assert.Equal([.. Enumerable.Repeat(LockState.Received, taken), LockState.ReceivwBtn, LockState.Lock], States().Take(taken + 2));
            Press("Receive");
            Until($"reward {taken} is shown", () => Lobby.CurrentPopup()?.Owner.Get<CommonRewardPopupUI>() != null);
            // The reward and then the level's show cover the page, so both must be gone before
            // Receive is pressed again.
            Lobby.GoBack();
            Settle();
            Until("the level's show is over", static () => !DressLevelUpAnimationUI.IsPlaying);
            Settle();
        }
        // Level 3 has earned three awards. The fourth now shows what it still needs, and the fifth
        // stays locked behind it.
        Assert.Equal([LockState.Received, LockState.NeedParam, LockState.Lock], States().Skip(2).Take(3));
        Assert.Equal([201, 202, 203], Me.giftAwards);

        IEnumerable<LockState> States() => page.Owner.GetAllBelow<MySpaceGiftAwardItem>().Select(static row => row.m_State.State);
    }

    [Fact]
    public void A_great_gift_is_on_the_ribbon_and_leaves_a_box_that_opens_later_and_once()
    {
        EnterLobby();
        uint host = AddPlayer("主人"), guest = AddPlayer("客人");
        Give(guest, host, c_Ring);
        int gold = PlayerInfo!.gold, id = AskAs(guest, new HttpRequestSnatchGiftInfo { requestRoleID = host }).id;
        // The box is not ripe yet, and -1 is the answer for a share that cannot be had.
        Assert.Equal(-1, AskAs(guest, new HttpRequestSnatchGift { requestRoleID = host, id = id }).received);
        Visit(host, SpaceTab.Home);
        (MySpaceSnatchGiftManager box, MySpaceShowGiftInfoItem ribbon) = (Space.m_MySpaceSnatchGiftManger, Space.m_MySpaceShowGiftManager.m_ItemTemp);
        Assert.Equal(("客人", true, false), (box.m_SenderName.Value, box.m_Tips.Active, box.m_OpenButton.Active));
        Assert.Equal((true, c_Ring), (ribbon.Owner.Active, ribbon.m_GiftID));
        Press("TabGifts");
        Until("the ribbon rests", () => !ribbon.Owner.Active);
        // The ribbon could come back after its rest, so its absence is checked again a second
        // later.
        Wait(1);
        Assert.False(ribbon.Owner.Active);

        Skip(30);
        Until("it can be opened", () => box.m_OpenButton.Active);
        Press(box.m_OpenButton);
        Until("the share is there", () => PlayerInfo.gold > gold);
        Settle();
        Assert.False(box.m_Box.Owner.Active);
        // The owner's opening does not use up the guest's share. The guest gets one too, and a
        // second try gives -1.
        Assert.Single(AskAs(guest, new HttpRequestSnatchGift { requestRoleID = host, id = id }).items);
        Assert.Equal(-1, AskAs(guest, new HttpRequestSnatchGift { requestRoleID = host, id = id }).received);
    }

    [Fact]
    public void A_great_gift_leaves_its_box_also_in_a_space_that_its_owner_has_open()
    {
        StartGameWithNews();
        Press("Portrait");
        Settle();
        Give(AddPlayer("客人"), MyID, c_Ring);
        Until("the box is there", static () => Space.m_MySpaceSnatchGiftManger.m_Box.Owner.Active);
        Until("the ribbon names the gift", static () => Space.m_MySpaceShowGiftManager.m_ItemTemp is { Owner.Active: true, m_GiftID: c_Ring });

        // The rose leaves no box of its own, and its news must not clear the one that the ring has
        // left.
        GiveAndHear(c_Rose);
        Assert.True(Space.m_MySpaceSnatchGiftManger.m_Box.Owner.Active, "the box has gone from under the pointer");
    }

    [Fact]
    public void An_invented_persons_wall_adds_up_and_they_return_a_good_gift()
    {
        EnterLobby();
        int charm = Servers.World.People[Host].totalReceiveGiftValue;
        Visit(Host, SpaceTab.Gifts);
        Choose(5);
        Press("Send");
        Settle();
        Restart();
        EnterLobby();
        GiftRecord[] givers = AskAs(AddPlayer("客人"), new HttpRequestGiftRankDetail { requestRoleID = Host, end = 99 }).playerInfo;
        // In this answer giftNum carries charm and not a number of gifts, so its sum can be
        // compared with the total. Gift 5 adds 12 to both.
        Assert.Equal((charm + 12, charm + 12), (givers.Sum(static giver => giver.giftNum), Servers.World.People[Host].totalReceiveGiftValue));
        Skip(30);
        Until("a gift comes back", static () => Arrived?.m_Giver!.m_RoleID == Host);
    }

    [Theory]
    [InlineData(9, 0)]
    [InlineData(10, 1)]
    [InlineData(100, 2)]
    [InlineData(999999999, 7)]
    [InlineData(int.MaxValue, 7)]
    public void A_level_begins_where_the_one_before_ends(int value, int level)
    {
        EnterLobby();
        Assert.Equal(level, GiftLevels.CaculateLevel(GiftValueType.Charm, value));
    }

    void Choose(int giftID)
    {
        Press("SendGift");
        Settle();
        // The choice opens the sending dialog for that gift and leaves it on top. First throws if
        // the gift is not offered.
        Press(Lobby.CurrentPopup()!.Owner.GetAllBelow<MySpaceSendGiftChooseItem>().First(row => row.m_GiftID == giftID).Owner);
        Settle();
    }

    [Fact]
    public void Old_gifts_of_one_kind_become_one_and_all_sums_stay()
    {
        EnterLobby();
        ChangeAccount(me =>
        {
            int charm = me.info.totalReceiveGiftValue, first = me.space.gifts.Sum(static gift => gift.Charm);
            // Two givers take turns with the same gift, which gives plenty of entries that can be
            // merged.
            for (int i = 0; i < 1000; i++) GiftWall.Give(Servers.World, People.RoleID(i % 2), me.roleID, LocalResources.GiftTable.Get(c_Lollipop), 1);
            // A thousand gifts leave about MostApart entries, so the list stops growing; the
            // margin of 50 allows for merging that is not done at each gift.
            Assert.InRange(me.space.gifts.Count, GiftWall.MostApart, GiftWall.MostApart + 50);
            // Merging may drop entries but no charm: the total and the sum over the entries have
            // to grow by the same amount.
            Assert.Equal(me.info.totalReceiveGiftValue - charm, me.space.gifts.Sum(static gift => gift.Charm) - first);
            Assert.Equal(me.space.gifts.OrderByDescending(static gift => gift.time), me.space.gifts);
        });
    }

    /// <summary>A guest gives it to the player, whose open space has heard of it afterwards.</summary>
    void GiveAndHear(int giftID)
    {
        bool hasCome = false;
        // Listening starts before the gift is given, as the news could otherwise pass unheard.
        // Once set, the flag stays set whatever other news follows.
        new UIScope(Lobby).Listen(GameMsgUdpService.OnVisited, news => hasCome |= news == ModuleType.NEW_GIFTS);
        Give(AddPlayer($"客人{giftID}"), MyID, giftID);
        Until("the news has come", () => hasCome);
    }

    void Give(uint giver, uint receiver, int giftID, int count = 1)
    {
        // Overwrites the giver's stock with exactly the number sent, so the gift costs them no
        // diamonds and none remain.
        Servers.World.Change(() => Servers.World.Account(giver)!.gifts[giftID] = count);
        AskAs(giver, new HttpRequestSendGift { requestRoleID = receiver, giftID = giftID, num = count });
    }
}
