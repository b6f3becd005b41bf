/*
 * Sells single goods, random pieces, parts of suits and whole suits from fixed tables. Buy sends
 * each kind to its own method, and each of these makes its checks before it spends and grants only
 * after that. BuyGoods also notes what was bought for ever, this season and today, and Count and
 * SoldToAll read the limits' use from these notes. What all players bought is a number worked out
 * from the clock plus the player's own purchases. Items reports both to the client.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>The store's fixed shelves: single goods, some of them limited, and whole suits for a skin.</summary>
sealed class DirectStore : Service
{
    const int c_Single = 0, c_SuitPiece = 1, c_Suit = 2, c_RandomPiece = 3;
    const int c_ForEver = 1, c_ADay = 2, c_MostAtOnce = 100;

    /// <summary>What the player has bought this season.</summary>
    EventRun Season => Me.Always($"{nameof(DirectStore)} {Calendar.Season}");

    /// <summary>What the player bought of each of the goods that are limited.</summary>
    public HttpResponsePieceStoreInfo Bought(HttpRequestPieceStoreInfo request) => Items(static goods => goods.LimitType > 0);

    /// <summary>What all players bought: more and more as the day goes on, or for a stock that isn't the day's, the season.</summary>
    public HttpResponsePieceStoreInfo Sold(HttpRequestGlobalPieceStoreInfo request) => Items(static goods => goods.GlobalLimitType > 0);

    /// <summary>
    /// The answer depends on what the player owns at the moment, as BuySuit will reckon it again.
    /// </summary>
    public HttpResponseSuitPrice SuitPrice(HttpRequestSuitPrice request) => new() { price = Price(Suit(request.suitId)) };

    public HttpResponseBuyDirecItem Buy(HttpRequestBuyDirecItem request) => new()
    {
        items = request.type switch
        {
            c_Single or c_RandomPiece => BuyGoods(request.id, request.count),
            c_SuitPiece => BuyPiece(request.id),
            c_Suit => BuySuit(Suit(request.id)),
            _ => throw new Refusal(Problem.Unreadable),
        },
    };

    static DirectSuitStoreInfo Suit(int id) => LocalResources.DirectSuitStoreTable.Find(id) ?? throw new Refusal(Problem.Unreadable);

    /// <summary>
    /// A suit may lack a part; its item is then 0 and it is left out, so that nobody pays for it or
    /// is granted it.
    /// </summary>
    static (int Item, int Price)[] Pieces(DirectSuitStoreInfo suit) =>
        Array.FindAll([(suit.Body, suit.BodyPrice), (suit.Decoration, suit.DecorationPrice), (suit.Wings, suit.WingsPrice)], static piece => piece.Item1 > 0);

    ItemInfo[] BuyGoods(int itemID, int count)
    {
        DirectStoreInfo goods = LocalResources.DirectStoreTable.Find(row => row.DropItemID == itemID) ?? throw new Refusal(Problem.Unreadable);
        // Bounds the count before any limit or price is reckoned with it; a count below 1 would
        // pass the limits and turn the price around.
        if (count is < 1 or > c_MostAtOnce) throw new Refusal(Problem.Unreadable);
        Me.CheckForSale(itemID);
        // All or nothing: with a limit of 5 and 3 bought, asking for 3 more is refused and not cut
        // to 2.
        if (goods.LimitType > 0 && Count(goods) + count > goods.Limit) throw new Refusal("已经买到上限了");
        if (goods.GlobalLimitType > 0 && SoldToAll(goods) + count > goods.GlobalLimit) throw new Refusal("来晚一步，已经卖完了");
        // A product too large for an int throws here instead of wrapping round to a wrong price,
        // and nothing has been noted or granted by then.
        Me.Spend(goods.PriceType == 0 ? Account.Gold : Account.Diamonds, checked(count * goods.Price));
        // The three notes serve different readers: this one a limit for ever, the season's and
        // today's the limits by period. They are written for unlimited goods too.
        Me.Always(nameof(DirectStore)).Add($"{itemID}", count);
        Season.Add($"{itemID}", count);
        Me.CountToday($"{nameof(DirectStore)} {itemID}", count);
        DropItem sold = LocalResources.DropItemTable.Get(itemID);
        // A bag is opened at once, and each of its drops is multiplied by the count.
        if (sold.Type == DropItemType.CombinationBag)
            return Array.ConvertAll(LocalResources.CombinationBagTable.Get(sold.TypeId).Drops, drop => Me.Grant(drop.itemID, drop.itemCount * count));
        if (sold.Type != DropItemType.RandPiece) return [Me.Grant(itemID, count)];
        DropItem[] pieces = [.. LocalResources.DropItemTable.Where(item => item.Type == DropItemType.SkinPiece
            && LocalResources.SkinTable.Find(item.TypeId)?.ResidenceID == goods.Residence)];
        // Pieces of skins the player lacks go first; only when all of these skins are owned does
        // the draw take in every piece.
        if (Array.FindAll(pieces, piece => !Me.OwnsSkin(piece.TypeId)) is { Length: > 0 } missing) pieces = missing;
        // One draw for each piece bought, so the same piece can come up more than once.
        return [.. Enumerable.Range(0, count).Select(_ => Me.Grant(Luck.Pick(pieces).Id))];
    }

    ItemInfo[] BuyPiece(int itemID)
    {
        (DirectSuitStoreInfo suit, int price) = LocalResources.DirectSuitStoreTable.SelectMany(static suit => Pieces(suit).Select(piece => (suit, piece)))
            .Where(one => one.piece.Item == itemID).Select(static one => (one.suit, one.piece.Price)).FirstOrDefault();
        // When no suit has the item, FirstOrDefault gives an empty tuple, whose suit is null. An
        // item that is in several suits costs what the first one found asks.
        if (suit == null) throw new Refusal(Problem.Unreadable);
        Me.CheckForSale(itemID);
        Me.Spend(Account.Diamonds, price);
        return [Me.Grant(itemID)];
    }

    ItemInfo[] BuySuit(DirectSuitStoreInfo suit)
    {
        (int Item, int Price)[] missing = [.. Pieces(suit).Where(piece => !Me.Owns(piece.Item))];
        if (missing.Length == 0) throw new Refusal("你已经拥有它了");
        // All missing parts are checked before the payment, so that none is turned down after the
        // player has paid.
        foreach ((int piece, _) in missing) Me.CheckForSale(piece);
        // Price counts only parts not yet owned, so it has to be asked before the parts are
        // granted below.
        Me.Spend(Account.Diamonds, Price(suit));
        return Array.ConvertAll(missing, piece => Me.Grant(piece.Item));
    }

    /// <summary>The suit's own price is for all of it; who has a part already pays for the others.</summary>
    int Price(DirectSuitStoreInfo suit) => Math.Min(suit.SuitPrice, Pieces(suit).Where(piece => !Me.Owns(piece.Item)).Sum(static piece => piece.Price));

    /// <summary>
    /// The field limit carries how many the player has bought, not how many are allowed;
    /// globalLimit likewise carries what is sold.
    /// </summary>
    HttpResponsePieceStoreInfo Items(Func<DirectStoreInfo, bool> isLimited) => new()
    {
        datas = [.. LocalResources.DirectStoreTable.Where(isLimited).Select(goods => new PieceStoreItem
        {
            id = goods.DropItemID, limit = Count(goods), globalLimit = SoldToAll(goods),
        })],
    };

    /// <summary>
    /// Goods with any other kind of limit count as 0 bought, unlimited ones among them.
    /// </summary>
    int Count(DirectStoreInfo goods) => goods.LimitType switch
    {
        c_ForEver => Me.Always(nameof(DirectStore)).Count($"{goods.DropItemID}"),
        c_ADay => Me.Today($"{nameof(DirectStore)} {goods.DropItemID}"),
        _ => 0,
    };

    int SoldToAll(DirectStoreInfo goods)
    {
        if (goods.GlobalLimitType == 0) return 0;
        // Any other kind of shared limit runs over the season, with the season's own begin and
        // length.
        bool daily = goods.GlobalLimitType == c_ADay;
        (int begin, int length) = daily ? (Calendar.Midnight, UtcTimeStamp.DAYSECOND)
            : (Calendar.SeasonTime.beginDate, Calendar.SeasonTime.endDate - Calendar.SeasonTime.beginDate);
        int mine = daily ? Me.Today($"{nameof(DirectStore)} {goods.DropItemID}") : Season.Count($"{goods.DropItemID}");
        // Eight tenths of the stock go evenly over the period: of 1000, half a day in, 400 are
        // gone, plus the player's own. The clock alone thus stops at 800, and the player's
        // purchases make up the rest. Reckoned in long, since stock times seconds soon exceeds an
        // int, and divided last so that little is lost to rounding.
        return Math.Min(goods.GlobalLimit, mine + (int)((long)goods.GlobalLimit * (UtcTimeStamp.LocalNow() - begin) * 8 / 10 / length));
    }
}
