namespace Game;

// The tables' rows that belong to a look, and skins on trial.
public static partial class LocalPlayerDatabase
{
    static readonly TableIndex<DropItem, (DropItemType, int), DropItem> cacheDropItemMap =
        new(static () => LocalResources.DropItemTable, static row => (row.Type, row.TypeId), static row => row);
    static readonly TableIndex<WingsInfo, int, int> cacheSkinWings =
        new(static () => LocalResources.m_WingsTable, static row => row.SkinID, static row => row.Id);
    static readonly TableIndex<TailPipeInfo, int, int> cacheSkinTailPipe =
        new(static () => LocalResources.m_TailPipeTable, static row => row.SkinID, static row => row.Id);
    static readonly TableIndex<BodyInfo, int, int> cacheSkinBody =
        new(static () => LocalResources.BodyTable, static row => row.SkinID, static row => row.Id);
    static readonly TableIndex<DecorationInfo, int, int> cacheSkinDecorations =
        new(static () => LocalResources.DecorationTable, static row => row.SkinID, static row => row.Id);

    /// <summary>Takes the id of an item.</summary>
    public static bool IsSkin(int skinID) => LocalResources.DropItemTable.Find(skinID) is { Type: DropItemType.Skin };

    // Some items' ids are made of the id of what they bring.
    public static DropItem? GetPendantDropItem(int pendantID) => FindItemOf(pendantID, 3);
    public static DropItem? GetSkinForeverDropItem(int skinID) => FindItemOf(skinID, 4);
    public static DropItem? GetBodyForeverDropItem(int bodyID) => FindItemOf(bodyID, 1);
    public static BodyStoreInfo? GetBodyForeverStoreInfo(int bodyID) => LocalResources.BodyStoreTable.Find(bodyID * 10 + 1);

    static DropItem? FindItemOf(int typeId, int digit) =>
        LocalResources.DropItemTable.Find(typeId * 10 + digit) is { } row && row.TypeId == typeId ? row : null;

    public static DropItem? FindDropItemFromTypeId(int typeId, DropItemType type) => cacheDropItemMap.Find((type, typeId))?[0];

    // What was made for a skin. The lists are shared: don't change them.
    public static List<int> CollectWingsOfSkin(int skinID) => cacheSkinWings.Find(skinID) ?? emptyList;
    public static List<int> CollectTailPipeOfSkin(int skinID) => cacheSkinTailPipe.Find(skinID) ?? emptyList;
    public static List<int> CollectBodyOfSkin(int skinID) => cacheSkinBody.Find(skinID) ?? emptyList;
    public static List<int> CollectDecorationOfSkin(int skinID) => cacheSkinDecorations.Find(skinID) ?? emptyList;

    /// <summary>Whether the player owns what this step of a skin's evolution brings.</summary>
    public static bool CheckEvolutionPointActiveStatus(int evolutionPointID)
    {
        if (LocalResources.m_SkinEvolutionTable.Find(evolutionPointID) is not { } point)
        {
            Debugger.LogError($"找不到该进化点:{evolutionPointID}");
            return false;
        }
        return LocalResources.DropItemTable.Find(point.ItemId) is { } item && item.Type switch
        {
            DropItemType.Decoration => IsOrnamentOwned(item.Id),
            DropItemType.TailPipe => IsTailPipeOwned(item.Id),
            DropItemType.Wings => IsWingsOwned(item.Id),
            DropItemType.Body => IsBodyOwned(item.TypeId),
            DropItemType.HangWidget => IsPendantOwned(item.TypeId),
            _ => false,
        };
    }

    /// <summary>Whether the player can try some skins for free now.</summary>
    public static bool IsSkinTrialOn => PlayerInfo?.bestGrade >= Settings?.ExSkinsUnlockGrade && IsDuringActivity(Settings?.ExperienceSkinsTime);

    /// <summary>Whether the server offers the skin for trial.</summary>
    public static bool IsTimeLimitActivitySkin(int skinId) => ArrayUtility.Contains(Settings?.experienceSkins, skinId);

    /// <summary>The same, unless the player owns it for good.</summary>
    public static bool IsExperienceSkin(int skinId) => IsTimeLimitActivitySkin(skinId) && !HasForeverOfSkin(skinId);

    public static bool IsTimeLimitActivityResidence(int ResidenceId) =>
        ArrayUtility.FindIndex(Settings?.experienceSkins, skin => LocalResources.SkinTable.Find(skin)?.ResidenceID == ResidenceId) >= 0;

    public static List<int> GetTimeLimitResidences()
    {
        List<int> found = [];
        foreach (int skin in Settings?.experienceSkins ?? [])
            if (!HasForeverOfSkin(skin) && LocalResources.SkinTable.Find(skin)?.ResidenceID is { } residence && !found.Contains(residence))
                found.Add(residence);
        return found;
    }
}
