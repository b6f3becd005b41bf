/*
 * Tweens the colour of its object's Graphic, white at both ends by default; without a Graphic
 * nothing is coloured.
 */
namespace Game;

[Unused("A general part that no template needs so far.")]
public class TweenColor : TweenOnEnable<Color>
{
    public TweenColor() => m_From = m_To = Color.White;

    protected override void Set(Color value)
    {
        Owner.Get<Graphic>()?.Color = value;
    }

    protected override Tween Lead(Color to, float seconds) => Owner.Get<Graphic>()?.ColorTo(to, seconds) ?? default;
}
