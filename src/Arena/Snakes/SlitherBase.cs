/*
 * Simulates one snake as a list of points, head first, whose number follows from the score.
 * Initialize must come before all else, as it supplies the scene and the info that the other
 * methods read. Each Update charges for a boost and moves the points; only if they changed does it
 * eat, renew the bounds and find the harmless end of the tail. UpdateCollision relies on the
 * m_PointsDirty that Update leaves behind. Later changes of score go through Lengthen or SubScore,
 * which keep width, length and number of points in step.
 */
using System.Runtime.InteropServices;

namespace Zavur_Uraz;

/// <summary>A snake: a chain of points led by its head, that moves, eats, grows and dies, but has no will of its own.</summary>
public partial class SlitherBase
{
    const float c_FoldedSpacing = 0.001f;
    /// <summary>A snake never stands still: its speed carries its direction.</summary>
    const float c_SlowestFactor = 0.05f;

    float m_LastScoreLostTime;
    /// <summary>
    /// The time up to which steps have been made, not the time of the last call; 0 until the first
    /// Move.
    /// </summary>
    float m_LastPhysicsTime;
    protected float m_ScoreFactor;
    bool m_PointsDirty;
    /// <summary>
    /// Points from this index on kill nobody. While it is 0, after Initialize, the whole body is
    /// harmless.
    /// </summary>
    int m_EndPointIndex;
    protected Vector2 m_Direction;
    protected Vector2 m_TargetDirection;
    readonly AABB m_AABB = new();
    readonly List<Vector2> m_Points = [];
    protected Scene m_pScene = null!;
    bool m_HeadInfoDirty;
    bool m_BodyInfoDirty;
    SlitherHeadInfo? m_HeadInfo;
    protected InnerSlitherInfo m_SlitherInfo = null!;
    readonly SlitherBodyInfo m_BodyInfo = new();

    public uint ID() => m_SlitherInfo.id;
    public InnerSlitherInfo Info() => m_SlitherInfo;
    public float Score() => m_SlitherInfo.score;
    public float Width() => m_SlitherInfo.width;
    public Vector2 Position() => m_SlitherInfo.head;
    public Vector2 Speed() => m_SlitherInfo.speed;
    public Vector2 Direction() => m_Direction;
    public bool Accelarating() => m_SlitherInfo.accelarating != 0 && !NoBoost;
    public uint Rank() => m_SlitherInfo.rank;
    public void Rank(uint rank) => m_SlitherInfo.rank = rank;
    public uint SkinID() => m_SlitherInfo.skinID;
    /// <summary>
    /// A view into the list's own storage: adding or removing points makes it stale, so don't keep
    /// it across an Update or a change of score.
    /// </summary>
    public ReadOnlySpan<Vector2> PointData() => CollectionsMarshal.AsSpan(m_Points);
    public int PointCount() => m_Points.Count;
    public int EndPointIndex() => m_EndPointIndex;
    public AABB Bounds() => m_AABB;
    public float BeanQueue() => m_SlitherInfo.beanQueue;
    public int TotalKillCount() => m_SlitherInfo.totalKillCount;
    public float KillTotalLength() => m_SlitherInfo.killTotalLength;

    /// <summary>Begins a life, heading along the unit vector <paramref name="dir"/>. An id that lived before keeps its totals.</summary>
    public void Initialize(Scene scene, uint id, uint skinID, float score, Vector2 headPos, Vector2 dir)
    {
        m_pScene = scene;
        InnerSlitherInfo? earlier = scene.GetHistorySlitherInfo(id);
        m_EndPointIndex = 0;
        m_LastScoreLostTime = m_LastPhysicsTime = 0;
        m_ScoreFactor = 1;
        m_Direction = m_TargetDirection = dir;
        m_PointsDirty = m_HeadInfoDirty = m_BodyInfoDirty = true;
        m_SlitherInfo = new InnerSlitherInfo
        {
            id = id,
            skinID = skinID,
            totalKillCount = earlier?.totalKillCount ?? 0,
            killTotalLength = earlier?.killTotalLength ?? 0,
            beanQueue = earlier?.beanQueue ?? 0,
            score = score,
            speed = dir * scene.Params().linearSpeedNormal,
            head = headPos,
        };
        // Must precede CalculatePointCount, which reads the length that is set here.
        UpdateSize();

        // Only the neck is laid out: the rest starts folded behind it and unfolds on the way.
        m_Points.EnsureCapacity(scene.MaxPointCount());
        m_Points.Add(headPos);
        // With a segment of 0.3 the points lie 0, 0.3, 0.6, 0.601, 0.602 and so on behind the
        // head.
        for (int i = 1, count = CalculatePointCount(); i < count; i++)
            m_Points.Add(m_Points[i - 1] - dir * (i < 3 ? scene.SegmentLength() : c_FoldedSpacing));
        UpdateBounds();
    }

