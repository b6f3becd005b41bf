using Game;
using GameMessages;

namespace Backend;

/// <summary>New skins arrive in one week, others leave in another; both come with ladders of awards, a paid draw and a discount.</summary>
sealed class SkinEvents : Service
{
    const int c_DrawGoods = 800004, c_GiftGoods = 900002, c_GiftPaid = 1, c_GiftTaken = 2, c_ReachedByAll = 2, c_ReceivedByMe = 3, c_NotReached = 1;
    const string c_Drawn = "drawn", c_Discount = "discount", c_Gift = "gift";

    // Numbers of the table's column Type.
    const int c_Up = 0, c_Down = 1, c_Collect = 2, c_Capsules = 3, c_Pieces = 4, c_CapsulesGift = 6, c_CapsulesOfAll = 7, c_Draw = 8, c_Decorations = 10;

    public static int NewFamily => Row(c_Up).ResidenceId;

    public HttpResponseSkinActivity Info(HttpRequestSkinActivity request)
    {
        ActivityTime up = World.Calendar.Window(nameof(HttpResponseSettings.upFrameTime)),
            down = World.Calendar.Window(nameof(HttpResponseSettings.downFrameTime));
        HttpResponseSkinActivity answer = new()
        {
            upFrameInfo = new UpFrameInfo { luckyToyGiftState = c_GiftTaken }, downFrameInfo = new DownFrameInfo { luckyToyGiftState = c_GiftTaken },
            pieceRestoreTime = down, doublePieceTime = down, luckyToyGiftTime = up, luckyToyTime = up, draw6YuanTime = up.endDate > 0 ? up : down,
        };
        int drawn = Run.Count(c_Drawn) is not 0 and int item ? item : Me.Unused(c_DrawGoods) > 0 ? -1 : 0;
        uint[] skins = [.. Skins.Select(static skin => (uint)skin.itemID)];
        if (up.endDate > 0)
        {
            int all = Progress(c_CapsulesOfAll), mine = Progress(c_Capsules);
            answer.upFrameInfo = new UpFrameInfo
            {
                activityId = Id(c_Up), collectActivityId = Id(c_Collect), receivedCollectActivityAwards = Received(c_Collect),
                luckyToyRestoreActivityId = Id(c_Capsules),
                useLuckyToyRestoreCount = (uint)mine, ReceivedluckyToyRestoreActivityAwards = Received(c_Capsules), draw6_SkinIDAry = skins,
                draw6_SkinID = drawn,
                luckyToyGiftActivityId = Id(c_CapsulesGift), luckyToyGiftState = GiftState,
                TheServerLuckyToyRestoreActivityId = Id(c_CapsulesOfAll),
                TheServerExpendLuckyToy = (uint)all, MyExpendLuckyToy = (uint)mine, Discount = Run.Count(c_Discount),
                TheServerLuckyToyRestoreAwardStates = [.. Row(c_CapsulesOfAll).Awards.Select((_, i) =>
                    (uint)(Run.Count(Name(c_CapsulesOfAll, i)) > 0 ? c_ReceivedByMe : all >= Row(c_CapsulesOfAll).Conditions[2 * i] ? c_ReachedByAll : c_NotReached))],
            };
        }
        if (down.endDate > 0)
            answer.downFrameInfo = new DownFrameInfo
            {
                activityId = Id(c_Down), residenceID = Row(c_Down).ResidenceId, pieceRestoreActivityId = Id(c_Pieces),
                usePieceRestoreCount = (uint)Progress(c_Pieces),
                ReceivedPieceRestoreActivityAwards = Received(c_Pieces), draw6_SkinIDAry = skins, draw6_SkinID = drawn, luckyToyGiftState = c_GiftTaken,
            };
        return answer;
    }

    public void ReceiveCollected(HttpRequestReceiveCollectActivity request) => Receive(c_Collect, (int)request.awardId);
    public void ReceiveCapsules(HttpRequestReceiveLuckyToyRestoreActivity request) => Receive(c_Capsules, (int)request.awardId);
    public void ReceivePieces(HttpRequestReceivePieceRestoreActivity request) => Receive(c_Pieces, (int)request.awardId);
    public void ReceiveOfAll(HttpRequestTheServerLuckyToyRestoreActivityAward request) => Receive(c_CapsulesOfAll, request.awardId - 1);

