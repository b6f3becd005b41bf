using System.Numerics;

namespace Engine;

/// <summary>
/// A particle system: small pictures that shower whenever its object appears. Lengths and speeds are in the units of its surroundings:
/// canvas units in a canvas, else scene units. Where two numbers are given, each picture takes its own between them.
/// </summary>
public sealed class Particles : Graphic, IPictured
{
    struct Particle
    {
        public Vector2 At, Speed;
        public float Age, Life, Size, Turn, Spin;
    }

    const int c_Most = 1000;

    public Sprite? Sprite { get; set => Set(ref field, value); }

    /// <summary>Each goes from the graphic's colour to this one, and fades out at the end.</summary>
    public Color EndColor { get; set => Set(ref field, value); } = Color.White.WithAlpha(0);
    public bool Additive { get; set => Set(ref field, value); }

    /// <summary>How many come at once at the start, and how many in each second after it.</summary>
    public int Burst;
    public float Rate;

    /// <summary>How long they keep coming; a loop begins again then, with its burst.</summary>
    public float Seconds = 1;
    public bool Loop;
    public float Delay;

    public Vector2 Life = Vector2.One;

    /// <summary>They start somewhere in an ellipse of this size.</summary>
    public Vector2 Area;
    public Vector2 Speed;

    /// <summary>Degrees: where they fly, counted from the right, and how far from it to both sides.</summary>
    public float Direction = 90, Spread = 180;
    public Vector2 Gravity;

    /// <summary>The part of its speed that one loses in a second.</summary>
    public float Drag;

    /// <summary>Parts of the sprite's own size, at the start; then what they grow or shrink to.</summary>
    public Vector2 Scale = Vector2.One;
    public float EndScale = 1;

    /// <summary>Degrees a second.</summary>
    public Vector2 Spin;

    public bool RealTime;

    /// <summary>Counts in scene units in a canvas too, as a part of something that stands there enlarged.</summary>
    public bool SceneUnits;

    Particle[] m_Particles = new Particle[16];
    int m_Count;
    float m_Time, m_Due;
    bool m_Emitting;

    /// <summary>How many are to be seen.</summary>
    public int Count => m_Count;

    /// <summary>More may come, or some are still to be seen.</summary>
    public bool Playing => m_Emitting || m_Count > 0;

    public void Play()
    {
        (m_Emitting, m_Time, m_Due) = (true, -Delay, 0);
        if (Delay <= 0) Emit(Burst);
    }

    /// <summary>No more come; those that are there go on, unless they are cleared away.</summary>
    public void Stop(bool clear = false)
    {
        m_Emitting = false;
        if (!clear) return;
        m_Count = 0;
        Changed();
    }

    public void Restart()
    {
        Stop(clear: true);
        Play();
    }

    void Emit(int count)
    {
        count = Math.Min(count, c_Most - m_Count);
        if (m_Count + count > m_Particles.Length) Array.Resize(ref m_Particles, Math.Max(m_Particles.Length * 2, m_Count + count));
        for (int i = 0; i < count; i++) m_Particles[m_Count++] = New();
        Changed();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Restart();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Stop(clear: true);
    }

    protected override void OnFrame()
    {
        if (!Playing) return;
        float seconds = RealTime ? Clock.RealDelta : Clock.Delta;
        for (int i = m_Count - 1; i >= 0; i--)
            if (!Move(ref m_Particles[i], seconds)) m_Particles[i] = m_Particles[--m_Count];
        if (m_Emitting) Continue(seconds);
        Changed();
    }

    void Continue(float seconds)
    {
        bool waited = m_Time < 0;
        m_Time += seconds;
        if (m_Time < 0) return;
        if (waited) Emit(Burst);
        m_Due += Rate * seconds;
        Emit((int)m_Due);
        m_Due -= (int)m_Due;
        if (m_Time < Seconds) return;
        m_Emitting = Loop;
        m_Time = 0;
        if (Loop) Emit(Burst);
    }

    bool Move(ref Particle particle, float seconds)
    {
        particle.Age += seconds;
        particle.Speed += Gravity * seconds;
        particle.Speed *= Math.Max(0, 1 - Drag * seconds);
        particle.At += particle.Speed * seconds;
        particle.Turn += particle.Spin * seconds;
        return particle.Age < particle.Life;
    }

    Particle New()
    {
        var (sin, cos) = MathF.SinCos(Chance.Source.NextSingle() * MathF.Tau);
        var (flySin, flyCos) = MathF.SinCos((Direction + Spread * (Chance.Source.NextSingle() * 2 - 1)) * MathF.PI / 180);
        return new Particle
        {
            At = new Vector2(cos, sin) * Area / 2 * MathF.Sqrt(Chance.Source.NextSingle()),
            Speed = new Vector2(flyCos, flySin) * Between(Speed),
            Life = Math.Max(Between(Life), .01f),
            Size = Between(Scale),
            Spin = Between(Spin) * MathF.PI / 180,
        };
    }

    static float Between(Vector2 range) => float.Lerp(range.X, range.Y, Chance.Source.NextSingle());

    protected internal override void Build(MeshBuilder mesh)
    {
        if (Sprite is not { } sprite || m_Count == 0) return;
        float unit = SceneUnits || Canvas.Of(Owner) == null ? Sprite.PerSceneUnit : 1;
        Vector2 half = sprite.Size / 2 / unit;
        // All from one picture, so that they are drawn at once.
        (Vector2 uvMin, Vector2 uvMax) = SpriteMesh.Use(mesh, sprite, Math.Max(Scale.X, Scale.Y) * Math.Max(1, EndScale) / unit);
        Color color = Tinted;
        foreach (ref readonly Particle particle in m_Particles.AsSpan(0, m_Count))
        {
            float age = particle.Age / particle.Life;
            int first = mesh.VertexCount;
            Vector2 size = half * (particle.Size * float.Lerp(1, EndScale, age));
            mesh.Quad(-size, size, uvMin, uvMax, Vertex.Pack(Color.Lerp(color, EndColor, age * age), Additive));
            mesh.Place(first, particle.At, particle.Turn);
        }
    }
}
