using LightNet;

namespace Backend;

/// <summary>A way to one client. Benchmarks and tests put their own in the place of a socket.</summary>
interface ILink
{
    bool IsOpen { get; }

    /// <summary>Packs the record at once: the caller may change it afterwards.</summary>
    void Send(CmdOrRpc record);
    void Close();
}
