/*
 * Plays the wardrobe's skin page: turning the carousel, getting skins by gold, diamonds or pieces,
 * wearing them, borrowing them, and completing families for bonuses and a talent. Open enters the
 * lobby, lets a test prepare the account, refreshes the client and opens the wardrobe on a chosen
 * skin; Drag moves the mouse as a player would. Buttons and Page belong to the open wardrobe,
 * while Shown reads a static id. Changes made through ChangeAccount reach the client only with a
 * refresh or a restart. Later tests cover weeks of trials, arriving and leaving families, and the
 * pages that present a new skin or its talent.
 */
using System.Globalization;
using System.Numerics;
using Backend;
using Engine;
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Tests;

/// <summary>A player turns the carousel, gets skins, wears them, and collects their families.</summary>
public class SkinTests : LobbyTest
{
    /// <summary>
    /// A skin's id times ten plus a digit makes an item. The tests use 4 for the skin for good, 1,
    /// 2 and 7 for a loan, and 8 for its pieces.
    /// </summary>
    const int c_First = 10103, c_Mint = 10101, c_Tiger = 10502, c_Shark = 10704, c_Caterpillar = 10706, c_ReceiveAward = 30236;

    /// <summary>
    /// Valid only while a wardrobe is open.
    /// </summary>
    static WardrobeUI Page => GarderobeUI.Instance!.m_WardrobeUI;
    static WardrobeSkinButtons Buttons => Page.m_WardrobeSkinButtons;
    static int Shown => WardrobeSkinButtons.m_CurrSkinID;

    [Fact]
    public void A_skin_is_turned_to_put_on_and_found_in_the_lobby()
    {
        Open();
        Assert.Equal((c_First, true, false), (Shown, Buttons.m_UsingIcon.Active, Buttons.m_UseBtn.Active));
        // A drag of 4 % of the screen's width is too short and the carousel falls back; 12 % turns
        // it by one skin.
        Drag(Page.m_SlithersSlider.Owner, new(-.04f, 0));
        Assert.Equal(c_First, Shown);
        Drag(Page.m_SlithersSlider.Owner, new(-.12f, 0));
        Assert.Equal(10102, Shown);
        // Taps the snake itself and not a button: a neighbour that is tapped moves to the middle.
        Press(Page.m_SlithersSlider.Owner.GetAllBelow<SlitherPreview>()
            .Single(static snake => snake.SlitherBody.SkinID == c_Mint).Owner.GetBelow<Hero>()!.Owner);
        Until("the tapped one is in the middle", static () => Shown == c_Mint);

        Press(Buttons.m_UseBtn);
        Until("it is worn", static () => Buttons.m_UsingIcon.Active);
        Press("Back");
        Until("the lobby shows it", static () => LobbySkinPanel.Instance!.m_SlitherPreview!.SlitherBody.SkinID == c_Mint);
        Assert.Equal(0, ChangeBackGround.Inst!.CurrentresidentIndex);
        // Shows that the choice is kept by the server and not just by the running client.
        Restart();
        Open();
        Assert.Equal(c_Mint, Shown);
    }

    [Fact]
    public void Who_puts_on_a_skin_hears_of_the_cloth_above_it_and_of_the_pendant_that_stays_behind()
    {
        EnterLobby();
        // Hangs a lasting pendant on the worn skin. It belongs to that skin, so the change to
        // another leaves it behind.
        ChangeAccount(static me => Array.Find(me.info.skinRelation, static worn => worn.skinID == c_First)!.pendantID =
            Array.Find(me.info.pendants, static pendant => pendant.expiredTimeStamp < 0)!.pendantID);
        RefreshPlayerInfo();
        Open(c_Mint);
        Press(Buttons.m_UseBtn);
        Until("it is worn", static () => Buttons.m_UsingIcon.Active);
        Assert.Equal([Localization.PendantStays], Tips());

        ChangeAccount(static me => me.info.currentCloth = me.info.clothOwned[0].clothID);
        RefreshPlayerInfo();
        // Gives the first tip time to vanish, as the check below expects just one.
        Wait(5);
        Buttons.Use(c_First);
        Until("it is worn", static () => PlayerInfo!.currentSkin.skinID == c_First);
        Assert.Equal([Localization.ClothHides], Tips());

        // Reads the tips on the screen; the list may still hold items that are no longer alive.
        static string[] Tips() =>
            [.. Lobby.m_TipsBox!.m_Items.Where(static item => item.Alive()).Select(static item => item.GetBelow<Text>()!.Value)];
    }

