/*
 * Checks whether a purchase can be paid, sends it and settles what follows. OnBuyClick handles a
 * piece and OnBuyRecommondClick a plan; both end in Buy, which takes over the answer and then
 * calls one of the ShowNewPurchased overloads. Their popup's callback reduces the wish list and
 * calls Finish, which tells the opener and closes the window. Prices and lists come from the state
 * that SetInfo prepared in the other half of the class.
 */
using GameMessages;
using static Game.HomeLandObjectBuyType;
using static Game.LocalPlayerDatabase;

namespace Game;

// Paying, and what follows a purchase.
public partial class HomeLandShopDetailUI
{
    public MultiCommonRewardPopupUI m_MultiCommonRewardPopupUI;

    /// <summary>
    /// The buy type is the numeric value of HomeLandObjectBuyType. Totals already include the
    /// chosen count, so the balance is compared with the whole price.
    /// </summary>
    public void OnBuyClick(int buyType)
    {
        if (m_Info is not { } entry || PlayerInfo is not { } player) return;
        if (buyType == (int)DIAMOND && !ConfirmCtrl.IsDiamondEnough(player.diamonds, m_BuyPanels.Totals.diamond)) return;
        if (buyType == (int)COIN && !ConfirmCtrl.IsGoldEnough(player.gold, m_BuyPanels.Totals.coin)) return;
        int count = m_NumInput.CurNum;
        if (count <= 0) return;
        // Missing materials lead to an offer to wish for the entry, not to a purchase.
        if (buyType == (int)OTHER && !m_BuyPanels.Totals.HasMaterials)
        {
            OfferWish(entry);
            return;
        }
        Debugger.Log($"OnBuyClick buyType:{buyType}, count:{count}");
        Buy([new() { id = entry.Id, count = (uint)count, buyType = buyType }], deluxeUp => ShowNewPurchased(entry.Id, count, deluxeUp));
    }

    public void OnBuyRecommondClick(int buyType)
    {
        if (BuyItemList.Count == 0) return;
        // Any type but DIAMOND takes the materials-first cost. Both costs were worked out in
        // SetInfo.
        FurnitureBuyListInfo cost = buyType == (int)DIAMOND ? m_DiamondBuyInfo : m_MaterialBuyInfo;
        // When something is short, materials are named first, then IsGoldEnough judges the gold;
        // if that passes, diamonds are what is missing.
        if (cost.IsEnough()) Buy(HomelandManager.GetPurchase(cost.buyList, (HomeLandObjectBuyType)buyType), deluxeUp =>
            ShowNewPurchased(BuyItemList, deluxeUp));
        else if (!cost.HasMaterials) UILobby.Current?.ShowTips(Localization.InsufficientMaterial);
        else if (ConfirmCtrl.IsGoldEnough(PlayerInfo!.gold, cost.coin)) UILobby.Current?.ShowTips(Localization.TipsDiamondsNoEnough);
    }

    public void ShowNewPurchased(int id, int count, int deluxeUp) => CommonRewardPopupUI.Show(null, () =>
    {
        ClearWishListItme(id, count);
        Finish(deluxeUp);
    })?.AddDropItem(id, count);

    public void ShowNewPurchased(List<ItemInfo> buyItem, int deluxeUp) => CommonRewardPopupUI.Show(m_MultiCommonRewardPopupUI, [.. buyItem], () =>
    {
        ClearWishListItme(buyItem);
        Finish(deluxeUp);
    });

    public static void ClearWishListItme(int id, int count)
    {
        // The false asks for a piece; plans are looked up with true.
        if (HomelandManager.IsInWishList(id, false)) HomelandManager.ReduceWishListCount(id, count, null);
    }

    public static void ClearWishListItme(List<ItemInfo> buyItem) => HomelandManager.ReduceWishListCount(buyItem);

    void OfferWish(HomeLandShopItem entry)
    {
        if (HomelandManager.IsFurnitureInWishList(entry)) UILobby.Current?.ShowTips(Localization.InsufficientMaterial);
        else
            UILobby.Ask(Localization.HomelandShopMaterialNoEnoughTips, () => HomelandUI.Inst?.TryEnterWise(entry, Close));
    }

    /// <summary>Sends one purchase, however often it is asked for; <paramref name="present"/> is told how much deluxe it brought.</summary>
    void Buy(List<HomeLandBuyParamInfo> items, Action<int> present)
    {
        // Read before sending, so that the analytics name the entry that was bought even if
        // another is shown when the answer comes.
        string kind = $"HomeLandShop{m_Info!.ItemType}";
        Opening.Once(() => GameHttpManager.Inst?.Send(new HttpRequestBuyHomelandItems { items = [.. items] }, answer =>
        {
            Debugger.Log("ok");
            // Must come before TakePublicInfo, since the old value is read from PlayerInfo: 120 in
            // the answer against 100 held gives 20.
            int deluxeUp = Deluxe(answer.publicInfo) - Deluxe(PlayerInfo!.publicInfo);
            TakePublicInfo(answer.publicInfo);
            foreach (NewPlayerGuideCtrl step in m_Tour.GetAllBelow<NewPlayerGuideCtrl>().Where(static step => step.m_Showing)) step.SetGuideMark();
            present(deluxeUp);
            ModuleStatusTip.Inst?.RefreshStatus();
            RefreshAssetsInfo();
            RefreshMyFurnitureOwnInfo();
            // Only what was paid in diamonds is reported, as count times unit price: 3 pieces at
            // 20 make 60.
            foreach (HomeLandBuyParamInfo paid in items.Where(static paid => paid.buyType == (int)DIAMOND))
                DataAnalytics.Buy(kind, (int)paid.count, paid.count * LocalResources.HomeLandShopInfoTable.Get(paid.id).DiamondPrice);
        }, static () => Debugger.Log("request fin."), static () => Debugger.Log("Failed request")));

        static int Deluxe(PlayerPublicInfo info) => LocalDataCenter.GetParam(info, PublicParamType.HomelandDeluxe);
    }

    void Finish(int deluxeUp)
    {
        // The opener's callback is raised before the window closes; OnClickedBuyItem uses it to
        // reload what is owned.
        m_OnBuySuccess.Raise();
        Close();
        if (deluxeUp < 1) UILobby.Current?.ShowTips(Localization.BuySuccessTxt);
        else HomelandGradeUpUI.AnnounceGain(deluxeUp);
    }

    /// <summary>
    /// Runs from callbacks that may come after the window is gone; it does nothing then.
    /// </summary>
    void Close() => this.IfAlive()?.Owner.Get<UIPopup>()?.GoBack();
}
