namespace Game;

/// <summary>No private chat yet: there is no connection that requests could share.</summary>
[Unbuilt]
public class GameIRCPeerManager : Component
{
    public static GameIRCPeerManager? instance => null;

    public bool RequestServerTcpHttpUrl(ushort msgIndex, uint msgID, string msg, string url) => false;
    public string? GetServerTcpHttpUrlResp(ushort msgIndex) => null;
}
