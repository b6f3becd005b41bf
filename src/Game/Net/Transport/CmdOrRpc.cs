namespace LightNet;

/// <summary>A record that travels over a socket: a command to a server or a call from one.</summary>
public abstract class CmdOrRpc;

/// <summary>A socket record that goes over UDP while the connection has it switched on.</summary>
public abstract class UdpCmdOrRpc : CmdOrRpc;
