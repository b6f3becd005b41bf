/*
 * Builds the SVG cells of the rope atlas, which SnakeArt lays out in a grid by their order. One
 * colour list serves all three shapes, so a cell's number follows from its shape and its colour's
 * place.
 */
namespace Tools.Snakes;

/// <summary>What pendants hang by: cell 0 is the shadow below it, then cords, beads and links. A cell's lower side points to the pendant.</summary>
static class Rope
{
    /// <summary>
    /// With nine colours, colour k is cord 1 + k, bead 10 + k and link 19 + k; adding one shifts
    /// the beads and links.
    /// </summary>
    static readonly (string Colour, string Line)[] s_Colours =
    [
        ("#DE9548", "#7A3B00"), ("#FF7A6B", "#9C1F14"), ("#5AC8FA", "#1459A8"), ("#8BE04E", "#1F7A17"), ("#FFC83D", "#B85C00"),
        ("#FFFFFF", "#5B7698"), ("#FF86B4", "#97205C"), ("#B48CFF", "#4B2496"), ("#7FE8C4", "#0E6B55"),
    ];

    /// <summary>
    /// The line colour is drawn first and larger, so its edge stays visible as an outline.
    /// </summary>
    public static IEnumerable<string> Cells =>
    [
        "<defs><radialGradient id='shadow'><stop offset='0' stop-color='#04203B' stop-opacity='.6'/><stop offset='1' stop-color='#04203B' stop-opacity='0'/></radialGradient></defs><circle r='20' fill='url(#shadow)'/>",
        .. s_Colours.Select(c => $"<rect x='-11' y='-20' width='22' height='40' fill='{c.Line}'/><rect x='-8' y='-20' width='16' height='40' fill='{c.Colour}'/><path d='M-8 4 L8 -6 M-8 18 L8 8 M-8 -10 L8 -20' stroke='{c.Line}' stroke-width='2.5' opacity='.5'/>"),
        .. s_Colours.Select(c => $"<circle r='19' fill='{c.Line}'/><circle r='16' fill='{c.Colour}'/><ellipse cx='-4' cy='-5' rx='6' ry='5' fill='#FFFFFF' opacity='.7'/>"),
        .. s_Colours.Select(c => $"<ellipse rx='12' ry='17' fill='none' stroke='{c.Line}' stroke-width='8'/><ellipse rx='12' ry='17' fill='none' stroke='{c.Colour}' stroke-width='4'/>"),
    ];
}
