namespace Game;

/// <summary>The prizes of the week and of the month, by rank.</summary>
public class VARizaPlayerAwardsUI : UIEventListener
{
    public VARizaPlayerAwardsItem m_Template;
    public SceneObject m_Rows, m_Links;

    /// <summary>A tab's index is the type of its prizes.</summary>
    public UITabPage m_TabPage;

    [NonSerialized] public VARizaPlayerUI? m_MainUI;

    public override void OnEnterUI(int param)
    {
        m_TabPage.SetSelectedTabIndex(0);
        OnTabChanged();
        this.DrawSoon(() => m_Links.SetActive(m_MainUI.Alive()));
    }

    public void OnTabChanged() => m_Rows.Fill(m_Template,
        LocalResources.VARizaPlayerAwardTable.Where(row => row.Type == m_TabPage.GetSelectedTabIndex()).Index(),
        static (row, prize) => row.SetInfo(prize.Item, prize.Index + 1));

    public void OnMessageClick() => m_MainUI?.RecordQQ();
    public void OnDetailClick() => m_MainUI?.OnJump();
}

public class VARizaPlayerAwardsItem : Component
{
    public Text m_Title;

    /// <summary>The first places have one each, the others share the last.</summary>
    public UIStateImage m_Medal;
    public SceneObject m_Items;
    public DropItemUI m_Template;

    public void SetInfo(VARizaPlayerAwardTableInfo prize, int rank)
    {
        (m_Title.Value, m_Medal.State) = ($"第{rank}名", Math.Min(rank, m_Medal.m_Sprites.Count) - 1);
        m_Items.Fill(m_Template, prize.Awards);
    }
}
