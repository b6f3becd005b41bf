using GameMessages;

namespace Game;

/// <summary>Banners that a scene has for some of the server's words.</summary>
[Unbuilt]
public class InGameCommonSlogans : GameNetBehaviour
{
    public static InGameCommonSlogans? Inst => null;

    public void TryAddToQueue(RpcSysInfoWords msg) { }
}
