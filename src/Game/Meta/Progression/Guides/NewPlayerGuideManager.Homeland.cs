using static Game.GuideType;
using static Game.LocalPlayerDatabase;

namespace Game;

// The second tour of the homeland.
public static partial class NewPlayerGuideManager
{
    const int c_StarterFurniture = 5;

    /// <summary>The neighbour who only exists for the tour.</summary>
    const uint c_TourNeighbour = uint.MaxValue;

    /// <summary>The tour's ways: a door of the home, and the steps behind it up to the one for which the door was opened.</summary>
    static readonly GuideType[][] s_HomeWays =
    [
        [Homeland2_WareHouse, Homeland2_ThemeTab, Homeland2_PutFurniture, Homeland2_PutFurniture_2, Homeland2_PutFurniture_3, Homeland2_Save],
        [Homeland2_OpenStore, Homeland2_WallDecoTab, Homeland2_FurnitureBuy, Homeland2_ConfirmBuy],
        [Homeland2_GotoPlant, Homeland2_OpenPlant, Homeland2_Plant],
        [Homeland2_OpenStore2, Homeland2_DecTab2, Homeland2_FurnitureBuy2, Homeland2_ConfirmBuy2],
        [Homeland2_WareHouse2, Homeland2_ThemeTab2, Homeland2_PutFurniture2, Homeland2_PutFurniture2_2, Homeland2_Save2],
        [Homeland2_SocialList, Homeland2_ClickNPC, Homeland2_Sweep0, Homeland2_Sweep1, Homeland2_Sweep2, Homeland2_BackHome],
    ];

    /// <summary>What was done in a place, and the step that only leads back from it.</summary>
    static readonly (GuideType Done, GuideType Back)[] s_WaysBack =
    [
        (Homeland2_ConfirmBuy, Homeland2_CloseStore), (Homeland2_Plant, Homeland2_ClosePlant), (Homeland2_Harvest, Homeland2_BacktoHomeland),
        (Homeland2_ConfirmBuy2, Homeland2_CloseStore2),
    ];

    /// <summary>
    /// Continues the tour of a player who is at home again, after whatever interrupted it, be it a restart. A way that was left before its end
    /// begins anew at its door; the way back counts however it was found.
    /// </summary>
    public static void ResumeHomeTour()
    {
        // Who has bought something without the finger needn't do it again.
        if (GetMark(Homeland2_OpenStore) && HomelandManager.GetOwnedFurnitureTypeCount() > c_StarterFurniture)
            MarkAll([Homeland2_WallDecoTab, Homeland2_FurnitureBuy, Homeland2_ConfirmBuy]);
        MarkAll(s_WaysBack.Where(static way => GetMark(way.Done)).Select(static way => way.Back));
        foreach (GuideType[] way in s_HomeWays)
            if (GetMark(way[0]) && Open(way[^1])) BeginAnew(way);
        if (HomelandHarvested > 0 && GetMark(Homeland2_GotoPlant) && Follows(Homeland2_Harvest)) BeginAnew([Homeland2_GotoPlant]);
    }

    static void MarkAll(IEnumerable<GuideType> steps)
    {
        foreach (GuideType step in steps.Where(Open)) SetMark(step);
    }

    static void BeginAnew(GuideType[] steps)
    {
        ClearMark(steps);
        m_TempMarks.ExceptWith(steps);
    }

    /// <summary>The player has done what these steps ask for. Each counts if it is due, which may make the next one due.</summary>
    public static void Finish(params ReadOnlySpan<GuideType> steps)
    {
        foreach (GuideType step in steps)
            if (NeedShow(step, null, 1)) SetMark(step);
    }

    static bool FollowsOrTemp(GuideType type, GuideType before) => (GetMark(before) || m_TempMarks.Contains(before)) && Open(type);

