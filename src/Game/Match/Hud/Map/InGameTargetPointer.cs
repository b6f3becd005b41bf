namespace Game;

/// <summary>An arrow that turns towards a place, for as long as that is out of view.</summary>
public class InGameTargetPointer : Component, IHudExample
{
    const float c_FadeSeconds = .5f;

    public SceneObject m_Arrow;
    public CanvasGroup m_ArrowGroup;
    public Image m_Img;

    /// <summary>By team.</summary>
    public Color[] m_Colors = [];
    public float m_ArrowOffsetAngle;

    Vector3 mTargetPos;
    float mTargetAngle, mCurrentAngle;
    bool isShow;

    /// <summary>Where the last fade leads; one begins only when the one before has ended, so that it never flickers.</summary>
    bool m_Seen;
    Tween m_Fade;

    public void SetDirection(Vector3 from, Vector3 to) => (mTargetAngle, mTargetPos) = (MathUtility.Angle360(Vector3.UnitY, to - from), to);

    /// <summary>May be called again and again; the frames see to it that it appears while its target is out of view.</summary>
    public void Show(int team)
    {
        isShow = true;
        m_Img.Color = m_Colors[Math.Clamp(team, 0, m_Colors.Length - 1)];
    }

    public void Hide()
    {
        isShow = false;
        if (m_Seen) Fade(seen: false);
    }

    protected override void OnFrame()
    {
        if (!isShow) return;
        // The shorter way round.
        mCurrentAngle += float.Ieee754Remainder(mTargetAngle - mCurrentAngle, 360) / 15;
        m_Arrow.Rotation = mCurrentAngle + m_ArrowOffsetAngle;
        bool outside = PlayerCamera.Inst?.ViewAABB.Contains(mTargetPos.AsVector2()) != true;
        if (outside != m_Seen && !m_Fade.Playing) Fade(outside);
    }

    void Fade(bool seen)
    {
        m_Fade.Kill();
        m_Seen = seen;
        m_Fade = m_ArrowGroup.FadeTo(seen ? 1 : 0, c_FadeSeconds);
    }

    void IExample.ShowExample()
    {
        SetDirection(Vector3.Zero, new Vector3(900, 500, 0));
        Show(1);
    }
}
