/*
 * Projects solids from room coordinates to the screen and collects them as SVG elements. Add picks
 * the method for a solid, which appends its elements through Line and widens the bounds m_Min and
 * m_Max through Reach. Finish then frames everything by those bounds, so whatever is drawn has to
 * be reached too. Nothing is sorted by depth, so the caller adds solids from the rear to the
 * front. An instance holds one picture.
 */
using System.Globalization;
using System.Numerics;
using System.Text;

namespace Tools.Furniture;

/// <summary>
/// Draws solids on the room's grid as they are seen from its open corner: x runs to the lower right, y to the lower left, z up.
/// What is added later lies in front.
/// </summary>
sealed class IsoPicture
{
    /// <summary>How far one cell, or one unit of height, reaches on the screen.</summary>
    const float c_Across = 29.5f, c_Down = 14.75f, c_Up = 34;

    /// <summary>
    /// Outlines are 3 wide and stick out 1.5 beyond the points that Reach is told of; without a
    /// margin they would be cut off.
    /// </summary>
    const float c_Margin = 3;

    readonly StringBuilder m_Drawing = new();
    /// <summary>
    /// Starts inside out, so that the first Reach sets both corners.
    /// </summary>
    Vector2 m_Min = new(float.MaxValue), m_Max = new(float.MinValue);

    /// <summary>
    /// A box takes its rearmost lower corner and its size, a post or cone the middle of its foot,
    /// radius and height, a ball its centre and radius. Too few numbers throw, further ones are
    /// ignored.
    /// </summary>
    public void Add(string solid, float[] n, Tone tone)
    {
        switch (solid)
        {
            case "box": Box(new(n[0], n[1], n[2]), new(n[3], n[4], n[5]), tone); break;
            case "post": Post(new(n[0], n[1], n[2]), n[3], n[4], tone); break;
            case "ball": Ball(new(n[0], n[1], n[2]), n[3], tone); break;
            case "cone": Cone(new(n[0], n[1], n[2]), n[3], n[4], tone); break;
            default: throw new InvalidDataException($"There is no solid \"{solid}\".");
        }
    }

    /// <summary>A soft shade on the cells that it stands on, so that it doesn't seem to float.</summary>
    public void AddShadow(float width, float depth, bool round)
    {
        const string Shade = "fill=\"#5A2A10\" opacity=\".16\"";
        Vector2 middle = At(new(width / 2, depth / 2, 0));
        if (round)
        {
            // Only the width counts here; the depth just moves the middle.
            var (rx, ry) = Round(middle, width * .42f);
            Line(F($"<ellipse cx=\"{middle.X:0.#}\" cy=\"{middle.Y:0.#}\" rx=\"{rx:0.#}\" ry=\"{ry:0.#}\" {Shade}/>"));
        }
        else Line($"<path d=\"{Path(Vector3.Zero, new(width + .3f, 0, 0), new(width + .3f, depth + .3f, 0), new(0, depth + .3f, 0))}\" {Shade}/>");
    }

    /// <summary>The drawing, placed by the middle of its rearmost cell, and its size.</summary>
    public (string Svg, Vector2 Size) Finish()
    {
        // The margin goes on both sides. The size is rounded up to whole numbers, so it can go
        // into sizes.csv without a decimal sign.
        Vector2 from = m_Min - new Vector2(c_Margin), size = Vector2.Max(m_Max - m_Min + new Vector2(2 * c_Margin), Vector2.One);
        size = new(MathF.Ceiling(size.X), MathF.Ceiling(size.Y));
        // A share of the size, counted from the upper left. A flat box of one cell spans -29.5 to
        // 29.5 and 0 to 29.5, so its size is 65 by 36 and its pivot 0.5 and 17.75 / 36 = 0.493.
        Vector2 pivot = (At(new(.5f, .5f, 0)) - from) / size;
        return (F($"<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"{size.X}\" height=\"{size.Y}\" viewBox=\"{from.X:0.#} {from.Y:0.#} {size.X} {size.Y}\" data-pivot=\"{pivot.X:0.###} {pivot.Y:0.###}\">\n{m_Drawing}</svg>\n"), size);
    }

