/*
 * Draws one soft SVG spot for each listed colour and finds the colour closest to a given one. A
 * colour's list position joins the two: SnakeArt lays the spots out in that order and writes the
 * index from Nearest into the looks table.
 */
using System.Globalization;

namespace Tools.Snakes;

/// <summary>The light around a boosting snake: one soft spot a colour, added to what lies below.</summary>
static class Glow
{
    /// <summary>
    /// Sixteen fill SnakeArt's 4 by 4 grid; a seventeenth would be centred at y 278, outside its
    /// 256.
    /// </summary>
    static readonly string[] s_Colours =
    [
        "#FFFFFF", "#FF5C4A", "#FF9A3D", "#FFD24F", "#B7E34A", "#4FD667", "#35D6B5", "#4CC4FF",
        "#4C7DFF", "#9B6BFF", "#D66BFF", "#FF6BC8", "#FFB3C2", "#FFE9B0", "#B0F7FF", "#C9B8FF",
    ];

    public static IEnumerable<string> Cells => s_Colours.Select((colour, i) =>
        $"<defs><radialGradient id='g{i}'><stop offset='0' stop-color='{colour}' stop-opacity='.7'/><stop offset='.45' stop-color='{colour}' stop-opacity='.34'/><stop offset='1' stop-color='{colour}' stop-opacity='0'/></radialGradient></defs><circle r='30' fill='url(#g{i})'/>");

    public static int Nearest(string colour) => Enumerable.Range(0, s_Colours.Length).MinBy(i => Distance(colour, s_Colours[i]));

    public static int Distance(string x, string y) => Enumerable.Range(0, 3).Sum(i => (Channel(x, i) - Channel(y, i)) * (Channel(x, i) - Channel(y, i)));

    /// <summary>
    /// Needs "#RRGGBB": in "#FF5C4A", i = 1 reads "5C" from index 3, so 92.
    /// </summary>
    static int Channel(string colour, int i) => int.Parse(colour.AsSpan(1 + i * 2, 2), NumberStyles.HexNumber);
}
