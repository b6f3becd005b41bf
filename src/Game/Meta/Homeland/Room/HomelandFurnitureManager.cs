namespace Game;

/// <summary>Holds the pieces that stand on the floor itself, or hang on one wall, in the order in which they are drawn.</summary>
public class HomelandFurnitureManager : Component
{
    [NonSerialized] public List<HomelandFurnitureItem> m_FurnitureItems = [];

    public void AddFurniture(HomelandFurnitureItem item, Vector3 worldPosition)
    {
        item.MoveInto(Owner, worldPosition);
        m_FurnitureItems.Add(item);
        TryReorder();
    }

    public void RemoveFurniture(HomelandFurnitureItem item) => m_FurnitureItems.Remove(item);

    public void Clear()
    {
        m_FurnitureItems.Clear();
        Owner.DestroyChildren();
    }

    public void TryReorder() => this.DrawSoon(Reorder);

    void Reorder() => HomelandController.ReorderFurnitures(m_FurnitureItems);
}
