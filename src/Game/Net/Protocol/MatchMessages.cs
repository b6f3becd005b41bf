using LightNet;

namespace GameMessages;

/// <summary>Heads of the snakes in the own view.</summary>
[MessageID(9002), Protocal(ProtocalKind.Binary), Discardable]
public class RpcSlitherHeadSync : UdpCmdOrRpc
{
    public SlitherHeadInfo[] slithers;
}

/// <summary>Body points of the snakes in the own view.</summary>
[MessageID(9003), Protocal(ProtocalKind.Binary), Discardable]
public class RpcSlitherBodySync : CmdOrRpc
{
    public SlitherBodyInfo[] slithers;
}

/// <summary>All beans of the own view, sent anew.</summary>
[MessageID(9004), Protocal(ProtocalKind.Binary), Discardable]
public class RpcBeanRefresh : CmdOrRpc
{
    public BeanInfo[] beans;
}

/// <summary>Beans that came into the own view.</summary>
[MessageID(9005), Protocal(ProtocalKind.Binary)]
public class RpcBeanSpawned : CmdOrRpc
{
    public BeanInfo[] beans;
}

/// <summary>Beans left by dead snakes in the own view, sent anew, grouped by the skin of the snake they came from.</summary>
[MessageID(9006), Protocal(ProtocalKind.Binary), Discardable]
public class RpcBeanFromSlitherRefresh : CmdOrRpc
{
    public BeanFromSlitherInfo[] beans;
}

/// <summary>Beans left by dead snakes that came into the own view.</summary>
[MessageID(9007), Protocal(ProtocalKind.Binary)]
public class RpcBeanFromSlitherSpawned : CmdOrRpc
{
    public BeanFromSlitherInfo[] beans;
}

/// <summary>Who ate which bean: both stand at the same place of their arrays.</summary>
[MessageID(9008), Protocal(ProtocalKind.Binary)]
public class RpcBeanDevoured : CmdOrRpc
{
    public bool kill;
    public ushort[] beanIDs;
    public uint[] slitherIDs;
}

/// <summary>First arena message of a match.</summary>
[MessageID(9009), Protocal(ProtocalKind.Binary)]
public class RpcSceneInitialize : CmdOrRpc
{
    public float sceneRadius;
    public int timeTotal, timeLeft, doubleTimeFromStart, bossFromStart;
    public float collisionDistance;
    public int playMode;
    public float frameStep;
    public byte mapID;
    public float mapRadius;
}

[MessageID(9010), Protocal(ProtocalKind.Binary)]
public class RpcNameSync : CmdOrRpc
{
    public NameInfo[] names;
}

[MessageID(9011), Protocal(ProtocalKind.Binary)]
public class RpcReSpawn : CmdOrRpc
{
    public uint playerID;
    public NameInfo playerNameInfo;
    public Vector2 initialPos;
}

[MessageID(9012), Protocal(ProtocalKind.Binary), Discardable]
public class RpcRankSync : CmdOrRpc
{
    public RankInfo[] topRanks;
    public int totalPlayerNum;
}

[MessageID(9014), Protocal(ProtocalKind.Binary), Discardable]
public class RpcMiniMapSync : CmdOrRpc
{
    public MiniSlitherInfo[] slithers, slithersRed, slithersGreen, slithersYellow, slithersNpc;
    public MiniFlyBeanInfo[] flyBeans;
}

/// <summary>Answer to CmdPing.</summary>
[MessageID(9015), Protocal(ProtocalKind.Binary)]
public class RpcPong : CmdOrRpc
{
    public int i;
}

/// <summary>A line of the texts of the match, filled with the parameters.</summary>
[MessageID(9022), Protocal(ProtocalKind.Binary)]
public class RpcSysInfoWords : CmdOrRpc
{
    public int type;
    public uint playerID;
    public string name;
    public int wordID;
    public string[] paramList;
}

/// <summary>A chunk of another player's voice message, relayed by the server.</summary>
[MessageID(9023), Protocal(ProtocalKind.Binary)]
public class RpcVoiceData : CmdVoiceChat;

/// <summary>Answer to CmdWantVoiceChat.</summary>
[MessageID(9024), Protocal(ProtocalKind.Binary)]
public class RpcWantVoiceChat : CmdOrRpc
{
    public bool isAllow;
}

[MessageID(9025), Protocal(ProtocalKind.Binary)]
public class RpcVoiceChatStatus : CmdOrRpc
{
    public uint roldID;
}

