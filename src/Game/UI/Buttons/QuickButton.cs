namespace Game;

/// <summary>
/// Marks a button that one presses quickly on purpose, as to give piece after piece: each click counts, where a double click elsewhere pays once.
/// </summary>
public class QuickButton : Component
{
    /// <summary>Clicks that are made while the servers answer wait: the answer may leave nothing more to give.</summary>
    internal virtual bool CountsNow => !Pointers.AreHeldBack;
}
