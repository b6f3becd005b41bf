/*
 * A press and a release both go through ChangeScale, which replaces the running tweens; the
 * release chains a second call that settles the objects and then raises m_OnComplete, .22 seconds
 * later by default.
 */
namespace Game;

/// <summary>Squashes objects on a press; on release they overshoot and settle.</summary>
[Unused("A general part that no template needs so far.")]
public class UIDuangImage : Component
{
    public SceneObject[] m_rect = [];
    public Vector3 m_ScaleDown = new(1.06f, .88f, 1);
    public Vector3 m_ScaleUp = new(.96f, 1.08f, 1);
    public Vector3 m_ScaleRec = Vector3.One;
    public float m_DownDuration = .08f;
    public float m_UpDuration = .1f;
    public float m_RecDuration = .12f;

    /// <summary>They have settled after a release.</summary>
    public Signal m_OnComplete = new();

    readonly List<Tween> m_Scaling = [];

    public void OnDown() => ChangeScale(m_ScaleDown, m_DownDuration, null);
    public void OnUp() => ChangeScale(m_ScaleUp, m_UpDuration, () => ChangeScale(m_ScaleRec, m_RecDuration, m_OnComplete.Raise));

    public void ChangeScale(Vector3 scale, float duration, Action? onComplete)
    {
        foreach (Tween tween in m_Scaling) tween.Kill();
        m_Scaling.Clear();
        foreach (SceneObject thing in m_rect) m_Scaling.Add(thing.ScaleTo(scale, duration));
        // The tweens all have the same duration, so the last one can speak for the rest. With no
        // objects there is no tween, and onComplete isn't called.
        if (onComplete != null && m_Scaling.Count > 0) m_Scaling[^1].OnComplete(onComplete);
    }
}
