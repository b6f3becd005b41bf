/*
 * Fills the popup with a tile for each award of the current discount gift, or with none when there
 * is no gift; a click leaves the popup first and then jumps to the gift's tab.
 */
using GameMessages;

namespace Game;

/// <summary>The cloth event's gift in the popup of offers.</summary>
public class ClothActivityGiftItem : Component
{
    public SceneObject m_Items;
    public DropItemUI m_Tile;

    public void SetData() => m_Items.Fill(m_Tile, DiscountGiftClothActivityUI.CurrentGift is { } row ? SkinItems.Zip(row.Awards, row.Counts) : []);

    public void OnJumpClick()
    {
        UILobby.Current?.GoBack();
        JumpModuleManager.Inst?.JumpModule(OpenModuleType.ClothActivityUp, subModule: (int)ClothActivityType.DiscountGift);
    }
}
