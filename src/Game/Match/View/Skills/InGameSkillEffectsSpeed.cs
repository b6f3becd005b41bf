namespace Game;

/// <summary>On the HUD's item of the prop that speeds a snake up: the wind around that snake's head.</summary>
public class InGameSkillEffectsSpeed : Component
{
    public SceneObject m_Effect;

    SceneObject? m_EffInst;
    double m_RecoveryTime;

    public void SetEffect(uint slitherID, FlyBeanDevouredInfo info)
    {
        if (InGameScene.Inst?.FindSlither(slitherID)?.Body.m_Head is not { } head || Clock.RealTime >= info.endTime) return;
        m_RecoveryTime = info.endTime;
        // It goes with the head that it was last put on.
        if (!m_EffInst.Alive()) m_EffInst = m_Effect.Copy(head);
        m_EffInst.SetParent(head, keepWorldPlacement: false);
        m_EffInst.SetActive(true);
    }

    public void Reset()
    {
        if (m_EffInst.Alive()) m_EffInst.SetActive(false);
    }

    protected override void OnFrame()
    {
        if (Clock.RealTime >= m_RecoveryTime) Reset();
    }
}
