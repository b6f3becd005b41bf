namespace Engine;

/// <summary>The easing of a tween. "In" starts gently, "Out" ends gently, "InOut" both. Unset is OutQuad for a tween and Linear for a sequence.</summary>
public enum Ease
{
    Unset, Linear,
    InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart, InExpo, OutExpo, InOutExpo, InBack, OutBack, InOutBack,
    InElastic, OutElastic, InOutElastic, InBounce, OutBounce, InOutBounce,
}

public static class Eases
{
    static readonly Func<float, float>[] s_Shapes =
    [
        static t => 1 - MathF.Cos(t * MathF.PI / 2),
        static t => t * t,
        static t => t * t * t,
        static t => t * t * t * t,
        static t => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1)),
        static t => t * t * (2.70158f * t - 1.70158f),
        static t => t is <= 0 or >= 1 ? t : -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * 2 * MathF.PI / .3f),
        static t => 1 - Bounce(1 - t),
    ];

    static readonly Func<float, float>[] s_Curves = [.. MakeCurves()];

    /// <summary>Leads from 0 to 1 while its argument does; it may swing beyond on the way.</summary>
    public static Func<float, float> Curve(this Ease ease) => s_Curves[(uint)ease < s_Curves.Length ? (int)ease : 0];

    static IEnumerable<Func<float, float>> MakeCurves()
    {
        yield return static t => t * (2 - t);
        yield return static t => t;
        foreach (Func<float, float> shape in s_Shapes)
        {
            yield return shape;
            yield return t => 1 - shape(1 - t);
            yield return t => t < .5f ? shape(2 * t) / 2 : 1 - shape(2 - 2 * t) / 2;
        }
    }

    /// <summary>A ball that falls to 1 and bounces three times, each time half as long.</summary>
    static float Bounce(float t)
    {
        const float Fall = 1 / 2.75f;
        (float middle, float height) = t switch
        {
            < Fall => (0, 0),
            < 2 * Fall => (1.5f * Fall, .75f),
            < 2.5f * Fall => (2.25f * Fall, .9375f),
            _ => (2.625f * Fall, .984375f),
        };
        return (t - middle) * (t - middle) / (Fall * Fall) + height;
    }
}
