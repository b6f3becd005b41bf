using GameMessages;

namespace Game;

/// <summary>A piece in the room. What stands on it are its children, so that a stack moves, flips and goes as one.</summary>
public class HomelandFurnitureItem : Component, IComparable<HomelandFurnitureItem>
{
    const string c_Bounce = "ButtonDuangLegacy";

    public Image m_Image;
    public Button m_Button;
    public Animator m_Animation;
    public HomelandFurnitureSpriteLoader m_FurnitureSpriteLoader;

    [NonSerialized] public HomelandFurnitureItemInfo m_Info;
    [NonSerialized] public HomelandFurnitureItem? m_ParentFuniture;
    [NonSerialized] public List<HomelandFurnitureItem> m_Funitures = [];

    /// <summary>Furniture that the tables lack never becomes a piece.</summary>
    public FurnitureTableInfo Row => m_Info.m_TableInfo!;

    public void SetInfo(HomelandFurnitureItemInfo info, bool canClicked)
    {
        m_Info = info;
        Owner.Name = Row.PrefabName;
        ResetScale();
        m_FurnitureSpriteLoader.SetSprite(Row, setNativeSize: true);
        m_Image.Owner.AnchoredPosition = new(Row.OffestX, Row.OffestY);
        m_Button.Enabled = canClicked;
    }

    public void OnClicked()
    {
        if (HomelandController.Inst is { IsEditorMode: true } room) room.SelectFurniture(this);
        else Bounce();
    }

    public void Bounce() => m_Animation.Play(c_Bounce);

    /// <summary>Mirrors the whole stack across the diagonal through this piece's cell.</summary>
    public void Inverse()
    {
        Vector3 center = m_Info.m_Position;
        foreach (HomelandFurnitureItem piece in GetAllFurnitureItems())
        {
            piece.m_Info.m_Inversed = !piece.m_Info.m_Inversed;
            piece.InversePosition(center);
        }
        ResetScale();
    }

    public void InversePosition(Vector3 centerPostion)
    {
        Vector3 away = m_Info.m_Position - centerPostion;
        m_Info.m_Position = centerPostion + new Vector3(away.Y, away.X, away.Z);
    }

    /// <summary>Moves the records of the whole stack.</summary>
    public void Shift(Vector3 by)
    {
        m_Info.m_Position += by;
        foreach (HomelandFurnitureItem piece in m_Funitures) piece.Shift(by);
    }

    /// <summary>On a mirrored support it is mirrored once more, and so looks the way that its record says.</summary>
    public void ResetScale() => Owner.Scale = new(m_Info.m_Inversed != (m_ParentFuniture?.m_Info.m_Inversed ?? false) ? -1 : 1, 1, 1);

    public void AddFurniture(HomelandFurnitureItem item, Vector3 worldPosition)
    {
        item.m_ParentFuniture = this;
        item.MoveInto(Owner, worldPosition);
        m_Funitures.Add(item);
        HomelandController.ReorderFurnitures(m_Funitures);
        m_Image.Owner.SiblingIndex = 0;
    }

    public void MoveInto(SceneObject parent, Vector3 worldPosition)
    {
        Owner.SetParent(parent, keepWorldPlacement: false);
        Owner.Position = worldPosition;
        ResetScale();
    }

    public void RemoveFromParent()
    {
        m_ParentFuniture?.m_Funitures.Remove(this);
        m_ParentFuniture = null;
    }

    /// <summary>This piece and all that stand on it, depth first.</summary>
    public List<HomelandFurnitureItem> GetAllFurnitureItems() => [this, .. m_Funitures.SelectMany(static piece => piece.GetAllFurnitureItems())];

    public HomelandFurnitureItemInfo[] StackRecords() => [.. GetAllFurnitureItems().Select(static piece => piece.m_Info)];

    /// <summary>The greater one is drawn in front.</summary>
    public int CompareTo(HomelandFurnitureItem? other) => other == null ? 1 : new Footprint(m_Info).CompareTo(new(other.m_Info));
}
