namespace Game;

/// <summary>A ball that leaves its circle is put back against the inside of the rim.</summary>
[Unused("A general part that no template needs so far.")]
public class FixedBallInCircle : Component
{
    public Vector3 m_Center;
    public int m_Radius;
    public int m_BallRadius;

    protected override void OnLateFrame()
    {
        Vector3 away = Owner.LocalPosition - m_Center;
        if (away.AsVector2().Length() > m_Radius) Owner.LocalPosition = m_Center + Vector3.Normalize(away) * (m_Radius - m_BallRadius);
    }
}
