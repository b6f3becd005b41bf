/*
 * Plays through the wardrobe as a player would and compares what the screens show with what the
 * account then holds. Many tests begin with Open, which changes the account on the servers, lets
 * the client fetch it and opens the wanted tab with a known skin selected. They then press cards
 * and buttons found through Card, and use Until where an answer from the servers has to arrive
 * first. GarderobeUI keeps the selected skin and the page to open in static members, so these have
 * to be set before the wardrobe is opened. Play carries a look on into a match.
 */
using Backend;
using Engine;
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Tests;

/// <summary>A player tries on, buys, wears and renews what skins wear.</summary>
public class AdornmentTests : LobbyTest
{
    /// <summary>
    /// Looks and drop items are numbered apart: c_Heart is a pendant's own id, while c_LuckyCat is
    /// the id of an item that brings one. c_Day is in seconds, to be added to time stamps.
    /// </summary>
    const int c_Skin = 10103, c_Mint = 10101, c_Unowned = 10704, c_Buy = 30229, c_Day = UtcTimeStamp.DAYSECOND;
    const int c_Bell = 30001, c_Clover = 30002, c_Donut = 30004, c_Moon = 30008, c_Snowflake = 30010, c_Heart = 30012, c_Gem = 30014, c_Wings = 21001;
    const int c_OthersHat = 20004, c_MintWings = 21010, c_Evolution = 6, c_OrnamentStore = 14, c_SeasonPass = 5;
    const int c_LuckyCat = 300131, c_UnownedWings = 21030;

    /// <summary>
    /// Asks for the current instance at each use, so the same expression means another store once a
    /// second wardrobe lies on top. A test that wants to recognise the earlier one has to keep it
    /// in a variable.
    /// </summary>
    static AdornmentStoreUI Store => AdornmentStoreUI.Instance!;
    static SlitherBody Preview => Store.m_SlitherPreview.SlitherBody;

    /// <summary>
    /// Second at which an owned pendant runs out, or -1 for one that stays for good, as c_Bell
    /// does. The pendant must be owned, or the lookup yields null and this throws.
    /// </summary>
    static int EndOf(int pendant) => FindPendantOwned(pendant)!.expiredTimeStamp;

    /// <summary>
    /// The snake beside the wardrobe's own panels, as opposed to the store's Preview. Single
    /// demands exactly one preview under the slider, so a second one left behind fails the test
    /// here.
    /// </summary>
    static SlitherBody Carousel => GarderobeUI.Instance!.m_WardrobeUI.m_SlithersSlider.Owner.GetAllBelow<SlitherPreview>().Single().SlitherBody;

    [Fact]
    public void A_pendant_is_tried_on_bought_once_worn_and_swings_in_the_next_match()
    {
        // Both values are noted before the purchase, because the account's starting money and
        // terms are not fixed here; the later check uses differences.
        Open(GarderobeTabIndex.Pendant);
        (int diamonds, int gem) = (PlayerInfo!.diamonds, EndOf(c_Gem));
        Press(Card(c_Heart).Owner);
        Assert.Equal((c_Heart, true, true), (Preview.HangWidgetID, Store.m_TryingMark.Active, Store.m_RightSkill.Active));
        // Another skin must not take off the pendant that is being tried on. The next click
        // returns to c_Skin, which is the skin that Play later waits for.
        Store.OnSkinButtonClick(c_Mint);
        Assert.Equal((c_Mint, c_Heart), (Preview.SkinID, Preview.HangWidgetID));
        Store.OnSkinButtonClick(c_Skin);

        Press(Card(c_Heart).m_DiamondBuyButton);
        AdornmentBuyConfirmUI confirm = OnTop<AdornmentBuyConfirmUI>()!;
        // Confirmed twice in a row, as by a double click. The purse is later compared with exactly
        // one price of 200 diamonds, so a second purchase would show.
        confirm.OnClickBuy();
        confirm.OnClickBuy();
        TakeReward();
        // It renews the others of its quality too.
        Assert.Equal((diamonds - 200, "7天", gem + 7 * c_Day), (PlayerInfo!.diamonds, Card(c_Heart).m_TimeText.Value, EndOf(c_Gem)));

        Press(Card(c_Heart).m_UseButton);
        Until("it is worn", static () => Card(c_Heart).m_Using.Active);
        Assert.False(Store.m_TryingMark.Active);
        // A new start and login follow, so that the pendant has to come back with the account and
        // not merely from the wardrobe that was open.
        Restart();
        EnterLobby();
        Assert.Equal(c_Heart, LobbySkinPanel.Instance!.m_SlitherPreview!.SlitherBody.HangWidgetID);
        Assert.Equal(c_Heart, Play().HangWidgetID);
    }

    [Fact]
    public void A_page_above_the_looks_leaves_their_backdrop_as_it_was()
    {
        Open(GarderobeTabIndex.Pendant);
        // Noted while the wardrobe is open. The last check also demands an index above 0, since
        // two equal zeros would prove nothing about a backdrop of its own.
        int backdrop = ChangeBackGround.Inst!.CurrentresidentIndex;
        GainNewRoleUI.ShowGainNewRole(null, c_Mint, null);
        Wait(1);
        Lobby.GoBack();
        Wait(.5);
        Assert.Equal((true, backdrop), (backdrop > 0, ChangeBackGround.Inst!.CurrentresidentIndex));
    }

