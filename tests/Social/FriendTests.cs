/*
 * Walks through the social page and the places that lead to it: search, fans, follows, friends,
 * the card of a player, flowers, praise and the chest for friends. The journeys act through rows
 * and buttons, and change the other side with OnServers or ChangeAccount, as if somebody else had
 * done something. Settle then lets answers and drawing finish before anything is compared. Rows
 * may be reordered or filled anew after a change, so a journey keeps the role ID of a player and
 * not the row when it needs that player later. Two theories at the end check how a friendship and
 * a label are written.
 */
using Backend;
using Engine;
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Tests;

/// <summary>A player finds others, follows them, orders the lists and sends flowers.</summary>
public class FriendTests : SocialTest
{
    /// <summary>
    /// Numbers of the requests that the tests below have refused.
    /// </summary>
    const int c_SendFlower = 30042, c_Praise = 30028;

    [Fact]
    public void Somebody_is_found_followed_and_follows_back()
    {
        StartGame();
        OpenSocial("ShowSearch");
        // A stranger is needed who will follow back, since the second half of the journey waits
        // for exactly that.
        uint stranger = People.RoleIDs.Last(static roleID => Company.FollowsBack(roleID, LocalDataCenter.MyRoleID));
        Screen.GetBelow<InputField>()!.Value = $"{stranger}";
        Press("Find");
        Settle();
        SearchItem found = Assert.Single(Screen.GetAllBelow<SearchItem>());
        Assert.Equal($"{LocalDataCenter.GetParam(InfoOf(stranger), PublicParamType.DressLevel)}", found.Owner.GetBelow<DressLevelItemUI>()!.m_Level!.Value);
        PressIn(found, "Follow");
        // Following is known at once, but the two are not friends until the other side has
        // answered. The count of 21 includes the new one.
        Assert.Equal((true, false, "关注 21"), (IsInFollowList(stranger), IsInFriendList(stranger), SocialUI.Inst!.m_Follow.Value));

        Lobby.GoBack();
        int friends = PlayerInfo!.friendNum;
        LobbyStatusTipContainer counter = ModuleStatusTip.Inst!.mFansTipCon!;
        // The follow comes some time later and the lobby has to learn of it, hence the long limit.
        // Once the counter shows it, the friendship must be known shortly after.
        Until("the lobby counts a new fan", () => counter.active, 70);
        Until("the new friend is known as one", () => IsInFriendList(stranger) && PlayerInfo.friendNum == friends + 1, 3);
        Wait(.5);
        Press(counter.Owner);
        Settle();
        FansItem fan = Screen.GetBelow<FansItem>()!;
        Assert.Equal((stranger, true, true), (fan.m_ID, fan.m_NewStatus.Active, fan.m_FollowStatus.m_MutualStatus!.Active));
        PressIn(fan, "PlayerSpaceBtn");
        Press(Screen.Get<PlayerDetailUI>()!.m_PlayerSpaceButton.Owner);
        Until("the space is open", static () => Lobby.IsCurrentPage<MySpaceUI>());
        Settle();
        Lobby.GoBack();
        Settle();
        // A look at the fan's space must not use up the mark for new fans; it lasts until the list
        // is opened again after the restart below.
        Assert.True(Screen.GetBelow<FansItem>()!.m_NewStatus.Active);

        Restart();
        Scenes.Replace(IntroUI.SceneName);
        UntilLobby();
        OpenSocial("ShowFans");
        Assert.Equal((true, false), (IsInFriendList(stranger), Screen.GetBelow<FansItem>()!.m_NewStatus.Active));
    }

    [Fact]
    public void Who_comes_while_the_list_is_open_is_in_it_and_no_longer_news_at_home()
    {
        StartGameWithNews();
        OpenSocial("ShowFans");
        // Somebody with no tie to the player is chosen, so the follow makes a new fan and not a
        // friend.
        uint stranger = People.RoleIDs.First(person => !Me.fans.Contains(person) && !Me.follows.Contains(person));
        OnServers(world => world.Follow(stranger, LocalDataCenter.MyRoleID));
        Until("the new fan is in the list", () => Screen.GetBelow<FansItem>()?.m_ID == stranger);
        // The fan was seen in the open list, so the lobby must not count the same one as news.
        Assert.False(ModuleStatusTip.Inst!.mFansTipCon!.active);
    }

