/*
 * Checks that what a player earned or paid for in an event, and did not collect, comes by letter
 * once the week is over. Each entry of a table names a service, an event and a way to earn, and
 * one test takes an entry by its key, lets the player earn, moves the calendar and clock on and
 * searches the mails. A second test sends the clock far ahead and back and expects the weekly
 * letters all the same. A third compares the table with the services that override CollectRest, so
 * the table has to grow with them. Deeds are written straight into the account, and a heartbeat
 * has to be answered before the mails are read.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>What was earned or paid for in an event and not collected, when its week is over.</summary>
public class EventEndTests : PlayingTest
{
    /// <summary>
    /// Both are item IDs, compared below with the itemID of what lies in a letter.
    /// </summary>
    const int c_Gold = Account.Gold, c_Diamonds = Account.Diamonds;

    /// <summary>The letter with what was paid for, whatever it is.</summary>
    const string c_Paid = "付款奖励";

    /// <summary>What has the player earn something in an event, the end of the title of the letter that follows, and an item that must lie in it; 0 for any.</summary>
    sealed record Case(Type Service, string Event, string Letter, int Item, Action<World, Account> Earn);

    /// <summary>
    /// The key is the name under which a case is run. Event is looked up in Schedule.Places, so it
    /// has to be a key there, even where the award has little to do with that event. A service may
    /// stand here several times, once for each way to earn.
    /// </summary>
    static readonly Dictionary<string, Case> s_Cases = new()
    {
        ["a paid lucky bag"] = new(typeof(KoiFish), "KoiFishActivity", c_Paid, c_Diamonds, Paid(1600002)),
        ["a paid pull of the lever"] = new(typeof(DecorationDraws), "DecorateUpActivity", c_Paid, 0, Paid(1500001)),
        ["a paid pendant"] = new(typeof(PendantFarewell), "PendantActivityDown", c_Paid, 0, Paid(900003)),
        ["a paid gift of capsules"] = new(typeof(SkinEvents), "SkinActivityDown", c_Paid, 10, Paid(900002)),
        ["a paid gift of the evolution"] = new(typeof(Evolutions), "SkinEvolutionActivityUp", c_Paid, 4, Paid(800005)),
        ["awards for capsules"] = new(typeof(SkinEvents), "SkinActivityUp", "皮肤活动奖励", c_Gold, Did(nameof(LuckyToys), LuckyToys.Capsules, 5)),
        ["awards for all who evolve skins"] = new(typeof(Evolutions), "SkinEvolutionActivityUp", "进化之旅奖励", c_Gold, static (_, _) => { }),
        ["awards for payments"] = new(typeof(RechargeTrack), "CumulationRecharge", "累计充值奖励", c_Diamonds,
            static (_, me) => me.payments.Add(new() { time = UtcTimeStamp.LocalNow(), price = 680 })),
        ["boxes of a shared purchase"] = new(typeof(SharedBoxes), "GroupBuy", "全服团购奖励", 0, Did(nameof(SharedBoxes), "bought")),
        ["a chest for keys"] = new(typeof(ChestLadder), "BoxActivity", "连环宝箱奖励", 0, Did(nameof(ChestLadder), "keys", 2)),
        ["the carnival's free spins"] = new(typeof(LuckyWheel), Schedule.CarnivalWheel, "嘉年华奖励", 0, static (_, me) =>
        {
            // The level is set to TimedMatch.Level, and two matches are written down as deeds
            // instead of being played.
            me.info.publicInfo.levelInfo.level = TimedMatch.Level;
            me.Run(nameof(Deed)).Add($"{Deed.Match}", 2);
        }),
        ["a wish"] = new(typeof(WishingDraw), "WishingDraw", "星愿成真奖励", 0,
            static (_, me) => me.Run(nameof(WishingDraw)).Add($"joined {UtcTimeStamp.LocalNow() / UtcTimeStamp.DAYSECOND + 1} 0")),
        ["what the imp hasn't got"] = new(typeof(Divination), "DivinationActivity", "占卜屋奖励", c_Gold, static (_, me) =>
        {
            // The run needs both: the state of a won game, and the forty gold remembered as its
            // yield, which is what the letter is searched for.
            me.Run(nameof(Divination)).Add("state", (int)DivinationState.VICTORY);
            me.Run(nameof(Divination)).Remember(c_Gold, 40);
        }),
        ["a ripe tree"] = new(typeof(WishingTrees), "WishingTree", "许愿树奖励", 12, Did(nameof(WishingTrees), "planted 0")),
        ["the camps' awards"] = new(typeof(Camps), "CampAgainst", "阵营对抗奖励", 410081, static (_, me) =>
        {
            me.Run(nameof(Camps)).counts["camp"] = 1;
            me.Run(nameof(Camps)).counts["points"] = 1000;
        }),
        ["the dog's presents"] = new(typeof(DogTribute), "DogAward", "旺财报恩奖励", c_Gold, Did(nameof(DogTribute), "fed")),
        ["a lovers' frame"] = new(typeof(DoubleSeven), "DoubleSevenDayActivity", "鹊桥会奖励", 410061, Did(nameof(DoubleSeven), "earned 1")),
        ["medals for the whole jigsaw"] = new(typeof(NationalDay), "AniversatyPuzzle", "节日活动奖励", 300291, Did(nameof(NationalDay), "Stars", 72)),
        ["a day of the quiz"] = new(typeof(NationalDay), "AniversatyQNA", "节日活动奖励", c_Gold, Did(nameof(NationalDay), "right 0", 3)),
        ["the week's tasks"] = new(typeof(TimedTasks), "DogAward", "上周限时任务奖励", Account.CapsuleTicket, Did(nameof(Deed), $"{Deed.Match}", 5)),
        ["a welcome"] = new(typeof(Returning), "BoxActivity", "回归活动奖励", Account.CapsuleTicket, static (_, me) =>
        {
            // The return lies one day back, so it is eight days old when the letter is first
            // looked for, and fifteen the second time.
            me.cameBack = UtcTimeStamp.LocalNow() - UtcTimeStamp.DAYSECOND;
            me.SinceReturn.Add($"{Deed.Match}", 8);
        }),
        ["a place in the competition"] = new(typeof(Competition), "OfficialCompetition", "官方赛事奖励", 34, static (world, me) =>
        {
            // The grade is set to the one that Gates asks for this mode before the competition is
            // played to third place.
            me.info.publicInfo.grade = Gates.Of(GamePlayMode.OFFICIAL_COMPITITION);
            CompetitionTests.Play(world.Competition, place: 3);
        }),
        ["the places of a timed match"] = new(typeof(TimedMatch), "TimedMatch", "限时赛奖励", c_Gold, Did(nameof(TimedMatch), "0", 400)),
        ["a skin of the first days, whose last two keys are still in the bag"] = new(typeof(FirstDays), "DogAward", "新手计划奖励", 126114, static (_, me) =>
        {
            // Thirteen days back makes this the account's fourteenth day; after the first step of
            // seven days it is twenty days old.
            me.created = UtcTimeStamp.LocalNow() - 13 * UtcTimeStamp.DAYSECOND;
            me.Always(nameof(FirstDays)).counts["family"] = FirstDays.Families[0];
            me.Always(nameof(FirstDays)).counts["pushed"] = 5;
        }),
        ["keys for the tasks of the first days"] = new(typeof(EventTasks), "DogAward", "上周的活动任务奖励", Novice.KeyItemID, static (_, me) =>
        {
            // The account is as old as the current week, so the week that is wound up is its
            // first.
            me.created = Calendar.Week.beginDate;
            me.Run(nameof(Deed)).Add($"{Deed.Match}", 3);
        }),
        ["tickets of the divination house"] = new(typeof(EventTasks), "DivinationActivity", "上周的活动任务奖励", 4032, KnowsEvents),
        ["energy for a camp"] = new(typeof(EventTasks), "CampAgainst", "上周的活动任务奖励", Camps.EnergyItem, KnowsEvents),
        ["matches in a mode of the day"] = new(typeof(ModeAwards), "DogAward", "上周的每日玩法奖励", c_Diamonds,
            Did($"{nameof(ModeAwards)} {(int)Schedule.Modes[0].PlayMode} {(int)Schedule.Modes[0].SpecialType}", nameof(Match), 6)),
        ["the pool of a signed week"] = new(typeof(LoginAwards), "DogAward", "上周签到奖池奖励", c_Gold, static (_, me) =>
        {
            // The pool is tied to its week by signWeek, so that has to be the beginning of the
            // current week, before the clock moves on.
            me.signWeek = Calendar.Week.beginDate;
            me.signedDays = new int[Schedule.DaysAWeek];
            me.signPool = 300;
        }),
        ["chests and tasks of the battle royale"] = new(typeof(RoyaleLobby), "DogAward", "上周大逃杀奖励", RoyaleWheel.Ticket,
            Did(nameof(RoyaleCareer), $"{RoyaleCareer.Count.Matches}", 6)),
        ["chests for stars"] = new(typeof(GradeStars), "DogAward", "上周集星有礼奖励", c_Diamonds, static (_, me) =>
        {
            // The grade is set to the gate for stars, and the eight stars go straight into the
            // counter of the run.
            me.info.bestGrade = Gates.Stars;
            me.Run(nameof(GradeStars)).Add(GradeStars.Stars, 8);
        }),
        ["tickets of the season pass's draw"] = new(typeof(PassEvents), "PTokenActivities", "赛季活动奖励", 0, static (_, me) => me.GainPassExp(PassDraw.ExpATicket)),
        ["free turns for votes"] = new(typeof(SkinResale), "SkinResaleActivity:2", "皮肤投票奖励", 0, Did(nameof(SkinResale), "unchanged votes", 3)),
        ["points for a skin"] = new(typeof(Anniversary), "AniversaryActivities", "好运三连奖励", 126104, Did("AnniversaryReels", "points", 150)),
        ["all skins of the family that won"] = new(typeof(SkinResale), "SkinResaleActivity:2", "皮肤投票奖励", 0,
            static (world, me) => me.Grant(Luck.ForGood(DropItemType.Skin, SkinResale.WinningSkins(world)))),
        ["a summoned cloth"] = new(typeof(ClothEvents), "ClothActivityUp", "云装登场奖励", 4201,
            static (_, me) => me.Grant(LocalResources.DropItemTable.First(static item => item is { Type: DropItemType.Cloth, TypeId: 60101, Seconds: < 0 }).Id)),
        ["a vote for a cloth"] = new(typeof(ClothEvents), "ClothActivityUp", "云装登场奖励", c_Gold, Did(nameof(ClothEvents), "votes 2")),
        ["what a friend gives back"] = new(typeof(GiftGiving), "GiftGivingActivity", "友情礼盒奖励", c_Gold, static (world, me) =>
            GiftWall.Give(world, me.roleID, People.RoleIDs.First(), LocalResources.GiftTable.Get(LocalResources.GiftGivingAwardInfoTable[0].gift_id), 1)),
        ["a friend's present"] = new(typeof(GiftGiving), "GiftGivingActivity", "友情礼盒奖励", c_Gold, static (world, me) =>
            GiftWall.Give(world, People.RoleIDs.First(), me.roleID, LocalResources.GiftTable.Get(LocalResources.GiftGivingAwardInfoTable[0].gift_id), 1)),
        ["all pieces of a skin"] = new(typeof(LimitedSkin), "VARizaLimitSkinActivity", "限量皮肤奖励", 113064, static (_, me) => me.Grant(113068, 180)),
    };

    /// <summary>
    /// Only the names are handed to xUnit. A string can be serialized, so each case is listed and
    /// can be run by itself, which the delegates in a Case would prevent.
    /// </summary>
    public static TheoryData<string> Cases => [.. s_Cases.Keys];

    /// <summary>
    /// Lets the player earn, ends the event and then looks at the mails after one week and after
    /// two. Exactly one letter must fit both times: none would mean that the award was lost, two
    /// that it was sent again.
    /// </summary>
    [Theory]
    [MemberData(nameof(Cases))]
    public void Comes_by_letter_once(string what)
    {
        (_, string name, string title, int item, Action<World, Account> earn) = s_Cases[what];
        // The event has to be on before the player earns, since earning writes to the runs of the
        // current week.
        Restart(new Scenario { Event = name, Player = PlayerKind.Beginner });
        LogIn();
        ChangeAccount(me => earn(Servers.World, me));
        // Noted after earning, which may itself change the gold, so that the comparison at the end
        // only sees what the passing weeks have done.
        int gold = Me.info.gold;
        // Later in the same week the game is started without the event.
        Servers.World.Calendar.TurnTo(null, Schedule.Places[name].Week % Schedule.Weeks + 1);
        // The servers are asked once in the changed calendar before the week ends, so they have
        // already worked without the event when its awards fall due.
        AskServers();

        for (int week = 0; week < 2; week++)
        {
            // Counted from the present clock, so each pass goes one week further: 7 days, then 14.
            Date = Clock.Utc().AddDays(7);
            AskServers();
            // The end of the title is compared, so something may stand before it. With item 0 any
            // item will do, but an empty letter never fits, as Any finds nothing in it.
            MailInfo letter = Assert.Single(Me.mails, letter => letter.title.EndsWith(title) && letter.items.Any(given => item == 0 || given.itemID == item));
            Assert.All(letter.items, static given => Assert.True(given.itemCount > 0));
        }
        // The award lies in the letter and must not have been credited to the account as well.
        Assert.Equal(gold, Me.info.gold);
    }

    /// <summary>
    /// An account that was once used at a later date must get its season back at the right date,
    /// and must go on receiving its weekly letters although the weeks that follow lie before that
    /// later date.
    /// </summary>
    [Fact]
    public void Comes_also_after_one_login_with_a_clock_that_is_ahead_which_takes_no_season_pass_either()
    {
        LogIn();
        // The season's first day.
        TurnClockTo(Calendar.SeasonTime.endDate + 60);
        Restart();
        LogIn();
        ChangeAccount(static me => me.GivePass(rapid: true));
        (int season, int exp, DateTime now) = (Me.season, Me.info.pTokenExp, Clock.Utc());
        // Days from now. At 100 and 200 the account shows the calendar's season, without a pass
        // and with no experience; back at 0 it must show the noted season, pass and experience.
        foreach (int ahead in new[] { 100, 200, 0 })
        {
            // Counted from the noted time and not from the clock, so the second jump is 200 days
            // and not 300.
            Date = now.AddDays(ahead);
            Restart();
            LogIn();
            AskServers();
            Assert.Equal(ahead == 0 ? (season, true, exp) : (Calendar.Season, false, 0), (Me.season, Me.hasPass, Me.info.pTokenExp));
        }
        // These are 7, 14 and 21 days from now, all earlier than the 200 days at which the account
        // has already been.
        for (int week = 1; week < 4; week++)
        {
            ChangeAccount(static me =>
            {
                // Emptied each time, so that a letter found below can't be one of an earlier week.
                me.mails = [];
                me.Run(nameof(Deed)).Add($"{Deed.Match}", 5);
                // The key is the beginning of the week that is about to end, so this has to be
                // written before the date changes.
                me.givenByWeek[Calendar.Week.beginDate] = 1_000_000;
            });
            Date = now.AddDays(7 * week);
            Restart();
            LogIn();
            // Nobody waits for this answer; the heartbeat that follows is what the test waits for.
            GameHttpManager.Inst!.Send(new HttpRequestModuleStatus());
            AskServers();
            Assert.Contains(Me.mails, static letter => letter.title == "上周限时任务奖励");
            Assert.Contains(Me.mails, static letter => letter.title.Contains("周榜", StringComparison.Ordinal));
        }
    }

    /// <summary>
    /// Sends a heartbeat and waits until its callback has run. Without the wait, Me would be read
    /// before the servers have acted on the new date.
    /// </summary>
    void AskServers()
    {
        bool told = false;
        GameHttpManager.Inst!.Send(new HttpRequestHeartbeat(), _ => told = true);
        Until("the servers have answered", () => told);
    }

    /// <summary>
    /// A service counts if it declares CollectRest itself; one that merely inherits it has its base
    /// class as DeclaringType and is left out. Except compares as sets, so several cases for one
    /// service do no harm. A new override without a case makes this test fail.
    /// </summary>
    [Fact]
    public void Holds_for_each_event_that_has_something_to_collect() =>
        Assert.Empty(typeof(Service).Assembly.GetTypes()
            .Where(static type => type.IsSubclassOf(typeof(Service)) && type.GetMethod(nameof(Service.CollectRest))!.DeclaringType == type)
            .Except(s_Cases.Values.Select(static each => each.Service)));

    /// <summary>
    /// Books a payment for these goods directly on the account, without an order.
    /// </summary>
    static Action<World, Account> Paid(int goods) => (_, me) => me.CountPayment(new() { goodsID = goods });

    /// <summary>
    /// For cases about event tasks: the grade is set to the gate for events, and then three matches
    /// are counted.
    /// </summary>
    static void KnowsEvents(World world, Account me)
    {
        me.info.bestGrade = Gates.Events;
        me.Run(nameof(Deed)).Add($"{Deed.Match}", 3);
    }

    /// <summary>
    /// Adds to a counter in a run of the player. Both strings have to be those that the service
    /// reads, or it finds nothing to send and the case fails for want of a letter.
    /// </summary>
    static Action<World, Account> Did(string run, string what, int count = 1) => (_, me) => me.Run(run).Add(what, count);
}
