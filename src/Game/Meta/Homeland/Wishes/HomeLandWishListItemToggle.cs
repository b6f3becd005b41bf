/*
 * Draws one wish as name, count and icon, and passes a tap on its toggle back to the page, which
 * redraws the list.
 */
using GameMessages;

namespace Game;

/// <summary>One wish; that for a piece of the wished plan is written in red.</summary>
public class HomeLandWishListItemToggle : Component
{
    const string m_Format = "{0}x{1}", m_FurFormat = "<color=\"#d82841\">{0}</color>x{1}";

    public SceneObject m_Toggle;
    public Text m_Title;
    public DropItemUI m_Item;

    HomeLandWishListUI? m_Manager;
    int m_furnitureId = -1;

    public void SetInfo(WishListFurniture wish, HomeLandWishListUI manager)
    {
        (m_furnitureId, m_Manager) = (wish.itemId, manager);
        // PlanPieces must already be current here, as it alone picks the format; a piece without a
        // table row gets an empty name.
        m_Title.Value = StringUtility.Format(manager.PlanPieces.Contains(wish.itemId) ? m_FurFormat : m_Format,
            LocalResources.FurnitureInfoTable.Find(wish.itemId)?.Name ?? "", wish.count);
        m_Item.SetInfo(wish.itemId, 0);
        m_Toggle.SetActive(manager.editMode);
    }

    /// <summary>
    /// Before SetInfo there is no manager, so a tap does nothing.
    /// </summary>
    public void OnToggle() => m_Manager?.OnItemToggle(m_furnitureId, false);
}