    [Fact]
    public void A_skin_that_was_withdrawn_stays_owned_and_another_is_worn_meanwhile()
    {
        const int Withdrawn = 19901;
        EnterLobby();
        ChangeAccount(static me =>
        {
            // Makes the withdrawn skin both worn and owned, so the lobby has to find another while
            // the account keeps it.
            me.info.currentSkin = new() { skinID = Withdrawn, expiredTimeStamp = -1 };
            me.info.skinsOwned = [me.info.currentSkin, .. me.info.skinsOwned];
        });
        Restart();
        EnterLobby();
        // Only what is shown changes; the check below finds the skin still among the account's
        // own.
        Assert.Equal(c_First, LobbySkinPanel.Instance!.m_SlitherPreview!.SlitherBody.SkinID);
        ChangeAccount(static me => Assert.Contains(me.info.skinsOwned, static skin => skin.skinID == Withdrawn));
    }

    /// <summary>
    /// The account has 25 pieces of either skin already, so 20 more give 45 of 40 and 10 more give
    /// 35 of 30.
    /// </summary>
    [Theory]
    [InlineData(c_Tiger, 20, "45/40")]
    [InlineData(c_Caterpillar, 10, "35/30")] // Comes at a level too.
    public void Enough_pieces_make_a_skin_once_and_its_mark_goes_when_it_was_seen(int skin, int pieces, string shown)
    {
        Open(skin, me => me.Grant(skin * 10 + 8, pieces));
        Assert.Equal((shown, true), (Buttons.m_PieceLable.Value, Buttons.m_ComposeRedPoint.Active));
        // The dialogs of shops that sell its pieces go by this.
        Assert.EndsWith($"/{LocalResources.GetComposeStoreItemBySkinID(skin)?.needPieces}", shown);
        // The second click comes before any answer. It must neither use up pieces nor leave an
        // error.
        Buttons.OnComposeClicked();
        Buttons.OnComposeClicked();
        Until("it is new", () => CheckNewSkin(skin));
        // Both cases end with 5 pieces, as 45 - 40 and 35 - 30.
        Assert.Equal((true, 5, false), (HasForeverOfSkin(skin), PiecesOf(skin), GameHttpManager.Inst!.LastError.IsError));

        // The mark goes when the player leaves the page on which the new skin was seen.
        Lobby.GoHome(false);
        Until("its mark is gone", () => !CheckNewSkin(skin));
    }

    /// <summary>
    /// The skin needs 40 pieces. With 30 of them 10 are lacking, which a limit of 10 allows to fill
    /// with universal ones and a limit of 5 does not. A skin that cannot be composed has status 0,
    /// however many pieces there are.
    /// </summary>
    [Theory]
    [InlineData(40, 0, 10, SkinObtainType.Compose, WardrobeSkinButtons.WithOwnPieces)]
    [InlineData(30, 15, 10, SkinObtainType.Compose, WardrobeSkinButtons.WithUniversalPieces)]
    [InlineData(30, 15, 5, SkinObtainType.Compose, WardrobeSkinButtons.LacksPieces)]
    [InlineData(40, 15, 10, SkinObtainType.Grade, 0)]
    public void Universal_pieces_help_up_to_a_limit(int own, int universal, int limit, int ways, int status)
    {
        EnterLobby();
        // The entry for universal pieces is left out when there are none, so a list without it is
        // tried too.
        PlayerInfo!.skinsOwnedPiece = [new() { skinID = c_Tiger, pieceNum = own }, .. universal > 0 ? [new SkinPieceInfo { pieceNum = universal }]
            : (SkinPieceInfo[])[]];
        Assert.Equal(status, WardrobeSkinButtons.ComposeStatusOf(new() { skinID = c_Tiger, needPiece = 40, canUseAll = limit, obtainType = ways }));
    }

