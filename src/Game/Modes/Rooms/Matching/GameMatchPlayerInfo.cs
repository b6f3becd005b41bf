using GameMessages;

namespace Game;

/// <summary>A player whom the matching has found.</summary>
public class GameMatchPlayerInfo(HeadInfo head)
{
    public readonly HeadInfo headInfo = head;

    /// <summary>By dress level, from 1.</summary>
    public int rank;

    /// <summary>1 once the player has been sent a flower, 2 once followed.</summary>
    public int sentFlowerSt;

    /// <summary>The server plays for them.</summary>
    public bool isNPC;

    public bool IsOwn => headInfo.roleID == LocalDataCenter.MyRoleID;
    public int DressLevel => LocalDataCenter.GetParam(headInfo, PublicParamType.DressLevel);
    public int DressRank => LocalDataCenter.GetParam(headInfo, PublicParamType.DressRank);

    /// <summary>What can be done for the player: 0 send a free flower, while the day has one, 1 follow, 2 nothing.</summary>
    public int FollowState => IsOwn || LocalPlayerDatabase.IsInFollowList(headInfo.roleID) ? 2
        : Math.Max(sentFlowerSt, LocalPlayerDatabase.Settings?.freeFlowers > 0 ? 0 : 1);
}
