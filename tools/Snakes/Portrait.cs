namespace Tools.Snakes;

/// <summary>A snake's face from the front in a round picture, for players' heads.</summary>
static class Portrait
{
    public const int Size = 160;

    static readonly string[] s_Backgrounds = ["#9ADCFF", "#FFC2DE", "#B5F2D6", "#FFE9A0", "#DCC4FF", "#FFD0A8"];

    public static string Draw(Skin skin, Pieces pieces)
    {
        // From above, what is far back on a head lies where the forehead is from the front.
        string face = string.Concat(skin.Head.Select(piece =>
            pieces.Has("front-" + piece.Split(':')[0]) ? pieces.TakeOrdered("front-" + piece, skin.Colours) : $"<g transform='scale(1 -1)'>{pieces.TakeOrdered(piece, skin.Colours)}</g>"));
        string background = s_Backgrounds.MaxBy(colour => Glow.Distance(colour, skin.Colours.A))!;
        return $"<defs><clipPath id='round'><circle cx='80' cy='80' r='80'/></clipPath></defs><g clip-path='url(#round)'><circle cx='80' cy='80' r='80' fill='{background}'/>" +
            $"<circle cx='80' cy='176' r='72' fill='{skin.Colours.Line}'/><circle cx='80' cy='176' r='67' fill='{skin.Colours.A}'/><g transform='translate(80 92) scale(.94)'>{face}</g></g>";
    }
}
