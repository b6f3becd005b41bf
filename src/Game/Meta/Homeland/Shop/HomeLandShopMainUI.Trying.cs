using GameMessages;

namespace Game;

// Trying an entry in the room, and putting the room back afterwards.
public partial class HomeLandShopMainUI
{
    public UIPage m_PreviewUI;

    /// <summary>The room as it is to be after a try that the player doesn't keep.</summary>
    List<HomelandFurnitureItemInfo> m_CurrentFurnitureInfoList = [];
    bool m_CurrentEditorMode, isTryUse;

    /// <summary>Only with the player's own room behind the shop.</summary>
    public bool CanTry => m_ShopType == FurnitureShopType.Home && HomelandUI.m_IsOpening && HomelandController.Inst is { IsOwn: true };

    public void OnClickedTryItem(int index)
    {
        if (m_CurrentPageData.ElementAtOrDefault(index) is not { } entry || HomeUI.Inst is not { } home
            || HomelandController.Inst is not { IsOwnAndComplete: true } room) return;
        SelectId = index;
        m_CurrentFurnitureInfoList = HomelandManager.Copies(room.AllRecords);
        // The room says itself when it has no place for a piece.
        isTryUse = entry.isRecommond
            ? home.HomelandShopTryUse(HomelandManager.GetRecommendItemList(entry.Id, room.m_HomelandAreaSize, false), false)
            : home.HomelandShopTryUse(entry.Id);
        if (isTryUse)
            UILobby.Show<HomelandPreviewUI>(m_PreviewUI.Owner)?.SetInfo(entry, entry.isRecommond || !m_CurrentEditorMode, SaveTry, Restore, KeepTry, Restore);
    }

    void SaveTry()
    {
        HomelandManager.Save(1, null);
        KeepTry();
    }

    void KeepTry() => HomelandController.Inst?.SetEditorMode(m_CurrentEditorMode);

    void Restore() => HomelandController.SetInfo([.. HomelandManager.Copies(m_CurrentFurnitureInfoList)], m_CurrentEditorMode);
}
