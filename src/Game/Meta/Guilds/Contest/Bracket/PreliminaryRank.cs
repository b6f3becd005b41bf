/*
 * Loads the ranks range by range through the scroll view and turns an answer into rows, the own
 * guild's row and, from the first range, the short list of leaders. OnTopRankChange is raised
 * after that list is replaced, so a listener reads the new one.
 */
using GameMessages;
using LightUI;

namespace Game;

/// <summary>The ranks of the preliminary, page by page, above the player's own guild.</summary>
public class PreliminaryRank : Component
{
    const int c_Leading = 4;

    public UIDataScrollView m_DataScrollViewTop;
    public UnionMatchUnionInfoItem m_MyUnionRank;

    /// <summary>Stands in the place of the own guild's row until it has one.</summary>
    public SceneObject m_NotRanked;

    [NonSerialized] public VoidCallback? OnTopRankChange;

    public List<UnionMatchUnionInfo> TopUnionInfos { get; private set; } = [];

    protected override void OnEnabled()
    {
        m_DataScrollViewTop.Load(static (start, end) => new HttpRequestUnionMatchPreliminaryRank { startIndex = start, endIndex = end }, answer =>
        {
            // A later range, say from index 20, would put lower places among the leaders.
            if (m_DataScrollViewTop.StartRequestIndex == 0)
            {
                TopUnionInfos = [.. (answer.unionInfos ?? []).Take(c_Leading)];
                OnTopRankChange.Raise();
            }
            // Null is not greater than 0, so an entry missing at any depth shows m_NotRanked
            // instead.
            bool ranked = LocalDataCenter.InUnion && answer.myUnionInfo?.baseInfo?.unionID > 0;
            m_MyUnionRank.Owner.SetActive(ranked);
            m_NotRanked.SetActive(!ranked);
            if (answer.myUnionInfo is { } mine) m_MyUnionRank.SetInfo(mine.baseInfo, mine.rank, mine.point, mine.time);
            return CommonDataCollection.Rows("guild", answer.unionInfos);
        });
        this.WhileShown().ListenToContest(m_DataScrollViewTop.Renew);
    }
}
