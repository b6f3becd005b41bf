using GameMessages;

namespace Game;

/// <summary>An exchange in the hall, of which the player can ask to be reminded.</summary>
public class ExchangeTaskItem : ExchangeRow
{
    public Toggle m_RemindCheck;

    [NonSerialized] public IntCallback? OnGetButtonClick;
    [NonSerialized] public ObjectCallback2<int, int>? OnRemindStateChange;

    int moduleId;

    public void SetTaskInfo(ExchangeTaskInfo taskInfo, int moduleID)
    {
        SetTaskInfo(taskInfo);
        moduleId = moduleID;
        m_RemindCheck.SetSilently(taskInfo.remindStatus == 1);
    }

    public void OnGetClick() => OnGetButtonClick?.Invoke(m_taskID);

    /// <summary>The box keeps its mark until the servers have agreed.</summary>
    public void OnRemindCheckClicked(bool wanted)
    {
        m_RemindCheck.SetSilently(!wanted);
        HttpRequestExchangeTaskRemindStatus request = new() { moduleID = moduleId, taskID = m_taskID, remindStatus = wanted ? 1 : 0 };
        this.WhileShown().OnceForPlayer(request, answer =>
        {
            UILobby.Current?.ShowTips(answer.result == 0 ? Localization.SettingSuccess : Localization.SettingFailed);
            if (answer.result != 0) return;
            m_RemindCheck.SetSilently(wanted);
            OnRemindStateChange?.Invoke(request.taskID, request.remindStatus);
        });
    }
}
