using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>
/// Answers all questions about clothes. A cloth is a skin with a figure for a head; its id is that of its type times ten plus its star,
/// and its offer for good has that id times ten plus four.
/// </summary>
public static partial class ClothManager
{
    public const int START_TYPE_ID = 6010, MaxStar = 3;

    /// <summary>The free pack of the store is pointed out above this grade.</summary>
    const int c_FreeGiftGrade = 16;

    [PerLogin] static bool s_Opening;

    public static bool IsCloth(SkinInfo? skinInfo) => !string.IsNullOrEmpty(skinInfo?.ClothHeadPath);
    public static bool IsCoth(int skinID) => IsCloth(LocalResources.SkinTable.Find(skinID));
    public static bool IsSkinAnim(SkinInfo? skinInfo) => !string.IsNullOrEmpty(skinInfo?.SkinHeadPath);
    public static bool IsSkinAnim(int skinID) => IsSkinAnim(LocalResources.SkinTable.Find(skinID));
    public static bool IsClothMaterial(int dropItemID) => LocalResources.DropItemTable.Find(dropItemID) is { Type: DropItemType.ClothMaterial };

    public static bool IsForeverCloth(int clothDropItemID) =>
        LocalResources.DropItemTable.Find(clothDropItemID) is { Type: DropItemType.Cloth, Id: >= 40 and <= 49 };

    public static int TypeIDToClothID(int typeID, int star) => typeID * 10 + star;
    public static int ClothIDToTypeID(int clothID) => LocalResources.SkinTable.Find(clothID)?.ClothTypeID ?? clothID / 10;
    public static int GetClothStarNumber(int clothID) => LocalResources.SkinTable.Find(clothID)?.Star ?? 0;
    public static int GetClothMinID(int clothID) => WithStar(clothID, 1);
    public static int GetClothMaxID(int clothID) => WithStar(clothID, MaxStar);
    public static int GetClothNextStarID(int clothID) => WithStar(clothID, GetClothStarNumber(clothID) + 1);
    public static int GetClothPrevStarID(int clothID) => WithStar(clothID, GetClothStarNumber(clothID) - 1);
    public static int GetClothForeverStoreID(int clothID) => clothID * 10 + 4;
    public static int StoreIDToClothID(int storeID) => storeID / 10;
    public static bool isSameClothType(int clothA, int clothB) => clothA / 10 == clothB / 10;

    /// <summary>The same cloth with this star, or with the nearest that there is.</summary>
    public static int WithStar(int clothID, int star) => TypeIDToClothID(ClothIDToTypeID(clothID), Math.Clamp(star, 1, MaxStar));

    public static bool isClothTypeOpen(int typeID) => LocalResources.ClothStoreTable.Find(row => row.ClothID / 10 == typeID) is { } offer
        && offer.startTimeStamp <= UtcTimeStamp.Now && UtcTimeStamp.Now < offer.endTimeStamp;

    public static ClothInfo[] Owned => PlayerInfo?.clothOwned ?? [];

    /// <summary>0 for none.</summary>
    public static int Worn => PlayerInfo?.currentCloth ?? 0;

    /// <summary>For who has put something on that a cloth hides: the skin that is worn, or one of its looks. Only a pendant is seen beside it.</summary>
    public static void TellIfHidden(int skinID)
    {
        if (Worn > 0 && PlayerInfo?.currentSkin?.skinID == skinID) UILobby.Current?.ShowTips(Localization.ClothHides);
    }

    public static ClothInfo? FindOwned(int clothID) => Array.Find(Owned, cloth => cloth.clothID == clothID);

    /// <param name="containsLowStar">A higher star that is owned for good counts too.</param>
    public static bool IsClothOwned(int clothID, bool containsLowStar) => FindOwned(clothID) != null
        || containsLowStar && LocalResources.SkinTable.Find(clothID) is { } cloth && GetSummonedClothMaxStar(clothID) >= cloth.Star;

    public static bool IsClothForeverOwned(int clothID) => FindOwned(clothID) is { expiredTimeStamp: < 0 };

    /// <summary>The star of this type that is owned for good, 0 for none. The servers keep one; of several it is the lowest.</summary>
    public static int GetSummonedClothMaxStar(int clothID)
    {
        for (int star = 1; star <= MaxStar; star++)
            if (IsClothForeverOwned(WithStar(clothID, star))) return star;
        return 0;
    }

    public static int GetForeverClothCount() => Owned.Count(static cloth => cloth.expiredTimeStamp < 0);

    /// <summary>The newest type first; the player's own without another.</summary>
    public static ClothInfo[] GetForeverClothList(HttpResponsePlayerInfo? playerInfo) =>
        [.. ((playerInfo ?? PlayerInfo)?.clothOwned ?? []).Where(static cloth => cloth.expiredTimeStamp < 0)
            .OrderByDescending(static cloth => ClothIDToTypeID(cloth.clothID))];

    public static bool HaveNewCloth() => GarderobeNewObtain?.newCloth is { Length: > 0 };
    public static bool HaveFreeClothStoreGift() => GarderobeNewObtain is { freeClothGift: 1 } && PlayerInfo?.bestGrade > c_FreeGiftGrade;

    public static void ClearNewCloth(int clothID, VoidCallback? callBack)
    {
        if (GarderobeNewObtain is { newCloth: not null } news) news.newCloth = Array.FindAll(news.newCloth, id => id != clothID);
        GameHttpManager.Inst?.SendNoWait(new HttpRequestClearWardrobeNewObtain { newCloth = clothID }, _ => callBack?.Invoke());
    }

    public static void ClearNewClothGiftArrival(VoidCallback? callBack)
    {
        if (GarderobeNewObtain is not { } news) return;
        news.newArrivalsClothGift = 0;
        GameHttpManager.Inst?.SendNoWait(new HttpRequestClearWardrobeNewObtain { newArrivalsClothGift = 1 }, _ => callBack?.Invoke());
    }

    /// <summary>Clothes open at their grade, or with the first thing of theirs that the player gets. The servers are told when they do.</summary>
    public static bool IsClothOpen()
    {
        if (PlayerInfo is not { } player || Settings is not { } settings) return false;
        if (player.isClothOpen) return true;
        if (player.bestGrade < settings.clothUnlockGrade && Owned.Length == 0 && player.clothMaterialOwned is not { Length: > 0 }) return false;
        if (s_Opening || GameHttpManager.Inst is not { } servers) return true;
        s_Opening = true;
        servers.SendNoWait(new HttpRequestOpenClothGift(), static _ => PlayerInfo?.isClothOpen = true, static () => s_Opening = false);
        return true;
    }
}
