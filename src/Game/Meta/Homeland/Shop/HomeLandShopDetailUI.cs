/*
 * Shows one shop entry with its price and the ways to pay for it. Show opens the window, stores
 * the opener's wishes and calls SetInfo, which works out what a plan would cost and then draws
 * through RefreshUI. From there DrawPiece sets up a count and a button per way to pay, while
 * DrawPlan offers the missing pieces as one basket with two ways to pay. A changed count comes
 * back through OnNumChange and reprices the buttons, whose taps go to OnBuyClick in the other half
 * of the class.
 */
using GameMessages;
using static Game.HomeLandObjectBuyType;

namespace Game;

/// <summary>One entry of the shop, to be bought: so many of a piece, or all that a plan still lacks.</summary>
public partial class HomeLandShopDetailUI : UIEventListener, IExample
{
    /// <summary>
    /// Lies below 1, so DrawPiece ignores it and starts the count at 1.
    /// </summary>
    public const int NoDefaultCount = -9999;

    public enum Goods { Piece, Plan }

    /// <summary>For a plan: what the rest costs, or that nothing is left to buy.</summary>
    public enum Rest { Offers, Complete }

    public UIState<Goods> m_BuyType;
    public UIState<Rest> m_CanBuyState;
    public Image m_Icon;
    public Text m_Name, m_Desc, m_Deluxe, m_Size, m_Pieces;
    public NumInputWidget m_NumInput;
    public HLShopBuyPanels m_BuyPanels;
    public HLShopBuyButton m_DiamondFirst, m_MaterialFirst;

    /// <summary>Holds the steps of the tour that ask for a purchase of furniture.</summary>
    public SceneObject m_Tour;

    HomeLandShopItem? m_Info;
    int m_DefaultCount;
    VoidCallback? m_OnBuySuccess;
    FurnitureBuyListInfo m_DiamondBuyInfo = new(), m_MaterialBuyInfo = new();
    /// <summary>
    /// The pieces of the plan still to be bought; empty for a single piece.
    /// </summary>
    List<ItemInfo> BuyItemList = [];
    /// <summary>
    /// The text that m_Size held at first, kept as the format because the label itself is
    /// overwritten.
    /// </summary>
    string? m_SizeFormat;

    public HomeLandShopItem? item => m_Info;

    /// <summary>The entry is furniture that the player can pay for and is about to buy.</summary>
    public bool CanBuyFurniture => m_Info is { isFurniture: true } && m_NumInput.CurNum > 0 && checkMoney((int)OTHER, 1);

    public static HomeLandShopDetailUI? Show(HomeLandShopDetailUI template, HomeLandShopItem info, VoidCallback? callback, int defaultCount)
    {
        if (UILobby.Show<HomeLandShopDetailUI>(template.Owner) is not { } shown) return null;
        // Count and callback must be set before SetInfo, which draws at once and reads the default
        // count.
        shown.m_DefaultCount = defaultCount;
        shown.m_OnBuySuccess = callback;
        shown.SetInfo(info);
        return shown;
    }

    public void SetInfo(HomeLandShopItem info)
    {
        m_Info = info;
        // The entry may be older than the last purchase, so what a plan lacks is counted anew.
        List<HomelandFurnitureItemInfo> lacking = info.isRecommond ? HomelandManager.GetRecommendItemList(info.Id, HomelandManager.MySize, false) : [];
        // Both costs are built from the same lacking pieces and differ in how they are paid. For a
        // single piece the list is empty.
        m_DiamondBuyInfo = HomelandManager.GetBuyInfo(lacking, true, DIAMOND);
        m_MaterialBuyInfo = HomelandManager.GetBuyInfo(lacking, false, OTHER);
        // Serves the list of names, the check for a complete plan and the popup after the
        // purchase.
        BuyItemList = HomelandManager.FurnitureItemInfoArray2ItemInfoArray(m_MaterialBuyInfo.buyList);
        RefreshUI();
    }

