/*
 * Offers and sells packs of cloth materials. Packs builds the offer anew for each request, and Buy
 * looks its pack up there, so prices and limits come from the same source as the list. Purchases
 * are counted under the pack's Name: by day for daily packs, otherwise in the run that Counts
 * picks. The IDs therefore tie a pack to its past purchases.
 */
using Game;
using GameMessages;
using Limit = Game.ClothPack.Limit;

namespace Backend;

/// <summary>Packs with the materials that summon clothes: some for any cloth, one of them for nothing each day, and some for each type.</summary>
sealed class ClothGifts : Service
{
    const int c_Thread = 4221, c_Button = 4222, c_Gem = 4223, c_Free = 1, c_MostAtOnce = 50;

    /// <summary>From Monday on, for packs that are limited while they are cheap.</summary>
    const int c_CheapDays = 3;

    /// <summary>In a hundred, for each extra of a pack; the store's table of odds says the same.</summary>
    const int c_ExtraChance = 30;

    /// <summary>
    /// Reads the same daily counter that Buy raises for the free pack.
    /// </summary>
    public static bool HasFree(Account player) => player.Today(Name(c_Free)) == 0;

    public HttpResponseClothGiftStoreInfo List(HttpRequestClothGiftStoreInfo request) => new() { infos = [.. Packs()] };

    public HttpResponseBuyClothGiftInfo Buy(HttpRequestBuyClothGiftInfo request)
    {
        ClothGiftStoreInfo info = Packs().FirstOrDefault(pack => pack.clothGiftID == request.clothGiftID) ?? throw new Refusal(Problem.Unreadable);
        ClothPack pack = new(info);
        int count = request.buyCount;
        if (count is < 1 or > c_MostAtOnce) throw new Refusal(Problem.Unreadable);
        if (pack.SoldOut || count > pack.Counts[^1]) throw new Refusal(Problem.NoMoreToday);
        // Paid before anything is counted or granted, so a refused payment uses up no purchase.
        Me.Spend(Account.Diamonds, count * pack.Price);
        if (pack.Kind == Limit.Daily) Me.CountToday(Name(info.clothGiftID), count);
        else Counts(pack.Kind).Add(Name(info.clothGiftID), count);
        // Each pack bought brings its sure item and rolls for each extra separately. The query is
        // lazy, so going through it twice would roll twice.
        IEnumerable<RandomItemInfo> drawn = Enumerable.Range(0, count)
            .SelectMany(_ => info.items.Concat(info.extraItems.Where(static _ => Luck.In100(c_ExtraChance))));
        // Equal items are merged into one stack: three packs with 2 to 4 buttons each give 6 to
        // 12. The 1 is added because Next excludes its upper bound.
        return new()
        {
            items = Me.Grant(drawn.GroupBy(static item => item.itemID)
                .Select(static same => Luck.Item(same.Key, same.Sum(static item => Chance.Source.Next(item.itemCountMin, item.itemCountMax + 1))))),
        };
    }

    static string Name(int pack) => $"cloth {pack}";
    static RandomItemInfo Some(int item, int least, int most) => new() { itemID = item, itemCountMin = least, itemCountMax = most };

    /// <summary>
    /// Limit.Ever has a run of its own; weekly, cheap and unlimited packs share the other.
    /// </summary>
    EventRun Counts(Limit kind) => kind == Limit.Ever ? Me.Always($"{nameof(ClothGifts)} ever") : Me.Run(nameof(ClothGifts));

    IEnumerable<ClothGiftStoreInfo> Packs()
    {
        List<ClothGiftStoreInfo> packs = [];
        // Three days from the week's start, so the cheap price ends as Thursday begins.
        int cheapUntil = Calendar.Week.beginDate + c_CheapDays * UtcTimeStamp.DAYSECOND;
        Add(c_Free, 4231, null, Limit.Daily, 1, 0, 20, Some(c_Thread, 2, 4), Some(c_Button, 1, 1));
        Add(2, 4232, null, Limit.Weekly, 5, 60, 80, Some(c_Button, 2, 4), Some(c_Thread, 8, 12));
        Add(3, 4233, null, Limit.None, 0, 120, 120, Some(c_Gem, 1, 1), Some(c_Button, 1, 3), Some(c_Thread, 3, 6));
        foreach (ClothStoreTypeFilterInfo type in LocalResources.ClothStoreTypeFilterTable.Where(static type =>
            type.Id >= ClothManager.START_TYPE_ID).Reverse())
        {
            int material = ItemOf(type, DropItemType.ClothMaterial), gift = ItemOf(type, DropItemType.ClothGift);
            // IDs are the type times ten plus 1 or 2, so type 7 has packs 71 and 72. The pack of a
            // new type is added first and so ranks ahead of the cheap one.
            if (type.isNew == 1) Add(type.Id * 10 + 2, gift, type, Limit.Ever, 2, 120, 240, Some(material, 25, 30), Some(c_Gem, 1, 1));
            Add(type.Id * 10 + 1, gift, type, Limit.WhileCheap, 5, 64, 80, Some(material, 8, 12), Some(c_Thread, 2, 4), Some(c_Button, 1, 1));
        }
        return packs;

        // The priority is the list's length before the pack joins it, so the order of the calls to
        // Add is the order of display, from 0 on.
        void Add(int id, int item, ClothStoreTypeFilterInfo? type, Limit kind, int times, int price, int full, RandomItemInfo sure,
            params RandomItemInfo[] extras) =>
            packs.Add(new()
            {
                clothGiftID = id, dropItemID = item, realPrice = price, price = full, disCountType = (int)kind, totalCount = times,
                boughtCount = kind == Limit.Daily ? Me.Today(Name(id)) : Counts(kind).Count(Name(id)), isNew = type?.isNew == 1,
                expiredTimeStamp = kind == Limit.Weekly ? Calendar.Week.endDate : 0,
                discountExpiredTimeStamp = kind == Limit.WhileCheap ? cheapUntil : ClientNeeds.Forever,
                items = [sure], extraItems = extras,
                showPriority = packs.Count, ClothTypeID = type == null ? 0 : ClothManager.TypeIDToClothID(type.Id, 1),
            });
    }

    /// <summary>
    /// First throws if nothing matches, so each listed type needs both a material and a gift among
    /// the items.
    /// </summary>
    static int ItemOf(ClothStoreTypeFilterInfo type, DropItemType kind) =>
        LocalResources.DropItemTable.First(item => item.Type == kind && item.TypeId == type.Id).Id;
}
