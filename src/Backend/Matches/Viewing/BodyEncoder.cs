using System.Numerics;
using GameMessages;

namespace Backend;

/// <summary>Delta compression of bodies, for the client's decoder: in whole 256ths of a unit, now and then whole, and between only the new heads.</summary>
static class BodyEncoder
{
    const float c_Scale = 256;

    /// <summary>As an entry's x it announces two entries that hold one large difference, each as so many times this plus a rest.</summary>
    const int c_Escape = 127;

    public static SlitherBodyBaseInfoCompressed_2 Whole(Snake snake, byte slot)
    {
        SlitherBodyBaseInfoCompressed_2 body = Whole(snake.PointData());
        body.id = snake.ID();
        body.lid = slot;
        body.speed = snake.Speed();
        body.width = snake.Width();
        return body;
    }

    /// <summary>The head, the first segment, and by how much each further segment differs from the one before.</summary>
    public static SlitherBodyBaseInfoCompressed_2 Whole(ReadOnlySpan<Vector2> points)
    {
        Vector2 head = InUnits(points[0]), last = InUnits(points[1]), segment = last - head;
        SlitherBodyBaseInfoCompressed_2 body = new() { head = head, headLen = segment };
        List<Vector2> entries = new(points.Length);
        // Without an entry the decoder would keep the head alone, so the shortest body gets its tail twice.
        foreach (Vector2 point in points[Math.Min(2, points.Length - 1)..])
        {
            Vector2 next = InUnits(point), change = next - last - segment;
            if (change.X is >= sbyte.MinValue and < c_Escape && change.Y is >= sbyte.MinValue and <= sbyte.MaxValue) entries.Add(change);
            else entries.AddRange(new Vector2(c_Escape, 0), Large(change.X), Large(change.Y));
            (segment, last) = (next - last, next);
        }
        body.points = [.. entries];
        return body;
    }

    /// <summary>Whether the heads of so many steps are still in the body, and fit a record.</summary>
    public static bool CanTell(Snake snake, int steps) => steps < Math.Min(snake.PointCount(), byte.MaxValue);

    /// <summary>
    /// The heads of the last steps, the oldest first. Each point follows the one before exactly, so they are the body's first points.
    /// The head that was told last leads them: a client that has it skips it, and one that lost it catches up.
    /// </summary>
    public static SlitherBodyFactorsInfo_2 Moves(Snake snake, byte slot, int steps)
    {
        var heads = new SlitherHeadAndPCount[steps + 1];
        for (int i = 0; i <= steps; i++)
            heads[i] = new SlitherHeadAndPCount { head = InUnits(snake.PointData()[steps - i]), pointsCount = (ushort)snake.PointCount() };
        return new() { lid = slot, headAndPCounts = heads, speed = snake.Speed(), width = snake.Width() };
    }

    static Vector2 InUnits(Vector2 point) =>
        Vector2.Clamp(new Vector2(MathF.Floor(point.X * c_Scale), MathF.Floor(point.Y * c_Scale)), Vector2.Zero, new Vector2(ushort.MaxValue));

    static Vector2 Large(float change) => new((int)change / c_Escape, (int)change % c_Escape);
}
