namespace Game;

/// <summary>Gives the image on its object the drawing of a piece, a floor or a wallpaper.</summary>
public class HomelandFurnitureSpriteLoader : Component
{
    /// <summary>Without a row the picture stays as it is. Furniture from after the release has its picture in the bundle of its theme.</summary>
    public void SetSprite(FurnitureTableInfo? tableInfo, bool setNativeSize)
    {
        if (tableInfo == null || Owner.Get<Image>() is not { } image) return;
        this.StopRoutines();
        if (Sprites.Has(tableInfo.PrefabName)) Show(Sprites.Find(tableInfo.PrefabName));
        else this.StartRoutine(DynamicResources.LoadFurnitureSprite(tableInfo.PrefabName, tableInfo.ThemeID, Show));

        void Show(Sprite? sprite)
        {
            image.Sprite = sprite ?? Sprites.Find(tableInfo.PrefabName);
            if (setNativeSize) (Owner.Size, Owner.Pivot) = (new(tableInfo.SizeX, tableInfo.SizeY), image.Sprite.Pivot);
        }
    }
}
