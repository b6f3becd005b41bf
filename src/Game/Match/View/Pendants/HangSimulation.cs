namespace Game;

/// <summary>The rope of a pendant: it trails behind the head and swings as the snake turns. In previews it sways by a clock instead.</summary>
public class HangSimulation : Component
{
    [Serializable]
    public class PreviewParams
    {
        public bool m_PreviewMode;

        /// <summary>Swings each second, start, radians for each unit along the rope, and width.</summary>
        public float m_SwingPeriod = 1, m_SwingPhase = 1, m_CurveFrequency = 1, m_SwingScale = 1;
        public float m_HandleSwingPeriod = 1, m_HandleSwingScale = 1, m_HandleSwingPhase = 1;

        /// <summary>How wide each part swings, from where the rope is tied at 0 to its end at 1.</summary>
        public Curve m_SwingMagnitude = new((0, 0), (1, 1));
        [NonSerialized] public bool m_IsBodyUpward;
    }

    public int m_NumOfMasses = 6;

    /// <summary>Of each point, and between two of them on a rope of scale 1.</summary>
    public float m_Mass = 0.01f, m_IntervalLength = 0.1f;

    /// <summary>How much the springs count that keep the rope from folding.</summary>
    public float m_SecondaryWeight = 0.8f;
    public float m_ConstraintMaxLengthRatio = 2;

    /// <summary>By the speed of the head: how stiff the rope is, and what part of its speed is left after a sixtieth of a second.</summary>
    public Curve m_ConstraintFactor = new((0, 1.2f), (6, 2.4f)), m_ConstraintFriction = new((0, 0.9f), (6, 0.86f));
    public PreviewParams m_PreviewParams = new();

    /// <summary>What it is tied to.</summary>
    [NonSerialized] public SceneObject? Anchor;

    /// <summary>How far above it.</summary>
    [NonSerialized] public float AnchorLift;

    /// <summary>How long it is; 0 until the owner has said it.</summary>
    [NonSerialized] public float Scale;
    [NonSerialized] public float PreviewTime;

    /// <summary>The snake died: the rope lies as it is.</summary>
    [NonSerialized] public bool Stopped;

    readonly List<HangMass> m_Masses = new(12);
    readonly List<HangConstraint> m_Constraints = new(24);
    Vector2 m_LastAnchorPosition;
    float m_AnchorSpeed;

    /// <summary>From where it is tied to its end; none before it hangs.</summary>
    public List<HangMass> Masses => m_Masses;
    public List<HangConstraint> Constraints => m_Constraints;
    public float AnchorSpeed => m_AnchorSpeed;

    protected override void OnLateFrame()
    {
        if (!Initialize()) return;
        if (m_PreviewParams.m_PreviewMode) Sway();
        else if (!Stopped && Clock.Delta > 0) Swing();
    }

    /// <summary>Answers whether there is a rope: it takes something to hang from, and a scale.</summary>
    public bool Initialize()
    {
        if (m_Masses.Count > 0) return true;
        if (Scale == 0 || !Anchor.Alive()) return false;
        (Vector2 at, Vector2 back) = Tied();
        for (int i = 0; i < m_NumOfMasses; i++)
            m_Masses.Add(new HangMass { m = m_Mass, pos = at + i * m_IntervalLength * back, up = back, right = MathUtility.Right(back) });
        for (int i = 1; i < m_NumOfMasses; i++) m_Constraints.Add(new HangConstraint(m_Masses[i - 1], m_Masses[i], 1, this));
        for (int i = 2; i < m_NumOfMasses; i++) m_Constraints.Add(new HangConstraint(m_Masses[i - 2], m_Masses[i], m_SecondaryWeight, this));
        return m_Masses.Count > 0;
    }

    void Swing()
    {
        HangMass first = m_Masses[0];
        (first.pos, first.up) = Tied();
        (first.right, first.vel) = (MathUtility.Right(first.up), Vector2.Zero);
        if (m_LastAnchorPosition != Vector2.Zero) m_AnchorSpeed = Vector2.Distance(first.pos, m_LastAnchorPosition) / Clock.Delta;
        m_LastAnchorPosition = first.pos;
        iterate(Clock.Delta);
    }

    void iterate(float dt)
    {
        float stiffness = m_ConstraintFactor.Evaluate(m_AnchorSpeed), friction = m_ConstraintFriction.Evaluate(m_AnchorSpeed);
        foreach (HangMass mass in m_Masses) mass.init();
        foreach (HangConstraint spring in m_Constraints) spring.solve(stiffness);
        foreach (HangMass mass in m_Masses) mass.simulate(dt);
        foreach (HangConstraint spring in m_Constraints) spring.constraint(friction, dt);
    }

    void Sway()
    {
        const float Turn = 6.28f;
        PreviewParams sway = m_PreviewParams;
        float side = sway.m_IsBodyUpward ? -1 : 1, interval = m_IntervalLength * Scale;
        HangMass first = m_Masses[0], last = m_Masses[^1];
        (first.pos, first.up, first.right) = (Tied().At, Vector2.UnitY, Vector2.UnitX);
        for (int i = 1; i < m_Masses.Count; i++)
        {
            float swing = MathF.Sin(sway.m_SwingPhase + interval * i * sway.m_CurveFrequency + PreviewTime * sway.m_SwingPeriod * Turn);
            m_Masses[i].pos = first.pos + new Vector2(swing * sway.m_SwingMagnitude.Evaluate((float)i / m_Masses.Count) * sway.m_SwingScale,
                side * interval * i);
            m_Masses[i].up = m_Masses[i].pos - m_Masses[i - 1].pos;
            m_Masses[i].right = MathUtility.Right(m_Masses[i].up);
        }
        (float sin, float cos) = MathF.SinCos(sway.m_HandleSwingScale * MathF.Sin(sway.m_HandleSwingPhase + PreviewTime * sway.m_HandleSwingPeriod * Turn));
        last.up = side * new Vector2(sin, cos);
    }

    /// <summary>Where the rope is tied, and the direction that lies behind, as the snake sees it that carries both the rope and the anchor.</summary>
    (Vector2 At, Vector2 Back) Tied() =>
        (Anchor!.LocalPosition.AsVector2() + new Vector2(0, AnchorLift), MathUtility.RotateVector2(-Vector2.UnitY, Anchor.Rotation));
}
