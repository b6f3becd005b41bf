/*
 * Plays the cloth event from its lobby icon through its awards, gift, vote and the offer for the
 * next star. Tests press what a page shows, then call Pay where money is due and Take to close the
 * reward before going on.
 */
using System.Globalization;
using Backend;
using Game;
using static Game.LocalPlayerDatabase;

namespace Tests;

public class ClothEventTests() : SkinEventTest("ClothActivityUp")
{
    const string c_Door = "ClothActivityUpIcon";

    [Fact]
    public void Awards_bundle_and_present_are_had_once_and_then_nothing_waits()
    {
        ClothActivityUpUI page = Enter<ClothActivityUpUI>(c_Door);
        Press("Next", page.Owner);
        Assert.Single(page.m_Stars.m_Lit, static star => star.ActiveSelf);
        for (int i = 0; i < 3; i++)
        {
            Press("Claim", page.Owner);
            Take();
        }

        DiscountGiftClothActivityUI gift = Tab<DiscountGiftClothActivityUI>("GiftTab");
        int scales = ClothManager.MaterialsHeld(4201);
        // All that the scales are for is there.
        Press("Buy", gift.Owner);
        Press("Yes");
        Pay();
        Take();
        Assert.Equal(scales + 10, ClothManager.MaterialsHeld(4201));
        Assert.Equal(DiscountGiftClothActivityUI.Sale.Bought, gift.m_ButtonState.State);

        FreeAwardClothActivityUI vote = Tab<FreeAwardClothActivityUI>("VoteTab");
        // Three quick cheers must arrive as three separate votes, which the account's record
        // confirms at the end.
        for (int i = 0; i < 3; i++) Press("Cheer", vote.Owner);
        int cheered = int.Parse(vote.m_ACount.Value, CultureInfo.InvariantCulture);
        Press("Claim", vote.Owner);
        Reward();
        // The claim may add at most one to the count on show, so the cheers aren't counted twice.
        Assert.InRange(int.Parse(vote.m_ACount.Value, CultureInfo.InvariantCulture), cheered, cheered + 1);
        Take();
        Assert.False(ClothActivityUpUI.RedPoint);
        Lobby.GoBack();
        Wait(1);
        ChangeAccount(static me => Assert.Equal(3, me.Run(nameof(ClothEvents)).Count("votes 1")));
    }

    [Fact]
    public void The_offer_for_the_next_star_is_announced_once_and_leads_to_its_tab()
    {
        EnterLobby();
        // Lowers the cloth on the account; the restart then lets the client load it and find the
        // offer due.
        ChangeAccount(static me => me.info.clothOwned.First(static cloth => cloth.clothID == 60103).clothID = 60101);
        Restart();
        EnterLobby();
        Press("ToEvent");
        DiscountGiftClothActivityUI gift = Top<DiscountGiftClothActivityUI>();
        Assert.Equal(800007, ClothActivity!.discountGiftInfo.goodsID);

        // The material is of use: nothing is asked.
        Press("Buy", gift.Owner);
        Pay();
        Take();
        Lobby.GoHome(true);
        // The offer has been shown already, so this call must open nothing and leave the player at
        // home.
        ClothActivityUpUI.TryShowGiftUI();
        Assert.True(Lobby.InHome);
    }
}
