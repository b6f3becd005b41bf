/*
 * Looks up a prize in the item table and shows its icon in a frame for its quality.
 */
using GameMessages;

namespace Game;

/// <summary>A slot of a <see cref="LotteryDraw"/>.</summary>
public class DecorateLotteryItem : Component
{
    public Image m_Icon;

    /// <summary>Plain, orange, red.</summary>
    public UIStateImage m_Frame;

    public void SetItem(ItemInfo info)
    {
        DropItem item = LocalResources.DropItemTable.Get(info.itemID);
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(item.Icon);
        // Quality 5 is red, 4 orange; any other value is plain.
        m_Frame.State = item.Quality switch { 5 => 2, 4 => 1, _ => 0 };
    }
}
