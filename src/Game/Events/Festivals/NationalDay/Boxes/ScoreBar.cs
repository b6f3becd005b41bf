namespace Game;

/// <summary>A bar with an equal segment for each threshold, a ball at the end of each that is full, and a pointer at the score.</summary>
public class ScoreBar : Component
{
    public Image m_Fill;
    public SceneObject[] m_Balls;
    public SceneObject m_Pointer;

    public void Show(int[] thresholds, int score)
    {
        float filled = m_Fill.FillAmount = thresholds.Length == 0 ? 0 : Filled(thresholds, score);
        foreach ((int i, SceneObject ball) in m_Balls.Index()) ball.SetActive(i < thresholds.Length && score >= thresholds[i]);
        m_Pointer.SetActive(filled < 1);
        m_Pointer.AnchorMin = m_Pointer.AnchorMax = new(filled, .5f);
    }

    /// <summary>An equal part for each threshold, however many points lie between them.</summary>
    public static float Filled(int[] thresholds, int score) => UIProgressBar.CalDivdedProgress([0, .. thresholds], score);
}
