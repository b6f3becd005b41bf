namespace Game;

/// <summary>How beans move: they circle where they lie, and fly into the mouth that eats them.</summary>
public partial class BeanManager
{
    /// <summary>Speed and size of eaten beans: by seconds since then, and by the part of the way that is left. The second is for beans of the killed.</summary>
    public Curve m_DevouredSpeed = new((0, 4), (0.5f, 14)), m_DevouredSpeedKill = new((0, 2), (0.5f, 14));
    public Curve m_DevouredScale = new((0, 0.35f), (1, 1)), m_DevouredScaleKill = new((0, 0.35f), (1, 1));

    /// <summary>Seconds in which a bean grows when it is born, and shrinks when it goes without being eaten.</summary>
    public float m_StartScaleTweenDuration = 0.4f;

    /// <summary>A flying bean farther from its eater is gone.</summary>
    public float m_MaxDevouredDistance = 2.5f;

    /// <summary>Where the mouth is, ahead of the head's middle: in halves of the width, and in units.</summary>
    public Vector2 m_DevouredCenterOffset = new(1, 0);

    static void LocalCircling(Bean bean)
    {
        const float Turn = 6.28f;
        float angle = ((float)(Clock.Time - bean.bornTime) / bean.circlingPeriod + bean.circlingPhase) * Turn;
        (float sin, float cos) = MathF.SinCos(angle);
        bean.pos = bean.init_pos + bean.circlingRadius * new Vector2(sin, cos);
    }

    /// <summary>Answers how large it is by now; below 0 it is gone.</summary>
    float DevouredMove(Bean bean)
    {
        float time = (float)(Clock.Time - bean.devouredTime);
        if (!bean.devouredTarget.Alive()) return Math.Min(1, 1 - time / m_StartScaleTweenDuration);
        float speed = (bean.kill ? m_DevouredSpeedKill : m_DevouredSpeed).Evaluate(time);
        if (FlyInto(bean.devouredTarget, ref bean.pos, speed, m_MaxDevouredDistance) is not { } distance) return -1;
        float left = bean.devouredDistance > 0 ? Math.Clamp(distance / bean.devouredDistance, 0, 1) : 0;
        return (bean.kill ? m_DevouredScaleKill : m_DevouredScale).Evaluate(left);
    }

    /// <summary>One frame of the way into a mouth that moves on. Answers how far it was; null when it has arrived, or is too far to follow.</summary>
    internal static float? FlyInto(SlitherBody eater, ref Vector2 place, float ownSpeed, float farthest)
    {
        Vector2 way = eater.GetDevouredCenter().AsVector2() - place;
        float distance = way.Length();
        if (distance > farthest || distance == 0) return null;
        way /= distance;
        float ahead = Math.Max(Vector2.Dot(way, eater.HeadDirection), 0);
        Vector2 speed = way * (ownSpeed + 0.5f * eater.Speed.Length()) + eater.Speed * ahead;
        place += speed * Clock.Delta;
        return distance < 2 * speed.Length() * Clock.Delta ? null : distance;
    }
}
