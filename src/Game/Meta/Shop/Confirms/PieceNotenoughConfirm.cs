using GameMessages;

namespace Game;

/// <summary>Tells where the missing pieces of a skin are found. It is told the id of the skin's offer.</summary>
public class PieceNotenoughConfirm : Component, IConfirmDialog, IExample
{
    public Text m_PieceNotenoughConfirmTxt;

    public void ShowConfirmInfo(Confirmation info) => m_PieceNotenoughConfirmTxt.Value =
        LocalResources.SkinTable.Find(LocalPlayerDatabase.FindSkinStoreItemInfoFromID(info.Data as int? ?? 0)?.skinID ?? 0)?.GetPieceStr ?? "";

    void IExample.ShowExample() => ShowConfirmInfo(new(ConfirmType.PieceNotenough, 107044, null, null, null));
}
