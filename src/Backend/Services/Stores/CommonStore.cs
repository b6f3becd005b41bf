/*
 * Runs several stores that differ by currency, each with a shelf worked out anew for every
 * request. Shelf picks the goods by store and season, while the pass store has the fixed list in
 * s_PassGoods. Buy looks the goods up on the same shelf that the client is shown, checks stock and
 * locks, takes the price and notes the purchase in the store's Run. The shelf subtracts what is
 * noted there from the stock. Prizes go to a run without a season in its name, which Records pages
 * through.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Stores that take what one earns by playing, such as lucky coins. Each season fills them anew.</summary>
sealed class CommonStore : Service
{
    const int c_PieceCount = 5, c_Page = 20, c_LuckyStore = 2, c_PassStore = 6, c_RealPrize = 622001;

    // What the client calls the currencies, and the items they are.
    static readonly Dictionary<int, (int Code, int Item, int Worth)> s_Currencies = new()
    {
        [1] = (12, 12, 2), [2] = (11, Account.LuckyCoin, 1), [3] = (13, 0, 3), [4] = (4050, 4035, 1), [5] = (34, 34, 4), [6] = (16, Account.PassCoins, 5),
    };

    /// <summary>The doors to these close with their event's week: those of the wishing trees, the wheel and the competition.</summary>
    static readonly int[] s_EventStores = [1, c_LuckyStore, 5];

    /// <summary>
    /// What isn't given is one piece, a stock of one, no pass and no level. The item's id serves as
    /// the goods' id and as the key of purchases, so an item may stand here only once.
    /// </summary>
    static readonly PassGoods[] s_PassGoods =
    [
        new(107024, 480), new(21006, 260), new(300111, 240, NeedsPass: true), new(22005, 180), new(1900131, 300, Level: 30), new(23009, 60),
        new(105064, 900, NeedsPass: true, Level: 50), new(20021, 240), new(410101, 300, Level: 15), new(450061, 200),
        new(Account.UniversalPieces, 50, Count: 5, Stock: 10), new(Account.Gold, 30, Count: 1000, Stock: 20),
    ];

    public HttpResponseCommonStore Goods(HttpRequestCommonStore request) => new() { items = Shelf(request.type) };

    public HttpResponseBuyCommonGoods Buy(HttpRequestBuyCommonGoods request)
    {
        // Price and stock come from a fresh shelf and not from the request. Goods that a new
        // season has replaced aren't found and are refused.
        CommonGoodsInfo goods = Array.Find(Shelf(request.type), one => one.id == request.id) ?? throw new Refusal("已经下架了");
        if (!goods.canBuy) throw new Refusal("已经换完了");
        // Only the pass store sets conditions; on other goods they are null and the pattern
        // doesn't match. Item 105064 asks for both the pass and level 50, and lacking either one
        // refuses it. Without a level, extraParams[1] is 0.
        if (goods.conditions is [var needsPass, _] && (needsPass != 0 && !Me.hasPass || Me.PassLevel < goods.extraParams[1]))
            throw new Refusal("还没有解锁");
        Me.CheckForSale(goods.tableID);
        int currency = s_Currencies[request.type].Item;
        // Item 0, which store 3 has, means that the price is taken from the gift score, which is a
        // field of the account and no item.
        if (currency != 0) Me.Spend(currency, goods.price);
        else if (Me.giftScore < goods.price) throw new Refusal(Problem.NotEnoughItems);
        else Me.giftScore -= goods.price;
        // One entry for each purchase, whatever number of pieces it brings; Shelf and PassShelf
        // count these entries.
        Run(request.type).Add($"{goods.id}");
        return new() { info = Me.Win(Me.Always(nameof(CommonStore)), [Luck.Item(goods.tableID, goods.count)])[0] };
    }

    /// <summary>
    /// Skip takes a negative start as 0, and a start past the end gives an empty page.
    /// </summary>
    public HttpResponseCommonStoreRecords Records(HttpRequestCommonStoreRecords request) => new()
    {
        records = [.. Me.Always(nameof(CommonStore)).prizes.Skip(request.startIndex).Take(c_Page).Select(static prize => new CommonStoreRecords
        {
            time = prize.time, id = prize.itemID, count = prize.itemCount,
        })],
    };

    CommonGoodsInfo[] Shelf(int type)
    {
        if (!s_Currencies.TryGetValue(type, out (int Code, int Item, int Worth) currency)) throw new Refusal(Problem.Unreadable);
        if (type == c_PassStore) return PassShelf(currency.Code);
        // Some sorts by a draw whose key holds the store and the season, so the choice is the same
        // at each call within a season and can differ between stores. It can return fewer than
        // asked when few items qualify.
        DropItem[] goods =
        [
            .. LocalResources.DropItemTable.Where(item => type == c_LuckyStore && item.Id == c_RealPrize),
            LocalResources.DropItemTable.Get(Account.UniversalPieces), .. Some(DropItemType.SkinPiece, 4), .. Some(DropItemType.HangWidget, 2),
            .. Some(DropItemType.Decoration, 2),
            .. Some(DropItemType.IconBox, 1), .. Some(DropItemType.BubbleBox, 1),
        ];
        // The stores of events close at whichever comes first, the end of the season or of the
        // week.
        int end = s_EventStores.Contains(type) ? Math.Min(Calendar.SeasonTime.endDate, World.Calendar.ThisWeek.endDate) : Calendar.SeasonTime.endDate;
        return Array.ConvertAll(goods, item =>
        {
            bool isPiece = item.Type is DropItemType.SkinPiece or DropItemType.UniversalDebris;
            // Stock is counted in purchases: ten purchases of five pieces make 50 pieces a season.
            // After three of them, 7 are left.
            int stock = isPiece ? 10 : 1, left = stock - Run(type).Count($"{item.Id}");
            // With a worth of 2 and a quality of 3, a lot of pieces costs 2 * 3 * 8 = 48 and any
            // other item 2 * 3 * 25 = 150.
            return new CommonGoodsInfo
            {
                id = item.Id, tableID = item.Id, count = isPiece ? c_PieceCount : 1, priceType = currency.Code,
                price = currency.Worth * item.Quality * (isPiece ? 8 : 25),
                stock = left, canBuy = left > 0, endStamp = end,
            };
        });

        // Frames that a level brings are not for sale.
        IEnumerable<DropItem> Some(DropItemType kind, int count) => LocalResources.DropItemTable
            .Where(item => item.Type == kind && item.Seconds < 0 && LocalResources.m_HeadBoxTable.Find(item.TypeId) is not { StartTimeStamp: 0 })
            .OrderBy(item => People.Trait((uint)item.Id, $"store {type} {Calendar.Season}", int.MaxValue)).Take(count);
    }

    /// <summary>
    /// Sends each item's locks along with it, where 0 means no lock. The shelf shows locked goods
    /// as buyable while stock is left; Buy is what enforces the locks. Goods without a lock have -1
    /// for their end.
    /// </summary>
    CommonGoodsInfo[] PassShelf(int priceType) => [.. s_PassGoods.Select(goods =>
    {
        int left = goods.Stock - Run(c_PassStore).Count($"{goods.Item}");
        return new CommonGoodsInfo
        {
            id = goods.Item, tableID = goods.Item, count = goods.Count, priceType = priceType, price = goods.Price, stock = left,
            // Who unlocked them has until the next season, which begins with a new pass.
            canBuy = left > 0, endStamp = goods.NeedsPass || goods.Level > 0 ? Calendar.SeasonTime.endDate : -1,
            conditions = [goods.NeedsPass ? (int)PTokenStoreLockCondiction.PTokenBuy : 0, goods.Level > 0 ? (int)PTokenStoreLockCondiction.PTokenLevel : 0],
            extraParams = [0, goods.Level],
        };
    })];

    /// <summary>
    /// The season is part of the name, so a new season starts with an empty run and full stocks,
    /// and nothing has to be reset.
    /// </summary>
    EventRun Run(int type) => Me.Always($"{nameof(CommonStore)} {type} {Calendar.Season}");

    /// <summary>Goods of the season pass's store; some need the pass, or a level of it.</summary>
    sealed record PassGoods(int Item, int Price, int Count = 1, int Stock = 1, bool NeedsPass = false, int Level = 0);
}
