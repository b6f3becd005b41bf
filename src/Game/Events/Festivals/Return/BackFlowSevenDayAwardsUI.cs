/*
 * Requests the seven days' event when shown, hands its module to the task list and previews the
 * skin. The list gets the red points' refresh as its callback. An item that isn't found or isn't a
 * skin leaves the preview untouched and logs an error.
 */
using GameMessages;

namespace Game;

/// <summary>Something for each of the first seven days back, and a skin for the last.</summary>
public class BackFlowSevenDayAwardsUI : Component
{
    public SlitherPreviewUI m_PreviewUI;
    public Text m_TimeText;
    public TimeLimitedTaskListUI m_TaskListUI;

    protected override void OnEnabled() => this.WhileShown().Send(new HttpRequestReturn7DayAwards(), answer =>
    {
        m_TaskListUI.SetModuleID(answer.time?.moduleID ?? 0, BackFlowActivityContext.RequestRedPointModuleValue);
        m_TimeText.Value = BackFlowActivityContext.Dates(answer.time);
        if (LocalResources.DropItemTable.Find(answer.skinItemID) is { Type: DropItemType.Skin } skin) m_PreviewUI.PreviewSkins(skin.TypeId, 0, 0, 0, 0, 0);
        else Debugger.LogError($"Can't find Skin ItemID = {answer.skinItemID}");
    });
}
