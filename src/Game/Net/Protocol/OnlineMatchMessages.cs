/*
 * Defines what the match server sends to a running client: snake bodies, beans, view changes,
 * match information and debug shapes. The number in MessageID tells the message types apart, so
 * both ends have to agree on it. Messages based on UdpCmdOrRpc go as datagrams, where loss and
 * reordering are normal; the rest derive from CmdOrRpc. The plain classes and the struct further
 * down have no number and travel only inside messages. Records.CloseGaps can tidy a received
 * message, making missing lists empty and dropping null records.
 */
using LightNet;

namespace GameMessages;

/// <summary>Bodies as a head and the short steps from point to point.</summary>
[MessageID(9103), Protocal(ProtocalKind.Binary)]
public class RpcSlitherBodyBaseSync : CmdOrRpc
{
    public SlitherBodyBaseInfoCompressed[] slithers;
}

/// <summary>Body updates as heads and point counts per snake.</summary>
[MessageID(9104), Protocal(ProtocalKind.Binary)]
public class RpcSlitherBodyFactorsSync : UdpCmdOrRpc
{
    public SlitherBodyFactorsInfo[] slithers;
}

[MessageID(9105), Protocal(ProtocalKind.Binary), Discardable]
public class RpcPlayerInfoSync : UdpCmdOrRpc
{
    /// <summary>
    /// Records.CloseGaps fills in missing lists only, so a single record such as this one stays
    /// null if it did not come.
    /// </summary>
    public SlitherPlayerInfo playerInfo;
    public float compositeScore;
}

[MessageID(9117), Protocal(ProtocalKind.Binary)]
public class RpcSlitherBodyFactorsSync_2 : UdpCmdOrRpc
{
    /// <summary>
    /// The count takes one byte, so one message holds at most 255 snakes; a larger number has to be
    /// split over several messages.
    /// </summary>
    [ArrayCountUseByte] public SlitherBodyFactorsInfo_2[] slithers;
}

[MessageID(9118), Protocal(ProtocalKind.Binary)]
public class RpcBeanDevoured_2 : CmdOrRpc
{
    /// <summary>
    /// Stands once for the whole message and so applies to all beans listed with it.
    /// </summary>
    public bool kill;
    [ArrayCountUseByte] public BeanDevouredInfo[] beans;
}

/// <summary>Snakes that came into view, left it or died, and the heads of those that came.</summary>
[MessageID(9120), Protocal(ProtocalKind.Binary)]
public class RpcSlitherBirthDeathSync : CmdOrRpc
{
    [ArrayCountUseByte] public SlitherBirthDeathInfo[] slithers;
    /// <summary>
    /// Not parallel to slithers, which also lists those that left or died: with one arrival and two
    /// departures, slithers has three entries and this has one.
    /// </summary>
    [ArrayCountUseByte] public SlitherHeadInfo[] bornSlithers;
}

[MessageID(9121), Protocal(ProtocalKind.Binary)]
public class RpcSlitherBodyBaseSync_2 : CmdOrRpc
{
    [ArrayCountUseByte] public SlitherBodyBaseInfoCompressed_2[] slithers;
}

/// <summary>All beans of the own view sent anew, those of one value grouped together (beansByWidth).</summary>
[MessageID(9124), Protocal(ProtocalKind.Binary), Discardable]
public class RpcBeanRefreshByWidth : CmdOrRpc
{
    /// <summary>
    /// A refresh replaces the whole view, so a later one makes up for one that was dropped.
    /// RpcBeanSpawnedByWidth only adds beans and is not Discardable.
    /// </summary>
    public BeanInfo[] beans;
    public BeanInfoByWidth[] beansByWidth;
}

/// <summary>Beans that came into the own view, with the same grouping as RpcBeanRefreshByWidth.</summary>
[MessageID(9125), Protocal(ProtocalKind.Binary)]
public class RpcBeanSpawnedByWidth : CmdOrRpc
{
    public BeanInfo[] beans;
    public BeanInfoByWidth[] beansByWidth;
}

[MessageID(9126), Protocal(ProtocalKind.Binary)]
public class RpcSlitherInViewSync : CmdOrRpc
{
    public uint[] ids;
}

/// <summary>From the server, though the name does not say so.</summary>
[MessageID(9127), Protocal(ProtocalKind.Binary)]
public class UnionMatchInitUnionName : CmdOrRpc
{
    /// <summary>
    /// Look names up by their id and not by their place, since Records.CloseGaps closes the gap a
    /// null entry leaves.
    /// </summary>
    public UnionName[] names;
}

[MessageID(9130), Protocal(ProtocalKind.Binary)]
public class RpcSingleArenaPlayerInfo : CmdOrRpc
{
    public int winCount, lostCount;
    public int[] targetCups;
}

