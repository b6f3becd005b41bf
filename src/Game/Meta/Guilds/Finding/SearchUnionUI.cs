using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The page of a player without a guild: to find one, or to found one.</summary>
public class CreateUnionSystemUI : UIEventListener, IExample
{
    const int c_Search = 0, c_Found = 1;

    public UITabPage m_TabPage;

    IEnumerable<ExampleState> IExample.States => [new("found", () => m_TabPage.SetSelectedTabIndex(c_Found))];

    /// <summary>The page is for players without a guild.</summary>
    void IExample.ShowExample()
    {
        if (LocalDataCenter.InUnion) RequestQuitUnion(static () => RefreshPlayerInfo());
    }

    public override void OnEnterUI(int param)
    {
        Opening.Listen(ref OnUnionChanged, OfferFounding);
        m_TabPage.SetSelectedTabIndex(c_Search);
        OfferFounding();
    }

    /// <summary>Who has been let in meanwhile can't found another guild.</summary>
    void OfferFounding()
    {
        m_TabPage.m_Buttons[c_Found].Owner.SetActive(!LocalDataCenter.InUnion);
        if (LocalDataCenter.InUnion) m_TabPage.SetSelectedTabIndex(c_Search);
    }
}

/// <summary>Guilds that the servers recommend, and the search for one by its name or number.</summary>
public class SearchUnionUI : UIEventListener
{
    public UnionItem m_UnionItemTemp;
    public SceneObject m_Content, m_NoUnionTips;
    public Toggle m_ShowNoReviewBtn;
    public InputField m_SearchUnionName;
    public SearchUnionResultUI m_UnionSearchResultUI;

    /// <summary>Seconds between two lists, unless the servers say otherwise.</summary>
    public int m_RefreshInterval = 2;

    int m_LastRefreshTime;

    public void TryRefresh()
    {
        int interval = Settings?.queryUnionListInterval is int set and not 0 ? set : m_RefreshInterval;
        if (UtcTimeStamp.Now - m_LastRefreshTime > interval) Refresh();
        else UILobby.Current?.ShowTips("歇一下再换吧");
    }

    public void Refresh() => RefreshUnionRecommendList(m_ShowNoReviewBtn.IsOn ? 1 : 0, () => m_LastRefreshTime = UtcTimeStamp.Now);

    public void OnClickSearch()
    {
        string text = m_SearchUnionName.Value.Trim();
        if (text == "") UILobby.Current?.ShowTips(Localization.TipsCreateUnionNoName);
        else this.RenewScope().Send(new HttpRequestSearchUnion { searchUnion = text, type = (int)SearchType.NameAndID }, found =>
        {
            if (found.searchUnionInfo is not { Length: > 0 }) UILobby.Current?.ShowTips(Localization.TipsSearchNoUnion);
            else UILobby.Show<SearchUnionResultUI>(m_UnionSearchResultUI.Owner)?.ShowSearchReslutItem(found, true);
        });
    }

    /// <summary>Others come only when they are asked for: a look at one of these guilds leads back to the same list.</summary>
    public override void OnEnterUI(int param)
    {
        Opening.Listen(ref OnUnionRecommendItemListChanged, Draw);
        Refresh();
    }

    void Draw() => m_NoUnionTips.SetActive(m_Content.Fill(m_UnionItemTemp, UnionItemList?.unionItemList, static (row, guild) =>
        row.SetInfo(guild, true)).Count == 0);
}

/// <summary>The guilds that a search has found, or the one that somebody belongs to.</summary>
public class SearchUnionResultUI : UIEventListener, IExample
{
    public UnionItem m_UnionItemTemp;
    public SceneObject m_Container;

    /// <summary>Looks a guild up by its number. One of 0 stands for an empty place, and leads nowhere.</summary>
    public static void Open(int unionID)
    {
        if (unionID > 0) SendSearchUnion(SearchType.ID, $"{unionID}", static found =>
            UILobby.Show<SearchUnionResultUI>(Templates.Find(nameof(SearchUnionResultUI)))?.ShowSearchReslutItem(found, true));
    }

    public void ShowSearchReslutItem(HttpResponseSearchUnion found, bool canShowDetailButton)
    {
        if (m_Container.Fill(m_UnionItemTemp, found.searchUnionInfo, (row, guild) => row.SetInfo(guild, canShowDetailButton)).Count == 0)
            UILobby.Current?.ShowTips(Localization.TipsSearchNoUnion);
    }

    void IExample.ShowExample() => Opening.Send(new HttpRequestSearchUnion { searchUnion = "小" }, found => ShowSearchReslutItem(found, true));
}
