using GameMessages;

namespace Game;

/// <summary>A task of the earlier season pass. The others of its type fold out below it.</summary>
public class PTokenTaskItemUI : Component
{
    public Text m_ExpTxt, m_Describe, m_ProgressText;
    public Image m_Progress;

    /// <summary><see cref="TaskTypes.Nont"/> is for a task whose time is over.</summary>
    public UIState<TaskTypes> m_UiState;
    public SceneObject m_GetBtn;

    public enum Fold { Folded, Unfolded }

    /// <summary>Only a row that leads a group has these: the button that unfolds it, and the other rows.</summary>
    public UIState<Fold>? m_DisplayStates;
    public SceneObject? m_DisplayViews;
    public PTokenTaskItemUI? m_TaskItemTemplate;

    PTokenTaskTableInfo m_ConfigInfo = new();

    public void SetData(PTokenTaskItem task, List<PTokenTaskItem> others, bool seasonOver)
    {
        PTokenTaskTableInfo row = m_ConfigInfo = PTokenPanel.RowOf(task);
        m_ExpTxt.Value = StringUtility.FormatAmountX(row.AwardExp);
        m_Describe.Value = StringUtility.Format(row.Describe, row.TargetValue);
        m_ProgressText.Value = $"{StringUtility.FormatAmount(task.value)}/{StringUtility.FormatAmount(row.TargetValue)}";
        m_Progress.FillAmount = Math.Min((float)task.value / Math.Max(row.TargetValue, 1), 1);
        m_UiState.State = seasonOver ? TaskTypes.Nont : task.tType;
        m_GetBtn.SetActive(row.ModuleType != OpenModuleType.NoneType);
        m_DisplayStates?.m_Widget.Owner.SetActive(others.Count > 0);
        m_DisplayViews?.Fill(m_TaskItemTemplate!, others, (below, other) => below.SetData(other, [], seasonOver));
        Unfold(false);
    }

    public void OnDisplayStateClick() => Unfold(m_DisplayStates?.State == Fold.Folded);

    /// <summary>These tasks were closed for good.</summary>
    public void OnReceive()
    {
        UILobby.Current?.ShowTips(Localization.ActivityTooLate);
        m_UiState.State = TaskTypes.Nont;
    }

    public void OnJumpClick()
    {
        UILobby.Current?.GoBack();
        JumpModuleManager.TaskJumpClick(m_ConfigInfo.ModuleType, m_ConfigInfo.SubModuleId);
    }

    void Unfold(bool open)
    {
        m_DisplayStates?.State = open ? Fold.Unfolded : Fold.Folded;
        m_DisplayViews?.SetActive(open);
    }
}
