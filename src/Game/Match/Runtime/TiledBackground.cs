namespace Game;

/// <summary>Repeats a tile over all that a camera sees.</summary>
public class TiledBackground : Component
{
    /// <summary>The template of a tile: a sprite.</summary>
    public SceneObject m_Tile;

    /// <summary>What it covers the view of; the match's own camera unless another is given.</summary>
    public Camera? m_Camera;
    public int m_MaxTileCount = 1000;

    /// <summary>Hides the seams.</summary>
    const float c_Overlap = 1.001f;

    readonly List<SceneObject> m_ActiveTiles = [];
    Vector2 m_TileSize, m_Pivot;

    protected override void OnStart()
    {
        if (m_Tile.Get<SpriteRenderer>()?.Sprite is not { } sprite) return;
        m_TileSize = sprite.Size / Sprite.PerSceneUnit;
        m_Pivot = sprite.Pivot * m_TileSize;
    }

    protected override void OnLateFrame()
    {
        if ((m_Camera ?? PlayerCamera.Inst?.Camera) is not { } camera || m_TileSize == Vector2.Zero) return;
        AABB seen = MathUtility.Camra2DWorldAABB(camera);
        // One more on every side, since the camera may still move in this frame.
        Vector2 first = MathUtility.Floor(seen.Min.AsVector2() / m_TileSize) - Vector2.One,
            last = MathUtility.Floor(seen.Max.AsVector2() / m_TileSize) + Vector2.One;
        int used = 0;
        // Counted from zero: far out, adding one would change nothing.
        for (int x = 0; x <= last.X - first.X && used < m_MaxTileCount; x++)
            for (int y = 0; y <= last.Y - first.Y && used < m_MaxTileCount; y++)
                Tile(used++).LocalPosition = new Vector3((first + new Vector2(x, y)) * m_TileSize + m_Pivot, 0);
        for (int i = used; i < m_ActiveTiles.Count; i++) m_ActiveTiles[i].SetActive(false);
    }

    SceneObject Tile(int i)
    {
        if (i == m_ActiveTiles.Count)
        {
            m_ActiveTiles.Add(m_Tile.Copy(Owner));
            m_ActiveTiles[i].Scale = new Vector3(c_Overlap);
        }
        m_ActiveTiles[i].SetActive(true);
        return m_ActiveTiles[i];
    }
}
