/*
 * Draws one task and lets its award be claimed. The list hands the row to
 * MessTask_ItemTemplate.Bind, which passes the task to SetInfo; OnClick claims it and draws the
 * tile again when the answer arrives.
 */
using GameMessages;
using LightUI;

namespace Game;

/// <summary>One of the week's tasks of the battle royale.</summary>
public class MessTaskItem : UIEventListener
{
    public Text m_Describe, m_ProgressText;
    public Image m_Progress;
    public DropItemUI m_Award;

    /// <summary>By <see cref="TaskTypes"/>.</summary>
    public UIStateItem m_State;

    RoyaleTaskInfo? msgInfo;

    public void SetInfo(RoyaleTaskInfo task)
    {
        msgInfo = task;
        RoyaleTaskConfigInfo row = LocalResources.RoyaleTaskTable.Get(task.taskID);
        bool done = (TaskTypes)task.state is TaskTypes.CanReceive or TaskTypes.Received;
        m_Describe.Value = StringUtility.Format(row.Describe, row.TargetValue);
        // A done task shows its full count whatever its progress says: 3 of 5 reads 5/5 once it
        // can be received.
        m_ProgressText.Value = $"{(done ? task.total : task.progress)}/{task.total}";
        m_Progress.FillAmount = UIProgressBar.Share(task.progress, task.total);
        m_State.State = done ? task.state : (int)TaskTypes.NotComplete;
        m_Award.SetInfo(task.itemInfo.itemID, task.itemInfo.itemCount);
    }

    public void OnClick()
    {
        if (msgInfo is not { state: (int)TaskTypes.CanReceive } task) return;
        Opening.Claim(give => LocalPlayerDatabase.RequesteceiveMessTaskAward(task.taskID, () =>
        {
            task.state = (int)TaskTypes.Received;
            // The tile may hold another task by the time the answer comes; then the claimed one is
            // marked but not drawn here.
            if (msgInfo == task) SetInfo(task);
            give([task.itemInfo]);
        }));
    }
}

public class MessTask_ItemTemplate
{
    public const string Key = "RoyaleTaskInfo";

    public MessTaskItem m_MessTaskItem;

    public void Bind(CommonDataCollection args)
    {
        if (args.Get<RoyaleTaskInfo>(Key) is { } task) m_MessTaskItem.SetInfo(task);
    }
}
