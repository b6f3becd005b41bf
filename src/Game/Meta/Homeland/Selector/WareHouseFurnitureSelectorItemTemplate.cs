/*
 * Draws one card of the warehouse drawer, which stands for a plan or a piece depending on which of
 * the selector's lists has an entry at its index. The card keeps just that index and looks the
 * rest up in the selector above it, so RefreshUI picks up changed lists without a new SetInfo.
 * Taps and the tour's aim go back to the selector.
 */
using LightUI;

namespace Game;

/// <summary>A piece with its stock, or a plan, in the warehouse.</summary>
public class WareHouseFurnitureSelectorItemTemplate : Component
{
    public DropItemUI m_DropItemUI;
    public SceneObject m_NewItem, m_MaxCount, m_CountObj, m_WishListMark;
    public Text m_Count, m_RecommendOwnCount;

    int m_Index = -1, m_HoldingCount;

    WareHouseFurnitureSelector Warehouse => Owner.GetAbove<WareHouseFurnitureSelector>()!;
    /// <summary>
    /// Null for index -1, before SetInfo, and for an index past the end of the plans.
    /// </summary>
    HomelandRecommendSelectorItemInfo? Plan => Warehouse.m_HomelandRecommendSelectorItemInfoList.ElementAtOrDefault(m_Index);

    /// <summary>
    /// 0 means that no piece is at this index; RefreshUI hides the stock display then.
    /// </summary>
    public int m_FurnitureID => Warehouse.m_FurnitureTableInfoList.ElementAtOrDefault(m_Index)?.Id ?? 0;

    public void SetInfo(int index)
    {
        m_Index = index;
        RefreshUI();
    }

    public void RefreshUI()
    {
        int id = m_FurnitureID;
        HomelandRecommendSelectorItemInfo? plan = Plan;
        m_HoldingCount = FurnitureSelectorUI.FreeCount(id);
        m_NewItem.SetActive(Warehouse.ShowsNew(id));
        m_MaxCount.SetActive(id != 0 && m_HoldingCount < 1);
        m_CountObj.SetActive(id != 0);
        // The free count can be drawn from a negative number: -1 is shown as 0, and m_MaxCount
        // appears as it does for 0.
        m_Count.Value = Math.Max(m_HoldingCount, 0).ToString();
        m_WishListMark.SetActive(plan != null && HomelandManager.IsInWishList(plan.m_DataInfo.Id, true));
        m_RecommendOwnCount.Value = plan?.Progress ?? "";
        if (plan is { m_DataInfo: var data })
            m_DropItemUI.SetInfo($"{data.Name}({HomelandManager.ToString(plan.m_Size)})", data.Icon, "OrangeFrame", 0, data.Tips, 0, 0, null, null, null);
        else if (id != 0) m_DropItemUI.SetInfo(id, 0);
        if (id != 0) Warehouse.OnCardShown(m_Index, Owner);
    }

    public void OnClicked()
    {
        // A plan passes even if nothing of it is owned, as the selector answers that with a tip; a
        // piece with none free ignores the tap.
        if (Plan != null || FurnitureSelectorUI.FreeCount(m_FurnitureID) > 0) Warehouse.OnPageItemClicked(m_Index);
    }

    protected override void OnEnabled() => this.WhileShown().Listen(ref Warehouse.m_OnPageRefreshUI, RefreshUI);
}

public class WareHouseFurnitureSelector_ItemTemplate
{
    public WareHouseFurnitureSelectorItemTemplate m_WareHouseFurnitureSelectorItemTemplate;

    /// <summary>
    /// The row must carry an int under "Index".
    /// </summary>
    public void Bind(CommonDataCollection args) => m_WareHouseFurnitureSelectorItemTemplate.SetInfo(args.Get<int>("Index"));
}
