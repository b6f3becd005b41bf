using GameMessages;

namespace Game;

/// <summary>The first three of a rank. A place that nobody has stays empty.</summary>
public class RankPodium : Component
{
    /// <summary>From the first place on.</summary>
    public HeadItem[] m_Heads;
    public Text[] m_Scores;

    public void Show(RankType type, RankMsgInfo[] rows)
    {
        for (int i = 0; i < m_Heads.Length; i++)
        {
            RankMsgInfo? row = rows.ElementAtOrDefault(i);
            m_Heads[i].Owner.SetActive(row != null);
            m_Heads[i].SetInfo(row == null ? new HeadInfo() : RankTemplate.HeadOf(row));
            m_Scores[i].Value = row == null ? "" : ScoreOf(type, row);
        }
    }

    static string ScoreOf(RankType type, RankMsgInfo row) => type switch
    {
        RankType.GRADE_RANK => LocalResources.GetGradeInfo(RankTemplate.Number(row.param1), out _).Name,
        RankType.MVP_RANK => row.param3,
        RankType.KILL_RANK or RankType.MESS_RANK or >= RankType.MESS_RANK_GROUP and <= RankType.MESS_RANK_BOMB => row.param2,
        _ => row.param1,
    };
}
