namespace Game;

/// <summary>One lane of the lines that run through the lobby.</summary>
[Unbuilt]
public class MarqueeChannel : Component
{
    public void BackgroundActive(bool active) { }
}
