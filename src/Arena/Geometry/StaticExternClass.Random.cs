namespace Zavur_Uraz;

/// <summary>Every random decision of the arena. Each thread has its own generators, so that arenas on different threads never share one.</summary>
public static partial class StaticExternClass
{
    public const int MAX_SIZE = 64;
    const int c_Steps = 100;

    [ThreadStatic] static List<Random>? s_Pool;
    [ThreadStatic] static uint s_Index;

    /// <summary>
    /// Makes this thread draw from <paramref name="pool"/>, which grows to
    /// <see cref="MAX_SIZE"/> generators; a pool filled beforehand gives repeatable draws.
    /// </summary>
    public static void SetCachePool(List<Random>? pool)
    {
        s_Pool = pool;
        s_Index = 0;
    }

    /// <summary>A pool whose draws all follow from one generator.</summary>
    public static List<Random> NewPool(Random seeds) => [.. Enumerable.Range(0, MAX_SIZE).Select(_ => new Random(seeds.Next()))];

    /// <summary>What this thread draws from, for a host that lends it to several arenas.</summary>
    public static List<Random>? CachePool => s_Pool;

    public static Random AcquireRandom()
    {
        int slot = (int)(s_Index++ % MAX_SIZE);
        if (s_Pool == null) return Random.Shared;
        if (slot < s_Pool.Count) return s_Pool[slot];
        var random = new Random();
        s_Pool.Add(random);
        return random;
    }

    /// <summary>One of 100 evenly spaced values from <paramref name="min"/> on; never <paramref name="max"/> itself.</summary>
    public static float uniform_random(float min, float max) => min + (max - min) * AcquireRandom().Next(c_Steps) / c_Steps;

    public static Vector2 random_on_unitcircle()
    {
        (float sin, float cos) = MathF.SinCos(uniform_random(0, 2 * _PI));
        return new Vector2(cos, sin);
    }

    /// <summary>A point of the unit disc, crowded toward the centre.</summary>
    public static Vector2 random_in_unitcircle()
    {
        Vector2 direction = random_on_unitcircle();
        return direction * uniform_random(0, 1);
    }

    /// <summary>Drawn without steps: they would line the beans of an arena up in a cross.</summary>
    public static float gaussian_random(float sigma)
    {
        float u1 = 1 - AcquireRandom().NextSingle(), u2 = AcquireRandom().NextSingle();
        return MathF.Sqrt(-2 * MathF.Log(u1)) * MathF.Sin(2 * _PI * u2) * sigma;
    }

    public static Vector2 random_gaussian_disk(float sigma)
    {
        float x = gaussian_random(sigma);
        return new Vector2(x, gaussian_random(sigma));
    }
}
