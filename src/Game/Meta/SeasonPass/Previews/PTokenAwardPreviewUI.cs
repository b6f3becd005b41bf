using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Presents a season's awards on a few pages. A press anywhere turns to the next, and closes it after the last.</summary>
public class PTokenAwardPreviewUI : UIEventListener, IExample
{
    /// <summary>The row for seasons that have none of their own.</summary>
    const int c_AnySeason = 0;

    public UIStateItem m_Page;

    /// <summary>The awards that are shown with their levels, and further ones.</summary>
    public DropItemUI page2Item, page4Item;
    public SceneObject page2Container, page4Container;

    /// <summary>What the template writes here is the format, for the season's first and last day.</summary>
    public Text m_Time;
    public Text m_Name;
    public PTokenItemPreview m_GreatPrize;

    string? mTimeFormat;

    public int mState
    {
        get => m_Page.State;
        set
        {
            if (value < m_Page.m_Items.Count) m_Page.State = value;
            else UILobby.Current?.GoBack();
        }
    }

    IEnumerable<ExampleState> IExample.States => [new("levels", () => mState = 1), new("ways", () => mState = 2), new("more", () => mState = 3)];

    public override void OnEnterUI(int param)
    {
        mState = 0;
        ReportClickEvent("88");
        int season = PlayerInfo?.season ?? 0;
        PTokenAwardPreviewInfo? row = LocalResources.PTokenAwardPreviewTable.Find(season) ?? LocalResources.PTokenAwardPreviewTable.Find(c_AnySeason);
        if (row == null) UILobby.Current?.ShowTips(StringUtility.Format("未找到S{0}赛季奖励", season));
        foreach ((int i, DropItemUI entry) in page2Container.Fill(page2Item, row?.page2Item).Index())
            entry.m_ItemName?.Value = StringUtility.Format("{0}级奖励", row!.page2Level.At(i));
        page4Container.Fill(page4Item, row?.page4Item);

        ActivityTime time = Settings?.pTokenTime ?? new();
        m_Time.Value = StringUtility.Format(mTimeFormat ??= m_Time.Value, Day(time.beginDate), Day(time.endDate));
        m_Name.Value = PlayerInfo?.seasonName ?? "";
        if (PTokenAwardTableInfoNew.FindLevelConfig(PTokenAwardPanelNew.KeyLevel) is { PayAward.Length: > 0 } key) m_GreatPrize.Show(key, 0);
    }

    public void OnClick() => mState++;

    static string Day(int time) => FormattableString.Invariant($"{UtcTimeStamp.GetDate(time, UtcTimeStamp.DEFAULT_TIMEZONE_OFFSET):yyyy.M.d}");
}
