/*
 * Copies each ranking that comes while this is enabled and sorts the copy, so that an index in
 * sortedRankInfo is a place, counted from 0.
 */
using GameMessages;

namespace Game;

/// <summary>Keeps the last ranking, the highest score first.</summary>
public class InGameRankingNetBehaviour : GameNetBehaviour
{
    readonly List<RankInfo> m_SortedRankInfo = new(12);
    public List<RankInfo> sortedRankInfo => m_SortedRankInfo;

    public override void OnRankSync(RpcRankSync msg)
    {
        if (!Enabled) return;
        m_SortedRankInfo.Clear();
        m_SortedRankInfo.AddRange(msg.topRanks);
        m_SortedRankInfo.Sort(static (a, b) => b.score.CompareTo(a.score));
    }
}
