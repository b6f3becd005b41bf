using GameMessages;

namespace Game;

/// <summary>The one ranking that decides a custom room's match.</summary>
public class InGameCustomSummaryRankUI : InGameSummaryRankUI
{
    public Text m_RankTypeText;

    public override void InitRanks()
    {
        if (GameRuntimeMP.GameOverRanks is not { } ranks || GameRuntimeMP.GameOverSelfRank is not { } self) return;
        int? type = GameRuntimeMP.IsLargeHeadMode ? 4 : GameRuntimeMP.IsCustomRoom ? GameRuntimeMP.ResponseStartGame!.customRoomInfo.type : null;
        switch (type)
        {
            case 0 or 1: Show(Localization.FinalLegth, ranks.lengthRanks, self.lengthRank); break;
            case 2: Show(Localization.AccumulateSugar, ranks.eatRanks, self.eatRank); break;
            case 3: Show(Localization.AccumulateKill, ranks.killRanks, self.killRank); break;
            case 4: Show(Localization.DestroyedLength, ranks.destroyRanks, self.destroyRank); break;
        }
    }

    void Show(string title, PlayerSummaryRankInfo[]? ranks, PlayerSummaryRankInfo? own)
    {
        m_RankTypeText.Value = title;
        SetInfo(ranks, own);
    }
}
