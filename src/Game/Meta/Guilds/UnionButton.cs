namespace Game;

/// <summary>The lobby's way to the guild, which doesn't exist yet.</summary>
[Unbuilt]
public class UnionButton : Component
{
    public static UnionButton? Inst => null;

    public void OnClick() { }
}
