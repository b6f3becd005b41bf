/*
 * Polls one machine's notices while shown and turns them into rows one at a time. UpdateData
 * replaces the queue with each answer, OnFrame takes lines from it, and ShowData adds a row for
 * each line that is newer than m_RefreshTime and of a kind that can be previewed. The first batch
 * goes in at a line per frame and ends with a scroll to the bottom; later lines are spaced by
 * m_LastInterval. A pressed row looks up this component above it and hands itself to Preview.
 */
using GameMessages;

namespace Game;

/// <summary>What other players have drawn from one machine, the newest at the bottom. A line that is pressed shows its look on a snake.</summary>
public class LuckyToyNoticeUI : UIEventListener
{
    const int c_MostLines = 50;
    const float m_LastInterval = .3f, c_PollSeconds = 10, c_NearEnd = .1f, c_ShortLine = 380;

    public int m_LuckyToyID;

    /// <summary>By quality.</summary>
    public List<string> m_ColorList;
    public LuckyToyNoticeItemUI m_Line;
    public UIScrollRect m_ScrollView;
    public RandomStorePreviewUI m_Preview;

    /// <summary>A line in the place of the preview, until there is one.</summary>
    public SceneObject m_Hint;

    readonly List<LuckyToyNoticeItemUI> m_Insts = [];
    Queue<LuckyToyNoticeItem>? m_Datas;
    /// <summary>
    /// The time of the newest line handled. Lines must come oldest first, since one at or before
    /// this time is dropped, even if it was never shown. It outlives a closing of the page, as the
    /// rows do, so reopening doesn't add them twice.
    /// </summary>
    int m_RefreshTime;
    double m_LastTime;
    bool m_FirstRefresh;

    public static string GetTypeStr(int type) =>
        type switch { 0 => Localization.LuckyToyNoticeStr1, 1 => Localization.LuckyToyNoticeStr2, 2 => Localization.LuckyToyNoticeStr3, _ => "" };

    /// <summary>
    /// The queue is set to null, not emptied: OnFrame takes an empty queue as the end of the first
    /// batch and would finish it before an answer has come.
    /// </summary>
    public override void OnEnterUI(int param)
    {
        (m_FirstRefresh, m_Datas) = (true, null);
        m_Preview.Owner.SetActive(false);
        m_Hint.SetActive(true);
    }

    public void RefreshNotice() => this.WhileShown().SendNoWait(new HttpRequestLuckyToyNotice { luckyToyID = m_LuckyToyID }, UpdateData);
    public void UpdateData(HttpResponseLuckyToyNotices response) => m_Datas = new(response.datas ?? []);

    public void ShowData(LuckyToyNoticeItem line)
    {
        if (line.time <= m_RefreshTime) return;
        // Moved on before the kind is checked, so a line that gets no row still counts as handled
        // in the next poll.
        m_RefreshTime = line.time;
        if (LocalResources.DropItemTable.Find(line.itemID) is not { Type: DropItemType.Skin or DropItemType.Decoration or DropItemType.HangWidget } item)
            return;
        // Has to be read before the row is added, because the new row makes the content longer and
        // shifts the position.
        bool wasAtEnd = m_ScrollView.VerticalNormalizedPosition < c_NearEnd;
        SkinInfo? skin = item.Type == DropItemType.Skin ? LocalResources.SkinTable.Get(item.TypeId) : null;
        // A skin's quality is the index itself, while other items count from 1. With five colours,
        // a decoration of quality 3 takes index 2, one of quality 0 is raised from -1 to 0, and a
        // skin of quality 7 is held at 4. The list must not be empty, or Clamp throws.
        string color = m_ColorList[Math.Clamp(skin?.Quality ?? item.Quality - 1, 0, m_ColorList.Count - 1)];
        string Words(string kind, string prize) =>
            StringUtility.Format(Localization.LuckyToyNoticeStr, StringUtility.AsText(line.roleName), kind, color, prize);

        LuckyToyNoticeItemUI row = m_Line.Copy(m_ScrollView.Content);
        row.SetInfo(line, item);
        // A long name wraps by itself; behind a short one the prize is put on the second line too.
        row.m_Txt.Value = Words(GetTypeStr(line.type), "");
        // The text set before this has no prize and serves only for measuring: at a width of 300 a
        // line break goes before the prize, at 400 none does.
        row.m_Txt.Value = Words(GetTypeStr(line.type) + (row.m_Txt.PreferredWidth < c_ShortLine ? "\n" : ""), skin?.Name ?? item.Name);
        m_Insts.Add(row);
        if (m_Insts.Count > c_MostLines)
        {
            m_Insts[0].Owner.Destroy();
            m_Insts.RemoveAt(0);
        }
        // Someone who has scrolled up to read is left there. During the first batch OnFrame
        // scrolls once at its end instead.
        if (wasAtEnd && !m_FirstRefresh) m_ScrollView.ScrollToEnd();
    }

    public void Preview(LuckyToyNoticeItemUI itemUI)
    {
        m_Hint.SetActive(false);
        m_Preview.Owner.SetActive(true);
        if (LocalResources.DropItemTable.Find(itemUI.m_Data?.itemID ?? 0) is not { } item) return;
        if (item.Type == DropItemType.Skin) m_Preview.PreviewSkins(item.TypeId);
        if (item.Type == DropItemType.Decoration) m_Preview.PreviewOrnamentFromLuckyToyNotice(item.TypeId);
        if (item.Type == DropItemType.HangWidget) m_Preview.PreviewHangWidget(item.TypeId);
    }

    protected override void OnEnabled() => this.WhileShown().Every(0, c_PollSeconds, RefreshNotice);

    protected override void OnFrame()
    {
        if (m_Datas == null) return;
        if (m_Datas.Count == 0)
        {
            if (m_FirstRefresh) m_ScrollView.ScrollToEnd();
            m_FirstRefresh = false;
        }
        else if (m_FirstRefresh || Clock.RealTime - m_LastTime > m_LastInterval)
        {
            LuckyToyNoticeItem line = m_Datas.Dequeue();
            // Only a new line starts the wait. Lines known from the last poll are passed over at
            // one per frame, so they don't hold up the new ones behind them.
            if (line.time > m_RefreshTime) m_LastTime = Clock.RealTime;
            ShowData(line);
        }
    }
}

public class LuckyToyNoticeItemUI : UIMaskItem
{
    public Text m_Txt;
    public Image m_Icon;

    [NonSerialized] public LuckyToyNoticeItem? m_Data;

    public void SetInfo(LuckyToyNoticeItem line, DropItem item) => (m_Data, m_Icon.Sprite) = (line, SpriteSource.Inst.FindSprite(item.Icon));
    public void OnClick() => Owner.GetAbove<LuckyToyNoticeUI>()?.Preview(this);
}
