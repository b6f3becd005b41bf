using Game;
using GameMessages;

namespace Backend;

// Of each type of cloth a player has at most one star for good, and higher ones on loan.
sealed partial class Account
{
    /// <summary>The star of this cloth's type that is owned for good; 0 for none.</summary>
    public int ClothStar(int clothID) =>
        Array.Find(info.clothOwned, cloth => cloth.clothID / 10 == clothID / 10 && cloth.expiredTimeStamp < 0)?.clothID % 10 ?? 0;

    public bool CanWearCloth(int clothID) =>
        HasClothForGood(clothID) || Array.Exists(info.clothOwned, cloth => cloth.clothID == clothID && cloth.expiredTimeLeft != 0);

    bool HasClothForGood(int clothID) => clothID % 10 > 0 && clothID % 10 <= ClothStar(clothID);

    /// <summary>A star that stays takes the place of those below it, also on the snake; one on loan takes nothing away.</summary>
    bool OwnCloth(int id, int seconds)
    {
        if (HasClothForGood(id)) return false;
        Own(ref info.clothOwned, id, seconds, static cloth => ref cloth.clothID, static cloth => ref cloth.expiredTimeStamp);
        if (seconds >= 0) return true;
        info.clothOwned = Array.FindAll(info.clothOwned, cloth => cloth.clothID / 10 != id / 10 || cloth.clothID >= id);
        if (info.currentCloth / 10 == id / 10) info.currentCloth = Math.Max(info.currentCloth, id);
        return true;
    }

    /// <summary>A cloth that the player has already becomes materials.</summary>
    void ExchangeCloth(int clothID, int count, ItemInfo shown)
    {
        ClothStoreInfo offer = LocalResources.ClothStoreTable.Get(ClothManager.GetClothForeverStoreID(clothID));
        (shown.paramItemList, shown.paramCountList) = (offer.ExchangeID, Array.ConvertAll(offer.ExchangeCount, amount => amount * count));
        Grant(Luck.Items(shown.paramItemList, shown.paramCountList));
    }
}
