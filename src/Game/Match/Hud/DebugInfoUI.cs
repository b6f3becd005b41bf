namespace Game;

/// <summary>The developers' overlay. None shows yet.</summary>
[Unbuilt]
public partial class DebugInfoUI : GameNetBehaviour
{
    public static bool show => false;
}
