using System.Xml.Linq;

namespace Tools.Snakes;

/// <summary>A snake's head from the front, 212 wide around the origin: for heroes, list pictures and players' heads.</summary>
sealed class Portrait(Pieces fronts)
{
    public const int Size = 160;

    const string c_Worn = "content/art/heroes";

    static readonly string[] s_Backgrounds = ["#9ADCFF", "#FFC2DE", "#B5F2D6", "#FFE9A0", "#DCC4FF", "#FFD0A8"];

    /// <summary>Without eyes and mouth, which a hero puts on by its mood.</summary>
    public string Head(Skin skin) => string.Concat(skin.Head.Select(piece => fronts.TakeOrdered(piece, skin.Colours)));

    /// <summary>With drawings of the folder heroes on it, such as "mood-smile".</summary>
    public string Wearing(Skin skin, params string[] drawings) =>
        Head(skin) + string.Concat(drawings.Select(static name => Pieces.Inner(XDocument.Load($"{c_Worn}/{name}.svg").Root!)));

    public string Avatar(Skin skin)
    {
        string background = s_Backgrounds.MaxBy(colour => Glow.Distance(colour, skin.Colours.A))!;
        return "<defs><clipPath id='round'><circle cx='80' cy='80' r='80'/></clipPath></defs><g clip-path='url(#round)'>" +
            $"<circle cx='80' cy='80' r='80' fill='{background}'/>" +
            $"<rect x='50' y='110' width='60' height='70' fill='{skin.Colours.A}' stroke='{skin.Colours.Line}' stroke-width='3.5'/>" +
            $"<g transform='translate(80 94) scale(.5)'>{Wearing(skin, "mood-smile")}</g></g>";
    }
}
