using GameMessages;

namespace Game;

/// <summary>What a tab of the notice centre holds: a side tab and a page for each notice. It keeps the chosen one while another tab is shown.</summary>
public class NoticePageBlock : Component
{
    /// <summary>The pages' object also has their <see cref="UITabPage"/>.</summary>
    public UIBlockBatching m_SecondTabBtnBatching, m_PageBatching;
    public UITabButton m_TabTemplate;
    public NoticePage m_PageTemplate;
    public ScrollRect m_ScrollRect;

    UITabPage m_TabPage => m_PageBatching.Owner.Get<UITabPage>()!;

    /// <summary>Takes those that may pop up. They count as shown from now on, whether or not the player looks at them.</summary>
    public void SetCommonNoticeInfos(NoticePageInfo[] notices)
    {
        NoticePageInfo[] shown = Array.FindAll(notices, static info => NoticeUI.CanPopupNotice(info.guid, info.popupType, info.noticeVersion));
        List<NoticePage> pages = m_PageBatching.ArrangeT(shown.Length, m_PageTemplate);
        foreach ((int i, NoticePage page) in pages.Index())
        {
            page.Owner.Name = $"page{i}";
            page.SetCommonNoticeInfo(shown[i]);
        }
        m_TabPage.Fill(m_SecondTabBtnBatching.ArrangeT(shown.Length, m_TabTemplate), i => (shown[i].tabBtnName, pages[i].Owner));
    }

    public void Select(int page) => m_TabPage.SetSelectedTabIndex(page);

    protected override void OnEnabled() => m_ScrollRect.VerticalNormalizedPosition = 1;
}
