/*
 * Sizes a pool, marks whose it is and runs its sounds. SetInfo works out the values for
 * SetVenomInfo, which starts the time; OnFrame then plays the sounds when the bean's id is a new
 * one and calls Stop when the time is up, as OnDisabled does.
 */
using GameMessages;

namespace Game;

/// <summary>A pool of venom, as large as its thrower's skill is strong. It bubbles for as long as it lasts.</summary>
public class InGameVenom : InGameSkill
{
    const float c_Fade = .1f;

    /// <summary>Drawn one unit across.</summary>
    public List<SceneObject> m_Particles = [];

    public UIState<Side> m_RingItem;
    public AudioItem m_AudioBegin, m_AudioContinued;

    float m_Time;
    double m_StartTime;
    bool m_Started, m_Bubbling;
    uint m_FlyBeanId;

    /// <summary>
    /// A duration of 250 lasts 2.5 seconds.
    /// </summary>
    public override void SetInfo(FlyBeanConfigInfo config, FlyBeanInfoExtra info) =>
        SetVenomInfo(IsHarmless(info.fromID), RangeOf(config, info), info.duration / 100f);

    public void SetVenomInfo(bool isPlayer, float range, float time)
    {
        (m_Started, m_StartTime, m_Time) = (true, Clock.RealTime, time);
        foreach (SceneObject part in m_Particles) part.Scale = new Vector3(2 * range);
        m_RingItem.State = isPlayer ? Side.Own : Side.Foe;
    }

    protected override void OnFrame()
    {
        if (!m_Started) return;
        if (Clock.RealTime - m_StartTime >= m_Time) Stop();
        else if (Owner.Get<FlyBean>()?.beanInfo is { } bean && bean.id != m_FlyBeanId)
        {
            m_FlyBeanId = bean.id;
            SoundManager.PlayOnce(m_AudioBegin);
            // Null means that no loop began, so Stop has none to end.
            m_Bubbling = SoundManager.PlayLoop(m_AudioContinued, m_Time) != null;
        }
    }

    protected override void OnDisabled() => Stop();

    /// <summary>
    /// Can come twice, at the end of the time and on disabling; m_Bubbling lets only the first end
    /// the loop.
    /// </summary>
    void Stop()
    {
        if (m_Bubbling) SoundManager.StopLoop(m_AudioContinued, c_Fade);
        m_Started = m_Bubbling = false;
    }
}
