using GameMessages;

namespace Game;

// "First" is first in the table's order. What is called once a frame or more often must not allocate, so these are plain loops.
public static partial class LocalResources
{
    static T? First<T, TKey>(List<T> table, TKey key, Func<T, TKey, bool> matches) where T : class
    {
        foreach (T row in table)
            if (matches(row, key)) return row;
        return null;
    }

    /// <summary>The last row whose threshold is reached, -1 when none is.</summary>
    static int LastReached<T>(List<T> table, int value, Func<T, int> threshold)
    {
        for (int i = table.Count - 1; i >= 0; i--)
            if (threshold(table[i]) <= value) return i;
        return -1;
    }

    // Items and stores

    public static List<DrawOddsInfo> GetDrawOdds(string draw) => DrawOddsTable.FindAll(row => row.Draw == draw);

    public static LotteryItem? GetLotteryItem(int itemID, int itemCount) =>
        First(LotteryTable, (itemID, itemCount), static (row, key) => row.ItemID == key.itemID && row.ItemCount == key.itemCount);

    public static DropItem? GetDropItemByTypeID(int typeID) => First(DropItemTable, typeID, static (row, key) => row.TypeId == key);

    /// <summary>The permanent offer of a skin.</summary>
    public static StoreItem? GetSkinShopInfo(int skinID) =>
        First(StoreTable, skinID, static (row, key) => row.skinID == key && row.expiredTime == StoreData.BuyForeverSec);

    public static StoreItem? GetComposeStoreItemBySkinID(int skinID) =>
        First(StoreTable, skinID, static (row, key) => row.skinID == key && row.getType.Contains("Compose", StringComparison.Ordinal));

    public static List<BoxInfo> GetBoxListByType(BoxType type) => BoxTable.FindAll(row => row.BoxType == type);
    public static List<GoodsInfo> GetGoodsBy(ModuleType type) => GoodsTable.FindAll(row => row.ModuleType == type);

    /// <summary>The frames on sale or owned, even if they have run out.</summary>
    public static List<HeadBoxTableInfo> GetAllHeadBoxList()
    {
        int now = UtcTimeStamp.Now;
        return m_HeadBoxTable.FindAll(row => row.Platform is 0 or 2
            && ((row.StartTimeStamp != 0 && row.StartTimeStamp <= now) || LocalPlayerDatabase.IsOwnedHeadBox(row.Id, includeTimeOut: true)));
    }

    public static List<BubbleBoxInfo> GetAllBubbleBoxList() => BubbleBoxTable.FindAll(static row => row.Platform is 0 or 2);

    // Modes and modules

    public static string GetPlayModeName(GamePlayMode mode) => PlayModeTable.Get((int)mode).Name;
    public static string GetPlayModeStatus(int mode) => PlayModeTable.Get(mode).Status;

    public static GamePlayTableInfo? GetGamePlayTableInfo(int mode, int specialType) =>
        First(GamePlayTableInfo, (mode, specialType), static (row, key) => (int)row.PlayMode == key.mode && (int)row.SpecialType == key.specialType);

    public static ResourcePrefabInfo? GetResourcePrefabInfo(OpenModuleType type) =>
        First(ResourcePrefabs, type, static (row, key) => row.ModuleType == key);

    public static List<ResourcePrefabInfo> GetPreladPrefabList() => ResourcePrefabs.FindAll(static row => !row.DontPreload);
    public static SpecialText? GetSpecialText(string key) => First(SpecialTextTable, key, static (row, wanted) => row.Param == wanted);
    public static string GetServerURL(URLPlatformType platform) => First(ServerURLTable, platform, static (row, key) => row.type == key)?.URL ?? "";

    /// <summary>Whom the player meets in free play on this device, and for how long.</summary>
    public static SingleFreeAIConfigInfo GetSingleFreeAIConfig() =>
        First(SingleFreeAIConfigTable, LocalPlayerDatabase.PlayerInfo?.publicInfo?.grade ?? 0, static (row, key) => row.Grade == key)
            ?? SingleFreeAIConfigTable[0];

    // Grades

    /// <summary>The grades in force: the new ones where the server says so.</summary>
    public static IdBasedList<GradeInfo> GetGradeTable() => LocalPlayerDatabase.Settings?.isNewGrade == true ? Grade2Table : GradeTable;
    public static GradeInfo GetGradeInfoWithGradeID(int gradeID) => GetGradeTable().Get(gradeID);

    /// <summary>A step on the way through the grades. The table's last row stands for no step: it only ends the one before.</summary>
    public static GradeMappingInfo GetGradeMapping(int grade) =>
        GradeMappingTable.Get(GradeMappingTable.Count == 0 ? 0 : Math.Clamp(grade, 0, Math.Max(0, GradeMappingTable.Last.Id - 1)));

    public static GradeInfo GetGradeInfo(int grade) => GetGradeInfo(grade, out _);

    public static GradeInfo GetGradeInfo(int grade, out GradeMappingInfo mapping)
    {
        mapping = GetGradeMapping(grade);
        return GetGradeInfoWithGradeID(mapping.GradeId);
    }

    /// <summary>The first step of a grade.</summary>
    public static GradeMappingInfo? GetGradeMappingByGradeId(int gradeID) =>
        First(GradeMappingTable, Math.Max(1, Math.Min(gradeID, GetGradeTable().Count)), static (row, key) => row.GradeId == key);

    /// <summary>The place that a single battle royale must bring to rise.</summary>
    public static int GetGradeMappingBattleRoyaleLevelUpRank(int grade)
    {
        int index = LastReached(GradeMappingBattleRoyaleTable, grade, static row => row.MinGrade);
        return index < 0 ? 1 : GradeMappingBattleRoyaleTable[index].LevelUpMedalCount;
    }