    /// <summary>
    /// Only the three sides that face the viewer are drawn. With height 0 just the top is left, and
    /// the outline falls together with its edge.
    /// </summary>
    void Box(Vector3 at, Vector3 size, Tone tone)
    {
        Vector3 x = new(size.X, 0, 0), y = new(0, size.Y, 0), z = new(0, 0, size.Z);
        if (size.Z > 0)
        {
            Face(tone.Left, at + y, at + x + y, at + x + y + z, at + y + z);
            Face(tone.Right, at + x, at + x + y, at + x + y + z, at + x + z);
        }
        Face(tone.Top, at + z, at + x + z, at + x + y + z, at + y + z);
        // A highlight along the two front edges of the top, for boxes of at least half a unit each
        // way. The path returns to the front corner, so that closing it doesn't draw a line across
        // the top.
        if (Math.Min(size.Z, Math.Min(size.X, size.Y)) >= .5f)
            Line($"<path d=\"{Path(at + y + z, at + x + y + z, at + x + z, at + x + y + z)}\" fill=\"none\" stroke=\"#FFFFFF\" stroke-width=\"3\" stroke-linejoin=\"round\" opacity=\".5\"/>");
        Line($"<path d=\"{Path(at + z, at + x + z, at + x, at + x + y, at + y, at + y + z)}\" fill=\"none\" stroke=\"{tone.Line}\" stroke-width=\"3\" stroke-linejoin=\"round\"/>");
    }

    void Post(Vector3 middle, float radius, float height, Tone tone)
    {
        Vector2 low = At(middle), high = At(middle + new Vector3(0, 0, height));
        var (rx, ry) = Round(low, radius);
        // Called only to widen the bounds by the upper rim.
        Round(high, radius);
        // Down the left side, along the front half of the foot's rim and up the right side. The
        // straight closing line is hidden by the top ellipse, which therefore comes last.
        string side = F($"M{high.X - rx:0.#} {high.Y:0.#} V{low.Y:0.#} A{rx:0.#} {ry:0.#} 0 0 0 {low.X + rx:0.#} {low.Y:0.#} V{high.Y:0.#}z");
        Line($"<path d=\"{side}\" fill=\"{tone.Left}\"/>");
        // The darker strip starts on the rim: at .3 of rx the ellipse is √(1 - .09) ≈ .95 of ry
        // below its middle.
        Line(F($"<path d=\"M{high.X + rx * .3f:0.#} {high.Y:0.#} V{low.Y + ry * .95f:0.#} A{rx:0.#} {ry:0.#} 0 0 0 {low.X + rx:0.#} {low.Y:0.#} V{high.Y:0.#}z\" fill=\"{tone.Right}\"/>"));
        Line($"<path d=\"{side}\" fill=\"none\" stroke=\"{tone.Line}\" stroke-width=\"3\" stroke-linejoin=\"round\"/>");
        Line(F($"<ellipse cx=\"{high.X:0.#}\" cy=\"{high.Y:0.#}\" rx=\"{rx:0.#}\" ry=\"{ry:0.#}\" fill=\"{tone.Top}\" stroke=\"{tone.Line}\" stroke-width=\"3\"/>"));
    }

