using LightNet;

namespace GameMessages;

[MessageID(6501)]
public class RpcMsgEvent : UdpCmdOrRpc
{
    public int roldID, moduleID, dateTime;
    public int[] moduleParams;
}

[MessageID(6502)]
public class RpcServerState : UdpCmdOrRpc
{
    public int state;
}

/// <summary>Heartbeat of the guild-room UDP service, not of the match connection.</summary>
[MessageID(8001), Protocal(ProtocalKind.Binary)]
public class CmdHeartBeat : UdpCmdOrRpc
{
    public uint roleID;
}

[MessageID(8002)]
public class CmdMsgHeartBeat : UdpCmdOrRpc
{
    public uint roleID;
}

/// <summary>Event of the guild-room UDP service, not of the match connection.</summary>
[MessageID(9001), Protocal(ProtocalKind.Binary)]
public class RpcEvent : UdpCmdOrRpc
{
    public UdpEvent eventID;
    public int param;
}
