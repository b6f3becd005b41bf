using GameMessages;

namespace Game;

/// <summary>Base of the rows that show an exchange: what it takes, what it gives, and how often.</summary>
public abstract class ExchangeRow : Component
{
    /// <summary>No more items are shown than there are cells.</summary>
    public ExchangeTaskTargetItem[] m_TargetItems;

    public DropItemUI m_AwardItem;
    public Text m_ExchangeTimes;

    /// <summary>Can be made, lacks something, used up.</summary>
    public UIStateItem m_Buttons;

    protected int m_taskID;
    protected ItemInfo[] m_Awards = [];

    public static void Exchange(UIScope scope, HttpRequestExchangeTaskActivityReceive request, VoidCallback onDone, VoidCallback? onTaken) =>
        scope.Claim(give => GameHttpManager.Inst?.Send(request, answer =>
        {
            if (answer.success == 0) give(answer.items);
        }), onDone, onTaken);

    public void SetTaskInfo(ExchangeTaskInfo taskInfo)
    {
        m_taskID = taskInfo.taskID;
        m_Awards = taskInfo.awardItem is { } given ? [given] : [];
        foreach ((int i, ExchangeTaskTargetItem cell) in m_TargetItems.Index())
        {
            ItemInfo? held = taskInfo.questItems?.ElementAtOrDefault(i);
            cell.Owner.SetActive(held != null);
            if (held != null) cell.SetInfo(held.itemID, held.itemCount, taskInfo.itemRequestCount?.ElementAtOrDefault(i) ?? 0);
        }
        if (taskInfo.awardItem is { } award) m_AwardItem.SetInfo(award.itemID, award.itemCount);
        m_ExchangeTimes.Owner.SetActive(taskInfo.totalTimes != 0);
        m_ExchangeTimes.Value = StringUtility.Format(Localization.ExchangeTaskItemTargetStr, taskInfo.receivedTimes, taskInfo.totalTimes);
        m_Buttons.State = taskInfo.receiveStatus;
    }
}
