using static Game.LocalResources;

namespace Game;

/// <summary>What the week's best givers and the most charming players get. A tab is the type of its rows in the table.</summary>
public class WeekAwardUI : UIEventListener, IExample
{
    public enum Prize { Item, Bubble, Frame }

    public UIState<Prize> m_LeftItems, m_RightItems;
    public Text m_LeftName, m_RightName, m_RankLeftText, m_RankRightText, m_TipsText, m_TimeText;
    public UITabPage m_TabPage;

    int m_TabType;

    /// <summary>The parameter is the tab.</summary>
    public override void OnEnterUI(int param)
    {
        m_TabPage.SetSelectedTabIndex(param);
        Opening.Listen(m_TabPage.OnTabChanged, () => OnChangeTabType(m_TabPage.GetSelectedTabIndex()));
        foreach ((int i, UITabButton tab) in m_TabPage.m_Buttons.Index())
            if (TextsOf(i) is { } row) tab.m_TextNormal?.Value = tab.m_TextSelected!.Value = row.TabName;
        OnChangeTabType(param);
    }

    public void OnChangeTabType(int tabType)
    {
        m_TabType = tabType;
        (m_TipsText.Value, m_TimeText.Value) = (TextsOf(tabType)?.TipText, TextsOf(tabType)?.TimeText);
        Draw();
    }

    /// <summary>The row of the awards that are to be won now.</summary>
    public static WeekAwardInfo? Current(int type, int now) => WeekAwardUITable.Find(row => row.Type == type && row.StartTime < now && now <= row.EndTime);

    /// <summary>The first rows of the table stand for the tabs, unless a later one of their type runs.</summary>
    static WeekAwardInfo? TextsOf(int tab) => WeekAwardUITable.Find(tab + 1) is { } first
        ? WeekAwardUITable.FindLast(row => row.Type == first.Type && row.StartTime < UtcTimeStamp.Now && UtcTimeStamp.Now < row.EndTime) ?? first : null;

    void Draw()
    {
        Opening.Cancel(Draw);
        if (Current(m_TabType, UtcTimeStamp.Now) is not { } row)
        {
            Debugger.LogError($"WeekAwardUI table is null, mTabtype = {m_TabType}");
            Opening.After(1, Draw);
            return;
        }
        (m_RankLeftText.Value, m_RankRightText.Value) = (row.RankLeftText, row.RankRightText);
        SetAward(m_LeftItems, m_LeftName, row.LeftAwardId);
        SetAward(m_RightItems, m_RightName, row.RightAwardId);
    }

    static void SetAward(UIState<Prize> place, Text name, int id)
    {
        if (DropItemTable.Find(id) is not { } item) return;
        name.Value = item.Name;
        place.State = item.Type switch { DropItemType.IconBox => Prize.Frame, DropItemType.BubbleBox => Prize.Bubble, _ => Prize.Item };
        SceneObject? shown = ((UIStateItem)place.m_Widget).ActiveObject;
        if (place.State == Prize.Item) shown?.Get<Image>()?.Sprite = SpriteSource.Inst.FindSprite(item.Icon);
        shown?.Get<BubbleImageCtrl>()?.SetInfo(item.TypeId);
        shown?.Get<HeadItem>()?.SetInfo(LocalDataCenter.MyHeadInfo);
        shown?.Get<ShowVipInfo>()?.SetIconBox(item.TypeId);
    }

    IEnumerable<ExampleState> IExample.States => [new("charm", () => m_TabPage.SetSelectedTabIndex(1))];
}
