/*
 * Fills one season's banner with the grade, name, place and share of players surpassed, all in a
 * single call of SetInfo. The season's name comes from NameOf, which needs no banner, and the
 * wording of the place from the record page, so both pages read alike.
 */
using System.Globalization;
using GameMessages;

namespace Game;

/// <summary>How a player ended a season.</summary>
public class MySpaceHonourSeasonItem : Component
{
    public GradeItem m_Grade;
    public Text m_SeasonName, m_Rank, m_Surpass;
    public UIState<MySpaceHonourRecordPage.Place> m_RankStatus;

    /// <summary>Seasons from before they were numbered go by the month of their end.</summary>
    public static string NameOf(SeasonRecordInfo season) => (season.seasonID < 1
        ? UtcTimeStamp.GetDate(season.endTime).ToString("yyyy.MM", CultureInfo.InvariantCulture) + "  "
        : StringUtility.Format(Localization.SeasonShortForm, season.seasonID)) + Localization.SpaceHonourSeason;

    public void SetInfo(SeasonRecordInfo seasonInfo)
    {
        m_Grade.SetGrade(seasonInfo.grade, false);
        m_SeasonName.Value = NameOf(seasonInfo);
        m_RankStatus.State = seasonInfo.rank < 1 ? MySpaceHonourRecordPage.Place.Unranked : MySpaceHonourRecordPage.Place.Ranked;
        m_Rank.Value = MySpaceHonourRecordPage.RankDisplay(seasonInfo.rank);
        // The share is stored as a fraction: 0.25 goes into the format as 25.
        m_Surpass.Value = StringUtility.Format(Localization.SpaceHonourBetterThan, seasonInfo.betterThan * 100);
    }
}
