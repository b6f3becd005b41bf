namespace Engine;

/// <summary>Where all random numbers come from but those of secrets, so that a run can be repeated from its seed.</summary>
public static class Chance
{
    static int? s_Seed;
    [ThreadStatic] static Random? s_Source;

    /// <summary>This thread's generator.</summary>
    public static Random Source
    {
        get => s_Source ??= NewSource();
        set => s_Source = value;
    }

    /// <summary>Makes the draws of this thread repeatable, and those of every generator that is made from now on.</summary>
    public static void Seed(int seed)
    {
        s_Seed = seed;
        s_Source = null;
    }

    /// <summary>A generator for something whose draws are not to depend on anybody else's.</summary>
    public static Random NewSource() => s_Seed is { } seed ? new Random(seed) : new Random();
}
