using GameMessages;

namespace Game;

/// <summary>A received award on a receipt of many. One of them at a time is selected.</summary>
public class PTokenAwardPayItem : Component
{
    const float c_PlainScale = .9f, c_SelectedScale = 1.15f;

    static readonly Vector2 s_RestingPlace = new(0, -5), s_SelectedPlace = new(0, 23);

    [OutlivesLogin] public static VoidCallback? OnSelectPayAwardItem;
    [PerLogin] public static PTokenAwardPayItem? CurrPayAwardItem;

    /// <summary>What rises when it is selected, and the frame around it then.</summary>
    public SceneObject m_Grid, m_Kuang;
    public SceneObject? m_Ash;
    public UIStateImage m_UIStateQualityBg;
    public Text m_ItemName, m_ItemNum;
    public DropItemUI m_DItemUI;

    /// <summary>For the page to set.</summary>
    public UIState<PTokenAwardPayItemNew.Reception> m_ReceiveState;
    public UIState<PTokenAwardPayItemNew.Price> m_PayState;

    int m_Quality;

    public PTokenAwardTableInfoNew? ConfigData { get; private set; }
    public ItemInfo ClickDropId { get; private set; } = new();

    /// <summary>Of a skin or an ornament one has only one; more of it stand for what they were changed into. This changes the record.</summary>
    public static void FoldDuplicates(ItemInfo item)
    {
        int into = LocalResources.DropItemTable.Find(item.itemID)?.Type switch
        {
            DropItemType.Skin => DropItem.UniversalPieces,
            DropItemType.Decoration => DropItem.Coins,
            _ => 0,
        };
        if (item.itemCount > 1 && into != 0) (item.exchangeItemID, item.exchangeItemCount, item.itemCount) = (into, item.itemCount, 1);
    }

    public void SetData(ItemInfo itemInfo, string countStr, string nameStr, int quality, PTokenAwardTableInfoNew? configData)
    {
        FoldDuplicates(itemInfo);
        (ClickDropId, ConfigData, m_Quality) = (itemInfo, configData, quality);
        m_UIStateQualityBg.State = quality;
        (m_ItemName.Value, m_ItemNum.Value) = (nameStr, countStr);
        m_DItemUI.SetInfo(itemInfo.itemID, itemInfo.itemCount);
        Show(selected: this == CurrPayAwardItem);
    }

    public void OnSelected()
    {
        CurrPayAwardItem.IfAlive()?.UnSelected();
        CurrPayAwardItem = this;
        Show(selected: true);
        OnSelectPayAwardItem.Raise();
    }

    public void UnSelected() => Show(selected: false);

    void Show(bool selected)
    {
        m_Kuang.SetActive(selected);
        m_Ash?.SetActive(!selected);
        m_Grid.Scale = new(selected ? c_SelectedScale : m_Quality == 0 ? c_PlainScale : 1);
        m_Grid.AnchoredPosition = selected ? s_SelectedPlace : s_RestingPlace;
    }
}
