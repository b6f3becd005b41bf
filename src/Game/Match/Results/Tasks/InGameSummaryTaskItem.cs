using GameMessages;

namespace Game;

/// <summary>A task among the results: it slides in, its bar runs from before the match to after it, and it cheers when that is full.</summary>
public class InGameSummaryTaskItem : Component
{
    const float c_ComeSeconds = .25f, c_ComeFrom = -120, c_BarSeconds = .4f, c_Punch = .4f, c_PunchSeconds = .2f;

    public Text m_TaskName, m_ProgressTxt, m_Exp;
    public Image m_Progress;

    /// <summary>All of the row.</summary>
    public SceneObject m_Container;

    /// <summary>For a task that is done; the second effect comes with the punch, the first after it.</summary>
    public SceneObject m_Tick, Effect1, Effect2;

    /// <summary>Seconds after the row above.</summary>
    public float delayTime = .2f;

    public void SetData(int index, PTokenTaskItemNew task, int before)
    {
        PTokenTaskTableInfoNew row = LocalResources.PTokenTaskTableNew.Get(task.taskId);
        (m_TaskName.Value, m_Exp.Value) = (row.Describe, $"x{PTokenIconTaskProcess.ExpOf(task)}");
        m_ProgressTxt.Value = $"{StringUtility.FormatAmount(task.value)}/{StringUtility.FormatAmount(row.TargetValue)}";
        m_Progress.FillAmount = Math.Min(UIProgressBar.Share(before, row.TargetValue), 1);
        (m_Container.Get<CanvasGroup>()!.Alpha, m_Container.AnchoredPosition) = (0, new(c_ComeFrom, 0));

        Tween show = Tween.Sequence(this).Wait(index * delayTime)
            .Append(m_Container.FadeTo(1, c_ComeSeconds)).Join(m_Container.MoveTo(Vector2.Zero, c_ComeSeconds))
            .Append(this.Animate(m_Progress.FillAmount, Math.Min(task.progress, 1), c_BarSeconds, share => m_Progress.FillAmount = share));
        if (task.progress >= 1) show.OnComplete(Cheer);
    }

    void Cheer()
    {
        m_Tick.SetActive(true);
        Effect2.SetActive(true);
        m_Container.PunchScale(c_Punch, c_PunchSeconds, 2).OnComplete(() => Effect1.SetActive(true));
    }
}
