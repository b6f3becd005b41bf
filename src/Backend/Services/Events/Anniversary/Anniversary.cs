/*
 * Serves the anniversary's hub: which events are listed, which of them want attention, and the
 * requests of two ticket boards and the reels. Requests ending in 3 go to the older board, or to
 * the season pass's draw when the activity type says so; their namesakes go to the newer board.
 * The boards and reels are built afresh on each access from the player, the world and the
 * calendar, so lasting state can't be kept in their fields. Most of the event hangs on the
 * calendar window named by Week, but the newer board can also be open outside it.
 */
using Game;
using GameMessages;
using Module = GameMessages.OpenModuleType;

namespace Backend;

/// <summary>The birthday of the game: what is on, two boards of prizes for tickets, and reels for diamonds.</summary>
sealed class Anniversary : Service
{
    /// <summary>
    /// The name of a calendar window, not a date. The older board and the history books look up the
    /// same one.
    /// </summary>
    public const string Week = nameof(HttpResponseSettings.Aniversary3ActivityTime);

    const int c_SeasonPass = 1, c_TicketsWait = 1, c_TaskWaits = 10;
    const string c_Reels = "AnniversaryReels";

    /// <summary>
    /// The position here is sent as the display order. The two titles taken from GameMode are read
    /// once, when the class is first initialized.
    /// </summary>
    static readonly (Module Type, string Name, string Image)[] s_Events =
    [
        (Module.AniversaryLuckyDraw, "周年抽奖", "event-lottery"), (Module.AniversaryHistory, "我的回忆", "memory-book"),
        (Module.WishingDraw, "星愿成真", "wish-jar"), (Module.Carnival, "幸运转盘", "event-wheel"), (Module.AniversatyGift, "生日礼物", "event-first-gift"),
        (Module.AniversatyPuzzle, "周年拼图", "event-jigsaw"),
        (Module.SingleFree2ModeIntro, GameMode.Find(GamePlayMode.SINGLE, SpecialGameType.SINGLE_2).Title, "mode-free"),
        (Module.CollectionCloth, "云装盛典", "cloth-bunny-gift"), (Module.CollectionDiamondStore, "周年逛街", "diamonds-5"),
        (Module.AniversatyLotteryDrawActivity, "蛋糕派对", "gift-cake"), (Module.AniversatySkinResaleActivity, "好运三连", "machine"),
        (Module.UnlimitGamePlayIntro, GameMode.Find(GamePlayMode.BATTLEROYALE, SpecialGameType.UNLIMIT_FIRE).Title, "mode-royale"),
        (Module.NationalDayMicroPay, "周年特惠", "lucky-bag"),
    ];

    public override IEnumerable<ModuleState> States()
    {
        // Two signals in one number: 1 for tickets in hand, 10 for a waiting task, 11 for both and
        // 0 for neither.
        int draw = (Newer.Tickets > 0 ? c_TicketsWait : 0) + (EventTasks.AnyWaits(Me, BirthdayBoard.Ticket) ? c_TaskWaits : 0);
        // Stands before the check of the week, because the newer board also opens during
        // SingleLuckyDrawTime and must still be able to report then.
        if (Newer.IsOpenNow && draw > 0) yield return State(Module.AniversaryLuckyDraw, draw);
        if (draw > 0 && World.Calendar.Runs(nameof(HttpResponseSettings.SingleLuckyDrawTime))) yield return new(ModuleType.SINGLE_LUCKY_DRAW, 1);
        // What follows belongs to the week itself; ending here keeps the wheel, the older board
        // and the reels quiet outside it.
        if (!World.Calendar.Runs(Week)) yield break;
        // The wheel has a window of its own inside the week, and reports while today's count for
        // it is still 0.
        if (World.Calendar.Runs(nameof(HttpResponseSettings.turnTableTime)) && Me.Today(nameof(LuckyWheel)) == 0) yield return State(Module.Carnival);
        if (Older.Tickets > 0) yield return State(Module.AniversatyLotteryDrawActivity);
        if (Reels.Free > 0) yield return State(Module.AniversatySkinResaleActivity);
    }

    /// <summary>Tells the hub that one of its events wants attention.</summary>
    public static ModuleState State(Module page, int state = 1) => new(ModuleType.ANIVERSARY_ENTRY_PAGE, state, (int)page);

    public HttpResponseAniversaryInfo Info(HttpRequestAniversaryInfo request) => new()
    {
        activities = !World.Calendar.Runs(Week) ? [] : [.. s_Events.Select((each, i) => new AniversaryActivity
        {
            // The wheel ends a day earlier, since its coins are spent on the last one.
            type = each.Type, time = World.Calendar.Window(each.Type == Module.Carnival ? nameof(HttpResponseSettings.turnTableTime) : Week), name = each.Name, image = each.Image, order = i,
        })],
    };

