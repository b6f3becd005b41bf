/*
 * Fills the rank side of the timed match page in two steps. RequestRanks asks for the player's own
 * standing and the best of today, and UpdateRankInfo writes these and builds the top rows. Only
 * then does a second request fetch the day's list, from which the rows take their beans. The texts
 * for today depend on m_Status, so it must be set before the ranks are asked for, as
 * OnMatchSummary does. OnExpandClicked and OnShrinkClicked switch between this view and the whole
 * lists.
 */
using GameMessages;

namespace Game;

// Today's best four and the player's own beans, or in their place the whole lists.
public partial class MatchUI
{
    public enum Side { Event, Lists }

    [Serializable]
    public class MyInfoItem
    {
        public Text m_Rank, m_Bean;
    }

    /// <summary>
    /// Limits the rows and also the second request, whose endID is the last index counted from 0,
    /// here 4 - 1 = 3.
    /// </summary>
    const int c_TopRanks = 4;

    /// <summary>Today's below the best four; today's and those of all days beside the lists.</summary>
    public MyInfoItem m_MyInfoTop, m_MyInfoDay, m_MyInfoAll;
    public SceneObject m_LeftPanel, m_TopRankContent;
    public MatchTopRankItem m_TopRankItemTemplate;
    public UITabPage m_RankTabPage;
    public UIState<Side> m_RankInfo;

    public void UpdateRankInfo(HttpResponseMatchRankInfo msg)
    {
        // A null list hides the panel just as an empty one does.
        m_LeftPanel.SetActive(msg.topRanks is { Length: > 0 });
        SetMyInfo(m_MyInfoTop, msg.beansToday, msg.rankToday, msg.maxRankToday, daily: true);
        SetMyInfo(m_MyInfoDay, msg.beansToday, msg.rankToday, msg.maxRankToday, daily: true);
        SetMyInfo(m_MyInfoAll, msg.beansTotal, msg.rankTotal, msg.maxRank, daily: false);
        List<MatchTopRankItem> top =
            m_TopRankContent.Fill(m_TopRankItemTemplate, msg.topRanks?.Take(c_TopRanks).Index(), static (row, top) => row.SetInfo(top.Index, top.Item));
        // Each row looks up its own role ID in the answer, not its position, so beans stay with
        // the right player even if the order has changed between the two answers. A row whose
        // player is absent keeps its beans hidden.
        Opening.SendNoWait(new HttpRequestRanks { rankType = (int)RankType.MATCH_DAY_RANK, endID = c_TopRanks - 1 }, list => top.ForEach(row => row.ShowBeans(list)));
    }

    public void SetMyInfo(MyInfoItem item, int bean, int rank, int maxRank, bool daily)
    {
        item.m_Bean.Value = NumberText.Of(bean);
        // Only the daily lines look at the status; the line for all days passes 0 and falls
        // through to the rank. Without match info the comparison with null is false, so finalists
        // see their rank too. Rank 7 is shown as such, while rank 0 means unranked and names
        // maxRank instead.
        item.m_Rank.Value = (daily ? m_Status : 0) switch
        {
            Failed => Localization.MatchFailFinal,
            Over => Localization.MatchEnd,
            Finalist or Seeded when UtcTimeStamp.Now <= LocalPlayerDatabase.MatchInfo?.preEndDate => Localization.MatchEnterFinal,
            _ => rank != 0 ? StringUtility.Format(Localization.RankFormat, rank) : StringUtility.Format(Localization.MatchOutOfRank, maxRank),
        };
    }

    public void OnExpandClicked()
    {
        m_RankInfo.State = Side.Lists;
        m_RankTabPage.SetSelectedTabIndex(m_RankTabPage.m_DefaultTabIndex);
        // The lists on tabs that are not open are inactive, so they must be included to be reset
        // as well.
        foreach (RankViewUI list in Owner.GetAllBelow<RankViewUI>(inactiveToo: true)) list.Reset();
    }

    public void OnShrinkClicked()
    {
        // The ranks are asked for again, since they may have moved while the lists were open.
        m_RankInfo.State = Side.Event;
        RequestRanks();
    }

    void RequestRanks() => Opening.Send(new HttpRequestMatchRankInfo(), UpdateRankInfo);
}
