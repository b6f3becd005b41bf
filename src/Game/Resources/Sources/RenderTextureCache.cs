namespace Game;

/// <summary>Textures for previews to draw into. A released one serves the next preview of its size.</summary>
public static class RenderTextureCache
{
    static readonly Dictionary<ulong, Queue<RenderTexture>> m_Pool = [];

    public static ulong GetKey(int width, int height, int depth) => (ushort)width | (ulong)(ushort)height << 16 | (ulong)(byte)depth << 32;

    /// <param name="depth">Of no use here: nothing is drawn with depth.</param>
    public static RenderTexture Acquire(int width, int height, int depth)
    {
        if (!m_Pool.TryGetValue(GetKey(width, height, 0), out var free) || !free.TryDequeue(out RenderTexture? texture))
            return new RenderTexture(width, height);
        texture.Source = null;
        return texture;
    }

    /// <summary>A texture that is sharp in this place. After a resize of the window another one takes the place of the last.</summary>
    public static RenderTexture Fit(RenderTexture? last, SceneObject place)
    {
        Vector2 size = place.Size * Renderer.Density;
        int width = Math.Max((int)size.X, 1), height = Math.Max((int)size.Y, 1);
        if (last?.Width == width && last.Height == height) return last;
        Release(last);
        return Acquire(width, height, 0);
    }

    public static void Release(RenderTexture? tex)
    {
        if (tex is not { Disposed: false }) return;
        // While it waits, its memory may be given up.
        tex.Source = static () => null;
        ulong key = GetKey(tex.Width, tex.Height, 0);
        if (!m_Pool.TryGetValue(key, out var free)) m_Pool[key] = free = [];
        if (!free.Contains(tex)) free.Enqueue(tex);
    }
}
