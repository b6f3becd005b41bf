/*
 * Decides where a computer-steered snake wants to go and whether it speeds up, then hands over to
 * the base class to move it. On each step the current strategy proposes a direction, a Goal may
 * replace it, avoidance and smoothing correct it, and the result becomes the snake's command. The
 * strategy persists between steps: eating leads to attacking by chance, being stuck leads to
 * desperation, and getting away leads back to eating. Targets, timers and the spot watched for
 * circling are kept in fields, so a decision lasts over many steps.
 */
namespace Zavur_Uraz;

/// <summary>A snake with an AI that can be switched on: it eats, hunts and gets away from where it is stuck.</summary>
public sealed partial class Slither : SlitherBase
{
    public enum Strategy { Attacking, Eatting, Desperated }

    const float FOLLOW_FACTOR = 1;
    const float BEAN_MIN_DISTFACTOR = 2;
    const float AI_VIEW_ASPECT = 2;
    const int AVOID_ITERATION = 3;
    const float BEAN_POS_REACH_DIST2 = 1;
    const float CIRCLING_DIST2 = 2.25f;
    const float CIRCLING_TIME = 5;
    /// <summary>
    /// A squared distance like CIRCLING_DIST2, but larger: at normal width, pace 1 and factor 1, a
    /// snake counts as stuck within 1.5 of a spot and must get about 2.37 away from it to calm
    /// down.
    /// </summary>
    const float c_DesperateDistance2 = 2.5f * CIRCLING_DIST2;
    /// <summary>
    /// Applied to squared distance, so beans left by a snake attract from about 3.2 times as far:
    /// one at distance 10 costs 10, an ordinary one at distance 4 costs 16.
    /// </summary>
    const float c_DeadBeanCost = 0.1f;
    const float c_NormalWidth = 0.32f;

    /// <summary>
    /// With intervals that start at 0, this lets the first thought, wander and acceleration draw
    /// happen at once.
    /// </summary>
    float m_LastThinkTime = -10;
    float m_LastWanderTime = -10;
    float m_LastAccelarateTime = -10;
    float m_ThinkInterval;
    float m_WanderInterval;
    float m_AccelarateInterval;
    float m_CirclingCheckTime;
    bool m_CirclingChecking;
    /// <summary>
    /// Id of the snake being hunted, 0 for none. An id and not a reference, so that a lookup shows
    /// when the victim is gone.
    /// </summary>
    uint m_LastAttackTarget;
    Strategy m_Strategy = Strategy.Eatting;
    Vector2 m_SmoothTargetDirection;
    Vector2 m_AHeadPos;
    /// <summary>
    /// The bean position being headed for; the zero vector means that there is none and a search is
    /// due.
    /// </summary>
    Vector2 m_LastBeanPos;
    Vector2 m_CirclingCheckPosition;
    float m_AvoidRadiusRT;
    bool m_Enable;
    InnerAIParams m_AIParams = new();
    readonly FixedSpatialItemContainer<Bean>.DefaultFilter mFilter = new();

    public void EnableAI(bool enable) => m_Enable = enable;
    public bool IsEnableAI() => m_Enable;
    public InnerAIParams GetAIParams() => m_AIParams;

    /// <summary>Gives the snake a personality and its will; none takes its will away.</summary>
    public void SetAIParams(InnerAIParams? aiParams)
    {
        // Null keeps the old parameters but resets the score factor to 1. EnableAI, by contrast,
        // switches only the will and leaves both alone.
        if (aiParams != null) m_AIParams = aiParams;
        m_ScoreFactor = aiParams?.eatBeanFactor ?? 1;
        m_Enable = aiParams != null;
    }

    /// <summary>
    /// Hides the base method instead of overriding it, so the AI runs only when the call is made
    /// through a Slither, as the scene's list does.
    /// </summary>
    public new void Update(float time, float deltaTime)
    {
        if (m_Enable)
        {
            // Starts from the standing command, so a strategy that leaves these untouched, such as
            // a wander between two draws, carries on as before.
            Vector2 dir = m_TargetDirection;
            bool accelarate = Accelarating();
            ExecuteStrategy(time, ref dir, ref accelarate);
            // Replaces only the direction. The strategy has still run, so its timers, its state
            // and its choice of acceleration hold.
            if (Goal is { } goal) dir = Normalize(goal - Position());
            Avoidance(ref dir);
            SmoothSteering(ref dir);
            SetSlitherCmd(dir, accelarate);
        }
        base.Update(time, deltaTime);
    }

