namespace Engine;

/// <summary>How long something wants to be along one axis, in canvas units; negative where it doesn't mind.</summary>
/// <param name="Flexible">Its share of the space that is left over.</param>
public readonly record struct SizeWish(float Min = -1, float Preferred = -1, float Flexible = -1)
{
    public static readonly SizeWish None = new(-1);

    /// <summary>The larger of each.</summary>
    internal SizeWish Or(in SizeWish other) =>
        new(Math.Max(Min, other.Min), Math.Max(Preferred, other.Preferred), Math.Max(Flexible, other.Flexible));

    /// <summary>This, with the other's answer where this has none.</summary>
    internal SizeWish Before(in SizeWish other) =>
        new(Min < 0 ? other.Min : Min, Preferred < 0 ? other.Preferred : Preferred, Flexible < 0 ? other.Flexible : Flexible);
}

/// <summary>A component that knows how large its object should be: a text, a group, a layout element.</summary>
public interface ISized
{
    /// <param name="axis">0 for the width. 1 for the height, asked when the width stands.</param>
    SizeWish Wish(int axis);
}
