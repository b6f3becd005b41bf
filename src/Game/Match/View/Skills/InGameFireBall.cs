using GameMessages;

namespace Game;

/// <summary>A thrown ball of fire, turned along its flight. A mate's has another colour, since it does no harm.</summary>
public class InGameFireBall : InGameSkill
{
    public List<Particles> m_FireBallParticles = [];
    public Color m_NormalColor = Color.White, m_TeamMateColor = Color.White;

    /// <summary>Drawn flying to the right.</summary>
    public SceneObject m_Ball;

    Vector3? m_LastPostion;

    public override void SetInfo(FlyBeanConfigInfo config, FlyBeanInfoExtra info)
    {
        m_LastPostion = null;
        bool mates = InGameSceneMP.Inst is not { } scene || info.fromID != scene.PlayerID && GameRuntimeMP.IsOwnSide(info.fromID);
        foreach (Particles flames in m_FireBallParticles) flames.Color = mates ? m_TeamMateColor : m_NormalColor;
    }

    protected override void OnLateFrame()
    {
        Vector3 place = Owner.LocalPosition;
        if (m_LastPostion is { } last && last != place) m_Ball.Rotation = float.RadiansToDegrees(MathF.Atan2(place.Y - last.Y, place.X - last.X));
        m_LastPostion = place;
    }
}
