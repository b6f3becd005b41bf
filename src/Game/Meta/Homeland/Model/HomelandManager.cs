/*
 * Answers the homeland's questions from the tables in LocalResources and the player's data in
 * LocalPlayerDatabase. Furniture questions mostly turn an id into its ShopKey first, because rows
 * with the same ShopId share one offer, one owned count and one mark for being new. The offer
 * tells whether a piece is open and how many may be had, and the owned count is taken off that.
 * Grades, counts and lists are worked out afresh on each call, so a caller that needs one
 * repeatedly should keep it.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;
using static Game.LocalResources;

namespace Game;

/// <summary>Answers what the homeland's screens ask: its grade, what is on offer, what is owned and new, and what a layout costs.</summary>
[PerLogin]
public static partial class HomelandManager
{
    /// <summary>
    /// As plain ints these compare directly with the ThemeID of table rows. AllThemes switches the
    /// theme filter off, while RecommendTheme makes the home shop list whole plans instead of
    /// pieces.
    /// </summary>
    public const int AllThemes = (int)HomelandSpecialTheme.All, RecommendTheme = (int)HomelandSpecialTheme.Recommend;

    public static int m_HomelandLevel => Grade.Level;
    public static int m_NowHomelandExp => Grade.Exp;

    /// <summary>0 at the last grade.</summary>
    public static int m_NextHomelandExp => Grade.Next;

    /// <summary>
    /// Every read looks the grade up again from the HomelandExp parameter, so the three properties
    /// above follow a change of experience without any event.
    /// </summary>
    static (int Level, int Exp, int Next) Grade
    {
        get
        {
            GetHomelandGradeExpInfo(LocalDataCenter.GetParam(PlayerInfo?.publicInfo, PublicParamType.HomelandExp), out int level, out int exp, out int next);
            return (level, exp, next);
        }
    }

    /// <summary>Asks for the grades whose awards were taken.</summary>
    public static void GetGotGrade(ObjectCallback<int[]>? callBack) =>
        GameHttpManager.Inst?.Send(new HttpRequestHomelandGotGradeAwards(), answer => callBack?.Invoke(answer.grades ?? []));

    public static string ToString(HomelandAreaSize size) => size switch
    {
        HomelandAreaSize.Small => Localization.HomelandSmall,
        HomelandAreaSize.Middle => Localization.HomelandMiddle,
        HomelandAreaSize.Large => Localization.HomelandLarge,
        HomelandAreaSize.Max => Localization.HomelandMax,
        _ => "",
    };

    public static int GetHomelandSizeGridCount(HomelandAreaSize size) => RoomSize.Of(size)?.GridCount ?? 0;

    /// <summary>
    /// A deep copy lets a layout be tried out without touching the home that was loaded;
    /// HomeUI.HomelandShopTryUse relies on this.
    /// </summary>
    public static HttpResponseHomelandInfo? Copy(HttpResponseHomelandInfo? info) => EngineUtilities.DeepClone(info);

    // What is on offer

    /// <summary>The id under which a piece is sold, owned and counted.</summary>
    public static int ShopKey(FurnitureTableInfo row) => row.ShopId >= 1 ? row.ShopId : row.Id;

    /// <summary>0 for furniture that the tables lack.</summary>
    public static int ShopKey(int id) => FurnitureInfoTable.Find(id) is { } row ? ShopKey(row) : 0;

    /// <summary>The row that the shop sells: of a wallpaper the cut for the smallest room.</summary>
    public static FurnitureTableInfo? GetShopInfo(FurnitureTableInfo? fur) => GetFurnitureWallPaperSizeInfo(fur, HomelandAreaSize.Small);

    /// <summary>
    /// Null both for no furniture and for a piece that the shop table lacks. The callers turn that
    /// into closed, priority 0 or a maximum of 0.
    /// </summary>
    public static HomeLandShopInfo? OfferOf(FurnitureTableInfo? fur) => fur == null ? null : HomeLandShopInfoTable.Find(ShopKey(fur));

    /// <summary>
    /// Takes a furniture id or a bare shop id. The shop table is asked directly only if no
    /// furniture row has the id; a row without an offer counts as closed.
    /// </summary>
    public static bool IsFurnitureOpen(int id) =>
        (FurnitureInfoTable.Find(id) is { } row ? OfferOf(row) : HomeLandShopInfoTable.Find(id)) is { } offer && HasBegun(offer.UpFrameTime);

    public static bool IsFurnitureGroupOpen(FurnitureGroupTableInfo tableInfo) => tableInfo.IsCanShow == 1 && HasBegun(tableInfo.UpFrameTime);
    public static bool IsFurnitureGroupOpenInShop(FurnitureGroupTableInfo tableInfo) => tableInfo.IsCanShowInShop == 1 && HasBegun(tableInfo.UpFrameTime);
    public static bool HaveAnyFurnitureInGroup(int themeID) => true;
    public static List<FurnitureGroupTableInfo> GetFurnitureGroupOwn() => FurnitureGroupInfoTable;
    /// <summary>
    /// Sums all rows of the theme, open or not, so several rows under one ShopId each add their own
    /// Deluxe.
    /// </summary>
    public static int GetAllDeluxeInGroup(int themeID) => FurnitureInfoTable.Where(row => row.ThemeID == themeID).Sum(static row => row.Deluxe);

    public static List<FurnitureTableInfo> GetFurnituresByType(int themeID, FurnitureType type) =>
        FurnitureInfoTable.FindAll(row => (themeID == AllThemes || row.ThemeID == themeID) && (type == FurnitureType.All || row.Type == type));

    /// <summary>What can be had now, each wallpaper once.</summary>
    public static List<FurnitureTableInfo> GetFurnituresInGroup(int themeID, FurnitureType type, bool ownedOnly) =>
        GetFurnituresByType(themeID, type).FindAll(row => ShopKey(row) == row.Id && IsFurnitureOpen(row.Id) && (!ownedOnly || IsFurnitureOwn(row.Id)));

    public static int GetFurnitureShopPriority(FurnitureTableInfo? fur) => OfferOf(fur)?.ShowPriority ?? 0;
    public static int GetPlantShopPriority(HomelandPlantationItemInfo plant) => HomeLandShopInfoTable.Find(plant.Id)?.ShowPriority ?? 0;
    public static int GetSculptureShopPriority(HomelandPlantationSulptureInfo sculp) => HomeLandShopInfoTable.Find(sculp.Id)?.ShowPriority ?? 0;

    /// <summary>One page of a shop, in its order.</summary>
    public static List<HomeLandShopItem> GetHomelandShopDatas(FurnitureShopType shopType, int themeID, FurnitureType furnitureType)
    {
        // The arms are tried in order: a home page with any theme but RecommendTheme lists
        // furniture, and only then do the plans come into question. Plans also need
        // HomelandUI.Inst, and any other pairing gives an empty page.
        IEnumerable<HomeLandShopItem> items = (shopType, furnitureType) switch
        {
            (FurnitureShopType.Plantation, FurnitureType.Plant) => Offers(ShopItemType.Plant),
            (FurnitureShopType.Plantation, FurnitureType.Sculpture) => Offers(ShopItemType.Sculpture),
            (FurnitureShopType.Home, _) when themeID != RecommendTheme =>
                GetFurnituresInGroup(themeID, furnitureType, false).Select(static row => new HomeLandShopItem(row)),
            (FurnitureShopType.Home, _) when HomelandUI.Inst != null => HomelandRecommendDataTable.Select(static plan => new HomeLandShopItem(plan, MySize)),
            _ => [],
        };
        // The queries above are lazy and run only here. Order uses the items' own comparison and
        // leaves equal items in table order.
        return [.. items.Order()];

        static IEnumerable<HomeLandShopItem> Offers(ShopItemType type) =>
            HomeLandShopInfoTable.Where(row => row.Type == (int)type).Select(static row => new HomeLandShopItem(row));
    }

    /// <summary>Of the player's own home; the smallest until that is loaded.</summary>
    public static HomelandAreaSize MySize => HomelandUI.Inst?.m_MyHomelandInfo?.size ?? HomelandAreaSize.Small;

    /// <summary>
    /// -1 stands for no waiting at all. Otherwise the moment must have passed: at time 100 an offer
    /// is closed while the clock reads 100 and open at 101.
    /// </summary>
    static bool HasBegun(int time) => time == -1 || time < UtcTimeStamp.Now;

    // What is owned

    public static bool IsFurnitureOwn(int id) => Owned(id) != null;

    /// <summary>Whether it stands in the room or not.</summary>
    public static int FurnitureOwnCount(int id) => Owned(id)?.itemCount ?? 0;

    public static int MaxCount(FurnitureTableInfo? fur) => OfferOf(fur)?.MaxCount ?? 0;
    /// <summary>
    /// With a maximum of 5 and 3 owned this gives 2. It can fall below zero, as for a piece without
    /// an offer of which 2 are owned (0 - 2), so callers must filter; PlanWishes drops what is not
    /// above 0.
    /// </summary>
    public static int GetFurnitureCanBuyCount(int id) => MaxCount(FurnitureInfoTable.Find(id)) - FurnitureOwnCount(id);
    /// <summary>
    /// Counts the pieces placed in the room, not those owned. Without an offer the maximum is 0, so
    /// the answer is true even for an empty room.
    /// </summary>
    public static bool IsMaxSetting(FurnitureTableInfo tableInfo) => (HomelandController.Inst?.FurnitureSettingCount(tableInfo.Id) ?? 0) >= MaxCount(tableInfo);
    /// <summary>
    /// One entry for each piece, so three owned of id 7 give 7, 7, 7. The count comes through the
    /// shop key, so each row under a shared ShopId is repeated for the whole shared count.
    /// </summary>
    public static int[] GetOwnFurnitures() =>
        [.. FurnitureInfoTable.SelectMany(static row => Enumerable.Repeat(row.Id, Told.Count(FurnitureOwnCount(row.Id))))];
    /// <summary>
    /// Counts kinds, not pieces: five chairs of one kind are 1.
    /// </summary>
    public static int GetOwnedFurnitureTypeCount() => MyFurnitureOwn?.furnituresOwned?.Length ?? 0;

    public static bool IsPlantOwn(int id) => GetPlantedItem(id) != null;
    public static int PlantOwnCount(int id) => GetPlantedItem(id)?.totalItemCount ?? 0;
    public static bool IsSculptureOwn(int id) => Sculpture(id) != null;
    public static int SculptureOwnCount(int id) => Sculpture(id)?.totalItemCount ?? 0;

    static HomelandGridInfo? Sculpture(int id) => ArrayUtility.Find(HomePlantInfo?.sculptureItems, item => item.itemID == id);

    static GameMessages.FurnitureInfo? Owned(int id)
    {
        // Owned pieces are listed under their shop key, so any cut of a wallpaper finds the same
        // entry. Key 0 means that the furniture table lacks the id, and it must not be searched
        // for.
        int key = ShopKey(id);
        return key == 0 ? null : ArrayUtility.Find(MyFurnitureOwn?.furnituresOwned, item => item.itemId == key);
    }

    // What is new

    public static bool IsNewFurniture(int id) => ShopKey(id) is > 0 and var key && GarderobeNewObtain?.newFurnitures?.Contains(key) == true;

    /// <summary>
    /// Goes through the pieces that are open now, so a mark on a piece not yet on offer does not
    /// show up here.
    /// </summary>
    public static List<int> GetNewFurnituresInTheme(int themeID, FurnitureType furnitureType) => GarderobeNewObtain?.newFurnitures is not { Length: > 0 } ? []
        : [.. GetFurnituresInGroup(themeID, furnitureType, false).Select(static row => row.Id).Where(IsNewFurniture)];

    /// <summary>The marks go at once. Where none of the ids has one, nothing is sent and nothing follows.</summary>
    public static void ClearNewFurniture(int[] id, VoidCallback? onSuccess)
    {
        if (GarderobeNewObtain is not { newFurnitures: { } marked } news) return;
        // The ids must already be shop keys, since the marks are compared as they stand. With ids
        // 5, 5, 0, 9 and marks 5, 7 only 5 is sent, once, and 7 stays marked.
        int[] seen = [.. id.Intersect(marked).Where(static key => key != 0)];
        if (seen.Length == 0) return;
        news.newFurnitures = [.. marked.Except(seen)];
        // The list is already shorter here, but the event and the callback wait for the answer, so
        // listeners redraw only then.
        GameHttpManager.Inst?.SendNoWait(new HttpRequestClearWardrobeNewObtain { newFurnitures = seen }, _ =>
        {
            OnNewFurnituresInfoChanged.Raise();
            onSuccess?.Invoke();
        });
    }
}
