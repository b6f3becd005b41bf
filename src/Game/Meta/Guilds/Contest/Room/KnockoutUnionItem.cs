/*
 * Fills a tile from the group at one index of the room's answer, or leaves it vacant with a text.
 * SetInfos remembers the guild's id, and SetChampion relies on it, so it has to come second; it
 * swaps the preliminary rank for the place in the finals.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>One of the guilds that meet in a room, or its empty place.</summary>
public class KnockoutUnionItem : Component
{
    const string c_Soon = "即将揭晓";

    public UnionBaseItem m_UnionItem;
    public Text m_CurScore, m_PreliminaryRank, m_EmptyTips;

    public UIState<Place> m_UIState;
    public UIState<Side> m_SelftSt1;

    /// <summary>By place, from 0.</summary>
    public UIStateItem m_ChampionRankSt;

    int m_UnionID;

    public enum Place { UnionItem, Vacant }
    public enum Side { Own, Other }

    public void SetInfos(HttpResponseUnionMatchRoomInfo? roomInfo, int id, bool isMine)
    {
        GameMessages.UnionMatchInfo? guild = roomInfo?.groups?.ElementAtOrDefault(id);
        // No room, an index past the groups and a group without a guild all end as 0, the vacant
        // tile.
        m_UnionID = guild?.unionInfo?.unionID ?? 0;
        m_UIState.State = m_UnionID == 0 ? Place.Vacant : Place.UnionItem;
        m_SelftSt1.State = isMine ? Side.Own : Side.Other;
        m_ChampionRankSt.Owner.SetActive(false);
        m_EmptyTips.Value = UnionMatchRoomContext.Inst.IsBlocked ? "暂无" : roomInfo?.type >= 2 ? c_Soon : "随机匹配对手";
        if (m_UnionID == 0) return;
        m_UnionItem.SetInfo(guild!.unionInfo);
        m_CurScore.Value = guild.curScore == 0 ? "" : StringUtility.Format(roomInfo!.type == 3 ? "决赛积分:{0}" : "积分:{0}", guild.curScore);
        m_PreliminaryRank.Owner.SetActive(true);
        m_PreliminaryRank.Value = guild.rank == 0 ? c_Soon : StringUtility.Format(Localization.MatchRankingTxt, guild.rank);
    }

    public void SetChampion()
    {
        // The index in finals is the place: [7, 4, 9] gives guild 4 place 1, shown as the second.
        // A vacant tile gets -1 without a search, so its 0 can't match an entry.
        int place = m_UnionID == 0 ? -1 : Array.IndexOf(UmBasicInfo?.finals ?? [], m_UnionID);
        m_ChampionRankSt.Owner.SetActive(place is >= 0 and < 3);
        m_PreliminaryRank.Owner.SetActive(!m_ChampionRankSt.Owner.ActiveSelf);
        m_ChampionRankSt.State = place;
    }
}
