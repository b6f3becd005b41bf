/*
 * Declares the binary records for jackpot matches and their ranking, told apart by message number
 * and holding data without logic. Of these, just the ranking is marked Discardable; the records
 * about a match's progress are not.
 */
using LightNet;

namespace GameMessages;

[MessageID(9041), Protocal(ProtocalKind.Binary), Discardable]
public class RpcJackpotRankInit : CmdOrRpc
{
    public RankInitInfo[] ranks;
}

[MessageID(9201), Protocal(ProtocalKind.Binary)]
public class RpcJackpotSkill : CmdOrRpc
{
    public int[] skillIDs;
    public int cancelableTimestamp, startMatchTimestamp;
}

[MessageID(9202), Protocal(ProtocalKind.Binary)]
public class RpcJackpotMatchSuccess : CmdOrRpc
{
    public PartnerInfo[] partners;
}

[MessageID(9203), Protocal(ProtocalKind.Binary)]
public class RpcJackpotHeartBeat : CmdOrRpc;

[MessageID(9204), Protocal(ProtocalKind.Binary)]
public class RpcJackpotCancelled : CmdOrRpc
{
    public int ret;
}
