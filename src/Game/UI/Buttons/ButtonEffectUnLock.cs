/*
 * Decides whether a button shows its lock, and plays the opening once the requirement is exactly
 * met. SetUnlockLevel and SetUnlockGrade feed SetUnlock, which arms m_TriggerPlay on the first
 * exact match unless the player has seen it. The lock then stays up until TryTriggerPlay starts
 * the sequence that ends in FinishAnimate.
 */
namespace Game;

/// <summary>A button under a lock that fades when it opens. The <see cref="UIStateItem"/> beside it has a <see cref="Look"/> for each.</summary>
public class ButtonEffectUnLock : UnlockEffect
{
    public enum Look { Open, Lock }

    /// <summary>Covers the button; its first text says what opens it.</summary>
    public CanvasGroup m_LockRoot;
    public SceneObject m_LockImage;
    public float m_FadeDelay = 1.58f;
    public float m_FadeDuration = .25f;
    public float m_FinishDelay = 3;
    public bool m_PlayAnimation = true;

    bool m_Animating;
    UIState<Look>? m_Look;

    /// <summary>
    /// A negative myLevel stands for the local player's own level.
    /// </summary>
    public void SetUnlockLevel(int level, int myLevel = -1) =>
        SetUnlock(level, myLevel < 0 ? MyLevel : myLevel, StringUtility.Format(Localization.UnlockLevelFormat, level));

    public void SetUnlockGrade(int grade, int myGrade = -1) =>
        SetUnlock(grade, myGrade < 0 ? MyGrade : myGrade, StringUtility.Format(Localization.UnlockGradeFormat, LocalResources.GetGradeInfo(grade).Name));

    /// <summary>True when there was an unlocking to show.</summary>
    public bool TryTriggerPlay()
    {
        if (!m_TriggerPlay) return false;
        m_TriggerPlay = false;
        m_Animating = true;
        if (m_PlayAnimation) this.After(m_ShowDelay, StartAnimate);
        else FinishAnimate();
        return true;
    }

    public void Intialize()
    {
        m_Initialized = true;
        m_Animating = false;
        m_TriggerPlay = !WasSeen;
    }

    public void StartAnimate()
    {
        m_EffectFxInst = m_EffectFX?.Copy(m_LockRoot.Owner);
        m_LockImage.SetActive(false);
        // With the default values the fade runs from 1.58 to 1.83 seconds, and the look changes at
        // 3, when the lock is already invisible.
        m_LockRoot.FadeTo(0, m_FadeDuration).Delay(m_FadeDelay);
        this.After(m_FinishDelay, FinishAnimate);
        MarkSeen();
    }

    public void FinishAnimate()
    {
        ShowLock(false);
        m_Animating = false;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        this.Cancel(StartAnimate);
        // Left set, this flag would make SetUnlock ignore later calls.
        m_Animating = false;
    }

    void SetUnlock(int needed, int mine, string condition)
    {
        // A refresh during the animation would switch the look under it.
        if (m_Animating) return;
        if (needed == mine && !m_Initialized) Intialize();
        // For a needed level of 10, 9 is locked, 11 is open, and 10 is locked only while the
        // effect is still armed.
        bool locked = mine < needed || mine == needed && m_TriggerPlay;
        ShowLock(locked);
        if (locked) m_LockRoot.Owner.GetBelow<Text>(inactiveToo: true)?.Value = condition;
    }

    void ShowLock(bool locked) => (m_Look ??= Owner.Get<UIStateItem>()?.By<Look>())?.State = locked ? Look.Lock : Look.Open;
}
