namespace Game;

/// <summary>The gems that a snake carries, at its name. It shows none yet.</summary>
[Unbuilt]
public class InGameGemCount : Component
{
    public void SetCount(int count) { }
}
