/*
 * Handles the editor's clear, undo, save and close buttons. Clear, save and close go on only if
 * Room.Settle returns true, so without a room they do nothing.
 */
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
        // With nothing left to buy it saves at once; otherwise the popup gets the unowned pieces
        // and the save as a callback.
        if (unowned.Count == 0) Home.Save(0);
        else HomelandSaveUI.Show(m_HomelandSaveUI, unowned, static () => Home.Save(1));
    }

    public void OnCloseClicked()
    {
        if (Room?.Settle() != true) return;
        // Unsaved work is dropped only after a yes, and EnterNormalMode is then handed to
        // ResetHomeland as its callback.
        if (!Home.m_HomelandUI.HasUnsavedWork) Home.EnterNormalMode();
        else
            UILobby.Current?.ShowMessageBoxYesNo(Localization.MsgBoxCancelHomelandEditor, Localization.MsgBoxConfirm, Localization.MsgBoxConsidering,
                Localization.MsgBoxTitle, static () => Home.m_HomelandUI.ResetHomeland(Home.EnterNormalMode), showCloseButton: true);
    }
}
