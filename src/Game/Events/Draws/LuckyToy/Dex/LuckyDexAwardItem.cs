/*
 * Shows one look by the id of its drop item: icon, frame, tip and charm, with the icon grey until
 * the player owns it.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A look in the catalogue, grey until it is the player's.</summary>
public class LuckyDexAwardItem : Component
{
    public Image m_IconImage, m_FrameImage;
    public DropItemTips m_DropItemTips;
    public Text? m_CharmText;

    public void SetInfo(int id)
    {
        DropItem item = LocalResources.DropItemTable.Get(id);
        (m_IconImage.Sprite, m_FrameImage.Sprite) = (SpriteSource.Inst.FindSprite(item.Icon), SpriteSource.Inst.FindSprite(item.Frame));
        // A pendant must also be usable now, not only owned. Kinds other than these three are
        // never grey.
        m_IconImage.Grey = item.Type switch
        {
            DropItemType.Skin => !IsSkinOwned(item.TypeId),
            DropItemType.HangWidget => !IsPendantOwnedAndCanUse(item.TypeId),
            DropItemType.Decoration => !IsOrnamentOwned(item.TypeId),
            _ => false,
        };
        m_DropItemTips.Init(id, 0);
        m_CharmText?.Value = $"{LocalDataCenter.GetCharmValue(id)}";
    }
}
