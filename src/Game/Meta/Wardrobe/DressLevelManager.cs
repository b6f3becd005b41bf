namespace Game;

/// <summary>No dress levels yet.</summary>
public class DressLevelManager
{
    public static DressLevelManager? Inst => null;

    public void Reset() { }
}
