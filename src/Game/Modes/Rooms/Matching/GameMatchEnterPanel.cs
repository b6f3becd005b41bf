/*
 * Shows one player in two steps: the match data is drawn at once with the snake hidden, then the
 * answer to a player request refreshes the head and, if it has a skin, reveals the snake.
 */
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
            // An answer that comes after Show was called for another player is dropped, or it
            // would overwrite the newer card.
            if (!Running || m_MatchInfo != info) return;
            m_HeadItem.SetInfo(info.headInfo.roleID, player.publicInfo);
            ShowSnake(LocalDataCenter.IsMyRoleID(info.headInfo.roleID) ? LocalPlayerDatabase.PlayerInfo! : player);
        });
    }

    void ShowSnake(HttpResponsePlayerInfo player)
    {
        if (player.currentSkin == null) return;
        (int skin, SkinRelation worn) = LocalPlayerDatabase.SeenOn(player);
        m_SlitherPreview.Owner.SetActive(true);
        m_SlitherPreview.PreviewSkins(skin, worn.pendantID, worn.ornamentID, worn.tailPipeID, worn.wingsID, worn.bodyID);
    }
}
