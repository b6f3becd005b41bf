using GameMessages;

namespace Game;

/// <summary>The wings that its evolution has for the skin.</summary>
[PerLogin]
public class WardrobeWings : WardrobeSkinLooks
{
    public static int m_ChangeSkinID;

    protected override AdornmentType Kind => AdornmentType.Wing;
    protected override ObtainChannelType Channel => ObtainChannelType.Wings;
    protected override int ChangedSkinID { set => m_ChangeSkinID = value; }
    protected override void OnWorn() => WardrobeUI.OnUsingWings.Raise();
}
