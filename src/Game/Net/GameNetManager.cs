using LightNet;

namespace Game;

/// <summary>
/// The link to the match server. A match on this machine posts its records here too, from its own thread, so that both
/// reach the listeners in the same way.
/// </summary>
public class GameNetManager : LightNetManager<GameNetBehaviour>
{
    static GameNetManager? s_Inst;

    readonly Queue<object> m_LocalRpcMsgs = [];

    public static GameNetManager? Inst => s_Inst.IfAlive();

    protected override void OnCreated() => this.BecomeOnly(ref s_Inst);

    /// <summary>Posts a record as if a server had sent it. From any thread; it must not be changed any more.</summary>
    public void LocalRpc<T>(T rpc) where T : CmdOrRpc
    {
        lock (m_LocalRpcMsgs) m_LocalRpcMsgs.Enqueue(rpc);
    }

    public void ClearLocalRpc()
    {
        lock (m_LocalRpcMsgs) m_LocalRpcMsgs.Clear();
    }

    protected override void OnFrame()
    {
        while (NextLocal() is { } message) OnReceiveMessage(message);
        base.OnFrame();
    }

    // The lock is not held while listeners work: one of them may wait for the thread that posts.
    object? NextLocal()
    {
        lock (m_LocalRpcMsgs) return m_LocalRpcMsgs.TryDequeue(out object? message) ? message : null;
    }
}
