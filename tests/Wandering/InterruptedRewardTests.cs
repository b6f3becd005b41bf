/*
 * Checks that a reward on screen survives whatever takes the player away from it. Most tests raise
 * a reward through Presentation.Show or a page that grants one, then cover it, go home or play a
 * match, and read through ToldAtHome which lines the lobby shows instead. The others stay with the
 * popup and check that it is still open or can be closed. xUnit builds a new instance for each
 * case, so each starts with the constructor's EnterLobby.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>What leads the player away, such as an invitation or a room that is dissolved, takes no reward with it that nobody has read yet.</summary>
public class InterruptedRewardTests : PlayingTest
{
    public InterruptedRewardTests() => EnterLobby();

    /// <summary>
    /// Rows with a positive time are passed over. First throws when a type has no other row, so the
    /// test then stops here.
    /// </summary>
    static ItemInfo Item(DropItemType type) => new() { itemID = LocalResources.DropItemTable.First(row => row.Type == type && row.Seconds <= 0).Id, itemCount = 1 };

    /// <summary>
    /// Looks at the top screen alone: a reward under another page reads as not shown, and so does a
    /// reward popup without items.
    /// </summary>
    static bool IsShown => Lobby.Top?.Owner is { } top && (top.Get<CommonRewardPopupUI>() is { AllItems.Count: > 0 }
        || top.Get<GainNewRoleUI>() != null || top.Get<CommonHangWidgetPopupUI>() != null);

    /// <summary>The lines that have come up at home, where nothing else has.</summary>
    List<string> ToldAtHome(double seconds = 3)
    {
        // Polls every 0.2 s and keeps each text once, as Except drops those already collected.
        // Each call starts from an empty list, so a line still on screen from an earlier call is
        // reported again.
        List<string> lines = [];
        for (double end = Clock.RealTime + seconds; Clock.RealTime < end; Wait(.2))
        {
            // Checked in each round, so a reward that comes back as a popup at home fails the
            // test.
            Assert.Null(Lobby.Top);
            lines.AddRange(Lobby.m_TipsBox!.Owner.GetAllBelow<Text>().Select(static text => text.Value).Except(lines));
        }
        return lines;
    }

    void PlayMatch()
    {
        MatchStage.Enter("free");
        Until("the snake moves", static () => PlayerController.Inst is { SlitherBody.Visible: true });
        InGameScene.Inst!.BackToLobby();
        UntilLobby();
    }

    [Theory]
    [InlineData(DropItemType.Gold, false), InlineData(DropItemType.Gold, true), InlineData(DropItemType.Skin, false), InlineData(DropItemType.Skin, true)]
    [InlineData(DropItemType.HangWidget, false), InlineData(DropItemType.HangWidget, true)]
    public void It_is_told_once_in_a_line_at_home(DropItemType type, bool isCovered)
    {
        ItemInfo item = Item(type);
        Presentation.Show([item], null);
        Wait(.4);
        if (isCovered)
        {
            Lobby.GoToPage(Templates.Find("ComingSoon")!.Get<UIPage>());
            Wait(2);
        }
        Lobby.GoHome(true);
        // Eight seconds let the line come and also go; if it were still visible, the next call
        // would count it as told twice.
        Assert.Single(ToldAtHome(8), line => line.Contains(LocalResources.DropItemTable.Get(item.itemID).Name));
        Assert.Empty(ToldAtHome());
    }

    [Theory]
    [InlineData(DropItemType.Gold), InlineData(DropItemType.Skin), InlineData(DropItemType.HangWidget)]
    public void It_is_not_told_of_again_after_it_was_taken(DropItemType type)
    {
        Presentation.Show([Item(type)], null);
        Wait(.4);
        // A pendant is unwrapped first.
        for (int second = 0; IsShown && second < 10; second++)
        {
            // One press a second, ten at most. A reward still open after that fails in ToldAtHome,
            // which wants no screen on top.
            Type(Key.Escape);
            Wait(1);
        }
        Assert.Empty(ToldAtHome());
    }

    [Fact]
    public void A_box_that_is_read_over_it_takes_nothing_with_it()
    {
        Presentation.Show([Item(DropItemType.Gold)], null);
        Wait(.2);
        UILobby.Tell("?");
        Wait(2);
        Type(Key.Escape);
        // Escape may close only the box: the reward must be on top again with its one item and
        // active buttons.
        Until("it can still be taken", static () => Lobby.Top?.Owner.Get<CommonRewardPopupUI>() is { AllItems.Count: 1, m_Buttons.Active: true }, 2);
    }

    /// <summary>Of a contest, whose prizes come by letter.</summary>
    [Fact]
    public void Words_alone_can_still_be_read_and_closed_after_a_page_has_covered_them()
    {
        // The item list is empty, so IsShown would be false here; the test goes by the OK button
        // and an empty top instead.
        CommonRewardPopupUI.Show(null, [], null)!.EnableButton();
        Wait(1);
        Lobby.GoToPage(Templates.Find("ComingSoon")!.Get<UIPage>());
        Wait(1);
        Lobby.GoBack();
        Press("OK");
        Assert.Null(Lobby.Top);
    }

    [Theory]
    [InlineData(DropItemType.Skin), InlineData(DropItemType.HangWidget)]
    public void All_looks_are_told_of_and_what_follows_waits_for_none(DropItemType type)
    {
        // Names must differ, or one line could satisfy the check for both rows.
        DropItem[] won = [.. LocalResources.DropItemTable.Where(row => row.Type == type && row.Seconds <= 0).DistinctBy(static row => row.Name).Take(2)];
        int followed = 0;
        Presentation.Show(Array.ConvertAll(won, static row => new ItemInfo { itemID = row.Id, itemCount = 1 }), () => followed++);
        Wait(.4);
        PlayMatch();
        // Checked before any line is read at home: the follow-up runs exactly once, even though
        // nobody closed the popups.
        Assert.Equal(1, followed);
        string told = string.Concat(ToldAtHome());
        Assert.All(won, row => Assert.Contains(row.Name, told));
    }

    [Fact]
    public void Who_is_led_from_ten_prizes_into_a_match_comes_home_and_is_told_of_them_there()
    {
        ItemInfo skin = Item(DropItemType.Skin);
        Presentation.Show([skin, .. Enumerable.Repeat(Item(DropItemType.Gold), 9)], null);
        Wait(.4);
        PlayMatch();
        Assert.Contains(ToldAtHome(), line => line.Contains(LocalResources.DropItemTable.Get(skin.itemID).Name));
    }

    [Fact]
    public void A_chest_whose_contents_come_after_the_player_was_led_home_is_told_of_there()
    {
        ChangeAccount(static me => me.arenaRun = new ArenaRun { isEntered = true, wins = 4, losses = ArenaRun.MostLosses });
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.SingleArena);
        Top<SingleArenaUI>().OnBoxClick();
        // No wait after the click, so the player is already leaving when the contents arrive.
        Lobby.GoHome(true);
        Assert.NotEmpty(ToldAtHome());
        Assert.Equal(1, LocalPlayerDatabase.MySingleArenaInfo!.getAwardStatus);
    }

    [Fact]
    public void A_new_skin_is_presented_although_the_servers_refuse_to_count_it()
    {
        Refuse(LightNet.LightMessageRegister.GetMessageID(typeof(HttpRequestAssetsInfo)));
        LobbyFirstRewardUI.ShowUI(Templates.Find(nameof(LobbyFirstRewardUI))!.Get<LobbyFirstRewardUI>()!, FirstGiftUI.Skin);
        Press("Claim");
        Top<GainNewRoleUI>();
    }

    [Fact]
    public void What_a_page_gives_to_whoever_opens_it_is_told_of_although_they_are_led_away_at_once()
    {
        SceneObject rooms = Templates.Find(nameof(JackpotRoomsUI))!;
        ChangeAccount(static me => me.jackpot.wasWelcomed = false);
        // The save and the client's own guide value are both reset, then the jackpot data is
        // fetched again, so that the page greets a newcomer.
        LocalPlayerDatabase.GuideValues![rooms.Get<JackpotRoomsUI>()!.m_GuideID] = false;
        LocalPlayerDatabase.RefreshJackpotInfo();
        Until("the hours are known", static () => GameHttpManager.Inst!.IsIdle);
        UILobby.Show<JackpotRoomsUI>(rooms);
        Lobby.GoHome(false);
        Assert.Single(ToldAtHome(), static line => line.Contains(LocalResources.DropItemTable.Get(SugarBeanStoreUI.ItemID).Name));
    }

    [Fact]
    public void An_error_that_is_read_over_it_leaves_it_open()
    {
        Presentation.Show([Item(DropItemType.Gold)], null);
        Wait(2);
        ((IRequestScreen)Lobby).GoBack();
        Assert.True(IsShown);
    }

    [Fact]
    public void The_season_pass_tells_of_all_that_it_gave_though_its_receipt_was_closed_between_two_batches()
    {
        ChangeAccount(static me => (me.hasPass, me.info.pTokenExp) = (true, 3050));
        // Taken before the request, since received awards drop out of this list. The preview is
        // matched to it by index further down.
        PassAward[] open = [.. Me.OpenPassAwards()];
        ItemInfo[] brings = Ownership.Preview(open.Select(static award => award.Item));
        GameHttpManager.Inst!.Send(new HttpRequestBatchReceiveLvlRewardNew(), static first =>
        {
            ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.PTokenBatchBuyPromptUINew, first, null, null);
            ((IRequestScreen)Lobby).GoBack();
            // The pass popup has to outlast the closed receipt, so that going home falls between
            // the batches.
            Assert.NotNull(Lobby.Top?.Owner.Get<PTokenBatchBuyPromptUINew>());
            Lobby.GoHome(true);
        });
        string told = string.Concat(ToldAtHome(9));
        HashSet<PassAward> left = [.. Me.OpenPassAwards()];
        // Exactly 40 awards must have been received: of 61 open ones, 21 would be left.
        Assert.Equal(open.Length - 40, left.Count);
        // Only awards no longer open are looked for, under the name of the exchange item where
        // there is one.
        Assert.All(brings.Where((_, i) => !left.Contains(open[i])), item =>
            Assert.Contains(LocalResources.DropItemTable.Get(item.exchangeItemID > 0 ? item.exchangeItemID : item.itemID).Name, told));
    }
}
