namespace Game;

/// <summary>The lobby's way to skins that leave the shelf, still missing.</summary>
[Unbuilt]
public class SkinActivityDownIcon : ActivityBaseButton
{
    public static bool HasPieceRestoreAwards;

    public void TryShow() { }
}
