using Backend;
using LightNet;

namespace Tests;

/// <summary>The link of a match to a client that only listens.</summary>
sealed class ListeningLink : ILink
{
    public List<CmdOrRpc> Records { get; } = [];
    public bool IsOpen { get; private set; } = true;
    public void Send(CmdOrRpc record) => Records.Add(record);
    public void Close() => IsOpen = false;
}
