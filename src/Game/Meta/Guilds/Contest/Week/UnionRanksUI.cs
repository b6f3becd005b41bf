namespace Game;

/// <summary>All guilds, by their grades and by the contest. The own guild's row stands below the paper, and takes room only from a member.</summary>
public class UnionRanksUI : UIEventListener
{
    const float c_Frame = 72.5f, c_WithOwnRow = 83.5f, c_Without = -30;

    public UITabPage m_TabPage;
    public List<RankPageViewUI> m_Views;
    public List<SceneObject> m_Papers;

    public override void OnEnterUI(int param) => m_TabPage.SetSelectedTabIndex(m_TabPage.m_DefaultTabIndex);

    public void OnTabChanged()
    {
        foreach (RankPageViewUI view in m_Views) view.ClearItems();
        foreach (SceneObject paper in m_Papers) paper.OffsetMin = paper.OffsetMin with { Y = c_Frame + (LocalDataCenter.InUnion ? c_WithOwnRow : c_Without) };
    }
}
