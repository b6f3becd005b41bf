namespace Game;

/// <summary>Steers towards the mouse.</summary>
public class SwipeControllerPC : Selectable
{
    public new enum State { None, Staying, Moving }
}
