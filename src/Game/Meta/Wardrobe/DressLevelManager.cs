namespace Game;

/// <summary>No dress levels yet.</summary>
[Unbuilt]
public class DressLevelManager
{
    public static DressLevelManager? Inst => null;

    public void Reset() { }

    /// <summary>False when there is nothing to show.</summary>
    public bool TryShowLevelUpAnimation(VoidCallback? onComplete = null) => false;
}