    void ExecuteStrategy(float time, ref Vector2 dir, ref bool accelarate)
    {
        switch (m_Strategy)
        {
            case Strategy.Attacking:
                Attack(ref dir, ref accelarate);
                // Comes after Attack so that being stuck overrides whatever strategy Attack has
                // just chosen.
                if (CirclingCheck(time, CIRCLING_DIST2)) m_Strategy = Strategy.Desperated;
                break;
            case Strategy.Desperated:
                if (CirclingCheck(time, c_DesperateDistance2))
                {
                    Wander(time, ref dir);
                    accelarate = false;
                }
                else m_Strategy = Strategy.Eatting;
                break;
            default:
                if (FindBeanTarget(out Vector2 bean, false)) Follow(bean, ref dir);
                else Wander(time, ref dir);
                float mood = uniform_random(0, 1);
                // CanChangeStrategy comes first and uses up the think interval even if a later
                // test fails, so there is one chance to attack per interval and not one per step.
                if (CanChangeStrategy(time) && CanKill() && mood < m_AIParams.agressive) m_Strategy = Strategy.Attacking;
                if (CirclingCheck(time, CIRCLING_DIST2)) m_Strategy = Strategy.Desperated;
                DoAccelarate(time, ref accelarate);
                break;
        }
    }

    void Attack(ref Vector2 dir, ref bool accelarate)
    {
        // Remains of dead snakes come before a living victim. A bean already chosen while eating
        // also passes, whatever its kind, and is finished first.
        if (FindBeanTarget(out Vector2 target, true))
        {
            Follow(target, ref dir);
        }
        else if (m_LastAttackTarget != 0 && m_pScene.FindSlither(m_LastAttackTarget) == null)
        {
            m_LastAttackTarget = 0;
            m_Strategy = Strategy.Eatting;
        }
        else if (CanKill() && FindAttackTarget(out target))
        {
            accelarate = true;
            Follow(target, ref dir);
        }
        else m_Strategy = Strategy.Eatting;
    }

    /// <summary>The best bean in sight. It stays the target until the head is there, whoever eats it meanwhile.</summary>
    bool FindBeanTarget(out Vector2 target, bool fromSlitherOnly)
    {
        target = m_LastBeanPos;
        if (m_AIParams.findBeanDist < 0.0001f) return false;
        InnerSceneParams p = m_pScene.Params();
        if (!IsZero(m_LastBeanPos))
        {
            // A bean within the turning circle is never reached: a fast snake would turn around it for ever.
            float reach = p.pace > 1 ? p.pace * Speed().Length() / p.linearSpeedNormal : 1;
            if ((m_LastBeanPos - Position()).LengthSquared() >= BEAN_POS_REACH_DIST2 * reach * reach) return true;
            // On arrival the target is dropped and this step reports no bean; the next call
            // searches anew.
            m_LastBeanPos = Vector2.Zero;
            return false;
        }

        Vector2 sight = new(m_pScene.WidthToView(Width()) * m_AIParams.findBeanDist);
        // Beans too close to turn to are left out. With width 0.5, pace 1 and normal speed the
        // limit is 1; it grows with each of the three.
        float nearest = BEAN_MIN_DISTFACTOR * p.pace * Width() * Speed().Length() / p.linearSpeedNormal;
        float best = float.MaxValue;
        foreach (Bean bean in m_pScene.Beans().FindInRange(Position() - sight, Position() + sight, mFilter))
        {
            // Ordinary beans below the initial minimum value aren't worth the way; those from
            // snakes count at any value.
            if (!bean.fromSlither && (fromSlitherOnly || bean.valReal < p.initialBeanMin)) continue;
            float distance2 = (bean.position - Position()).LengthSquared();
            if (distance2 <= nearest * nearest) continue;
            float cost = bean.fromSlither ? distance2 * c_DeadBeanCost : distance2;
            if (cost >= best) continue;
            best = cost;
            m_LastBeanPos = bean.position;
        }
        target = m_LastBeanPos;
        return best < float.MaxValue;
    }

