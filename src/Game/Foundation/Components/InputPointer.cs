namespace Game;

/// <summary>The first finger on the screen, or the mouse.</summary>
public static class InputPointer
{
    public static Vector2 position => Input.Touches.Count > 0 ? Input.Touches[0].Position : Input.Mouse;
    public static bool pressing => Input.Touches.Count > 0;
    public static bool down => Input.Pressed(MouseButton.Left);
    public static bool up => Input.Released(MouseButton.Left);
}