    [Fact]
    public void The_buttons_of_a_row_stay_under_the_finger_when_somebody_follows()
    {
        StartGameWithNews();
        OpenSocial("ShowFollows");
        PressIn(Rows[2], "More");
        // Opening the menu of row 1 closes the one of row 2. The follow then renews the list, and
        // the menu must still be open on row 1 alone.
        PressIn(Rows[1], "More");
        bool renewed = false;
        OnRefFollowList += () => renewed = true;
        uint stranger = People.RoleIDs.First(person => !Me.fans.Contains(person) && !Me.follows.Contains(person));
        OnServers(world => world.Follow(stranger, LocalDataCenter.MyRoleID));
        Until("the list is renewed", () => renewed);
        Settle();
        Assert.Equal([1], Rows.Index().Where(static row => row.Item.m_Tips.Active).Select(static row => row.Index));
    }

    [Fact]
    public void A_head_in_an_open_list_shows_at_once_what_the_two_have_become()
    {
        EnterLobby();
        UnionUI.Open(0, 0);
        Lobby.Top!.Owner.Get<UnionUI>()!.m_TabPage.SetSelectedTabIndex(1);
        Settle();
        // The head must belong to somebody who is neither followed yet nor the player, or its flag
        // could not change. The same object is checked afterwards, without opening the list again.
        ShowVipInfo head = Screen.GetAllBelow<ShowVipInfo>().First(static head => !IsInFollowList(head.RoleID) && !LocalDataCenter.IsMyRoleID(head.RoleID));
        Follow(head.RoleID, () => Subscribe(head.RoleID));
        Settle();
        Assert.True(head.m_SubscribeFlag is { Active: true });
    }

    [Fact]
    public void The_round_arrow_recommends_others()
    {
        StartGame();
        OpenSocial("ShowSearch");
        uint[] first = Recommended();
        Press("Clear");
        Settle();
        // The two sets of recommendations may not share a single player.
        Assert.Empty(first.Intersect(Recommended()));

        static uint[] Recommended() => [.. Screen.GetAllBelow<SearchItem>().Select(static row => row.m_ID)];
    }

    [Fact]
    public void The_red_point_of_new_fans_leads_to_them_and_goes()
    {
        // The red point is set anew for each visit, so the second one shows that leading to the
        // fans works again after it was used up.
        for (int visit = 0; visit < 2; visit++)
        {
            EnterLobby();
            ModuleStatusTip.Inst!.SetValue(ModuleType.FANS, 1, 0);
            OpenSocial();
            Assert.Equal((SocialUI.FansTab, false), (SocialUI.Inst!.m_TabPage.GetSelectedTabIndex(), ModuleStatusTip.Inst.GetRedPoint(ModuleType.FANS, 0)));
            Lobby.GoHome(true);
            Settle();
        }
    }

    [Fact]
    public void A_followed_player_is_pinned_labelled_and_let_go()
    {
        OpenSocial();
        // Pinning moves the player from the third row to the first, so the ID is kept to find the
        // same person again.
        uint third = Rows[2].m_ID;
        PressIn(Rows[2], "More");
        Assert.Null(Rows[2].Owner.FindBelow("CPState"));
        PressIn(Rows[2].m_FollowStatus.m_TopState!.m_Widget, "Begin");
        Press("Yes");
        Settle();
        Assert.Equal((third, true), (Rows[0].m_ID, Rows[0].m_TopMark.Active));
        Assert.Equal((true, false), (IsFollowTop(third), IsFriendTop(third)));

        PressIn(Rows[0], "More");
        PressIn(Rows[0], "Remark");
        Screen.GetBelow<InputField>()!.Value = "<b>最好的朋友啊";
        Press("Save");
        Settle();
        // The remark is cut to a width of 12: the tag takes 3 and each Chinese character 2, so
        // four of them make 11 and a fifth would make 13. Rich is off, so the typed tag is shown
        // as text and does not format the label.
        Assert.Equal(("(<b>最好的朋)", false), (Rows[0].m_LabelTxt.Value, Rows[0].m_LabelTxt.Rich));

        PressIn(Rows[0], "More");
        PressIn(Rows[0].m_FollowStatus.m_FollowState!.m_Widget, "End");
        Press("Yes");
        Settle();
        Assert.DoesNotContain(Rows, row => row.m_ID == third);
        // Letting somebody go also removes the pin, or it would come back with a later follow. The
        // number of friends is one of the things that must be right without a restart.
        Assert.Equal((false, false, 11), (IsInSubscribeList(third), IsFollowTop(third), PlayerInfo!.friendNum));
    }

