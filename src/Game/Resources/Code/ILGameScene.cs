using LightNet;

namespace Game;

/// <summary>Lets the hot-update module take part in a match: its class hears of the scene's life and of the connection.</summary>
public class ILGameScene : GameNetBehaviour
{
    public const string m_LogicName = "InGame.ILGameScene";

    /// <summary>Where the module keeps a decoder and a handler of its own. The game calls neither.</summary>
    [NonSerialized] public LightClient.DecodePacketCallback? OnDecodePacket;
    [NonSerialized] public ObjectCallback<object>? OnReceiveMessage;

    readonly ModuleObject m_Module = new();

    public IUI? window => m_Module.window;

    public override void OnConnected() => m_Module.Forward("OnConnected");
    public override void OnDisconnected() => m_Module.Forward("OnDisconnected");

    protected override void OnCreated()
    {
        if (LocalPlayerDatabase.LoginInfo == null) return;
        m_Module.Bind(this, m_LogicName, () =>
        {
            base.OnCreated();
            if (GameNetManager.Inst is { IsConnected: true }) OnConnected();
        });
    }

    protected override void OnEnabled() => m_Module.Forward("OnEnable");
    protected override void OnFrame() => m_Module.Forward("Update");
    protected override void OnDisabled() => m_Module.Forward("OnDisable");
    protected override void OnDestroyed() => m_Module.Forward("OnDestroy");
}
