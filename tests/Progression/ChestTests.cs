/*
 * Opens the chest page in a running lobby and follows chests from waiting over counting down to
 * the show of their cards. Tests alter the server's account through ChangeAccount and then call
 * RefreshBoxList, since the page draws the client's copy. Player is that copy, so a price can be
 * checked on both sides. The later tests hand BoxOpenUI a list of cards directly and count how
 * often its closing callback runs, whether the player taps through, escapes or is led into a
 * match.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>A player unlocks and opens chests. Slot 0 is ready, slot 1 counts down, slot 2 waits.</summary>
public class ChestTests : LobbyTest
{
    static HttpResponsePlayerInfo Player => LocalPlayerDatabase.PlayerInfo!;

    [Fact]
    public void A_ready_chest_shows_a_card_for_each_tap_and_is_gone_for_good()
    {
        OpenSlots();
        // The red point stands for the ready chest in slot 0, the remaining time for the one that
        // counts down in slot 1.
        Assert.True(TreasureBox.Inst!.m_RedPoint.ActiveSelf && TreasureBox.Inst.m_RemainingTime.ActiveSelf, "The door tells of both chests.");
        int gold = Player.gold;
        Press(Slot(0).m_Bg.Owner);
        Until("the gold is counted", static () => OnTop<BoxOpenUI>()?.m_GoldBar.Active == true);
        // Read before the taps: the show already names the sum that the player must own at the
        // end.
        string total = OnTop<BoxOpenUI>()!.m_GoldNum.Value;
        for (int taps = 0; taps < 2; taps++)
        {
            Wait(1.2);
            Press("Tap");
        }
        Until("the gold has come", () => OnTop<BoxUI>() != null && Player.gold > gold);
        Assert.Equal(StringUtility.FormatAmount(Player.gold), total);
        Assert.True(Slot(0).m_EmptyMark.Active);

        // After a restart the state comes from the server, so the empty slot and the gold are more
        // than the page's own doing.
        Restart();
        OpenSlots();
        Assert.Equal((true, true), (Slot(0).m_EmptyMark.Active, Player.gold > gold));
    }

    [Theory]
    [InlineData(null, 18)]
    [InlineData("BoxActivity", 9)]
    public void A_chest_that_must_wait_for_another_costs_what_it_shows_and_only_once(string? sale, int price)
    {
        // The plain price is tested in week 1 without an event, the halved one with the event and
        // no set week.
        Restart(new Scenario { Event = sale, Week = sale == null ? 1 : null });
        // Without the ready chest, the one that counts down is what slot 2 has to wait for.
        OpenSlotsWith(static chests => chests.RemoveAt(0));
        int diamonds = Player.diamonds;
        Assert.True(Slot(2).m_UnlockYet.Active);
        Press(Slot(2).m_Bg.Owner);
        BoxUnLockUI popup = OnTop<BoxUnLockUI>()!;
        Assert.Equal($"{price}", popup.DamondTxt.Value);

        popup.UnLockWithDiamond();
        // The second call comes before the first is answered and must not charge again.
        popup.UnLockWithDiamond();
        Until("the show has begun", static () => OnTop<BoxOpenUI>() != null);
        // The cards add to what is left.
        Assert.Equal(diamonds - price, Player.diamonds);
        PressEscape();
        int paid = 0;
        ChangeAccount(me => paid = diamonds - me.info.diamonds);
        // One chest in three has four diamonds inside.
        Assert.Contains(price - paid, (int[])[0, 4]);
    }

    [Fact]
    public void When_one_chest_is_ready_the_next_can_be_started()
    {
        // The countdown is cut to four seconds, so the test sees it end and slot 2 become free to
        // start.
        OpenSlotsWith(static chests => chests[1].cdEndTimestamp = UtcTimeStamp.LocalNow() + 4);
        Assert.True(Slot(1).m_Timer.Active);
        Until("its time is over", () => Slot(1).m_OpenTips.Active && Slot(2).m_ClickToUnlock.Active);
        Press(Slot(2).m_Bg.Owner);
        Press("Open");
        Until("it counts down", () => OnTop<BoxUI>() != null && Slot(2).m_Timer.Active);
        // The half hour has just begun, so between 1740 and 1800 seconds are left.
        Assert.InRange(TreasureBox.HaveBoxUnlocking(), 29 * 60, 30 * 60);
    }

    [Fact]
    public void A_slot_is_unlocked_by_a_press_once_the_player_has_its_grade()
    {
        EnterLobby();
        ChangeAccount(static me => (me.openedPlaces, me.chests, me.info.bestGrade) = ([], [], 6));
        // RefreshBoxList brings the chests but not the grade, so the client's copy is set by hand
        // to match the account.
        Player.bestGrade = 6;
        LocalPlayerDatabase.RefreshBoxList();
        Press("Box");
        Wait(1);
        Assert.False(Scenes.GetAll<BoxUI>()[0].m_FullTips.Active);
        // Grade 6 is too low for slot 3: the press repeats the slot's own label as a tip and opens
        // nothing.
        Press(Slot(3).m_LockText.Owner);
        Assert.Equal(Slot(3).m_LockText.Value, Tip);
        Press(Slot(2).m_LockText.Owner);
        Until("it is open", () => Slot(2).m_LockState.State == BoxItem.Lock.Unlocked);
        Assert.Equal([3], LocalPlayerDatabase.BoxListInfo!.lockedBoxPositionList);
    }

    [Fact]
    public void The_slots_are_full_when_the_grade_has_brought_no_other()
    {
        OpenSlots();
        Player.bestGrade = 5;
        // The two chests lie in slots 0 and 1, which is all that grade 5 allows.
        ChangeAccount(static me => (me.openedPlaces, me.chests, me.info.bestGrade) = ([], [new() { boxID = 1 }, new() { boxID = 1, boxPosition = 1 }], 5));
        LocalPlayerDatabase.RefreshBoxList();
        Until("that is said", static () => Scenes.GetAll<BoxUI>()[0].m_FullTips.Active);

        List<int> places = [];
        ChangeAccount(me =>
        {
            places.Add(me.WinChest(1).boxPosition);
            me.info.bestGrade = 6;
            places.Add(me.WinChest(1).boxPosition);
        });
        // At grade 5 the won chest finds no place; at grade 6 the next one lands in slot 2.
        Assert.Equal([ClientNeeds.NoChest, 2], places);
    }

    /// <summary>
    /// Looks the slot up anew on each call, by its order below the page's content. It needs a chest
    /// page in the scene.
    /// </summary>
    static BoxItem Slot(int position) => Scenes.GetAll<BoxUI>()[0].m_Content.GetAllBelow<BoxItem>()[position];

    void OpenSlots()
    {
        EnterLobby();
        Press("Box");
        Until("the slots are shown", static () => OnTop<BoxUI>() != null);
        Wait(.5);
    }

    void OpenSlotsWith(Action<List<BoxItemInfo>> change)
    {
        OpenSlots();
        ChangeAccount(me => change(me.chests));
        // The page is open before the account changes, so it shows the new chests only after this
        // refresh.
        LocalPlayerDatabase.RefreshBoxList();
        Wait(.5);
    }

    [Fact]
    public void A_skin_among_the_cards_gets_its_own_page_and_the_show_goes_on_after_it()
    {
        const int Donut = 12612;
        EnterLobby();
        int ended = 0, item = LocalPlayerDatabase.FindDropItemFromTypeId(Donut, DropItemType.Skin)!.Id;
        // The cards given to Show are only a list, so the skin itself is granted on the server
        // beforehand.
        ChangeAccount(me => me.Grant(item, 1));
        BoxOpenUI.Show(null, 1001, [new() { itemID = item, itemCount = 1 }, new() { itemID = Account.Gold, itemCount = 5 }], () => ended++);
        Until("the skin is presented", static () => OnTop<GainNewRoleUI>() is { m_Bottom.Active: true });
        Wait(1);
        OnTop<GainNewRoleUI>()!.OnClose();
        for (int taps = 0; taps < 2; taps++)
        {
            Wait(2);
            // The skin's page or its animation may still cover the show, and a tap would then miss
            // the card.
            Until("the show is in front", static () => OnTop<BoxOpenUI>() != null && !DressLevelUpAnimationUI.IsPlaying);
            Press("Tap");
        }
        Assert.Equal((1, true), (ended, LocalPlayerDatabase.IsSkinOwned(Donut)));
    }

    [Fact]
    public void Who_leaves_a_chest_in_haste_is_told_of_the_rest_and_gets_its_skin_presented()
    {
        const int Donut = 12612;
        EnterLobby();
        int ended = 0, item = LocalPlayerDatabase.FindDropItemFromTypeId(Donut, DropItemType.Skin)!.Id;
        ChangeAccount(me => me.Grant(item, 1));
        Press("Box");
        BoxOpenUI.Show(null, 1001, [new() { itemID = Account.Gold, itemCount = 5 }, new() { itemID = item, itemCount = 1 }], () => ended++);
        Wait(.3);
        Type(Key.Escape);
        Wait(.1);
        Type(Key.Escape);
        // Two quick escapes skip the cards, and the summary must still name both of them.
        Until("the rest is told", static () => OnTop<CommonRewardPopupUI>() is { m_Buttons.Active: true, AllItems.Count: 2 });
        PressEscape();
        PressEscape();
        Until("the skin is presented", static () => OnTop<GainNewRoleUI>() is { m_Bottom.Active: true });
        // The callback has to wait until the skin's page is closed too.
        Assert.Equal(0, ended);
        PressEscape();
        Until("all has ended", () => ended > 0);
        Wait(1);
        Assert.Equal((1, true), (ended, OnTop<BoxUI>() != null));
    }

    [Fact]
    public void Who_is_led_from_a_chest_into_a_match_is_told_of_the_rest_at_home()
    {
        EnterLobby();
        int ended = 0;
        BoxOpenUI.Show(null, 1001, [new() { itemID = Account.Gold, itemCount = 5 }], () => ended++);
        Wait(.3);
        MatchStage.Enter("free");
        Until("the snake moves", static () => PlayerController.Inst is { SlitherBody.Visible: true });
        Wait(5);
        // Nothing of the lobby may lie over the match, so the untold gold is kept until the player
        // is home.
        Assert.Null(UILobby.Current?.Top);
        InGameScene.Inst!.BackToLobby();
        UntilLobby();
        UntilToldAtHome(Account.Gold);
        Assert.Equal(1, ended);
    }

    [Fact]
    public void A_chest_that_counts_down_costs_only_the_minutes_that_are_left()
    {
        Restart(new Scenario { Week = 1 });
        // 3000 seconds are fifty minutes, for which the popup asks 20 diamonds.
        OpenSlotsWith(static chests => chests[1].cdEndTimestamp = UtcTimeStamp.LocalNow() + 3000);
        int diamonds = Player.diamonds, paid = 0;
        Press(Slot(1).m_Bg.Owner);
        Assert.Equal("20", OnTop<BoxUnLockUI>()!.DamondTxt.Value);
        OnTop<BoxUnLockUI>()!.UnLockWithDiamond();
        Until("the show has begun", static () => OnTop<BoxOpenUI>() != null);
        ChangeAccount(me => paid = diamonds - me.info.diamonds);
        // Some have seven diamonds inside.
        Assert.Contains(20 - paid, (int[])[0, 7]);
    }
}