    /// <summary>Where to turn, (0, 0) to keep the heading, and whether to boost. A direction that is not a number keeps the heading.</summary>
    public void SetSlitherCmd(Vector2 targetDir, bool accelarating)
    {
        m_TargetDirection = Normalize(targetDir);
        m_SlitherInfo.accelarating = accelarating ? 1 : 0;
    }

    public void Update(float time, float dt)
    {
        m_PointsDirty = false;
        // Paid before moving: a snake that hits the floor here loses its boost already for this
        // step's speed.
        if (Accelarating()) PayBoost(time, dt);
        Move(time, dt);
        if (!m_PointsDirty) return;

        m_HeadInfoDirty = m_BodyInfoDirty = true;
        UpdateDevourBean(m_pScene.Params(), m_Direction);
        UpdateBounds();
        UpdateEndPointIndex();
    }

    void PayBoost(float time, float dt)
    {
        InnerSceneParams p = m_pScene.Params();
        // The price runs continuously, while a bean drops only once per interval. A loss of 2, a
        // ratio of 1.5 and an interval of 0.5 cost 6 a second, or 0.6 for a dt of 0.1.
        if (SubScore(p.accelarateScoreLost * p.accelarateScoreRatio / p.accelarateScoreInterval * dt * BoostCostFactor))
        {
            m_SlitherInfo.accelarating = 0;
        }
        else if (time - m_LastScoreLostTime > p.accelarateScoreInterval)
        {
            m_pScene.GenerateBean(m_Points[^1], p.accelarateScoreLost * p.scoreVisualScale, p.accelarateScoreLost);
            m_LastScoreLostTime = time;
        }
    }

    void Move(float time, float dt)
    {
        InnerSceneParams p = m_pScene.Params();
        // Without this, a snake born at time 300 would make up for 300 seconds of steps at once.
        if (m_LastPhysicsTime == 0) m_LastPhysicsTime = time;
        float speed = MathF.Max(m_SlitherInfo.speed.Length(), 0.001f);
        m_Direction = m_SlitherInfo.speed / speed;
        m_SlitherInfo.speed = UpdateSpeed(dt, speed, m_Direction);

        // The head takes a whole segment at a time: a faster snake takes more steps, not longer ones.
        float stepTime = p.physicsTimeStep * p.linearSpeedNormal / m_SlitherInfo.speed.Length();
        if (time - m_LastPhysicsTime > stepTime)
        {
            // Only whole steps count, and the rest is carried over: with a stepTime of 0.02 and
            // 0.05 elapsed, two steps run and 0.01 remains for the next call.
            int steps = (int)((time - m_LastPhysicsTime) / stepTime);
            for (int i = 0; i < steps; i++)
            {
                // The body follows before the head moves, so that the second point heads for the
                // place the head is leaving.
                FollowHead(p.frameStep);
                m_Points[0] += m_SlitherInfo.speed * stepTime;
                if (StaysInside) KeepInside();
            }
            m_LastPhysicsTime += steps * stepTime;
            Steps += steps;
        }
        m_SlitherInfo.head = m_Points[0];
    }

    void FollowHead(float share)
    {
        Span<Vector2> points = CollectionsMarshal.AsSpan(m_Points);
        // At a full share each point takes its predecessor's place; CopyTo copes with the overlap.
        // Otherwise the loop runs from the tail, so that each point still sees its predecessor's
        // old place: 0, 1, 2 with a share of 0.5 become 0, 0.5, 1.5.
        if (share == 1) points[..^1].CopyTo(points[1..]);
        else for (int i = points.Length - 1; i > 0; i--) points[i] += (points[i - 1] - points[i]) * share;
        m_PointsDirty = true;
    }

    Vector2 UpdateSpeed(float dt, float linearSpeed, Vector2 speedDir)
    {
        InnerSceneParams p = m_pScene.Params();
        if (IsZero(m_TargetDirection)) m_TargetDirection = speedDir;
        float factor = MathF.Max(SpeedFactor, c_SlowestFactor);
        // The limits hold for the speed without the factor, which is taken out here and put back
        // at the end. With limits 4 and 8, a factor of 2, an acceleration of 10 and a dt of 0.1, a
        // boosting snake goes from 10 to 5, 6 and then 12.
        linearSpeed /= factor;
        linearSpeed += (Accelarating() ? p.linearAccelartion : -p.linearDeccelartion) * dt;
        linearSpeed = MathF.Max(MathF.Min(linearSpeed, p.linearSpeedFast), p.linearSpeedNormal);

        float range = p.linearSpeedFast - p.linearSpeedNormal;
        // How far the speed is from normal (0) to fast (1); equal limits would divide by zero.
        float t = range > 0 ? Math.Clamp((linearSpeed - p.linearSpeedNormal) / range, 0, 1) : 0;
        return RotateTowards(speedDir, m_TargetDirection, Scene.TurnSpeed(p, Width(), t) * dt * TurnFactor) * (linearSpeed * factor);
    }

