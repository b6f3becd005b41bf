/*
 * Fills a podium from the leading rows of a rank. One Show turns the server's rows into heads and
 * scores, the other draws them; m_Heads sets the number of places, and m_Scores must be at least
 * as long.
 */
using GameMessages;

namespace Game;

/// <summary>The first three of a rank. A place that nobody has stays empty.</summary>
public class RankPodium : Component
{
    /// <summary>From the first place on.</summary>
    public HeadItem[] m_Heads;
    public Text[] m_Scores;

    public void Show(RankType type, RankMsgInfo[] rows) => Show(Array.ConvertAll(rows, row => (RankTemplate.HeadOf(row.headInfo), ScoreOf(type, row))));

    public void Show((HeadInfo Head, string Score)[] rows)
    {
        // Places without a row are hidden and also overwritten, so an empty array clears what an
        // earlier list left.
        for (int i = 0; i < m_Heads.Length; i++)
        {
            (HeadInfo head, string score) = i < rows.Length ? rows[i] : (new HeadInfo(), "");
            m_Heads[i].Owner.SetActive(i < rows.Length);
            m_Heads[i].SetInfo(head);
            m_Scores[i].Value = score;
        }
    }

    /// <summary>
    /// The column that holds the score differs by rank, and a grade's number becomes its name.
    /// </summary>
    static string ScoreOf(RankType type, RankMsgInfo row) => type switch
    {
        RankType.GRADE_RANK => LocalResources.GetGradeInfo(RankTemplate.Number(row.param1), out _).Name,
        RankType.MVP_RANK => row.param3,
        RankType.KILL_RANK or RankType.MESS_RANK or >= RankType.MESS_RANK_GROUP and <= RankType.MESS_RANK_BOMB => row.param2,
        _ => row.param1,
    };
}
