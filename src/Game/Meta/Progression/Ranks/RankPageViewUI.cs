using GameMessages;
using LightUI;

namespace Game;

/// <summary>One rank list, fetched page by page while the player scrolls, with the own row below it. It is emptied when its page is closed.</summary>
public partial class RankPageViewUI : UIEventListener
{
    /// <summary>The names under which a row gets its record and the tab that it was asked for.</summary>
    public const string InfoKey = "RankMsgInfo", TabKey = "TabType";

    /// <summary>Seconds for which nothing is asked after the page opened, and after rows came.</summary>
    const float c_EnterPause = .2f, c_PagePause = .1f;

    /// <summary>Added to the type of a rank to ask for it among friends.</summary>
    const int c_AmongFriends = 1000;

    public RankType m_RankType;
    public UIDataScrollView m_UIDataScrollView;

    /// <summary>The own row; without one it is a copy of the list's rows, if there is a place for it.</summary>
    public UIDataBinder? m_SeftItem;
    public SceneObject? m_SeftPlace;
    public SceneObject? m_NotMark;
    public RankPodium? m_Podium;
    public UITabPage? m_UITabPage;

    /// <summary>Of the ranks of the contest's best players.</summary>
    public enum Title { Rounds, Final }
    public UIState<Title>? m_TitleState;

    /// <summary>Rows of a request, and how many heights of the view before the end the next is sent.</summary>
    public int m_PullCount = 18;
    public float m_PullThreshold = 1;

    [NonSerialized] public int m_TabType;
    [NonSerialized] public string m_Param = "";

    bool IsContest => m_RankType is RankType.UNION_MATCH_KING_GAME_RANK or RankType.UNION_MATCH_NORMAL_GAME_RANK;

    public override void OnEnterUI(int param)
    {
        Opening.Listen(ref RanksUI.OnRanksTopTabPageChange, ResetRankView);
        if (IsContest) Opening.ListenToContest(Renew);
        else Opening.Listen(ref OverDayChecker.OnOverDay, Renew);
        PausePulling(c_EnterPause);
    }

    /// <summary>The player may have taken another name or picture meanwhile.</summary>
    public override void OnComeBackUI()
    {
        if (Owner.Active) Renew();
    }

    public override void OnExitUI()
    {
        Opening.Cancel(MarkEntered);
        m_UIDataScrollView.OnRequestData = null;
        ClearItems();
    }

    public void MarkEntered() => m_UIDataScrollView.OnRequestData = RequestRanks;

    /// <summary>Drops the rows, and the answer that may be on its way. While it is shown, it then asks for its first page again.</summary>
    public void ClearItems()
    {
        m_UIDataScrollView.ClearItems();
        m_SeftItem?.Owner.SetActive(false);
        m_NotMark?.SetActive(false);
        m_Podium?.Show(m_RankType, []);
    }

    public void ResetRankView() => ClearItems();

    public void OnChangeParam(string param)
    {
        m_Param = param;
        ResetRankView();
    }

    public void OnChangeTabType(int tabType)
    {
        m_TabType = tabType;
        ResetRankView();
    }

    protected virtual void InitializeComponents()
    {
        (m_UIDataScrollView.m_NumPerPage, m_UIDataScrollView.m_ViewEndThreshold) = (m_PullCount, m_PullThreshold + 1);
        if (m_SeftPlace != null) m_SeftItem ??= m_UIDataScrollView.m_TemplateInitiator.m_Template.Copy(m_SeftPlace);
        ClearItems();
    }

    protected virtual void RequestRanks(int startID, int endID)
    {
        bool ofGuilds = m_RankType is RankType.UNION_RANK or RankType.UNION_MATCH_RANK;
        HttpRequestNewRanks request = ofGuilds ? new HttpRequestUnionRanks() : new HttpRequestNewRanks();
        request.rankType = (int)m_RankType + (IsAmongFriends ? c_AmongFriends : 0);
        (request.tabType, request.param, request.param1) = (m_TabType, m_Param, Session);
        (request.startID, request.endID) = (startID, endID);
        m_UIDataScrollView.Loading.Send(request, OnHttpRanks);
    }

    protected virtual void OnHttpRanks(HttpResponseNewRanks response)
    {
        ShowInfo(response);
        m_NotMark?.SetActive(m_UIDataScrollView.ItemCount == 0);
        PausePulling(c_PagePause);
    }

    /// <summary>The last of an answer's rows is the player's own.</summary>
    protected virtual void ShowInfo(HttpResponseNewRanks response)
    {
        RankMsgInfo[] rows = [.. (response.infos ?? []).SkipLast(1)];
        if (m_UIDataScrollView.StartRequestIndex == 0) m_Podium?.Show(m_RankType, rows);
        m_UIDataScrollView.AddItems(CommonDataCollection.Rows(rows, RowOf));

        RankMsgInfo? own = response.infos?.LastOrDefault();
        m_SeftItem?.Owner.SetActive(own != null && (own.headInfo?.roleID > 0 || IsContest));
        if (own != null) m_SeftItem?.Args = RowOf(own);
        if (m_RankType == RankType.UNION_MATCH_KING_GAME_RANK) m_TitleState?.State = m_UITabPage?.GetSelectedTabIndex() == 2 ? Title.Final : Title.Rounds;
    }

    protected override void OnCreated() => InitializeComponents();
    protected override void OnStart() => InitView();

    CommonDataCollection RowOf(RankMsgInfo info) => CommonDataCollection.Of(InfoKey, info).With(TabKey, m_TabType);

    /// <summary>Asks anew for the rows that are there, in which the player keeps their place.</summary>
    void Renew()
    {
        MarkEntered();
        m_UIDataScrollView.Renew();
    }

    void PausePulling(float seconds)
    {
        m_UIDataScrollView.OnRequestData = null;
        Opening.After(seconds, MarkEntered);
    }
}
