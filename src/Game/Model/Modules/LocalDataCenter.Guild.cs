using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

public static partial class LocalDataCenter
{
    public static bool InUnion => PlayerInfo is { curUnionID: > 0 };
    public static bool IsMyUnion(int unionID) => unionID != 0 && PlayerInfo?.curUnionID == unionID;
    public static bool IsMyUnion(UnionBaseInfo info) => IsMyUnion(info.unionID);

    /// <summary>Computer players are in no guild.</summary>
    public static bool IsInMyUnion(uint roleID) => InUnion && !IsNpc(roleID) && UnionMemberRoleIDList.Contains(roleID);

    /// <summary>Asks for the members once for each guild that the player joins.</summary>
    public static void TryRefreshUnionMemberRoleIDs()
    {
        if (PlayerInfo == null || PlayerInfo.curUnionID == LastUnionID) return;
        LastUnionID = PlayerInfo.curUnionID;
        if (LastUnionID > 0 && UnionMemberRoleIDList.Count == 0) RefreshUnionMembers();
    }

    /// <summary>The player has left the guild.</summary>
    public static void ClearUnion()
    {
        if (PlayerInfo != null)
        {
            (PlayerInfo.curUnionID, MyUnionJob) = (0, UnionJob.Member);
            OnPlayerInfoChanged.Raise();
            OnUnionChanged.Raise();
        }
        ClearUnionMemberRoleIDs();
    }

    public static void ClearUnionMemberRoleIDs() => UnionMemberRoleIDList.Clear();

    /// <summary>Wishes of other members light their point once a day.</summary>
    public static bool CheckUnionPieceRedPoint() =>
        InUnion && ModuleStatusTip.Inst?.GetRedPoint(ModuleType.UNION_DONATE, 0) == true && IsNewDaySince(KEY_UNION_PIECE_REDPOINT);

    public static void ClearUnionPieceRedPoint()
    {
        SetPrefValue(KEY_UNION_PIECE_REDPOINT, UtcTimeStamp.Now);
        ModuleStatusTip.Inst?.ClearStatus(ModuleType.UNION_DONATE, 0);
    }

    /// <summary>A round of the contest brings 5 for the first place and 3 for the second.</summary>
    public static int TotalScore(UnionMatchKnockoutDetail info) => (info.rank ?? []).Sum(static rank => rank switch { 1 => 5, 2 => 3, _ => 0 });
}
