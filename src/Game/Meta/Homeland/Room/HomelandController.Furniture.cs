using GameMessages;

namespace Game;

// Putting furniture into the room and taking it out.
public partial class HomelandController
{
    /// <summary>The layout: one floor, one wallpaper, and every piece but those that are being moved.</summary>
    [NonSerialized] public List<HomelandFurnitureItemInfo> m_FurnitureInfoList = [];
    [NonSerialized] public List<HomelandFurnitureItem> m_FurnitureList = [];
    [NonSerialized] public HomelandFurnitureItem? m_LastSetFurnitureItem;

    public bool IsShowingShower => m_FurnitureShower.m_Item != null;

    /// <summary>The layout with what is being moved.</summary>
    public IEnumerable<HomelandFurnitureItemInfo> AllRecords => (m_FurnitureShower.m_Item?.StackRecords() ?? []).Concat(m_FurnitureInfoList);

    /// <summary>Puts down what is being moved. False while that is dragged or glides; whoever asks then does nothing.</summary>
    public bool Settle() => !IsShowingShower || m_FurnitureShower.Confirm();

    public int FurnitureSettingCount(int furnitureID)
    {
        int key = HomelandManager.ShopKey(furnitureID);
        return AllRecords.Count(piece => HomelandManager.ShopKey(piece.m_TableInfo!) == key);
    }

    public bool AddFurniture(int id, bool resetSize, bool record) => Settle() && AddFurniture(LocalResources.FurnitureInfoTable.Find(id), resetSize, record);

    /// <summary>Adds a new piece at the first free place; false where there is none.</summary>
    public bool AddFurniture(FurnitureTableInfo? tableInfo, bool resetSize, bool record)
    {
        if (HomelandManager.GetShopInfo(tableInfo) is not { } row) return false;
        (Vector3 place, bool inversed) = (Vector3.Zero, false);
        if (row.Type is not (FurnitureType.Floor or FurnitureType.WallPaper) && !AreaOf(row, false).Grid.AutoGetPositon(row, out place))
        {
            inversed = row.Type == FurnitureType.WallDeco && m_RightWallGridManager.AutoGetPositon(row, out place);
            if (!inversed) return false;
        }
        SetFurniture(new HomelandFurnitureItemInfo(row, place, inversed, UtcTimeStamp.Now, true), resetSize, false, record);
        return true;
    }

    /// <summary>Places what a record describes, free or not. Unknown furniture is left out, and what lies outside is pushed in.</summary>
    public void SetFurniture(HomelandFurnitureItemInfo info, bool resetSize, bool resetTime, bool record)
    {
        FurnitureTableInfo? row = LocalResources.FurnitureInfoTable.Find(info.m_ItemID);
        if (row?.Type is FurnitureType.Floor or FurnitureType.WallPaper) Replace(info, row, resetSize, record);
        if (row == null || !HomelandGridManager.IsPiece(row)) return;
        // First by whole numbers: far beyond the grid a float can no longer tell the cells apart.
        (info.m_PosX, info.m_PosY) = (Math.Clamp(info.m_PosX, 0, Measures.GridCount), Math.Clamp(info.m_PosY, 0, Measures.GridCount));
        info.m_Position = AreaOf(row, info.m_Inversed).Grid.Inside(info.m_Position, info.LowestPosition);
        HomelandFurnitureItem piece = m_FurnitureItemPrefab.Copy(m_HomelandObj);
        piece.m_Info = info;
        SetFurniture(piece, resetTime, record);
    }

    /// <summary>Puts a piece with its stack where its record says. One that finds no support there falls to the ground.</summary>
    public void SetFurniture(HomelandFurnitureItem item, bool resetTime, bool record)
    {
        HomelandFurnitureItemInfo info = item.m_Info;
        if (resetTime) info.m_SetTime = UtcTimeStamp.Now;
        item.SetInfo(info, canClicked: true);
        (HomelandGridManager grid, HomelandFurnitureManager ground) = AreaOf(item.Row, info.m_Inversed);
        HomelandGridItem? cell = grid.m_GridLayout.GetCustomGridItem(info.m_PosX, info.m_PosY);
        HomelandFurnitureItem? support = info.m_PosZ > 0 && HomelandGridManager.Stands(item.Row) ? cell?.GetTopestFurniture() : null;
        info.m_PosZ = support == null ? 0 : cell!.m_Height;
        if (support == null) ground.AddFurniture(item, grid.GetGridWorldPosition(info));
        else support.AddFurniture(item, grid.GetGridWorldPosition(info));
        List<HomelandFurnitureItem> stack = item.GetAllFurnitureItems();
        grid.AddFurniture(stack);
        grid.ClearShow();
        m_FurnitureList.AddRange(stack);
        m_FurnitureInfoList.AddRange(item.StackRecords());
        if (record) RecordOperation(HomelandOperationType.Add, [], item.StackRecords());
        m_LastSetFurnitureItem = item;
    }

