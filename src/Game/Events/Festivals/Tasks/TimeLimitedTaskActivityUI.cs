/*
 * Requests the tasks of one event window and draws them from the answer itself, asking again after
 * a claim, on a new day and when the player comes back to the hall.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The hall's page of an event's tasks.</summary>
public class TimeLimitedTaskActivityUI : HallTaskPage
{
    public TimeLimitedTaskItem m_RewardItem;

    protected override ActivityTime[]? Windows => Settings?.timeLimitedTaskTime;

    // Not through the model, which keeps one answer for all events.
    public override void ReSetInfo() => this.RenewScope().Send(new HttpRequestTimeLimitedTaskActivityInfos { moduleID = m_moduleID }, answer =>
    {
        // The list waits for the texts when none are held yet; the closure keeps this answer until
        // they arrive.
        if (MyTimeLimitedTaskActivityTextMessage != null) RefreshUI(answer.infoList);
        else RefreshTimeLimitedTaskTextMessage(this.WhileShown().Guard(() => RefreshUI(answer.infoList)));
        ModuleStatusTip.Inst?.RefreshStatus();
    });

    protected override void OnEnabled()
    {
        // The base call keeps the reload on a new day.
        base.OnEnabled();
        if (ActivityLobby.Inst is { } hall) this.WhileShown().Listen(ref hall.OnComeBack, ReSetInfo);
    }

    void RefreshUI(TimeLimitedTaskInfo[]? tasks)
    {
        // Without a known window the former list and texts stay as they were.
        if (!ShowDates()) return;
        TimeLimitedTaskItem.Fill(m_RewardList, m_RewardItem, tasks, taskID =>
            TimeLimitedTaskItem.Claim(this.WhileShown(), m_moduleID, taskID, ReSetInfo, null));
        HttpResponseTimeLimitedTaskActivityTextMessage? texts = MyTimeLimitedTaskActivityTextMessage;
        ShowTexts(texts?.moduleID, texts?.descriptionText, texts?.helpTitleText, texts?.helpText);
    }
}
