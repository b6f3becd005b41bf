/*
 * Carries events of the bio and gem matches as binary messages. Each Rpc class derives from
 * CmdOrRpc and is told apart by its MessageID, 9400 to 9403 and 9410 to 9411, so an id must not be
 * given twice. The classes hold fields only.
 */
using LightNet;

namespace GameMessages;

[MessageID(9400), Protocal(ProtocalKind.Binary)]
public class RpcBioKilled : CmdOrRpc
{
    public int respawnTS;
}

[MessageID(9401), Protocal(ProtocalKind.Binary)]
public class RpcBioOver : CmdOrRpc
{
    public byte winType;
    public int killSnakeCount, killBossCount, killMonsterCount, rescueCount, liveTime, baseScore, killSnakeScore,
        killBossScore, killMonsterScore, rescueScore, score;
    public byte evaluate;
}

[MessageID(9402), Protocal(ProtocalKind.Binary)]
public class RpcBioSnakeNum : CmdOrRpc
{
    public int enemyNum, snakeNum;
}

[MessageID(9403), Protocal(ProtocalKind.Binary)]
public class RpcAreaOperate : CmdOrRpc
{
    public AreaOpr[] oprs;
}

[MessageID(9410), Protocal(ProtocalKind.Binary)]
public class RpcGemStart : CmdOrRpc
{
    public int timeStamp;
}

[MessageID(9411), Protocal(ProtocalKind.Binary)]
public class RpcGemOver : CmdOrRpc
{
    public byte winType;
    public uint[] roleIDs;
    public int[] gems, kills, marks, totalGems;
    public BRAchievement[] achieves;
}

/// <summary>
/// Has no MessageID of its own, since it travels as an element of RpcAreaOperate.oprs.
/// </summary>
public class AreaOpr
{
    public byte oprType;
    public int ID;
    public byte type;
    public Vector2 center;
    public float radius;
}
