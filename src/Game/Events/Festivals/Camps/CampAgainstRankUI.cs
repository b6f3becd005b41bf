using GameMessages;

namespace Game;

/// <summary>The best of both camps. The servers name them by id; their heads are fetched once.</summary>
public class CampAgainstRankUI : Component
{
    public SceneObject m_RedRanks, m_BlueRanks;
    public CampAgainstRankItem m_Row;

    readonly Dictionary<uint, HeadInfo> m_CacheHeads = [];

    /// <summary>Charges change the totals ten times a second, but the ranks only with a new answer.</summary>
    HttpResponseCampAgainstActivity2? m_Shown;

    protected override void OnEnabled()
    {
        m_Shown = null;
        this.WhileShown().Follow(ref CampAgainstUI.m_OnRefresh, OnRefresh);
    }

    void OnRefresh()
    {
        if (CampAgainstUI.m_OtherInfo is not { } contest || contest == m_Shown) return;
        m_Shown = contest;
        uint[] missing = [.. (contest.blueRanks ?? []).Concat(contest.redRanks ?? []).Select(static rank => rank.roleID).Except(m_CacheHeads.Keys)];
        if (missing.Length == 0) Draw();
        else
            this.WhileShown().SendNoWait(new HttpRequestBatchHeadInfo { roleIDs = missing }, answer =>
            {
                foreach (HeadInfo head in (answer.heads ?? []).OfType<HeadInfo>()) m_CacheHeads[head.roleID] = head;
                Draw();
            });
    }

    void Draw()
    {
        Draw(m_RedRanks, m_Shown?.redRanks);
        Draw(m_BlueRanks, m_Shown?.blueRanks);
    }

    void Draw(SceneObject list, CampRankInfo[]? ranks) => list.Fill(m_Row, ranks?.Index(), (row, rank) =>
    {
        if (m_CacheHeads.TryGetValue(rank.Item.roleID, out HeadInfo? head)) row.SetInfo(head, rank.Item.contribute, rank.Index + 1);
    });
}
