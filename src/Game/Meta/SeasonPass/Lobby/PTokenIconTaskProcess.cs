/*
 * Draws one row in one of two forms: progress with its experience, or a countdown. The Set methods
 * translate their data and end in Show or ShowWait. Both renew the row's scope first, so a row can
 * be refilled with another kind of content at any time.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A line on the lobby's card of the season pass: a task, the day's medals, or the wait for either.</summary>
public class PTokenIconTaskProcess : Component
{
    public enum Line { Task, Wait }

    public UIState<Line> m_TaskState;
    public Image m_TaskProgressImage;
    public Text m_Describe, m_TaskProcessText, m_TaskExp, m_TimeTxt;
    public SceneObject m_CanReceiveEff;

    /// <summary>What a task brings this player: anything beyond the usual is for the rapid pass.</summary>
    public static int ExpOf(PTokenTaskItemNew task) =>
        MyLobbyPTokenInfosNew?.isRapidly == true ? task.exp : LocalResources.PTokenTaskTableNew.Find(task.taskId)?.AwardExp ?? task.exp;

    public void SetTaskData(PTokenTaskItemNew task)
    {
        PTokenTaskTableInfoNew? row = LocalResources.PTokenTaskTableNew.Find(task.taskId);
        // A task missing from the table shows an empty name and a target of 0.
        Show(task, ExpOf(task), row?.Describe ?? "", row?.TargetValue ?? 0);
    }

    public void SetMedalData(HttpResponseDailyMedalTaskNew medals)
    {
        // A refresh time above 0 means that the next medals are still to come. Without a task the
        // row shows 0 experience and the full target.
        if (medals.nRefTime > 0) ShowWait(Localization.PTokenDailyMedals, medals.nRefTime, static next => RefreshDailyMedalInfoNew(next));
        else Show(medals.dmTask ?? new(), medals.dmTask?.exp ?? 0, Localization.PTokenDailyMedals, PTokenIconNew.MedalTotal);
    }

    public void SetRefTimeData(PTokenTaskRefreshInfo wait) =>
        ShowWait(Localization.PTokenNextTask, wait.nRefTime, RefreshLobbyPTokenInfosNew);

    void Show(PTokenTaskItemNew task, int exp, string name, int target)
    {
        // Ends a countdown left from an earlier use of this row, which would otherwise go on
        // writing the time and asking the servers.
        this.RenewScope();
        bool done = task.tType == TaskTypes.CanReceive;
        (m_TaskState.State, m_Describe.Value, m_TaskExp.Value) = (Line.Task, name, $"{exp}");
        m_TaskProcessText.Value = $"{StringUtility.FormatAmount(task.value)}/{StringUtility.FormatAmount(target)}";
        // A claimable task shows a full bar, whatever its numbers say.
        m_TaskProgressImage.FillAmount = done ? 1 : UIProgressBar.Share(task.value, target);
        m_CanReceiveEff.SetActive(done);
    }

    void ShowWait(string name, int end, Action<VoidCallback> refresh)
    {
        (m_TaskState.State, m_Describe.Value, m_TaskProgressImage.FillAmount) = (Line.Wait, name, 0);
        m_CanReceiveEff.SetActive(false);
        // At zero the countdown calls refresh repeatedly, until this row is drawn again and its
        // scope renewed.
        PTokenCountdown.Start(this.RenewScope(), m_TimeTxt, end, refresh);
    }
}
