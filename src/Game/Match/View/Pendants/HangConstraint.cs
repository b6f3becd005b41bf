namespace Game;

/// <summary>A spring that draws one point of a rope to its place beside another, nearer to where the rope is tied.</summary>
public class HangConstraint
{
    const float c_Primary = 0.999f, Frame = 0.016667f;

    public HangMass mass1, mass2;

    /// <summary>1 for springs between neighbours; only those keep the rope from stretching.</summary>
    public float m_Weight;
    public float m_Length;

    /// <summary>Where the second rests, as the first sees it, on a rope of scale 1.</summary>
    public Vector2 localPos;
    public HangSimulation simulation;

    public HangConstraint(HangMass first, HangMass second, float weight, HangSimulation owner)
    {
        mass1 = first;
        mass2 = second;
        m_Weight = weight;
        simulation = owner;
        localPos = first.WorldToLocal(second.pos);
        m_Length = localPos.Length();
    }

    public void solve(float stiffness)
    {
        Vector2 missing = localPos * simulation.Scale - mass1.WorldToLocal(mass2.pos);
        mass2.applyForce(mass1.VectorLocalToWorld(missing) * (stiffness * m_Weight / simulation.Scale));
    }

    /// <param name="friction">The part of the speed that is left after a sixtieth of a second.</param>
    public void constraint(float friction, float dt)
    {
        if (m_Weight < c_Primary) return;
        Vector2 way = mass2.pos - mass1.pos;
        float length = way.Length(), longest = simulation.Scale * m_Length * simulation.m_ConstraintMaxLengthRatio;
        if (length > longest) (way, length) = (way * (longest / length), longest);
        mass2.vel *= MathF.Pow(friction, dt / Frame);
        mass2.pos = mass1.pos + way;
        // Two points in one place give no direction: it keeps its own.
        if (length > 0) mass2.up = way / length;
        mass2.right = MathUtility.Right(mass2.up);
    }
}
