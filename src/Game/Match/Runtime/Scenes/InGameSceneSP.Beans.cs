namespace Game;

// Patterns of beans for the tutorial.
public partial class InGameSceneSP
{
    /// <summary>Beans on all points of a shape, which may lie ahead of the player and turn with it.</summary>
    public void GenerateBeansFromShape(ShapeSampler shape, float minVal, float maxVal, bool playerRelative, Vector2 offset)
    {
        SceneObject? head = playerRelative ? PlayerController.Inst?.SlitherBody.m_Head : null;
        foreach (Vector3 point in shape.Sample())
        {
            Vector2 at = point.AsVector2() + offset;
            Generate(head?.ToScene(at) ?? at, minVal, maxVal);
        }
    }

    /// <summary>A heart of beans between two values across; a fifth of them lies in each lobe.</summary>
    public void GenerateHeartBean(int count, float minVal, float maxVal, bool playerRelative, Vector2 offset, Vector2 value)
    {
        float width = value.X - value.Y, radius = width / 4, half = width / 2;
        int lobe = count / 10 * 2;
        if (playerRelative && PlayerController.Inst?.SlitherBody.m_Head is { } head)
        {
            Vector2 player = head.LocalPosition.AsVector2();
            // Near the arena's right edge the heart lies on the other side.
            if (player.X > 1.5f * Radius) offset.X = -offset.X - value.X - value.Y;
            offset += player;
        }
        for (int i = 0; i < count; i++)
        {
            float x = i < lobe ? Draw(value.Y, value.Y + half - 0.05f) : i < 2 * lobe ? Draw(value.Y + half + 0.05f, value.X) : Draw(value.Y, value.X);
            float y = i < 2 * lobe ? Draw(0, Arc(i < lobe ? x + 3 * radius : x + radius)) : Draw(-(width / 6 + half - Math.Abs(half + x)), 0);
            Generate(new Vector2(x, y) + offset, minVal, maxVal);
        }

        float Arc(float across) => MathF.Sqrt(Math.Max(radius * radius - across * across, 0));
    }

    static void Generate(Vector2 at, float minVal, float maxVal) => ILGameRuntimeSP.Inst?.GenerateBean(at, Draw(minVal, maxVal));
    static float Draw(float min, float max) => float.Lerp(min, max, Chance.Source.NextSingle());
}
