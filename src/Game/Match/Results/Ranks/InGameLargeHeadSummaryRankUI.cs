using GameMessages;

namespace Game;

/// <summary>The ranking of a match of large heads: by the length destroyed, with what each has eaten beside it.</summary>
public class InGameLargeHeadSummaryRankUI : InGameSummaryRankUI
{
    public Text m_RankTypeText;

    public override void InitRanks()
    {
        if (GameRuntimeMP.GameOverRanks is not { } ranks || GameRuntimeMP.GameOverSelfRank is not { } self || GameRuntimeMP.Mode.RanksBy != MedalType.DestroyLength) return;
        m_RankTypeText.Value = Localization.DestroyedLength;
        Fill(ranks.destroyRanks, self.destroyRank, (row, rank) =>
        {
            row.SetInfo(rank.id, rank.rank, rank.param, GameRuntimeMP.GetNameInfo(rank.id), rank.cup, row == m_SelfRank);
            // The two lists are in different orders.
            row.SetMark((int)((rank.id == self.eatRank?.id ? self.eatRank : ranks.eatRanks?.FirstOrDefault(eater => eater.id == rank.id))?.param ?? 0));
        });
    }
}
