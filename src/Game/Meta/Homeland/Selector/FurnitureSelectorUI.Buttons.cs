using GameMessages;

namespace Game;

// The editor's buttons.
public partial class FurnitureSelectorUI
{
    public UIPopup m_HomelandSaveUI;

    public void OnClearClicked()
    {
        if (Room?.Settle() != true) return;
        Room.RemoveAllFurniture(needRecord: true);
        TryRefreshUI();
    }

    public void OnRevokeClicked()
    {
        Room?.RevokeOperation();
        TryRefreshUI();
    }

    public void OnSaveClicked()
    {
        if (Room?.Settle() != true) return;
        LocalPlayerDatabase.ReportClickEvent("65");
        List<HomelandFurnitureItemInfo> unowned = HomelandManager.GetBuyList(removeOwn: true);
        if (unowned.Count == 0) Home.Save(0);
        else HomelandSaveUI.Show(m_HomelandSaveUI, unowned, static () => Home.Save(1));
    }

    public void OnCloseClicked()
    {
        if (Room?.Settle() != true) return;
        if (IsUnchanged(Room)) Home.EnterNormalMode();
        else
            UILobby.Current?.ShowMessageBoxYesNo(Localization.MsgBoxCancelHomelandEditor, Localization.MsgBoxConfirm, Localization.MsgBoxConsidering,
                Localization.MsgBoxTitle, static () => Home.m_HomelandUI.ResetHomeland(Home.EnterNormalMode), showCloseButton: true);
    }

    /// <summary>A home that was never saved lists neither the plain floor nor the plain wallpaper.</summary>
    static bool IsUnchanged(HomelandController room)
    {
        List<HomelandFurnitureItemInfo> now = Chosen(room.m_FurnitureInfoList), saved = Chosen(Home.m_HomelandUI.m_MyHomelandInfo?.FurnitureSetList ?? []);
        return now.Count == saved.Count && saved.TrueForAll(piece => now.Exists(other => other.ContentEquals(piece)));

        static List<HomelandFurnitureItemInfo> Chosen(IEnumerable<HomelandFurnitureItemInfo> layout) =>
            [.. layout.Where(static piece => piece.m_ItemID is not (HomelandController.m_DefaultFloorItemID or HomelandController.m_DefaultWallItemID))];
    }
}