    public void RemoveFurniture(HomelandFurnitureItem item, bool destoryItem)
    {
        (HomelandGridManager grid, HomelandFurnitureManager ground) = AreaOf(item.Row, item.m_Info.m_Inversed);
        List<HomelandFurnitureItem> stack = item.GetAllFurnitureItems();
        grid.ClearShow();
        grid.RemoveFurniture(stack);
        ground.RemoveFurniture(item);
        item.RemoveFromParent();
        foreach (HomelandFurnitureItem piece in stack)
        {
            m_FurnitureList.Remove(piece);
            m_FurnitureInfoList.Remove(piece.m_Info);
        }
        if (destoryItem) item.Owner.Destroy();
    }

    /// <summary>Leaves the plain floor and wallpaper.</summary>
    public void RemoveAllFurniture(bool needRecord)
    {
        if (needRecord) RecordOperation(HomelandOperationType.Clear, m_FurnitureInfoList, []);
        if (m_FurnitureSetList != null) EndSetting();
        m_FurnitureShower.DestoryItem();
        m_FurnitureList.Clear();
        m_FurnitureInfoList.Clear();
        foreach (HomelandGridManager grid in (HomelandGridManager[])[m_FloorGridManager, m_LeftWallGridManager, m_RightWallGridManager]) grid.Clear();
        foreach (HomelandFurnitureManager pieces in (HomelandFurnitureManager[])[m_FloorFurnitureManager, m_LeftWallFurnitureManager,
            m_RightWallFurnitureManager])
            pieces.Clear();
        AddFurniture(m_DefaultFloorItemID, false, false);
        AddFurniture(m_DefaultWallItemID, false, false);
    }

    /// <summary>Takes out what there is more of than a player may own, the latest first. Whether there was any.</summary>
    public bool RemoveSurplus()
    {
        int before = m_FurnitureList.Count;
        while (m_FurnitureList.FindLast(IsSurplus) is { } piece)
        {
            RecordOperation(HomelandOperationType.Remove, piece.StackRecords(), []);
            RemoveFurniture(piece, destoryItem: true);
        }
        return m_FurnitureList.Count < before;

        bool IsSurplus(HomelandFurnitureItem piece) =>
            FurnitureSettingCount(piece.Row.Id) > Math.Max(HomelandManager.MaxCount(piece.Row), HomelandManager.FurnitureOwnCount(piece.Row.Id));
    }

    /// <summary>Picks a piece up with all that stands on it.</summary>
    public void SelectFurniture(HomelandFurnitureItem item)
    {
        if (!IsEditorMode || !Settle()) return;
        RecordOperation(HomelandOperationType.Remove, item.StackRecords(), []);
        RemoveFurniture(item, destoryItem: false);
        m_FurnitureShower.Owner.Position = item.Owner.Position;
        m_FurnitureShower.SetInfo(item, AreaOf(item.Row, item.m_Info.m_Inversed).Grid, isFirst: true);
        m_FurnitureShower.Show(true);
        Reveal(m_FurnitureShower.m_Buttons.Position);
    }

    /// <summary>Puts the pieces and their objects in order, from the back to the front.</summary>
    public static void ReorderFurnitures(List<HomelandFurnitureItem> list)
    {
        HomelandFurnitureItem[] pieces = [.. list];
        list.Clear();
        list.AddRange(Footprint.BackToFront([.. pieces.Select(static piece => new Footprint(piece.m_Info))]).Select(index => pieces[index]));
        foreach (HomelandFurnitureItem piece in list) SiblingOrder.SetAsLastSibling(piece.Owner);
    }

    /// <summary>What hangs on the right wall is mirrored.</summary>
    (HomelandGridManager Grid, HomelandFurnitureManager Pieces) AreaOf(FurnitureTableInfo row, bool inverse) =>
        row.Type != FurnitureType.WallDeco ? (m_FloorGridManager, m_FloorFurnitureManager)
        : inverse ? (m_RightWallGridManager, m_RightWallFurnitureManager) : (m_LeftWallGridManager, m_LeftWallFurnitureManager);

    void Replace(HomelandFurnitureItemInfo info, FurnitureTableInfo row, bool resetSize, bool record)
    {
        (row.Type == FurnitureType.Floor ? m_FloorSprite : m_WallSprite)
            .SetSprite(LocalResources.GetFurnitureWallPaperSizeInfo(row, m_HomelandAreaSize), false);
        if (resetSize) ResetWallFloorSize(resetGrid: false);
        if (m_FurnitureInfoList.Find(other => other.m_TableInfo!.Type == row.Type) is { } old)
        {
            if (record) RecordOperation(HomelandOperationType.Replace, [old], [info]);
            m_FurnitureInfoList.Remove(old);
        }
        m_FurnitureInfoList.Add(info);
        m_LastSetFurnitureItem = null;
    }
}
