using GameMessages;

namespace Game;

/// <summary>Before the match begins: the best dressed of its players, with their snake.</summary>
public class GameMatchEnterPanel : GameMatchCard
{
    public SlitherPreviewUI m_SlitherPreview;

    public void Show(GameMatchPlayerInfo info)
    {
        m_MatchInfo = info;
        DrawPlayer(info);
        m_SlitherPreview.Owner.SetActive(false);
        GameHttpManager.Inst?.SendNoWait(new HttpRequestPlayerInfo { requestRoleID = info.headInfo.roleID }, player =>
        {
            if (Running && m_MatchInfo == info) ShowSnake(info.headInfo.roleID, player);
        });
    }

    /// <summary>A cloth takes the place of all looks but the pendant.</summary>
    void ShowSnake(uint roleID, HttpResponsePlayerInfo player)
    {
        m_HeadItem.SetInfo(roleID, player.publicInfo);
        if (player.currentSkin is not { skinID: var skin }) return;
        SkinRelation worn = LocalDataCenter.IsMyRoleID(roleID) ? LocalPlayerDatabase.UsableLooksOf(skin)
            : LocalPlayerDatabase.FindSkinRelationFromSkinID(skin, player);
        int ornament = LocalResources.DropItemTable.Find(worn.ornamentID)?.TypeId ?? 0;
        m_SlitherPreview.Owner.SetActive(true);
        if (player.currentCloth > 0) m_SlitherPreview.PreviewSkins(player.currentCloth, worn.pendantID, 0, 0, 0, 0);
        else m_SlitherPreview.PreviewSkins(skin, worn.pendantID, ornament, worn.tailPipeID, worn.wingsID, worn.bodyID);
    }
}
