using Game;
using GameMessages;

namespace Backend;

/// <summary>The capsule machines: one for skins, one for pendants. After some draws without luck a whole look comes for certain.</summary>
sealed class LuckyToys : Service
{
    /// <summary>How the week's capsules are counted, for other events too.</summary>
    public const string Capsules = "capsules";

    const int c_Ticket = 10, c_Price = 30, c_TenPrice = 270, c_CoinPrice = 400, c_Certain = 50, c_FreeADay = 3, c_FreeHours = 4;
    const string c_Last = "last free", c_Draws = "draws", c_Free = "free capsules";

    public HttpResponseLuckyToyInfo Info(HttpRequestLuckyToyInfo request) => new()
    {
        infos = [.. LocalResources.LuckyToyTable.Select(toy => new LuckyToyInfo
        {
            id = toy.Id, singlePrice = c_Price, multiplePrice = c_TenPrice, coinPrice = c_CoinPrice, coinTenPrice = 10 * c_CoinPrice,
            ticketCount = Me.Amount(c_Ticket),
            coinFreeTime = NextFree(toy), coinFreeReaminCount = FreeLeft(toy), coinFreeAllCount = c_FreeADay,
            buyMore = c_Certain - Run(toy).Count(c_Draws) % c_Certain,
        })],
    };

    public HttpResponsePlayLuckyToy Play(HttpRequestPlayLuckyToy request)
    {
        LuckyToyTheme toy = Find(request.luckyToyID);
        DrawType type = (DrawType)request.drawType;
        switch (type)
        {
            case DrawType.Free: Me.Spend(c_Ticket, 1); break;
            case DrawType.TenFree: Me.Spend(c_Ticket, 10); break;
            case DrawType.Single: Me.Spend(Account.Diamonds, c_Price); break;
            case DrawType.Multiple: Me.Spend(Account.Diamonds, c_TenPrice); break;
            case DrawType.CoinSingle: Me.Spend(Account.Gold, c_CoinPrice); break;
            case DrawType.CoinTen: Me.Spend(Account.Gold, 10 * c_CoinPrice); break;
            case DrawType.CoinFree when FreeLeft(toy) > 0 && UtcTimeStamp.LocalNow() >= NextFree(toy):
                Run(toy).counts[c_Last] = UtcTimeStamp.LocalNow();
                Me.CountToday($"{c_Free} {toy.Id}");
                break;
            default: throw new Refusal(Problem.NotYetClaimable);
        }
        int count = type is DrawType.TenFree or DrawType.Multiple or DrawType.CoinTen ? 10 : 1;
        bool isForCoins = type >= DrawType.CoinFree;
        Me.Run(nameof(LuckyToys)).Add(Capsules, count);
        return new() { drawType = type, items = [.. Enumerable.Range(0, count).Select(_ => Show(Me.Win(Run(toy), [Draw(toy, isForCoins)])[0]))] };
    }

    /// <summary>Pieces that fit every skin, with a ticket for each.</summary>
    public HttpResponseBuyUniversalDebris BuyTickets(HttpRequestBuyUniversalDebris request)
    {
        int count = request.drawType is (int)DrawType.Multiple or (int)DrawType.TenFree ? 10 : 1;
        Me.Spend(Account.Diamonds, count == 10 ? c_TenPrice : c_Price);
        return new() { debris = [Me.Grant(Account.UniversalPieces, count)], tickets = [Me.Grant(c_Ticket, count)] };
    }

    public HttpResponseLuckyToyNotices Winners(HttpRequestLuckyToyNotice request) => new()
    {
        datas = [.. Luck.Winners(World, $"toy {request.luckyToyID}", Looks(Find(request.luckyToyID))).Select(static win => new LuckyToyNoticeItem
        {
            roleID = win.roleID, roleName = win.roleName, itemID = win.itemID, itemCount = win.itemCount, time = win.time, isSuperReward = true,
        })],
    };

    int NextFree(LuckyToyTheme toy) => Run(toy).Count(c_Last) + c_FreeHours * UtcTimeStamp.HOURSECOND;
    int FreeLeft(LuckyToyTheme toy) => c_FreeADay - Me.Today($"{c_Free} {toy.Id}");
    EventRun Run(LuckyToyTheme toy) => Me.Always($"{nameof(LuckyToys)} {toy.Id}");
    static LuckyToyTheme Find(int id) => LocalResources.LuckyToyTable.Find(id) ?? throw new Refusal(Problem.Unreadable);

    ItemInfo Draw(LuckyToyTheme toy, bool isForCoins)
    {
        ItemInfo[] looks = Looks(toy);
        if (!isForCoins)
        {
            EventRun run = Run(toy);
            run.Add(c_Draws);
            if (run.Count(c_Draws) % c_Certain == 0 || Luck.In100(3)) return Luck.Pick(looks);
        }
        if (Luck.In100(isForCoins ? 30 : 10)) return Luck.Item(Account.Gold, 100 * Chance.Source.Next(1, 6));
        if (Luck.In100(15)) return Luck.Item(Account.UniversalPieces, Chance.Source.Next(1, 4));
        int[] skins = LocalResources.LuckyToyTable[0].SkinArray;
        DropItem[] pieces = [.. LocalResources.DropItemTable.Where(item => item.Type == DropItemType.SkinPiece && skins.Contains(item.TypeId))];
        return Luck.Item(Luck.Pick(pieces).Id, Chance.Source.Next(1, isForCoins ? 2 : 4));
    }

    // The first machine has skins, the other pendants; both have ornaments.
    static ItemInfo[] Looks(LuckyToyTheme toy) =>
    [
        .. toy.Id == 1 ? Luck.ForGood(DropItemType.Skin, toy.SkinArray) : Luck.ForGood(DropItemType.HangWidget, toy.HangWidgetArray),
        .. Luck.ForGood(DropItemType.Decoration, toy.DecorationArray),
    ];

    static LuckToyItemInfo Show(ItemInfo item)
    {
        LuckToyItemInfo shown = new();
        shown.SetItemInfo(item);
        if (LocalResources.DropItemTable.Find(item.itemID) is { Type: DropItemType.HangWidget } pendant)
            shown.skillID = LocalResources.HangWidgetTable.Get(pendant.TypeId).SkillID;
        return shown;
    }
}
