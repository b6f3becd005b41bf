/*
 * Applies a Vector2 tween to the owner's anchored position, at once through Set or over m_Duration
 * through Lead.
 */
namespace Game;

/// <summary>Moves its object in and out.</summary>
[Unused("A general part that no template needs so far.")]
public class UITweenPosition : UITweenValue<Vector2>
{
    protected override void Set(Vector2 value) => Owner.AnchoredPosition = value;
    protected override Tween Lead(Vector2 to, bool active) => Owner.MoveTo(to, m_Duration);
}
