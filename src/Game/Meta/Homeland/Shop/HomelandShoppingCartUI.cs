using GameMessages;
using LightUI;

namespace Game;

/// <summary>The pieces of a layout that are still to be bought, what was changed last on top, and what they cost together.</summary>
public class HomelandShoppingCartUI : Component
{
    public UIPopup m_HomelandSaveUI;
    public UIDataScrollView m_List;

    /// <summary>The list and the totals; without pieces they leave the room in view.</summary>
    public SceneObject m_Bill;

    public UIState<HomePrices> m_CostState;
    public HomelandFurnitureCostItem m_DiamondCostItem, m_MaterialCostItem, m_CommonCostItem;
    public Toggle m_Switch;

    /// <summary>Without anything to buy the editor's own button saves. Where something is tried the page has its own.</summary>
    public SceneObject? m_Checkout;

    /// <summary>Only what is not owned is listed.</summary>
    [NonSerialized] public bool m_RemoveOwn = true;

    readonly List<int> m_DifferentIds = [];
    List<HomelandFurnitureItemInfo> m_FurnitureList = [];

    /// <summary>What the totals and the button are about. The editor buys no second copy of what is owned, also while that is listed.</summary>
    List<HomelandFurnitureItemInfo> m_ToBuy = [];
    List<ItemInfo> m_FurnitureItemInfoList = [];

    public List<ItemInfo> m_ItemList { get; private set; } = [];

    public void Init() => RemoveOwn(true);

    public void RemoveOwn(bool value)
    {
        if (m_RemoveOwn == value) return;
        m_RemoveOwn = value;
        TryResetList();
    }

    public void OnRemoveOwnClicked() => RemoveOwn(!m_RemoveOwn);
    public void TryResetList() => this.DrawSoon(ResetList);

    public void SetInfo(List<HomelandFurnitureItemInfo>? list, FurnitureSelectorUI? selector)
    {
        if (list == null) return;
        List<ItemInfo> kinds = HomelandManager.FurnitureItemInfoArray2ItemInfoArray(list);
        int[] changed = [.. kinds.Where(kind => !m_FurnitureItemInfoList.Exists(old => old.itemID == kind.itemID && old.itemCount == kind.itemCount))
            .Select(static kind => kind.itemID)];
        m_DifferentIds.RemoveAll(changed.Contains);
        m_DifferentIds.AddRange(changed);
        if (changed.Length > 0 || kinds.Count != m_FurnitureItemInfoList.Count) TryResetList();
        m_FurnitureList = HomelandManager.Copies(list);
        m_FurnitureItemInfoList = kinds;
    }

    public void ResetList()
    {
        List<HomelandFurnitureItemInfo> shown = Buyable(m_RemoveOwn);
        m_ToBuy = m_Checkout == null ? shown : Buyable(removeOwn: true);
        m_ItemList = [.. HomelandManager.FurnitureItemInfoArray2ItemInfoArray(shown)
            .OrderByDescending(kind => m_DifferentIds.IndexOf(kind.itemID))];
        m_Bill.SetActive(m_ItemList.Count > 0);
        m_List.SetItems(CommonDataCollection.Rows("Item", m_ItemList));
        RefreshUI();
    }

    List<HomelandFurnitureItemInfo> Buyable(bool removeOwn)
    {
        List<HomelandFurnitureItemInfo> pieces = HomelandManager.Copies(m_FurnitureList);
        if (removeOwn) HomelandManager.RemoveFurnitureOwn(ref pieces);
        HomelandManager.RemoveFurnitureCanNotBuy(ref pieces);
        return pieces;
    }

    public void RefreshUI()
    {
        m_Switch.SetSilently(m_RemoveOwn);
        m_Checkout?.SetActive(m_ToBuy.Count > 0);
        FurnitureBuyListInfo diamonds = HomelandManager.GetBuyInfo(m_ToBuy, false, HomeLandObjectBuyType.DIAMOND),
            materials = HomelandManager.GetBuyInfo(m_ToBuy, false, HomeLandObjectBuyType.OTHER);
        m_CostState.State = diamonds.SameCost(materials) ? HomePrices.Single : HomePrices.Choice;
        m_CommonCostItem.SetInfo(diamonds, true);
        m_DiamondCostItem.SetInfo(diamonds, true);
        m_MaterialCostItem.SetInfo(materials, true);
    }

    public void OnSaveClicked()
    {
        if (HomelandController.Inst?.Settle() != true) return;
        LocalPlayerDatabase.ReportClickEvent("65");
        HomelandSaveUI.Show(m_HomelandSaveUI, [.. m_ToBuy], static () => HomeUI.Inst?.Save(1));
    }

    protected override void OnEnabled() => this.WhileShown().Follow(ref LocalPlayerDatabase.OnFurnitureOwnChanged, TryResetList);
}

/// <summary>A kind of piece in the cart.</summary>
public class HomelandShoppingCart_ItemTemplate
{
    public Image m_Icon;
    public Text m_Name, m_Deluxe, m_Size, m_Count;

    public void Bind(CommonDataCollection args)
    {
        ItemInfo kind = args.Get<ItemInfo>("Item");
        if (LocalResources.FurnitureInfoTable.Find(kind.itemID) is not { } row) return;
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(LocalResources.DropItemTable.Get(kind.itemID).Icon);
        m_Name.Value = row.Name;
        m_Deluxe.Value = $"{Localization.Deluxe}+{row.Deluxe}";
        m_Size.Value = row.X > 0 ? $"{row.X}x{row.Y}" : "";
        m_Count.Value = StringUtility.FormatAmountX(kind.itemCount);
    }
}
