using GameMessages;

namespace Game;

/// <summary>The contestants of a jackpot, the longest first.</summary>
public class InGameJackpotRankUI : GameNetBehaviour
{
    /// <summary>In a column of their own.</summary>
    public InGameJackpotRankItem[] m_Items = [];
    public Color m_PlayerNameColor, m_OtherNameColor;

    RankInitInfo[] m_CachedRankInitInfo = [];

    public override void OnJackpotRankInit(RpcJackpotRankInit msg)
    {
        m_CachedRankInitInfo = [.. (msg.ranks ?? []).Take(m_Items.Length)];
        for (int i = 0; i < m_Items.Length; i++) m_Items[i].Owner.SetActive(i < m_CachedRankInitInfo.Length);
        foreach ((RankInitInfo player, InGameJackpotRankItem row) in m_CachedRankInitInfo.Zip(m_Items))
            row.Set(player.accountName, player.roleID == InGameScene.Inst?.PlayerID ? m_PlayerNameColor : m_OtherNameColor, 0, 1, player.sugarBean);
    }

    /// <summary>In place of the number of snakes each entry has its multiplier.</summary>
    public override void OnRankSync(RpcRankSync msg)
    {
        foreach (RankInfo rank in msg.topRanks)
            for (int i = 0; i < m_CachedRankInitInfo.Length; i++)
            {
                if (m_CachedRankInitInfo[i].roleID != rank.id) continue;
                m_Items[i].SetScore(rank.score, rank.slitherNum);
                SiblingOrder.SetAsLastSibling(m_Items[i].Owner);
            }
    }
}
