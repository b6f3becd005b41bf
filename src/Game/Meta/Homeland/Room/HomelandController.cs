using GameMessages;

namespace Game;

/// <summary>The room on its island. It is handed a home, even before it exists, and sets it up in its next frame.</summary>
[PerLogin]
public partial class HomelandController : Component
{
    /// <summary>How far one unit of height rises.</summary>
    public const float m_HeightPace = 34;
    public const int m_WallHeightCount = 12, m_DefaultWallItemID = 811017, m_DefaultFloorItemID = 813005, m_MaxFurnituresCount = 4500;

    public static HttpResponseHomelandInfo? m_HttpResponseHomelandInfo;
    public static uint m_RoleID;
    public static VoidCallback? OnExpendClickedCallBack, OnSetAllFurnitureStart, OnSetAllFurnitureEnd;

    /// <summary>What was being furnished when the room had to go: it does some seconds after another page has brought a background of its own.</summary>
    public static HomelandFurnitureItemInfo[]? UnsavedLayout { get; private set; }

    static bool m_Dirty, m_EnterEditorModeOnInitEnd;

    public HomelandFurnitureItem m_FurnitureItemPrefab;

    /// <summary>Stands in the rear corner of the floor, between the walls.</summary>
    public SceneObject m_HomelandObj;

    /// <summary>The island and the room's frame, by size.</summary>
    public UIStateItem m_HomelandBG;

    /// <summary>Has the floor's rectangle, and holds what lies along its front edges.</summary>
    public SceneObject m_Lawn;
    public SceneObject[] m_ExpandArea;
    public CanvasGroup m_CanvasGroup;
    public HomelandGridManager m_FloorGridManager, m_LeftWallGridManager, m_RightWallGridManager;
    public HomelandFurnitureManager m_FloorFurnitureManager, m_LeftWallFurnitureManager, m_RightWallFurnitureManager;
    public HomelandFurnitureShower m_FurnitureShower;
    public HomelandFurnitureSpriteLoader m_WallSprite, m_FloorSprite;

    /// <summary>Takes all presses while the room is filled or pinched.</summary>
    public SceneObject m_Mask;

    [NonSerialized] public HomelandAreaSize m_HomelandAreaSize = HomelandAreaSize.Max;

    /// <summary>Records that still wait to be placed; null when the room is complete.</summary>
    Queue<HomelandFurnitureItemInfo>? m_FurnitureSetList;
    int m_SetPerFrame;

    public static HomelandController? Inst { get => field.IfAlive(); private set; }

    public bool IsEditorMode { get; private set; }
    public bool IsPreviewMode { get; private set; }

    /// <summary>Whose home is set up; 0 for none.</summary>
    public uint ShownRoleID { get; private set; }
    public bool IsOwn => ShownRoleID != 0 && LocalDataCenter.IsMyRoleID(ShownRoleID);

    /// <summary>Only then may the layout be saved: half a room, or another's, would take the place of the player's own.</summary>
    public bool IsOwnAndComplete => IsOwn && IsComplete;
    public bool IsComplete => ShownRoleID != 0 && !m_Dirty && m_FurnitureSetList == null;

    RoomSize Measures => RoomSize.Of(m_HomelandAreaSize) ?? RoomSize.Max;

    public static void SetInfo(HttpResponseHomelandInfo info, uint roleID, bool enterEditorMode)
    {
        m_HttpResponseHomelandInfo = info;
        m_RoleID = roleID;
        m_EnterEditorModeOnInitEnd = enterEditorMode;
        m_Dirty = true;
        HomelandFurnitureJunkManager.Show(!LocalDataCenter.IsMyRoleID(roleID));
        if (Inst is { Running: false } covered) covered.FinishAtOnce();
    }

    /// <summary>The same home with other furniture.</summary>
    public static void SetInfo(HomelandFurnitureItemInfo[] furnitureInfos, bool enterEditorMode)
    {
        if (m_HttpResponseHomelandInfo is { } home) SetInfo(new(home.publicInfo, home.size, furnitureInfos, home.junkList), m_RoleID, enterEditorMode);
    }

    /// <summary>Another's home can't be edited.</summary>
    public void SetEditorMode(bool editorMode)
    {
        editorMode &= IsOwn;
        if (editorMode == IsEditorMode) return;
        IsEditorMode = editorMode;
        m_LastSetFurnitureItem = null;
        ShowExpandArea(!editorMode);
        if (editorMode) return;
        m_Operations.Clear();
        SetPreviewMode(false);
    }

