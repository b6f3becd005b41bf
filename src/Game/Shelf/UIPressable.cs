namespace Game;

/// <summary>Tells when it is pressed and when it is let go.</summary>
[Unused("A general part that no template needs so far.")]
public class UIPressable : Selectable
{
    public Signal onPressDown = new();
    public Signal onPressUp = new();

    public override void OnPointerDown(PointerEvent pointer)
    {
        onPressDown.Raise();
        base.OnPointerDown(pointer);
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        onPressUp.Raise();
        base.OnPointerUp(pointer);
    }
}