    public void RefreshUI()
    {
        if (m_Info is not { } entry) return;
        m_BuyType.State = entry.isRecommond ? Goods.Plan : Goods.Piece;
        m_Tour.SetActive(entry.isFurniture);
        m_Name.Value = entry.Name;
        int deluxe = entry.isRecommond ? m_MaterialBuyInfo.deluxe : entry.Deluxe;
        m_Deluxe.Value = deluxe > 0 ? $"{Localization.Deluxe}+{deluxe}" : "";
        // Hidden first because the window can be filled again; DrawPiece shows it only for
        // furniture with a width above 0, so the size of an earlier entry can't linger.
        m_Size.Owner.SetActive(false);
        if (entry.isRecommond) DrawPlan(entry);
        else DrawPiece(entry);
    }

    public void OnNumChange(int val)
    {
        // A count of 0 makes the totals of an offer 0, so the panels hide the pay buttons and show
        // the tip for an empty count.
        if (m_Info != null) m_BuyPanels.SetInfo(m_Info.Id, val);
    }

    public bool checkMoney(int buyType, int count) => m_Info != null && HomelandManager.checkMoney(m_Info.Id, (HomeLandObjectBuyType)buyType, count);

    /// <summary>
    /// The index that a pay button sends arrives as the buy type, so the buttons must be set up
    /// with the values of HomeLandObjectBuyType.
    /// </summary>
    protected override void OnCreated() => (m_BuyPanels.m_OnButtonClick, m_NumInput.OnNumChange) = (OnBuyClick, OnNumChange);

    void IExample.ShowExample() => SetInfo(HomelandManager.GetHomelandShopDatas(FurnitureShopType.Home, HomelandManager.AllThemes, FurnitureType.Furniture)
        .First(static entry => LocalResources.HomeLandShopInfoTable.Get(entry.Id).DiamondPrice > 0));

    IEnumerable<ExampleState> IExample.States =>
    [
        new("seed", () => LocalPlayerDatabase.ReqHomePlantInfo(0, () =>
            SetInfo(HomelandManager.GetHomelandShopDatas(FurnitureShopType.Plantation, 0, FurnitureType.Plant).First(static entry => !entry.IsSoldOut)))),
        new("plan", () => SetInfo(new HomeLandShopItem(LocalResources.HomelandRecommendDataTable[^1], HomelandManager.MySize))),
    ];

    void DrawPlan(HomeLandShopItem plan)
    {
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(plan.Icon);
        m_Desc.Value = LocalResources.HomelandRecommendDataTable.Get(plan.Id).Tips;
        m_Pieces.Value = BuyItemList.Count == 0 ? Localization.None
            : string.Concat(BuyItemList.Select(static kind => $"{LocalResources.FurnitureInfoTable.Get(kind.itemID).Name}x{kind.itemCount} "));
        m_CanBuyState.State = BuyItemList.Count == 0 ? Rest.Complete : Rest.Offers;
        m_DiamondFirst.SetInfo(m_DiamondBuyInfo);
        m_MaterialFirst.SetInfo(m_MaterialBuyInfo);
        // One button is enough where both ways come to the same cost.
        m_MaterialFirst.Owner.SetActive(!m_MaterialBuyInfo.SameCost(m_DiamondBuyInfo));
    }

    void DrawPiece(HomeLandShopItem piece)
    {
        DropItem thing = LocalResources.DropItemTable.Get(piece.Id);
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(thing.Icon);
        // Some descriptions merely repeat the deluxe line and are left out. The comparison works
        // because RefreshUI writes m_Deluxe before it calls this.
        m_Desc.Value = thing.Tips == m_Deluxe.Value ? "" : thing.Tips;
        if (LocalResources.HomeLandShopInfoTable.Find(piece.Id) is not { } offer) return;
        if (piece.isFurniture && LocalResources.FurnitureInfoTable.Find(piece.Id) is { X: > 0 } row)
        {
            // The format is taken from the label once; formatting its current text for a second
            // piece would find the numbers of the first.
            m_Size.Value = StringUtility.Format(m_SizeFormat ??= m_Size.Value, row.X, row.Y);
            m_Size.Owner.SetActive(true);
        }
        int remaining = offer.MaxCount - piece.OwnCount;
        // With a maximum of 10 and 7 owned, 3 remain: a default of 2 is used, while 5 or
        // NoDefaultCount falls back to 1.
        m_NumInput.init(m_DefaultCount >= 1 && m_DefaultCount < remaining ? m_DefaultCount : 1, remaining, 1);
        // Prices the starting count; later changes come through OnNumChange.
        m_BuyPanels.SetInfo(piece.Id, m_NumInput.CurNum);
    }
}
