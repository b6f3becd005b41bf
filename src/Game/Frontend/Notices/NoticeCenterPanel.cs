using GameMessages;

namespace Game;

/// <summary>The notice centre: a tab for each group of notices that has one which the player has not seen.</summary>
public class NoticeCenterPanel : UIEventListener
{
    /// <summary>The buttons' object also has their <see cref="UITabPage"/>.</summary>
    public UIBlockBatching m_MainTabBtnBatching, m_PageBlockBatching;
    public UITabButton m_TabTemplate;
    public NoticePageBlock m_BlockTemplate;

    List<NoticePageBlock> m_Blocks = [];

    UITabPage m_MainTabPage => m_MainTabBtnBatching.Owner.Get<UITabPage>()!;

    public override void OnEnterUI(int param) => MarkDirty();

    public void MarkDirty() => this.DrawSoon(Draw);
    public void OnClose() => Owner.Get<UIPopup>()?.GoBack();

    public void Select(int tab, int page)
    {
        Draw();
        m_MainTabPage.SetSelectedTabIndex(tab);
        m_Blocks[tab].Select(page);
    }

    void Draw()
    {
        NoticeTableInfo[] tabs = Array.FindAll(LocalPlayerDatabase.NoticeInfo?.noticeTabs ?? [], NoticeUI.HasNoticeInTab);
        m_Blocks = m_PageBlockBatching.ArrangeT(tabs.Length, m_BlockTemplate);
        foreach ((NoticePageBlock block, NoticeTableInfo tab) in m_Blocks.Zip(tabs)) block.SetCommonNoticeInfos(tab.notices);
        m_MainTabPage.Fill(m_MainTabBtnBatching.ArrangeT(tabs.Length, m_TabTemplate), i => (tabs[i].tabName, m_Blocks[i].Owner));
    }
}