    void Ball(Vector3 middle, float radius, Tone tone)
    {
        Vector2 at = At(middle);
        // A ball looks round from everywhere, so one scale does for both directions: radius .5
        // gives 17.
        float r = radius * c_Up;
        Reach(at - new Vector2(r), at + new Vector2(r));
        Line(F($"<circle cx=\"{at.X:0.#}\" cy=\"{at.Y:0.#}\" r=\"{r:0.#}\" fill=\"{tone.Right}\" stroke=\"{tone.Line}\" stroke-width=\"3\"/>"));
        // The lighter ellipses are shifted to the upper left, which leaves the dark circle visible
        // as shade at the lower right.
        Line(F($"<ellipse cx=\"{at.X - r * .08f:0.#}\" cy=\"{at.Y - r * .14f:0.#}\" rx=\"{r * .84f:0.#}\" ry=\"{r * .78f:0.#}\" fill=\"{tone.Left}\"/>"));
        Line(F($"<ellipse cx=\"{at.X - r * .3f:0.#}\" cy=\"{at.Y - r * .45f:0.#}\" rx=\"{r * .32f:0.#}\" ry=\"{r * .22f:0.#}\" fill=\"{tone.Top}\"/>"));
    }

    void Cone(Vector3 middle, float radius, float height, Tone tone)
    {
        Vector2 low = At(middle), tip = At(middle + new Vector3(0, 0, height));
        var (rx, ry) = Round(low, radius);
        // Round has reached only the foot, so the tip needs its own call.
        Reach(tip, tip);
        string shape = F($"M{tip.X:0.#} {tip.Y:0.#} L{low.X - rx:0.#} {low.Y:0.#} A{rx:0.#} {ry:0.#} 0 0 0 {low.X + rx:0.#} {low.Y:0.#}z");
        Line($"<path d=\"{shape}\" fill=\"{tone.Left}\"/>");
        // As on the post, the strip starts on the rim: √(1 - .04) ≈ .98.
        Line(F($"<path d=\"M{tip.X:0.#} {tip.Y:0.#} L{low.X + rx * .2f:0.#} {low.Y + ry * .98f:0.#} A{rx:0.#} {ry:0.#} 0 0 0 {low.X + rx:0.#} {low.Y:0.#}z\" fill=\"{tone.Right}\"/>"));
        Line($"<path d=\"{shape}\" fill=\"none\" stroke=\"{tone.Line}\" stroke-width=\"3\" stroke-linejoin=\"round\"/>");
    }

    (float, float) Round(Vector2 at, float radius)
    {
        // A circle on the floor is widest along the screen's diagonal of the grid, hence the root
        // of 2, and half as high as wide. Radius .5 gives 20.9 by 10.4.
        float rx = radius * c_Across * MathF.Sqrt(2);
        Reach(at - new Vector2(rx, rx / 2), at + new Vector2(rx, rx / 2));
        return (rx, rx / 2);
    }

    void Face(string colour, params ReadOnlySpan<Vector3> corners) => Line($"<path d=\"{Path(corners)}\" fill=\"{colour}\"/>");

    /// <summary>
    /// Also widens the bounds by each corner, so faces and outlines need no Reach of their own.
    /// </summary>
    string Path(params ReadOnlySpan<Vector3> corners)
    {
        StringBuilder path = new();
        foreach (Vector3 corner in corners)
        {
            Vector2 at = At(corner);
            Reach(at, at);
            path.Append(path.Length == 0 ? 'M' : 'L').Append(F($"{at.X:0.#} {at.Y:0.#}"));
        }
        return path.Append('z').ToString();
    }

    void Reach(Vector2 min, Vector2 max) => (m_Min, m_Max) = (Vector2.Min(m_Min, min), Vector2.Max(m_Max, max));

    void Line(string element) => m_Drawing.Append("  ").Append(element).Append('\n');

    /// <summary>
    /// One step in x goes to (29.5, 14.75), one in y to (-29.5, 14.75), and one in z goes up by 34,
    /// as the screen's y runs downwards.
    /// </summary>
    static Vector2 At(Vector3 p) => new((p.X - p.Y) * c_Across, (p.X + p.Y) * c_Down - p.Z * c_Up);

    /// <summary>
    /// Numbers in SVG need a decimal point, whatever the culture of the machine. Text that holds
    /// only finished strings can go to Line without this.
    /// </summary>
    static string F(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
