/*
 * Fills a tab of the message board with a reminder for each wish that can be fulfilled now, and
 * leads from a reminder to the shop's detail window. Entering empties the list and sends the
 * query; OnResponse then rebuilds the rows from the list that HomelandManager holds.
 */
using GameMessages;

namespace Game;

/// <summary>The wishes that the player can pay for now, the latest first.</summary>
public class HomelandMessageWishListPageUI : IHomeLandMessageTabPage
{
    public HomeLandShopDetailUI m_ShopDetailUI;

    public override void OnEnterUI(int param)
    {
        Clear();
        HomelandManager.QueryWishList(Opening.Guard(OnResponse));
    }

    public void OnResponse()
    {
        // Clears again, because Add appends and a second answer would otherwise double the rows.
        Clear();
        m_DataView.SetItems(Add([.. Enumerable.Reverse(HomelandManager.m_HLWishList?.items ?? [])
            .Where(static wish => HomelandManager.IsFullfillWishlist(wish.itemId))
            .Select(static wish => new HomeLandMessageInfo { type = (int)HomeLandMsgType.WishListRemind, dropID = wish.itemId })]));
        if (Running) OnEnabled();
    }

    public override void GotoShop(int dropID)
    {
        // TryClose refuses while another popup lies above the board, and then nothing is looked up
        // or opened.
        if (!m_Board.TryClose() || LocalResources.FurnitureInfoTable.Find(dropID) is not { } row || HomelandManager.GetWishObject(dropID) is not { } wish)
            return;
        HomeLandShopDetailUI.Show(m_ShopDetailUI, new HomeLandShopItem(row), null, HomelandManager.GetWishlistObjectFullfillCount(dropID, wish.count));
    }

    protected override void OnEnabled() => HomeLandWishListManager.Inst.OnWishListPageOpen();
}
