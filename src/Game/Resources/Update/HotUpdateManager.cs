namespace Game;

/// <summary>Runs code that was made after the release. There is none yet.</summary>
[Unbuilt]
public class HotUpdateManager
{
    public static readonly HotUpdateManager Inst = new();

    /// <summary>Only a module with this digest may run.</summary>
    public void Init(string moduleDigest) { }
}
