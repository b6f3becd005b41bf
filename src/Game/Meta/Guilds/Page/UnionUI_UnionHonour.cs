/*
 * Lists a guild's placings, one row for each contest. Load pairs two parallel arrays of the answer
 * into rows with the keys "rank" and "sessions", which UnionHonourItemTemp.Bind reads back. The
 * guild is the one that UnionUI has put into OtherPlayerUnionID, so that must be set before Load.
 */
using GameMessages;
using LightUI;

namespace Game;

/// <summary>The contests in which the guild was placed.</summary>
public class UnionUI_UnionHonour : Component, IGuildList
{
    public UIDataScrollView m_List;

    /// <summary>
    /// Zip stops at the shorter array, so three ranks with two sessions give two rows; a missing
    /// array counts as empty.
    /// </summary>
    public void Load() => m_List.Load(
        static (start, end) => new HttpRequestUnionHonour { requestUnionID = LocalPlayerDatabase.OtherPlayerUnionID, start = start, end = end },
        static answer => CommonDataCollection.Rows((answer.rank ?? []).Zip(answer.session ?? []),
            static honour => CommonDataCollection.Of("rank", honour.First).With("sessions", honour.Second)));
}

/// <summary>Binds a session's row.</summary>
public class UnionHonourItemTemp
{
    public SceneObject m_RankIconNum1, m_normalRank;
    public Text m_RankText, m_RankTips;

    public void Bind(CommonDataCollection args)
    {
        int rank = args.Get<int>("rank");
        // Just one of the two objects is active: rank 1 shows m_RankIconNum1, rank 2 and beyond
        // m_normalRank.
        m_RankIconNum1.SetActive(rank < 2);
        m_normalRank.SetActive(rank > 1);
        m_RankText.Value = StringUtility.Format(Localization.TipsUnionHonourRank, rank);
        m_RankTips.Value = StringUtility.Format(Localization.UnionMatchSessions, args.Get<int>("sessions"));
    }
}