    void UpdateDevourBean(InnerSceneParams p, Vector2 speedDir)
    {
        float sum = 0;
        float reach = (Width() * 0.5f * p.devourScale + p.devourBase) * ReachFactor;
        foreach (Bean bean in m_pScene.Beans().FindInRange(m_Points[0], reach, speedDir, p.devourDegree))
        {
            if (bean.slitherID != 0) continue;
            m_pScene.DevourBean(bean, ID(), false);
            sum += bean.valReal;
        }
        // Added once after the loop, so that size and points are worked out once per step and not
        // per bean.
        if (sum > 0) AddScore(sum * EatFactor);
    }

    public void AddScore(float score)
    {
        // Who makes little of its food has hardly eaten: else the mildest opponents would win that ranking.
        m_SlitherInfo.beanQueue += score * MathF.Min(m_ScoreFactor, 1);
        // The score takes the full factor, the queue at most 1: food of 10 adds 5 to both at a
        // factor of 0.5, but 20 and 10 at a factor of 2.
        Lengthen(m_ScoreFactor * score);
    }

    void Lengthen(float score)
    {
        m_SlitherInfo.score += score;
        UpdateSize();
        // New points are folded up behind the tail, a hundredth of the last gap apart, and are
        // drawn out as the body follows the head. Needs at least two points.
        Vector2 step = (m_Points[^1] - m_Points[^2]) * 0.01f;
        for (int count = CalculatePointCount(); m_Points.Count < count; m_PointsDirty = true) m_Points.Add(m_Points[^1] + step);
    }

    /// <summary>Adds exactly this to the length as players read it, whatever a bean is worth to this snake. What is given was not eaten.</summary>
    public void Grow(float length) => Lengthen(length / m_pScene.Params().scoreScale);

    /// <summary>Eats something that is worth exactly this to everybody.</summary>
    public void Eat(float length)
    {
        // Goes around AddScore, so that m_ScoreFactor has no say. With a scoreScale of 10, a
        // length of 50 adds 5 to queue and score.
        m_SlitherInfo.beanQueue += length / m_pScene.Params().scoreScale;
        Grow(length);
    }

    /// <summary>Answers whether the score hit its floor.</summary>
    public bool SubScore(float score)
    {
        float floor = m_pScene.Params().baseScore;
        m_SlitherInfo.score -= score;
        // Landing exactly on the floor counts too. With a floor of 10, taking 5 from 12 leaves 10
        // and answers true.
        bool atFloor = floor >= m_SlitherInfo.score;
        if (atFloor) m_SlitherInfo.score = floor;
        UpdateSize();
        for (int count = CalculatePointCount(); m_Points.Count > count; m_PointsDirty = true) m_Points.RemoveAt(m_Points.Count - 1);
        return atFloor;
    }

    void UpdateSize()
    {
        m_SlitherInfo.width = m_pScene.ScroreToWidth(m_SlitherInfo.score);
        m_SlitherInfo.length = m_pScene.ScoreToLength(m_SlitherInfo.score);
    }

    int CalculatePointCount() => m_pScene.PointCount(m_SlitherInfo.length);

    void UpdateBounds()
    {
        Vector2 min = m_Points[0], max = min;
        foreach (Vector2 point in PointData())
        {
            min = Vector2.Min(min, point);
            max = Vector2.Max(max, point);
        }
        m_AABB.Set(min, max);
        // The points are the middle line of the body, which reaches half a width further.
        m_AABB.Enlarge(Width() / 2);
    }

    public SlitherHeadInfo HeadInfo()
    {
        m_HeadInfo ??= new SlitherHeadInfo();
        // The same object is returned and refilled each time: whoever keeps it sees later values.
        if (!m_HeadInfoDirty) return m_HeadInfo;
        m_HeadInfo.id = ID();
        m_HeadInfo.speed = m_SlitherInfo.speed;
        m_HeadInfo.head = m_SlitherInfo.head;
        m_HeadInfo.length = m_SlitherInfo.length;
        m_HeadInfo.width = m_SlitherInfo.width;
        m_HeadInfoDirty = false;
        return m_HeadInfo;
    }

    public SlitherBodyInfo BodyInfo()
    {
        if (!m_BodyInfoDirty) return m_BodyInfo;
        m_BodyInfo.id = ID();
        // A copy, so that points handed out earlier don't move along with the snake.
        m_BodyInfo.points = [.. m_Points];
        m_BodyInfoDirty = false;
        return m_BodyInfo;
    }
}
