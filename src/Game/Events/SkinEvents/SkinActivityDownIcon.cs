namespace Game;

/// <summary>The lobby's way to skins that leave the shelf, still missing.</summary>
[Unbuilt]
[PerLogin]
public class SkinActivityDownIcon : ActivityBaseButton
{
    public static bool HasPieceRestoreAwards;

    public void TryShow() { }
}
