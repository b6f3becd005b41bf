/*
 * Defines what the server sends about flying beans and skills during a match. The flying-bean
 * positions go as discardable datagrams, while the eating of one and the skill states use
 * CmdOrRpc. The plain types below are the entries of those lists.
 */
using LightNet;

namespace GameMessages;

[MessageID(9034), Protocal(ProtocalKind.Binary), Discardable]
public class RpcFlyBeansSync : UdpCmdOrRpc
{
    public FlyBeanInfo[] flybeans;
}

[MessageID(9035), Protocal(ProtocalKind.Binary)]
public class RpcFlyBeanDevoured : CmdOrRpc
{
    public uint flyBeanID, slitherID;
    public byte flyBeanType;
    public short duration;
}

[MessageID(9038), Protocal(ProtocalKind.Binary)]
public class RpcTalentedSkillSync : CmdOrRpc
{
    public TalentedSkillInfo[] skills;
}

[MessageID(9039), Protocal(ProtocalKind.Binary)]
public class RpcTalentedSkillSetOff : CmdOrRpc
{
    public uint[] skillIDs;
}

[MessageID(9040), Protocal(ProtocalKind.Binary)]
public class RpcTalentedSkillInit : CmdOrRpc
{
    public uint[] roleID, talentedSkillsID;
}

[MessageID(9047), Protocal(ProtocalKind.Binary)]
public class RpcChangingSkillSync : CmdOrRpc
{
    public ChangingSkillInfo[] infos;
}

[MessageID(9049), Protocal(ProtocalKind.Binary)]
public class RpcTalentedSkillInfoSync : CmdOrRpc
{
    public int[] ids;
}

[MessageID(9301), Protocal(ProtocalKind.Binary), Discardable]
public class RpcFlyBeansExtraSync : UdpCmdOrRpc
{
    public FlyBeanInfoExtra[] flybeans;
}

[MessageID(9302)]
public class RpcActiveSkillsSync : CmdOrRpc
{
    public int[] skillIDs;
    public float cdMax;
    public bool lastSkillSuccess;
    public ushort maxSkillNum;
}

public class PropsInfo
{
    public byte type;
    public int endTimeStamp;
    public short duration;
}

/// <summary>
/// A struct, so taking one out of a list gives a copy, and changes to it do not reach the list.
/// </summary>
public struct MiniFlyBeanInfo
{
    public uint id;
    public byte type;
    public int teamOrderId;
    public Vector2 position;
}

public class FlyBeanInfo
{
    public uint id;
    public byte type;
    [PackFloatAsUInt16(200)] public Vector2 pos;
    [PackFloatAsInt16(10)] public Vector2 speed;
    public short duration;
}

public class TalentedSkillInfo
{
    public uint id;
    public byte progress;
    public ushort remainCount;
    public short duration;
    public byte state;
    /// <summary>
    /// Starts at -1, so a record in which it was never set can be told from one with 0.
    /// </summary>
    public short skillTimes = -1;

    /// <summary>
    /// The field is a ushort and could hold up to 65535; nothing here enforces this lower limit.
    /// </summary>
    public const int remainCountMax = 32767;
    public TalentedSkillState State => (TalentedSkillState)state;
    /// <summary>
    /// A share from 0 to 1 despite the name: 50 gives 0.25, 200 gives 1, and 250 would give 1.25
    /// but is cut to 1.
    /// </summary>
    public float progressPercent => Math.Clamp(progress / 200f, 0, 1);

    public override string ToString() =>
        $"[id = {id} , pro = {progress} , remainCount = {remainCount} , duration = {duration} , state = {State} ]";
}

public class ChangingSkillInfo
{
    public int id;
    public ReservedParamInfo[] infos;
}

public class FlyBeanInfoExtra : FlyBeanInfo
{
    public uint fromID;
    [PackFloatAsUInt16(10)] public float enterDist;
    public int skillSkin, level;
}
