/*
 * Draws one ranking as copies of a template row, with the player's own line apart from them.
 * OnStart runs InitRanks, which subclasses may replace and which picks the list by m_RankType. The
 * SetInfo overloads each say how a row is written and leave the copying to Fill. Fill only appends
 * to m_Content, so a second call puts its rows after those of the first.
 */
using GameMessages;

namespace Game;

/// <summary>One ranking of the match, with the player's own line.</summary>
public class InGameSummaryRankUI : Component
{
    public enum RankType { LengthRank, KillRank, TeamLengthRank, TeamKillRank, EatRank, DestroyRank, TeamLeaderRank, TeamDestroyRank, OfficialCompetitionScore }

    public InGameOtherResultItem m_ResultItemTemplate;

    /// <summary>The own player's, apart from the list.</summary>
    public InGameOtherResultItem? m_SelfRank;
    public SceneObject m_Content;
    public RankType m_RankType;

    protected override void OnStart() => InitRanks();

    public virtual void InitRanks()
    {
        if (MatchOutcome.Ranks is not { } ranks || MatchOutcome.SelfRank is not { } self) return;
        // The team types share the lists of their plain counterparts, and TeamLeaderRank reads the
        // eat list.
        switch (m_RankType)
        {
            case RankType.LengthRank or RankType.TeamLengthRank: SetInfo(ranks.lengthRanks, self.lengthRank); break;
            case RankType.KillRank or RankType.TeamKillRank: SetInfo(ranks.killRanks, self.killRank); break;
            case RankType.EatRank or RankType.TeamLeaderRank: SetInfo(ranks.eatRanks, self.eatRank); break;
            case RankType.DestroyRank or RankType.TeamDestroyRank: SetInfo(ranks.destroyRanks, self.destroyRank); break;
            case RankType.OfficialCompetitionScore:
                PlayerSummaryOfficialCompetitionRankInfo[] composite = GameRuntimeMP.OfficialCompetitionGameOverRanks?.compositeRanks ?? [];
                // The own score and place come from self; the entry with the same place only lends
                // its cups and ranks. A player placed below the list finds no such entry and gets
                // empty arrays.
                PlayerSummaryOfficialCompetitionRankInfo? same = Array.Find(composite, rank => rank.rank == self.compositeRank);
                SetInfo(composite, new PlayerSummaryOfficialCompetitionRankInfo
                {
                    id = InGameScene.Inst?.PlayerID ?? LocalDataCenter.MyRoleID, param = self.compositeScore, rank = (short)self.compositeRank,
                    cups = same?.cups ?? [], ranks = same?.ranks ?? [],
                });
                break;
        }
    }

    public void SetInfo(PlayerSummaryRankInfo[]? ranks, PlayerSummaryRankInfo? selfRank) => Fill(ranks, selfRank, static (row, rank) =>
        row.SetInfo(rank.id, rank.rank, rank.param, MatchOutcome.GetNameInfo(rank.id), rank.cup, true));

    /// <summary>
    /// Entries without a known name are dropped before Fill, so the line that the own player may
    /// take over is the last one with a name.
    /// </summary>
    public void SetInfo(PlayerSummaryOfficialCompetitionRankInfo[]? ranks, PlayerSummaryOfficialCompetitionRankInfo? selfRank) =>
        Fill(ranks?.Where(static rank => GameRuntimeMP.GetNameInfo(rank.id) != null).ToArray(), selfRank, static (row, rank) =>
            row.SetOfficialCompetitionInfo(rank.id, rank.rank, rank.param, GameRuntimeMP.GetNameInfo(rank.id), rank.cups, true, rank.ranks));

    /// <summary>What a team reached is told by <see cref="InGameSummaryTeamContribution"/>.</summary>
    public void SetTeamInfo(TeamContributionInfo info) { }

    /// <summary>A player who came after all that are listed takes the last line.</summary>
    protected void Fill<T>(T[]? ranks, T? own, Action<InGameOtherResultItem, T> show) where T : PlayerSummaryRankInfo
    {
        // A null own entry hides the line, so that the template's contents don't show as a result.
        m_SelfRank?.Owner.SetActive(own != null);
        if (own != null && m_SelfRank.Alive()) show(m_SelfRank, own);
        for (int i = 0; i < ranks?.Length; i++)
        {
            bool isLast = i == ranks.Length - 1;
            InGameOtherResultItem row = m_ResultItemTemplate.Copy(m_Content);
            row.Owner.SetActive(true);
            // With places 1 to 10 listed and the own place 14, the tenth row shows the own entry.
            // With place 10 or better the list stays as it is, and a null own entry makes the
            // comparison false.
            show(row, isLast && own?.rank > ranks[i].rank ? own : ranks[i]);
        }
    }
}
