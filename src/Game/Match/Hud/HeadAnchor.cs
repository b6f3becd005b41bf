namespace Game;

/// <summary>Places what the HUD shows at a snake's head.</summary>
static class HeadAnchor
{
    /// <summary>
    /// The place in a panel, from its middle, of a point beside a snake's head. Both offsets are in units of the arena; the second is
    /// for each unit of the snake's width, downwards.
    /// </summary>
    public static Vector2 Place(SceneObject panel, Camera camera, Slither snake, Vector2 offset, float widthOffset)
    {
        Vector3 head = snake.Body.m_Head!.Position;
        Vector3 point = new(head.X + offset.X, head.Y + offset.Y - widthOffset * snake.Body.Width, 0);
        return panel.Corner + panel.Size * camera.SceneToViewport(point);
    }

    public static bool HasHead(Slither snake) => snake.Body.m_Head is { Active: true };
}
