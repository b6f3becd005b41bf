namespace Game;

/// <summary>A light that flies into a snake's head. It comes from a pool, and goes back when its trail has faded.</summary>
public class Skill1_trail : Component
{
    const float c_Arrived = .1f, c_Fading = 1;

    public SceneObject m_Glow;
    public Particles m_Trail;

    /// <summary>Units a second, drawn anew for each step between these two.</summary>
    public Vector2 m_Speed = new(10);

    SlitherBody? m_Target;
    Curve m_DevouredSpeed = new((0, 1));
    Action<Skill1_trail, bool>? m_Ended;
    double devouredTime;

    /// <summary>The length that it carries.</summary>
    public int ValueNum { get; set; }

    /// <param name="speed">A factor by the flight's seconds, up to 1.</param>
    /// <param name="ended">Called once, with whether it has arrived.</param>
    public void Fly(Vector3 from, SlitherBody target, Curve speed, Action<Skill1_trail, bool> ended)
    {
        Owner.Position = from;
        m_Target = target;
        m_DevouredSpeed = speed;
        m_Ended = ended;
        devouredTime = Clock.Time;
        m_Glow.SetActive(true);
    }

    /// <summary>Ends the flight where it is.</summary>
    public void Recall()
    {
        End(arrived: false);
        PoolSpawner.DeSpawn(Owner);
    }

    protected override void OnLateFrame()
    {
        if (m_Ended == null) return;
        if (m_Target.IfAlive() is not { Dead: false, m_Head: { } head })
        {
            Recall();
            return;
        }
        Vector3 way = head.Position - Owner.Position;
        float step = float.Lerp(m_Speed.X, m_Speed.Y,
            Chance.Source.NextSingle()) * Clock.Delta * m_DevouredSpeed.Evaluate((float)Math.Min(Clock.Time - devouredTime, 1));
        // The head moves on, so a light that has caught up with it is there.
        if (way.Length() > step + c_Arrived)
        {
            Owner.Position += Vector3.Normalize(way) * step;
            return;
        }
        Owner.Position = head.Position;
        m_Glow.SetActive(false);
        m_Trail.Stop();
        End(arrived: true);
        this.After(c_Fading, Recall);
    }

    void End(bool arrived)
    {
        Action<Skill1_trail, bool>? ended = m_Ended;
        (m_Ended, m_Target) = (null, null);
        ended?.Invoke(this, arrived);
    }
}
