using GameMessages;

namespace Game;

// Families are sets of skins. They give awards to players who own enough of them for good.
public static partial class LocalPlayerDatabase
{
    public static VoidCallback? OnResidenceAwardStatusChanged;

    /// <summary>Null until the server has answered; all awards count as received until then.</summary>
    public static HttpResponseResidenceAwardStatus? ResidenceAwardStatus;

    /// <summary>The skins of a family that the player has to do with or could have.</summary>
    public static int CollectSkinsOfResidence(int residenceID, List<int>? skins)
    {
        skins?.Clear();
        int count = 0;
        foreach (SkinInfo skin in LocalResources.SkinTable)
        {
            if (skin.ResidenceID != residenceID
                || skin.IsCanShow == StoreData.IsCanShowFalse && !IsSkinOwned(skin.Id) && !IsSkinHaveAnyPiece(skin.Id)) continue;
            skins?.Add(skin.Id);
            count++;
        }
        return count;
    }

    /// <summary>The skins of a family that a player owns for good.</summary>
    public static int CollectSkinsOwnedOfResidence(int residenceID, List<int>? skins, HttpResponsePlayerInfo? otherPlayer = null)
    {
        skins?.Clear();
        int count = 0;
        foreach (GameMessages.SkinInfo owned in (otherPlayer ?? PlayerInfo)?.skinsOwned ?? [])
        {
            if (owned.expiredTimeLeft != -1 || owned.remainingTimes > 0 || LocalResources.SkinTable.Find(owned.skinID)?.ResidenceID != residenceID) continue;
            skins?.Add(owned.skinID);
            count++;
        }
        return count;
    }

    public static ResidenceInfo? FindResidenceInfoOfSkin(int skinID) =>
        LocalResources.SkinTable.Find(skinID) is { } skin ? LocalResources.ResidenceTable.Find(skin.ResidenceID) : null;

    public static ResidenceInfo? GetResidenceFromAward(int awardID) => LocalResources.ResidenceTable.Find(row => row.Awards.Contains(awardID));

    /// <summary>Whether an award was received, or, without <paramref name="realReceive"/>, counts as received.</summary>
    public static bool IsReceiveResidenceAward(int awardID, bool realReceive) => ResidenceAwardStatus is not { } status
        || ArrayUtility.Contains(status.receiveID, awardID) || !realReceive && ArrayUtility.Contains(status.receiveFreeID, awardID);

    public static bool HasCanActivationForResidence(int residenceID)
    {
        int held = CollectSkinsOwnedOfResidence(residenceID, null);
        foreach (int id in LocalResources.ResidenceTable.Find(residenceID)?.Awards ?? [])
        {
            if (LocalResources.ResidenceAwardTable.Find(id) is not { } award) continue;
            bool received = IsReceiveResidenceAward(id, false);
            // The award for six skins is the last that counts.
            if (award.Reach == 6 && received) return false;
            if (held >= award.Reach && !received) return true;
        }
        return false;
    }

    public static bool HasCanComposeForSkinResidence(int residenceID)
    {
        CollectSkinsOfResidence(residenceID, tempList);
        return tempList.Exists(static skin => !IsSkinOwned(skin) && HasCanComposeForSkin(skin));
    }

    public static GameAsyncCallback? RefreshResidenceAwardStatus(VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestResidenceAwardStatus(), static answer =>
        {
            ResidenceAwardStatus = answer;
            OnResidenceAwardStatusChanged.Raise();
        }, onSuccess);

    public static GameAsyncCallback? ReceiveResidenceAward(int receiveID, VoidCallback? onResponse = null, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestReceiveResidenceAward { receiveID = receiveID }, answer =>
        {
            onResponse?.Invoke();
            ResidenceAwardStatus = answer;
            RefreshAssetsInfo(static () => OnResidenceAwardStatusChanged.Raise());
        }, onSuccess);

    /// <summary>Receives every award that can be received now.</summary>
    public static void AutoActivationForResidence(int residenceID, VoidCallback? onSuccess = null)
    {
        int held = CollectSkinsOwnedOfResidence(residenceID, null);
        bool asked = false;
        foreach (int id in LocalResources.ResidenceTable.Find(residenceID)?.Awards ?? [])
        {
            if (LocalResources.ResidenceAwardTable.Find(id) is not { } award || held < award.Reach || IsReceiveResidenceAward(id, false)) continue;
            ReceiveResidenceAward(id, null, onSuccess);
            asked = true;
        }
        if (!asked) onSuccess?.Invoke();
    }
}
