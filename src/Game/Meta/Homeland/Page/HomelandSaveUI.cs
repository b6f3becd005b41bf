using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Buys the pieces of a layout that the player doesn't own yet, so that it can be saved.</summary>
public class HomelandSaveUI : UIEventListener, IExample
{
    public UIState<HomePrices> m_BuyType;
    public HomelandFurnitureCostItem m_CommonCostItem, m_DiamondCostItem, m_MaterialCostItem;
    public Text m_Desc;
    public SceneObject m_Pieces;
    public DropItemUI m_Tile;
    public MultiCommonRewardPopupUI m_MultiCommonRewardPopupUI;

    FurnitureBuyListInfo m_DiamondBuyInfo = new(), m_MaterialBuyInfo = new();
    List<HomelandFurnitureItemInfo> m_Items = [];
    VoidCallback? m_SaveCallBack;

    /// <summary>Opens it, unless nothing of <paramref name="items"/> can be bought.</summary>
    /// <param name="template">Null for the one that all share.</param>
    /// <param name="items">The pieces that aren't owned.</param>
    /// <param name="confirmCallBack">Follows the purchase, when the player has seen what came.</param>
    /// <param name="cancelCallBack">Never called: leaving does nothing.</param>
    public static HomelandSaveUI? Show(UIPopup? template, List<HomelandFurnitureItemInfo>? items, VoidCallback? confirmCallBack,
        VoidCallback? cancelCallBack = null)
    {
        if (items is not { Count: > 0 }) return null;
        List<HomelandFurnitureItemInfo> wanted = [.. items];
        HomelandManager.RemoveFurnitureCanNotBuy(ref wanted);
        // More of a kind than anybody may own could be paid for, but never saved.
        if (wanted.Count < items.Count && HomelandController.Inst?.RemoveSurplus() == true) UILobby.Current?.ShowTips(Localization.HomelandSurplusRemoved);
        HomelandUI.Inst?.TryRefreshUI();
        if (wanted.Count == 0) return null;
        HomelandSaveUI? dialog = UILobby.Show<HomelandSaveUI>(template?.Owner ?? Templates.Find(nameof(HomelandSaveUI)));
        dialog?.SetInfo(wanted, confirmCallBack);
        return dialog;
    }

    /// <summary>Asks anew for what a purchase changes.</summary>
    public static void RefreshInfo(VoidCallback? callBack) => RefreshMyFurnitureOwnInfo(() =>
    {
        ModuleStatusTip.Inst?.RefreshStatus();
        RefreshAssetsInfo(callBack);
    });

    public override void OnEnterUI(int param) => Opening.Listen(ref OnPlayerInfoChanged, RefreshUI);

    public void RefreshUI()
    {
        m_Desc.Value = StringUtility.Format(Localization.FurnitureSaveCount, m_Items.Count);
        m_Pieces.Fill(m_Tile, HomelandManager.FurnitureItemInfoArray2ItemInfoArray(m_Items));
        m_BuyType.State = m_DiamondBuyInfo.SameCost(m_MaterialBuyInfo) ? HomePrices.Single : HomePrices.Choice;
        m_CommonCostItem.SetInfo(m_MaterialBuyInfo, true);
        m_DiamondCostItem.SetInfo(m_DiamondBuyInfo, true);
        m_MaterialCostItem.SetInfo(m_MaterialBuyInfo, true);
    }

    public void OnSaveClicked(int buyType)
    {
        FurnitureBuyListInfo cost = buyType == (int)HomeLandObjectBuyType.DIAMOND ? m_DiamondBuyInfo : m_MaterialBuyInfo;
        // Materials take hours to grow: nobody is sent for coins before they are there.
        if (!cost.HasMaterials) UILobby.Current?.ShowTips(Localization.InsufficientMaterial);
        else if (PlayerInfo is { } player && ConfirmCtrl.IsDiamondEnough(player.diamonds, cost.diamond) && ConfirmCtrl.IsGoldEnough(player.gold, cost.coin))
            Buy((HomeLandObjectBuyType)buyType, cost.diamond);
    }

    public void Buy(HomeLandObjectBuyType buyType, int diamondCost)
    {
        List<HomeLandBuyParamInfo> purchase = HomelandManager.GetPurchase(m_Items, buyType);
        Opening.OnceForPlayer(new HttpRequestBuyHomelandItems { items = [.. purchase] }, answer =>
        {
            int gain = Deluxe(answer.publicInfo) - Deluxe(PlayerInfo?.publicInfo);
            TakePublicInfo(answer.publicInfo);
            Owner.Get<UIPopup>()?.GoBack();
            ShowBuyItems(gain > 0);
            HomelandManager.ReduceWishListCount(purchase);
            if (diamondCost > 0) DataAnalytics.Buy("BuyHomelandItemBySave", 1, diamondCost);
            UILobby.Current?.ShowTips(gain > 0 ? StringUtility.Format(Localization.BuyFurnitureSucess, gain) : Localization.BuySuccessTxt);
        });

        static int Deluxe(PlayerPublicInfo? player) => LocalDataCenter.GetParam(player, PublicParamType.HomelandDeluxe);
    }

    void SetInfo(List<HomelandFurnitureItemInfo> items, VoidCallback? onBought)
    {
        m_Items = items;
        m_SaveCallBack = onBought;
        m_DiamondBuyInfo = HomelandManager.GetBuyInfo(items, false, HomeLandObjectBuyType.DIAMOND);
        m_MaterialBuyInfo = HomelandManager.GetBuyInfo(items, false, HomeLandObjectBuyType.OTHER);
        RefreshUI();
    }

    /// <summary>The way on follows however the reward is closed. A new grade comes after it: it would close the reward unseen.</summary>
    void ShowBuyItems(bool mayGradeUp)
    {
        int[] bought = [.. m_Items.Select(HomelandManager.ShopKey)];
        VoidCallback? save = m_SaveCallBack;
        RefreshInfo(() => HomelandManager.ClearNewFurniture(bought, null));
        CommonRewardPopupUI? reward = CommonRewardPopupUI.Show(m_Items.Count < 2 ? null : m_MultiCommonRewardPopupUI,
            [.. HomelandManager.FurnitureItemInfoArray2ItemInfoArray(m_Items)], null);
        reward?.Owner.Get<UILobbyElement>()?.OnCloseOnce += () => UILobby.Current?.After(0, () =>
        {
            save?.Invoke();
            if (mayGradeUp) ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.HomelandGradeUpUI, null, null, null);
        });
    }

    void IExample.ShowExample() => RefreshMyFurnitureOwnInfo(() => SetInfo(HomelandManager.GetRecommendItemList(2, HomelandAreaSize.Small, false), null));
}
