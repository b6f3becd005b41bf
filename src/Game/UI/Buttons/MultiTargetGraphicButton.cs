namespace Game;

/// <summary>A button that tints several graphics by its state, such as a picture and its label.</summary>
public class MultiTargetGraphicButton : Button
{
    public Graphic?[] m_TargetGraphics = [];

    public IReadOnlyList<Graphic?> TargetGraphics => m_TargetGraphics;

    public void ColorTween(Color targetColor, bool instant)
    {
        foreach (Graphic? graphic in m_TargetGraphics) graphic.IfAlive()?.TintTo(targetColor, instant ? 0 : FadeSeconds);
    }

    protected override void DoStateTransition(SelectableState state, bool instant) => ColorTween(ColorOf(state), instant);
}
