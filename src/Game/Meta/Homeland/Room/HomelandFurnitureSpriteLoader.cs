namespace Game;

/// <summary>Gives the image on its object the drawing of a piece, a floor or a wallpaper.</summary>
public class HomelandFurnitureSpriteLoader : Component
{
    /// <summary>Without a row the picture stays as it is.</summary>
    public void SetSprite(FurnitureTableInfo? tableInfo, bool setNativeSize)
    {
        if (tableInfo == null || Owner.Get<Image>() is not { } image) return;
        image.Sprite = Sprites.Find(tableInfo.PrefabName);
        if (setNativeSize) (Owner.Size, Owner.Pivot) = (new(tableInfo.SizeX, tableInfo.SizeY), image.Sprite.Pivot);
    }
}
