namespace Game;

/// <summary>Steers by a stick that appears below the finger.</summary>
public class SwipeController : TouchInputPointer
{
    public enum State { None, Moving }
}
