using GameMessages;

namespace Game;

/// <summary>For the screens of grades when they are shown alone.</summary>
static class GradeExample
{
    /// <summary>Buys the most splendid pieces until the home has its next grade, if that is near, so that there is an award to take.</summary>
    public static void ReachNext(Action then)
    {
        const int WithinReach = 500;
        int lacking = HomelandManager.m_NextHomelandExp - HomelandManager.m_NowHomelandExp;
        if (lacking > WithinReach) return;
        List<HomelandFurnitureItemInfo> pieces = [];
        foreach (FurnitureTableInfo row in HomelandManager.GetFurnituresInGroup(HomelandManager.AllThemes, FurnitureType.All, false)
            .Where(static row => HomelandManager.GetFurnitureCanBuyCount(row.Id) > 0).OrderByDescending(static row => row.Deluxe).TakeWhile(_ => lacking > 0))
        {
            pieces.Add(new() { m_ItemID = row.Id });
            lacking -= row.Deluxe;
        }
        GameHttpManager.Inst?.Send(new HttpRequestBuyHomelandItems { items = [.. HomelandManager.GetPurchase(pieces, HomeLandObjectBuyType.DIAMOND)] },
            answer =>
        {
            LocalPlayerDatabase.PlayerInfo!.publicInfo = answer.publicInfo;
            then();
        });
    }
}
