using GameMessages;

namespace Game;

// Looks that the player has got but not yet looked at, and what is new in the store of pendants.
public static partial class LocalPlayerDatabase
{
    public static VoidCallback? OnNewSkinAndDressInfoChanged;

    const int c_NewForSeconds = 14 * UtcTimeStamp.DAYSECOND;

    public static HttpResponseGetGarderobeNewObtain? GarderobeNewObtain;

    public static bool CheckNewSkin(int skinID) => ArrayUtility.Contains(GarderobeNewObtain?.newSkins, skinID);

    /// <summary>Takes the id of the ornament's item.</summary>
    public static bool CheckNewOrnament(int ornamentID) => ArrayUtility.Contains(GarderobeNewObtain?.newOrnaments, ornamentID);
    public static bool CheckNewPailPipe(int pailPipeID) => ArrayUtility.Contains(GarderobeNewObtain?.newTailPipes, pailPipeID);
    public static bool CheckNewWings(int wingsID) => ArrayUtility.Contains(GarderobeNewObtain?.newWings, wingsID);
    public static bool CheckNewBodys(int bodyID) => ArrayUtility.Contains(GarderobeNewObtain?.newBodys, bodyID);
    public static bool CheckNewPendant(int pendantID, int skillID) => ArrayUtility.FindIndex(GarderobeNewObtain?.newPendants,
        x => x.pendantID == pendantID && x.skillID == skillID && x.expiredTimeLeft != 0) >= 0;

    public static bool CheckHasNewPendant() => ArrayUtility.FindIndex(GarderobeNewObtain?.newPendants, static x => x is { expiredTimeLeft: not 0 }) >= 0;
    public static bool CheckHasNewOrnament() => ArrayUtility.FindIndex(GarderobeNewObtain?.newOrnaments, static x => x > 0) >= 0;
    public static bool CheckNewBodys() => ArrayUtility.FindIndex(GarderobeNewObtain?.newBodys, static x => x > 0) >= 0;

    public static bool CheckNewOrnamentForSkin(int skinID) => GarderobeNewObtain != null
        && CollectDecorationOfSkin(skinID).Exists(static id => FindDropItemFromTypeId(id, DropItemType.Decoration) is { } item && CheckNewOrnament(item.Id));
    public static bool CheckNewTailPipeForSkin(int skinID) => CollectTailPipeOfSkin(skinID).Exists(CheckNewPailPipe);
    public static bool CheckNewWingsForSkin(int skinID) => CollectWingsOfSkin(skinID).Exists(CheckNewWings);
    public static bool CheckNewBodyForSkin(int skinID) => CollectBodyOfSkin(skinID).Exists(CheckNewBodys);

    public static bool CheckNewOrnamentForResidence(int residenceID) => GarderobeNewObtain != null && LocalResources.SkinTable.Exists(skin =>
        skin.ResidenceID == residenceID && (CheckNewWingsForSkin(skin.Id) || CheckNewTailPipeForSkin(skin.Id)
            || CheckNewOrnamentForSkin(skin.Id) || CheckNewBodyForSkin(skin.Id)));

    /// <summary>The first new skin of a family, 0 for none.</summary>
    public static int GetNewSkinIDOfResidence(int residenceID) =>
        ArrayUtility.Find(GarderobeNewObtain?.newSkins, skin => LocalResources.SkinTable.Find(skin)?.ResidenceID == residenceID);

    /// <summary>
    /// What a family's badge shows: 0 nothing, 2 an award, 3 a skin to compose, 4 a
    /// new skin, 5 a new ornament, 6 that it soon goes off the shelf.
    /// </summary>
    public static int CheckNewSkinAndDressOfResidence(int residenceID)
    {
        if (GarderobeNewObtain != null)
        {
            if (HasCanActivationForResidence(residenceID)) return 2;
            if (HasCanComposeForSkinResidence(residenceID)) return 3;
            if (GetNewSkinIDOfResidence(residenceID) != 0) return 4;
            CollectSkinsOfResidence(residenceID, tempList);
            if (tempList.Exists(CheckNewOrnamentForSkin)) return 5;
        }
        return IsDuringActivity(Settings?.downFrameTime)
            && LocalResources.ResidenceTable.Find(residenceID) is { DownFrameTimeLeft: > 0 and < 15 * UtcTimeStamp.DAYSECOND } ? 6 : 0;
    }

    /// <summary>What the wardrobe's badge shows of skins: 0 nothing, 1 an award, 2 a new skin, 3 a skin to compose.</summary>
    public static int CheckNewWardrobe()
    {
        if (GarderobeNewObtain == null) return 0;
        if (GarderobeNewObtain.newSkins is { Length: > 0 }) return 2;
        if (LocalResources.ResidenceTable.Exists(static row => HasCanActivationForResidence(row.Id))) return 1;
        return LocalResources.ResidenceTable.Exists(static row => HasCanComposeForSkinResidence(row.Id)) ? 3 : 0;
    }

