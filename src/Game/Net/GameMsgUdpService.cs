namespace Game;

/// <summary>News that servers push to the lobby. None comes yet; the heartbeat brings it.</summary>
[Unbuilt]
public class GameMsgUdpService : Component
{
    public static GameMsgUdpService? Inst => null;

    public void StartService() { }
    public void StopService() { }
}
