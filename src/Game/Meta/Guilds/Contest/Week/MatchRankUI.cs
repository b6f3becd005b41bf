using GameMessages;
using LightUI;

namespace Game;

/// <summary>The present ranks of one court.</summary>
public class MatchRankUI : Component
{
    /// <summary>A player who has scrolled farther keeps the list that they are reading.</summary>
    const int c_NearTop = 300;

    public UIDataScrollView m_List;
    public UITabPage m_RankTabPage;

    int m_RankType = UnionMatchMainUI.KingArea;

    public void ChangeTab(int tab)
    {
        m_RankType = tab == UnionMatchMainUI.NormalArea ? tab : UnionMatchMainUI.KingArea;
        m_RankTabPage.SetSelectedTabIndex(m_RankType - 1);
        m_List.Load((start, end) => Request(start + 1, end + 1), Rows);
    }

    /// <summary>Asks again for the places that are loaded.</summary>
    public void RefreshOnTime()
    {
        if (m_List.ItemCount > 0) m_List.Loading.SendNoWait(Request(1, m_List.ItemCount), answer =>
        {
            if (m_List.m_ScrollRect.Scrolled < c_NearTop && answer.rank?.Length >= m_List.ItemCount) m_List.SetItems(Rows(answer));
        });
    }

    static CommonDataCollection.ArrayWrapper Rows(HttpResponseUnionMatchRank answer) => CommonDataCollection.Rows("RankMsgInfo", answer.rank);

    HttpRequestUnionMatchRank Request(int first, int last) => new() { uArea = m_RankType, start = first, end = last };
}
