using GameMessages;

namespace Game;

/// <summary>What the snake wears.</summary>
public partial class SlitherBody
{
    public int SkinID => 0;
    public int DecorationID => 0;
    public int HangWidgetID => 0;

    /// <summary>Larger is drawn above.</summary>
    public int SortingOrder { get; set; }
    public HangRenderer? HangInstance => null;

    /// <summary>The figure that a cloth brings in place of the head, and the one that some skins have.</summary>
    public SlitherCloth? SlitherCloth => null;
    public SlitherCloth? SlitherSkin => null;

    /// <summary>The change into a cloth was shown.</summary>
    public bool ChangedToCloth { get; set; } = true;

    public void SetSkinID(int skinID, TeamType teamType) { }
    public virtual void SetHeadSprite(int skinID, int bodyID, TeamType teamType) { }
    public void SetBodyID(int bodyID, TeamType teamType) { }
    public void SetDecorationID(int decorationID) { }
    public void SetWingsID(int wingID) { }
    public void SetTailPipeID(int tailpipeID) { }
    public void SetHangWidget(int hangWidgetID) { }
    public void AccelerateEffect(int accelerateEffectID) { }

    /// <summary>Shows a snake whose looks are not known yet, and asks for them.</summary>
    public void HandleNoNameInfo() { }
}
