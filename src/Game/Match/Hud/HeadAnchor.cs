namespace Game;

/// <summary>Places what the HUD shows at a snake's head.</summary>
static class HeadAnchor
{
    /// <summary>How much larger a cloth's figure is than the head that it replaces.</summary>
    const float c_ClothSize = 3;

    /// <summary>
    /// The place in a panel, from its middle, of a point beside a snake's head. Both offsets are in units of the arena; the second is
    /// for each unit of the head's size, downwards.
    /// </summary>
    public static Vector2 Place(SceneObject panel, Camera camera, Slither snake, Vector2 offset, float widthOffset)
    {
        SceneObject head = snake.Body.m_Head!;
        float size = head.Scale.Y * (snake.Body.SlitherCloth == null ? 1 : c_ClothSize);
        Vector3 point = new(head.Position.X + offset.X, head.Position.Y + offset.Y - widthOffset * size, 0);
        return panel.Corner + panel.Size * camera.SceneToViewport(point);
    }

    public static bool HasHead(Slither snake) => snake.Body.m_Head is { Active: true };
}
