namespace Game;

/// <summary>Explains an item; of a material it tells how many the player has.</summary>
public class MaterialItemTips : Component
{
    public DropItemUI m_DropItem;
    public Text m_Desc, m_OwnCount;
    public SceneObject m_OwnObj;

    public void SetInfo(int itemID)
    {
        if (LocalResources.DropItemTable.Find(itemID) is not { } item) return;
        m_DropItem.SetInfo(item);
        (m_Desc.Value, m_OwnCount.Value) = (item.Tips, NumberText.Of(ClothManager.MaterialsHeld(itemID)));
        m_OwnObj.SetActive(ClothManager.IsClothMaterial(itemID));
    }
}
