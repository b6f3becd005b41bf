namespace Game;

/// <summary>A bar that runs along a circle, with an icon at its end.</summary>
[Unused("A general part that no template needs so far.")]
public sealed class UIRoundProgress : UIProgressBar
{
    const float c_Degrees = 180 / MathF.PI;

    public UIStateImage? m_HeadImage;
    public SceneObject? m_Head, m_Center;

    /// <summary>The icon turns with the circle.</summary>
    public bool m_HeadRotate;

    /// <summary>From which share on the icon has which look, ascending.</summary>
    public float[] m_HeadStateRatio = [];

    /// <summary>The part of the full circle that the bar covers.</summary>
    public float m_StartRatio, m_EndRatio = 1;
    public float m_Radius;

    [NonSerialized] public float m_Ratio;

    /// <summary>Takes a share of the bar, and gives the share of the full circle.</summary>
    public override float Ratio
    {
        get => m_Ratio;
        set
        {
            if (value is not (>= 0 and <= 1) || m_StartRatio >= m_EndRatio) return;
            m_Ratio = m_StartRatio + (m_EndRatio - m_StartRatio) * value;
            m_Bar?.FillAmount = m_Ratio;
            SetHead();
        }
    }

    public override void SetProgress(float current, float total, string? showText = null)
    {
        int state = Array.FindLastIndex(m_HeadStateRatio, ratio => Share(current, total) >= ratio);
        if (m_HeadImage.Alive() && state >= 0) m_HeadImage.State = state;
        base.SetProgress(current, total, showText);
    }

    public void SetHead()
    {
        if (!m_Head.Alive() || !m_Center.Alive() || !m_Bar.Alive() || m_Radius <= 0) return;
        float turn = m_Bar.Clockwise ? m_Ratio : 1 - m_Ratio, angle = turn * 2 * MathF.PI - (int)m_Bar.FillFrom * MathF.PI / 2;
        m_Head.AnchoredPosition = m_Center.AnchoredPosition - m_Radius * new Vector2(MathF.Sin(angle), MathF.Cos(angle));
        if (m_HeadRotate) m_Head.Rotation = -angle * c_Degrees - 90;
    }
}
