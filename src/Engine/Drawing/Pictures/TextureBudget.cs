namespace Engine;

/// <summary>
/// The cache of the textures that can be made again, within a bound: large drawings, downloaded pictures and spare targets. Eviction
/// takes what was not drawn for long, and over the budget the least recently drawn; never what is on the screen.
/// </summary>
public static class TextureBudget
{
    public const long MostBytes = 96 << 20;

    /// <summary>About a minute.</summary>
    public const int LongestIdleFrames = 3600;

    const int c_FramesBetweenLooks = 60;

    static readonly HashSet<Texture> s_Held = [];

    /// <summary>What those textures hold now.</summary>
    public static long Bytes { get; private set; }

    internal static long Frame { get; private set; }

    internal static void Count(Texture texture, bool held)
    {
        if (held && s_Held.Add(texture)) Bytes += texture.Bytes;
        else if (!held && s_Held.Remove(texture)) Bytes -= texture.Bytes;
    }

    /// <summary>After a frame is drawn.</summary>
    internal static void Run()
    {
        while ((Bytes > MostBytes || Frame % c_FramesBetweenLooks == 0) && Oldest() is { } oldest)
        {
            if (Bytes <= MostBytes && Frame - oldest.LastUsed < LongestIdleFrames) break;
            oldest.GiveUp();
        }
        if (Frame % c_FramesBetweenLooks == 0) Sprite.DropUnwanted();
        Frame++;
    }

    internal static void GiveUpAll()
    {
        foreach (Texture texture in s_Held.ToArray()) texture.GiveUp();
    }

    /// <summary>Null when all were drawn in this frame.</summary>
    static Texture? Oldest()
    {
        Texture? oldest = null;
        foreach (Texture texture in s_Held)
            if (texture.LastUsed < (oldest?.LastUsed ?? Frame)) oldest = texture;
        return oldest;
    }
}
