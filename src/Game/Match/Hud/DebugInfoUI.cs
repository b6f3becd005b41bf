namespace Game;

/// <summary>The developers' overlay. None shows yet.</summary>
public partial class DebugInfoUI : GameNetBehaviour
{
    public static bool show => false;
}
