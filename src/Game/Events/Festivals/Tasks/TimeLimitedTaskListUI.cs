/*
 * Loads and shows the tasks of the event that SetModuleID names. A new id, a return to the page, a
 * new day and a finished claim all go through MarkDirty, which has DrawSoon run Request.
 */
using GameMessages;

namespace Game;

/// <summary>An event's tasks alone, for pages that have more to show.</summary>
public class TimeLimitedTaskListUI : UIEventListener
{
    public SceneObject m_RewardList;
    public TimeLimitedTaskItem m_RewardItem;

    /// <summary>Each task is a day's, and keeps its place.</summary>
    public bool m_IsCalendar;

    int m_ModuleID;
    VoidCallback? m_OnRewardShowComplete;

    public void SetModuleID(int moduleID, VoidCallback? onRewardShowComplete)
    {
        // The same id again changes nothing, so a different callback passed with it is not taken
        // over either.
        if (moduleID == m_ModuleID) return;
        (m_ModuleID, m_OnRewardShowComplete) = (moduleID, onRewardShowComplete);
        MarkDirty();
    }

    public override void OnComeBackUI() => MarkDirty();

    protected override void OnEnabled() => this.WhileShown().Follow(ref OverDayChecker.OnOverDay, MarkDirty);

    void MarkDirty() => this.DrawSoon(Request);

    void Request()
    {
        // No event is set until SetModuleID has given an id of at least 1, and an inactive list
        // sends nothing.
        if (m_ModuleID < 1 || !Owner.Active) return;
        this.RenewScope().Send(new HttpRequestTimeLimitedTaskActivityInfos { moduleID = m_ModuleID },
            answer => TimeLimitedTaskItem.Fill(m_RewardList, m_RewardItem, answer.infoList, OnGetBtnClick, m_IsCalendar));
    }

    void OnGetBtnClick(int taskID) => TimeLimitedTaskItem.Claim(this.WhileShown(), m_ModuleID, taskID, MarkDirty, m_OnRewardShowComplete);
}
