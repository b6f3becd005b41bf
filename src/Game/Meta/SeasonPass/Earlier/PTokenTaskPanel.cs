/*
 * Draws the two halves of the task page from MyPTokenInfos, which is read afresh at each call and
 * counts as empty when null. RefreshUI picks a tab for each half; the two page methods then fill
 * the tabs, bundle the tasks with Group and pass the bundles to Show. A click on a tab runs its
 * page method again with that tab's index. That index is a place in Weeks or in ChallengeTypes, so
 * both must keep their order between drawing and click.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The tasks of the earlier season pass: a tab for each week, and one for each kind of challenge.</summary>
public class PTokenTaskPanel : Component
{
    /// <summary>
    /// With fewer seconds left than this, the countdown of the week says EndNow instead of a time.
    /// </summary>
    const int c_Minute = 60;

    /// <summary>The weeks, and the challenges.</summary>
    public UITabPage m_Halves;
    public Text m_SeasonTxt, m_WeekTaskTimeTxt, m_WeekTaskNoOpenTxt;

    public enum Week { Open, Coming }

    public UIState<Week> m_WeekTaskState;
    public SceneObject m_WeekTaskTabContent, m_ChallengeTaskTabContent, m_WeekTaskScrollView, m_ChallengeTaskScrollView;
    public PTokenTaskTabItem m_TabBtn;
    public PTokenTaskItemUI m_Item;

    static PTokenWeekTask[] Weeks => MyPTokenInfos?.wTasks ?? [];
    static PTokenTaskItem[] Challenges => MyPTokenInfos?.cTasks ?? [];
    /// <summary>
    /// Kinds stand in the order in which their first task appears in Challenges, and a place in
    /// this list is the index of a tab.
    /// </summary>
    static List<string> ChallengeTypes => [.. Challenges.Select(static task => PTokenPanel.RowOf(task).ChallengeType).Distinct()];

    /// <summary>Below 0 when none runs.</summary>
    static int RunningWeek => Array.FindIndex(Weeks, static week => week.begin < UtcTimeStamp.Now && UtcTimeStamp.Now < week.end);

    /// <summary>The week that runs, unless only another has something to claim.</summary>
    public static int DefaultWeekTaskIndex()
    {
        if (Weeks.Length == 0) return 0;
        // With no running week, the last one stands in for it. If week 2 runs and only week 0 has
        // a task to claim, the answer is 0; if week 2 has one too, or daily medals wait, it is 2.
        int now = RunningWeek >= 0 ? RunningWeek : Weeks.Length - 1, first = Array.FindIndex(Weeks, HasDone);
        return first < 0 || HasDone(Weeks[now]) || PTokenPanel.HasDailyMedalsReward() ? now : first;

        static bool HasDone(PTokenWeekTask week) => (week.tasks ?? []).Any(static task => task.tType == TaskTypes.CanReceive);
    }

    /// <summary>
    /// Opens on the kind of the first claimable challenge. Once the season is over nothing is
    /// looked up, and the first tab is taken.
    /// </summary>
    public static int DefaultChallengeTaskIndex() =>
        UtcTimeStamp.Now < PTokenPanel.SeasonEnd && Array.Find(Challenges, static task => task.tType == TaskTypes.CanReceive) is { } done
            ? ChallengeTypes.IndexOf(PTokenPanel.RowOf(done).ChallengeType) : 0;

    /// <summary>Tasks of one type stand together, behind the first that can be claimed or done; when none can, behind the last.</summary>
    public static List<PTokenSortTaskData> Group(IEnumerable<PTokenTaskItem> tasks) =>
    [
        .. tasks.GroupBy(static task => PTokenPanel.RowOf(task).TaskType).Select(static same =>
        {
            List<PTokenTaskItem> sorted = [.. same.OrderBy(static task => task.tType)];
            // Looks only at the task that sorts first, so it relies on CanReceive and NotComplete
            // having lower values than the other TaskTypes.
            bool ongoing = sorted[0].tType is TaskTypes.CanReceive or TaskTypes.NotComplete;
            PTokenTaskItem main = ongoing ? sorted[0] : sorted[^1];
            sorted.Remove(main);
            return new PTokenSortTaskData { mainItem = main, tasks = sorted, ongoing = ongoing };
        }).OrderBy(static group => group.mainItem.tType),
    ];

    protected override void OnEnabled() => this.WhileShown().Follow(ref OverDayChecker.OnOverDay, RefreshUI);

    public void ShowChallenges(bool challenges) => m_Halves.SetSelectedTabIndex(challenges ? 1 : 0);

    public void RefreshUI()
    {
        m_SeasonTxt.Value = StringUtility.Format(Localization.SeasonTxt, PlayerInfo?.season ?? 0);
        RefreshWeekTaskPage(DefaultWeekTaskIndex());
        RefreshChallengeTaskPage(DefaultChallengeTaskIndex());
    }

    public void RefreshWeekTaskPage(int index)
    {
        // The tabs are filled again at each change of page, because selection and lock are set
        // only here. Index counts from 0 and the label from 1.
        m_WeekTaskTabContent.Fill(m_TabBtn, Weeks.Index(), (tab, each) => tab.SetData(StringUtility.Format(Localization.WeekNum, each.Index + 1),
            each.Index == index, each.Item.begin < UtcTimeStamp.Now, () => PTokenPanel.HasWeekTaskReward(each.Index), () => RefreshWeekTaskPage(each.Index)));
        // An index without a week, as when Weeks is empty, draws an empty list instead of failing.
        PTokenWeekTask week = Weeks.At(index) ?? new();
        PTokenTaskItem[] tasks = week.tasks ?? [];
        // Writes into the shared task data, not into a copy. It has to come before Group, which
        // sorts by tType and picks the leading task by it.
        foreach (PTokenTaskItem task in tasks)
            if (task.tType != TaskTypes.Received && PTokenPanel.IsOver(task, week)) task.tType = TaskTypes.Nont;
        // Tasks whose time is over were marked one by one above, so the rows need no flag for the
        // whole list.
        Show(m_WeekTaskScrollView, Group(tasks), seasonOver: false);

        m_WeekTaskState.State = week.begin < UtcTimeStamp.Now ? Week.Open : Week.Coming;
        // Names the running week, counted from 1, with the date on which the selected week begins;
        // empty when no week runs.
        m_WeekTaskNoOpenTxt.Value = RunningWeek < 0 ? ""
            : StringUtility.Format(Localization.PTokenTaskNoOpen, RunningWeek + 1, UITimeText.FormatDate(week.begin, true));
        // RunningWeek is -1 when none runs, which matches no tab, so the time is hidden then.
        m_WeekTaskTimeTxt.Owner.SetActive(index == RunningWeek);
        if (index == RunningWeek)
            m_WeekTaskTimeTxt.CountTo(week.end, write: static left =>
                left < c_Minute ? Localization.EndNow : StringUtility.Format(Localization.WeekRemainTime, UITimeText.GetFormatTime(left, "")));
    }

    public void RefreshChallengeTaskPage(int index)
    {
        List<string> types = ChallengeTypes;
        m_ChallengeTaskTabContent.Fill(m_TabBtn, types.Index(), (tab, each) => tab.SetData(each.Item, each.Index == index, begun: true,
            () => PTokenPanel.HasChallengeTaskReward(each.Item), () => RefreshChallengeTaskPage(each.Index)));
        // Grouping comes before the choice by kind, so a group appears only on the tab of its
        // leading task. After the season's end the flag makes each row show as over.
        Show(m_ChallengeTaskScrollView, Group(Challenges).FindAll(group => types.IndexOf(PTokenPanel.RowOf(group.mainItem).ChallengeType) == index),
            UtcTimeStamp.Now >= PTokenPanel.SeasonEnd);
    }

    void Show(SceneObject list, List<PTokenSortTaskData> groups, bool seasonOver)
    {
        list.Fill(m_Item, groups, (row, group) => row.SetData(group.mainItem, group.tasks, seasonOver));
        // Puts the list back to its start, or the new tab would keep the scroll position of the
        // last.
        list.AnchoredPosition = Vector2.Zero;
    }
}

/// <summary>The tab of a week, or of a kind of challenge.</summary>
public class PTokenTaskTabItem : Component
{
    public enum Tab { Off, On }

    public UIState<Tab> m_State;
    public Text[] m_Texts = [];
    public SceneObject m_RedPoint, m_Lock;

    /// <summary>
    /// Kept as a function, so that a change of red points can ask again without the tab being
    /// filled anew. The default lets that happen before SetData.
    /// </summary>
    Func<bool> m_HasReward = static () => false;
    Action? m_OnClick;

    public void SetData(string txt, bool selected, bool begun, Func<bool> hasReward, Action onClick)
    {
        (m_HasReward, m_OnClick) = (hasReward, onClick);
        m_State.State = selected ? Tab.On : Tab.Off;
        foreach (Text text in m_Texts) text.Value = txt;
        m_Lock.SetActive(!begun);
        // The selected tab can't be clicked, which spares a redraw of the page already open. The
        // Button must sit on the same object.
        Owner.Get<Button>()!.Interactable = !selected;
        RefreshRedPoint();
    }

    public void OnClick() => m_OnClick?.Invoke();

    protected override void OnEnabled() => this.WhileShown().Listen(ref OnPTokenRedPointChanged, RefreshRedPoint);

    void RefreshRedPoint() => m_RedPoint.SetActive(m_HasReward());
}