    /// <summary>The same for teams, whose rows stand in no order.</summary>
    public static int GetGradeMappingTeamBRLevelUpRank(int grade)
    {
        (int reached, int rank) = (0, 1);
        foreach (GradeMappingInfoBattleRoyale row in GradeMappingBattleRoyaleTable)
            if (row.TeamMinGrade >= reached && row.TeamMinGrade <= grade) (reached, rank) = (row.TeamMinGrade, row.LevelUpMedalCount);
        return rank;
    }

    public static BattleRoyaleGradeInfo? GetBRGradeInfo(int scores)
    {
        int index = scores < 0 ? -1 : LastReached(BattleRoyaleGradesTable, scores, static row => row.minScores);
        return index < 0 ? null : BattleRoyaleGradesTable[index];
    }

    public static BattleRoyaleGrade? GetBRGrade(int scores)
    {
        if (GetBRGradeInfo(scores) is not { } info) return null;
        int inGrade = scores - info.minScores, stars = info.scores == 0 ? 0 : inGrade / info.scores;
        return new BattleRoyaleGrade
        {
            gradeInfo = info,
            scoresInGrade = inGrade,
            starsInGrade = info.startStar + stars,
            scoresInStar = inGrade - info.scores * stars,
        };
    }

    /// <summary>What the grades of a season bring.</summary>
    public static IdBasedList<GloryRoadTableInfo> GetGloryRoadInfoWithSeasonID(int seasonID)
    {
        var season = new IdBasedList<GloryRoadTableInfo>();
        foreach (GloryRoadTableInfo row in GloryRoadTableInfo)
            if (row.SeasonID == seasonID) season.Add(row);
        return season;
    }

    /// <summary>A season without rows of its own has those of season 0.</summary>
    public static IdBasedList<GloryRoadTableInfo> GetGloryRoadInForce(int seasonID) =>
        GetGloryRoadInfoWithSeasonID(seasonID) is { Count: > 0 } own ? own : GetGloryRoadInfoWithSeasonID(0);

    public static GloryRoadTableInfo? GetGloryRoadInfo(IdBasedList<GloryRoadTableInfo>? season, int gradeID) =>
        season == null ? null : First(season, gradeID, static (row, key) => row.GradeID == key);

    // Events and tasks

    public static IdBasedList<PTokenTaskTableInfo> GetPTokenTaskTable() => PTokenTaskTable;
    public static SkinActivityInfo? GetSkinActivityInfo(int type) => First(SkinActivityTable, type, static (row, key) => row.Type == key);
    public static List<ClothActivityInfo> GetClothActivityInfo(int type) => ClothActivityTable.FindAll(row => row.Type == type);
    public static List<SkinEvolutionActivitysInfo> GetSkinEvolutionActivityInfo(int type) => SkinEvolutionActivitysTable.FindAll(row => row.Type == type);
    public static List<SkinResaleActivitysTableInfo> GetSkinResaleActivityInfo(int type) => SkinResaleActivityTable.FindAll(row => row.Type == type);

    public static PendantActivitysInfo? GetNowPendantActivitysInfo(int type) =>
        LocalPlayerDatabase.PendantDownActivityInfo is not { } activity ? null
        : First(PendantActivitysTable, (type, activity.groupID), static (row, key) => row.Type == key.type && row.ResidenceId == key.groupID);

    public static UnionMatchInfo? GetUnionMatchInfo(UnionMatchType type) => First(UnionMatchTable, type, static (row, key) => row.UnionMatchType == key);

    public static UnionMatchAwardInfo? GetUnionMatchAwardInfo(int type, int index) =>
        First(UnionMatchAwardTable, (type, index), static (row, key) => row.Type == key.type && row.Index == key.index);

    // Friends and homeland

    public static int GetFriendshipIndex(int value) => Math.Max(0, LastReached(FriendshipIconInfoTable, value, static row => row.Value));
    public static string GetFriendshipIcon(int value) => FriendshipIconInfoTable[GetFriendshipIndex(value)].Icon;
    public static int GetFriendshipNowLevelValue(int value) => FriendshipIconInfoTable[GetFriendshipIndex(value)].Value;

    /// <summary>What is missing to the next level: -1 at the last, 0 below the first.</summary>
    public static int GetFriendshipNextValue(int value)
    {
        int index = LastReached(FriendshipIconInfoTable, value, static row => row.Value);
        if (index < 0) return 0;
        return index == FriendshipIconInfoTable.Count - 1 ? -1 : FriendshipIconInfoTable[index + 1].Value - value;
    }

    /// <summary>A wallpaper as it is cut for a room of this size; anything else as it is.</summary>
    public static FurnitureTableInfo? GetFurnitureWallPaperSizeInfo(FurnitureTableInfo? info, HomelandAreaSize size) =>
        info is not { Type: FurnitureType.WallPaper } ? info
        : First(FurnitureInfoTable, (info.ShopId, size), static (row, key) => row.ShopId == key.ShopId && row.Size == key.size);

    /// <summary>The homeland's grade, the experience gained in it and the experience that it takes as a whole, 0 at the last.</summary>
    public static void GetHomelandGradeExpInfo(int totalExp, out int level, out int exp, out int nextExp)
    {
        int index = Math.Max(0, LastReached(HomelandGradesTable, totalExp, static row => row.Exp));
        (level, exp, nextExp) = (1, totalExp, 0);
        if (index >= HomelandGradesTable.Count) return;
        HomelandGradesTableInfo row = HomelandGradesTable[index];
        (level, exp) = (row.Level, totalExp - row.Exp);
        if (index + 1 < HomelandGradesTable.Count) nextExp = HomelandGradesTable[index + 1].Exp - row.Exp;
    }
}
