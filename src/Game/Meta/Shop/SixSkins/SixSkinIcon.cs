/*
 * Shows a drawable skin with its name and an owned mark, and passes a click with the icon's
 * position to the SixSkinStore above it, which decides on the highlight.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>One of the six skins that can be drawn.</summary>
public class SixSkinIcon : Component
{
    public DropItemUI m_Item;
    public SceneObject m_Selected, m_Owned;

    int m_Index;

    public void SetInfo(int index, int skinID)
    {
        m_Index = index;
        m_Item.SetInfo(FindDropItemFromTypeId(skinID, DropItemType.Skin));
        m_Item.m_ItemName?.Value = LocalResources.SkinTable.Get(skinID).Name;
        m_Owned.SetActive(HasForeverOfSkin(skinID));
    }

    public void OnClick() => Owner.GetAbove<SixSkinStore>()?.OnClickSkinIcon(m_Index);
}
