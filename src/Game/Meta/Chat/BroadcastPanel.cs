namespace Game;

/// <summary>Banners in the lobby about the gifts of others.</summary>
[Unbuilt]
public class BroadcastPanel : Component
{
    public static BroadcastPanel? Inst => null;

    public void HideAll() { }
}
