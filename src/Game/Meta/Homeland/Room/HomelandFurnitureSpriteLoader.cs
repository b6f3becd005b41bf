using System.Collections;

namespace Game;

/// <summary>Gives the image on its object the drawing of a piece, a floor or a wallpaper.</summary>
public class HomelandFurnitureSpriteLoader : Component
{
    /// <summary>Loads what is not here yet; hiding the object interrupts it.</summary>
    Func<IEnumerator>? m_Load;

    /// <summary>Without a row the picture stays as it is. Furniture from after the release has its picture in the bundle of its theme.</summary>
    public void SetSprite(FurnitureTableInfo? tableInfo, bool setNativeSize)
    {
        if (tableInfo == null || Owner.Get<Image>() is not { } image) return;
        this.StopRoutines();
        m_Load = null;
        if (Sprites.Has(tableInfo.PrefabName)) Show(Sprites.Find(tableInfo.PrefabName));
        else if (!DynamicResources.GetFurnitureSprite(tableInfo.PrefabName, tableInfo.ThemeID, Show))
        {
            m_Load = () => DynamicResources.LoadFurnitureSprite(tableInfo.PrefabName, tableInfo.ThemeID, Show);
            if (Running) this.StartRoutine(m_Load());
        }

        void Show(Sprite? sprite)
        {
            m_Load = null;
            image.Sprite = sprite ?? Sprites.Find(tableInfo.PrefabName);
            if (setNativeSize) (Owner.Size, Owner.Pivot) = (new(tableInfo.SizeX, tableInfo.SizeY), image.Sprite.Pivot);
        }
    }

    protected override void OnEnabled()
    {
        if (m_Load != null) this.StartRoutine(m_Load());
    }
}