    [Fact]
    public void A_way_from_a_window_over_the_wardrobe_to_one_of_its_tabs_leaves_nothing_to_close()
    {
        Open(GarderobeTabIndex.Pendant);
        // Two windows are stacked over the wardrobe before the jump to one of its tabs. Both must
        // be gone afterwards: no popup is left, and a single step back already reaches the home.
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.DressLevelGuides);
        JumpModuleManager.Inst.JumpModule(OpenModuleType.DressLevelAwards);
        Wait(.5);
        JumpModuleManager.Inst.JumpModule(OpenModuleType.Cloth);
        Wait(.5);
        Assert.Equal((GarderobeTabIndex.Cloth, null), (GarderobeUI.Instance!.m_NowSelecting, Lobby.CurrentPopup()));
        Lobby.GoBack();
        Assert.True(Lobby.InHome);
    }

    [Fact]
    public void Who_asks_where_a_look_is_to_be_had_is_led_to_it_whatever_else_is_new()
    {
        // The hat of another skin is put among the news as a distraction: a page that opens on
        // what is new would then choose the wrong skin or tab instead of the look that was asked
        // for.
        Open(GarderobeTabIndex.Ornament, static me => me.news.newOrnaments = [c_OthersHat]);
        Take(c_Evolution);
        Assert.Equal((GarderobeTabIndex.Evolution, c_Mint), (GarderobeUI.Instance!.m_NowSelecting, EvolutionUI.m_SkinID));
        Take(c_OrnamentStore);
        Assert.Equal((c_Mint, GarderobeUI.OrnamentTabOf(DropItemType.Wings)), (GarderobeUI.m_NowSelectingSkinID, Store.m_NowSelectedTabIndex));
        Assert.Equal(c_MintWings, AdornmentStoreUI.Selected(AdornmentType.Wing));
        // The skin that is to evolve comes first.
        Take(c_Evolution, c_UnownedWings);
        Assert.Equal((GarderobeTabIndex.Skin, c_Unowned), (GarderobeUI.Instance.m_NowSelecting, WardrobeSkinButtons.m_CurrSkinID));
        Take(c_SeasonPass, c_LuckyCat);
        Assert.Equal(c_LuckyCat, PTokenAwardPayItemNew.ItemInfoId);
        // The wish must end with the visit. After the way home an ordinary jump to the ornaments
        // may no longer select c_Mint, which the earlier request had brought up.
        Lobby.GoHome(true);
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.Ornament);
        Wait(1);
        Assert.NotEqual(c_Mint, GarderobeUI.m_NowSelectingSkinID);

        // Opens the window that tells where a look is to be had, with this one way in its list, so
        // that the first row found is the one to press. The waits let the window open and the jump
        // finish.
        void Take(int way, int look = c_MintWings)
        {
            ObtainChannel.Show()!.ShowObtainChannelInfo([way], look, null);
            Wait(1.5);
            Press(Lobby.CurrentPopup()!.Owner.GetBelow<ObtainChannelItem>()!.m_Btn);
            Wait(1);
        }
    }

    [Fact]
    public void Each_way_that_a_look_names_brings_it()
    {
        // Faults are gathered instead of asserted one by one, so a failure names all looks with a
        // wrong way at once.
        List<string> wrong = [];
        // Goes through the looks of all skins for each kind. Several skins may share a look, hence
        // the filter by id.
        foreach (Adornment look in Adornment.Kinds.SelectMany(static kind =>
            LocalResources.SkinTable.SelectMany(skin => Adornment.For(kind, skin.Id)).DistinctBy(static look => look.Id)))
        {
            if (look is { PriceType: 0, ObtainChannel: [] }) wrong.Add($"{look.Name}: none");
            // Holds each named way against the tables behind it: the store needs a price,
            // evolution a skin that brings the item, the machine and the season pass an entry
            // among their prizes. Awards are matched by type and type id, because an award names a
            // drop item and not the look. A module without a rule here passes, so a new kind of
            // way needs its own case to be checked.
            wrong.AddRange(look.ObtainChannel.Select(static way => LocalResources.m_ObtainChannelItemTable.Get(way)).Where(way => !(way.Module switch
            {
                OpenModuleType.Ornament => look.PriceType != 0,
                OpenModuleType.Evolution => ObtainChannel.CanEvoluton(look.Item.Id),
                OpenModuleType.LuckyToy => LocalResources.LuckyToyTable.Exists(machine => machine.HangWidgetArray.Contains(look.Id)),
                OpenModuleType.PTokenPanelNew => LocalResources.PTokenAwardTableNew.Exists(level => level.PayAward.Any(award =>
                    LocalResources.DropItemTable.Get(award.itemID) is var item && (item.Type, item.TypeId) == (look.Item.Type, look.Id))),
                _ => true,
            })).Select(way => $"{look.Name}: {way.Name}"));
        }
        Assert.Equal("", string.Join(", ", wrong));
    }

    [Fact]
    public void A_new_pendant_is_in_view_when_its_page_opens()
    {
        GainFirstPendant(isNew: true);
        GarderobeUI.JumpToPage(GarderobeTabIndex.Pendant, 0);
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.Garderobe);
        Wait(2);
        // Looks through the cards as they are drawn. Card would scroll to the pendant first, and
        // the test would then pass wherever the page had opened.
        Assert.Contains(Store.Owner.GetAllBelow<AdornmentTemplate>(), static card => card.m_ItemID == c_Bell);
    }

    [Fact]
    public void From_a_pendant_that_was_won_the_wardrobe_opens_on_it()
    {
        EnterLobby();
        CommonHangWidgetPopupUI won = CommonHangWidgetPopupUI.Show(null, auto: false, null)!;
        // The popup takes a drop item, so the pendant's id is translated into that of its item
        // first.
        won.AddItem(new ItemInfo { itemID = GetPendantDropItem(c_Bell)!.Id, itemCount = 1 });
        won.OnGoToWardrobe();
        Wait(2);
        Assert.Equal((GarderobeTabIndex.Pendant, c_Bell), (GarderobeUI.Instance!.m_NowSelecting, Preview.HangWidgetID));
        Assert.Contains(Store.Owner.GetAllBelow<AdornmentTemplate>(), static card => card.m_ItemID == c_Bell);
    }

    [Fact]
    public void A_finger_points_at_a_new_pendant_only_beside_a_skin_that_can_wear_it()
    {
        GainFirstPendant(isNew: true);
        GarderobeUI.JumpToPage(GarderobeTabIndex.Pendant, 0);
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.Garderobe);
        Wait(2);
        // Asks the same question for two skins by changing the static selection between the calls:
        // the worn skin gets the finger, the one that is not owned does not.
        Assert.Equal([true, false], new[] { PlayerInfo!.currentSkin.skinID, c_Unowned }.Select(static skin =>
        {
            GarderobeUI.m_NowSelectingSkinID = skin;
            return NewPlayerGuideManager.NeedShow(GuideType.LuckyToyPendant_GarderobeUI_UsePendant, Card(c_Bell), 1);
        }));
    }

    [Fact]
    public void After_a_look_at_another_skins_ornament_pendants_can_be_worn_again()
    {
        Open(GarderobeTabIndex.Ornament);
        // Leaves a skin selected that is not owned, then turns to the pendants. They have to fall
        // back to the worn skin, as nothing can be put on the other.
        GarderobeUI.m_NowSelectingSkinID = c_Unowned;
        GarderobeUI.JumpToPage(GarderobeTabIndex.Pendant, 0);
        Wait(.5);
        Assert.Equal(PlayerInfo!.currentSkin.skinID, Preview.SkinID);
    }

    [Fact]
    public void The_lobby_points_at_the_first_pendant_until_the_player_has_looked()
    {
        // The pendant is taken off the list of news, so the lobby's mark has to come from its
        // being the first one. A visit to the wardrobe then removes it.
        GainFirstPendant(isNew: false);
        LobbySkinPanel button = Scenes.GetAll<LobbySkinPanel>().Single();
        Assert.Equal(LobbySkinPanel.Reason.NewPendant, button.m_GarderobeRedPointState);
        Press("Skins");
        Wait(2);
        Lobby.GoHome(true);
        Wait(1);
        Assert.NotEqual(LobbySkinPanel.Reason.NewPendant, button.m_GarderobeRedPointState);
    }

    [Fact]
    public void What_is_tried_on_stays_on_while_the_wardrobe_is_open_a_second_time_above()
    {
        Open(GarderobeTabIndex.Pendant);
        Press(Card(c_Heart).Owner);
        // Kept because Store will mean the upper wardrobe while that is open, and the last check
        // has to recognise the lower one.
        AdornmentStoreUI left = Store;
        Lobby.Open(Templates.Find("MailUI")!.Get<UILobbyElement>());
        Wait(.5);
        GarderobeUI.m_DefaultSelectIndex = GarderobeTabIndex.Pendant;
        Lobby.Open(Templates.Find("GarderobeUI")!.Get<UILobbyElement>());
        Wait(1);
        // Makes sure that the second wardrobe really took over. Otherwise the final comparison
        // would hold without anything having been covered and restored.
        Assert.NotEqual((left, c_Heart), (Store, Preview.HangWidgetID));
        // Two steps back, one for the upper wardrobe and one for the mail below it.
        Lobby.GoBack();
        Lobby.GoBack();
        Wait(.5);
        Assert.Equal((left, c_Heart, true), (Store, Preview.HangWidgetID, Card(c_Heart).m_Selected.Active));
    }

    [Fact]
    public void Wings_are_bought_after_a_refusal_lose_their_mark_and_fly_in_an_offline_match()
    {
        // Wings and news are emptied, so that the purchase is possible and any mark seen later
        // belongs to these wings.
        Open(GarderobeTabIndex.Ornament, static me =>
        {
            me.info.wings = [];
            me.news.newWings = [];
            me.news.newOrnaments = [];
            // A skin that had evolved to them would bring them for nothing.
            foreach (GameMessages.SkinInfo skin in me.info.skinsOwned) skin.level = 1;
        });
        Store.OnTabSelected(1);
        int diamonds = PlayerInfo!.diamonds;
        // Has the servers refuse the purchase. Neither diamonds nor wings may change on the
        // client, and the same purchase must work once the fault is cleared.
        Refuse(c_Buy);
        Buy(c_Wings);
        Wait(1);
        Assert.Equal((diamonds, false), (PlayerInfo!.diamonds, IsWingsOwned(c_Wings)));

        Servers.Faults.Clear();
        Buy(c_Wings);
        TakeReward();
        Until("they are marked as new", static () => Card(c_Wings).m_RedPoint.Active);
        // Looking at the card is enough to take the mark away, both from these wings and from the
        // ornaments as a whole; they need not be worn for it.
        Press(Card(c_Wings).Owner);
        Until("no mark is left of them", static () => !CheckNewWings(c_Wings) && !CheckHasNewOrnament());
        Wait(.5);
        Press(Card(c_Wings).m_UseButton);
        Until("they are worn", static () => IsWingsUsing(c_Wings));
        Assert.Equal("wings-angel", Play().m_Wings!.GetBelow<SpriteRenderer>()!.Sprite!.Name);
    }

    [Theory]
    [InlineData(false, "进化到4级也会送")]
    [InlineData(true, "皮肤是借来的，还回去就戴不了")]
    public void Wings_that_their_skin_brings_or_that_go_with_it_are_sold_with_a_warning(bool lent, string warning)
    {
        // Level 1 leaves the evolution that brings the wings still ahead. In the second case the
        // skin is lent for 7 days as well, so both reasons apply and the warning about the loan is
        // the one that must be told.
        Open(GarderobeTabIndex.Ornament, me =>
        {
            me.info.wings = [];
            foreach (GameMessages.SkinInfo skin in me.info.skinsOwned) skin.level = 1;
            if (lent) Array.Find(me.info.skinsOwned, static skin => skin.skinID == c_Skin)!.expiredTimeStamp = UtcTimeStamp.LocalNow() + 7 * c_Day;
        });
        Store.OnTabSelected(1);
        Press(Card(c_Wings).m_DiamondBuyButton);
        Assert.Equal(warning, OnTop<AdornmentBuyConfirmUI>()!.m_UnownedSkinTip.Value);
        Lobby.GoBack();
        Wait(.5);
        // Changes the client's copy alone, which is enough for the store to offer diamonds instead
        // of the purchase. The warning must not get lost on that path: it then appears as a tip.
        PlayerInfo!.diamonds = 0;
        Press(Card(c_Wings).m_DiamondBuyButton);
        Assert.Equal((nameof(ConfirmType.DiamondNotenough), warning), (Lobby.Top!.Owner.Name, Tip));
    }

    [Fact]
    public void After_the_first_ornament_its_skin_is_pointed_at_until_it_is_worn()
    {
        // The guide has to stay hidden until an ornament was used. Setting that guide's mark by
        // hand takes the place of wearing one, and wearing the skin then both hides this guide and
        // marks it as done.
        Open(GarderobeTabIndex.Ornament);
        Store.OnSkinButtonClick(c_Mint);
        NewPlayerGuideCtrl guide = Store.Owner.GetAllBelow<NewPlayerGuideCtrl>()
            .Find(static each => each.m_GuideType == GuideType.GloryRoad_GarderobeUI_UseSkinAfterUseOrnamenet)!;
        Assert.False(guide.m_Showing);
        NewPlayerGuideManager.SetMark(GuideType.GloryRoad_GarderobeUI_UseOrnament);
        Wait(.1);
        Assert.True(guide.m_Showing);
        Press("UseSkin");
        Until("it is worn", static () => PlayerInfo!.currentSkin.skinID == c_Mint);
        Assert.True(!guide.m_Showing && NewPlayerGuideManager.GetMark(guide.m_GuideType));
    }

    [Fact]
    public void A_new_ornament_whose_skin_is_not_owned_is_no_news_after_a_press_on_its_button()
    {
        // Taken from the tables as the first decoration of a skin that the account lacks, so the
        // ornament is owned and its skin is not.
        int hat = Adornment.For(AdornmentType.Decoration, c_Unowned).First().Id;
        Open(GarderobeTabIndex.Ornament, me =>
        {
            me.info.ornaments = [.. me.info.ornaments, new() { ornamentID = hat }];
            me.news.newOrnaments = [hat];
        });
        Assert.True(CheckHasNewOrnament());
        Store.OnSkinButtonClick(c_Unowned);
        Wait(.5);
        // The press is refused with a tip, yet it counts as having looked, so the mark goes away
        // all the same.
        Press(Card(hat).m_UseButton);
        Assert.Equal(Localization.NotSkinCanNotUse, Tip);
        Until("no mark is left of it", static () => !CheckHasNewOrnament());
    }

    [Fact]
    public void Too_little_money_and_a_skin_that_is_not_owned_are_told()
    {
        // 5 diamonds are less than the 200 that c_Heart costs. The first press concerns an owned
        // pendant on a skin that is not owned: besides the tip, no pendant may be noted for that
        // skin, hence the 0.
        Open(GarderobeTabIndex.Pendant, static me => me.info.diamonds = 5);
        Store.OnSkinButtonClick(c_Unowned);
        Press(Card(c_Bell).m_UseButton);
        Assert.Equal((Localization.NotSkinCanNotUse, 0), (Tip, FindSkinRelationFromSkinID(c_Unowned).pendantID));
        Press(Card(c_Heart).m_DiamondBuyButton);
        Assert.Equal(nameof(ConfirmType.DiamondNotenough), Lobby.Top!.Owner.Name);
    }

    [Fact]
    public void The_switch_shows_the_own_pendants_and_leads_back_and_a_group_keeps_places_for_what_is_to_come()
    {
        Open(GarderobeTabIndex.Pendant);
        HangWidgetGroupTable group = LocalResources.HangWidgetGroupTable.Get(1);
        // Moves the bell's release to tomorrow before the tab is filled. The group keeps its full
        // number of cards, and the bell's place becomes an empty card with item id 0 at the end,
        // behind the cards sorted by falling quality.
        LocalResources.HangWidgetTable.Get(c_Bell).StartTimeStamp = UtcTimeStamp.Now + c_Day;
        Store.OnTabSelected(2);
        Assert.Equal((group.HangWidgetCount, 0), (Store.Cards.Count, Store.Cards[^1].itemID));
        Assert.Equal(Store.Cards.Select(static card => card.quality).OrderDescending(), Store.Cards.Select(static card => card.quality));

        // The filter by skill is set on purpose before the switch: the own pendants are then
        // counted without regard to it, and after the way back the group is complete again.
        Store.m_SkillTypeDropdown.Value = 4;
        Assert.All(Store.Cards, static card => Assert.Equal(4, LocalResources.SkillTable.Get(card.Look!.SkillID).SkillTypeID));
        Wait(.5);
        Press(Store.m_OwnOnlyToggle.Owner);
        Assert.Equal(PlayerInfo!.pendants.Count(static own => ThePendantIsOpenUp(own.pendantID)), Store.Cards.Count);
        Press(Store.m_OwnOnlyToggle.Owner);
        Assert.Equal((2, group.HangWidgetCount), (Store.m_NowSelectedTabIndex, Store.Cards.Count));
    }

    [Fact]
    public void A_pendant_that_runs_out_comes_off_and_is_worn_again_when_its_quality_is_renewed()
    {
        // The donut is noted as worn but has run out. The preview must therefore show no pendant,
        // and its card the notice in place of the button.
        Open(GarderobeTabIndex.Pendant, static me =>
        {
            RunOut(me, c_Donut);
            me.info.skinRelation = [new SkinRelation { skinID = c_Skin, pendantID = c_Donut }];
        });
        Assert.Equal((0, false), (Preview.HangWidgetID, Store.m_TryingMark.Active));
        Assert.Equal((true, false), (Card(c_Donut).m_TimeOutText.Active, Card(c_Donut).m_UseButton.Active));
        (int diamonds, int clover, int moon) = (PlayerInfo!.diamonds, EndOf(c_Clover), EndOf(c_Moon));

        Press(Store.m_PendantRenew);
        RenewPendant2Page page = OnTop<RenewPendant2UI>()!.m_Pages[0];
        // Five units of 7 days make 35 days. Three tickets cover part of them and the rest costs
        // 120 diamonds.
        page.m_NumInput.OnCountInput("5");
        Assert.Equal(("120", "使用续费券3张", "续期35天"), (page.m_Diamonds.Value, page.m_UsedTicket.Value, page.m_RenewDays.Value));
        // Pressed twice, but the purse may lose 120 just once. The clover, of the same quality,
        // gains the 35 days too; the moon, of another quality, keeps its end, and the bell stays
        // at -1.
        page.OnRenewClick();
        page.OnRenewClick();
        Until("it is worn again", static () => OnTop<GarderobeUI>() != null && Preview.HangWidgetID == c_Donut);
        Assert.Equal((diamonds - 120, 0), (PlayerInfo!.diamonds, RenewTickets.GetTicketCount(RenewTickets.Green, 7)));
        Assert.Equal((clover + 35 * c_Day, moon, -1), (EndOf(c_Clover), EndOf(c_Moon), EndOf(c_Bell)));
    }

    [Fact]
    public void The_quality_of_the_pendant_that_is_looked_at_is_renewed()
    {
        Open(GarderobeTabIndex.Pendant, static me => RunOut(me, c_Moon));
        int clover = EndOf(c_Clover);
        // The choice of card decides which quality the first page renews. In the test before, that
        // same page renewed the clover; here the clover has to keep its end.
        Press(Card(c_Moon).Owner);
        Press(Store.m_PendantRenew);
        OnTop<RenewPendant2UI>()!.m_Pages[0].OnRenewClick();
        Until("it can be worn", static () => EndOf(c_Moon) > UtcTimeStamp.Now);
        Assert.Equal(clover, EndOf(c_Clover));
    }

    [Fact]
    public void A_pendant_that_runs_out_while_it_is_looked_at_can_no_longer_be_put_on()
    {
        // Runs out 20 seconds from now: late enough for the button to be seen active after
        // opening, and within the 25 seconds that the wait allows.
        Open(GarderobeTabIndex.Pendant, static me =>
            me.info.pendants = [.. me.info.pendants, new PendantInfo { pendantID = c_Donut, expiredTimeStamp = UtcTimeStamp.Now + 20 }]);
        Assert.True(Card(c_Donut).m_UseButton.Active);
        Until("it has run out", () => Card(c_Donut) is { m_TimeOutText.Active: true, m_UseButton.Active: false }, 25);
    }

    [Fact]
    public void Pendants_that_stay_for_good_cost_no_renewal()
    {
        // Leaves just the bell, which has no end. The renewal must be turned down without using
        // any of the 3 tickets.
        Open(GarderobeTabIndex.Pendant, static me => me.info.pendants = [.. me.info.pendants.Where(static own => own.pendantID == c_Bell)]);
        Press(Store.m_PendantRenew);
        RenewPendant2Page page = OnTop<RenewPendant2UI>()!.m_Pages[0];
        page.OnRenewClick();
        Until("it is said why not", static () => Tip == "这种挂件没有需要续费的");
        // Fetches the assets again, so that the tickets are counted as the servers keep them.
        RefreshAssetsInfo();
        Wait(.5);
        Assert.Equal(3, RenewTickets.GetTicketCount(RenewTickets.Green, 7));
        // The second choice is a quality of which nothing is owned, which has a message of its
        // own.
        page.m_Radios.SetToggleOn(1);
        page.OnRenewClick();
        Assert.Equal(Localization.TipsPendantTypeNotGot, Tip);
    }

    [Fact]
    public void Beside_the_carousel_a_look_is_tried_on_worn_and_taken_off()
    {
        Open(GarderobeTabIndex.Skin, static me => RunOut(me, c_Donut));
        GarderobeUI.Instance!.m_WardrobeUI.OnClickDetailBtn();
        Wait(.5);
        Press("TryOn");
        WardrobePendants panel = Scenes.GetAll<WardrobePendants>()[0];
        PendantsItem[] cells = [.. panel.Owner.GetAllBelow<PendantsItem>()];
        // Counts the pendants with time left. Those that ran out are listed behind them, so this
        // number is also the index of the first expired cell: with 5 usable ones, cells 0 to 4 can
        // be worn and cell 5 is the donut.
        int usable = PlayerInfo!.pendants.Count(static own => own.expiredTimeLeft != 0);
        Assert.Equal((c_Bell, c_Donut, PendantsItem.Term.Renewable), (cells[0].Look!.Id, cells[usable].Look!.Id, cells[usable].m_TextStateItem.State));

        Press(cells[0].Owner);
        Assert.Equal((c_Skin, c_Bell), (WardrobePreviewSkinRelation!.skinID, WardrobePreviewSkinRelation.pendantID));
        Press(cells[1].Owner);
        Assert.Equal(cells[1].Look!.Id, Carousel.HangWidgetID);
        // A second press on the same cell ends the trial, so the preview is null and the info
        // panel closes.
        Press(cells[1].Owner);
        Assert.Equal((null, false), (WardrobePreviewSkinRelation, panel.m_InfoPanel.Active));
        Press(cells[0].Owner);
        // The one button both puts on and takes off. After wearing, the trial is over and its text
        // changes to taking off; the wings below go through both directions.
        Press(panel.m_UnLoadBtn);
        Until("it is worn", () => cells[0].m_UsingIcon.Active);
        Assert.Equal((null, c_Skin, Localization.UnLoadStr), (WardrobePreviewSkinRelation, WardrobePendants.m_ChangePendantSkinID, panel.m_ButtonText.Value));

        Press("TabWings");
        Wait(.5);
        WardrobeWings wings = Scenes.GetAll<WardrobeWings>()[0];
        Press(wings.Owner.GetBelow<DressItem>()!.Owner);
        Press(wings.m_UnLoadBtn);
        Until("they are worn", static () => IsWingsUsing(c_Wings));
        Wait(.5);
        Press(wings.m_UnLoadBtn);
        Until("they are off", static () => !IsWingsUsing(c_Wings));
        Wait(.5);

        // What is tried on in one panel stays on for the others. The first press lets go of the wings that were just taken off.
        for (int i = 0; i < 2; i++) Press(wings.Owner.GetBelow<DressItem>()!.Owner);
        Press("TabPendants");
        // Trying on a pendant must add to the preview and not replace it: wings and pendant are
        // expected together.
        Press(panel.Owner.GetAllBelow<PendantsItem>()[1].Owner);
        Assert.Equal((c_Wings, cells[1].Look!.Id), (WardrobePreviewSkinRelation!.wingsID, WardrobePreviewSkinRelation.pendantID));
    }

    [Fact]
    public void A_pendant_that_is_sold_leaves_the_snake_and_brings_its_gold()
    {
        // The bell is worn when it is sold, so the sale also has to take it off the snake.
        Open(GarderobeTabIndex.Skin, static me => me.info.skinRelation = [new SkinRelation { skinID = c_Skin, pendantID = c_Bell }]);
        GarderobeUI.Instance!.m_WardrobeUI.OnClickDressBtn();
        Wait(.5);
        int gold = PlayerInfo!.gold;
        Assert.Equal(c_Bell, Carousel.HangWidgetID);
        Press(Scenes.GetAll<WardrobePendants>()[0].m_CanRenewBtn);
        Assert.Equal(Localization.PendantNeedsNoRenewal, Tip);
        Lobby.GoBack();
        Wait(.5);
        Press("SellBtn");
        Wait(.5);
        Assert.Equal("小铃铛(永久)", OnTop<ConfirmSell>()!.m_SkinName.Value);
        Press("Sell");
        // The price comes from the table, so the test holds when the bell's value is changed
        // there.
        Until("it is paid", () => PlayerInfo!.gold == gold + LocalResources.HangWidgetTable.Get(c_Bell).Sell);
        Wait(.5);
        Assert.Equal((0, false), (Carousel.HangWidgetID, Scenes.GetAll<WardrobePendants>()[0].m_SellBtn.Active));
    }

    [Fact]
    public void A_new_pendant_that_is_sold_at_once_takes_its_mark_along()
    {
        const int Won = 300065;
        // The grant runs after Open has emptied the news, so the mark that is found belongs to
        // this pendant.
        Open(GarderobeTabIndex.Skin, static me => me.Grant(Won));
        Assert.True(CheckHasNewPendant());
        ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.Sell, $"{Won}|0", null, null);
        Press("Sell");
        Until("nothing is new any more", static () => !CheckHasNewPendant(), 5);
    }

    [Fact]
    public void The_crown_in_the_lobby_leads_to_the_looks_and_wings_that_are_wanted_lead_to_evolution()
    {
        EnterLobby();
        // The wings are taken on the servers, so the client has to fetch the account before the
        // panel lists them as missing.
        ChangeAccount(static me => me.info.wings = []);
        RefreshPlayerInfo();
        Wait(.5);
        Press("DressButton");
        Wait(1);
        Press("TabWings");
        WardrobeWings panel = Scenes.GetAll<WardrobeWings>()[0];
        // Picks wings that a skin brings by evolving, because the way pressed later has to lead to
        // the evolution tab.
        DressItem cell = panel.Owner.GetAllBelow<DressItem>().First(static cell => ObtainChannel.CanEvoluton(cell.Look!.Item.Id));
        Press(cell.Owner);
        Press(panel.m_ObtainBtn);
        Wait(.5);
        Assert.Equal(cell.Look!.Item.Name, OnTop<ObtainChannel>()!.m_Name.Value);

        Press(OnTop<ObtainChannel>()!.Owner.GetBelow<ObtainChannelItem>()!.m_Btn);
        Wait(1);
        Assert.Equal((GarderobeTabIndex.Evolution, c_Skin), (OnTop<GarderobeUI>()!.m_NowSelecting, EvolutionUI.m_SkinID));
        Press("TabSkin");
        Wait(1);
        // The crown opened the wardrobe with its dressing box. Coming back by the tab must show
        // the skins without it.
        Assert.False(GarderobeUI.Instance!.m_WardrobeUI.GetShowBox());
    }

    [Theory]
    [InlineData(13, true)]
    [InlineData(15, false)]
    public void New_pendants_have_a_tab_for_two_weeks(int days, bool shown)
    {
        EnterLobby();
        // The heart alone is recent; all other pendants start at second 1, far in the past, so
        // that none of them can bring up the tab. 13 and 15 days lie on either side of the limit
        // of 14.
        foreach (HangWidgetInfo row in LocalResources.HangWidgetTable) row.StartTimeStamp = row.Id == c_Heart ? UtcTimeStamp.Now - days * c_Day : 1;
        GarderobeUI.JumpToPage(GarderobeTabIndex.Pendant, 0);
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.Garderobe);
        Wait(1);
        Assert.Equal(shown, Store.m_TabContent.GetAllBelow<AdornmentStoreTabItem>().Any(static tab => tab.m_TextNormal!.Value == "新品"));
    }

    [Theory]
    [InlineData(300173, false, "GoToWardrobeBtn", "传说挂件时间+7天")]
    [InlineData(300065, false, "SellBtn", "普通挂件时间+12小时")]
    [InlineData(c_Snowflake * 10 + 1, true, null, "永久拥有")]
    public void A_new_pendant_is_unwrapped_and_offers_what_is_best_done_with_it(int item, bool auto, string? offer, string note)
    {
        EnterLobby();
        // Keeps the pendants below id 30015, so that it is settled which prizes add time and which
        // are owned for good. The snowflake, 30010, stays; its item is 30010 * 10 + 1 = 300101,
        // and as it is permanent there is nothing to offer but OK.
        ChangeAccount(static me => me.info.pendants = [.. me.info.pendants.Where(static own => own.pendantID < 30015)]);
        RefreshAssetsInfo();
        Wait(.5);
        int completed = 0;
        CommonHangWidgetPopupUI popup = CommonHangWidgetPopupUI.Show(null, auto, () => completed++)!;
        popup.AddItem(new ItemInfo { itemID = item });
        Wait(2);
        // Two seconds in, the unwrapping still runs and neither words nor buttons may show. After
        // two more they have to be there.
        Assert.False(popup.m_Tips.Owner.Active || popup.m_Buttons.Active);
        Wait(2);
        Assert.Equal(offer == null ? ["OkBtn"] : [offer, "OkBtn"], popup.m_Layout.GetAllBelow<Button>().Select(static button => button.Owner.Name));
        Assert.Equal((true, note), (popup.m_RenewTips.Owner.Active, popup.m_RenewTips.Value));
        Press("OkBtn");
        Assert.Equal(1, completed);
    }

    [Fact]
    public void Time_left_is_rounded_up_in_the_unit_that_suits()
    {
        EnterLobby();
        // The bounds between units belong to the smaller one: 3600 seconds are still told in
        // minutes and a day in hours. Minutes and hours go one up even when they divide evenly,
        // giving 61 and 25, while two full days stay 2. 90000 seconds are a little over a day and
        // become 2 days; 200 days become 7 months.
        int[] seconds = [59, 3600, c_Day, 90000, 2 * c_Day, 200 * c_Day, 6 * 365 * c_Day];
        Assert.Equal(["1分钟", "61分钟", "25小时", "2天", "2天", "7个月", "7年"], seconds.Select(AdornmentTemplate.FormatTimeLeft));
    }

    /// <summary>
    /// Adds a pendant whose end is second 1, long past. That differs from -1, which means no end at
    /// all.
    /// </summary>
    static void RunOut(Account me, int pendant) =>
        me.info.pendants = [.. me.info.pendants, new PendantInfo { pendantID = pendant, expiredTimeStamp = 1 }];

    /// <summary>
    /// Begins again as a beginner, who is raised to grade 5 and given the lobby's first pendant.
    /// With isNew false the pendant is owned but no longer among the news. Both refreshes are
    /// needed, as the change is made on the servers.
    /// </summary>
    void GainFirstPendant(bool isNew)
    {
        Restart(new Scenario { Player = PlayerKind.Beginner });
        EnterLobby();
        ChangeAccount(me =>
        {
            me.info.bestGrade = me.info.publicInfo.grade = 5;
            me.Grant(LobbyFirstRewardUI.HangWidgetItemID, 1);
            if (!isNew) me.news.newPendants = [];
        });
        RefreshPlayerInfo();
        RefreshWardrobeNewObtain();
        Wait(.5);
    }

    /// <summary>
    /// The news of pendants is emptied before prepare runs, so a test can put its own there.
    /// Prepare changes the servers' account, and the refreshes after it bring that to the client
    /// before the wardrobe is built.
    /// </summary>
    void Open(GarderobeTabIndex tab, Action<Account>? prepare = null)
    {
        EnterLobby();
        ChangeAccount(me =>
        {
            me.news.newPendants = [];
            prepare?.Invoke(me);
        });
        RefreshPlayerInfo();
        RefreshWardrobeNewObtain();
        Wait(.5);
        GarderobeUI.m_NowSelectingSkinID = c_Skin;
        GarderobeUI.JumpToPage(tab, 0);
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.Garderobe);
        Wait(1);
        // The skin tab has no store to set up. On the others, skin and first tab are chosen, so a
        // test about wings has to select their tab itself.
        if (tab == GarderobeTabIndex.Skin) return;
        Store.OnSkinButtonClick(c_Skin);
        Store.OnTabSelected(0);
    }

    /// <summary>Scrolls to it first.</summary>
    static AdornmentTemplate Card(int id)
    {
        // The list draws the cards near the view, so one further down does not exist until it is
        // scrolled to. The jump goes without a tween, and a few frames let the cards be filled. An
        // id that is not in the list fails at Single.
        Store.m_UIDataScrollView.ScrollToItem(Store.Cards.ToList().FindIndex(card => card.itemID == id), tween: false);
        Step(4);
        return Store.Owner.GetAllBelow<AdornmentTemplate>().Single(card => card.m_ItemID == id);
    }

    /// <summary>
    /// Presses through the confirmation as well, but does not wait for the answer, because the
    /// purchase may be meant to fail.
    /// </summary>
    void Buy(int id)
    {
        Press(Card(id).m_DiamondBuyButton);
        Wait(.5);
        Press("Buy");
    }

    /// <summary>
    /// To be called after a purchase that succeeds. It closes the reward and waits for the level
    /// animation, since presses on cards need the wardrobe on top.
    /// </summary>
    void TakeReward()
    {
        Press("OK");
        Wait(1);
        Until("the wardrobe is back", static () => !DressLevelUpAnimationUI.IsPlaying && OnTop<GarderobeUI>() != null);
    }

    /// <summary>
    /// Waits for a snake with c_Skin, so that skin must be the worn one or the wait runs out. The
    /// further half second lets pendant and wings be attached before they are looked at.
    /// </summary>
    SlitherBody Play()
    {
        MatchStage.Enter("free");
        Until("the own snake is dressed", static () => PlayerController.Inst?.SlitherBody?.SkinID == c_Skin);
        Wait(.5);
        return PlayerController.Inst!.SlitherBody!;
    }
}