    // The older board's page also shows the season pass's draw, with prizes and tickets of its own.
    public HttpResponseAniversaryLotteryInfo Board3(HttpRequestAniversary3LotteryInfo request) => OlderOf(request.activityType).Board();
    /// <summary>
    /// A drawType of 0 is a single draw; other values ask for many.
    /// </summary>
    public HttpResponseAniversary3Draw Draw3(HttpRequestAniversary3Draw request) => OlderOf(request.activityType).Draw(many: request.drawType != 0);
    public HttpResponseAniversaryAwardList Won3(HttpRequestAniversaryAwardList request) => Won(OlderOf(request.activityType));

    /// <summary>
    /// The newer board has one set of cells, so the activity type isn't looked at here or in Draw
    /// and Won below.
    /// </summary>
    public HttpResponseAniversaryLotteryInfo Board(HttpRequestAniversaryLotteryInfo request) => Newer.Board();
    public HttpResponseAniversary3Draw Draw(HttpRequestAniversaryDraw request) => Newer.Draw(many: request.drawType != 0);
    public HttpResponseAniversaryAwardList Won(HttpRequestAniversary4AwardList request) => Won(Newer);

    public HttpResponseAniversary3DrawInfo ReelInfo(HttpRequestAniversary3DrawInfo request) => new()
    {
        diamondDrawTime = World.Calendar.Window(Week),
        diamondDrawInfo = new Aniversary3DiamondDrawInfo
        {
            freeCount = Reels.Free, onceDrawCost = Reels.Price, tenDrawCost = Reels.TenPrice, drawPoint = Reels.Points, luckyPoint = Reels.Gathered,
            luckyPointMax = Reels.LuckyAt, isHalf = Reels.IsFirstPaid,
        },
    };

    public HttpResponseSkinResaleDiamondDraw Turn(HttpRequestAniversaryDiamondDraw request)
    {
        // Comes before the turn, so that a refusal outside the week leaves the reels untouched.
        World.Calendar.MustRun(Week);
        // Allows the half price that ReelInfo announces through isHalf; the two have to agree, or
        // the page shows another price than is taken.
        return Reels.Turn(request.drawType, halfPrice: true);
    }

    public HttpResponseSkinResalePointStore Store(HttpRequestAniversaryPointStoreInfo request) => Reels.Store(Skins);
    public HttpResponseSkinResalePointStoreBuy Buy(HttpRequestAniversaryPointStoreBuy request) => Reels.Buy(Skins, request.buyID);
    public HttpResponseSkinResalePublicAwards Winners(HttpRequestAniversarySkinResalePublicAwards request) => Reels.Winners();
    public HttpResponseSkinResaleMyAwards Mine(HttpRequestAniversarySkinResaleMyAwards request) => Reels.Mine(request.startIndex);

    /// <summary>
    /// The reels are used up during the week alone, but their name, the same as in s_Events, is
    /// returned either way.
    /// </summary>
    public override string CollectRest()
    {
        if (World.Calendar.Runs(Week)) Reels.UseUp(Skins);
        return "好运三连";
    }

    /// <summary>The store sells the skins that the reels' lucky combinations win.</summary>
    static int[] Skins => [.. LocalResources.AniversaryDiamondDrawActivityTable.Where(static row => row.GreatLucky == 1)
        .SelectMany(static row => row.Awards1).Select(static skin => LocalResources.DropItemTable.Get(skin.itemID).TypeId)];

    /// <summary>
    /// The key ties each new object to the same reels, so changing c_Reels would point it at
    /// another record.
    /// </summary>
    Reels Reels => new(World, c_Reels, LocalResources.AniversaryDiamondDrawActivityTable, isFirstFamily: true);
    BirthdayBoard Older => new(Me, World.Calendar);
    AnniversaryBoard Newer => new(Me, World.Calendar);

    /// <summary>
    /// Type 1 is the season pass; other types, unknown ones included, fall to the older board.
    /// </summary>
    PrizeBoard OlderOf(int activityType) => activityType == c_SeasonPass ? new PassDraw(Me, World.Calendar) : Older;

    /// <summary>
    /// Reads the prizes from the board's run, so it works alike for the three kinds of board.
    /// </summary>
    static HttpResponseAniversaryAwardList Won(PrizeBoard board) =>
        new() { items = [.. board.Run.prizes.Select(static prize => Luck.Item(prize.itemID, prize.itemCount))] };
}
