using Game;
using GameMessages;

namespace Backend;

/// <summary>A shelf of surprises. It changes three times a day, or for diamonds.</summary>
sealed class RandomStore : Service
{
    const int c_RefreshesADay = 10, c_RefreshPrice = 10;

    // Times of day in UTC+8.
    static readonly int[] s_Hours = [0, 12, 18];

    public HttpResponseRandomStore Shelf(HttpRequestRandomStore request)
    {
        int now = UtcTimeStamp.LocalNow();
        // One that was filled while the clock was ahead would stand for days.
        if (Me.shelf.items.Length == 0 || Me.shelf.nextRefreshTime <= now || Me.shelf.nextRefreshTime > UtcTimeStamp.GetDayEnd(now)) Fill();
        return Me.shelf;
    }

    public HttpResponseRandomStore Refresh(HttpRequestRefreshRandomStore request)
    {
        if (Me.Today(nameof(RandomStore)) >= c_RefreshesADay) throw new Refusal("刷新次数用完了");
        Me.Spend(Account.Diamonds, Price);
        Me.CountToday(nameof(RandomStore));
        Fill();
        return Me.shelf;
    }

    public HttpResponseBuyRandomGoods Buy(HttpRequestBuyRandomGoods request)
    {
        RandomGoodsInfo? goods = Array.Find(Me.shelf.items, one => one.pos == request.pos && one.id == request.id);
        // What the player saw has been cleared away meanwhile.
        if (goods == null || Me.shelf.refreshTime != request.refreshTime) throw new Refusal("货架已经换过了，再看看新的吧");
        if (goods.sold) throw new Refusal("这件已经买过了");
        // Its skin may have evolved to a look since the shelf was filled.
        if (!Me.Owns(goods.id)) Me.CheckForSale(goods.id);
        if (goods.priceType != PriceType.Advert) Me.Spend(goods.priceType, goods.realPrice);
        goods.sold = true;
        DropItem item = LocalResources.DropItemTable.Get(goods.id);
        // An ornament that the player has got since the shelf was filled is bought back.
        if (item.Type == DropItemType.Decoration && Me.Owns(item.Id))
            return new() { id = goods.id, item = Me.Grant(Account.Gold, Math.Max(1, LocalResources.DecorationTable.Get(item.TypeId).Sell)) };
        return new() { id = goods.id, item = Me.Grant(goods.id, goods.count) };
    }

    // The first refresh of a day is free.
    int Price => Me.Today(nameof(RandomStore)) == 0 ? 0 : c_RefreshPrice;

    void Fill()
    {
        int now = UtcTimeStamp.LocalNow(), midnight = Calendar.Midnight;
        int[] times = [.. s_Hours.Append(24).Select(hour => midnight + hour * UtcTimeStamp.HOURSECOND)];
        DropItem[] pieces = Pick(DropItemType.SkinPiece, 3), pendants = Pick(DropItemType.HangWidget, 2), ornaments = Pick(DropItemType.Decoration, 2);
        RandomGoodsInfo[] goods =
        [
            Goods(LocalResources.DropItemTable.Get(Account.UniversalPieces), Chance.Source.Next(1, 4), Account.Diamonds, 6),
            .. pieces.Select(static (piece, i) => Goods(piece, Chance.Source.Next(2, 6), i == 0 ? Account.Diamonds : Account.Gold, i == 0 ? 5 : 120)),
            .. pendants.Select(static pendant => Pendant(pendant, LocalResources.HangWidgetTable.Get(pendant.TypeId))),
            .. ornaments.Select(static ornament => Ornament(ornament, LocalResources.DecorationTable.Get(ornament.TypeId))),
        ];
        if (World.AdType != AdType.None) (goods[0].priceType, goods[0].realPrice) = (PriceType.Advert, goods[0].price);
        for (int i = 0; i < goods.Length; i++) goods[i].pos = i;
        Me.shelf = new()
        {
            // Two shelves of one second would be the same for the client.
            refreshTime = Math.Max(now, Me.shelf.refreshTime + 1), nextRefreshTime = Array.Find(times, time => time > now),
            leftRefreshTimes = c_RefreshesADay - Me.Today(nameof(RandomStore)), nextRefreshCost = Price,
            refrshTimePoints = Array.ConvertAll(s_Hours, static hour => $"{hour:00}:00"), items = goods,
        };
    }

    /// <summary>A little below the wardrobe's price.</summary>
    static int Cheaper(int price) => price * 9 / 10;

    /// <summary>One that the wardrobe doesn't sell costs what renewing it would.</summary>
    static RandomGoodsInfo Pendant(DropItem item, HangWidgetInfo row) => row.Price > 0 && row.Price_Type > 0
        ? Goods(item, 1, row.Price_Type, Cheaper(row.Price))
        : Goods(item, 1, Account.Diamonds, Cheaper(LocalResources.m_HangWidgetStoreTable.Get(item.Id).costDiamond));

    /// <summary>One that the wardrobe doesn't sell goes by its quality.</summary>
    static RandomGoodsInfo Ornament(DropItem item, DecorationInfo row) =>
        row.Price > 0 && row.Price_Type > 0 ? Goods(item, 1, row.Price_Type, Cheaper(row.Price)) : Goods(item, 1, Account.Diamonds, 70 * item.Quality);

    static RandomGoodsInfo Goods(DropItem item, int count, int currency, int price)
    {
        int full = count * Math.Max(1, price);
        return new()
        {
            id = item.Id, type = (int)item.Type, count = count, priceType = currency, price = full,
            realPrice = Chance.Source.Next(4) == 0 ? Math.Max(1, full * 8 / 10) : full,
        };
    }

    bool IsEvolved(int skinID) => Array.Find(Me.info.skinsOwned, skin => skin.skinID == skinID) is { expiredTimeStamp: < 0 } owned
        && !LocalResources.m_SkinEvolutionTable.Exists(band => band.SkinId == skinID && band.MaxLevel > owned.level);

    // A pendant's offer is the one for a week. Pieces of a skin that can't evolve further come only when there are no others.
    DropItem[] Pick(DropItemType type, int count) =>
        [.. LocalResources.DropItemTable.Where(item => item.Type == type && (type != DropItemType.HangWidget || item.Id % 10 == 3))
            .Where(item => !Me.Owns(item.Id) && !Me.CanActivate(item.Id))
            .OrderBy(item => type == DropItemType.SkinPiece && IsEvolved(item.TypeId)).ThenBy(static _ => Chance.Source.Next()).Take(count)];
}
