/*
 * Runs the trial of one shop item in the room, from SetInfo to the callback that reports how it
 * ended. RefreshUI draws the name and the wish button and, once the room is complete, collects the
 * pieces to buy; it runs from SetInfo and again whenever the room has been filled. Buying goes
 * through HomelandSaveUI and comes back in OnBought. Leave records the ExitType and goes back, and
 * OnExitUI picks the matching callback by it.
 */
using GameMessages;

namespace Game;

/// <summary>How something that was tried in the room was left.</summary>
public enum ExitType { SaveUIYes = 1, SaveUINo, NotSaveUI, NotBuy }

/// <summary>Lies over the room while a piece or a plan from the shop is tried there. When it closes it tells the shop what came of it.</summary>
public class HomelandPreviewUI : UIEventListener, IExample
{
    public enum WishButton { Wish, Unwish }

    public HomelandShoppingCartUI? m_HomelandShoppingCartUI;
    public UIPopup m_HomelandSaveUI;
    public Text m_ItemName;

    public UIState<WishButton> m_WiseButtonState;

    HomeLandShopItem? m_ShopItem;
    List<HomelandFurnitureItemInfo> m_FurnitureBuyList = [];
    ExitType m_ExitType = ExitType.NotBuy;
    bool m_InitFinish, m_NeedShowSaveUI = true;
    VoidCallback? m_OnExitBuyWithSaveUIYes, m_OnExitBuyWithSaveUINo, m_OnExitBuyWithOutSaveUI, m_OnExitNotBuy;

    static HomelandController? Room => HomelandController.Inst;

    public void SetInfo(HomeLandShopItem shopItem, bool needShowSaveUI, VoidCallback? onExitBuyWithSaveUIYes, VoidCallback? onExitBuyWithSaveUINo,
        VoidCallback? onExitBuyWithOutSaveUI, VoidCallback? onExitNotBuyCallBack)
    {
        m_ShopItem = shopItem;
        m_NeedShowSaveUI = needShowSaveUI;
        m_ExitType = ExitType.NotBuy;
        // Makes RefreshUI collect the pieces anew for this item; without it the list of an earlier
        // trial would count as done.
        m_InitFinish = false;
        m_OnExitBuyWithSaveUIYes = onExitBuyWithSaveUIYes;
        m_OnExitBuyWithSaveUINo = onExitBuyWithSaveUINo;
        m_OnExitBuyWithOutSaveUI = onExitBuyWithOutSaveUI;
        m_OnExitNotBuy = onExitNotBuyCallBack;
        RefreshUI();
    }

    public override void OnEnterUI(int param)
    {
        Room?.Scrollable = true;
        Room?.SetPreviewMode(true);
        Opening.Listen(ref HomelandController.OnSetAllFurnitureEnd, RefreshUI);
    }

    public override void OnExitUI()
    {
        // The item doubles as the mark of a running trial: it is cleared below, so a second exit
        // without a new SetInfo calls nothing back.
        if (m_ShopItem == null) return;
        Room?.Scrollable = false;
        Room?.SetPreviewMode(false);
        // Cleared before the callback runs, so that a callback which starts the next trial with
        // SetInfo doesn't have its item wiped.
        m_ShopItem = null;
        m_FurnitureBuyList = [];
        (m_ExitType switch
        {
            ExitType.SaveUIYes => m_OnExitBuyWithSaveUIYes,
            ExitType.SaveUINo => m_OnExitBuyWithSaveUINo,
            ExitType.NotSaveUI => m_OnExitBuyWithOutSaveUI,
            _ => m_OnExitNotBuy,
        })?.Invoke();
    }

    public void RefreshUI()
    {
        if (m_ShopItem is not { } item) return;
        m_ItemName.Value = item.Name;
        m_WiseButtonState.State = HomelandManager.IsFurnitureInWishList(item) ? WishButton.Unwish : WishButton.Wish;
        // A plan is still on its way into the room when the page opens.
        if (m_InitFinish || Room is not { IsComplete: true } room) return;
        // A plan gives its pieces less the owned ones. A single item gives at most one record, the
        // first whose shop key is the item's id, however many of that kind stand in the room.
        m_FurnitureBuyList = item.isRecommond ? HomelandManager.GetBuyList(removeOwn: true)
            : [.. room.AllRecords.Where(piece => HomelandManager.ShopKey(piece) == item.Id).Take(1)];
        // An empty result leaves this false, so the next refresh tries again. Once pieces were
        // found the list stays fixed, also when a wish changes or OnBought empties it.
        m_InitFinish = m_FurnitureBuyList.Count > 0;
        m_HomelandShoppingCartUI?.m_RemoveOwn = false;
        m_HomelandShoppingCartUI?.SetInfo(m_FurnitureBuyList, null);
    }

    public void OnBuyClicked()
    {
        // Only a Settle that answers false stops the purchase; with no room the result is null and
        // it goes on.
        if (Room?.Settle() == false) return;
        LocalPlayerDatabase.ReportClickEvent("65");
        if (m_FurnitureBuyList.Count == 0) UILobby.Current?.ShowTips(Localization.HLShopAreadyBought);
        else HomelandSaveUI.Show(m_HomelandSaveUI, m_FurnitureBuyList, Opening.Guard(OnBought));
    }

    public void OnRevokeClicked() => Room?.RevokeOperation();

    public void OnEnterWiseClicked()
    {
        // RefreshUI is passed on to run after the wish is added, which turns the button to Unwish.
        if (m_ShopItem != null) HomelandUI.Inst?.TryEnterWise(m_ShopItem, RefreshUI);
    }

    public void OnRemoveWiseClicked()
    {
        if (m_ShopItem is not { } item) return;
        if (item.isRecommond) HomelandManager.ClearRecommendInWishList(item.Id, Removed);
        else HomelandManager.ClearFurnitureInWishList([item.Id], false, Removed);

        void Removed()
        {
            UILobby.Current?.ShowTips(Localization.HLShopRemovedWishList);
            RefreshUI();
        }
    }

    public void OnCloseClicked()
    {
        if (Room?.Settle() != false) Leave(m_ExitType);
    }

    void OnBought()
    {
        // Emptied before the question is asked, so another press on buy gets the tip that it's
        // bought already instead of a second purchase.
        m_FurnitureBuyList = [];
        if (!m_NeedShowSaveUI) Leave(ExitType.NotSaveUI);
        else
            UILobby.Ask(Localization.HomelandSaveAfterBuy,
                () => Leave(ExitType.SaveUIYes), () => Leave(ExitType.SaveUINo), yes: Localization.MsgBoxOK);
    }

    void Leave(ExitType how)
    {
        // Must be set before GoBack, because OnExitUI chooses the callback by it.
        m_ExitType = how;
        Owner.Get<UIPage>()?.GoBack();
    }

    void IExample.ShowExample()
    {
        HomelandRecommendDataInfo plan = LocalResources.HomelandRecommendDataTable[^1];
        ChangeBackGround.Inst?.ChangeResidentBackGround((int)BackGroundGroupType.Homeland, noFade: true);
        Room?.SetPreviewMode(true);
        // The layout goes to the room before SetInfo names the item. If the room isn't complete by
        // then, OnSetAllFurnitureEnd collects the pieces later.
        HomelandController.SetInfo(new() { size = HomelandAreaSize.Small, compressData = plan.m_PlanSmall }, LocalDataCenter.MyRoleID, enterEditorMode: true);
        SetInfo(new(plan, HomelandAreaSize.Small), true, null, null, null, null);
    }
}