    [Fact]
    public void A_remark_far_down_the_list_leaves_the_player_there()
    {
        OpenSocial();
        UIScrollRect list = Screen.GetBelow<LightUI.UIDataScrollView>()!.m_ScrollRect;
        // The chained assignment scrolls to the end and keeps that place. Saving the remark renews
        // the list, which must not jump back to the top.
        float end = list.Scrolled = list.ContentSize - list.ViewSize;
        Settle();
        FollowItem last = Rows[^1];
        PressIn(last, "More");
        PressIn(last, "Remark");
        Screen.GetBelow<InputField>()!.Value = "老同学";
        Press("Save");
        Settle();
        Assert.Equal(("(老同学)", end), (Rows[^1].m_LabelTxt.Value, list.Scrolled));
    }

    [Fact]
    public void Back_from_a_friends_space_the_list_tells_how_the_friendship_has_grown()
    {
        OpenSocial();
        uint friend = Rows[1].m_ID;
        PressIn(Rows[1], "PlayerSpaceBtn");
        Press(Screen.Get<PlayerDetailUI>()!.m_PlayerSpaceButton.Owner);
        Until("the space is open", static () => !Lobby.IsCurrentPage<SocialUI>());
        Settle();
        // The friendship grows while the list is out of sight, so the old number is still in the
        // row unless coming back renews it.
        ChangeAccount(me => me.friendship[friend] += 7);
        // The number of pages on the way back is left open: it goes back until the social page is
        // both the current page and on the screen.
        while (!Lobby.IsCurrentPage<SocialUI>() || Screen.Get<SocialUI>() == null)
        {
            Lobby.GoBack();
            Settle();
        }
        Assert.Equal((friend, FriendshipLevel.Of(InfoOf(friend)).Progress), (Rows[1].m_ID, Rows[1].m_FriendshipValue!.Value));
    }

    [Fact]
    public void Who_leaves_a_partner_can_choose_another()
    {
        OpenSocial();
        // Both rows are found before anything changes: the partner, and a friend who is not the
        // partner.
        FollowItem partner = Rows.First(static row => IsCP(row.m_ID)), friend = Rows.First(static row => IsInFriendList(row.m_ID) && !IsCP(row.m_ID));
        PressIn(partner, "More");
        PressIn(partner.m_FollowStatus.m_CPState!.m_Widget, "End");
        Press("Yes");
        Settle();
        // A partner of 0 stands for having none, which the second half needs before another can be
        // chosen.
        Assert.True(IsCP(0));

        uint chosen = friend.m_ID;
        PressIn(friend, "More");
        PressIn(friend.m_FollowStatus.m_CPState!.m_Widget, "Begin");
        Settle();
        Assert.True(IsCP(chosen));
    }

    [Fact]
    public void A_long_list_comes_page_by_page_and_bears_a_player_who_is_gone()
    {
        EnterLobby();
        // An ID without a player behind it heads the list, so loading must get past it on the very
        // first page. The other IDs make the list longer than one page of 20.
        ChangeAccount(static me => me.follows = [1999999, .. People.RoleIDs]);
        OpenSocial();
        LightUI.UIDataScrollView list = Screen.GetBelow<LightUI.UIDataScrollView>()!;
        Assert.Equal(20, list.ItemCount);
        Until("all are there", () =>
        {
            // Each page lengthens the content, so the end is worked out and scrolled to anew at
            // every check until the list has nothing more to load.
            list.m_ScrollRect.Scrolled = Math.Max(0, list.m_ScrollRect.ContentSize - list.m_ScrollRect.ViewSize);
            return list.HasReachedEnd;
        });
        Settle();
        Assert.Equal((People.Count, People.RoleIDs.Last()), (list.ItemCount, Rows[^1].m_ID));
        // However long the list is, only the few rows that fit the view exist; they are filled
        // again while it scrolls.
        Assert.InRange(Rows.Count, 4, 12);

        // A row is given the missing player directly, to show that it names them as gone and does
        // not fail.
        Rows[0].SetInfo(new FollowData { roleID = 1999999 }, Screen.GetBelow<SocialViewUI>()!, FollowType.FOLLOW);
        Assert.Equal(Localization.PlayerGone, Rows[0].m_Head.m_AccountNameText!.Value);
    }

