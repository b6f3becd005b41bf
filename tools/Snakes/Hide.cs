namespace Tools.Snakes;

/// <summary>A straight piece of a snake's body with the head to the left, which repeats without a seam. Heroes bend it into their poses.</summary>
sealed class Hide(Skin skin, Pieces pieces)
{
    /// <summary>In the units of the pieces, of which a body is 96 wide; the rest is outline and a margin for a smooth edge.</summary>
    public const int Height = 112;

    const float c_Shortest = 200;

    readonly Run[] m_Points = [.. skin.Body.SelectMany(static run => Enumerable.Repeat(run, run.Count))];

    float Step => skin.Density * 96;

    public int Length => (int)MathF.Round(Count * Step);

    int Count => (int)MathF.Ceiling(c_Shortest / (m_Points.Length * Step)) * m_Points.Length;

    public string Draw()
    {
        string body = "", raised = "", line = skin.Colours.Line;
        int beyond = (int)MathF.Ceiling(60 / Step);
        for (int i = Count + beyond; i >= -beyond; i--)
        {
            Run run = m_Points[(i + Count) % m_Points.Length];
            Palette colours = skin.Colours.Pick(run.Order);
            string place = FormattableString.Invariant($"transform='translate({i * Length / (float)Count:0.##} 0) rotate(-90)'");
            string pattern = pieces.Take(run.Piece, colours);
            if (run.Raised) raised += $"<g {place}>{pattern}</g>";
            else if (run.Piece.StartsWith("patch", StringComparison.Ordinal)) raised += $"<g {place}>{Patch(run, i, colours)}</g>";
            else body += $"<g {place}><g transform='scale(1.3 1)'>{Disc(colours)}</g>{Clipped(pattern)}</g>";
        }
        return $"<defs><linearGradient id='round' x2='0' y2='1'><stop offset='0' stop-color='{line}' stop-opacity='.16'/>" +
            "<stop offset='.1' stop-color='#FFFFFF' stop-opacity='.06'/><stop offset='.24' stop-color='#FFFFFF' stop-opacity='.42'/>" +
            $"<stop offset='.42' stop-color='#FFFFFF' stop-opacity='0'/><stop offset='.6' stop-color='{line}' stop-opacity='0'/>" +
            $"<stop offset='1' stop-color='{line}' stop-opacity='.34'/></linearGradient>" +
            $"<clipPath id='flanks'><rect x='-9' y='-49' width='{Length + 18}' height='98'/></clipPath></defs>" +
            $"<g clip-path='url(#flanks)'><rect x='-9' y='-49' width='{Length + 18}' height='98' fill='{skin.Colours.A}'/>{body}{raised}" +
            $"<rect x='-9' y='-49' width='{Length + 18}' height='98' fill='url(#round)'/></g>" +
            $"<path d='M-9 -51.5H{Length + 9}M-9 51.5H{Length + 9}' stroke='{line}' stroke-width='6'/>";
    }

    string Disc(Palette colours) =>
        $"<circle r='48' fill='{colours.A}'" + (skin.Beads ? $" stroke='{colours.Line}' stroke-opacity='.45' stroke-width='4'/>" : "/>");

    /// <summary>In the arena a patch is smeared over a run of points; seen this close it is one blot, at the run's end nearest to the head.</summary>
    string Patch(Run run, int i, Palette colours) => m_Points[(i + Count - 1) % m_Points.Length] == run ? "" :
        $"<path d='M-60 0Q-20 -22 -2 8Q22 30 -4 56Q-30 92 -60 70z' fill='{colours.B}' transform='scale({(run.Piece == "patch" ? 1 : -1)} 1)'/>";

    static string Clipped(string pattern) => pattern == "" ? "" : $"<g clip-path='url(#disc)'>{pattern}</g>";
}