    static bool NeedShowHomeland2(GuideType type, object? param) => type switch
    {
        Homeland2_Open => !IsOpenHomeland && BestGrade >= Settings?.homelandUnlockGrade && Open(type),
        Homeland2_OpenStore => Follows(type, Homeland2_Save) && Open(Homeland2_WallDecoTab),
        Homeland2_WallDecoTab => Follows(type, Homeland2_Open) && !m_TempMarks.Contains(type),
        Homeland2_FurnitureBuy => FollowsOrTemp(type, Homeland2_WallDecoTab) && !m_TempMarks.Contains(type)
            && HomelandManager.GetOwnedFurnitureTypeCount() <= c_StarterFurniture,
        Homeland2_ConfirmBuy => Follows(type, Homeland2_Open) && HomelandManager.GetOwnedFurnitureTypeCount() <= c_StarterFurniture + 1
            && (param as SceneObject)?.GetAbove<HomeLandShopDetailUI>() is { CanBuyFurniture: true },
        Homeland2_CloseStore => HomelandManager.GetOwnedFurnitureTypeCount() > c_StarterFurniture
            && GetMark(Homeland2_Open) && Follows(type, Homeland2_ConfirmBuy),
        Homeland2_WareHouse => Follows(type, Homeland2_Open) && Open(Homeland2_PutFurniture),
        Homeland2_PutFurniture => Follows(type, Homeland2_ThemeTab),
        Homeland2_Save => Follows(type, Homeland2_PutFurniture_3),
        Homeland2_GotoPlant => GetMark(Homeland2_CloseStore) && Follows(type, Homeland2_Save),
        Homeland2_OpenPlant or Homeland2_ThemeTab => Follows(type, Homeland2_Open),
        Homeland2_Harvest => HomelandHarvested > 0 && Follows(type),
        Homeland2_SocialList => Follows(type, Homeland2_Save2),
        >= Homeland2_Sweep0 and <= Homeland2_BackHome => HomelandUI.Inst is { m_RoleID: c_TourNeighbour } && Follows(type),
        Homeland2_Expand => Follows(type, Homeland2_Open) && CanExpandHome(),
        Homeland2_OpenStore2 => GetMark(Homeland2_Open) && Follows(type, Homeland2_BacktoHomeland),
        Homeland2_DecTab2 => Follows(type, Homeland2_OpenStore2) && !m_TempMarks.Contains(type),
        Homeland2_FurnitureBuy2 => FollowsOrTemp(type, Homeland2_DecTab2) && !m_TempMarks.Contains(type),
        Homeland2_ConfirmBuy2 => FollowsOrTemp(type, Homeland2_FurnitureBuy2),
        Homeland2_PutFurniture_2 => Follows(type, Homeland2_PutFurniture),
        Homeland2_WareHouse2 => Follows(type, Homeland2_CloseStore2),
        Homeland2_Help => Follows(type, Homeland2_BackHome),
        Homeland2_Assart => Follows(type, Homeland2_Open) && HomelandUI.Inst is { m_MyHomelandInfo: not null }
            && LocalResources.HomelandPlantExpandTable is [{ } plot, ..] && CanPay(plot.SambucusPrice, plot.RefinedGoldPrice, plot.GogokPrice),
        Homeland2_Plant or Homeland2_ClosePlant or Homeland2_BacktoHomeland or Homeland2_ClickNPC or Homeland2_ConfirmExpand or Homeland2_CloseStore2
            or Homeland2_PutFurniture_3 or Homeland2_ThemeTab2 or Homeland2_PutFurniture2
                or Homeland2_PutFurniture2_2 or Homeland2_Save2 or Homeland2_AssartConfirm
            => Follows(type),
        _ => false,
    };

    static bool CanExpandHome()
    {
        if (HomelandUI.Inst is not { m_MyHomelandInfo.size: HomelandAreaSize.Small }
            || LocalResources.HomelandExpandTable.Find(static row => row.Size == HomelandAreaSize.Middle) is not { } next) return false;
        HomelandExpandUI.IsCanExpandHomeland(out int level, out bool found);
        return found && level == 0 && CanPay(next.SambucusPrice, next.RefinedGoldPrice, next.GogokPrice);
    }

    static bool CanPay(int sambucus, int refinedGold, int gogok) =>
        PlayerInfo is { } player && player.sambucus >= sambucus && player.refinedGold >= refinedGold && player.gogok >= gogok;
}
