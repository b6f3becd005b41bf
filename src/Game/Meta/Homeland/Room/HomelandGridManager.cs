using GameMessages;

namespace Game;

/// <summary>Knows what stands where on the floor or on one wall, and where a piece may stand.</summary>
public class HomelandGridManager : Component
{
    public HomelandAreaType m_HomelandAreaType = HomelandAreaType.Floor;
    public HomelandCustomGridLayout m_GridLayout;

    public void Resize(int xMax, int yMax)
    {
        (m_GridLayout.m_XMax, m_GridLayout.m_YMax) = (xMax, yMax);
        m_GridLayout.Reset();
    }

    /// <summary>The nearest place at which a footprint lies within the grid.</summary>
    public Vector3 Inside(Vector3 position, Vector3 lowestPosition)
    {
        Vector3 reach = lowestPosition - position;
        return new(Math.Max(0, Math.Min(position.X, m_GridLayout.m_XMax - 1 - reach.X)),
            Math.Max(0, Math.Min(position.Y, m_GridLayout.m_YMax - 1 - reach.Y)), position.Z);
    }

    /// <summary>The cells of a footprint after it was pushed into the grid.</summary>
    public List<HomelandGridItem> GetAreaItem(Vector3 position, Vector3 lowestPosition, out Vector3 newPosition, List<HomelandGridItem>? into = null)
    {
        newPosition = Inside(position, lowestPosition);
        Vector3 last = lowestPosition - position + newPosition;
        into ??= [];
        for (int x = (int)newPosition.X; x <= last.X; x++)
            for (int y = (int)newPosition.Y; y <= last.Y; y++)
                if (m_GridLayout.GetCustomGridItem(x, y) is { } cell) into.Add(cell);
        return into;
    }

    /// <summary>
    /// Whether a piece may stand there. It needs flat ground, or, if it can be stacked, the top of one single piece that allows it.
    /// Carpets lie anywhere.
    /// </summary>
    public bool AreaCanSet(Vector3 position, Vector3 lowestPosition, out Vector3 newPosition, bool showArea, FurnitureTableInfo tableInfo)
    {
        ClearShow();
        List<HomelandGridItem> cells = GetAreaItem(position, lowestPosition, out newPosition, m_GridLayout.m_Shown);
        if (!IsPiece(tableInfo)) return true;
        if (cells.Count < Math.Max(tableInfo.X * tableInfo.Y, 1)) return false;
        bool carpet = tableInfo.Type == FurnitureType.Carpet, onWall = tableInfo.Type == FurnitureType.WallDeco, fits = true;
        HomelandFurnitureItem? support = cells[0].GetTopestFurniture();
        int lowest = int.MaxValue;
        foreach (HomelandGridItem cell in cells) lowest = Math.Min(lowest, cell.m_Height);
        foreach (HomelandGridItem cell in cells)
        {
            bool free = carpet || (onWall ? cell.GetTopestFurniture() == null
                : cell.m_Height == lowest && cell.TopStack && (lowest == 0 || tableInfo.CanStack && cell.GetTopestFurniture() == support));
            cell.SetState(showArea, free, forceGreen: carpet, forceLwrRed: !onWall && !tableInfo.CanStack);
            fits &= free;
        }
        if (fits && !carpet) newPosition.Z = cells[0].m_Height;
        return fits;
    }

    /// <summary>The first free place from the rear corner on; for a carpet the front corner.</summary>
    public bool AutoGetPositon(FurnitureTableInfo tableInfo, out Vector3 resultPos)
    {
        Vector3 reach = new(tableInfo.X - 1, tableInfo.Y - 1, 0), last = new(m_GridLayout.m_XMax - tableInfo.X, m_GridLayout.m_YMax - tableInfo.Y, 0);
        for (int x = 0; x <= last.X && IsPiece(tableInfo); x++)
            for (int y = 0; y <= last.Y; y++)
            {
                Vector3 place = tableInfo.Type == FurnitureType.Carpet ? last : new(x, y, 0);
                if (AreaCanSet(place, place + reach, out resultPos, false, tableInfo)) return true;
            }
        resultPos = Vector3.Zero;
        return false;
    }

    /// <summary>The cell nearest to a point of the scene. What can be stacked aims at the tops of the pieces.</summary>
    public Vector3 GetNearestPosition(HomelandFurnitureItemInfo info, Vector3 worldPosition)
    {
        bool stacks = info.m_TableInfo is { CanStack: true } row && Stands(row);
        Vector2 point = m_GridLayout.Owner.ToLocal(worldPosition.AsVector2());
        (Vector3 nearest, float least) = (Vector3.Zero, float.MaxValue);
        foreach (HomelandGridItem cell in m_GridLayout.Cells)
        {
            float distance = Vector2.DistanceSquared(point, m_GridLayout.Point(cell.X, cell.Y, stacks ? cell.m_Height : 0));
            if (distance < least) (nearest, least) = (new(cell.X, cell.Y, 0), distance);
        }
        return nearest;
    }

    /// <summary>Where in the scene a piece is drawn.</summary>
    public Vector3 GetGridWorldPosition(HomelandFurnitureItemInfo info) =>
        new(m_GridLayout.Owner.ToScene(m_GridLayout.Point(info.m_PosX, info.m_PosY, Stands(info.m_TableInfo) ? info.m_PosZ : 0)), 0);

    public void AddFurniture(List<HomelandFurnitureItem> pieces)
    {
        foreach (HomelandFurnitureItem piece in pieces)
            foreach (HomelandGridItem cell in CellsOf(piece)) cell.AddFurniture(piece);
    }

    public void RemoveFurniture(List<HomelandFurnitureItem> pieces)
    {
        foreach (HomelandFurnitureItem piece in pieces)
            foreach (HomelandGridItem cell in CellsOf(piece)) cell.RemoveFurniture(piece);
    }

    public void ClearShow()
    {
        foreach (HomelandGridItem cell in m_GridLayout.m_Shown) cell.SetState(false);
        m_GridLayout.m_Shown.Clear();
        m_GridLayout.Changed();
    }

    public void Clear()
    {
        foreach (HomelandGridItem cell in m_GridLayout.Cells) cell.Clear();
        ClearShow();
    }

    /// <summary>Furniture that takes cells, unlike a floor or a wallpaper.</summary>
    public static bool IsPiece(FurnitureTableInfo? row) => Stands(row) || row?.Type is FurnitureType.Carpet or FurnitureType.WallDeco;

    /// <summary>Furniture that stands on the ground or on another piece.</summary>
    public static bool Stands(FurnitureTableInfo? row) => row?.Type is FurnitureType.Furniture or FurnitureType.Deco;

    List<HomelandGridItem> CellsOf(HomelandFurnitureItem piece) => GetAreaItem(piece.m_Info.m_Position, piece.m_Info.LowestPosition, out _);
}
