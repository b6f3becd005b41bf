/*
 * Draws one row as either a task or a countdown, for challenges and for the day's medals alike.
 * The two SetTaskData methods and SetRefTimeData choose the content; ShowTask and ShowWait do the
 * shared drawing, and each renews the row's scope, to which countdowns and delayed effects are
 * tied. The fields m_TaskData, m_ConfigInfo and m_TimeData remember what is shown, and the button
 * handlers in the other part of the class act on them. Parts that only one kind of row has may be
 * null and are skipped.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A row of the season pass's tasks: a challenge, the day's medals, or the wait for the next of either.</summary>
public partial class PTokenTaskItemUINew : Component
{
    const float c_OpeningSeconds = 1;

    public enum Row { Task, Wait }

    /// <summary>The card behind the row.</summary>
    public enum Card { Plain, Claimable, Rapid }

    public UIState<Row> m_UiState;
    public Text m_Describe, m_ExpTxt, m_TimeTxt;
    public UIProgressBar m_Progress;
    public SceneObject m_GetBtn, m_ReceiveBtn;

    public UIState<Card> m_DisplayStates;

    // Only challenges have these.
    public Text? m_ExclusiveExpTxt, m_DiamondTxt;
    public SceneObject? m_BuyBtn, m_RefreshBtn, m_Lock, m_ExclusiveIcon, m_GreyExtraExpMask, m_ExpBuff, m_TimeBuff, m_Pass_QptokenOpen;
    public Image? m_Icon;

    /// <summary>A picture for each type of task, from 1.</summary>
    public Sprite[] m_Icons = [];

    // Only the day's medals have these.
    public SceneObject? m_MedalActivity;
    public Text? m_TimerTxt, m_ProgressTxt, m_MultipleTxt;

    /// <summary>
    /// Null during a countdown, which makes the handlers for receiving and replacing return at
    /// once.
    /// </summary>
    PTokenTaskItemNew? m_TaskData;
    /// <summary>
    /// Set for challenges only. ReceiveTask needs it, so a medal row is received through
    /// ReceiveDailyMedalTask.
    /// </summary>
    PTokenTaskTableInfoNew? m_ConfigInfo;
    PTokenTaskRefreshInfo? m_TimeData;

    /// <summary>0 for a countdown.</summary>
    public int TaskID => m_TaskData?.taskId ?? 0;

    /// <summary>Each hour that has begun is paid for.</summary>
    public static int SkipCost(PTokenTaskRefreshInfo wait) =>
        wait.refCost * ((Math.Max(wait.TimeLeft, 0) + UtcTimeStamp.HOURSECOND - 1) / UtcTimeStamp.HOURSECOND);

    protected override void OnEnabled()
    {
        // Hides the effect if the row was disabled while it was playing, as its timer runs only
        // while the row is shown.
        m_Pass_QptokenOpen?.SetActive(false);
        if (m_MedalActivity != null) this.WhileShown().Listen(ref OnMedalActivityInfoChange, RefreshMedalActivityUI);
    }

    public void SetTaskData(PTokenTaskItemNew task)
    {
        // A task missing from the table gets an empty configuration, so the row can still be
        // drawn.
        m_ConfigInfo = LocalResources.PTokenTaskTableNew.Find(task.taskId) ?? new();
        bool exclusive = task.eType == 1, locked = exclusive && !HasRapidPass;
        UIScope scope = ShowTask(task, m_ConfigInfo.AwardExp, m_ConfigInfo.TargetValue, locked);
        m_Describe.Value = m_ConfigInfo.Describe;
        // Type 1 takes the first picture, and a type without a picture takes it too. A row with an
        // icon therefore needs at least one entry in m_Icons.
        m_Icon?.Sprite = m_Icons.ElementAtOrDefault(m_ConfigInfo.TaskType - 1) ?? m_Icons[0];
        // A task worth 150 whose usual award is 100 shows 100 in the main text and +50 here.
        m_ExclusiveExpTxt?.Value = $"+{task.exp - m_ConfigInfo.AwardExp}";
        // Must follow ShowTask, which has just set the button by the task's state. Here it is only
        // taken away, when there is no place to go to.
        m_GetBtn.SetActive(m_GetBtn.ActiveSelf && m_ConfigInfo.ModuleType != OpenModuleType.NoneType);
        m_RefreshBtn?.SetActive(!locked);
        m_BuyBtn?.SetActive(locked);
        m_Lock?.SetActive(locked);
        m_ExclusiveIcon?.SetActive(exclusive && HasRapidPass);
        m_GreyExtraExpMask?.SetActive(!HasRapidPass);
        m_ExpBuff?.SetActive(HasRapidPass);
        if (exclusive && HasRapidPass && !SeasonMark.ExclusiveTasksOpened.IsSet) scope.After(c_OpeningSeconds, SetQptokenOpen);
    }

    public void SetTaskData(HttpResponseDailyMedalTaskNew? dailyMedal)
    {
        // A running wait wins over a task in the same answer. With neither, or with no answer at
        // all, the row shows an error in place of the time.
        if (dailyMedal is { nRefTime: > 0 }) ShowWait(new() { nRefTime = dailyMedal.nRefTime }, static next => RefreshDailyMedalInfoNew(next));
        else if (dailyMedal?.dmTask is { } task) ShowTask(task, task.exp, PTokenIconNew.MedalTotal, locked: false);
        else (m_UiState.State, m_TimeTxt.Value) = (Row.Wait, "Error");
        RefreshMedalActivityUI();
    }

    public void SetRefTimeData(PTokenTaskRefreshInfo timeData)
    {
        m_TimeBuff?.SetActive(HasRapidPass);
        ShowWait(timeData, static next =>
        {
            // Raised before the request, so that the panel already knows of the further task when
            // it draws the answer.
            PTokenTaskPanelNew.IsRefreshNextTask = true;
            RefreshPTokenInfosNew(next, next);
        });
    }

    UIScope ShowTask(PTokenTaskItemNew task, int exp, int target, bool locked)
    {
        // A locked task does not count as done, even when its state says that it can be received.
        bool done = !locked && task.tType == TaskTypes.CanReceive;
        (m_TaskData, m_UiState.State) = (task, Row.Task);
        m_DisplayStates.State = done ? Card.Claimable : task.eType == 1 ? Card.Rapid : Card.Plain;
        m_ExpTxt.Value = $"{exp}";
        m_Progress.SetProgress(task.value, target, $"{StringUtility.FormatAmount(task.value)}/{StringUtility.FormatAmount(target)}");
        // The "or" belongs to the pattern, so being locked rules out the button in both states.
        m_GetBtn.SetActive(!locked && task.tType is TaskTypes.NotComplete or TaskTypes.Nont);
        m_ReceiveBtn.SetActive(done);
        return this.RenewScope();
    }

    void ShowWait(PTokenTaskRefreshInfo wait, Action<VoidCallback> refresh)
    {
        // Makes TaskID 0, which tells a countdown from a task.
        m_TaskData = null;
        m_TimeData = wait;
        m_UiState.State = Row.Wait;
        m_DisplayStates.State = Card.Plain;
        // The price is worked out again as the countdown runs. At 5 diamonds an hour, an hour and
        // one second left costs 10, and exactly one hour costs 5.
        PTokenCountdown.Start(this.RenewScope(), m_TimeTxt, wait.nRefTime, refresh, _ => m_DiamondTxt?.Value = $"{SkipCost(wait)}");
    }

    void RefreshMedalActivityUI()
    {
        m_MedalActivity?.SetActive(RunningMedalActivity != null);
        if (RunningMedalActivity is not { } pool) return;
        // With 100 medals in all and 30 left, this shows 70 of 100. A remainder above the total is
        // capped, so the progress does not fall below 0.
        m_ProgressTxt?.FillIn(pool.totalMedal - Math.Min(pool.residueMedal, pool.totalMedal), pool.totalMedal);
        m_MultipleTxt?.Value = StringUtility.Format(Localization.MultipleStr, pool.multiple);
        // When the time is up, the activity is requested anew.
        m_TimerTxt?.CountTo(pool.endDate, static () => OnMedalActivityInfo(),
            left => StringUtility.Format(Localization.ActivityCountdownStr, pool.multiple, UITimeText.GetFormatTime(left, "")));
    }

    /// <summary>
    /// The mark is set only after the effect has been shown for its full second. A row hidden
    /// earlier leaves it unset, and the effect can play again.
    /// </summary>
    void SetQptokenOpen()
    {
        m_Pass_QptokenOpen?.SetActive(true);
        this.WhileShown().After(c_OpeningSeconds, () =>
        {
            m_Pass_QptokenOpen?.SetActive(false);
            SeasonMark.ExclusiveTasksOpened.Set();
        });
    }
}
