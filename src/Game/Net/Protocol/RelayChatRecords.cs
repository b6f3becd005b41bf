using LightNet;

namespace GameMessages;

/// <summary>First record on a channel connection (public region channel and guild channel), sent when the connection is up.</summary>
[MessageID(7501), Protocal(ProtocalKind.Binary)]
public class CmdRelayChatChannelRegister : CmdOrRpc
{
    public uint channelID, roleID;
    public PlayerPublicInfo playerInfo;
    public string authKey;
    public int timeStamp;
}

[MessageID(7502), Protocal(ProtocalKind.Binary)]
public class CmdRelayChatChannelDeregister : CmdOrRpc;

[MessageID(7503), Protocal(ProtocalKind.Binary)]
public class CmdRelayChatChannelForward : CmdOrRpc
{
    public bool isVocal;
    public int length;
    public string data;
    public int bubbleId;
}

[MessageID(7504), Protocal(ProtocalKind.Binary)]
public class CmdRelayChatHeartbeat : CmdOrRpc;

/// <summary>First record on the private-chat connection, sent when the connection is up and followed at once by CmdRelayChatPeerPull.</summary>
[MessageID(7505), Protocal(ProtocalKind.Binary)]
public class CmdRelayChatPeerRegister : CmdOrRpc
{
    public uint roleID;
    public PlayerPublicInfo playerInfo;
    public string authKey;
    public int timeStamp;
}

[MessageID(7506), Protocal(ProtocalKind.Binary)]
public class CmdRelayChatPeerDeregister : CmdOrRpc;

[MessageID(7507), Protocal(ProtocalKind.Binary)]
public class CmdRelayChatPeerForward : CmdOrRpc
{
    public uint roleID;
    public bool isVocal;
    public int length;
    public string data;
    public int bubbleId;
}

/// <summary>Asks the private-chat relay for the messages waiting for the player.</summary>
[MessageID(7508), Protocal(ProtocalKind.Binary)]
public class CmdRelayChatPeerPull : CmdOrRpc;

[MessageID(7509), Protocal(ProtocalKind.Binary)]
public class CmdRelayChatUnionLastMessageTime : CmdOrRpc
{
    public int time;
}

[MessageID(7510), Protocal(ProtocalKind.Binary)]
public class CmdRelayChatChannelForward_2 : CmdRelayChatChannelForward
{
    public string authKey;
}

[MessageID(7511), Protocal(ProtocalKind.Binary)]
public class CmdRelayChatPeerForward_2 : CmdRelayChatPeerForward
{
    public string authKey;
}

/// <summary>A channel message from role roleID with its public information.</summary>
[MessageID(7601), Protocal(ProtocalKind.Binary)]
public class RpcRelayChatChannelReceive : CmdOrRpc
{
    public uint channelID, roleID;
    public PlayerPublicInfo playerInfo;
    public bool isVocal;
    public int length;
    public string data;
    public int timeStamp, bubbleId;
}

/// <summary>The player may not speak in the channel until timeStamp (server time).</summary>
[MessageID(7602), Protocal(ProtocalKind.Binary)]
public class RpcRelayChatChannelForbid : CmdOrRpc
{
    public int timeStamp;
}

[MessageID(7604), Protocal(ProtocalKind.Binary)]
public class RpcRelayChatPeerPend : CmdOrRpc;

[MessageID(7605), Protocal(ProtocalKind.Binary)]
public class RpcRelayChatPeerReceive : CmdOrRpc
{
    public RelayChatPeerEntryInfo[] entryInfo;
}

/// <summary>The private-chat relay server hands the player to another server.</summary>
[MessageID(7606), Protocal(ProtocalKind.Binary)]
public class RpcRelayChatPeerServerReassign : CmdOrRpc;

/// <summary>A module event pushed over the private-chat connection, with the same fields and meaning as RpcMsgEvent of the lobby push channel.</summary>
[MessageID(7607), Protocal(ProtocalKind.Binary)]
public class RpcServerMsg : CmdOrRpc
{
    public int roldID, moduleID, dateTime;
    public int[] moduleParams;
}

/// <summary>A web request that travels over the connection of the private chat.</summary>
[MessageID(7610), Protocal(ProtocalKind.Binary)]
public class CmdTcpHttpUrl : CmdOrRpc
{
    public ushort msgIndex;
    public uint msgID;
    public string url, msg;
}

/// <summary>The answer to a tunnelled request.</summary>
[MessageID(7611), Protocal(ProtocalKind.Binary)]
public class RpcTcpHttpUrl : CmdOrRpc
{
    public ushort msgIndex;
    public string response;
}

public class RelayChatPeerEntryInfo
{
    public uint roleID;
    public bool isVocal;
    public int length;
    public string data;
    public int timeStamp, bubbleId;
}
