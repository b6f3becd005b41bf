namespace Game;

/// <summary>How a snake moves as a whole: it lights up while it boosts, bursts from head to tail when it dies, and fades when it leaves the view.</summary>
public class SlitherMotion : Component
{
    /// <summary>The part of the body that bursts at a time.</summary>
    const float c_Bursting = 0.4f;

    /// <summary>Seconds until the full light of a boost, and back.</summary>
    public float m_GlowSeconds = 0.2f;

    /// <summary>The light without a boost.</summary>
    public float m_RestGlow;
    public float m_DieSeconds = 0.5f, m_ExitSeconds = 0.25f;

    SlitherBody m_Body;

    /// <summary>How much of the burst is over, from 0 to 1.</summary>
    float m_Burst;

    protected override void OnCreated() => m_Body = Owner.Get<SlitherBody>()!;

    /// <summary>Called in each frame.</summary>
    public void Show(bool boosting)
    {
        float step = Clock.Delta / m_GlowSeconds, wanted = m_Body.Dead ? 0 : boosting ? 1 : m_RestGlow;
        m_Body.m_GlowOpacity += Math.Clamp(wanted - m_Body.m_GlowOpacity, -step, step);
    }

    public void ExitView() => this.Animate(m_Body.m_Opacity, 0, m_ExitSeconds, opacity => m_Body.m_Opacity = opacity);

    public void Die()
    {
        Burst(m_Body.m_Head, 0);
        Burst(m_Body.m_Wings, 0);
        Burst(m_Body.m_Tail, 1);
        Burst(m_Body.m_TailPipe, 1);
        this.Animate(0, 1, m_DieSeconds, burst => m_Burst = burst).Ease(Ease.Linear);
    }

    /// <summary>How much is left to see of what hangs from the snake.</summary>
    public float Left => m_Body.Dead ? 1 - m_Burst : 1;

    /// <summary>How large a part of the body is, from the head at 0 to the tail at 1: it swells, then it is gone.</summary>
    public float SizeAt(float place)
    {
        const float Swelling = 0.3f, Swollen = 1.25f;
        float time = Math.Clamp((m_Burst * (1 + c_Bursting) - place) / c_Bursting, 0, 1);
        return time < Swelling ? float.Lerp(1, Swollen, time / Swelling) : Swollen * (1 - time) / (1 - Swelling);
    }

    void Burst(SceneObject? thing, float place)
    {
        if (thing == null) return;
        Vector3 scale = thing.Scale;
        this.Animate(0, 1, m_DieSeconds, _ => thing.Scale = scale * SizeAt(place));
    }
}
