/*
 * Writes a player's grades, totals and rank list places into the text fields. Draw does all of it
 * from ShownInfo: at once when a player is set, soon after the page is enabled, and again when the
 * local player's info changes while the page is shown. RankDisplay and WithShare settle how a
 * missing place or share reads, and the season banners use RankDisplay too.
 */
using System.Globalization;
using GameMessages;

namespace Game;

/// <summary>A player's grades, and the figures of all their matches with the places that these have in the rank lists.</summary>
public class MySpaceHonourRecordPage : MySpaceTabPage
{
    public enum Place { Ranked, Unranked }

    public GradeItem m_CurGrade, m_BestGrade;
    public UIState<Place> m_RankStatus;
    public Text m_GradeRank, m_HistoryScore, m_HistoryScoreRank, m_KillCount, m_KillRank, m_Champion, m_ChampionRank, m_TrophyCount, m_TrophyRank;
    public Text m_Level, m_LevelRank, m_BestOverall, m_TopScorer, m_GoldNum, m_SilverNum, m_CopperNum, m_JackpotWinningRatio, m_SugarBeanMostWin;
    public Text m_TeamplayWinningRatio, m_TeamplayBestNum, m_BattleRoyaleNum;

    public static string RankDisplay(int rank) => rank == 0 ? Localization.NotInRank : StringUtility.Format(Localization.SpaceHonourRankingFormat, rank);

    public override void UseOtherPlayerInfo(uint id, HttpResponsePlayerInfo? info)
    {
        base.UseOtherPlayerInfo(id, info);
        Draw();
    }

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref LocalPlayerDatabase.OnPlayerInfoChanged, Draw);
        this.DrawSoon(Draw);
    }

    void Draw()
    {
        // Without info, or without public info in it, the fields keep their former texts until a
        // later draw.
        if (ShownInfo is not { publicInfo.grade: var grade } info) return;
        m_CurGrade.SetGrade(grade, false);
        // The stored best grade may be below the current one: with 12 now and 10 stored, 12 is
        // shown. A negative grade skips the maximum, so -1 stays -1 whatever was stored.
        m_BestGrade.SetGrade(grade < 0 ? grade : Math.Max(grade, info.bestGrade), false);
        m_RankStatus.State = info.gradeRank < 1 ? Place.Unranked : Place.Ranked;
        m_GradeRank.Value = RankDisplay(info.gradeRank);

        (m_HistoryScore.Value, m_HistoryScoreRank.Value) = (StringUtility.Format(Localization.ScoreFormat, NumberText.Grouped(info.historyScore)), RankDisplay(info.scoreRank));
        (m_KillCount.Value, m_KillRank.Value) = ($"{info.killCount}", RankDisplay(info.killRank));
        (m_Champion.Value, m_ChampionRank.Value) = ($"{info.championCount}", RankDisplay(info.championRank));
        (m_TrophyCount.Value, m_TrophyRank.Value) = ($"{info.trophyCount}", RankDisplay(info.trophyRank));
        (m_Level.Value, m_LevelRank.Value) = ($"{info.publicInfo.levelInfo?.level}", RankDisplay(info.levelRank));
        (m_GoldNum.Value, m_SilverNum.Value, m_CopperNum.Value) = ($"{info.goldNum}", $"{info.silverNum}", $"{info.copperNum}");

        m_TopScorer.Value = $"{info.topScorer}";
        m_BestOverall.Value = WithShare(info.bestOverall, info.bestOverallProbability);
        m_TeamplayWinningRatio.Value = WithShare(info.teamplayWinningTimes, info.teamplayWinningProbability);
        m_TeamplayBestNum.Value = WithShare(info.teamplayBestTimes, info.teamplayBestProbability);
        m_BattleRoyaleNum.Value = WithShare(info.battleRoyaleTimes, info.battleRoyaleProbability);
        // A ratio of 0.1234 reads 12.34% and 0.5 reads 50%; the invariant culture keeps the
        // decimal point the same in each language.
        m_JackpotWinningRatio.Value = (info.jackpotWinningRatio * 100).ToString("0.##", CultureInfo.InvariantCulture) + "%";
        m_SugarBeanMostWin.Value = StringUtility.FormatAmount(info.sugarBeanMostWin);
    }

    /// <summary>
    /// A share below 1 is left out: 7 with 0 gives "7", while 7 with 35 has the formatted 35 put
    /// after it.
    /// </summary>
    static string WithShare(int count, int percent) => count + (percent < 1 ? "" : StringUtility.Format(Localization.Probability, percent));
}