    /// <summary>
    /// Composing takes 15 universal pieces, because the account has 25 of the 40 that the skin
    /// needs. Buying takes gold alone.
    /// </summary>
    [Theory]
    [InlineData("BuyBtn", 6300, 0)]
    [InlineData("ComposeBtn", 0, 15)]
    public void A_skin_is_paid_for_once_and_presented(string button, int gold, int universal)
    {
        Open(c_Tiger);
        (int Gold, int Universal) left = (PlayerInfo!.gold - gold, PiecesOf(0) - universal);
        Press(button);
        Wait(.5);
        // The button is kept and raised directly, so that both clicks fall into the same frame.
        // The price must be taken once.
        Button pay = Scenes.Find("Pay")!.Get<Button>()!;
        pay.Clicked.Raise();
        pay.Clicked.Raise();
        Until("it is presented", static () => OnTop<GainNewRoleUI>() != null);
        Assert.Equal((true, left), (HasForeverOfSkin(c_Tiger), (PlayerInfo.gold, PiecesOf(0))));
        Assert.False(GameHttpManager.Inst!.LastError.IsError);

        // Closes the presentation; the wardrobe below has to show the new skin with its family's
        // background.
        Lobby.GoBack();
        Until("the wardrobe offers to wear it", static () => Buttons.m_UseBtn.Active);
        Assert.Equal((c_Tiger, 3), (Shown, ChangeBackGround.Inst!.CurrentresidentIndex));
    }

    [Fact]
    public void A_skin_whose_loan_has_ended_leaves_the_lobby_in_peace_and_can_be_bought()
    {
        const int ForEightHours = c_Tiger * 10 + 7;
        // What greets the player on a new day would hold the lobby back.
        PassMidnight();
        EnterLobby();
        ChangeAccount(static me => me.Grant(ForEightHours));
        // The second change waits for the first, so that the mint skin is surely the one worn
        // before the loan.
        ChangeSkin(c_Mint, static () => ChangeSkin(c_Tiger, static () => RefreshPlayerInfo()));
        Until("it is worn", static () => PlayerInfo!.currentSkin.skinID == c_Tiger);
        // It ends while the player is elsewhere.
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.Mail);
        Wait(2);
        // Sets the clock to the very second at which the loan ends.
        TurnClockTo(PlayerInfo!.currentSkin.expiredTimeStamp);
        Lobby.GoHome(false);
        Until("the one before is worn", static () => PlayerInfo.currentSkin.skinID == c_Mint);
        Wait(20);
        int answers = 0;
        // Counts the answers with player data from here on. If the lobby kept asking about the
        // ended loan, the count would not stay at zero.
        OnPlayerInfoChanged += () => answers++;
        Wait(5);
        Assert.Equal(0, answers);
        // The lent skin must not be waiting among the news either, or it would be presented as
        // new.
        ChangeAccount(static me => Assert.DoesNotContain(c_Tiger, me.news.newSkins));