/// <summary>
/// Has no Protocal attribute, unlike its neighbours, so the library's default kind applies and not
/// Binary.
/// </summary>
[MessageID(9300)]
public class RpcTransfers : CmdOrRpc
{
    public string json;
}

[MessageID(9319), Protocal(ProtocalKind.Binary)]
public class RpcGetWitness : CmdOrRpc
{
    public uint[] roleID;
}

[MessageID(9800), Protocal(ProtocalKind.Binary)]
public class RpcDebugGizmosRect : CmdOrRpc
{
    /// <summary>
    /// One type for all rectangles of the message; shapes of two types need two messages.
    /// </summary>
    public byte rectType;
    public GizmoRectInfo[] gizmos;
}

[MessageID(9900), Protocal(ProtocalKind.Binary)]
public class RpcDebugGizmosSphere : CmdOrRpc
{
    public GizmoSphereInfo[] gizmos;
}

[MessageID(9901), Protocal(ProtocalKind.Binary)]
public class RpcDebugStat : CmdOrRpc
{
    public string stat;
}

/// <summary>The CmdCustomInfo of another player.</summary>
[MessageID(9950), Protocal(ProtocalKind.Binary)]
public class RpcCustomInfo : CmdOrRpc
{
    public string szContent;
}

public class SlitherBodyBaseInfoCompressed
{
    public uint id;
    [PackFloatAsUInt16NoScale] public Vector2 head;
    [PackFloatAsInt16NoScale] public Vector2 headLen;
    /// <summary>
    /// Each step has to fit a signed byte per axis, from -128 to 127.
    /// </summary>
    [PackFloatAsInt8NoScale] public Vector2[] points;
}

public class SlitherBodyFactorsInfo
{
    public uint id;
    [PackFloatAsUInt16NoScale] public Vector2[] heads;
    /// <summary>
    /// A list apart from heads, so nothing here keeps the two equally long. SlitherHeadAndPCount
    /// holds one of each and rules out a mismatch.
    /// </summary>
    public ushort[] pointsCounts;
}

public class SlitherPlayerInfo
{
    public ushort playerRank;
    public short continueKillCount, totalKillCount;
    public float score;
}

public class SlitherBodyFactorsInfo_2
{
    /// <summary>
    /// Updates name the snake by this byte alone. SlitherBodyBaseInfoCompressed_2 carries both id
    /// and lid, which lets a reader link the two.
    /// </summary>
    public byte lid;
    [ArrayCountUseByte] public SlitherHeadAndPCount[] headAndPCounts;
    [PackFloatAsInt16(10)] public Vector2 speed;
    [PackFloatAsUInt16(20)] public float width;
}

public class SlitherHeadAndPCount
{
    [PackFloatAsUInt16NoScale] public Vector2 head;
    public ushort pointsCount;
}

public class BeanDevouredInfo
{
    public uint slitherID;
    /// <summary>
    /// Groups the beans by eater: five beans eaten by one snake cost one slitherID and five short
    /// ids.
    /// </summary>
    public ushort[] beanIDs;
}

public class SlitherBirthDeathInfo
{
    public byte type;
    public uint id;
    /// <summary>
    /// The cast checks nothing: a byte without a named member gives an unnamed enum value, so a
    /// switch over it needs to cope with that.
    /// </summary>
    public SlitherBirthDeath Type => (SlitherBirthDeath)type;
}

public class SlitherBodyBaseInfoCompressed_2
{
    public uint id;
    public byte lid;
    [PackFloatAsUInt16NoScale] public Vector2 head;
    [PackFloatAsInt16NoScale] public Vector2 headLen;
    [PackFloatAsInt8NoScale] public Vector2[] points;
    [PackFloatAsInt16(10)] public Vector2 speed;
    [PackFloatAsUInt16(20)] public float width;
}

/// <summary>
/// As a struct it cannot be null in a list, and Records.CloseGaps leaves such lists as they are,
/// apart from making a missing one empty.
/// </summary>
public struct BeanIdAndPos
{
    public ushort id;
    [PackFloatAsUInt16(200)] public Vector2 pos;
}

public class BeanInfoByWidth
{
    /// <summary>
    /// Sent once for the group: forty beans of equal value cost one value and forty pairs of id and
    /// position.
    /// </summary>
    [PackFloatAsUInt16(10)] public float value;
    public BeanIdAndPos[] beans;
}

public class UnionName
{
    public int id;
    public string name;
}

public class PartnerInfo
{
    public uint roleID;
    public PlayerPublicInfo publicInfo;
    public double sugarBean;
}

public class GizmoRectInfo
{
    public Vector2 min, max;
}

public class GizmoSphereInfo
{
    public Vector2 center;
    public float radius;
}
