/*
 * Shows the day's medals as a bar, a text and a claim state, and counts new ones up one by one.
 * Each change of the data runs UpdateState, which either schedules SetProcessVaule for the next
 * medal or settles in OnEffEnd; SetProcessVaule calls UpdateState again, and so the loop goes on
 * until the shown number has caught up. A claim queues the experience and refreshes the data.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The day's medals in the earlier season pass, and the experience for ten of them.</summary>
public class DailyMedalAwardButton : Component
{
    const float c_TipSeconds = 2, c_StepSeconds = .25f;

    public enum Medals { Collecting, Claim, Claimed }

    public int m_maxMedals = PTokenIconNew.MedalTotal;
    public Image m_progressImage;
    public Text m_ProcessText, m_TipsText, m_ExpText;
    public UIState<Medals> m_StateItem;
    public SceneObject m_Tips;

    /// <summary>Called once, when new medals have been counted up.</summary>
    [NonSerialized] public VoidCallback? OnDailyMedalEffEnd;

    /// <summary>As many as it shows; below 0 before the first answer.</summary>
    int m_PreMedalsNum = -1;

    /// <summary>
    /// False as well while there is no data, since a comparison with null is false;
    /// OnNoCompleteClick relies on that.
    /// </summary>
    public bool IsDailyMedalNotReach => DailyMedalsInfo?.dailyMedalNum < m_maxMedals;

    protected override void OnEnabled()
    {
        m_Tips.SetActive(false);
        this.WhileShown().Follow(ref OnDailyMedalChanged, UpdateState);
        RefreshDailyMedalInfo();
    }

    /// <summary>
    /// Medals beyond the maximum don't show: with a maximum of 10, 12 of them give 10/10 and a full
    /// bar.
    /// </summary>
    public void SetState(int curCount, bool hadReceive)
    {
        m_PreMedalsNum = curCount;
        m_StateItem.State = curCount < m_maxMedals ? Medals.Collecting : hadReceive ? Medals.Claimed : Medals.Claim;
        m_progressImage.FillAmount = Math.Min((float)curCount / m_maxMedals, 1);
        m_ProcessText.Value = $"{Math.Min(curCount, m_maxMedals)}/{m_maxMedals}";
    }

    public void UpdateState()
    {
        if (DailyMedalsInfo is not { } day) return;
        m_ExpText.Value = StringUtility.FormatAmountX(day.exp);
        // From 3 shown to 5 received takes two steps, half a second in all. The first answer, a
        // lower number or an equal one is shown at once.
        if (m_PreMedalsNum >= 0 && m_PreMedalsNum < day.dailyMedalNum) this.RenewScope().After(c_StepSeconds, SetProcessVaule);
        else OnEffEnd();
    }

    /// <summary>Counts one medal up.</summary>
    public void SetProcessVaule()
    {
        if (DailyMedalsInfo is { } day && m_PreMedalsNum < day.dailyMedalNum) SetState(m_PreMedalsNum + 1, day.hadReceive);
        UpdateState();
    }

    public void OnEffEnd()
    {
        // Also picks up a claim, which changes hadReceive but not the number.
        if (DailyMedalsInfo is { } day) SetState(day.dailyMedalNum, day.hadReceive);
        (VoidCallback? ended, OnDailyMedalEffEnd) = (OnDailyMedalEffEnd, null);
        // The field is emptied before the call, so a callback may set a new one without losing it.
        ended.Raise();
    }

    public void OnNoCompleteClick()
    {
        if (!IsDailyMedalNotReach) return;
        m_TipsText.Value = StringUtility.Format(Localization.TipsDailyMedalsAward, m_maxMedals - DailyMedalsInfo!.dailyMedalNum);
        m_Tips.SetActive(true);
        // Without this, the timer of an earlier press would hide the tip too soon.
        this.WhileShown().Cancel(SetTipsDisable);
        this.WhileShown().After(c_TipSeconds, SetTipsDisable);
    }

    public void OnCompleteClick()
    {
        if (DailyMedalsInfo is not { } day || !PTokenIcon.CheckOpen()) return;
        this.WhileShown().Once(() => GameHttpManager.Inst?.Send(new HttpRequestReceiveDailyReward(), _ =>
        {
            // Takes the experience as it was at the press, before the refresh.
            PTokenPanel.AddExpChangeQueue(day.exp);
            RefreshDailyMedalInfo(static () => OnPTokenRedPointChanged.Raise());
        }, null, static () => Debugger.LogError("领取每日奖励失败")));
    }

    void SetTipsDisable() => m_Tips.SetActive(false);
}
