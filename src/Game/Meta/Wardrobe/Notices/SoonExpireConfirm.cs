/*
 * Shows a skin's icon and name from the table, and the moment it runs out from the player's owned
 * skins. The two lookups are independent, so one can fail while the other still fills its part.
 */
using System.Globalization;

namespace Game;

/// <summary>A skin runs out within a day.</summary>
public class SoonExpireConfirm : ExpireNotice, IExample
{
    public Text m_SkinName;

    protected override void ShowInfo(int id)
    {
        if (LocalResources.SkinTable.Find(id) is { } skin) (m_SkinImg.Sprite, m_SkinName.Value) = (SpriteSource.Inst.FindSprite(skin.ShopIcon), skin.Name);
        if (LocalPlayerDatabase.FindSkinsOwnedItemInfo(id) is { } owned)
            m_ExpireText.Value = Localization.SoonExpired + UtcTimeStamp.GetDate(owned.expiredTimeStamp)
                .ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
    }

    void IExample.ShowExample()
    {
        // Needs loaded player data with at least one skin.
        GameMessages.SkinInfo skin = LocalPlayerDatabase.PlayerInfo!.skinsOwned[^1];
        skin.expiredTimeStamp = UtcTimeStamp.Now + UtcTimeStamp.HOURSECOND;
        ShowInfo(skin.skinID);
    }
}
