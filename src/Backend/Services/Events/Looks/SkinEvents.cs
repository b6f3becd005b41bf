/*
 * Runs the two skin weeks, told apart by the calendar's upFrameTime and downFrameTime windows. A
 * ladder is a row of SkinActivityTable: Progress gets the player's or everyone's number, IsReached
 * compares it with the row's Conditions, and Receive marks the step in Run before it grants the
 * award. Info, States and CollectRest read the same marks, so a step shows alike in all three. The
 * gift goes from CheckOrder through a payment to Gift, and the discount must be drawn by
 * DrawDiscount before BuyDecorations accepts anything.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>New skins arrive in one week, others leave in another; both come with ladders of awards, a paid draw and a discount.</summary>
sealed class SkinEvents : WeeklyEvent
{
    /// <summary>
    /// Two separate scales share this line: c_GiftPaid and c_GiftTaken belong to GiftState, where 0
    /// is a gift not bought, while c_NotReached, c_Ready and c_ReceivedByMe describe steps of the
    /// ladder of all players.
    /// </summary>
    const int c_GiftGoods = LuckyToyGiftPage.GoodsID, c_GiftPaid = 1, c_GiftTaken = 2, c_Ready = 2, c_ReceivedByMe = 3, c_NotReached = 1;
    /// <summary>
    /// Keys of counters in Run. The one for the discount holds the tenths that were drawn, not a
    /// number of times.
    /// </summary>
    const string c_Discount = "discount", c_Gift = "gift", c_GiftSeen = "gift seen";

    // Numbers of the table's column Type.
    const int c_Up = 0, c_Down = 1, c_Collect = 2, c_Capsules = 3, c_Pieces = 4, c_Machine = 5, c_CapsulesGift = 6, c_CapsulesOfAll = 7, c_Decorations = 10;

    public static int NewFamily => Row(c_Up).ResidenceId;
    public static int LeavingFamily => Row(c_Down).ResidenceId;

    /// <summary>Pieces of a family that leaves come twice as many.</summary>
    public static bool IsDoubled(World world, int piece) =>
        world.Calendar.Runs(nameof(HttpResponseSettings.downFrameTime)) && LocalResources.SkinTable.Find(piece / 10)?.ResidenceID == LeavingFamily;

    /// <summary>
    /// Leaves is asked first, so it decides if both windows should run. The gift's marker is lit
    /// while a paid gift is unopened as well as while the offer is unseen.
    /// </summary>
    public override IEnumerable<ModuleState> States()
    {
        if (!Arrives && !Leaves) return [];
        ModuleState gift = new(ModuleType.LUCKYTOYGIFT_ACTIVITY, GiftState == c_GiftPaid || IsNewGift ? 1 : 0);
        if (Leaves) return [new(ModuleType.PIECERESTOREACTIVITY, Waiting(c_Pieces)), gift];
        return
        [
            new(ModuleType.COLLECTSKINACTIVITY, Waiting(c_Collect)), new(ModuleType.LUCKYTOYRESTORE, Waiting(c_Capsules)),
            new(ModuleType.THESERVERLUCKYTOYRESTOREAWARD, Waiting(c_CapsulesOfAll)), gift,
            new(ModuleType.DRAW6YSKIN_ACTIVITY, SkinDraws.State(Me) == SkinDraws.Paid ? 1 : 0),
        ];
    }

    public HttpResponseSkinActivity Info(HttpRequestSkinActivity request)
    {
        // A window whose endDate is 0 counts as absent here, and its part of the answer keeps the
        // placeholder set below.
        ActivityTime up = World.Calendar.Window(nameof(HttpResponseSettings.upFrameTime)),
            down = World.Calendar.Window(nameof(HttpResponseSettings.downFrameTime));
        ActivityTime either = up.endDate > 0 ? up : down;
        int family = Leaves ? LeavingFamily : NewFamily;
        HttpResponseSkinActivity answer = new()
        {
            // An absent part arrives as an empty one, whose gift would seem to be for sale.
            upFrameInfo = new UpFrameInfo { luckyToyGiftState = c_GiftTaken }, downFrameInfo = new DownFrameInfo { luckyToyGiftState = c_GiftTaken },
            luckyToyActivityId = (uint)(LocalResources.SkinActivityTable.Find(row => row.Type == c_Machine && row.ResidenceId == family)?.Id ?? 0),
            pieceRestoreTime = down, doublePieceTime = down, luckyToyGiftTime = either, luckyToyTime = either, draw6YuanTime = either,
        };
        // Read before the page is marked as seen: the answer that opens the page still calls the
        // gift new, and the next one does not.
        bool isNewGift = IsNewGift;
        if (isNewGift && request.isOpenUI == 1) Run.Add(c_GiftSeen);
        int drawn = SkinDraws.State(Me);
        uint[] skins = SkinDraws.Offered(World);
        if (up.endDate > 0)
        {
            // The ladder of all players shows both numbers, since each of its steps asks for a
            // total and a share of one's own. In its states a received step is tested first,
            // because it still counts as reached.
            int all = Progress(c_CapsulesOfAll), mine = Progress(c_Capsules);
            answer.upFrameInfo = new UpFrameInfo
            {
                activityId = Id(c_Up), Discount = Run.Count(c_Discount), draw6_SkinIDAry = skins, draw6_SkinID = drawn,
                collectActivityId = Id(c_Collect), receivedCollectActivityAwards = Received(c_Collect),
                luckyToyRestoreActivityId = Id(c_Capsules), useLuckyToyRestoreCount = (uint)mine,
                ReceivedluckyToyRestoreActivityAwards = Received(c_Capsules),
                luckyToyGiftActivityId = Id(c_CapsulesGift), luckyToyGiftState = GiftState, isNewluckyToyGift = isNewGift,
                TheServerLuckyToyRestoreActivityId = Id(c_CapsulesOfAll), TheServerExpendLuckyToy = (uint)all, MyExpendLuckyToy = (uint)mine,
                TheServerLuckyToyRestoreAwardStates = [.. Row(c_CapsulesOfAll).Awards.Select((_, i) =>
                    (uint)(Run.Count(Name(c_CapsulesOfAll, i)) > 0 ? c_ReceivedByMe : IsReached(c_CapsulesOfAll, i) ? c_Ready : c_NotReached))],
            };
        }
        if (down.endDate > 0)
            answer.downFrameInfo = new DownFrameInfo
            {
                activityId = Id(c_Down), residenceID = Row(c_Down).ResidenceId, draw6_SkinIDAry = skins, draw6_SkinID = drawn,
                pieceRestoreActivityId = Id(c_Pieces), usePieceRestoreCount = (uint)Progress(c_Pieces),
                ReceivedPieceRestoreActivityAwards = Received(c_Pieces),
                luckyToyGiftActivityId = Id(c_CapsulesGift), luckyToyGiftState = GiftState, isNewluckyToyGift = isNewGift,
            };
        return answer;
    }

    /// <summary>
    /// These awardIds are used as indexes from 0, the same ones that Received reports.
    /// </summary>
    public void ReceiveCollected(HttpRequestReceiveCollectActivity request) => Receive(c_Collect, (int)request.awardId);
    public void ReceiveCapsules(HttpRequestReceiveLuckyToyRestoreActivity request) => Receive(c_Capsules, (int)request.awardId);
    public void ReceivePieces(HttpRequestReceivePieceRestoreActivity request) => Receive(c_Pieces, (int)request.awardId);
    /// <summary>
    /// This ladder's ids count from 1, so 1 becomes index 0; an id of 0 becomes -1, which Receive
    /// refuses.
    /// </summary>
    public void ReceiveOfAll(HttpRequestTheServerLuckyToyRestoreActivityAward request) => Receive(c_CapsulesOfAll, request.awardId - 1);

    public override bool Sells(GoodsInfo goods) => goods.Id == c_GiftGoods;

    public override void CheckOrder(Order order)
    {
        // A paid gift that is still unopened blocks a second order just as a taken one does.
        if (GiftState != 0 || !Arrives && !Leaves) throw new Refusal("这个礼包已经结束或买过了");
    }

    public HttpResponseLuckyToyGiftAward Gift(HttpRequestLuckyToyGiftAward request)
    {
        Me.Use(c_GiftGoods);
        // Once no unused payment is left, this mark is what makes GiftState answer taken instead
        // of 0, and so keeps the gift from being sold again in this run.
        Run.Add(c_Gift);
        return new() { items = Me.Grant(Unclaimed(c_GiftGoods)) };
    }

    public override ItemInfo[] Unclaimed(int goodsID) => Luck.Items(Row(c_CapsulesGift).Awards, Row(c_CapsulesGift).Counts);

    /// <summary>In tenths of the price.</summary>
    public HttpResponseGetDecoration DrawDiscount(HttpRequestGetDecoration request)
    {
        World.Calendar.MustRun(nameof(HttpResponseSettings.upFrameTime));
        Run.Once(c_Discount);
        // The upper bound is exclusive, so 5 to 9 tenths come out. Since that is above 0, the same
        // counter also serves as the mark that a discount was drawn.
        return new() { decoration = Run.counts[c_Discount] = Chance.Source.Next(5, 10) };
    }

    public void BuyDecorations(HttpRequestBuyDiscountDecoration request)
    {
        // Awards and Conditions run in parallel in this row: the decoration at an index costs the
        // diamonds at the same index.
        SkinActivityInfo row = Row(c_Decorations);
        if (Run.Count(c_Discount) == 0) throw new Refusal(Problem.NotYetClaimable);
        int total = 0;
        foreach (int id in request.ids ?? [])
        {
            int index = Array.IndexOf(row.Awards, id);
            if (index < 0 || index >= row.Conditions.Length) throw new Refusal(Problem.Unreadable);
            // Checked and granted one by one, so an id listed twice is checked the second time
            // against an account that already got the first.
            Me.CheckForSale(id);
            total += row.Conditions[index];
            Me.Grant(id);
        }
        // The loop adds up full prices; the drawn tenths are applied to the sum here.
        Me.Spend(Account.Diamonds, SkinActivityDiscountPage.PriceOf(total, Run.Count(c_Discount)));
    }

    public override string CollectRest()
    {
        if (!Arrives && !Leaves) return "";
        // WaitingOn gives indexes from 0, which go straight to Receive without the shift that
        // ReceiveOfAll makes.
        foreach (int ladder in Leaves ? [c_Pieces] : new[] { c_Collect, c_Capsules, c_CapsulesOfAll })
            foreach (int index in WaitingOn(ladder)) Receive(ladder, index);
        return "皮肤活动";
    }

    bool Arrives => World.Calendar.Runs(nameof(HttpResponseSettings.upFrameTime));
    bool Leaves => World.Calendar.Runs(nameof(HttpResponseSettings.downFrameTime));
    /// <summary>
    /// An unused payment is looked at before the mark of a taken gift, so paid wins over taken.
    /// </summary>
    int GiftState => Me.Unused(c_GiftGoods) > 0 ? c_GiftPaid : Run.Count(c_Gift) > 0 ? c_GiftTaken : 0;

    /// <summary>Until the event's page has been opened.</summary>
    bool IsNewGift => (Arrives || Leaves) && GiftState == 0 && Run.Count(c_GiftSeen) == 0;

    /// <summary>
    /// The first row of a type counts. A type without a row yields a blank one, so callers need no
    /// null check on the row.
    /// </summary>
    static SkinActivityInfo Row(int type) => LocalResources.SkinActivityTable.Find(row => row.Type == type) ?? new();
    static uint Id(int type) => (uint)Row(type).Id;
    /// <summary>
    /// The type in front keeps the ladders apart in their shared Run: the second step for pieces is
    /// "4 1". Claims are stored under these names, so another format would make taken steps
    /// claimable again.
    /// </summary>
    static string Name(int type, int index) => $"{type} {index}";

    uint[] Received(int type) => [.. Enumerable.Range(0, Row(type).Awards.Length).Where(i => Run.Count(Name(type, i)) > 0).Select(static i => (uint)i)];

    int[] WaitingOn(int type) => [.. Enumerable.Range(0, Row(type).Awards.Length).Where(i => Run.Count(Name(type, i)) == 0 && IsReached(type, i))];
    int Waiting(int type) => WaitingOn(type).Length > 0 ? 1 : 0;

    /// <summary>
    /// The total of all grows with the clock: 12 capsules opened by players at 36000 seconds into
    /// the week give 12 + 600 = 612.
    /// </summary>
    int Progress(int type) => type switch
    {
        c_Collect => Me.SkinsOf(Row(type).ResidenceId),
        c_Pieces => Me.Run(Account.PiecesUsed).Count(Account.PiecesUsed),
        // The others open one a minute.
        c_CapsulesOfAll => World.Together(nameof(LuckyToys), LuckyToys.Capsules) + World.Calendar.SecondsOfWeek / 60,
        _ => Me.Run(nameof(LuckyToys)).Count(LuckyToys.Capsules),
    };

    // What all players are to reach has a part of one's own.
    bool IsReached(int type, int index) => type == c_CapsulesOfAll
        ? Progress(type) >= Row(type).Conditions[2 * index] && Progress(c_Capsules) >= Row(type).Conditions[2 * index + 1]
        : Progress(type) >= Row(type).Conditions[index];

    void Receive(int type, int index)
    {
        SkinActivityInfo row = Row(type);
        // Must precede IsReached, which uses the index on Conditions. The ladder of all players
        // keeps two conditions a step there: index 1 reads entry 2 for the total and entry 3 for
        // the player's own.
        if (index < 0 || index >= row.Awards.Length) throw new Refusal(Problem.Unreadable);
        // Only the ladder for pieces belongs to the week in which skins leave.
        World.Calendar.MustRun(type == c_Pieces ? nameof(HttpResponseSettings.downFrameTime) : nameof(HttpResponseSettings.upFrameTime));
        if (!IsReached(type, index)) throw new Refusal(Problem.NotYetClaimable);
        // Marked before the grant; Received and WaitingOn recognise a taken step by this counter.
        Run.Once(Name(type, index));
        Me.Grant(row.Awards[index], row.Counts[index]);
    }
}
