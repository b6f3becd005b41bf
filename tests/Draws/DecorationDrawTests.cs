/*
 * Plays the two draws behind one lobby door: a ring of twelve cells whose price rises with every
 * paid or refunded draw, and a lever that is paid for twice. EnterRing reaches the ring through
 * its tab, Drawn counts its marked cells, and TakeReward settles one draw and reports a refund so
 * that the caller can keep its expected balance. What the popups show is compared with the prizes
 * that the servers recorded.
 */
using Backend;
using Game;
using static Game.LocalPlayerDatabase;

namespace Tests;

public class DecorationDrawTests() : DrawTest("DecorateUpActivity")
{
    static int Drawn(DecorateLuckyDraw ring) => ring.m_LuckyDraw.m_DrawList.Count(static cell => cell.hadDrewMask.Active);

    DecorateLuckyDraw EnterRing(Action<Account>? before = null)
    {
        Enter<DecorateUpActivityUI>("Decorations");
        if (before != null) ChangeAccount(before);
        Press("RingTab");
        return Top<DecorateLuckyDraw>();
    }

    /// <summary>Tells whether the price was given back.</summary>
    bool TakeReward(DecorateLuckyDraw ring)
    {
        // A draw ends in one of two ways, and either ends the wait: a message box for a prize
        // already owned, or the reward itself. The box must be pressed away before the reward can
        // be read, so its presence is noted first.
        Until("the light has stopped", () => ring.m_MessageBox.Active || Lobby.Top!.Owner.Get<CommonRewardPopupUI>() != null);
        bool refunded = ring.m_MessageBox.Active;
        if (refunded) Press("MessageBox", ring.Owner);
        int[] shown = Reward();
        Assert.Equal([refunded ? Account.Diamonds : Granted(nameof(DecorationDraws))[0].itemID], shown);
        TakeLook();
        return refunded;
    }

    [Fact]
    public void The_ring_empties_at_rising_prices_refunds_what_is_owned_and_is_dealt_anew()
    {
        DecorateLuckyDraw ring = EnterRing();
        int[] cells = [.. Top<LuckyDraw>().m_Infos.Select(static cell => cell.dropItemID)];
        // Owning the first cell's item beforehand makes sure of a refund, because the loop below
        // draws all twelve cells.
        ChangeAccount(me => me.Grant(cells[0]));
        int diamonds = Diamonds, refunds = 0;
        for (int i = 0; i < 12; i++)
        {
            // The second click comes while the first draw is still under way and must neither draw
            // nor cost anything; the count of i + 1 cells below would show it.
            Press("DrawBtn");
            ring.OnDrawBtnClick();
            // Draw i costs 10 + 5 * i, so the first takes 10 and the twelfth 65. A refunded draw
            // leaves the balance alone but still raises the next price.
            if (TakeReward(ring)) refunds++;
            else diamonds -= 10 + 5 * i;
            Assert.Equal((diamonds, i + 1), (Diamonds, Drawn(ring)));
        }
        Assert.True(refunds > 0 && !ring.m_DrawBtn.Active);
        Press("RefreshBtn");
        Until("all cells are back", () => Drawn(ring) == 0 && ring.m_CostText.Value == "10");
    }

    [Fact]
    public void A_ring_that_is_left_shows_its_prize_and_a_card_deals_a_new_one()
    {
        DecorateLuckyDraw ring = EnterRing(static me => me.Always(DecorationDraws.ResetCards).Add(DecorationDraws.ResetCards));
        Press("DrawBtn");
        Wait(1);
        // Leaving by the other tab before the prize has been taken must not lose it: the reward is
        // shown over the lever instead.
        Press("LeverTab");
        Assert.Single(Reward());
        TakeLook();
        Press("RingTab");
        // One drawn cell puts the next price at 10 + 5 = 15, which proves that the ring was kept
        // while it was out of sight.
        Until("the cell stays drawn", () => Drawn(ring) == 1 && ring.m_CostText.Value == "15");
        Press("ResetBtn");
        Until("all cells are back", () => Drawn(ring) == 0 && ring.m_CostText.Value == "10");
    }

    [Fact]
    public void The_lever_is_paid_twice_brings_what_is_missing_and_then_the_icon_leads_to_the_ring()
    {
        DecorateNewActivity lever = Enter<DecorateNewActivity>("Decorations");
        int[] prizes = [.. LocalResources.GetDrawOdds(DecorationDraws.Lever).Select(static row => row.ItemID)];
        // The first prize is for a skin that the player lacks, so it comes after the other.
        int[] skins = [.. prizes.Take(2).Select(static prize => LocalResources.DecorationTable.Get(prize).SkinID)];
        // Leaves just the first two prizes to be won: ornaments are emptied, those from the third
        // on are given back, and of the two skins concerned the player gets the second and loses
        // the first.
        ChangeAccount(me =>
        {
            me.info.ornaments = [];
            me.Grant(prizes.Skip(2).Select(static prize => Luck.Item(prize)));
            me.GrantSkin(skins[1]);
            me.info.skinsOwned = Array.FindAll(me.info.skinsOwned, skin => skin.skinID != skins[0]);
        });
        // The pairs are crossed on purpose: the first payment brings prizes[1], whose skin is
        // owned, and the second brings prizes[0].
        foreach ((string button, int prize) in new[] { ("First", prizes[1]), ("Second", prizes[0]) })
        {
            Press(button, lever.Owner);
            Pay();
            Until("it is paid", () => lever.m_3RmbTextItem.State == 1 && !lever.m_FirstDrawTip.Active);
            Press("Rod");
            int[] shown = Reward();
            Assert.Equal([prize], shown);
            Assert.Equal(prize, Granted(DecorationDraws.Lever)[0].itemID);
            Assert.Equal(SpriteSource.Inst.FindSprite(LocalResources.DropItemTable.Get(shown[0]).Icon), lever.m_LotteryDraw.m_DrawList[1].m_Icon.Sprite);
            Assert.True(IsOrnamentOwned(shown[0]));
            TakeLook();
        }
        Assert.All(prizes, static prize => Assert.True(IsOrnamentOwned(prize)));
        Assert.True(lever.m_DrawDisable.Active);
        Press("Prizes", lever.Owner);
        Assert.Equal((6, 2), (Top<DecorateActivityAwardInfoUI>().m_AllAwards.ItemCount, Top<DecorateActivityAwardInfoUI>().m_MyAwards.ItemCount));

        // With nothing left to win on the lever, the same door now opens the ring. Top is the
        // check here, as it asks for that page.
        Lobby.GoHome(true);
        Press("Decorations");
        Top<DecorateLuckyDraw>();
    }
}