        GarderobeUI.m_NowSelectingSkinID = c_Tiger;
        Press("Quality");
        Press("BuyBtn");
        Press("Pay");
        Until("it is the player's for good", static () => HasForeverOfSkin(c_Tiger));
    }

    [Fact]
    public void A_lent_skin_that_becomes_the_players_own_stays_on_when_its_loan_would_have_ended()
    {
        EnterLobby();
        ChangeAccount(static me => me.Grant(c_Tiger * 10 + 7));
        ChangeSkin(c_Tiger, static () => RefreshPlayerInfo());
        Until("it is worn", static () => PlayerInfo!.currentSkin.skinID == c_Tiger);
        // The end of the loan is noted while the skin is still lent; the grant below makes it the
        // player's own.
        int end = PlayerInfo!.currentSkin.expiredTimeStamp;
        Restart();
        EnterLobby();
        ChangeAccount(static me => me.Grant(c_Tiger * 10 + 4));
        // At this second the loan would have ended. The skin stays on only if the grant has
        // replaced that end.
        TurnClockTo(end);
        EnterLobby();
        Wait(3);
        Assert.Equal(c_Tiger, PlayerInfo!.currentSkin.skinID);
    }

    [Fact]
    public void A_skin_whose_loan_ends_before_the_players_eyes_is_offered_for_sale()
    {
        Open(c_Tiger, static me => me.Grant(c_Tiger * 10 + 1));
        Assert.Equal((true, false), (Buttons.m_UseBtn.Active, Buttons.m_BuyBtn.Active));
        // The test asks for no refresh after this, so the page itself has to notice the end and
        // change its buttons.
        TurnClockTo(FindSkinsOwnedItemInfo(c_Tiger)!.expiredTimeStamp);
        Until("it can be bought", static () => Buttons.m_BuyBtn.Active && !Buttons.m_UseBtn.Active, 5);
    }

    [Fact]
    public void Too_few_diamonds_buy_nothing()
    {
        // One diamond matters here: 519 is below the price, so the dialog has to come instead of
        // the skin.
        Open(c_Shark, static me => me.info.diamonds = 519);
        Press(Buttons.m_BuyBtn);
        Wait(1);
        Assert.Equal((ConfirmCtrl.TemplateOf(ConfirmType.DiamondNotenough), false), (Lobby.Top!.Owner.Name, IsSkinOwned(c_Shark)));
    }

    [Fact]
    public void A_complete_family_gives_its_bonuses_in_order_and_then_its_talent()
    {
        // The account owns 10501, 10503 and 10505, and these three complete the family of six.
        Open(c_Tiger, static me => Array.ForEach([10502, 10504, 10506], me.GrantSkin));
        List<CollectAwardSlot> slots = Page.m_WardrobeResidence.m_CollectAward;
        // The first claim is refused and then made again by the loop, which shows that a refusal
        // does not use up the award.
        Refuse(c_ReceiveAward);
        Receive(0);
        Servers.Faults.Clear();
        for (int i = 0; i < 3; i++)
        {
            // The talent is still 0 before each claim, the last one included. It comes with the
            // third bonus and not with the complete family.
            Assert.Equal(0, FindSkinsOwnedItemInfo(c_Tiger)!.skillID);
            Receive(i);
        }
        Assert.All(slots, static slot => Assert.True(slot.m_Received.Active));
        Assert.Equal(100201, FindSkinsOwnedItemInfo(c_Tiger)!.skillID);
        Assert.Contains("入场长度+40", Buttons.m_ResidenceEnhanceTxt.Value);

        void Receive(int index)
        {
            // Just one slot offers its button at a time, which is what keeps the bonuses in order.
            Assert.Equal([index], slots.Index().Where(static slot => slot.Item.m_ReceiveBtn.Active).Select(static slot => slot.Index));
            Press(slots[index].m_ReceiveBtn);
            Wait(2);
        }
    }

    [Fact]
    public void Families_are_dragged_through_and_narrowed_to_what_is_owned()
    {
        Open();
        Drag(Page.m_WardrobeResidence.m_UIRoll.Owner, new(0, -.1f));
        Assert.Equal((2, 3), (Page.m_WardrobeResidence.SelectedInfo!.Id, ChangeBackGround.Inst!.CurrentresidentIndex));
        Assert.Equal(2, LocalResources.SkinTable.Get(Shown).ResidenceID);
        // The skin in the middle is an owned one, so narrowing the list must not move the
        // carousel.
        int shown = Shown;
        Press("OwnedOnly");
        Wait(.5);
        Assert.Equal(shown, Shown);
        Assert.Equal([10501, 10503, 10505], Page.m_WardrobeResidence.SelectedSkinInfos!.Select(static offer => offer.skinID));
        Lobby.GoBack();
        // Opens on a skin that is not owned. Narrowing the list takes it away, and the page falls
        // back to the worn one.
        GarderobeUI.m_NowSelectingSkinID = c_Shark;
        Press("Quality");
        Wait(1);
        Assert.Equal((c_Shark, false), (Shown, IsSkinOwned(c_Shark)));
        Press("OwnedOnly");
        Wait(.5);
        Assert.Equal(PlayerInfo!.currentSkin.skinID, Shown);
    }

    [Fact]
    public void Back_closes_the_panel_first_and_asks_about_a_skin_that_was_dressed()
    {
        Open(c_Mint);
        Press("DetailBtn");
        Wait(.5);
        // The details show one snake in place of the carousel.
        Assert.Single(Page.m_SlithersSlider.Owner.GetAllBelow<SlitherPreview>());
        // Marks the skin as dressed without going through the dressing, which is enough for the
        // question to be asked on the way back.
        WardrobeOrnament.m_ChangeOrnamentSkinID = c_Mint;
        PressEscape();
        Until("it asks", static () => OnTop<UsingSkinPrompt>() != null);
        Press("Yes");
        Until("it is worn", static () => PlayerInfo!.currentSkin.skinID == c_Mint);
        // Answering closes the panel and clears the mark, so the question does not come again. The
        // wardrobe itself stays open.
        Assert.Equal((false, 0), (Page.GetShowBox(), WardrobeOrnament.m_ChangeOrnamentSkinID));
        Assert.NotNull(OnTop<GarderobeUI>());
    }

    [Fact]
    public void Whoever_closes_the_question_whether_to_wear_a_dressed_skin_has_said_no()
    {
        Open(c_Mint);
        Page.OnClickDressBtn();
        Wait(.5);
        WardrobeTailPipe.m_ChangeSkinID = c_Mint;
        PressEscape();
        Assert.NotNull(OnTop<UsingSkinPrompt>());
        // Escape closes the question without an answer. The panel closes too, and the worn skin is
        // still the old one.
        PressEscape();
        Assert.Equal((false, c_First), (Page.GetShowBox(), PlayerInfo!.currentSkin.skinID));
        // Only this third press leaves the wardrobe.
        PressEscape();
        Assert.Null(Lobby.CurrentPage());
    }

    [Theory]
    [InlineData(false, c_Mint)]
    [InlineData(true, c_First)]
    public void The_wardrobe_opens_on_a_new_skin_but_for_who_wants_to_complete_the_worn_ones_family(bool completes, int shown)
    {
        Open();
        Assert.Equal(c_First, Shown);
        Press("Back");
        // Puts the skin among the news on the account. The refresh that follows carries it to the
        // client, which the wait confirms.
        ChangeAccount(static me => me.news.newSkins = [c_Mint]);
        RefreshWardrobeNewObtain();
        Until("the news is known", static () => CheckNewSkin(c_Mint), 2);
        // The talent's page leads to the family of the worn skin and must win over the new one.
        // The plain way into the wardrobe opens on the new skin.
        if (completes) UILobby.Show<SkillPreviewUI>(Templates.Find(nameof(SkillPreviewUI)))!.OnObtainBtn();
        else JumpModuleManager.Inst!.JumpModule(OpenModuleType.Garderobe);
        Wait(1);
        Assert.Equal(shown, Shown);
    }

    [Fact]
    public void A_newcomer_is_shown_the_carousel_once_and_no_tab_that_is_closed()
    {
        EnterLobby();
        // One skin, no grade, no pieces and no news make the player a newcomer.
        PlayerInfo!.skinsOwned = [FindSkinsOwnedItemInfo(c_First)!];
        (PlayerInfo.bestGrade, PlayerInfo.skinsOwnedPiece, GarderobeNewObtain) = (0, [], null);
        // Asks for the evolution tab, which is closed to a newcomer, so the wardrobe opens on the
        // skins instead.
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.Evolution);
        Wait(1.5);
        Assert.Equal((GarderobeTabIndex.Skin, true, 5),
            (GarderobeUI.Instance!.m_NowSelecting, Page.m_ShowFirstMask.Active, Page.m_SlithersSlider.SelectedIndex));
        // The condition also checks at each look that the shown skin follows the carousel while it
        // turns by itself.
        Until("it is over", static () =>
        {
            Assert.Equal(Page.m_WardrobeResidence.SelectedSkinInfos![Page.m_SlithersSlider.SelectedIndex].skinID, Shown);
            return !Page.m_ShowFirstMask.Active;
        });
        Wait(.5);
        Assert.Equal(c_First, Shown);
        Press("Back");
        JumpModuleManager.Inst.JumpModule(OpenModuleType.Garderobe);
        // A single frame is enough: if the mask came a second time, it would be up at once, as it
        // was the first time.
        Step();
        Assert.False(Page.m_ShowFirstMask.Active);
    }

    [Fact]
    public void The_week_of_trials_lends_a_family_and_says_so_once()
    {
        Restart(new Scenario { Event = nameof(HttpResponseSettings.ExperienceSkinsTime) });
        // One that is bought meanwhile has the talent too.
        Open(prepare: static me => me.GrantSkin(11205));
        Assert.NotNull(OnTop<FreeTimeLimitLetterUI>());
        // Skin 11202 is lent for the trials and carries the family's talent. Skin 11205 was
        // granted for good, so it is no trial, yet it has the same talent.
        Assert.Equal((true, 100601), (IsTimeLimitSkin(11202), FindSkinsOwnedItemInfo(11202)!.skillID));
        Assert.Equal((false, 100601), (IsTimeLimitSkin(11205), FindSkinsOwnedItemInfo(11205)!.skillID));
        Lobby.GoHome(false);
        Press("Skins");
        Wait(1);
        // The second opening goes straight to the wardrobe, where a timer shows what is left, and
        // not to the letter.
        Assert.Equal((true, true), (OnTop<GarderobeUI>() != null, Page.m_FreeTimeLimitTimer.Active));
    }

    [Fact]
    public void Trials_that_begin_before_the_players_eyes_end_there_too()
    {
        EnterLobby();
        int changes = 0;
        OnExpiredSkinInfoChanged += () => changes++;
        // The trials begin in three seconds and end three seconds later, so both changes fall into
        // the running session.
        Settings!.ExperienceSkinsTime = new(UtcTimeStamp.Now + 3, UtcTimeStamp.Now + 6);
        GameLobbyUI.Inst!.RefreshGameCacheData();
        // Waits for exactly one change, so a second signal for the same beginning would make the
        // next wait end too early.
        Until("they have begun", () => changes == 1, 5);
        Until("they have ended", () => changes == 2, 5);
    }

    /// <summary>A season ends in the week after the first of these trials, and within the second.</summary>
    [Theory]
    [InlineData("2027-02-03", "2027-02-12", 1)]
    [InlineData("2027-01-31", "2027-02-12", null)]
    [InlineData("2027-02-03", "2027-02-15", null)]
    [InlineData("2027-03-16", "2027-03-19", null)]
    [InlineData("2027-03-16", "2027-03-23", 1)]
    public void Who_was_told_of_the_trials_hears_once_of_their_end_within_a_week(string first, string then, int? letter)
    {
        EnterLobby();
        Visit(first);
        Visit(then);
        // Either the letter lies on top or the wardrobe does. A null state stands for no letter at
        // all.
        Assert.Equal((letter, letter == null), (OnTop<FreeTimeLimitLetterUI>()?.m_Letter.State, OnTop<GarderobeUI>() != null));
        if (letter == null) return;
        // The letter leads to the store, which must offer the family that was lent.
        OnTop<FreeTimeLimitLetterUI>()!.OnClick();
        Until("the store has their family", static () => SixSkinStoreInfo is { } store
            && Array.Exists(store.datas, static family => IsTimeLimitActivityResidence(family.residencesId)));
        OpenWardrobe();
        // On the next visit the letter has been heard and the trials are over, so neither it nor
        // the timer shows.
        Assert.Equal((true, false), (OnTop<GarderobeUI>() != null, Page.m_FreeTimeLimitTimer.Active));

        void Visit(string day)
        {
            // Noon and midnight of the machine's own time zone do not matter here: the text names
            // UTC and the result stays in it.
            Date = DateTime.Parse($"{day}T04:00Z", CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal);
            // The date is set before the restart, so the new session begins on that day.
            Restart();
            EnterLobby();
            OpenWardrobe();
        }

        void OpenWardrobe()
        {
            // Not below the day's sign-in, nor what greets after it.
            while (Lobby.Top != null) Lobby.GoHome(false);
            Press("Quality");
            Wait(1);
        }
    }

    [Fact]
    public void Families_say_when_they_come_and_go_and_stay_for_those_who_have_some_of_them()
    {
        EnterLobby();
        ResidenceInfo arrived = Family(16), leaving = Family(1), gone = Family(2), ahead = Family(3);
        int now = UtcTimeStamp.Now, day = UtcTimeStamp.DAYSECOND;
        arrived.UpFrameTime = now - day;
        // The ten extra minutes keep three full days left while the test waits for its pages;
        // without them the card could already count fewer.
        leaving.DownFrameTime = now + 3 * day + 600;
        gone.DownFrameTime = now - day;
        ahead.UpFrameTime = now + day;
        ChangeAccount(me =>
        {
            // Skins of the family still ahead are taken away, because owning one would bring its
            // card onto the page.
            me.info.skinsOwned = Array.FindAll(me.info.skinsOwned, skin => FindResidenceInfoOfSkin(skin.skinID) != ahead);
            (me.info.skinsOwnedPiece, me.info.ornaments) = ([], []);
        });
        RefreshAssetsInfo();
        Wait(.5);
        Press("Quality");
        Wait(1);

        var cards = Page.Owner.GetAllBelow<ResidenceItem>().ToDictionary(static card => card.ResidenceInfo!);
        // The family that is gone keeps its card, as the player owns some of its skins, and is
        // marked as out. The leaving one shows its remaining days instead.
        Assert.Equal((true, false, true), (cards[arrived].m_NewShow.Active, cards[leaving].m_OutShow.Active, cards[gone].m_OutShow.Active));
        Assert.Equal("3天" + Localization.AfterOut, cards[leaving].m_OutText.Value);
        Assert.DoesNotContain(ahead, cards.Keys);

        // Returns the table's own entry, so that the times set above reach the page and the
        // entries can serve as keys below.
        static ResidenceInfo Family(int id) => LocalResources.ResidenceTable.Get(id);
    }

    [Fact]
    public void The_last_skin_of_a_family_lights_its_talent_before_the_page_offers_to_go_on()
    {
        Open(c_Tiger, static me => Array.ForEach([10502, 10504, 10506], me.GrantSkin));
        GainNewRoleUI.ShowGainNewRole(null, c_Tiger, null);
        GainNewRoleUI page = GainNewRoleUI.Inst!;
        Wait(5);
        // After five seconds the talent is lit while the buttons are still transparent; two
        // seconds later they are fully visible.
        Assert.Equal((true, 0), (page.m_SkillTree.m_AllSkinEffect.Active, page.m_Bottom.Get<CanvasGroup>()!.Alpha));
        Wait(2);
        Assert.Equal((true, 1), (page.m_Bottom.Active, page.m_Bottom.Get<CanvasGroup>()!.Alpha));
    }

    [Fact]
    public void A_lent_skin_completes_no_family()
    {
        const int Family = 7, Dragon = 11306, ForAWeek = 113062;
        // Leaves the family with every skin but one for good, so that the loan of the last would
        // complete it if loans counted.
        Open(prepare: static me =>
        {
            me.info.skinsOwned = Array.FindAll(me.info.skinsOwned, static skin => skin.skinID != Dragon);
            foreach (Game.SkinInfo skin in LocalResources.SkinTable.Where(skin => skin.ResidenceID == Family && skin.Id != Dragon && !me.OwnsSkin(skin.Id)))
                me.GrantSkin(skin.Id);
        });
        // Presents what the grant returned, the way a reward from the server comes in.
        GainNewRoleUI.Present(OnServers(static world => world.Me.Grant(ForAWeek)));
        GainNewRoleUI page = GainNewRoleUI.Inst!;
        Wait(6);
        // The talent stays grey, but the buttons appear all the same and the player can go on.
        Assert.Equal((false, true, true), (page.m_SkillTree.m_AllSkinEffect.Active, page.m_SkillTree.m_SkillIcon.Grey, page.m_Bottom.Active));
    }

    [Fact]
    public void A_new_skin_stays_sharp_when_the_window_grows()
    {
        Open(c_Tiger);
        GainNewRoleUI.ShowGainNewRole(null, c_Tiger, null);
        RawImage picture = GainNewRoleUI.Inst!.m_SkinPreview.m_Preview;
        Until("it is drawn", () => picture.Texture != null);
        // The width is kept as a number, because the texture behind the picture is replaced or
        // resized afterwards.
        int width = picture.Texture!.Width;
        Device.Screen = (Device.Screen.Width * 2, Device.Screen.Height * 2);
        Until("it is drawn anew", () => picture.Texture.Width == width * 2, 1);
    }

    [Fact]
    public void A_tab_that_takes_the_place_of_a_skins_details_has_the_backdrop_where_it_belongs()
    {
        Open();
        GarderobeUI wardrobe = GarderobeUI.Instance!;
        // Opens the details first, since they may leave the backdrop in another place than the
        // next tab needs.
        Page.OnClickDetailBtn();
        Wait(.5);
        wardrobe.m_UITabPage.SetSelectedTabIndex((int)GarderobeTabIndex.Pendant);
        Wait(.5);
        // Other tabs have a panel beside the snake, for which the backdrop is moved aside. Back on
        // the skins it returns to 0.
        Assert.Equal(wardrobe.m_PanBackgroundOffset, ChangeBackGround.Inst!.m_Residents!.LocalPosition.X);
        wardrobe.m_UITabPage.SetSelectedTabIndex((int)GarderobeTabIndex.Skin);
        Wait(.5);
        Assert.Equal(0, ChangeBackGround.Inst.m_Residents.LocalPosition.X);
    }

    [Fact]
    public void A_talent_is_acted_out_over_and_over_until_its_popup_closes()
    {
        Open();
        Press("Talent");
        SkillPreviewCamera stage = SkillPreviewCamera.Inst;
        // The worn skin's family is complete, six of six.
        Assert.EndsWith("(6/6)", OnTop<SkillPreviewUI>()!.m_SkillObtainDesc.Value);
        Until("it has eaten and grown", () => stage.m_MySlither.Width > .55f);
        // The width is back at .5, from which it had grown past .55, so the scene has begun again
        // and not just gone on.
        Until("it begins anew", () => stage.Head.X > 8 && stage.m_MySlither.Width == .5f);
        GainNewRoleUI.ShowGainNewRole(null, PlayerInfo!.currentSkin.skinID, null);
        Wait(1);
        // Covered by another page, the stage is switched off; it comes back with its picture when
        // that page closes.
        Assert.False(stage.Owner.Active);
        Lobby.GoBack();
        Until("it goes on after another page", () => stage.Owner.Active && OnTop<SkillPreviewUI>()?.m_RawImage.Texture != null, 2);
        PressEscape();
        Assert.False(stage.Owner.Active);
    }

    [Fact]
    public void An_offline_match_prepares_only_the_looks_that_it_shows()
    {
        EnterLobby();
        // Names the looks of a relation with a skin and wings alone, so one pair of wings and no
        // decoration may be among them.
        string?[] names = DynamicPrefabSource.LooksOf(new SkinRelation { skinID = 12206, wingsID = 21001 }, null);
        Assert.Contains("head-dino", names);
        Assert.Equal(["wings-angel"], names.Where(static name => name?.StartsWith("wings-", StringComparison.Ordinal) == true));
        Assert.DoesNotContain(names, static name => LocalResources.DecorationTable.Exists(row => row.DecorationSpritePath == name));
    }

    /// <summary>
    /// Opens the wardrobe on the given skin, or with 0 on the worn one unless there is news. The
    /// preparation is followed by a refresh and a short wait, as the page reads the client's data
    /// when it opens.
    /// </summary>
    void Open(int skinID = 0, Action<Account>? prepare = null)
    {
        EnterLobby();
        if (prepare != null)
        {
            ChangeAccount(prepare);
            RefreshAssetsInfo();
            Wait(.5);
        }
        // Set before the press, because the wardrobe picks its skin while opening.
        GarderobeUI.m_NowSelectingSkinID = skinID;
        // The name under the snake leads to the skin that it wears.
        Press("Quality");
        Wait(1);
    }

    /// <summary>From its middle, by shares of the screen.</summary>
    void Drag(SceneObject thing, Vector2 by)
    {
        Point(thing);
        Step(2);
        Device.Input.Left = true;
        Step(2);
        // Twenty small moves with a frame after each let the page follow the mouse. For -.12 that
        // is .6 % of the screen at a time.
        for (int i = 0; i < 20; i++)
        {
            Device.Input.Mouse += by * ScreenResolution.Size / 20;
            Step();
        }
        Device.Input.Left = false;
        // After letting go, the carousel needs a moment to come to rest on a skin.
        Wait(.6);
    }
}
