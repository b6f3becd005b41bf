using System.Numerics;
using Game;

namespace Backend;

static class RandomPlaces
{
    /// <summary>Any place in a disc, each as likely as another.</summary>
    public static Vector2 Within(this Random random, Vector2 center, float radius) =>
        center + MathUtility.Direction(random.NextSingle() * MathF.Tau) * MathF.Sqrt(random.NextSingle()) * radius;
}
