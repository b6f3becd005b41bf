using GameMessages;

namespace Game;

// What each skin wears, and the pendants' sale, skills and groups.
public static partial class LocalPlayerDatabase
{
    static readonly OwnedIndex<SkinRelation> s_Relations = new(static x => x.skinID);

    /// <summary>Worn by skins that wear nothing; never changed.</summary>
    public static readonly SkinRelation emptySkinRelation = new();

    /// <summary>What is tried on in the wardrobe without being worn.</summary>
    public static SkinRelation? WardrobePreviewSkinRelation;

    public static SkinRelation FindSkinRelationFromSkinID(int skinID, HttpResponsePlayerInfo? otherPlayer = null) =>
        s_Relations.First((otherPlayer ?? PlayerInfo)?.skinRelation, skinID) ?? emptySkinRelation;

    public static SkinRelation? FindSkinRelationFromPlayerInfo(int skinID) => s_Relations.First(PlayerInfo?.skinRelation, skinID);

    /// <summary>A copy of what the skin wears, without what the player no longer has.</summary>
    public static SkinRelation UsableLooksOf(int skinID)
    {
        SkinRelation worn = FindSkinRelationFromSkinID(skinID);
        return new SkinRelation
        {
            skinID = skinID,
            ornamentID = worn.ornamentID,
            pendantID = IsPendantOwnedAndCanUse(worn.pendantID) ? worn.pendantID : 0,
            tailPipeID = IsTailPipeOwned(worn.tailPipeID) ? worn.tailPipeID : 0,
            wingsID = IsWingsOwned(worn.wingsID) ? worn.wingsID : 0,
            bodyID = IsBodyCanUse(worn.bodyID) ? worn.bodyID : 0,
        };
    }

    /// <summary>What is seen of the player's snake: a cloth takes the place of the skin, and of all that it wears but the pendant.</summary>
    public static (int skin, SkinRelation looks) SeenOn(HttpResponsePlayerInfo player)
    {
        int skin = player.currentSkin?.skinID ?? 0;
        SkinRelation worn = player == PlayerInfo ? UsableLooksOf(skin) : FindSkinRelationFromSkinID(skin, player);
        return player.currentCloth > 0 ? (player.currentCloth, new() { pendantID = worn.pendantID }) : (skin, worn);
    }

    /// <summary>Whether this skin wears the pendant, and it hasn't run out.</summary>
    public static bool IsPendantUsing(int pendanID, int skinID) =>
        IsPendantOwnedAndCanUse(pendanID) && ArrayUtility.FindIndex(PlayerInfo?.skinRelation, x => x.skinID == skinID && x.pendantID == pendanID) >= 0;

    public static bool IsOrnamentUsing(int ornamentID, HttpResponsePlayerInfo? otherPlayer = null) =>
        ArrayUtility.FindIndex((otherPlayer ?? PlayerInfo)?.skinRelation, x => x.ornamentID == ornamentID) >= 0;
    public static bool IsWingsUsing(int wingsID, HttpResponsePlayerInfo? otherPlayer = null) =>
        ArrayUtility.FindIndex((otherPlayer ?? PlayerInfo)?.skinRelation, x => x.wingsID == wingsID) >= 0;
    public static bool IsTailPipeUsing(int tailPipeID, HttpResponsePlayerInfo? otherPlayer = null) =>
        ArrayUtility.FindIndex((otherPlayer ?? PlayerInfo)?.skinRelation, x => x.tailPipeID == tailPipeID) >= 0;
    public static bool IsBodyUsing(int bodyID, HttpResponsePlayerInfo? otherPlayer = null) =>
        ArrayUtility.FindIndex((otherPlayer ?? PlayerInfo)?.skinRelation, x => x.bodyID == bodyID) >= 0;

    public static void RemoveNotOwnedPendantFromSkinRelation(int pendantID)
    {
        foreach (SkinRelation relation in PlayerInfo?.skinRelation ?? [])
            if (relation.pendantID == pendantID) relation.pendantID = 0;
    }

    /// <summary>Makes an owned skin the current one.</summary>
    public static void ChangeLocalUsingSkin(int skinID)
    {
        if (FindSkinsOwnedItemInfo(skinID) is { } skin) PlayerInfo!.currentSkin = skin;
        OnPlayerInfoChanged.Raise();
    }

    /// <summary>Whether the pendant's sale has begun; it may be over.</summary>
    public static bool ThePendantIsOpenUp(int pendanID) =>
        LocalResources.HangWidgetTable.Find(pendanID) is { } row && row.StartTimeStamp < UtcTimeStamp.Now;

    /// <summary>Whether a pack that brings the pendant is still to be had.</summary>
    public static bool ThePendantIsSell(int PendantID) => ArrayUtility.FindIndex(HangWidgetGiftsInfo?.gifts,
        gift => !gift.purchased && LocalResources.DropItemTable.Find(gift.itemID)?.TypeId == PendantID) >= 0;

    public static bool IsCanRenewPendantShow(int pendanID) =>
        LocalResources.HangWidgetTable.Find(pendanID) is { CanRenew: not 0 } && ThePendantIsOpenUp(pendanID);

    /// <summary>Whether the pendant can be renewed, or, with <paramref name="isExpired"/>, needs it too.</summary>
    public static bool IsCanRenewPendant(int pendanID, bool isExpired)
    {
        if (LocalResources.HangWidgetTable.Find(pendanID) == null)
        {
            Debugger.LogError($"挂件{pendanID}为null");
            return false;
        }
        return IsCanRenewPendantShow(pendanID) && (!isExpired || HasRunOut(pendanID));
    }

    /// <summary>The best skill of this kind that a pendant brings.</summary>
    public static SkillInfo? FindBestPendantSkillFromOwned(int skillID, HttpResponsePlayerInfo? otherPlayer = null)
    {
        if (LocalResources.SkillTable.Find(skillID) is not { } wanted)
        {
            Debugger.LogError($"(LocalPlayerDatabase) FindBestPendantSkillFromOwned not find skillID={skillID}");
            return null;
        }
        SkillInfo? best = null;
        foreach (PendantInfo pendant in (otherPlayer ?? PlayerInfo)?.pendants ?? [])
            if (LocalResources.SkillTable.Find(pendant.skillID) is { } skill && skill.TypeId == wanted.TypeId && !(skill.SkillLevel <= best?.SkillLevel))
                best = skill;
        return best;
    }

    public static List<HangWidgetInfo> GetGroupPendant(int groupID) => LocalResources.HangWidgetTable.FindAll(row => row.HangWidgetGroupID == groupID);

    public static bool CheckInGroupOwnedPendant(int groupID) => LocalResources.HangWidgetTable.Exists(row => IsInGroup(row, groupID) && IsPendantOwned(row.Id));

    /// <summary>The store's groups of what is new and of everything hold no rows of their own.</summary>
    static bool IsInGroup(HangWidgetInfo row, int groupID) => groupID switch
    {
        AdornmentStoreUI.AllGroup => true,
        AdornmentStoreUI.NewGroup => IsNewPendant(row.Id),
        _ => row.HangWidgetGroupID == groupID,
    };
}