/// <summary>Ends the repetition of CmdLoginUdp.</summary>
[MessageID(9026), Protocal(ProtocalKind.Binary)]
public class RpcLoginUdpConfirmed : UdpCmdOrRpc;

[MessageID(9027), Protocal(ProtocalKind.Binary)]
public class RpcKiller : CmdOrRpc
{
    public uint killer;
    public byte type;
}

[MessageID(9033), Protocal(ProtocalKind.Binary)]
public class RpcTeamCaptainDeathSync : CmdOrRpc
{
    public uint id;
    public Vector2 head;
    public uint killerRoleID;
    public int killerTeamOrder, teamOrder;
}

/// <summary>An order within a team; its button rests until the time stamp.</summary>
[MessageID(9036), Protocal(ProtocalKind.Binary)]
public class RpcTeamCommandSync : CmdOrRpc
{
    public int cmdID;
    public uint fromID;
    public int to, cdTimestamp;
}

[MessageID(9042), Protocal(ProtocalKind.Binary)]
public class RpcKilled : CmdOrRpc
{
    public uint killed, award;
    public bool isreversal;
}

[MessageID(9045), Protocal(ProtocalKind.Binary)]
public class RpcTeamInfoSync : CmdOrRpc
{
    public InGameTeamInfo[] info;
}

[MessageID(9046), Protocal(ProtocalKind.Binary)]
public class RpcTeamAddLengthSync : CmdOrRpc
{
    public int length;
}

[MessageID(9050), Protocal(ProtocalKind.Binary)]
public class RpcRoleDieSync : CmdOrRpc
{
    public uint roleID;
}

[MessageID(20001)]
public class RpcInfoSync : CmdOrRpc
{
    public string info;
    public int repeatTimes, intervalSec, durationSec, type;
}

public struct SlitherHeadInfo
{
    public uint id;
    [PackFloatAsInt16(10)] public Vector2 speed;
    [PackFloatAsUInt16(200)] public Vector2 head;
    public float length;
    [PackFloatAsUInt16(20)] public float width;
}

public struct SlitherBodyInfo
{
    public uint id;
    [PackFloatAsUInt16(200)] public Vector2[] points;
}

public struct BeanInfo
{
    public ushort id;
    [PackFloatAsUInt16(200)] public Vector2 pos;
    [PackFloatAsUInt16(10)] public float value;
}

public class BeanFromSlitherInfo
{
    public int skinID;
    public ushort[] beanIDs;
}

public class NameInfo
{
    public uint id;
    public string name;
    public bool npc;
    public int teamOrderID, skinID, hangWidgetID, decorationID, tailPipeID, wingsID;
    public string teamName;
    public PlayerPublicInfo publicInfo;
    public PropsInfo[] propsInfo;
    public ReservedParamInfo[] reservedParams;

    public int bodyID
    {
        get => GetReservedValue((int)ParamKey.BodyID, 0);
        set => SetReservedValue((int)ParamKey.BodyID, value);
    }

    public int GetReservedValue(int key, int defaultValue)
    {
        if (reservedParams == null) return 0;
        foreach (ReservedParamInfo param in reservedParams)
            if (param.key == key) return param.value;
        return defaultValue;
    }

    /// <summary>Changes a value that the record has; adds none.</summary>
    public void SetReservedValue(int key, int value)
    {
        foreach (ReservedParamInfo param in reservedParams ?? [])
            if (param.key == key) param.value = value;
    }

    public bool ReservedValueEqual(int key, int value) => reservedParams != null && GetReservedValue(key, 0) == value;

    /// <summary>A copy that shares the arrays and the public information.</summary>
    public NameInfo Copy() => (NameInfo)MemberwiseClone();

    public void Clear()
    {
        bodyID = 0;
        id = 0;
        npc = false;
        teamOrderID = skinID = hangWidgetID = decorationID = tailPipeID = wingsID = 0;
        name = teamName = "";
        (publicInfo, propsInfo, reservedParams) = (null!, null!, null!);
    }
}

public class ReservedParamInfo
{
    public int key, value;
}

public class RankInfo
{
    public uint id;
    public float score;
    public int slitherNum;
    public ushort winningMultiplier;
}

public struct MiniSlitherInfo
{
    public uint id;
    public Vector2 head;
    public short totalKill;
}

public class RankInitInfo
{
    public uint roleID;
    public string accountName;
    public double sugarBean;
}

public class InGameTeamInfo
{
    public uint roleID, kill, length, teamLength;
    public int state;
}
