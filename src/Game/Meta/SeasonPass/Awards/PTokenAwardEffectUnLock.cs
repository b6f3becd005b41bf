namespace Game;

/// <summary>The lock on a paid award. It springs open the first time that a player with the pass sees it in a season.</summary>
public class PTokenAwardEffectUnLock : Component
{
    public float m_ShowDelay = 1, m_FinishDelay = 3;
    public SceneObject m_LockImage;
    public Animator m_EffectFX;

    public void TryTriggerPlay()
    {
        if (!Running) return;
        UIScope scope = this.RenewScope();
        bool locked = !SeasonMark.AwardsUnlocked.IsSet;
        m_LockImage.SetActive(locked);
        m_EffectFX.Owner.SetActive(false);
        if (locked && LocalPlayerDatabase.HasPass) scope.After(m_ShowDelay, StartAnimate);
    }

    public void StartAnimate()
    {
        m_LockImage.SetActive(false);
        m_EffectFX.Owner.SetActive(true);
        m_EffectFX.Play("Unlock");
        this.RenewScope().After(m_FinishDelay, FinishAnimate);
        SeasonMark.AwardsUnlocked.Set();
    }

    public void FinishAnimate() => m_EffectFX.Owner.SetActive(false);

    /// <summary>Also when the player comes back from a page that covered it meanwhile.</summary>
    protected override void OnEnabled() => TryTriggerPlay();
}