    /// <summary>A point ahead of a victim's head, so that the hunter cuts across its way. The best scorer in reach is the victim, and stays so.</summary>
    bool FindAttackTarget(out Vector2 target)
    {
        float reach = AI_VIEW_ASPECT * m_pScene.WidthToView(Width());
        Slither? victim = m_LastAttackTarget == 0 ? null : m_pScene.FindSlither(m_LastAttackTarget);
        // The last victim is kept while it lives and is in reach, even if a better scorer turns
        // up. Out of reach, it gives way only if the search finds another.
        if (victim == null || (victim.Position() - Position()).LengthSquared() >= reach * reach)
        {
            float best = 0;
            foreach (Slither other in m_pScene.SlithersInSquare(Position(), reach))
            {
                if (!IsFoe(other) || other.Immune || other.Score() <= best) continue;
                best = other.Score();
                victim = other;
            }
        }
        m_LastAttackTarget = victim?.ID() ?? 0;
        // With width 0.5 and aHeadDist 4, the aim is 2 units ahead of the victim's head.
        target = victim == null ? Vector2.Zero : victim.Position() + victim.Direction() * (victim.Width() * m_AIParams.aHeadDist);
        return victim != null;
    }

    /// <summary>
    /// Adds two directions of equal weight, so a unit wish turns halfway to the target per step:
    /// heading east with the target due north gives northeast.
    /// </summary>
    void Follow(Vector2 target, ref Vector2 dir) => dir = Normalize(dir + FOLLOW_FACTOR * Normalize(target - Position()));

    void Wander(float time, ref Vector2 dir)
    {
        if (time - m_LastWanderTime < m_WanderInterval) return;
        dir = random_on_unitcircle();
        m_WanderInterval = uniform_random(m_AIParams.minWanderInterval, m_AIParams.maxWanderInterval);
        m_LastWanderTime = time;
    }

    /// <summary>
    /// Not a plain question: a true answer restarts the timer with a new random interval.
    /// </summary>
    bool CanChangeStrategy(float time)
    {
        if (time - m_LastThinkTime < m_ThinkInterval) return false;
        m_ThinkInterval = uniform_random(m_AIParams.minThinkInterval, m_AIParams.maxThinkInterval);
        m_LastThinkTime = time;
        return true;
    }

    bool CanAccelarte() => Score() > m_pScene.Params().aiAccelarateMinScore;
    bool CanKill() => CanAccelarte() && Score() > m_pScene.Params().aiKillMinScore;

    void DoAccelarate(float time, ref bool accelarate)
    {
        // Between draws the flag stays as it was, so the burst of an attack can last into eating
        // until the next draw.
        if (time - m_LastAccelarateTime < m_AccelarateInterval) return;
        m_AccelarateInterval = uniform_random(1, 6);
        m_LastAccelarateTime = time;
        accelarate = CanAccelarte() && uniform_random(0, 1) < m_AIParams.agile;
    }

    /// <summary>Whether the snake has been near one spot for too long; it stays so until the snake gets away.</summary>
    bool CirclingCheck(float time, float dist)
    {
        if (!m_CirclingChecking)
        {
            m_CirclingChecking = true;
            m_CirclingCheckPosition = Position();
            m_CirclingCheckTime = time;
            return false;
        }
        float pace = m_pScene.Params().pace;
        // Wide and fast snakes need more room to turn: pace 2, width 0.64, dist 2.25 and factor 1
        // give 18, a circle of about 4.2 units.
        float area = pace * pace * Width() / c_NormalWidth * dist * m_AIParams.desperateFactor;
        m_CirclingChecking = (Position() - m_CirclingCheckPosition).LengthSquared() <= area;
        return m_CirclingChecking && time - m_CirclingCheckTime > CIRCLING_TIME;
    }
}
