namespace Game;

/// <summary>The lobby's way to skins that leave the shelf, still missing.</summary>
public static class SkinActivityDownIcon
{
    public static bool HasPieceRestoreAwards;
}
