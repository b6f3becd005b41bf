using GameMessages;

namespace Game;

/// <summary>A bomb that lies in the arena: a ring shows its range and whose it is, a bar its fuse. The fuse burns on while the game is paused.</summary>
public class InGameBomb : InGameSkill
{
    public UIProgressBar? m_ProgressBar;
    public SceneObject? m_ExplodeEffect;

    /// <summary>Drawn one unit across: the range, and the larger one of a strengthened bomb.</summary>
    public SceneObject[] m_Particles = [], m_StrengParticles = [];

    public UIState<Side> m_RingItem, m_StrengRingItem;
    public AudioItem m_Audio;

    float m_BombTime, m_Across;
    double m_BombStartTime;
    bool m_BombStarted;

    public override void SetInfo(FlyBeanConfigInfo config, FlyBeanInfoExtra info) =>
        SetBombInfo(IsHarmless(info.fromID), RangeOf(config, info), info.duration / 100f);

    public void SetBombInfo(bool isPlayer, float range, float time)
    {
        m_Across = 2 * range * (Owner.Get<InGameStreng>() is { m_Scale: > 0 } strength ? strength.m_Scale : 1);
        foreach (SceneObject part in m_Particles) part.Scale = new Vector3(2 * range);
        foreach (SceneObject part in m_StrengParticles) part.Scale = new Vector3(m_Across);
        m_RingItem.State = m_StrengRingItem.State = isPlayer ? Side.Own : Side.Foe;
        (m_BombStartTime, m_BombTime, m_BombStarted) = (Clock.RealTime, time, true);
    }

    protected override void OnFrame()
    {
        if (!m_BombStarted) return;
        float remaining = Math.Max(m_BombTime - (float)(Clock.RealTime - m_BombStartTime), 0);
        m_ProgressBar?.SetProgress(remaining, m_BombTime, "");
        if (remaining > 0) return;
        m_BombStarted = false;
        if (m_ExplodeEffect == null) return;
        SceneObject blast = PoolSpawner.Spawn(m_ExplodeEffect);
        (blast.Position, blast.Scale) = (Owner.Position, new Vector3(m_Across));
        SoundManager.PlayOnce(m_Audio);
    }

    public void OnDeSpawn() => m_BombStarted = false;
}
