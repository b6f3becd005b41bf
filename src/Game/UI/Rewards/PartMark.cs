namespace Game;

/// <summary>Pieces of a skin, and patterns for its body, have a skin's own picture; this mark on it tells them from the whole.</summary>
public class PartMark : Component
{
    public static void Show(Image? icon, DropItem? item)
    {
        if (!icon.Alive()) return;
        string? sign = item?.Type switch { DropItemType.SkinPiece => "piece", DropItemType.Body => "palette", _ => null };
        SceneObject? mark = icon.Owner.GetBelow<PartMark>(inactiveToo: true)?.Owner;
        mark?.SetActive(sign != null);
        if (sign == null) return;
        mark ??= Templates.Make(nameof(PartMark), icon.Owner);
        mark?.GetBelow<Image>()!.Sprite = SpriteSource.Inst.FindSprite(sign);
    }
}
