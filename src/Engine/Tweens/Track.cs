/*
 * Lets one Motion drive any kind of value by turning it into a Vector4 and back. Motion.Apply
 * reads a missing start value through Get at the first step it shows, then hands each blend of
 * start and goal to Set. The shared tracks hold no state; the subject comes with each call.
 */
using System.Numerics;

namespace Engine;

/// <summary>A value that can be tweened, as up to four numbers of some object.</summary>
sealed class Track(Func<object, Vector4> get, Action<object, Vector4> set)
{
    public readonly Func<object, Vector4> Get = get;
    public readonly Action<object, Vector4> Set = set;

    /// <summary>
    /// A single number fills all four components, and only X is read back. GraphicAlpha takes the
    /// present colour at each step, so red, green and blue changed meanwhile survive.
    /// </summary>
    public static readonly Track
        AnchoredPosition = Of<SceneObject>(static x => new(x.AnchoredPosition, 0, 0), static (x, v) => x.AnchoredPosition = new(v.X, v.Y)),
        LocalPosition = Of<SceneObject>(static x => new(x.LocalPosition, 0), static (x, v) => x.LocalPosition = new(v.X, v.Y, v.Z)),
        Position = Of<SceneObject>(static x => new(x.Position, 0), static (x, v) => x.Position = new(v.X, v.Y, v.Z)),
        Scale = Of<SceneObject>(static x => new(x.Scale, 0), static (x, v) => x.Scale = new(v.X, v.Y, v.Z)),
        Squash = Of<SceneObject>(static x => new(x.Squash), static (x, v) => x.Squash = v.X),
        Angles = Of<SceneObject>(static x => new(x.Angles, 0), static (x, v) => x.Angles = new(v.X, v.Y, v.Z)),
        Color = Of<Graphic>(static x => From(x.Color), static (x, v) => x.Color = ToColor(v)),
        GraphicAlpha = Of<Graphic>(static x => new(x.Color.a), static (x, v) => x.Color = x.Color.WithAlpha(v.X)),
        Alpha = Of<IFading>(static x => new(x.Alpha), static (x, v) => x.Alpha = v.X),
        // Those that only hand their value on.
        Number = Of<Action<float>>(null, static (call, v) => call(v.X)),
        Flat = Of<Action<Vector2>>(null, static (call, v) => call(new(v.X, v.Y))),
        Vector = Of<Action<Vector3>>(null, static (call, v) => call(new(v.X, v.Y, v.Z))),
        Tint = Of<Action<Color>>(null, static (call, v) => call(ToColor(v))),
        Along = Of<SmoothPath>(null, static (path, v) => path.Place(v.X)),
        Nothing = Of<object>(null, static (_, _) => { });

    public static Vector4 From(Color color) => new(color.r, color.g, color.b, color.a);
    /// <summary>
    /// Nothing is clamped here, so an ease like OutBack can lead past the goal colour.
    /// </summary>
    static Color ToColor(Vector4 v) => new(v.X, v.Y, v.Z, v.W);

    /// <summary>
    /// Without a getter the start reads as zero, so such tweens pass their own. A subject of
    /// another type throws in the cast, which Motion.Apply logs before ending the tween.
    /// </summary>
    static Track Of<T>(Func<T, Vector4>? get, Action<T, Vector4> set) where T : class =>
        new(thing => get?.Invoke((T)thing) ?? default, (thing, value) => set((T)thing, value));
}
