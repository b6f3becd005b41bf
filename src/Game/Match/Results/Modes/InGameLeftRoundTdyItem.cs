namespace Game;

/// <summary>How many matches are left today, or a sign that there are none. It pops once, or whenever it is shown.</summary>
public class InGameLeftRoundTdyItem : Component
{
    const float c_PopScale = 2, c_PopSeconds = .5f;

    /// <summary>The rounds that are left today, shown together with their parent.</summary>
    public Text m_LeftRoundTdy;
    public SceneObject m_ReachLimit;
    public float m_AnimateDelay;
    public bool m_PlayOnce = true;

    int m_LeftRoundTdyNum;
    bool m_Animated;

    public void SetInfo(int leftRoundTdy)
    {
        (m_LeftRoundTdyNum, m_LeftRoundTdy.Value) = (leftRoundTdy, NumberText.Of(leftRoundTdy));
        this.RenewScope().After(m_AnimateDelay, OnAnimate);
    }

    public void OnAnimate()
    {
        m_Animated = true;
        m_LeftRoundTdy.Owner.Parent!.SetActive(m_LeftRoundTdyNum != 0);
        m_ReachLimit.SetActive(m_LeftRoundTdyNum == 0);
        SceneObject shown = m_LeftRoundTdyNum != 0 ? m_LeftRoundTdy.Owner : m_ReachLimit;
        Tween.Sequence(this).Append(shown.ScaleTo(c_PopScale, c_PopSeconds)).Append(shown.ScaleTo(1, c_PopSeconds));
    }

    protected override void OnEnabled()
    {
        if (m_Animated && !m_PlayOnce) OnAnimate();
    }
}
