namespace Game;

/// <summary>Those from the last match who could become friends. Nobody is proposed yet.</summary>
[Unbuilt]
public class PotentialFriends : Component
{
    public static PotentialFriends? Inst => null;

    public bool gameOver;
    public int count => 0;

    public void OpenPage(VoidCallback? pageClose) => pageClose?.Invoke();
    public void Clear() { }
    public void Dismiss() => Owner.Destroy();
}
