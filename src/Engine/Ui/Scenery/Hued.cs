namespace Engine;

/// <summary>Paints its object in tones of the backdrop behind it: a title's outline and rim, the outline of a text, or the whole of a picture.</summary>
public sealed class Hued : Component
{
    protected override void OnEnabled() => Paint();

    internal void Paint()
    {
        if (Hue.Of(Owner) is not { } hue) return;
        if (Owner.Get<Lettering>() is { } lettering) (lettering.OutlineColor, lettering.RimColor) = (hue.Ink, Color.Lerp(hue.Glow, Color.White, .6f));
        else if (Owner.Get<Text>() is { } text) text.OutlineColor = hue.Deep;
        else if (Owner.Get<Graphic>() is { } graphic) graphic.Color = hue.Deep.WithAlpha(graphic.Color.a);
    }
}
