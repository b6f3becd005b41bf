using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Presents a season's awards on a few pages. A press anywhere turns to the next, and closes it after the last.</summary>
public class PTokenAwardPreviewUI : UIEventListener, IExample
{
    /// <summary>The row for seasons that have none of their own.</summary>
    const int c_AnySeason = 0;

    const int c_AwardsAtOnce = 5;

    public UIStateItem m_Page;

    /// <summary>The awards that are shown with their levels, and further ones.</summary>
    public DropItemUI page2Item, page4Item;
    public SceneObject page2Container, page4Container;

    /// <summary>What the template writes here is the format, for the season's first and last day.</summary>
    public Text m_Time;
    public Text m_Name;
    public PTokenItemPreview m_GreatPrize;

    string? mTimeFormat;

    List<DropItemUI> m_Levels = [], m_More = [];

    /// <summary>The first that is shown of the present page's awards.</summary>
    int m_First;

    public int mState
    {
        get => m_Page.State;
        set
        {
            if (value >= m_Page.m_Items.Count)
            {
                UILobby.Current?.GoBack();
                return;
            }
            m_Page.State = value;
            ShowAwards(0);
        }
    }

    IEnumerable<ExampleState> IExample.States => [new("levels", () => mState = 1), new("ways", () => mState = 2), new("more", () => mState = 3)];

    public override void OnEnterUI(int param)
    {
        ReportClickEvent("88");
        int season = PlayerInfo?.season ?? 0;
        PTokenAwardPreviewInfo? row = LocalResources.PTokenAwardPreviewTable.Find(season) ?? LocalResources.PTokenAwardPreviewTable.Find(c_AnySeason);
        if (row == null) UILobby.Current?.ShowTips(StringUtility.Format("未找到S{0}赛季奖励", season));
        m_Levels = page2Container.Fill(page2Item, row?.page2Item);
        foreach ((int i, DropItemUI entry) in m_Levels.Index()) entry.m_ItemName?.Value = StringUtility.Format("{0}级奖励", row!.page2Level.At(i));
        m_More = page4Container.Fill(page4Item, row?.page4Item);
        mState = 0;

        ActivityTime time = Settings?.pTokenTime ?? new();
        m_Time.Value = StringUtility.Format(mTimeFormat ??= m_Time.Value, EventDates.WithYear(time.beginDate), EventDates.WithYear(time.endDate));
        m_Name.Value = PlayerInfo?.seasonName ?? "";
        if (PTokenAwardTableInfoNew.FindLevelConfig(PTokenAwardPanelNew.KeyLevel) is { PayAward.Length: > 0 } key) m_GreatPrize.Show(key, 0);
    }

    /// <summary>First come the awards that didn't fit beside the others.</summary>
    public void OnClick()
    {
        if (!ShowAwards(m_First + c_AwardsAtOnce)) mState++;
    }

    bool ShowAwards(int first)
    {
        List<DropItemUI> awards = [.. m_Levels.Concat(m_More).Where(static award => award.Owner.Parent!.Active)];
        m_First = first;
        foreach ((int i, DropItemUI award) in awards.Index()) award.Owner.SetActive(i >= first && i < first + c_AwardsAtOnce);
        return first < awards.Count;
    }
}
