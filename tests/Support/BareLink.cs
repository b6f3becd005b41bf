/*
 * Connects to a server without the game's screens and records what arrives, for tests to read.
 * Open builds the link with its Listener and connects. Listener then notes changes of the
 * connection in Events, while OnReceiveMessage gathers the records that Heard filters by type.
 */
using Engine;
using LightNet;

namespace Tests;

/// <summary>A client's link without any screen. It keeps all that it hears.</summary>
public sealed class BareLink : LightNetManager<BareLink.Listener>
{
    public sealed class Listener : LightNetBehaviour
    {
        internal readonly List<string> Events = [];

        public override void OnConnected() => Events.Add("connected");
        public override void OnDisconnected() => Events.Add("closed");
        public override void OnReConnected() => Events.Add("reconnected");
    }

    public readonly List<CmdOrRpc> Records = [];

    /// <summary>What happened to the link: connected, reconnected, closed.</summary>
    public List<string> Events => Owner.Get<Listener>()!.Events;

    public static BareLink Open(string host, int tcp = 0, int udp = 0, int kcp = 0)
    {
        BareLink link = new SceneObject("Link", Scenes.Kept.Root).Add<BareLink>();
        // Registered before Connect, so that the first event can't be missed.
        link.AddListener(link.Owner.Add<Listener>());
        link.Connect(host, tcp, udp, kcp);
        return link;
    }

    public IEnumerable<T> Heard<T>() => Records.OfType<T>();

    protected override void OnReceiveMessage(object? message)
    {
        // Other kinds of message are not recorded, but the base class still handles each one.
        if (message is CmdOrRpc record) Records.Add(record);
        base.OnReceiveMessage(message);
    }
}
