/*
 * Moves the snakes frame by frame while the preview plays. OnFrame lets either Walk or Swim shift
 * the points of the own snake and then syncs its body once; the rival and the company are synced
 * where they are moved. Steer sets the velocity, and Move applies a step to the head and drags the
 * other points after it. Preview must have laid out the snakes before the first frame, since the
 * points are read without a check.
 */
namespace Game;

// How the snakes on the stage move.
public partial class SkillPreviewCamera
{
    const float c_RivalSpeed = 4, c_CompanySpeed = 3;

    /// <summary>
    /// A velocity, not a unit vector: Steer scales it by m_Speed, so a new speed counts only from
    /// the next Steer.
    /// </summary>
    Vector2 m_Direction;
    float m_Speed, m_Width;

    /// <summary>When the heading was chosen, and how long it holds.</summary>
    float m_LastInterval;
    double m_LastTime;

    bool m_Turning;
    /// <summary>
    /// m_Angle is in radians. m_TimeCount is the time since the last dropped bean for a cloth, but
    /// the running phase of the circles in company; Begin resets it.
    /// </summary>
    float m_Angle, m_TimeCount;

    protected override void OnFrame()
    {
        if (!m_IsPreview) return;
        if (IsCloth) Walk();
        else Swim();
        m_MySlither.Sync(0, m_Direction, m_Width, m_Me.Points);
        // A head that moves runs all the way, however slow the snake is.
        if (IsSkinAnim) m_MySlither.Body.Accelarating = true;
    }

    static float Between(float from, float to) => float.Lerp(from, to, Chance.Source.NextSingle());

    /// <summary>Each point goes this part of the way to the one before it.</summary>
    static void Move(Actor actor, Vector2 step, float follow)
    {
        List<Vector2> points = actor.Points;
        points[0] += step;
        // From the tail forwards, so that each point follows where the one before it was before
        // this frame; only the second sees the head already moved. The cap of 1 keeps a long frame
        // from overshooting.
        for (int i = points.Count - 1; i > 0; i--) points[i] = Vector2.Lerp(points[i], points[i - 1], Math.Min(follow, 1));
    }

    /// <summary>
    /// The heading must not be zero, as it could not be normalized.
    /// </summary>
    void Steer(Vector2 heading) => m_Direction = Vector2.Normalize(heading) * m_Speed;

    void Swim()
    {
        if (Clock.Time - m_LastTime > m_LastInterval) ChooseHeading();
        Vector2 step = m_Direction * Clock.Delta, left = -Vector2.UnitX * Clock.Delta;
        float follow = 2 * step.Length();
        // In a race the own snake ignores m_Direction and runs straight left, yet both bodies
        // follow at the rate taken from it.
        Move(m_Me, m_Type == SkillType.rapidly ? left * m_RapidlySpeed : step, follow);
        if (m_Type == SkillType.rapidly)
        {
            Move(m_Rival!, left * c_RivalSpeed, follow);
            m_Rival!.Slither.Sync(0, -Vector2.UnitX, m_Width, m_Rival.Points);
        }
        if (m_Type == SkillType.synchronizationAbsorb) CircleCompany();
        Eat();
    }

    void ChooseHeading()
    {
        m_LastTime = Clock.Time;
        m_LastInterval = m_Type == SkillType.None ? .2f : Between(.2f, 1);
        // A look swims a fixed course: it dives between x 5 and 2, climbs once below -2, and
        // levels out above 1.5 left of the middle. Elsewhere the last heading stays.
        if (m_Type != SkillType.None) Steer(new(-.5f, m_Type == SkillType.rapidly ? 0 : Between(-.1f, .1f)));
        else if (Head.X is > 2 and < 5) Steer(new(-1, -1));
        else if (Head is { Y: > 1.5f, X: < 0 }) Steer(new(-.5f, 0));
        else if (Head.Y < -2) Steer(new(-.5f, 2));
    }

    void CircleCompany()
    {
        // Half a turn a second; at speed 3 that makes circles with a radius of about .95.
        var (sin, cos) = MathF.SinCos(MathF.PI * (m_TimeCount += Clock.Delta));
        foreach (Actor other in m_Company)
        {
            // Each circles towards the middle, so that none leaves the picture.
            Vector2 heading = new(cos, other.Points[0].Y > 0 ? -sin : sin), step = heading * c_CompanySpeed * Clock.Delta;
            Move(other, step, step.Length());
            other.Slither.Sync(0, heading, m_Width * Between(.9f, 1.1f), other.Points);
        }
    }

    /// <summary>A cloth walks in, runs, turns back through the bottom, cheers and leaves; it drops its own beans on the way.</summary>
    void Walk()
    {
        if ((m_TimeCount += Clock.Delta) > .4f)
        {
            m_TimeCount = 0;
            DropBean(m_Me.Points[^1]);
        }
        // Taken before any Steer below, so the crossings are tested against the very step that
        // Move makes. Each mark is thus noticed once, and a new heading counts from the next
        // frame.
        Vector2 step = m_Direction * Clock.Delta;
        float from = Head.X, to = from + step.X;
        SlitherCloth? cloth = m_MySlither.Body.SlitherCloth;
        if (from > m_Points[0] && to <= m_Points[0])
        {
            cloth?.SetAnimation(SlitherCloth.AnimationType.Run, false);
            m_Speed = 5.5f;
            Steer(m_ClothDirection);
        }
        else if (from > m_Points[1] && to <= m_Points[1]) (m_Turning, m_Angle) = (true, .75f * MathF.PI);
        else if (from < m_Points[1] && to >= m_Points[1])
        {
            Steer(-m_ClothDirection);
            cloth?.SetAnimation(SlitherCloth.AnimationType.Kill, false);
        }
        else if (from <= m_Points[2] && to > m_Points[2])
        {
            // The lap starts over with fresh points, so it returns before the old step could shift
            // them.
            Begin(new(12.5f, m_ClothBornY), m_ClothPointCount, m_ClothWidth, 3.5f, m_ClothDirection);
            LayOutBeans();
            return;
        }
        if (m_Turning)
        {
            // From up-left through left and down to down-right: half a circle in one second. At
            // speed 5.5 it ends about 2.5 to the left of m_Points[1], which is then crossed to the
            // right.
            m_Angle += Clock.Delta * MathF.PI;
            Steer(new(MathF.Cos(m_Angle), MathF.Sin(m_Angle)));
            m_Turning = m_Angle < 1.75f * MathF.PI;
        }
        Move(m_Me, step, 2 * step.Length());
    }
}
