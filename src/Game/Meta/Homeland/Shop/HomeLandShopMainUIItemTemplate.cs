/*
 * Draws one slot of the shop page and hands its clicks to the HomeLandShopMainUI. Bind calls
 * SetInfo with an index and the page, which ties RefreshUI to the page's m_OnRefreshUI. RefreshUI
 * looks the entry up by index, switches the parts that differ between a recommended plan and a
 * single piece, then lets DrawPlan or DrawPiece fill in price, worth and frame. Their answer
 * chooses between the buttons and the sold-out mark.
 */
using LightUI;

namespace Game;

/// <summary>An entry of the shop: what it is, how many the player has, its price, and the ways to buy, try and wish it.</summary>
public class HomeLandShopMainUIItemTemplate : Component
{
    public enum Star { Off, On }

    /// <summary>
    /// Runs from the lowest worth to the highest. The index is the number of s_FrameSteps reached,
    /// so there must be one name more than there are steps.
    /// </summary>
    static readonly string[] s_Frames = ["goods-green", "goods-blue", "goods-purple", "goods-orange"];

    /// <summary>From how much deluxe on each further frame is used.</summary>
    static readonly int[] s_FrameSteps = [16, 30, 60];

    public Text m_Name, m_Count, m_Deluxe;
    public Image m_Icon;
    public Image? m_Frame;
    public SceneObject m_BuyButton, m_TryButton, m_SoldOut, m_WishButton;
    public HLShopCoinGroup m_Price;
    public HLShopTotals m_PlanCost;
    public UIState<Star> m_Wish;
    public SceneObject? m_Cursor;

    /// <summary>The price of a plan takes two lines, for which its name makes room.</summary>
    public Vector2 m_PlanNameShift;

    HomeLandShopMainUI? m_MainUI;
    /// <summary>
    /// The name's place in the layout, read once in OnCreated. Shifts start from here, so repeated
    /// refreshes don't add up.
    /// </summary>
    Vector2 m_NamePlace;
    int m_Index;

    public void SetInfo(int index, HomeLandShopMainUI mainUI)
    {
        m_Index = index;
        m_MainUI = mainUI;
        this.RenewScope().Follow(ref mainUI.m_OnRefreshUI, RefreshUI);
    }

    /// <summary>
    /// Looked up anew on each call, so the slot follows the page's current data. Before SetInfo
    /// there is no page and the answer is null.
    /// </summary>
    public HomeLandShopItem? GetHomeLandShopItemInfo() => m_MainUI?.m_CurrentPageData.ElementAtOrDefault(m_Index);

    public void RefreshUI()
    {
        // An entry also proves that m_MainUI is set, on which the lines below rely.
        if (GetHomeLandShopItemInfo() is not { } entry) return;
        m_Cursor?.SetActive(m_MainUI!.SelectId == m_Index);
        m_Name.Value = entry.Name;
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(entry.isRecommond ? entry.Icon : LocalResources.DropItemTable.Get(entry.Id).Icon);
        m_Price.Owner.SetActive(!entry.isRecommond);
        m_Count.Owner.Parent!.SetActive(!entry.isRecommond);
        m_Name.Owner.AnchoredPosition = m_NamePlace + (entry.isRecommond ? m_PlanNameShift : default);
        m_PlanCost.Owner.SetActive(entry.isRecommond);
        bool onSale = entry.isRecommond ? DrawPlan(entry) : DrawPiece(entry);
        m_BuyButton.SetActive(onSale);
        m_TryButton.SetActive(onSale && m_MainUI!.CanTry);
        m_SoldOut.SetActive(!onSale);
        // A piece that is neither furniture nor a plan can be bought but not wished for.
        m_WishButton.SetActive(onSale && (entry.isFurniture || entry.isRecommond));
        m_Wish.State = HomelandManager.IsFurnitureInWishList(entry) ? Star.On : Star.Off;
    }

    public void UpdateCost(HomeLandShopInfo? info)
    {
        if (info != null) m_Price.SetInfo(info);
    }

    public void OnSelectClick() => m_MainUI?.SelectId = m_Index;
    public void OnBuyClick() => m_MainUI?.OnClickedBuyItem(m_Index);
    public void OnTryClick() => m_MainUI?.OnClickedTryItem(m_Index);

    public void OnAddWishBtnClick()
    {
        if (GetHomeLandShopItemInfo() is { } entry) m_MainUI!.OnAddWishList(entry, m_Index);
    }

    protected override void OnCreated() => m_NamePlace = m_Name.Owner.AnchoredPosition;

    protected override void OnEnabled()
    {
        if (m_MainUI != null) SetInfo(m_Index, m_MainUI);
    }

    /// <summary>Both answer whether something of the entry is left to buy.</summary>
    bool DrawPlan(HomeLandShopItem plan)
    {
        FurnitureBuyListInfo cost = HomelandManager.GetBuyInfo(
            HomelandManager.GetRecommendItemList(plan.Id, HomelandManager.MySize, false), true, HomeLandObjectBuyType.OTHER);
        m_PlanCost.SetInfo(cost);
        // A plan gets the last frame whatever its deluxe.
        DrawWorth(cost.deluxe, s_Frames.Length - 1);
        return cost.buyList.Count > 0;
    }

    bool DrawPiece(HomeLandShopItem piece)
    {
        HomeLandShopInfo? offer = LocalResources.HomeLandShopInfoTable.Find(piece.Id);
        UpdateCost(offer);
        m_Count.Value = $"{piece.OwnCount}/{offer?.MaxCount ?? 0}";
        // Counts the steps reached: deluxe 10 gives 0 (green), 35 passes 16 and 30 and gives 2
        // (purple), 60 gives 3 (orange). What isn't furniture and has a diamond price is purple at
        // any deluxe.
        DrawWorth(piece.Deluxe, !piece.isFurniture && offer?.DiamondPrice > 0 ? 2 : s_FrameSteps.Count(step => piece.Deluxe >= step));
        // Without an offer the comparison with null is false, so the piece shows as sold out.
        return piece.OwnCount < offer?.MaxCount;
    }

    void DrawWorth(int deluxe, int frame)
    {
        m_Deluxe.Value = deluxe > 0 ? $"{Localization.Deluxe}+{deluxe}" : "";
        m_Deluxe.Owner.Parent!.SetActive(deluxe > 0);
        m_Frame?.Sprite = Sprites.Find(s_Frames[frame]);
    }
}

public class HomeLandShopMainUI_ItemTemplate
{
    public HomeLandShopMainUIItemTemplate m_ItemTemplate;

    public void Bind(CommonDataCollection args) =>
        m_ItemTemplate.SetInfo(args.Get<int>("Index"), args.Get<HomeLandShopMainUI>(nameof(HomeLandShopMainUI)));
}