    public override bool Sells(GoodsInfo goods) => goods.Id == c_GiftGoods;

    public override void CheckOrder(Order order)
    {
        if (GiftState != 0 || !World.Calendar.Runs(nameof(HttpResponseSettings.upFrameTime))) throw new Refusal(Problem.NotOnSale, "这个礼包已经结束或买过了");
    }

    public HttpResponseLuckyToyGiftAward Gift(HttpRequestLuckyToyGiftAward request)
    {
        Me.Use(c_GiftGoods);
        Run.Add(c_Gift);
        SkinActivityInfo row = Row(c_CapsulesGift);
        return new() { items = Me.Grant(Luck.Items(row.Awards, row.Counts)) };
    }

    /// <summary>The paid draw of a skin; the event around evolving skins shares it.</summary>
    public HttpResponseDraw6YSkinActivity Draw(HttpRequestDraw6YSkinActivity request)
    {
        Me.Use(c_DrawGoods);
        int skin = Luck.Pick(Skins).itemID;
        Run.counts[c_Drawn] = skin;
        Me.Grant(skin);
        return new() { DrawSkinID = (uint)skin, skincount = 1 };
    }

    /// <summary>In tenths of the price.</summary>
    public HttpResponseGetDecoration DrawDiscount(HttpRequestGetDecoration request)
    {
        Run.Once(c_Discount);
        return new() { decoration = Run.counts[c_Discount] = Chance.Source.Next(5, 10) };
    }

    public void BuyDecorations(HttpRequestBuyDiscountDecoration request)
    {
        SkinActivityInfo row = Row(c_Decorations);
        foreach (int id in request.ids ?? [])
        {
            int index = Array.IndexOf(row.Awards, id);
            if (index < 0 || index >= row.Conditions.Length) throw new Refusal(Problem.Unreadable);
            if (Me.Owns(id)) throw new Refusal(Problem.AlreadyOwned);
            Me.Spend(Account.Diamonds, row.Conditions[index] * (Run.Count(c_Discount) is > 0 and int tenths ? tenths : 10) / 10);
            Me.Grant(id);
        }
    }

    EventRun Run => Me.Run(nameof(SkinEvents));
    int GiftState => Me.Unused(c_GiftGoods) > 0 ? c_GiftPaid : Run.Count(c_Gift) > 0 ? c_GiftTaken : 0;

    static SkinActivityInfo Row(int type) => LocalResources.SkinActivityTable.Find(row => row.Type == type) ?? new();
    static uint Id(int type) => (uint)Row(type).Id;
    static string Name(int type, int index) => $"{type} {index}";
    static ItemInfo[] Skins =>
        [.. Luck.ForGood(DropItemType.Skin,
            LocalResources.SkinTable.Where(static skin => skin.ResidenceID == Row(c_Draw).ResidenceId).Select(static skin => skin.Id)).Take(6)];

    uint[] Received(int type) => [.. Enumerable.Range(0, Row(type).Awards.Length).Where(i => Run.Count(Name(type, i)) > 0).Select(static i => (uint)i)];

    int Progress(int type) => type switch
    {
        c_Collect => Me.SkinsOf(Row(type).ResidenceId),
        c_Pieces => Me.Run(Account.PiecesUsed).Count(Account.PiecesUsed),
        // The others open one a minute.
        c_CapsulesOfAll => Progress(c_Capsules) + (UtcTimeStamp.LocalNow() - Calendar.Week.beginDate) / 60,
        _ => Me.Run(nameof(LuckyToys)).Count(LuckyToys.Capsules),
    };

    // What all players are to reach has a part of one's own.
    bool IsReached(int type, int index) => type == c_CapsulesOfAll
        ? Progress(type) >= Row(type).Conditions[2 * index] && Progress(c_Capsules) >= Row(type).Conditions[2 * index + 1]
        : Progress(type) >= Row(type).Conditions[index];

    void Receive(int type, int index)
    {
        SkinActivityInfo row = Row(type);
        if (index < 0 || index >= row.Awards.Length) throw new Refusal(Problem.Unreadable);
        if (!IsReached(type, index)) throw new Refusal(Problem.NotYetClaimable);
        Run.Once(Name(type, index));
        Me.Grant(row.Awards[index], row.Counts[index]);
    }
}
