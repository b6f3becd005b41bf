/*
 * Supplies the rotation for TweenOnEnable: Set writes the object's angles at once, Lead tweens
 * towards them, and looping is the default.
 */
namespace Game;

/// <summary>Angles beyond 360 degrees are further turns.</summary>
[Unused("A general part that no template needs so far.")]
public class TweenRotation : TweenOnEnable<Vector3>
{
    public TweenRotation() => m_Loop = true;

    protected override bool Swings => false;
    protected override void Set(Vector3 value) => Owner.Angles = value;
    protected override Tween Lead(Vector3 to, float seconds) => Owner.RotateTo(to, seconds);
}
