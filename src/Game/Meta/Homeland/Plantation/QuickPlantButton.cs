namespace Game;

/// <summary>A seed in the picker above an empty plot, with how many are left of it.</summary>
public class QuickPlantButton : DropItemUI
{
    public Text m_Count;
    public SceneObject m_Buy;

    public void SetInfo(int itemID)
    {
        SetInfo(itemID, 0);
        int left = LocalPlayerDatabase.GetPlantedItem(itemID) is { } stock ? stock.totalItemCount - stock.usedItemCount : 0;
        m_Count.Value = left > 0 ? StringUtility.FormatAmountX(left) : "";
        m_Buy.SetActive(left <= 0);
    }

    public void OnClick() => PlantationMainUI.Inst?.QuickPlant(ItemID);
}
