namespace Game;

/// <summary>The pieces of a skin have the skin's own picture; this mark on it tells them from the whole.</summary>
public class PieceMark : Component
{
    public static void Show(Image? icon, DropItem? item)
    {
        if (!icon.Alive()) return;
        bool isPiece = item?.Type == DropItemType.SkinPiece;
        if (icon.Owner.GetBelow<PieceMark>(inactiveToo: true) is { } mark) mark.Owner.SetActive(isPiece);
        else if (isPiece) Templates.Make(nameof(PieceMark), icon.Owner);
    }
}
