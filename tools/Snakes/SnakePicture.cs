/*
 * Places a snake's cells along a fixed curve and returns the SVG content for its shop picture.
 * Points samples the curve from head to tail, Skin.Lay says which run each body point shows, and
 * Draw stacks shadow, tail, body, ornaments and head in that order. The cells must come one for
 * each run, in the order of Skin.Runs, with the tail's cell last.
 */
using System.Numerics;

namespace Tools.Snakes;

/// <summary>A whole snake in a square of 256, winding towards the lower right, built from the same cells as in the arena, facing us.</summary>
sealed class SnakePicture(Skin skin, string[] cells, string head, string tail)
{
    const float c_Radius = 31, c_HeadScale = .5f;
    /// <summary>
    /// Two cubic curves that share the fourth point; its neighbours lie nearly in line with it,
    /// which keeps the bend smooth.
    /// </summary>
    static readonly Vector2[] s_Course = [new(178, 94), new(206, 196), new(136, 234), new(112, 176), new(96, 132), new(34, 112), new(38, 192)];

    public string Draw()
    {
        List<(Vector2 At, float Angle, float Size)> points = Points();
        int last = points.Count - 1;
        // Point 0 is the head and the last has the tail's cell, so only those between take a run.
        int[] pattern = skin.Lay(last - 1);
        Run[] runs = skin.Runs;
        string shadow = "", body = "", raised = "";
        for (int i = last; i > 0; i--)
        {
            int cell = i == last ? cells.Length - 1 : pattern[i - 1];
            string use = $"<use href='#c{cell}' transform='{Place(points[i].At, points[i].Angle, points[i].Size * c_Radius / 48)}'/>";
            shadow += FormattableString.Invariant($"<circle cx='{points[i].At.X:0.#}' cy='{points[i].At.Y + 8:0.#}' r='{points[i].Size * c_Radius:0.#}'/>");
            // Going from tail to head, appending puts body points nearer the head on top, while
            // prepending puts raised ones nearer the head underneath. The tail's cell has no run,
            // so the index test must come first.
            if (i < last && runs[cell].Raised) raised = use + raised;
            else body += use;
        }
        string definitions = string.Concat(cells.Select((cell, i) => $"<g id='c{i}'>{cell}</g>"));
        string tailPiece = tail == "" ? "" : $"<g transform='{Place(points[last].At, points[last].Angle, c_Radius / 58)}'>{tail}</g>";
        return $"<defs>{definitions}</defs><g fill='#04203B' opacity='.2'>{shadow}</g>{tailPiece}{body}{raised}<g transform='{Place(points[0].At, points[0].Angle, c_HeadScale)}'>{head}</g>";
    }

    static string Place(Vector2 at, float angle, float scale) =>
        FormattableString.Invariant($"translate({at.X:0.#} {at.Y:0.#}) rotate({angle:0.#}) scale({scale:0.###})");

    /// <summary>Points from the head on, spaced like in the arena; the angle turns a cell's upper side towards the head.</summary>
    List<(Vector2, float, float)> Points()
    {
        Vector2[] course = [.. Enumerable.Range(0, 401).Select(i => i <= 200 ? Bezier(0, i / 200f) : Bezier(3, (i - 200) / 200f))];
        float length = 0, total = course.Zip(course.Skip(1), Vector2.Distance).Sum(), step = skin.Density * c_Radius * 2;
        List<(Vector2, float, float)> points = [];
        for (int i = 0; i < course.Length - 1; i++)
        {
            // Comparing with a multiple of the step keeps rounding to samples from adding up.
            if (length >= points.Count * step)
            {
                Vector2 back = course[i + 1] - course[i];
                // A course straight down gives 90 - 90 = 0, an upright cell; the head has a fixed
                // tilt.
                float angle = points.Count == 0 ? 8 : MathF.Atan2(back.Y, back.X) * 180 / MathF.PI - 90;
                // The cube holds the thickness for long: about .95 halfway, nearing .58 at the
                // end.
                points.Add((course[i], angle, 1 - .42f * MathF.Pow(length / total, 3)));
            }
            length += Vector2.Distance(course[i], course[i + 1]);
        }
        return points;
    }

    static Vector2 Bezier(int at, float t)
    {
        float s = 1 - t;
        return s * s * s * s_Course[at] + 3 * s * s * t * s_Course[at + 1] + 3 * s * t * t * s_Course[at + 2] + t * t * t * s_Course[at + 3];
    }
}
