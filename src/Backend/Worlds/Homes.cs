using Game;
using GameMessages;

namespace Backend;

/// <summary>The homes of the invented players, furnished after the plans that the game recommends, and what lies about in homes.</summary>
static class Homes
{
    public const int Piles = 3;

    public static HomelandAreaSize Size(uint roleID) => HomelandAreaSize.Small + People.Trait(roleID, "home's size", 4);

    public static string Layout(uint roleID)
    {
        List<HomelandRecommendDataInfo> plans = LocalResources.HomelandRecommendDataTable;
        if (plans.Count == 0) return "";
        HomelandRecommendDataInfo plan = plans[People.Trait(roleID, "home's plan", plans.Count)];
        string layout = Size(roleID) switch
        {
            HomelandAreaSize.Small => plan.m_PlanSmall,
            HomelandAreaSize.Middle => plan.m_PlanMiddle,
            HomelandAreaSize.Large => plan.m_PlanLarge,
            _ => plan.m_PlanMax,
        };
        return LastChange(roleID) / Schedule.WeekSeconds % 2 == 0 ? layout : Mirrored(layout);
    }

    /// <summary>Left and right exchanged: a home's weekly change, by which two of one plan often differ.</summary>
    static string Mirrored(string layout)
    {
        HomelandFurnitureItemInfo[] pieces = HomelandLayout.Read(layout);
        foreach (HomelandFurnitureItemInfo piece in pieces.Where(static piece => HomelandGridManager.IsPiece(piece.m_TableInfo)))
        {
            piece.m_Inversed = !piece.m_Inversed;
            if (piece.m_TableInfo!.Type != FurnitureType.WallDeco) (piece.m_PosX, piece.m_PosY) = (piece.m_PosY, piece.m_PosX);
        }
        return HomelandLayout.Write(pieces);
    }

    public static int Deluxe(string layout) =>
        HomelandLayout.Read(layout).Sum(static piece => LocalResources.FurnitureInfoTable.Find(piece.m_ItemID)?.Deluxe ?? 0);

    /// <summary>The piles of a home that this visitor has not swept today.</summary>
    public static int[] Junk(uint roleID, Account visitor) =>
        [.. Enumerable.Range(0, Piles)
            .Where(pile => People.Trait(roleID, $"junk {pile} {Calendar.Today}", 2) == 0 && visitor.Today(Sweeping(roleID, pile)) == 0)];

    public static string Sweeping(uint roleID, int pile) => $"sweep {roleID} {pile}";

    /// <summary>When the home of an invented player last changed: once a week.</summary>
    public static int LastChange(uint roleID)
    {
        int time = Calendar.Week.beginDate + People.Trait(roleID, "home's change", Schedule.WeekSeconds);
        return time <= UtcTimeStamp.LocalNow() ? time : time - Schedule.WeekSeconds;
    }
}
