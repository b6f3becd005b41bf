namespace Game;

/// <summary>What a camera sees, and the like.</summary>
public static partial class MathUtility
{
    public static void SetOpacity(SpriteRenderer? sprite, float a)
    {
        sprite?.Color = sprite.Color.WithAlpha(a);
    }

    /// <summary>The point of the scene below a pixel of the screen.</summary>
    public static Vector3 ScreenPositionOnXYPlane(Camera camera, Vector2 p) => FlattenZ(camera.ScreenToScene(p));

    /// <summary>The box that the camera sees.</summary>
    public static AABB Camra2DWorldAABB(Camera camera)
    {
        Vector3 center = FlattenZ(camera.Owner.Position), half = new(camera.HalfSize, 0);
        return new AABB(center - half, center + half);
    }

    /// <summary>Time and value of each key.</summary>
    public static List<Vector2> SampleCurveKeys(Curve curve) => [.. curve.Keys.Select(static key => new Vector2(key.Time, key.Value))];
}
