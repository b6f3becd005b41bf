namespace Game;

/// <summary>The badge of a player's dress level, still without a look.</summary>
[Unbuilt]
public class DressLevelItemUI : Component
{
    public void SetLevel(int level) { }
}
