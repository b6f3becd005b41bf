/*
 * Picks the list and the own line that belong to GameRuntimeMP.RanksBy and has the inherited
 * SetInfo draw them under a matching title. The base class calls InitRanks when it starts. A medal
 * outside the four cases leaves the title and the list untouched.
 */
using GameMessages;

namespace Game;

/// <summary>The one ranking that decides a custom room's match.</summary>
public class InGameCustomSummaryRankUI : InGameSummaryRankUI
{
    public Text m_RankTypeText;

    public override void InitRanks()
    {
        if (GameRuntimeMP.GameOverRanks is not { } ranks || GameRuntimeMP.GameOverSelfRank is not { } self) return;
        switch (GameRuntimeMP.RanksBy)
        {
            case MedalType.FinalLength: Show(Localization.FinalLegth, ranks.lengthRanks, self.lengthRank); break;
            case MedalType.TotalEat: Show(Localization.AccumulateSugar, ranks.eatRanks, self.eatRank); break;
            case MedalType.TotalKill: Show(Localization.AccumulateKill, ranks.killRanks, self.killRank); break;
            case MedalType.DestroyLength: Show(Localization.DestroyedLength, ranks.destroyRanks, self.destroyRank); break;
        }
    }

    /// <summary>
    /// Either may be null: without ranks no rows are added, and without an own entry the own line
    /// is hidden.
    /// </summary>
    void Show(string title, PlayerSummaryRankInfo[]? ranks, PlayerSummaryRankInfo? own)
    {
        m_RankTypeText.Value = title;
        SetInfo(ranks, own);
    }
}
