/*
 * Heads one group of wishes with the name of its furniture type, then fills m_Toggles with one
 * entry per wish, handing each the page that owns the list.
 */
using GameMessages;

namespace Game;

/// <summary>The wishes of one type of furniture.</summary>
public class HomeLandWishListItem : Component
{
    public static readonly string[] FurnitureTypeName = ["家具", "地毯", "地板", "墙纸", "墙饰", "装饰品"];

    public Text m_Title;
    public SceneObject m_Toggles;
    public HomeLandWishListItemToggle m_Template;

    public void SetInfo(IGrouping<FurnitureType, WishListFurniture> section, HomeLandWishListUI manager)
    {
        // Key 1 takes the first name; a key beyond the names, or 0, gives an empty title.
        m_Title.Value = FurnitureTypeName.ElementAtOrDefault((int)section.Key - 1) ?? "";
        m_Toggles.Fill(m_Template, section, (entry, wish) => entry.SetInfo(wish, manager));
    }
}
