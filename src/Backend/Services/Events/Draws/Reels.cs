/*
 * Plays one event's reels for the current player, with the event's name as the key to its state.
 * The run under that name holds the points, the luck and the turns that were given, while daily
 * counters track the free turn and the first paid one. The public Turn settles the price and the
 * points, then calls the private Turn for each result. Store and Buy exchange points for skins,
 * and UseUp spends what is left over.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Three reels whose combinations win something. Luck is the pity counter for a great one. Each turn also brings a point for a store.</summary>
sealed class Reels(World world, string name, IdBasedList<SkinResaleDiamondDrawActivityTableInfo> table, bool isFirstFamily)
{
    public const int Price = 30, TenPrice = 270, LuckyAt = 50;
    const int c_FreeADay = 1, c_TenTurns = 2, c_Page = 20, c_SkinPoints = 150;
    const string c_Points = "points", c_Luck = "luck", c_Given = "given turns", c_Paid = " paid";

    Account Me => world.Me;
    EventRun Run => Me.Run(name);

    /// <summary>
    /// Adds the day's unused free turn to those given: none used today and two given make 3.
    /// </summary>
    public int Free => Math.Max(0, c_FreeADay - Me.Today(name)) + Run.Count(c_Given);
    public bool IsFirstPaid => Me.Today(name + c_Paid) == 0;
    public int Points => Run.Count(c_Points);
    public int Gathered => Run.Count(c_Luck);

    public void GiveTurns(int count) => Run.Add(c_Given, count);

    /// <summary>With <paramref name="halfPrice"/> the day's first single turn that is paid costs half.</summary>
    public HttpResponseSkinResaleDiamondDraw Turn(int drawType, bool halfPrice = false)
    {
        int count = drawType == c_TenTurns ? 10 : 1;
        if (count == 1 && Me.Today(name) < c_FreeADay) Me.CountToday(name);
        else if (count == 1 && Free > 0) Run.Add(c_Given, -1);
        else if (count == 1)
        {
            // IsFirstPaid has to be read before the turn is counted below, or the half price would
            // never apply.
            Me.Spend(Account.Diamonds, halfPrice && IsFirstPaid ? Price / 2 : Price);
            Me.CountToday(name + c_Paid);
        }
        else Me.Spend(Account.Diamonds, TenPrice);
        Run.Add(c_Points, count);
        return new() { awards = [.. Enumerable.Range(0, count).Select(_ => Turn())] };
    }

    public HttpResponseSkinResalePointStore Store(int[] skins) => new()
    {
        items = [.. Luck.ForGood(DropItemType.Skin, skins).Select((skin, i) => new SkinResalePointStoreItemInfo
        {
            id = skin.itemID, item = skin, cost = c_SkinPoints, state = Me.Owns(skin.itemID) ? 1 : 0, priority = i,
        })],
    };

    public HttpResponseSkinResalePointStoreBuy Buy(int[] skins, int id)
    {
        SkinResalePointStoreItemInfo goods = Array.Find(Store(skins).items, one => one.id == id) ?? throw new Refusal(Problem.Unreadable);
        if (goods.state != 0) throw new Refusal("你已经拥有它了");
        if (Points < goods.cost) throw new Refusal("积分不够了");
        // The cost is taken only after the checks on ownership and balance, so the points do not
        // fall below 0.
        Run.Add(c_Points, -goods.cost);
        return new() { items = [Me.Grant(id)] };
    }

    /// <summary>Takes the turns that were given and the skins that the points are enough for, as both end with the event.</summary>
    public void UseUp(int[] skins)
    {
        for (; Run.Count(c_Given) > 0; Run.Add(c_Given, -1))
        {
            // The private Turn brings no points, so they are added here as the public one does.
            Run.Add(c_Points);
            Turn();
        }
        // Points is read again for each skin: 320 points buy the first two that are missing and
        // leave 20.
        foreach (SkinResalePointStoreItemInfo goods in Store(skins).items)
            if (goods.state == 0 && Points >= goods.cost) Buy(skins, goods.id);
    }

    public HttpResponseSkinResalePublicAwards Winners() =>
        new() { awards = Records(Luck.Winners(world, name, [.. Lots]).Concat(Me.Wins(Run).Take(c_Page))) };

    public HttpResponseSkinResaleMyAwards Mine(int start) => new() { awards = Records(Me.Wins(Run).Skip(start).Take(c_Page)) };

    /// <summary>Each combination as often as it comes by the odds of its kind.</summary>
    IEnumerable<ItemInfo> Lots => LocalResources.GetDrawOdds(nameof(Reels)).SelectMany(odds =>
    {
        var kind = table.FindAll(row => row.GreatLucky == odds.Prize);
        // Multiplying by the size of the other kind makes up for unequal numbers of rows. With 2
        // great rows and 6 others at weights 1 and 9, each great row comes 6 times and each other
        // 18 times: 12 to 108, which is 1 to 9.
        return kind.SelectMany(row => Enumerable.Repeat(Luck.Item(row.Id), odds.Weight * (table.Count - kind.Count)));
    });

    /// <summary>What the client shows of a win is the combination.</summary>
    static SkinResaleAwardInfo[] Records(IEnumerable<WheelRewardInfo> wins) =>
        [.. wins.Select(static win => new SkinResaleAwardInfo { roleID = win.roleID, roleName = win.roleName, drawID = win.itemID, time = win.time })];

    SkinResaleDiamondDrawAwardInfo Turn()
    {
        Run.Add(c_Luck);
        // This turn is already counted, so the fiftieth without a great one is certain. A great
        // one resets the counter, whether it came by luck or by pity.
        bool isLucky = Gathered >= LuckyAt || Luck.Draw(nameof(Reels)).Prize == 1;
        if (isLucky) Run.counts[c_Luck] = 0;
        // Reads as (GreatLucky == 1) == isLucky, so it keeps the great rows or all the others.
        SkinResaleDiamondDrawActivityTableInfo[] rows = [.. table.Where(row => row.GreatLucky == 1 == isLucky)];
        SkinResaleDiamondDrawActivityTableInfo row = Luck.Pick(Me.MissingOf(rows, row => Awards(row)[0].itemID));
        // Stores the id of the combination, not of the item won, because Records passes it on as
        // drawID.
        Run.Remember(row.Id, 1);
        return new() { awardID = row.Id, item = Me.Grant(Awards(row)) };
    }

    ItemInfo[] Awards(SkinResaleDiamondDrawActivityTableInfo row) => isFirstFamily ? row.Awards1 : row.Awards2;
}
