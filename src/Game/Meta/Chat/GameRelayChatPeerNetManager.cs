using LightNet;

namespace Game;

/// <summary>No private chat yet: the link to its server never stands.</summary>
[Unbuilt]
public class GameRelayChatPeerNetManager : LightNetManager<LightNetBehaviour>
{
    public static GameRelayChatPeerNetManager? Inst => null;
}
