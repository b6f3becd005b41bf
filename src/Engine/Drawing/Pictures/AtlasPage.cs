namespace Engine;

/// <summary>One texture of the <see cref="Atlas"/>, which fills from above.</summary>
sealed class AtlasPage : IDisposable
{
    /// <summary>Making a larger one could be seen as a jerk, where the driver clears it first.</summary>
    public const int Width = 2048, Height = 1024;

    const int c_StripWidth = 4;

    /// <summary>How far each vertical strip is filled.</summary>
    readonly int[] m_Filled = new int[Width / c_StripWidth];

    public AtlasPage() => Texture = new(Width, Height) { Name = "Atlas" };

    /// <summary>Takes the place of one that is not needed any more.</summary>
    public AtlasPage(AtlasPage old) => Texture = old.Texture.Renew();

    public Texture Texture { get; }

    /// <summary>Takes the highest free place, and answers its upper left corner; null where it does not fit.</summary>
    public (int X, int Y)? Place(int width, int height)
    {
        if (m_Filled.Min() + height > Height) return null;
        int strips = (width + c_StripWidth - 1) / c_StripWidth, found = 0, highest = Height;
        for (int first = 0; first + strips <= m_Filled.Length; first++)
        {
            int top = 0;
            for (int i = first; i < first + strips && top < highest; i++) top = Math.Max(top, m_Filled[i]);
            if (top < highest) (found, highest) = (first, top);
        }
        if (highest + height > Height) return null;
        Array.Fill(m_Filled, highest + height, found, strips);
        return (found * c_StripWidth, highest);
    }

    public void Dispose() => Texture.Dispose();
}
