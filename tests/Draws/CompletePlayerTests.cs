/*
 * Puts a player with a complete collection before three things that depend on what is missing: the
 * capsule machine's promise, the odds of a departing pendant group, and the pieces in the random
 * store. The tests enter the game, shape the account through ChangeAccount, and then read the page
 * or the answer to a request sent directly through GameHttpManager. Answers arrive later through
 * callbacks, so a test waits for the collected result before it asserts.
 */
using Backend;
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Tests;

/// <summary>What draws and shelves tell a player who has every look.</summary>
public class CompletePlayerTests() : DrawTest(new Scenario { Player = PlayerKind.Complete, Event = "PendantActivityDown" })
{
    [Fact]
    public void A_machine_promises_a_look_only_while_one_is_missing()
    {
        LuckyToyUI page = Enter<LuckyToyUI>("LuckyToyButton");
        Press("SkinTab");
        Until("it says what comes instead", () => page.m_WillGetTip!.Value == "都集齐了，再得换成万能碎片");
        Assert.Equal(LuckyToyPage.Promise.WillGetTip, page.m_TipType!.State);

        ChangeAccount(static me => me.info.skinsOwned = Array.FindAll(me.info.skinsOwned, static skin => skin.skinID != 12611));
        // The page shows the client's copy of the account, so the assets are fetched again first;
        // the machine's info is asked for in the callback.
        RefreshAssetsInfo(static () => RefreshLuckyToyInfo());
        Until("it promises the missing skin", () => page.m_TipType.State == LuckyToyPage.Promise.Later);
    }

    [Fact]
    public void Pendants_of_the_group_that_leaves_come_more_often_only_while_they_are_missing()
    {
        EnterLobby();
        List<ItemInfo> opened = [];
        ChangeAccount(static me => me.Grant(LuckyToys.PendantTicket, 400));
        // Forty requests of ten go out without waiting in between, which is why 400 tickets were
        // granted and the wait below counts items, not answers.
        for (int i = 0; i < 40; i++)
            GameHttpManager.Inst!.Send(new HttpRequestPlayLuckyToy { luckyToyID = LuckyToyThemes.Pendants, drawType = (int)DrawType.TenFree }, answer =>
                opened.AddRange(answer.items));
        Until("all are opened", () => opened.Count == 400);
        DropItem[] pendants = [.. opened.Select(static item => LocalResources.DropItemTable.Get(item.itemID)).Where(static item => item.Type == DropItemType.HangWidget)];
        // At most 60 percent may belong to the group, rounded down: of 25 pendants, 15. A lone
        // pendant gives an upper bound of 0 and fails the check.
        Assert.InRange(pendants.Count(static item => LocalResources.HangWidgetTable.Get(item.TypeId).HangWidgetGroupID == PendantFarewell.Group),
            1, pendants.Length * 6 / 10);
    }

    [Fact]
    public void The_shelf_sells_pieces_for_skins_that_can_still_evolve()
    {
        EnterLobby();
        int[] evolving = [10103, 10804, 11404];
        ChangeAccount(me =>
        {
            foreach (GameMessages.SkinInfo skin in me.info.skinsOwned) skin.level = evolving.Contains(skin.skinID) ? 1 : 16;
            me.shelf.items = [];
        });
        RandomGoodsInfo[] goods = [];
        GameHttpManager.Inst!.Send(new HttpRequestRandomStore(), answer => goods = answer.items);
        Until("the shelf is filled", () => goods.Length > 0);
        // The shelf's order doesn't matter, since the ids are sorted to match the ascending list.
        // A skin at level 16 or a piece offered twice would break the equality.
        Assert.Equal(evolving, goods.Where(static one => one.type == (int)DropItemType.SkinPiece).Select(static one => LocalResources.DropItemTable.Get(one.id).TypeId).Order());
    }
}