    [Fact]
    public void Each_of_several_quick_clicks_gives_a_flower()
    {
        EnterLobby();
        // With this setting a click sends without the dialog, which would otherwise catch the
        // second click.
        Store.Set("FlowerAutoConfirm", 1);
        Lobby.GoToPage(Templates.Find(nameof(FatePage))!.Get<UIPage>());
        Settle();
        Wait(1.5);
        int gold = Gold;
        // The clicks follow without waiting for answers; none may be swallowed while a request is
        // on its way.
        for (int click = 0; click < 5; click++) PressAtOnce(Screen.GetBelow<FlowerButton>()!.Owner);
        Settle();
        Assert.Equal(gold - 5 * FlowerButton.Price, Gold);
    }

    [Fact]
    public void Flowers_are_sent_in_bundles_and_the_friendship_grows()
    {
        EnterLobby();
        Lobby.GoToPage(Templates.Find(nameof(FatePage))!.Get<UIPage>());
        Settle();
        FlowerButton button = Screen.GetBelow<FlowerButton>()!;
        int gold = Gold, requests = 0;
        button.OnFlowerSent = () => requests++;
        Press(button.Owner);
        Press("RememberToggle");
        Press("Send");
        Settle();
        // The first flower went through the dialog in a request of its own. These 151 clicks are
        // collected while requests run and go out in three more, which makes four requests and 152
        // flowers.
        for (int click = 0; click < 151; click++) button.OnClicked();
        Settle();
        Assert.Equal((4, gold - 152 * FlowerButton.Price), (requests, Gold));

        // What was clicked during a request that fails is dropped, and the button goes on working.
        Refuse(c_SendFlower);
        for (int click = 0; click < 3; click++) button.OnClicked();
        Settle();
        Servers.Faults.Clear();
        button.OnClicked();
        Settle();
        // One from the dialog, 151 clicked and one after the failure make 153; the three clicks
        // around the refused request add nothing.
        Assert.Equal(153, FriendshipLevel.Of(InfoOf(button.m_ID)).Value);
        Assert.Contains((LocalDataCenter.MyRoleID, 153), OnServers(world => world.Bouquets.Senders(button.m_ID, thisWeek: true)));
    }

    [Fact]
    public void A_praise_that_fails_is_taken_back()
    {
        EnterLobby();
        Lobby.GoToPage(Templates.Find(nameof(FatePage))!.Get<UIPage>());
        Settle();
        PhotoPraise praise = Screen.GetBelow<PhotoPraise>()!;
        int before = int.Parse(praise.m_PraisedTxt.Value);
        Refuse(c_Praise);
        praise.PraisedPhoto();
        // The praise is counted at once, before any answer. The refusal that comes later must
        // bring back both the number and the icon.
        Assert.Equal($"{before + 1}", praise.m_PraisedTxt.Value);
        Settle();
        Assert.Equal(($"{before}", Praise.Open), (praise.m_PraisedTxt.Value, praise.m_PrasiedIcon.State));

        Servers.Faults.Clear();
        praise.PraisedPhoto();
        // The second call comes before the first is answered and must not count again. The details
        // are requested afterwards, so the final number is compared with what the servers know.
        praise.PraisedPhoto();
        Screen.Get<FatePage>()!.RequestFateDetails();
        Settle();
        Assert.Equal(($"{before + 1}", Praise.Given), (praise.m_PraisedTxt.Value, praise.m_PrasiedIcon.State));
    }

