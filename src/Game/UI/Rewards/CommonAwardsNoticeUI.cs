using System.Text.RegularExpressions;
using GameMessages;

namespace Game;

/// <summary>What other players have won lately, the newest last.</summary>
public partial class CommonAwardsNoticeUI : UIEventListener, IExample
{
    /// <summary>After a shorter beginning than this the items get a line of their own.</summary>
    const float c_ShortestHead = 200;

    /// <summary>The colours of qualities 1 to 5, as tags write them.</summary>
    public List<string> m_ColorList;

    /// <summary>A line: it shows the first of its items, and holds a text.</summary>
    public DropItemUI m_ItemTemplate;
    public UIScrollRect m_Scrollview;
    public SceneObject m_Empty;

    VoidCallback? m_OnComplete;
    int m_TypeID;

    /// <param name="template">Null for the one that all share.</param>
    /// <param name="type">0 for cloths, from 1 on a draw.</param>
    /// <param name="callback">Called when it has been closed.</param>
    public static CommonAwardsNoticeUI? Show(CommonAwardsNoticeUI? template, int type, VoidCallback? callback)
    {
        CommonAwardsNoticeUI? shown = UILobby.Show<CommonAwardsNoticeUI>(template?.Owner ?? Templates.Find(nameof(CommonAwardsNoticeUI)));
        shown?.SetRequestType(type);
        shown?.m_OnComplete = callback;
        return shown;
    }

    public static string GetTypeStr(int type) => type < 1 ? Localization.CommonAwardsNoticeUIGotStr : Localization.CommonAwardsNoticeUIDrewStr;

    public void SetRequestType(int type)
    {
        m_TypeID = type;
        Debugger.Log($"SetRequestType:{type}");
        ClearItems();
        RefreshNotice();
    }

    public void RefreshNotice() => this.RenewScope().SendNoWait(new HttpRequestAwardList { type = m_TypeID }, UpdateData);

    public void UpdateData(HttpResponseAwardList response)
    {
        m_Scrollview.Content!.Fill(m_ItemTemplate, response.infos, ShowData);
        m_Empty.SetActive(response.infos is not { Length: > 0 });
        m_Scrollview.scrollbar?.Owner.SetActive(m_Scrollview.ContentSize > m_Scrollview.ViewSize);
        m_Scrollview.ScrollToEnd();
    }

    public void ClearItems()
    {
        m_Scrollview.Content!.Fill(m_ItemTemplate, 0);
        m_Empty.SetActive(false);
    }

    protected override void OnDisabled() => Events.Take(ref m_OnComplete).Raise();

    void ShowData(DropItemUI row, AwardInfo itemData)
    {
        DropItem[] won = [.. (itemData.itemIDs ?? []).Select(static item => LocalResources.DropItemTable.Find(item.itemID)).OfType<DropItem>()];
        row.m_Frame?.Owner.SetActive(won.Length > 0);
        row.SetInfo(won.FirstOrDefault());
        Text line = row.Owner.GetBelow<Text>()!;
        string items = string.Concat(won.Select(item =>
            StringUtility.Format(Localization.CommonAwardsNoticStrColor, m_ColorList[Math.Max(item.Quality - 1, 0)], item.Name)));
        // A name must not bring tags of its own, nor seem to begin the items.
        string name = (itemData.playerName ?? "").Replace('<', '＜').Replace('[', '［'), kind = GetTypeStr(m_TypeID);
        string whole = StringUtility.Format(Localization.CommonAwardsNoticStr, name, kind, items);
        line.Value = Tag().Replace(whole[..Math.Max(whole.IndexOf('['), 0)], "");
        line.Value = line.PreferredWidth < c_ShortestHead ? StringUtility.Format(Localization.CommonAwardsNoticStr, name, kind + "\n", items) : whole;
    }

    [GeneratedRegex("<(.[^>]*)>")]
    private static partial Regex Tag();

    void IExample.ShowExample() => SetRequestType(1);

    IEnumerable<ExampleState> IExample.States => [new("empty", () => UpdateData(new HttpResponseAwardList()))];
}
