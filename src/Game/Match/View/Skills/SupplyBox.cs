using GameMessages;

namespace Game;

/// <summary>A supply box in the arena. A ring fills as it is opened, and from near by its ground tells whether the own side is at it.</summary>
public class SupplyBox : Component
{
    const float distance = 3;
    const int c_Neutral = 0, c_OwnSide = 1, c_Foe = 2;

    public Image m_Progress;
    public UIStateItem m_BgState;

    FlyBean? m_FlyBean;

    /// <summary>From 0 to 100.</summary>
    float m_LastProgress;

    protected override void OnCreated() => (m_FlyBean, m_Progress.FillAmount) = (Owner.Get<FlyBean>(), 0);

    protected override void OnLateFrame()
    {
        if (PlayerController.Inst?.Slither is not { HeadInfo: { } own } snake || PlayerCamera.Inst == null) return;
        float progress = 0;
        if (m_FlyBean?.beanInfo is FlyBeanInfoExtra box)
        {
            bool told = box.fromID != 0 && Vector2.Distance(own.head, Owner.Position.AsVector2()) < distance;
            m_BgState.State = !told ? c_Neutral : box.fromID == snake.ID || GameRuntimeMP.IsTeamMate(box.fromID) ? c_OwnSide : c_Foe;
            progress = box.duration;
        }
        m_LastProgress = Math.Abs(m_LastProgress - progress) > .01f ? m_LastProgress + (progress - m_LastProgress) / 10 : progress;
        m_Progress.FillAmount = Math.Clamp(m_LastProgress / 100, 0, 1);
    }

    public void OnDeSpawn() => (m_LastProgress, m_BgState.m_Initialized) = (0, false);
}
