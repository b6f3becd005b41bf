/*
 * Fills the notice with the shop icon and name of the skin whose id ExpireNotice passes on; an
 * unknown id changes nothing.
 */
namespace Game;

/// <summary>A skin has run out.</summary>
public class ExpireConfirm : ExpireNotice, IExample
{
    protected override void ShowInfo(int id)
    {
        if (LocalResources.SkinTable.Find(id) is not { } skin) return;
        m_SkinImg.Sprite = SpriteSource.Inst.FindSprite(skin.ShopIcon);
        m_ExpireText.Value = StringUtility.Format(Localization.MsgBoxSkinExpired, skin.Name);
    }

    void IExample.ShowExample() => ShowInfo(11301);
}
