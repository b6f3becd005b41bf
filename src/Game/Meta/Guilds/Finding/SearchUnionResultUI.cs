using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The guilds that a search has found, or the one that somebody belongs to.</summary>
public class SearchUnionResultUI : UIEventListener, IExample
{
    public UnionItem m_UnionItemTemp;
    public SceneObject m_Container;

    /// <summary>Looks a guild up by its number. One of 0 stands for an empty place, and leads nowhere.</summary>
    public static void Open(UIScope scope, int unionID, SceneObject? template = null)
    {
        if (unionID > 0) SendSearchUnion(SearchType.ID, $"{unionID}", found =>
        {
            if (!scope.Ended) UILobby.Show<SearchUnionResultUI>(template ?? Templates.Find(nameof(SearchUnionResultUI)))?.ShowSearchReslutItem(found, true);
        });
    }

    public void ShowSearchReslutItem(HttpResponseSearchUnion found, bool canShowDetailButton)
    {
        if (m_Container.Fill(m_UnionItemTemp, found.searchUnionInfo, (row, guild) => row.SetInfo(guild, canShowDetailButton)).Count == 0)
            UILobby.Current?.ShowTips(Localization.TipsSearchNoUnion);
    }

    void IExample.ShowExample() => Opening.Send(new HttpRequestSearchUnion { searchUnion = "小" }, found => ShowSearchReslutItem(found, true));
}
