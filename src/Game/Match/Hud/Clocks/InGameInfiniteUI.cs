namespace Game;

/// <summary>The endless mode's score, the time it has lasted, and the best score so far.</summary>
public class InGameInfiniteUI : Component
{
    public Text? m_Score;
    public Text m_Time, m_HistoryScore;

    int m_LastScore, m_LastSeconds;

    protected override void OnStart()
    {
        int best = Store.Get(InGameOverInfiniteUI.HistoryKey, 0);
        m_HistoryScore.Owner.SetActive(best != 0);
        m_HistoryScore.Value = NumberText.Of(best);
        this.Every(0.1f, 0.1f, FlushTimer);
    }

    protected override void OnFrame()
    {
        if (PlayerController.Inst?.Slither is not { } own || (int)own.Score == m_LastScore) return;
        m_LastScore = (int)own.Score;
        m_Score?.Value = NumberText.Of(m_LastScore);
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
            m_Time.Value = $"{seconds / 60:D2}:{seconds % 60:D2}";
        }
    }
}
