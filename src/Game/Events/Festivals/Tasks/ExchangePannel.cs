/*
 * Lets the player pick a number of exchanges and previews the award for it. SetInfo stores the
 * task and callbacks and sets the range of the number widget, whose changes go to ShowAward.
 * OnOkClick closes the popup and hands the task's id and the number to the caller, which does the
 * exchange itself.
 */
using GameMessages;

namespace Game;

/// <summary>Asks how many times an exchange is to be made.</summary>
public class ExchangePannel : Component, IExample
{
    public NumInputWidget m_NumInputWidget;
    public DropItemUI m_Award;

    ObjectCallback2<int, int>? OnOk;
    VoidCallback? OnCancel;
    ExchangeTaskInfo mTaskInfo = new();

    /// <summary>What the scarcest item allows, and no more than are left where the exchange has a limit.</summary>
    public static int GetMaxExchangeCount(ExchangeTaskInfo taskInfo)
    {
        int most = 0;
        foreach ((ItemInfo held, int needed) in (taskInfo.questItems ?? []).Zip(taskInfo.itemRequestCount ?? []))
        {
            int times = needed > 0 ? held.itemCount / needed : 0;
            // Returning here keeps a true zero apart from the 0 that most starts with, which the
            // next item would overwrite.
            if (needed > 0 && times == 0) return 0;
            // With 100 and 45 held, and 20 and 10 needed, times is 5 and then 4, so most ends at
            // 4.
            if (most == 0 || times < most) most = times;
        }
        // A totalTimes of 0 means no limit. With 10 in total and 7 received, a most of 5 is cut to
        // 3.
        return taskInfo.totalTimes == 0 ? most : Math.Min(most, taskInfo.totalTimes - taskInfo.receivedTimes);
    }

    public void SetInfo(ExchangeTaskInfo taskInfo, ObjectCallback2<int, int>? okCallBack, VoidCallback? onCancel)
    {
        (mTaskInfo, OnOk, OnCancel) = (taskInfo, okCallBack, onCancel);
        m_NumInputWidget.init(1, GetMaxExchangeCount(taskInfo), 1);
        ShowAward(m_NumInputWidget.CurNum);
    }

    public void OnOkClick()
    {
        Owner.Get<UIPopup>()?.GoBack();
        if (m_NumInputWidget.CurNum > 0) OnOk?.Invoke(mTaskInfo.taskID, m_NumInputWidget.CurNum);
    }

    public void OnClickCancelBtn()
    {
        Owner.Get<UIPopup>()?.GoBack();
        OnCancel?.Invoke();
    }

    protected override void OnCreated() => m_NumInputWidget.OnNumChange += ShowAward;

    void ShowAward(int times)
    {
        if (mTaskInfo.awardItem is { } award) m_Award.SetInfo(award.itemID, award.itemCount * times);
    }

    void IExample.ShowExample() =>
        SetInfo(new() { questItems = [new() { itemCount = 100 }], itemRequestCount = [20], awardItem = new() { itemID = 1, itemCount = 600 } }, null, null);
}
