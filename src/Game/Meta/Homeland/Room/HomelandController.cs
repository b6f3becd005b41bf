using GameMessages;

namespace Game;

/// <summary>The room, still missing.</summary>
[Unbuilt]
public class HomelandController : Component
{
    [NonSerialized] public HomelandAreaSize m_HomelandAreaSize;
    [NonSerialized] public List<HomelandFurnitureItemInfo> m_FurnitureInfoList = [];

    public static HomelandController? Inst => null;

    public bool Scrollable { get; set; }
    public bool IsEditorMode => false;
    public bool IsOwnAndComplete => false;
    public bool IsShowingShower => false;
    public IEnumerable<HomelandFurnitureItemInfo> AllRecords => [];

    public static void SetInfo(HttpResponseHomelandInfo info, uint roleID, bool enterEditorMode) { }
    public static void SetInfo(HomelandFurnitureItemInfo[] furnitureInfos, bool enterEditorMode) { }
    public bool Settle() => true;
    public void SetEditorMode(bool editorMode) { }
    public int FurnitureSettingCount(int furnitureID) => 0;
}
