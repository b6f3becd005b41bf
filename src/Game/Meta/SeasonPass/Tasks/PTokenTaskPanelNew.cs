using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The tasks of the season pass: the day's medals, and below them the challenges and the wait for the next.</summary>
public class PTokenTaskPanelNew : Component
{
    const float c_RowStep = 146, c_Top = 5, c_Bottom = 30, c_Below = -2600, c_SlideSeconds = .3f;

    /// <summary>A further task is about to arrive. It is put behind those that the player knows, and scrolled to.</summary>
    [PerLogin] public static bool IsRefreshNextTask;

    public PTokenTaskItemUINew m_MedalTaskItem, m_ChallengeTaskItem;

    /// <summary>Holds the rows.</summary>
    public SceneObject m_ChallengeTaskScrollView;
    public Text m_MedalTaskTotal, m_ChallengeTaskTotal;

    /// <summary>For a player without the rapid pass: its offer, and the line above its tasks.</summary>
    public SceneObject m_BuyItem, m_ExclusiveLine;

    readonly List<PTokenTaskItemUINew> m_ChallengeTaskItemInts = [];
    Tween m_Sliding;

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref OnDailyMedalNewChanged, DrawMedals);
        m_ChallengeTaskScrollView.AnchoredPosition = Vector2.Zero;
        IsRefreshNextTask = false;
        RefreshUI();
    }

    public void RefreshUI() => this.DrawSoon(Draw);

    /// <summary>A row has slid out. The others close the gap with the next answer.</summary>
    public void OnDestroyTaskItemIns(PTokenTaskItemUINew item)
    {
        m_ChallengeTaskItemInts.Remove(item);
        item.Owner.Destroy();
    }

    /// <summary>Known tasks come before others and locked ones last; among each, what is nearest to done.</summary>
    public static PTokenTaskItemNew[] SortTaskItem(PTokenTaskItemNew[] tasks, int[] known) =>
    [
        .. tasks.OrderBy(static task => task.TaskWeight < 0).ThenByDescending(task => known.Contains(task.taskId))
            .ThenByDescending(static task => task.TaskWeight),
    ];

    void Draw()
    {
        if (MyPTokenInfosNew is not { } pass) return;
        m_BuyItem.SetActive(!HasRapidPass);
        DrawMedals();
        m_ChallengeTaskTotal.Value = Total(Localization.PTokenCTaskTotalStr, pass.cTotal);
        if (m_ChallengeTaskItemInts.Exists(static row => row.IsLeaving)) return;

        if (pass.cTasks == null) Debugger.LogError("数据异常: info task empty.");
        pass.cTasks = SortTaskItem(pass.cTasks ?? [], IsRefreshNextTask ? [.. m_ChallengeTaskItemInts.Select(static row => row.TaskID)] : []);
        DrawRows(pass);
        IsRefreshNextTask = false;
    }

    void DrawMedals()
    {
        m_MedalTaskItem.SetTaskData(DailyMedalsInfoNew);
        m_MedalTaskTotal.Value = Total(Localization.PTokenDailyMedalsTotalStr, DailyMedalsInfoNew?.total ?? 0);
    }

    void DrawRows(HttpResponsePTokenInfosNew pass)
    {
        // The countdown, which is no task, stands above the locked tasks.
        List<PTokenTaskItemNew?> rows = [.. pass.cTasks];
        int locked = HasRapidPass ? -1 : GetExclusiveTastIndex(pass.cTasks);
        if (pass.refInfo is { nRefTime: > 0 }) rows.Insert(HasRapidPass ? rows.Count : locked < 0 ? 0 : locked++, null);
        ResizeChallengeTaskItems(rows.Count);

        float gap = locked < 0 ? 0 : m_ExclusiveLine.Size.Y, height = c_RowStep * rows.Count + gap + c_Bottom;
        m_ChallengeTaskScrollView.SizeDelta = m_ChallengeTaskScrollView.SizeDelta with { Y = height };
        m_ExclusiveLine.SetActive(locked >= 0);
        m_Sliding.Kill();
        m_Sliding = Tween.Sequence(this);
        Slide(m_ExclusiveLine, -c_Top - c_RowStep * locked);
        foreach ((int i, PTokenTaskItemUINew row) in m_ChallengeTaskItemInts.Index())
        {
            Slide(row.Owner, -c_Top - c_RowStep * i - (i >= locked ? gap : 0));
            if (rows[i] is { } task) row.SetTaskData(task);
            else row.SetRefTimeData(pass.refInfo);
        }
        if (!IsRefreshNextTask) return;
        float open = locked < 0 ? height : c_RowStep * locked + c_Bottom;
        Slide(m_ChallengeTaskScrollView, Math.Max(open - m_ChallengeTaskScrollView.Parent!.Size.Y, 0));
    }

    void ResizeChallengeTaskItems(int count)
    {
        while (m_ChallengeTaskItemInts.Count > count) OnDestroyTaskItemIns(m_ChallengeTaskItemInts[^1]);
        while (m_ChallengeTaskItemInts.Count < count)
        {
            PTokenTaskItemUINew row = m_ChallengeTaskItem.Copy(m_ChallengeTaskScrollView);
            row.Owner.AnchoredPosition = new(0, c_Below);
            m_ChallengeTaskItemInts.Add(row);
        }
    }

    void Slide(SceneObject thing, float y) => m_Sliding.Insert(0, this.Animate(thing.AnchoredPosition.Y, y, c_SlideSeconds,
        value => thing.AnchoredPosition = thing.AnchoredPosition with { Y = value }).Ease(Ease.InBack));

    static string Total(string format, int count) => count < 1 ? "" : StringUtility.Format(format, count);
}
