using System.Numerics;

namespace Backend;

/// <summary>Places to send the computer's snakes to.</summary>
static class Goals
{
    const float c_Lead = 2.5f;

    /// <summary>None for a snake that is so near already, which then follows its own will.</summary>
    public static Vector2? Towards(this Snake snake, Vector2 place, float nearEnough) => Vector2.Distance(snake.Position(), place) > nearEnough ? place : null;

    public static Vector2? Nearest(this Snake snake, IReadOnlyList<Flier> beans)
    {
        (Vector2? nearest, float least) = (null, float.MaxValue);
        for (int i = 0; i < beans.Count; i++)
            if (Vector2.DistanceSquared(snake.Position(), beans[i].Position) is var square && square < least) (nearest, least) = (beans[i].Position, square);
        return nearest;
    }

    /// <summary>Where a hunter cuts across its way.</summary>
    public static Vector2 Ahead(this Snake prey) => prey.Position() + prey.Direction() * c_Lead;
}
