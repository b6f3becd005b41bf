using Game;
using GameMessages;

namespace Backend;

/// <summary>Packs with the materials that summon clothes, cheap at first and one for nothing.</summary>
sealed class ClothGifts : Service
{
    const int c_Weekly = 1, c_Daily = 2, c_Always = 5, c_MostAtOnce = 50;

    // By kind of limit: how many materials, the price and the usual one, and how often.
    static readonly (int Kind, int Materials, int Price, int Full, int Times)[] s_Packs = [(c_Daily, 2, 0, 20, 1), (c_Weekly, 12, 60, 100, 5),
        (c_Always, 10, 90, 90, 0)];

    public HttpResponseClothGiftStoreInfo List(HttpRequestClothGiftStoreInfo request) => new()
    {
        infos = [.. Materials.SelectMany((material, i) => s_Packs.Select((_, pack) => Show(i, pack)))],
    };

    public HttpResponseBuyClothGiftInfo Buy(HttpRequestBuyClothGiftInfo request)
    {
        ClothGiftStoreInfo pack = Array.Find(List(new()).infos, pack => pack.clothGiftID == request.clothGiftID) ?? throw new Refusal(Problem.Unreadable);
        int count = Math.Max(1, request.buyCount);
        if (count > c_MostAtOnce || pack.disCountType != c_Always && pack.boughtCount + count > pack.totalCount) throw new Refusal(Problem.NoMoreToday);
        Me.Spend(Account.Diamonds, count * pack.realPrice);
        Me.CountToday(Name(pack.clothGiftID), count);
        Me.Run(nameof(ClothGifts)).Add(Name(pack.clothGiftID), count);
        return new() { items = [Me.Grant(pack.items[0].itemID, count * pack.items[0].itemCountMin)] };
    }

    static string Name(int pack) => $"cloth {pack}";
    static DropItem[] Materials => [.. LocalResources.DropItemTable.Where(static item => item.Type == DropItemType.ClothMaterial)];

    ClothGiftStoreInfo Show(int material, int pack)
    {
        (int kind, int materials, int price, int full, int times) = s_Packs[pack];
        DropItem item = Materials[material];
        DropItem? pictured = LocalResources.DropItemTable.Find(gift => gift.Type == DropItemType.ClothGift && gift.TypeId == item.TypeId);
        int id = 1 + material * s_Packs.Length + pack;
        return new()
        {
            clothGiftID = id, dropItemID = pictured?.Id ?? item.Id, realPrice = price, price = full, disCountType = kind,
            boughtCount = kind == c_Daily ? Me.Today(Name(id)) : Me.Run(nameof(ClothGifts)).Count(Name(id)), totalCount = times,
            expiredTimeStamp = Calendar.Week.endDate, discountExpiredTimeStamp = ClientNeeds.Forever,
            items = [new RandomItemInfo { itemID = item.Id, itemCountMin = materials, itemCountMax = materials }], extraItems = [], showPriority = id,
            ClothTypeID = 10 * item.TypeId + 1,
        };
    }
}
