/*
 * Draws one card from an index into the lists of the FurnitureSelectorUI above it. The selector
 * fills either the furniture list or the plan list, so at most one of Row and Plan is found. Both
 * are looked up anew at each use, and the card redraws whenever the selector raises
 * m_OnPageRefreshUI.
 */
using LightUI;

namespace Game;

/// <summary>A piece or a plan in the selector.</summary>
public class FurnitureSelectorItemTemplate : Component
{
    public DropItemUI m_DropItemUI;
    public Text m_OwnedCount;
    public SceneObject m_NewMark, m_MaxMark;

    /// <summary>
    /// Until SetInfo is called, -1 matches no entry, so Row and Plan are null.
    /// </summary>
    int m_Index = -1;

    FurnitureSelectorUI Selector => Owner.GetAbove<FurnitureSelectorUI>()!;
    FurnitureTableInfo? Row => Selector.m_FurnitureTableInfoList.ElementAtOrDefault(m_Index);
    HomelandRecommendSelectorItemInfo? Plan => Selector.m_HomelandRecommendSelectorItemInfoList.ElementAtOrDefault(m_Index);

    public int m_FurnitureID => Row?.Id ?? 0;

    public void SetInfo(int index)
    {
        m_Index = index;
        RefreshUI();
    }

    public void RefreshUI()
    {
        FurnitureTableInfo? row = Row;
        m_NewMark.SetActive(row != null && (Selector.ShowsNew(row.Id) || FurnitureSelectorUI.IsNewInShop(row)));
        m_MaxMark.SetActive(row != null && HomelandManager.IsMaxSetting(row));
        if (Plan is { m_DataInfo: var data } plan)
        {
            m_DropItemUI.SetInfo(data.Name, data.Icon, "OrangeFrame", 0, data.Tips, 0, 0, null, null, null);
            m_OwnedCount.Value = plan.Progress;
        }
        if (row == null) return;
        m_DropItemUI.SetInfo(row.Id, 0);
        int free = FurnitureSelectorUI.FreeCount(row.Id);
        // Owning 2 with 3 in the room gives -1, shown as 1 to buy; owning 3 with 1 placed shows 2
        // to place.
        m_OwnedCount.Value = StringUtility.Format(free < 0 ? Localization.FurnitureToBuy : Localization.FurnitureToPlace, Math.Abs(free));
    }

    public void OnClicked()
    {
        // A piece at its maximum ignores the click; plans have no such limit here.
        if (Plan != null || Row is { } row && !HomelandManager.IsMaxSetting(row)) Selector.OnPageItemClicked(m_Index);
    }

    protected override void OnEnabled() => this.WhileShown().Listen(ref Selector.m_OnPageRefreshUI, RefreshUI);
}

public class FurnitureSelector_ItemTemplate
{
    public FurnitureSelectorItemTemplate m_FurnitureSelectorItemTemplate;

    public void Bind(CommonDataCollection args) => m_FurnitureSelectorItemTemplate.SetInfo(args.Get<int>("Index"));
}
