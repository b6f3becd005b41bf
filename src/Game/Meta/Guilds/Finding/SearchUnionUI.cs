using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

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
        m_SearchUnionName.SetSilently("");
        Opening.Listen(ref OnUnionRecommendItemListChanged, Draw);
        Refresh();
    }

    void Draw() => m_NoUnionTips.SetActive(m_Content.Fill(m_UnionItemTemp, UnionItemList?.unionItemList, static (row, guild) =>
        row.SetInfo(guild, true)).Count == 0);
}
