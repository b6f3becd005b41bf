/*
 * Answers the requests of an event page: its list of activities, a prize board drawn with tickets,
 * reels, and a look back at the player's history. Pairs of request types lead to the same Board,
 * Draw or Won, where the activity type picks the run and the skin on offer; the season pass's type
 * goes to PassDraw instead. Draw spends tickets, advances a luck count in that type's run and has
 * the prizes booked there, where Won reads them. Share and thanks marks live in a separate run.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>The birthday of the game: what is on, a board of prizes for tickets, reels, and a look back at the player's own history.</summary>
sealed class Anniversary : Service
{
    /// <summary>
    /// Ten draws at once cost the same as ten single ones. At a luck count of c_LuckyAt a draw is
    /// certain to win the special cell. c_SeasonPass is an activity type, not an item or an amount.
    /// </summary>
    const int c_Ticket = 210113, c_Price = 1, c_TenPrice = 10, c_LuckyAt = 60, c_SeasonPass = 1;
    /// <summary>
    /// Keys into the counts of a run. ReceiveShared marks c_Shared and both history answers read
    /// it, so they must keep to the same key.
    /// </summary>
    const string c_Luck = "luck", c_Shared = "shared";

    /// <summary>
    /// Paired with s_Names by position: Info reads s_Names[i] for page i, so a page without a name
    /// there throws, and a new order must be made in both. The position is also sent as the display
    /// order.
    /// </summary>
    static readonly OpenModuleType[] s_Pages =
        [OpenModuleType.AniversaryHistory, OpenModuleType.WishingDraw, OpenModuleType.AniversaryLuckyDraw, OpenModuleType.Carnival,
            OpenModuleType.AniversatyGift, OpenModuleType.AniversatyPuzzle];
    static readonly string[] s_Names = ["我的回忆", "许愿抽奖", "幸运抽奖", "幸运转盘", "生日礼物", "拼图"];

    public HttpResponseAniversaryInfo Info(HttpRequestAniversaryInfo request)
    {
        // An end date of 0 is taken as no window at all, and the list of activities is then empty.
        ActivityTime time = World.Calendar.Window(nameof(HttpResponseSettings.Aniversary3ActivityTime));
        return new()
        {
            activities = time.endDate == 0 ? [] : [.. s_Pages.Select((page, i) => new AniversaryActivity
            {
                type = page, time = time, name = s_Names[i], image = "", order = i,
            })],
        };
    }

    public HttpResponseAniversaryLotteryInfo Board3(HttpRequestAniversary3LotteryInfo request) => Board(request.activityType);
    public HttpResponseAniversaryLotteryInfo Board(HttpRequestAniversaryLotteryInfo request) => Board(request.activityType);
    public HttpResponseAniversary3Draw Draw3(HttpRequestAniversary3Draw request) => Draw(request.activityType, request.drawType);
    public HttpResponseAniversary3Draw Draw(HttpRequestAniversaryDraw request) => Draw(request.activityType, request.drawType);
    public HttpResponseAniversaryAwardList Won3(HttpRequestAniversaryAwardList request) => Won(request.activityType);
    public HttpResponseAniversaryAwardList Won(HttpRequestAniversary4AwardList request) => Won(request.activityType);

    public HttpResponseAniversary3DrawInfo ReelInfo(HttpRequestAniversary3DrawInfo request) => new()
    {
        diamondDrawTime = World.Calendar.Window(nameof(HttpResponseSettings.Aniversary3ActivityTime)),
        diamondDrawInfo = new Aniversary3DiamondDrawInfo
        {
            freeCount = Reels.Free, onceDrawCost = Reels.Price, tenDrawCost = Reels.TenPrice, drawPoint = Reels.Points, luckyPoint = Reels.Gathered,
            luckyPointMax = Reels.LuckyAt,
        },
    };

    public HttpResponseSkinResaleDiamondDraw Turn(HttpRequestAniversaryDiamondDraw request) => Reels.Turn(request.drawType);
    public HttpResponseSkinResalePointStore Store(HttpRequestAniversaryPointStoreInfo request) => Reels.Store(Skins);
    public HttpResponseSkinResalePointStoreBuy Buy(HttpRequestAniversaryPointStoreBuy request) => Reels.Buy(Skins, request.buyID);
    public HttpResponseSkinResalePublicAwards Winners(HttpRequestAniversarySkinResalePublicAwards request) => Reels.Winners();
    public HttpResponseSkinResaleMyAwards Mine(HttpRequestAniversarySkinResaleMyAwards request) => Reels.Mine(request.startIndex);

    /// <summary>
    /// The community's totals are fixed numbers. alongDays takes the full days since the account
    /// was made and adds 1, so an account 30 hours old shows 1 + 1 = 2.
    /// </summary>
    public HttpResponseAniversaryHistory History(HttpRequestAniversaryHistory request) => new()
    {
        canShare = true, shareState = Run.Count(c_Shared),
        data = new AniversaryHisData
        {
            totalUser = 1280000, totalLengthByEarth = 3.6f, maxDau = 96000, maxDauDate = Calendar.Week.beginDate, roleID = (int)Me.roleID,
            name = Me.info.publicInfo.name, sex = Me.info.publicInfo.sex,
            createTime = Me.created, maxGrade = LocalResources.Grade2Table.Find(Me.info.bestGrade)?.Name ?? "", maxLength = Me.info.historyScore,
            allKill = Me.info.killCount,
            continueKill = Me.info.maxContinueKill, lifeGoldNum = Me.info.goldNum, lifeBestTimes = Me.info.championCount, bestFriend = Name(Friend),
            visitCount = Me.info.fansNum,
            receiveFlowerCount = Me.info.flowerTotalNum, sendFlowerCount = Me.info.flowerSenderNum, skinCount = Me.info.skinsOwned.Length,
            ornamentCount = Me.info.ornaments.Length,
            alongDays = 1 + (UtcTimeStamp.LocalNow() - Me.created) / UtcTimeStamp.DAYSECOND,
        },
    };

    /// <summary>
    /// Matches and time are estimated from kills, at four kills a match and 90 of time a kill: 400
    /// kills give 100 matches and a time of 36000. One friend fills the three friend entries.
    /// </summary>
    public HttpResponseAniversaryHistory4 History4(HttpRequestAniversaryHistory4 request)
    {
        AniversaryFriendInfo friend = new()
        {
            headInfo = Friend == 0 ? new() : World.Head(Friend), value = Me.friendship.GetValueOrDefault(Friend), thankSt = Run.Count($"thanks {Friend}"),
        };
        return new()
        {
            canShare = true, giftState = Run.Count(c_Shared),
            data = new AniversaryHis4Data
            {
                city = Me.info.publicInfo.area, createTime = Me.created, gameNum = Me.info.killCount / 4, singleGameNum = Me.info.killCount / 4,
                time = Me.info.killCount * 90, results = [],
                fans = Me.fans.Count, friends = Me.friends.Count(), visits = Me.info.fansNum, myCaredFriend = friend, careMeFriend = friend, friend = friend,
            },
        };
    }

    public void Thank(HttpRequestAniversaryThanks request)
    {
        // Comes before the mark, so that an unknown ID is refused without leaving an entry in the
        // run.
        if (!World.Knows(request.targetRoleID)) throw new Refusal(Problem.NoSuchPlayer);
        Run.Once($"thanks {request.targetRoleID}");
        World.Befriend(request.targetRoleID, Kindness.Thanks, 10);
    }

    public HttpResponseReceiveAniversaryHisShareAward ReceiveShared(HttpRequestReceiveAniversaryHisShareAward request)
    {
        // Marked before the grant, so that a refusal here stops the award from being given.
        Run.Once(c_Shared);
        return new() { items = Me.Grant([Luck.Item(c_Ticket, 3), Luck.Item(Account.Gold, 500)]) };
    }

    EventRun Run => Me.Run(nameof(Anniversary));
    /// <summary>
    /// The friend with the highest friendship. One without an entry counts as 0, equals keep the
    /// order of the friends list, and 0 is returned for a player without friends.
    /// </summary>
    uint Friend => Me.friends.OrderByDescending(roleID => Me.friendship.GetValueOrDefault(roleID)).FirstOrDefault();
    string Name(uint roleID) => roleID == 0 ? "" : World.Info(roleID).publicInfo.name;

    static int[] Skins => LocalResources.SkinResaleActivityTable.Find(static row => row.Type == 0)?.Skins1 ?? [];
    Reels Reels => new(World, nameof(Anniversary) + " reels", LocalResources.AniversaryDiamondDrawActivityTable, isFirstFamily: true);

    /// <summary>The same page also shows the season pass's draw, with prizes and tickets of its own.</summary>
    PassDraw PassDraw => new(Me, World.Calendar);

    /// <summary>
    /// Each type has its own run, so luck and prizes of one board don't count towards another.
    /// </summary>
    EventRun BoardRun(int type) => type == c_SeasonPass ? PassDraw.Run : Me.Run($"{nameof(Anniversary)} {type}");

    /// <summary>
    /// Nine fixed cells, then the skin at position type among those on offer: type 0 takes the
    /// first, type 2 the third. Board and Draw treat the last cell as the special one, so nothing
    /// may be added after it.
    /// </summary>
    static ItemInfo[] Cells(int type) =>
    [
        Luck.Item(Account.Gold, 300), Luck.Item(Account.UniversalPieces, 2), Luck.Item(Account.Diamonds, 10), Luck.Item(10),
        Luck.Item(Account.Gold, 800), Luck.Item(11, 2),
        Luck.Item(Account.UniversalPieces, 5), Luck.Item(Account.Diamonds, 30), Luck.Item(Account.Gold, 1500),
        .. Luck.ForGood(DropItemType.Skin, Skins).Skip(type).Take(1),
    ];

    HttpResponseAniversaryLotteryInfo Board(int type) => type == c_SeasonPass ? PassDraw.Board() : new()
    {
        tickets = Me.Amount(c_Ticket), cost = c_Price, multyCost = c_TenPrice, luckyPoints = BoardRun(type).Count(c_Luck), totalLucky = c_LuckyAt,
        jumbleRewards = [],
        items = [.. Cells(type).Select((cell, i) => new AniversaryLotteryDrawInfo
        {
            dropItemID = cell.itemID, count = cell.itemCount, isSpecial = i == Cells(type).Length - 1 ? 1 : 0, hadDrew = Me.Owns(cell.itemID) ? 1 : 0,
        })],
    };

    HttpResponseAniversary3Draw Draw(int type, int drawType)
    {
        // Returns before the spending below, since the pass's draw has tickets of its own.
        if (type == c_SeasonPass) return PassDraw.Draw(many: drawType != 0);
        int count = drawType == 0 ? 1 : 10;
        // Paid before the first roll, so a refused payment leaves the luck count as it was.
        Me.Spend(c_Ticket, count == 1 ? c_Price : c_TenPrice);
        ItemInfo[] cells = Cells(type);
        int[] drawn = [.. Enumerable.Range(0, count).Select(_ =>
        {
            // Counted before the test, so the draw itself is included: with 59 saved up, the next
            // one reaches 60 and is lucky.
            BoardRun(type).Add(c_Luck);
            bool isLucky = BoardRun(type).Count(c_Luck) >= c_LuckyAt || Luck.In100(1);
            // A lucky roll resets the count just as reaching the limit does, so the wait starts
            // again from 0 either way.
            if (isLucky) BoardRun(type).counts[c_Luck] = 0;
            // Next leaves out its upper bound: with ten cells it gives 0 to 8, so the last cell is
            // won by luck alone.
            return isLucky ? cells.Length - 1 : Chance.Source.Next(cells.Length - 1);
        })];
        // The initializers run in the order written, so the prizes are handed out before the
        // tickets left are read.
        return new()
        {
            itemIndex = drawn, rewards = Me.Win(BoardRun(type), drawn.Select(index => cells[index])), tickets = Me.Amount(c_Ticket),
            luckyPoints = BoardRun(type).Count(c_Luck),
        };
    }

    HttpResponseAniversaryAwardList Won(int type) => new()
    {
        items = [.. BoardRun(type).prizes.Select(static prize => Luck.Item(prize.itemID, prize.itemCount))],
    };
}
