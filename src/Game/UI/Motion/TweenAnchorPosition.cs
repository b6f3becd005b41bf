/*
 * Moves its object's anchored position from m_From to m_To on enabling.
 */
namespace Game;

public class TweenAnchorPosition : TweenOnEnable<Vector2>
{
    protected override void Set(Vector2 value) => Owner.AnchoredPosition = value;
    protected override Tween Lead(Vector2 to, float seconds) => Owner.MoveTo(to, seconds);
}
