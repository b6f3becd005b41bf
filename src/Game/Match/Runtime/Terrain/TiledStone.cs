namespace Game;

/// <summary>A rock that stands above the snakes.</summary>
public class TiledStone : TiledUITerrain
{
    /// <summary>The stone's picture for a radius of 1.</summary>
    public SceneObject m_Stone;

    protected override float Build(float radius)
    {
        m_Stone.Scale = new Vector3(radius);
        return radius;
    }
}