    /// <summary>Something from the shop is tried: it can be moved, but not taken away.</summary>
    public void SetPreviewMode(bool value)
    {
        IsPreviewMode = value;
        m_FurnitureShower.ShowCancelButton(!value);
    }

    public void ShowExpandArea(bool value)
    {
        foreach (SceneObject area in m_ExpandArea) area.SetActive(value && IsOwn && m_HomelandAreaSize < HomelandAreaSize.Max);
    }

    public void OnExpandClicked() => OnExpendClickedCallBack.Raise();

    /// <summary>Hides and empties the room when its page is left.</summary>
    public void Close()
    {
        m_CanvasGroup.Alpha = 0;
        SetEditorMode(false);
        RemoveAllFurniture(false);
        ShownRoleID = 0;
        m_Dirty = false;
    }

    protected override void OnCreated()
    {
        Inst = this;
        m_Mask.SetActive(true);
        m_CanvasGroup.Alpha = 0;
    }

    protected override void OnFrame()
    {
        FollowPinch();
        if (m_Dirty && m_HttpResponseHomelandInfo is { } home) SetUp(home);
        else if (m_FurnitureSetList != null) SetSomeFurniture(m_FurnitureSetList);
    }

    protected override void OnDisabled() => FinishAtOnce();
    protected override void OnDestroyed() => UnsavedLayout = IsEditorMode && IsOwnAndComplete ? [.. HomelandManager.Copies(AllRecords)] : null;

    /// <summary>Behind a page that covers it the room has no frames, yet the shop goes on trying things in it.</summary>
    void FinishAtOnce()
    {
        if (m_Dirty && m_HttpResponseHomelandInfo is { } home) SetUp(home);
        while (m_FurnitureSetList != null) SetSomeFurniture(m_FurnitureSetList);
    }

    void SetUp(HttpResponseHomelandInfo home)
    {
        m_Dirty = false;
        if (ShownRoleID != m_RoleID) SetEditorMode(false);
        bool hasPast = ShownRoleID == m_RoleID;
        ShownRoleID = m_RoleID;
        m_HomelandAreaSize = home.size;
        SetEditorMode(m_EnterEditorModeOnInitEnd);
        if (hasPast) RecordOperation(HomelandOperationType.SetMultiFurnitures, AllRecords, []);
        RemoveAllFurniture(false);
        DragSwitch(true);
        ResetWallFloorSize(resetGrid: true);
        SetAllFurniture(home.FurnitureSetList ?? []);
        ShowExpandArea(!IsEditorMode);
        m_CanvasGroup.Alpha = 1;
    }

    public void ResetWallFloorSize(bool resetGrid)
    {
        RoomSize size = Measures;
        m_HomelandBG.State = Math.Clamp((int)m_HomelandAreaSize, 1, (int)HomelandAreaSize.Max) - 1;
        m_WallSprite.Owner.Size = size.Wall;
        m_FloorSprite.Owner.Size = m_Lawn.Size = size.Floor;
        ShowWhole();
        if (IsEditorMode && !IsPreviewMode) RevealFloor();
        if (!resetGrid) return;
        m_FloorGridManager.Resize(size.GridCount, size.GridCount);
        m_LeftWallGridManager.Resize(size.GridCount, m_WallHeightCount);
        m_RightWallGridManager.Resize(size.GridCount, m_WallHeightCount);
    }

    /// <summary>Fills the room over some frames, from the ground upwards so that each piece finds its support.</summary>
    void SetAllFurniture(IEnumerable<HomelandFurnitureItemInfo> layout)
    {
        m_FurnitureSetList = new(HomelandManager.Copies(layout).OrderBy(static piece => piece.m_PosZ));
        m_SetPerFrame = Math.Clamp(m_FurnitureSetList.Count / 10, 2, 100);
        m_Mask.SetActive(true);
        OnSetAllFurnitureStart.Raise();
    }

    void SetSomeFurniture(Queue<HomelandFurnitureItemInfo> waiting)
    {
        if (waiting.Count == 0) EndSetting();
        for (int i = 0; i < m_SetPerFrame && waiting.TryDequeue(out HomelandFurnitureItemInfo? piece); i++) SetFurniture(piece, false, false, false);
    }

    void EndSetting()
    {
        m_FurnitureSetList = null;
        m_Mask.SetActive(false);
        OnSetAllFurnitureEnd.Raise();
    }
}
