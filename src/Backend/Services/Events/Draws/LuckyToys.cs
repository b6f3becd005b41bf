/*
 * Runs the machines of LuckyToyTable, whose draws are paid with tickets, diamonds or coins, or are
 * free. Play settles the price, then has Draw pick a row of the odds and turn it into an item, and
 * passes the items to Me.Win. Each machine's run holds its greeting, its pity counter and the time
 * of its last free draw, while the day's free draws and the total of capsules are counted apart.
 * Info and States read the same state, and BuyTickets sells pieces with tickets in place of
 * immediate draws.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>
/// The capsule machines (gacha): one for skins, which also takes coins, and one for pendants. Each greets a player with ten tickets.
/// Pity: the tenth draw brings a look for good that the player lacks, and so does every fiftieth after it.
/// </summary>
sealed class LuckyToys : Service
{
    /// <summary>How the week's capsules are counted, for other events too.</summary>
    public const string Capsules = "capsules";
    public const int PendantTicket = 9, TenPrice = 270;

    const int c_Skins = LuckyToyThemes.Skins, c_Ten = LuckyToyThemes.Ten, c_BuyTen = 2, c_HasFreeDraw = 1, c_HasTickets = 2;
    const int c_Price = 30, c_CoinPrice = 400, c_Certain = 50, c_FreeADay = 3, c_FreeSeconds = 30 * UtcTimeStamp.MINUTESECOND;
    const string c_Last = "last free", c_Draws = "draws", c_Free = "free capsules", c_Greeted = "greeted";

    /// <summary>The column Prize of the odds.</summary>
    enum Kind { Item, Skin, Pieces, Decoration, Pendant, PendantForAWeek }

    /// <summary>
    /// A free draw takes precedence over tickets, so at most one state is reported; tickets of
    /// either machine will do for the second.
    /// </summary>
    public override IEnumerable<ModuleState> States() => HasFreeDraw ? [new(ModuleType.POINT_LUCKY_TOY, c_HasFreeDraw)]
        : Me.Amount(Account.CapsuleTicket) + Me.Amount(PendantTicket) > 0 ? [new(ModuleType.POINT_LUCKY_TOY, c_HasTickets)] : [];

    public override void AddSampleData()
    {
        // With 33 draws counted, UntilCertain gives 50 - (33 + 40) % 50 = 27, so the sixtieth draw
        // is the certain one.
        foreach (LuckyToyTheme toy in LocalResources.LuckyToyTable) (Run(toy).counts[c_Greeted], Run(toy).counts[c_Draws]) = (1, 33);
        Me.storage[LocalResources.GuideTable.Get(LuckyToyGuide.m_GuideID).FlagName] = "1";
    }

    public HttpResponseLuckyToyInfo Info(HttpRequestLuckyToyInfo request) => new()
    {
        infos = [.. LocalResources.LuckyToyTable.Select(toy => new LuckyToyInfo
        {
            id = toy.Id, singlePrice = c_Price, multiplePrice = TenPrice, coinPrice = c_CoinPrice, coinTenPrice = c_Ten * c_CoinPrice,
            ticketCount = Me.Amount(Ticket(toy)), buyMore = UntilCertain(toy), rewardTypeID = Run(toy).Count(c_Greeted) == 0 ? toy.Id : 0,
            coinFreeTime = NextFree, coinFreeReaminCount = toy.Id == c_Skins ? FreeLeft : 0, coinFreeAllCount = toy.Id == c_Skins ? c_FreeADay : 0,
            discountTimes = Discounts(toy), discountPrice = Discounts(toy) > 0 ? PendantFarewell.DiscountPrice : 0,
        })],
    };

    public HttpResponseCommonRewardReceive Greet(HttpRequestCommonRewardReceive request)
    {
        LuckyToyTheme toy = Find(request.rewardTypeID);
        // Info offers the greeting only while this count is 0, so the mark must be set along with
        // the grant.
        Run(toy).Once(c_Greeted);
        return new() { items = [Me.Grant(Ticket(toy), c_Ten)] };
    }

    /// <summary>Diamonds buy pieces that fit every skin, and the draws come with them.</summary>
    public HttpResponsePlayLuckyToy Play(HttpRequestPlayLuckyToy request)
    {
        LuckyToyTheme toy = Find(request.luckyToyID);
        DrawType type = (DrawType)request.drawType;
        // An unknown type counts as one draw here and is refused by the switch below.
        int count = type is DrawType.TenFree or DrawType.Multiple or DrawType.CoinTen ? c_Ten : 1;
        LuckToyItemInfo[] awards = [];
        // Payment comes before anything is counted or drawn. Coin draws on a machine other than
        // the one for skins, and a free one that is not due, fail their conditions and end in the
        // default refusal.
        switch (type)
        {
            case DrawType.Free or DrawType.TenFree: Me.Spend(Ticket(toy), count); break;
            case DrawType.Single or DrawType.Multiple: awards = [Show(BuyPieces(toy, count))]; break;
            case DrawType.CoinSingle or DrawType.CoinTen when toy.Id == c_Skins: Me.Spend(Account.Gold, count * c_CoinPrice); break;
            case DrawType.CoinFree when toy.Id == c_Skins && HasFreeDraw:
                // Starts the wait for the next free draw; the line after it uses up one of the
                // day's three.
                Run(toy).counts[c_Last] = UtcTimeStamp.LocalNow();
                Me.CountToday(c_Free);
                break;
            default: throw new Refusal(Problem.NotYetClaimable);
        }
        // Both machines add to this one count, whatever the draws were paid with.
        Me.Run(nameof(LuckyToys)).Add(Capsules, count);
        // Select is deferred, so the draws and their pity counts happen only as the sequence is
        // enumerated, and enumerating it twice would draw twice. Every DrawType from CoinFree
        // upward counts as a coin draw, so the order of that enum matters.
        IEnumerable<ItemInfo> drawn = Enumerable.Range(0, count).Select(_ => Draw(toy, isForCoins: type >= DrawType.CoinFree, request.isActivity == 1));
        return new() { drawType = type, awards = awards, items = Array.ConvertAll(Me.Win(Run(toy), drawn), Show) };
    }

    public HttpResponseBuyUniversalDebris BuyTickets(HttpRequestBuyUniversalDebris request)
    {
        LuckyToyTheme toy = Find(request.luckyToyID);
        int count = request.drawType == c_BuyTen ? c_Ten : 1;
        // The pieces are evaluated first, so the diamonds are spent before the tickets are
        // granted.
        return new() { debris = [BuyPieces(toy, count)], tickets = [Me.Grant(Ticket(toy), count)] };
    }

    public HttpResponseLuckyToyNotices Winners(HttpRequestLuckyToyNotice request)
    {
        LuckyToyTheme toy = Find(request.luckyToyID);
        ItemInfo[] looks = toy.Id != c_Skins ? Luck.ForGood(DropItemType.HangWidget, toy.HangWidgetArray)
            : [.. Luck.ForGood(DropItemType.Skin, toy.SkinArray), .. Luck.ForGood(DropItemType.Decoration, toy.DecorationArray)];
        return new()
        {
            datas = [.. Luck.Winners(World, $"toy {toy.Id}", looks).Select(static win => new LuckyToyNoticeItem
            {
                roleID = win.roleID, roleName = win.roleName, itemID = win.itemID, itemCount = win.itemCount, time = win.time, isSuperReward = true,
                type = People.Trait(win.roleID, "ten draws", 2),
            })],
        };
    }

    /// <summary>One that was drawn while the clock was ahead holds up none.</summary>
    int NextFree => c_FreeSeconds + (Run(Find(c_Skins)).Count(c_Last) is var last && last <= UtcTimeStamp.LocalNow() ? last : 0);
    int FreeLeft => c_FreeADay - Me.Today(c_Free);
    /// <summary>
    /// Both limits must allow it: after a free draw at 12:00 the next is due at 12:30, but after
    /// the third of a day only on another day.
    /// </summary>
    bool HasFreeDraw => FreeLeft > 0 && UtcTimeStamp.LocalNow() >= NextFree;

    EventRun Run(LuckyToyTheme toy) => Me.Always($"{nameof(LuckyToys)} {toy.Id}");
    /// <summary>
    /// Ranges from 50 down to 1, where 1 means that the coming draw is certain. The offset of 40
    /// puts the first certain draw at the tenth: 0 draws give 10, 9 give 1, 10 give 50 and 59 give
    /// 1 again.
    /// </summary>
    int UntilCertain(LuckyToyTheme toy) => c_Certain - (Run(toy).Count(c_Draws) + c_Certain - c_Ten) % c_Certain;
    int Discounts(LuckyToyTheme toy) => toy.Id == c_Skins ? 0 : PendantFarewell.DiscountsLeft(World);
    static int Ticket(LuckyToyTheme toy) => toy.Id == c_Skins ? Account.CapsuleTicket : PendantTicket;
    static LuckyToyTheme Find(int id) => LocalResources.LuckyToyTable.Find(id) ?? throw new Refusal(Problem.Unreadable);

    ItemInfo BuyPieces(LuckyToyTheme toy, int count)
    {
        // A single draw costs the full price even while discounts are left. Ten take a discount if
        // there is one, and UseDiscount returns the price to pay.
        Me.Spend(Account.Diamonds, count == 1 ? c_Price : Discounts(toy) > 0 ? PendantFarewell.UseDiscount(Me) : TenPrice);
        return Me.Grant(Account.UniversalPieces, count);
    }

    ItemInfo Draw(LuckyToyTheme toy, bool isForCoins, bool isEvent)
    {
        // Must be read before the draw is counted: at 9 draws UntilCertain is 1 and the tenth is
        // certain. Counting first would make it the ninth. Draws for coins neither use nor advance
        // the counter.
        bool isCertain = !isForCoins && UntilCertain(toy) == 1;
        if (!isForCoins) Run(toy).Add(c_Draws);
        // A certain draw leaves only the rows for a whole skin or a permanent pendant, so pieces,
        // decorations and pendants for a week cannot use up the pity.
        DrawOddsInfo prize = Luck.Draw(isForCoins ? "LuckyToyCoins" : $"LuckyToy{toy.Id}", row => !isCertain || (Kind)row.Prize is Kind.Skin or Kind.Pendant);
        return (Kind)prize.Prize switch
        {
            Kind.Skin => ItemOf(DropItemType.Skin, PickSkin(toy, isEvent, isCertain), prize),
            Kind.Pieces => Doubled(ItemOf(DropItemType.SkinPiece, PickSkin(toy, isEvent), prize)),
            Kind.Decoration => ItemOf(DropItemType.Decoration, Luck.Pick(toy.DecorationArray), prize),
            Kind.Pendant => ItemOf(DropItemType.HangWidget, PickPendant(toy, isCertain), prize),
            Kind.PendantForAWeek => ItemOf(DropItemType.HangWidget, PickPendant(toy), prize, Schedule.WeekSeconds),
            _ => Luck.Item(prize),
        };
    }

    ItemInfo Doubled(ItemInfo pieces) => SkinEvents.IsDoubled(World, pieces.itemID) ? Luck.Item(pieces.itemID, 2 * pieces.itemCount) : pieces;

    /// <summary>On the event's panel the family that is new comes more often.</summary>
    int PickSkin(LuckyToyTheme toy, bool isEvent, bool isCertain = false)
    {
        // With -1 no family is favoured. Otherwise skins of the new family are picked with the
        // raised weight against 1 for the others.
        int family = isEvent && World.Calendar.Runs(nameof(HttpResponseSettings.luckyToyActivityTime)) ? SkinEvents.NewFamily : -1;
        return Luck.Pick(Choices(DropItemType.Skin, toy.SkinArray, isCertain), id => LocalResources.SkinTable.Get(id).ResidenceID == family ? LocalDataCenter.LuckyToySkinDrawUpProbability : 1);
    }

    /// <summary>And so do the pendants of the group that is leaving, but for those that the player has.</summary>
    int PickPendant(LuckyToyTheme toy, bool isCertain = false)
    {
        int group = toy.Id != c_Skins && PendantFarewell.Runs(World) ? PendantFarewell.Group : -1;
        // Unlike the skins, a pendant loses its raised weight once the player owns it.
        return Luck.Pick(Choices(DropItemType.HangWidget, toy.HangWidgetArray, isCertain), id =>
            LocalResources.HangWidgetTable.Get(id).HangWidgetGroupID == group && !Me.Owns(ItemID(DropItemType.HangWidget, id)) ? LocalDataCenter.LuckyToyPendantDrawDownProbability : 1);
    }

    /// <summary>The look that is certain is one that the player lacks, until there is none left.</summary>
    int[] Choices(DropItemType type, int[] looks, bool isCertain) =>
        isCertain ? Me.MissingOf(looks, look => ItemID(type, look)) : looks;

    static ItemInfo ItemOf(DropItemType type, int look, DrawOddsInfo prize, int seconds = -1) => Luck.Item(ItemID(type, look, seconds), prize.ItemCount);

    /// <summary>
    /// First throws if no row matches, so each look that can be drawn needs a drop item of that
    /// type and duration. Seconds of -1 select the permanent one.
    /// </summary>
    static int ItemID(DropItemType type, int look, int seconds = -1) =>
        LocalResources.DropItemTable.First(item => item.Type == type && item.TypeId == look && item.Seconds == seconds).Id;

    static LuckToyItemInfo Show(ItemInfo item)
    {
        LuckToyItemInfo shown = new();
        shown.SetItemInfo(item);
        // Only pendants carry a skill; for other items skillID keeps its default.
        if (LocalResources.DropItemTable.Find(item.itemID) is { Type: DropItemType.HangWidget } pendant)
            shown.skillID = LocalResources.HangWidgetTable.Get(pendant.TypeId).SkillID;
        return shown;
    }
}
