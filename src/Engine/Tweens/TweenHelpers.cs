using System.Numerics;

namespace Engine;

/// <summary>Short ways to start the usual tweens. Each goes from the present value to the one given.</summary>
public static class TweenHelpers
{
    /// <summary>Moves the anchored position.</summary>
    public static Tween MoveTo(this SceneObject thing, Vector2 to, float seconds) => Start(thing, Track.AnchoredPosition, new(to, 0, 0), seconds);
    public static Tween MoveLocalTo(this SceneObject thing, Vector3 to, float seconds) => Start(thing, Track.LocalPosition, new(to, 0), seconds);
    public static Tween MoveWorldTo(this SceneObject thing, Vector3 to, float seconds) => Start(thing, Track.Position, new(to, 0), seconds);

    /// <summary>Moves through local positions on a smooth curve, at an even pace unless an ease says otherwise.</summary>
    public static Tween MoveAlong(this SceneObject thing, ReadOnlySpan<Vector3> points, float seconds) =>
        Tweens.Start(thing, seconds, Track.Along, new SmoothPath(thing, points), Vector4.Zero, Vector4.One).Ease(Ease.Linear);

    public static Tween ScaleTo(this SceneObject thing, float to, float seconds) => thing.ScaleTo(new Vector3(to), seconds);
    public static Tween ScaleTo(this SceneObject thing, Vector3 to, float seconds) => Start(thing, Track.Scale, new(to, 0), seconds);

    /// <summary>Turns to an angle in degrees, past full turns too.</summary>
    public static Tween RotateTo(this SceneObject thing, float degrees, float seconds) => thing.RotateTo(thing.Angles with { Z = degrees }, seconds);
    public static Tween RotateTo(this SceneObject thing, Vector3 degrees, float seconds) => Start(thing, Track.Angles, new(degrees, 0), seconds);

    /// <summary>Swings the scale by an amount and back, ever less: <paramref name="swings"/> times, in turn larger and smaller.</summary>
    public static Tween PunchScale(this SceneObject thing, float amount, float seconds, int swings = 5) =>
        thing.ScaleTo(thing.Scale + new Vector3(amount), seconds).Ease(t => MathF.Sin(t * MathF.PI * swings) * (1 - t));

    /// <summary>Fades what the object carries: its group, or else its own graphic.</summary>
    public static Tween FadeTo(this SceneObject thing, float alpha, float seconds) =>
        thing.Get<IFading>() is { } fading ? fading.FadeTo(alpha, seconds)
        : thing.Get<Graphic>() is { } graphic ? graphic.FadeTo(alpha, seconds)
        : default;

    public static Tween FadeTo(this IFading thing, float alpha, float seconds) => Start(thing, Track.Alpha, new(alpha), seconds);
    public static Tween FadeTo(this Graphic thing, float alpha, float seconds) => Start(thing, Track.GraphicAlpha, new(alpha), seconds);
    public static Tween ColorTo(this Graphic thing, Color to, float seconds) => Start(thing, Track.Color, Track.From(to), seconds);

    /// <summary>Hands a value to <paramref name="set"/> in each frame; it ends when the component is destroyed.</summary>
    public static Tween Animate(this Component owner, float from, float to, float seconds, Action<float> set) =>
        Tweens.Start(owner, seconds, Track.Number, set, new Vector4(from), new(to));
    public static Tween Animate(this Component owner, Vector2 from, Vector2 to, float seconds, Action<Vector2> set) =>
        Tweens.Start(owner, seconds, Track.Flat, set, new Vector4(from, 0, 0), new(to, 0, 0));
    public static Tween Animate(this Component owner, Vector3 from, Vector3 to, float seconds, Action<Vector3> set) =>
        Tweens.Start(owner, seconds, Track.Vector, set, new Vector4(from, 0), new(to, 0));
    public static Tween Animate(this Component owner, Color from, Color to, float seconds, Action<Color> set) =>
        Tweens.Start(owner, seconds, Track.Tint, set, Track.From(from), Track.From(to));

    static Tween Start(object thing, Track track, Vector4 to, float seconds) => Tweens.Start(thing, seconds, track, thing, null, to);
}
