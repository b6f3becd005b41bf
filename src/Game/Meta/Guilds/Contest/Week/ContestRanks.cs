using GameMessages;
using LightUI;
using static Game.LocalPlayerDatabase;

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

/// <summary>A binder. A rank below 0 is undecided, and a row of rank 0 holds nothing but words.</summary>
public class UnionRank_ItemTemplate
{
    public UIState<PlaceMark> m_RankMarks;
    public UnionMatchUnionInfoItem m_Guild;
    public Text m_RankText, m_SourceText, m_TipsText;
    public SceneObject m_SelfBg;

    public void Bind(CommonDataCollection args)
    {
        UnionMatchRankInfo info = args.Get<UnionMatchRankInfo>("RankMsgInfo");
        m_RankMarks.State = UnionMatchUnionInfoItem.MarkOf(info.rank);
        m_Guild.SetInfo(info.rank == 0 ? null : info.union);
        (m_RankText.Value, m_SourceText.Value, m_TipsText.Value) = info.rank == 0 ? ("", "", info.union?.name)
            : (info.rank < 0 ? Localization.Undetermined : $"{info.rank}", $"{info.score}", "");
        m_SelfBg.SetActive(LocalDataCenter.InUnion && LocalDataCenter.IsMyUnion(info.union?.unionID ?? 0));
    }
}

/// <summary>The ranks of both courts in any session.</summary>
public class UnionMatchNewRanksUI : UIEventListener
{
    public Dropdown m_Dropdown;
    public RankPageViewUI m_KingRank, m_NormalRank;

    public static void OfferSessions(Dropdown choice, int latest)
    {
        choice.SetOptions([.. Enumerable.Range(1, Math.Clamp(latest, 0, 1000)).Reverse()
            .Select(static session => StringUtility.Format(Localization.UnionMatchSessions, session))]);
        choice.SetSilently(0);
    }

    public override void OnEnterUI(int param) => Opening.Send(new HttpUnionMatchGameDataRequest(), answer =>
    {
        OfferSessions(m_Dropdown, answer.totalSession);
        m_KingRank.InitView();
        m_NormalRank.InitView();
    });

    public void OnDropDownChange()
    {
        m_KingRank.ClearItems();
        m_NormalRank.ClearItems();
    }
}

/// <summary>Lets a rank list show one of the sessions that are over.</summary>
public class UnionMatchDropdownList : Component
{
    public Dropdown m_Dropdown;
    public RankPageViewUI m_RankPage;

    int MaxCount;

    public void OnDropdownChanged(int value) => m_RankPage.OnChangeParam($"{MaxCount - value}");

    protected override void OnStart()
    {
        MaxCount = (Settings?.unionMatchNum ?? 0) - (UnionMatchTypeManager.GetMatchType() is UnionMatchType.MatchOver or UnionMatchType.MatchHide ? 0 : 1);
        UnionMatchNewRanksUI.OfferSessions(m_Dropdown, MaxCount);
    }
}

/// <summary>All guilds, by their grades and by the contest. The own guild's row takes room only from a member.</summary>
public class UnionRanksUI : UIEventListener
{
    const float c_WithOwnRow = 83.5f, c_Without = -30;

    public UITabPage m_TabPage;
    public List<RankPageViewUI> m_Views;

    public override void OnEnterUI(int param) => m_TabPage.SetSelectedTabIndex(m_TabPage.m_DefaultTabIndex);

    public void OnTabChanged()
    {
        foreach (RankPageViewUI view in m_Views)
        {
            view.ClearItems();
            SceneObject list = view.m_UIDataScrollView.Owner;
            list.OffsetMin = list.OffsetMin with { Y = LocalDataCenter.InUnion ? c_WithOwnRow : c_Without };
        }
    }
}
