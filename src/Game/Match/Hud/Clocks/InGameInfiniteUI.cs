/*
 * Two paths run side by side. A timer rewrites the clock text when the whole second changes and
 * stops at the game's end, while each frame raises the best length in PlayedMatch and compares it
 * with the record. That record is only read from the store here, not written.
 */
namespace Game;

/// <summary>The endless mode's time, and the best score so far.</summary>
public class InGameInfiniteUI : Component
{
    public Text m_Time, m_HistoryScore;

    /// <summary>Appears when the best score is passed.</summary>
    public SceneObject m_Record;

    int m_Best, m_LastSeconds;

    protected override void OnStart()
    {
        m_Best = Store.Get(InGameOverInfiniteUI.HistoryKey, 0);
        m_HistoryScore.Owner.SetActive(m_Best != 0);
        m_HistoryScore.Value = NumberText.Grouped(m_Best);
        this.Every(0.1f, 0.1f, FlushTimer);
    }

    protected override void OnFrame()
    {
        if (PlayerController.Inst?.Slither is not { } own) return;
        // A reference, so the assignment below changes the match's own figure.
        ref float length = ref PlayedMatch.Current.Local.BestLength;
        length = Math.Max(length, own.Score);
        // Zero means no earlier record, so nothing is celebrated then. Whole numbers count:
        // against 500, 500.9 changes nothing and 501 passes.
        if (m_Best == 0 || (int)length <= m_Best) return;
        m_Best = (int)length;
        m_HistoryScore.Value = NumberText.Grouped(m_Best);
        m_Record.SetActive(true);
    }

    void FlushTimer()
    {
        if (InGameScene.Inst is { IsGameOver: true }) this.Cancel(FlushTimer);
        else if (InGameSceneSP.Inst is { } scene)
        {
            // The first second counts as one.
            int seconds = (int)scene.TimeElapsed + 1;
            if (seconds == m_LastSeconds) return;
            m_LastSeconds = seconds;
            m_Time.Value = UITimeText.MinutesAndSeconds(seconds);
        }
    }
}