    /// <summary>The same of what skins wear: 0 nothing, 4 a new pendant, 5 a new ornament.</summary>
    public static int CheckNewDress() => CheckHasNewPendant() && Settings?.isOpenHangWidget == true ? 4 : CheckHasNewOrnament() ? 5 : 0;

    /// <summary>The same of evolution: 0 nothing, 6 a step to take, 7 a better skin.</summary>
    public static int CheckNewEvolution()
    {
        if (EvolutionButton.Instance is not { } button || !button.NeedShowRedPoint()) return 0;
        if (button.ExistActivatablePoint(false)) return 6;
        return button.ExistHighestLevelSkinUpdate() ? 7 : 0;
    }

    /// <summary>The skin on which the wardrobe opens, 0 for none.</summary>
    public static int GetOpenWardrobeSkinID()
    {
        if (GarderobeNewObtain?.newSkins is [var newest, ..]) return newest;
        if (LocalResources.ResidenceTable.Find(static row => HasCanActivationForResidence(row.Id)) is { } awarding
            && CollectSkinsOwnedOfResidence(awarding.Id, tempList) > 0) return tempList[0];
        // The question leaves the family's skins in the list.
        foreach (ResidenceInfo row in LocalResources.ResidenceTable)
            if (HasCanComposeForSkinResidence(row.Id)) return tempList.Find(static skin => !IsSkinOwned(skin) && HasCanComposeForSkin(skin));
        return 0;
    }

    /// <summary>The same when it opens on what skins wear.</summary>
    public static int GetOpenWardrobeDressSkinID()
    {
        if (!CheckHasNewPendant() && CheckHasNewOrnament())
            foreach (ResidenceInfo row in LocalResources.ResidenceTable)
            {
                CollectSkinsOfResidence(row.Id, tempList);
                if (tempList.Find(CheckNewOrnamentForSkin) is not 0 and var skin) return skin;
            }
        return PlayerInfo?.currentSkin?.skinID ?? 0;
    }

    /// <summary>Whether a pendant went on sale in the last 14 days, or will.</summary>
    public static bool IsNewPendant(int pendantID) =>
        LocalResources.HangWidgetTable.Find(pendantID) is { } row && UtcTimeStamp.Now - row.StartTimeStamp < c_NewForSeconds;

    /// <summary>The pendants that went on sale last.</summary>
    public static List<int> GetNewArrivalPendants(int count) => [.. LocalResources.HangWidgetTable
        .Where(static row => row.StartTimeStamp < UtcTimeStamp.Now && IsNewPendant(row.Id))
        .OrderByDescending(static row => row.StartTimeStamp).ThenBy(static row => row.Priority).ThenBy(static row => row.Id)
        .Take(count).Select(static row => row.Id)];

    public static bool CheckNewPendantInGroup(int groupID) =>
        LocalResources.HangWidgetTable.Exists(row => IsInGroup(row, groupID) && CheckNewPendant(row.Id, row.SkillID));

    /// <summary>Fetches the marks anew; <paramref name="onSuccess"/> runs even when that fails.</summary>
    public static void RefreshWardrobeNewObtain(VoidCallback? onSuccess = null) => AskQuietly(new HttpRequestGetGarderobeNewObtain(), static answer =>
    {
        GarderobeNewObtain = answer;
        // Each is taken out of the list as it is cleared.
        foreach (int cloth in answer.newCloth ?? [])
            if (!ClothManager.IsClothOwned(cloth, false)) ClothManager.ClearNewCloth(cloth, null);
        OnNewSkinAndDressInfoChanged.Raise();
    }, onSuccess);

    /// <summary>Tells the server that the player has seen a new look; all others are 0 or null. Quietly: nobody's press waits for that.</summary>
    public static void ClearNewSkinAndDress(int skinId, int ornamentId, PendantInfo? pendant, int tailPipeId, int wingsId, int bodyId) =>
        AskQuietly(new HttpRequestClearWardrobeNewObtain
        {
            newSkins = skinId, newOrnaments = ornamentId, newPendants = pendant!, newWings = wingsId, newTailPipes = tailPipeId, newBodys = bodyId,
        }, _ =>
        {
            if (GarderobeNewObtain is { } marks)
            {
                Unmark(ref marks.newSkins, skinId);
                Unmark(ref marks.newOrnaments, ornamentId);
                Unmark(ref marks.newTailPipes, tailPipeId);
                Unmark(ref marks.newWings, wingsId);
                Unmark(ref marks.newBodys, bodyId);
                int at = ArrayUtility.FindIndex(marks.newPendants, x => pendant != null && x.pendantID == pendant.pendantID && x.skillID == pendant.skillID);
                if (at >= 0) ArrayUtility.RemoveAt(ref marks.newPendants, at);
            }
            OnNewSkinAndDressInfoChanged.Raise();
        });

    static void Unmark(ref int[] ids, int id)
    {
        if (id > 0 && ids != null) ArrayUtility.Remove(ref ids, id);
    }
}