    [Fact]
    public void A_head_opens_the_card_and_the_heart_the_history()
    {
        OpenSocial("ShowFriends");
        FollowItem row = Rows[1];
        Press("PlayerSpaceBtn", row.Owner);
        // The card is closed before its answer can arrive, and the late answer must not open it
        // again.
        Lobby.GoBack();
        Settle();
        Assert.Null(Lobby.Top);

        OpenSocial("ShowFriends");
        row = Rows[1];
        PressIn(row, "PlayerSpaceBtn");
        PlayerDetailUI card = Screen.Get<PlayerDetailUI>()!;
        PlayerPublicInfo friend = InfoOf(row.m_ID);
        Assert.Equal((friend.name, friend.area), (card.m_PlayerInfo.m_AccountName!.Value, card.m_PlayerInfo.m_RegionText!.Value));
        Assert.Equal((true, false), (card.m_PlayerSpaceButton.Owner.Active, card.m_FlowerButton.Owner.Active));

        // The answer for a card that has been turned to somebody else is dropped.
        card.SetInfo(friend, People.RoleID(0), false, OpenPlayerPublicType.None, 0, "", "", 0);
        card.SetInfo(friend, row.m_ID, false, OpenPlayerPublicType.SendFlower, 0, "", "", 0);
        Until("the card is filled", () => card.m_PersonalitySignTxt.Value != "");
        Assert.Equal(OnServers(world => world.Info(row.m_ID).description), card.m_PersonalitySignTxt.Value);
        // Opened for sending flowers, the card swaps its buttons: the flower button shows and the
        // way to the space goes.
        Assert.Equal((false, true), (card.m_PlayerSpaceButton.Owner.Active, card.m_FlowerButton.Owner.Active));

        Lobby.GoBack();
        Settle();
        PressIn(row, nameof(FriendshipIconItem));
        Assert.Equal(FriendshipLevel.Of(friend).Progress, Screen.FindBelow("ProText")!.Get<Text>()!.Value);
        Assert.Equal(OnServers(world => world.Me.MomentsWith(row.m_ID).Count()), Screen.GetBelow<LightUI.UIDataScrollView>()!.ItemCount);
    }

    [Fact]
    public void The_chest_for_friends_is_opened_once()
    {
        EnterLobby();
        int gold = Gold;
        Lobby.Popup(Templates.Find(nameof(InviteFriendQQPanelUI))!.Get<UIPopup>());
        Press("ReceiveBtn");
        // The gold is read on the servers, and only then is the state of the chest asked for
        // again, so that it can be known as received.
        Until("the gold has come", () => OnServers(static world => world.Me.info.gold) > gold);
        InviteQQfriend.RefreshInviteQQFriendInfo();
        Settle();
        Assert.Equal(InviteAwardTypeForQQ.Received, InviteQQfriend.Award);
    }

    /// <summary>
    /// The value is told from the start of its level: the first spans 50, so 80 is 30 into the next
    /// one of 150. The level of 900 starts at 600, which puts 1499 at 899; from 1500 on there is no
    /// next level and the plain value stands. Below zero nothing is told.
    /// </summary>
    [Theory]
    [InlineData(-1, "")]
    [InlineData(0, "0/50")]
    [InlineData(80, "30/150")]
    [InlineData(1499, "899/900")]
    [InlineData(1500, "1500")]
    public void A_friendship_is_told_within_its_level(int value, string progress)
    {
        EnterLobby();
        Assert.Equal(progress, new FriendshipLevel(value).Progress);
    }

    /// <summary>
    /// Latin letters take one unit of the twelve and Chinese characters two. A character that does
    /// not fit is dropped whole: eleven letters and 蛇 would make 13, so only the letters stay. The
    /// emoji consists of two chars, and it must not be split into a broken half.
    /// </summary>
    [Theory]
    [InlineData("abcdefghijkl", "abcdefghijkl")]
    [InlineData("abcdefghijklm", "abcdefghijkl")]
    [InlineData("一二三四五六七", "一二三四五六")]
    [InlineData("abcdefghijk蛇", "abcdefghijk")]
    [InlineData("一二三四五😀", "一二三四五")]
    public void A_label_is_cut_to_its_width(string typed, string kept) => Assert.Equal(kept, StringUtility.CutToWidth(typed, 12));
}
