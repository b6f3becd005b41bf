/*
 * Follows group purchases in two festivals: packs that are joined in one stage and sold in the
 * next, and a box in the hall that a purchase opens. TurnTo restarts the scenario between stages,
 * so pages and packs found before it are looked up again.
 */
using Game;
using GameMessages;

namespace Tests;

public class GroupBuyTests() : FestivalTest("GroupBuy2Activity:1")
{
    [Fact]
    public void Only_packs_that_were_joined_are_sold_later_each_once()
    {
        List<GroupBuyItemTemplate> packs = EnterPacks();
        Press("Join", packs[1].Owner);
        Press("Join", packs[2].Owner);
        // Waits for the answer, because the sale after the restart depends on what the account has
        // joined by then.
        Until("both are joined", () => packs[2].m_ButtonState.State == GroupBuyItemTemplate.ButtonState.Joined);
        Lobby.GoBack();
        Wait(1);

        TurnTo("GroupBuy2Activity:2");
        packs = EnterPacks();
        // Only the joined packs are listed, so the former packs 1 and 2 are now 0 and 1.
        Assert.Equal(["钻石拼团包", "皮肤拼团包"], packs.Select(static pack => pack.m_PackName.Value));
        int diamonds = Diamonds, price = int.Parse(packs[0].m_Price.Value);
        Press("BuyPack", packs[0].Owner);
        Take();
        Assert.Equal((diamonds - price, GroupBuyItemTemplate.ButtonState.Bought), (Diamonds, packs[0].m_ButtonState.State));

        // The first pack costs diamonds, while this one goes through a payment before its reward
        // is shown.
        Press("BuyPack", packs[1].Owner);
        Pay();
        Assert.Contains(112064, Reward());
        Assert.True(Me.Owns(112064));
    }

    [Fact]
    public void Who_has_not_joined_has_no_door_to_the_sale()
    {
        TurnTo("GroupBuy2Activity:2");
        EnterLobby();
        // HasDoor also finds inactive objects, so the door has to exist in the lobby and be
        // switched off.
        Assert.False(HasDoor<GroupBuyEntrance>());
    }

    [Fact]
    public void Each_purchase_opens_a_box_of_the_hall_once()
    {
        TurnTo("GroupBuy");
        EnterLobby();
        GroupBuyItem box = InHall<GroupBuyUI>(OpenModuleType.GroupBuy).m_GroupBuyItems[0];
        Assert.Equal(GroupBuyUI.RewardState.NoBuy, box.m_RewardState.State);
        int diamonds = Diamonds;

        Press("BuyButton");
        Pay();
        Until("the box can be opened", () => box.m_BtnFx.ActiveSelf);
        Press("Box1", box.Owner.Parent);
        Take();

        // The 300 and 20 diamonds are the sum of purchase and box. No opening is left and the
        // effect is off, so the box cannot be taken twice.
        Assert.Equal((diamonds + 300 + 20, "0/3", false), (Diamonds, box.m_ReceivedTimeText.Value, box.m_BtnFx.ActiveSelf));
    }

    List<GroupBuyItemTemplate> EnterPacks()
    {
        GroupBuyActivityUI page = Enter<GroupBuyActivityUI>("GroupBuy");
        Wait(.5);
        return page.Owner.GetAllBelow<GroupBuyItemTemplate>();
    }
}
