using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>What leads the player away, such as an invitation or a room that is dissolved, takes no reward with it that nobody has read yet.</summary>
public class InterruptedRewardTests : PlayingTest
{
    public InterruptedRewardTests() => EnterLobby();

    static ItemInfo Item(DropItemType type) => new() { itemID = LocalResources.DropItemTable.First(row => row.Type == type && row.Seconds <= 0).Id, itemCount = 1 };

    static bool IsShown => Lobby.Top?.Owner is { } top && (top.Get<CommonRewardPopupUI>() is { AllItems.Count: > 0 }
        || top.Get<GainNewRoleUI>() != null || top.Get<CommonHangWidgetPopupUI>() != null);

    [Theory]
    [InlineData(DropItemType.Gold, false), InlineData(DropItemType.Gold, true), InlineData(DropItemType.Skin, false), InlineData(DropItemType.Skin, true)]
    [InlineData(DropItemType.HangWidget, false), InlineData(DropItemType.HangWidget, true)]
    public void It_comes_again_once_and_not_after_it_was_taken(DropItemType type, bool isCovered)
    {
        Presentation.Show([Item(type)], null);
        Wait(.4);
        if (isCovered) Lobby.GoToPage(Templates.Find("ComingSoon")!.Get<UIPage>());
        else Lobby.GoHome(true);
        Until("it is shown again", static () => IsShown, 2);
        // A pendant is unwrapped first.
        for (int second = 0; IsShown && second < 10; second++)
        {
            Type(Key.Escape);
            Wait(1);
        }
        Lobby.GoHome(true);
        Wait(2);
        Assert.False(IsShown);
    }

    [Theory]
    [InlineData(DropItemType.Skin), InlineData(DropItemType.HangWidget)]
    public void The_next_look_and_what_follows_wait_for_it(DropItemType type)
    {
        DropItem[] won = [.. LocalResources.DropItemTable.Where(row => row.Type == type && row.Seconds <= 0).DistinctBy(static row => row.Name).Take(2)];
        int followed = 0;
        Presentation.Show(Array.ConvertAll(won, static row => new ItemInfo { itemID = row.Id, itemCount = 1 }), () => followed++);
        Wait(.4);
        Lobby.GoHome(true);
        HashSet<string> seen = [];
        for (int second = 0; followed == 0 && second < 20; second++)
        {
            Wait(1);
            List<Text> texts = Lobby.Top?.Owner.GetAllBelow<Text>() ?? [];
            seen.UnionWith(won.Select(static row => row.Name).Where(name => texts.Exists(text => text.Value.Contains(name))));
            Type(Key.Escape);
        }
        Assert.Equal((2, 1), (seen.Count, followed));
    }

    [Fact]
    public void A_chest_whose_contents_come_after_the_player_was_led_home_is_shown_there()
    {
        ChangeAccount(static me => me.arenaRun = new ArenaRun { isEntered = true, wins = 4, losses = ArenaRun.MostLosses });
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.SingleArena);
        Top<SingleArenaUI>().OnBoxClick();
        Lobby.GoHome(true);
        Top<BoxOpenUI>(5);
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
        LocalPlayerDatabase.GuideValues![rooms.Get<JackpotRoomsUI>()!.m_GuideID] = false;
        LocalPlayerDatabase.RefreshJackpotInfo();
        Until("the hours are known", static () => GameHttpManager.Inst!.IsIdle);
        UILobby.Show<JackpotRoomsUI>(rooms);
        Lobby.GoHome(false);
        Assert.Equal(SugarBeanStoreUI.ItemID, Top<CommonRewardPopupUI>().AllItems.Single().Owner.Get<DropItemUI>()!.ItemID);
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
    public void The_season_pass_tells_again_of_all_that_it_gave_though_its_receipt_was_closed_between_two_batches()
    {
        ChangeAccount(static me => (me.hasPass, me.info.pTokenExp) = (true, 3050));
        int open = Me.OpenPassAwards().Count();
        GameHttpManager.Inst!.Send(new HttpRequestBatchReceiveLvlRewardNew(), static first =>
        {
            ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.PTokenBatchBuyPromptUINew, first, null, null);
            ((IRequestScreen)Lobby).GoBack();
            Assert.NotNull(Lobby.Top?.Owner.Get<PTokenBatchBuyPromptUINew>());
            Lobby.GoHome(true);
        });
        Until("both batches are listed", () => Lobby.Top?.Owner.Get<CommonRewardPopupUI>()?.AllItems.Count == open - Me.OpenPassAwards().Count(), 5);
        Assert.Equal(open - 40, Me.OpenPassAwards().Count());
    }
}
