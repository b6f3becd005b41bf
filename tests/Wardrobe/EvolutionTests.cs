/*
 * Plays the evolution page, where a skin is raised with pieces and gold, gets looks at certain
 * levels and lengthens the snake at the start of a match. Open prepares an account with one new
 * skin and chosen numbers of pieces, refreshes the client and jumps to the page. Page and Level
 * read the current wardrobe and the client's player data on each use, so they follow when pages
 * are stacked or answers arrive. Checks through ChangeAccount look at the server's side of the
 * same step.
 */
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Tests;

/// <summary>A player raises a skin, activates its looks, and begins matches longer.</summary>
public class EvolutionTests : LobbyTest
{
    const int c_Skin = 12610;

    /// <summary>
    /// Looked up anew on each use, because a second wardrobe can become the current instance. Keep
    /// the value in a local to compare pages.
    /// </summary>
    static EvolutionUI Page => GarderobeUI.Instance!.m_EvolutionUI;
    /// <summary>
    /// The level that the client knows, so it rises only after the answer. It throws if the skin is
    /// not owned.
    /// </summary>
    static int Level => FindSkinsOwnedItemInfo(c_Skin)!.level;

    /// <summary>
    /// The lengths are totals. Up to level 4 each level adds 2 and 1, which makes 8 and 4; level 5
    /// adds 3 and 2, which makes 11 and 6. Level 25 lies past the last band and gives the same as
    /// level 16.
    /// </summary>
    [Theory]
    [InlineData(1, 2, 1, 5, 4)]
    [InlineData(4, 8, 4, 10, 4)]
    [InlineData(5, 11, 6, 10, 8)]
    [InlineData(16, 60, 44, 30, 16)]
    [InlineData(25, 60, 44, 30, 16)]
    public void Each_level_adds_a_step_of_its_band_and_costs_what_the_next_asks(int level, int enter, int respawn, int pieces, int top)
    {
        EnterLobby();
        EvolutionInfo info = EvolutionData.GetEvolutionInfo(12611, level)!;
        Assert.Equal((enter, respawn, pieces, top), (info.AppendEnterLengthTotal, info.AppendRespawnLengthTotal, info.CostPieces, info.MaxLevel));
    }

    [Fact]
    public void A_skin_rises_with_its_pieces_then_with_universal_ones_and_wears_what_that_brings()
    {
        // A step costs 5 pieces here, so 13 own and 2 universal ones pay for exactly three steps,
        // from level 1 to 4.
        Open(pieces: 13, universal: 2);
        int gold = PlayerInfo!.gold;
        // Twice within one frame is one step.
        Page.OnLevelUpClick();
        Page.OnLevelUpClick();
        Wait(1);
        // One step leaves 13 - 5 = 8 pieces and takes 500 gold. Had both clicks counted, it would
        // be level 3 with 3 pieces left.
        Assert.Equal((2, "8/5", gold - 500), (Level, Page.m_PieceText.Value, PlayerInfo.gold));
        Press("CostCoinBtn");
        Press("Compose");
        PiecePrice price = OnTop<ConfirmEvolutionUI>()!.m_Pieces;
        // The third step takes the 3 pieces that are left and fills up the 5 with universal ones.
        Assert.Equal(("x3", "x2"), (price.m_PieceNum.Value, price.m_UniversalPieceNum.Value));
        Press("Pay");
        // Waits for the dialog to close as well, since the next press is meant for the page below
        // it.
        Until("it has reached its first point", static () => Level == 4 && OnTop<GarderobeUI>() != null);
        ChangeAccount(static me => Assert.Equal(13 + 2, me.Run(Backend.Account.PiecesUsed).Count(Backend.Account.PiecesUsed)));
        Press("CostCoinBtn");
        Assert.Equal(StringUtility.Format(Localization.TipsPieceNotEnoughLvUpFormat, "棒棒糖"), Tip);

        int look = EvolutionData.GetSkinEvolutionInfos(c_Skin)![0].ItemId;
        Assert.True(EvolutionButton.Instance!.ExistActivatablePoint(false));
        // The look belongs to the evolution, so the server refuses to sell it even though its
        // level has been reached.
        ChangeAccount(me => Assert.Throws<Backend.Refusal>(() => me.CheckForSale(look)));
        Press("ActivateBtn");
        Until("it wears the look", () => FindSkinRelationFromSkinID(c_Skin).tailPipeID == look);
        Assert.NotNull(Page.m_SlitherPreview.SlitherBody.m_TailPipe);
        // The activated look raises the dress value. The overlay has to come and go before the
        // tabs can be pressed.
        Until("the rise of the dress value is told", static () => DressLevelUpAnimationUI.IsPlaying);
        Until("it is over", static () => !DressLevelUpAnimationUI.IsPlaying);

        Press("TabSkin");
        Wait(.5);
        Assert.Equal(c_Skin, WardrobeSkinButtons.m_CurrSkinID);
        Press(GarderobeUI.Instance!.m_WardrobeUI.m_WardrobeSkinButtons.m_UseBtn);
        Wait(.5);
        // To the basic length of 30 come the totals of level 4, which are 8 at the start and 4
        // after a respawn. The family's bonus counts for the start only.
        ChangeAccount(static me =>
            Assert.Equal((30 + 8 + me.BonusOf(ResidenceBonus.EnterLength), 30 + 4), (me.ToPerks().EnterLength, me.ToPerks().RespawnLength)));
    }

