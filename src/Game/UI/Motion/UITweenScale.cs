/*
 * Leads the object's scale to m_To, full size by default, or back to m_From, with a separate
 * easing for each direction.
 */
namespace Game;

/// <summary>Lets its object grow and shrink.</summary>
public class UITweenScale : UITweenValue<Vector3>
{
    public Ease m_EaseForward, m_EaseBackward;

    public UITweenScale() => m_To = Vector3.One;

    protected override void Set(Vector3 value) => Owner.Scale = value;
    protected override Tween Lead(Vector3 to, bool active) => Owner.ScaleTo(to, m_Duration).Ease(active ? m_EaseForward : m_EaseBackward);
}
