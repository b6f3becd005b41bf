/*
 * Binds the shared skin-look panel to decorations. The skin last dressed here is kept in a static
 * field, which a change of skin sets back to 0.
 */
using GameMessages;

namespace Game;

/// <summary>What the skin can wear on its head.</summary>
[PerLogin]
public class WardrobeOrnament : WardrobeSkinLooks
{
    public static int m_ChangeOrnamentSkinID;

    protected override AdornmentType Kind => AdornmentType.Decoration;
    protected override ObtainChannelType Channel => ObtainChannelType.Ornament;
    protected override int ChangedSkinID { set => m_ChangeOrnamentSkinID = value; }
    protected override void OnWorn() => WardrobeUI.OnUsingOrnament.Raise();
}