    [Fact]
    public void A_look_that_was_bought_is_marked_before_its_level()
    {
        EnterLobby();
        // Grants the look of the second point. Open empties only the tail pipes, so this one is
        // still owned when the page shows.
        ChangeAccount(static me => me.Grant(EvolutionData.GetSkinEvolutionInfos(c_Skin)![1].ItemId));
        Open(pieces: 0, universal: 0);
        Assert.Equal(["4级可激活", "已拥有"], Page.Owner.GetAllBelow<ActivePointItem>().Take(2).Select(static point => point.m_ActiveConditionText.Value));
    }

    [Fact]
    public void A_step_in_reach_is_announced_until_it_was_seen_and_again_the_next_day()
    {
        EnterLobby();
        // A single skin at level 1 is left, so the mark depends on this one step alone.
        PlayerInfo!.skinsOwned = [FindSkinsOwnedItemInfo(10103)!];
        PlayerInfo.skinsOwned[0].level = 1;
        EvolutionButton button = EvolutionButton.Instance!;
        Assert.True(button.NeedShowRedPoint());
        button.OnShowEvolutionUI();
        Assert.False(button.NeedShowRedPoint());
        Date = Engine.Clock.Utc().AddDays(1);
        Assert.True(button.NeedShowRedPoint());
        PlayerInfo.gold = 0;
        // Even on a new day there is no mark for a step that the player cannot pay for.
        Assert.False(button.NeedShowRedPoint());
    }

    [Fact]
    public void After_a_second_wardrobe_above_the_skin_that_is_shown_is_the_one_that_rises()
    {
        const int Other = 10103;
        Open(pieces: 5, universal: 0);
        EvolutionUI left = Page;
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.DirectStore);
        Wait(1.5);
        GarderobeUI.m_ForceJumpToSkin = Other;
        JumpModuleManager.Inst.JumpModule(OpenModuleType.Evolution);
        Wait(1.5);
        // The second wardrobe has set the shared skin id to the other skin, which the first one
        // must not keep when it returns.
        Assert.Equal((false, Other), (Page == left, EvolutionUI.m_SkinID));
        // One step back closes the second wardrobe, the next the store.
        Lobby.GoBack();
        Lobby.GoBack();
        Wait(1);
        Page.OnLevelUpClick();
        // Level reads the first skin. Its five pieces pay for one step, which would fail if the
        // other skin were still the one in hand.
        Until("it rises", static () => Level == 2, 5);
        Assert.Equal(left, Page);
    }

    [Fact]
    public void A_skin_that_is_got_on_a_page_above_can_rise_afterwards()
    {
        EnterLobby();
        // Takes the skin away if the account has it, so that the page begins with the offer to
        // obtain it.
        ChangeAccount(static me => me.info.skinsOwned = [.. me.info.skinsOwned.Where(static skin => skin.skinID != c_Skin)]);
        RefreshPlayerInfo();
        Wait(.5);
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.Evolution);
        Wait(1);
        Page.UpdateSkinInfo(c_Skin);
        Assert.Equal(EvolutionUI.Offer.Obtain, Page.m_ObtainState.State);
        Page.OnObtainClick();
        Wait(1);
        // The skin arrives while another page lies on top, so the evolution page can only notice
        // it when it comes back.
        ChangeAccount(static me => me.GrantSkin(c_Skin));
        RefreshAssetsInfo();
        Wait(.5);
        Lobby.GoBack();
        Wait(.5);
        Assert.Equal(EvolutionUI.Offer.Levels, Page.m_ObtainState.State);
    }

    /// <summary>On a new skin of which the player has no look.</summary>
    void Open(int pieces, int universal)
    {
        EnterLobby();
        ChangeAccount(me =>
        {
            me.GrantSkin(c_Skin);
            me.info.tailPipes = [];
            // The entry without a skin id holds the universal pieces.
            me.info.skinsOwnedPiece = [new() { skinID = c_Skin, pieceNum = pieces }, new() { pieceNum = universal }];
        });
        // The dress value that the player knows is that of this wardrobe.
        RefreshAssetsInfo(static () => DressLevelManager.Inst.Reset());
        RefreshPlayerInfo();
        Wait(.5);
        // Has to be set before the jump, as the page picks its skin when it opens.
        GarderobeUI.m_ForceJumpToSkin = c_Skin;
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.Evolution);
        Wait(1);
        Assert.Equal(c_Skin, EvolutionUI.m_SkinID);
    }
}
