/*
 * Prepares a locked button's slot and plays its opening once. SetUnlock hides the button and sets
 * m_TriggerPlay, TryTriggerPlay uses up that flag and schedules StartAnimate, and OnDisabled sets
 * it again if the start was still pending.
 */
namespace Game;

/// <summary>The slot of a button that is absent until it opens. Then the slot widens and the button drops in.</summary>
[Unused("A general part that no template needs so far.")]
public class ButtonEffectAppearAndDrop : UnlockEffect
{
    public SceneObject m_Root;
    public float m_TweenDuration = .7f;
    public float m_DropStartPosY = 200;
    public Vector3 m_EffectOffset;

    float m_PreferedWidth;
    CanvasGroup m_Alpha;
    LayoutElement m_LayoutElement;

    public void SetUnlockLevel(int level) => SetUnlock(level, MyLevel);
    public void SetUnlockGrade(int grade) => SetUnlock(grade, MyGrade);

    public void TryTriggerPlay()
    {
        if (!m_TriggerPlay) return;
        m_TriggerPlay = false;
        this.After(m_ShowDelay, StartAnimate);
    }

    public void Intialize()
    {
        m_Alpha = m_Root.GetOrAdd<CanvasGroup>();
        m_LayoutElement = Owner.GetOrAdd<LayoutElement>();
        // Must be read before SetUnlock sets the width to 0, since StartAnimate widens the slot
        // back to this value; a negative preferred width falls back to the object's size.
        m_PreferedWidth = m_LayoutElement.PreferredWidth >= 0 ? m_LayoutElement.PreferredWidth : Owner.Size.X;
        m_Initialized = true;
    }

    public void StartAnimate()
    {
        // With the default 0.7 seconds, the slot widens in 0.42, the fade takes 0.35 and the drop
        // the full 0.7.
        this.Animate(m_LayoutElement.PreferredWidth, m_PreferedWidth, .6f * m_TweenDuration, width => m_LayoutElement.PreferredWidth = width);
        m_Alpha.FadeTo(1, .5f * m_TweenDuration);
        m_Root.MoveTo(m_Root.AnchoredPosition with { Y = 0 }, m_TweenDuration).Ease(Ease.OutBounce);
        this.After(m_TweenDuration, PlayEffectFX);
        MarkSeen();
        m_Root.SetActive(true);
    }

    public void PlayEffectFX()
    {
        m_EffectFxInst = m_EffectFX?.Copy(Owner);
        m_EffectFxInst?.LocalPosition = m_EffectOffset;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // Hidden before it could drop, it drops the next time: else the button would never come.
        if (this.IsWaiting(StartAnimate)) m_TriggerPlay = true;
        // Comes after the check above, which needs the pending call to be still there.
        this.CancelAll();
    }

    void SetUnlock(int needed, int mine)
    {
        Owner.SetActive(mine >= needed);
        // Only an exact match prepares the opening: with 5 needed, 4 hides the slot, 5 prepares
        // it, and 6 just shows it.
        if (mine != needed || m_Initialized) return;
        Intialize();
        if (WasSeen) return;
        m_Root.SetActive(false);
        m_Root.AnchoredPosition = m_Root.AnchoredPosition with { Y = m_DropStartPosY };
        m_Alpha.Alpha = 0;
        m_LayoutElement.PreferredWidth = 0;
        m_TriggerPlay = true;
    }
}
