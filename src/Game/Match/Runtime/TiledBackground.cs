namespace Game;

/// <summary>Repeats a tile over all that the camera sees.</summary>
public class TiledBackground : Component
{
    public DynamicPrefab m_Tile = new("GroundTile");
    public Camera m_Camera;
    public int m_MaxTileCount = 1000;
}
