using System.Collections;

namespace Game;

/// <summary>Has the mascot make an entrance when it has been out of view for a while, and idle after it.</summary>
public class MascotCtrl : Component
{
    const string Appear = "appear", Idle = "Idle";

    /// <summary>Switched on once it idles.</summary>
    public SceneObject m_IdleEff;

    /// <summary>Seconds out of view after which it makes its entrance again.</summary>
    public int m_DormancyTime = 3;

    /// <summary>Without one, the first below it.</summary>
    public Animator? m_SkeletonAnimation;

    int m_AppearTime;

    protected override void OnEnabled()
    {
        if (UtcTimeStamp.Now - m_AppearTime > m_DormancyTime)
        {
            m_AppearTime = UtcTimeStamp.Now;
            this.StartRoutine(SetAnimation());
        }
        else if (m_SkeletonAnimation is { Current: Appear } interrupted) this.StartRoutine(IdleAfter(interrupted));
    }

    protected override void OnDisabled() => m_AppearTime = UtcTimeStamp.Now;

    IEnumerator SetAnimation()
    {
        m_SkeletonAnimation ??= Owner.GetBelow<Animator>(inactiveToo: true);
        if (m_SkeletonAnimation is not { } animator) yield break;
        animator.Play(Appear);
        yield return IdleAfter(animator);
    }

    IEnumerator IdleAfter(Animator animator)
    {
        while (animator.Playing) yield return null;
        m_IdleEff.SetActive(true);
        animator.Play(Idle);
    }
}
