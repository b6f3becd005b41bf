/*
 * Carries the results of a finished match, with separate summaries for the team, jackpot and
 * official competition variants, and the medal values. The message records wrap arrays of the
 * plain entry classes below them, and nothing here computes or sorts. Some entries name a player
 * by id alone, others bring a whole NameInfo, so code that shows them has to get names in two
 * ways.
 */
using LightNet;

namespace GameMessages;

[MessageID(9013), Protocal(ProtocalKind.Binary)]
public class RpcGameOverRanks : CmdOrRpc
{
    public PlayerSummaryInfo mvp;
    public PlayerSummaryRankInfo[] lengthRanks, killRanks, eatRanks, destroyRanks;
}

[MessageID(9016), Protocal(ProtocalKind.Binary)]
public class RpcGameOver : CmdOrRpc
{
    public MedalCurInfo[] medalCurInfos;
    public NameInfo[] allNameInfos;
}

[MessageID(9019), Protocal(ProtocalKind.Binary)]
public class RpcGameOverSelfRank : CmdOrRpc
{
    public PlayerSummaryRankInfo lengthRank, killRank, eatRank, destroyRank;
    public int compositeRank, compositeScore, lengthScore, killScore, eatScore, destroyScore;
}

[MessageID(9029), Protocal(ProtocalKind.Binary)]
public class RpcTeamGameOverRank : CmdOrRpc
{
    public TeamSummaryRankInfo[] ranks;
}

[MessageID(9030), Protocal(ProtocalKind.Binary)]
public class RpcTeamGameOverSummary : CmdOrRpc
{
    public byte rank;
    public TeamContributionInfo[] teamInfos;
}

[MessageID(9031), Protocal(ProtocalKind.Binary)]
public class RpcMatchGameOverSummary : CmdOrRpc
{
    public MatchSummaryRankInfo self;
    public MatchSummaryRankInfo[] ranks;
}

/// <summary>
/// Answer to CmdWantMedalInfo, with the same kind of entries that RpcGameOver brings at the end.
/// </summary>
[MessageID(9032), Protocal(ProtocalKind.Binary)]
public class RpcMedalInfo : CmdOrRpc
{
    public MedalCurInfo[] medalCurInfos;
}

[MessageID(9037), Protocal(ProtocalKind.Binary)]
public class RpcJackpotGameOverSummary : CmdOrRpc
{
    public JackpotSummaryRankInfo[] ranks;
    public int jackpotLevel;
}

[MessageID(9048), Protocal(ProtocalKind.Binary)]
public class RpcOfficialCompetitionGameOverRanks : CmdOrRpc
{
    public PlayerSummaryOfficialCompetitionRankInfo[] compositeRanks;
}

public class PlayerSummaryInfo
{
    public float length, maxLengthHis;
    public int totalKillCount;
    public uint id;
    public byte[] cups, ranks;
}

/// <summary>
/// Has no name, only the id; the name must come from a NameInfo with that id, such as those in
/// allNameInfos of RpcGameOver.
/// </summary>
public class PlayerSummaryRankInfo
{
    public float param;
    public uint id;
    public short rank;
    public byte cup;
}

public class MedalCurInfo
{
    public int medalType, value;
    public byte cup, rank;
}

public class TeamSummaryRankInfo
{
    public short rank;
    public NameInfo nameInfo;
}

public class TeamContributionInfo
{
    public uint id;
    public byte[] teamCup;
}

public class MatchSummaryRankInfo
{
    public short rank;
    public int beans;
    public float length;
    public NameInfo nameInfo;
}

public class JackpotSummaryRankInfo
{
    public short rank;
    public NameInfo nameInfo;
    public int baseChip, multiplier, sugarBean, showTip;
}

/// <summary>
/// Adds lists to the single cup and rank it inherits; cups and ranks are separate fields and don't
/// replace those.
/// </summary>
public class PlayerSummaryOfficialCompetitionRankInfo : PlayerSummaryRankInfo
{
    public byte[] cups;
    public short[] ranks;
}
