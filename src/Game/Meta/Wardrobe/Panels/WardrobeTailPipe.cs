using GameMessages;

namespace Game;

/// <summary>The tail pipes that its evolution has for the skin.</summary>
[PerLogin]
public class WardrobeTailPipe : WardrobeSkinLooks
{
    public static int m_ChangeSkinID;

    protected override AdornmentType Kind => AdornmentType.TailPipe;
    protected override ObtainChannelType Channel => ObtainChannelType.TailPipe;
    protected override int ChangedSkinID { set => m_ChangeSkinID = value; }
    protected override void OnWorn() => WardrobeUI.OnUsingTailPipe.Raise();
}
