using Game;
using Module = GameMessages.OpenModuleType;
using Settings = GameMessages.HttpResponseSettings;

namespace Backend;

/// <summary>What runs when: six weeks from Monday, then again. The lobby has room for the icons of five events a week.</summary>
static class Schedule
{
    public const int Weeks = 6, DaysAWeek = 7, WeekSeconds = DaysAWeek * UtcTimeStamp.DAYSECOND;
    public const int Monday = 0, Tuesday = 1, Wednesday = 2, Thursday = 3, Friday = 4, Saturday = 5, Sunday = 6;

    // Windows that the settings have no field for: the event's own answer tells them.
    public const string TimedMatch = "TimedMatch", CarnivalWheel = "CarnivalWheel", Medals = "Medals", ResaleVote = "ResaleVote", ResaleDraw = "ResaleDraw";
    public const string AddedRound = "UnionMatch:Added", Summary = "UnionMatch:Summary", Rematch = "UnionMatch:Rematch",
        NoWinner = "UnionMatch:NoWinner", Final = "UnionMatch:Final";
    public const string CampRace = "CampRace", CampResults = "CampResults", GroupJoining = "GroupJoining", GroupSale = "GroupSale",
        LastHarvest = "LastHarvest", LuckyStore = "LuckyStore";

    /// <summary>Editions of the official competition other than that of the date.</summary>
    public const string RoyaleCompetition = "OfficialCompetition:Royale", TeamCompetition = "OfficialCompetition:Teams";

    /// <summary>
    /// A window, called like its field of the settings, in one of the weeks from one day to another. <paramref name="Modules"/> are the
    /// screens that it opens. A window may stand in several weeks.
    /// </summary>
    public sealed record Event(int Week, string Window, params Module[] Modules)
    {
        public int FirstDay { get; init; } = Monday;
        public int LastDay { get; init; } = Sunday;

        /// <summary>The number behind the module's name in <see cref="Places"/>, where it has several windows: parts of a week, or other weeks.</summary>
        public int? Stage { get; init; }
    }

    /// <summary>These last as long as the season.</summary>
    public static readonly Event[] Always =
    [
        new(0, nameof(Settings.pTokenTime), Module.PTokenPanelNew),
        new(0, nameof(Settings.gradeSeasonTime), Module.GradeReward),
        new(0, nameof(Settings.DiretShopTime), Module.DirectStore),
        new(0, nameof(Settings.SixSkinShopTime)),
        new(0, nameof(Settings.weekMonthTime), Module.WeekMonthCard),
        new(0, nameof(Settings.goldTreeTime), Module.GoldTree),
    ];

    // Never in one week: the two skin events, the two group buys, the wheel of fortune and the carnival's, and events that share the page of the
    // jigsaw, the gift, the quiz, the draw or the history.
    public static readonly Event[] Events =
    [
        new(1, nameof(Settings.upFrameTime), Module.SkinActivityUp),
        new(1, nameof(Settings.divinationActivityTime), Module.DivinationActivity),
        new(1, nameof(Settings.campAgainstTime)),
        new(1, CampRace, Module.CampAgainst) { LastDay = Saturday, Stage = 1 },
        new(1, CampResults, Module.CampAgainst) { FirstDay = Sunday, Stage = 2 },
        new(1, nameof(Settings.koiFishGiftActivityTime), Module.KoiFishActivity),
        new(1, nameof(Settings.jigsawTime), Module.AniversatyPuzzle),
        new(1, nameof(Settings.collectActivityTime), Module.SpringActivity, Module.DailyCollectWord),
        new(1, nameof(Settings.luckyToyActivityTime)),

        new(2, nameof(Settings.wishingtreeTime), Module.WishingTree) { LastDay = Saturday, Stage = 1 },
        new(2, nameof(Settings.wishingtreeAwardTime)),
        new(2, LastHarvest, Module.WishingTree) { FirstDay = Sunday, Stage = 2 },
        new(2, nameof(Settings.doubleSevenDayActivityTime), Module.DoubleSevenDayActivity),
        new(2, nameof(Settings.groupBuy2Time)),
        new(2, GroupJoining, Module.GroupBuy2Activity) { LastDay = Thursday, Stage = 1 },
        new(2, GroupSale, Module.GroupBuy2Activity) { FirstDay = Friday, Stage = 2 },
        new(2, nameof(Settings.AntiepidemicQNATime), Module.AniversatyQNA),
        new(2, nameof(Settings.AniversaryHistoryTime), Module.AniversaryHistory, Module.AniversatyHistoryNotice),
        new(2, nameof(Settings.cumulationRechargeTime), Module.CumulationRecharge),
        new(2, TimedMatch),
        new(2, CarnivalWheel),
        new(2, Medals, Module.PTokenPersonalBuff),

        new(3, nameof(Settings.downFrameTime), Module.SkinActivityDown),
        new(3, nameof(Settings.NationalDayActivityTime), Module.NationalDayActivity),
        new(3, nameof(Settings.microPay2Time), Module.NationalDayMicroPay),
        new(3, nameof(Settings.decorateUpActivityTime), Module.DecorateUpActivity),
        new(3, nameof(Settings.boxActivityStartTime), Module.BoxActivity),
        new(3, nameof(Settings.diamondShootTime), Module.DiamondShoot),
        new(3, nameof(Settings.boxTime)),

        new(4, nameof(Settings.skinEvolutionActivityTime), Module.SkinEvolutionActivityUp),
        new(4, nameof(Settings.dogTributeTime), Module.DogTribute) { LastDay = Wednesday },
        new(4, nameof(Settings.dogRewardTime), Module.DogAward) { FirstDay = Thursday },
        new(4, nameof(Settings.girldsDayActivityTime), Module.AniversatyGift),
        new(4, nameof(Settings.ghostSkinActivityTime), Module.GhostSkinActivity),
        new(4, nameof(Settings.qqLimitSkinTime), Module.VARizaLimitSkinActivity),
        new(4, nameof(Settings.groupBuyTime), Module.GroupBuy),
        new(4, nameof(Settings.OfficialCompetitionTime), Module.OfficialCompetition),
        new(4, nameof(Settings.ExperienceSkinsTime)),

        new(5, nameof(Settings.skinResaleActivityTime), Module.SkinResaleActivity),
        new(5, ResaleVote, Module.SkinResaleActivity) { LastDay = Wednesday, Stage = 1 },
        new(5, ResaleDraw, Module.SkinResaleActivity) { FirstDay = Thursday, Stage = 2 },
        new(5, nameof(Settings.pendantDownActivityTime), Module.PendantActivityDown),
        new(5, nameof(Settings.ggActivityTime), Module.GiftGivingActivity),
        new(5, nameof(Settings.SingleLuckyDrawTime), Module.AniversaryLuckyDraw),
        new(5, nameof(Settings.HangWidgetGiftEndTime), Module.HangWidgetGift),
        new(5, nameof(Settings.microPaymentTime), Module.MicroPayment),
        new(5, nameof(Settings.PTokenDrawTime), Module.PTokenActivities),
        new(5, nameof(Settings.PTokenGiftTime)),
        new(5, nameof(Settings.monthCardSaleTime)),

        new(6, nameof(Settings.Aniversary3ActivityTime), Module.AniversaryActivities, Module.Aniversaty3EntryPage, Module.AniversaryActivityEntry,
            Module.AniversatyLotteryDrawActivity, Module.AniversatySkinResaleActivity,
            Module.UnlimitGamePlayIntro, Module.CollectionCloth, Module.CollectionDiamondStore),
        new(6, nameof(Settings.turnTableTime), Module.Carnival) { LastDay = Saturday },
        new(6, nameof(Settings.turnTableAwardTime)),
        new(6, LuckyStore, Module.Carnival) { FirstDay = Sunday, Stage = 2 },
        new(6, nameof(Settings.clothActivityTime), Module.ClothActivityUp),
        new(6, nameof(Settings.collectActivityTime), Module.SpringActivity) { Stage = 2 },
        new(6, nameof(Settings.microPay2Time)),
        new(6, nameof(Settings.WishingDrawTime), Module.WishingDraw) { Stage = 2 },
    ];

    /// <summary>The play modes that are open on one day of every week.</summary>
    public static List<GameMode> Modes => GameMode.All.FindAll(static mode => mode.Day > 0);

    /// <summary>The days of the guilds' contest by its stage: announced, three days of matches, results.</summary>
    public static readonly int[] ContestDays = [Thursday, Friday, Saturday, Sunday, Monday];

    /// <summary>
    /// Parts of the contest's Sunday that are soon over, in seconds from the contest's beginning. Who turns to one finds it there at any hour.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, int> ContestMoments = new Dictionary<string, int>
    {
        [AddedRound] = 291600, [Summary] = 302460, [Rematch] = 303010, [NoWinner] = 305500, [Final] = 331260,
    };

    /// <summary>Where the calendar is turned to for a name; what is null stays as it is.</summary>
    public static readonly IReadOnlyDictionary<string, (int? Week, int? Day)> Places = FindPlaces();

    public static IEnumerable<string> Names => Places.Keys.Order(StringComparer.Ordinal);

    static Dictionary<string, (int? Week, int? Day)> FindPlaces()
    {
        Dictionary<string, (int? Week, int? Day)> places = [];
        foreach (Event each in Events)
        {
            (int?, int?) place = (each.Week, each is { FirstDay: Monday, LastDay: Sunday } ? null : each.FirstDay);
            if (each.Window is CarnivalWheel or Medals or nameof(Settings.ExperienceSkinsTime)) places[each.Window] = place;
            foreach (Module module in each.Modules)
            {
                places.TryAdd($"{module}", place);
                if (each.Stage != null) places[$"{module}:{each.Stage}"] = place;
            }
        }
        foreach (GameMode mode in Modes)
        {
            places[mode.Name] = (null, mode.Day - 1);
            if (mode.Module != Module.NoneType) places[$"{mode.Module}"] = places[mode.Name];
        }

        // Its preliminaries, its final and its awards.
        int timed = Array.Find(Events, static each => each.Window == TimedMatch)!.Week;
        (places[TimedMatch], places[$"{TimedMatch}:2"], places[$"{TimedMatch}:3"]) = ((timed, Wednesday), (timed, Saturday), (timed, Sunday));

        for (int stage = 0; stage < ContestDays.Length; stage++) places[$"{Module.UnionMatch}:{stage}"] = (null, ContestDays[stage]);
        foreach (string moment in ContestMoments.Keys) places[moment] = (null, Sunday);
        places[$"{Module.UnionMatch}"] = places[$"{Module.UnionMatchRoom}"] = places[$"{Module.UnionMatchNewRanks}"] = (null, Friday);
        places[$"{Module.UnionMatchKnockout}"] = (null, Sunday);
        places[$"{Module.UnionMatchResult}"] = (null, Monday);
        foreach ((string stage, int day) in new[] { ("", Wednesday), (":2", Friday), (":3", Sunday) })
            places[$"{Module.OfficialCompetition}{stage}"] = (places[$"{Module.OfficialCompetition}"].Week, day);
        places[RoyaleCompetition] = places[TeamCompetition] = places[$"{Module.OfficialCompetition}"];
        places[RedPackets.RainEvent] = (null, null);

        // The last two run for one player at a time, and for everybody once they are asked for.
        foreach (Module module in Always.SelectMany(static each => each.Modules)
            .Concat([Module.ActivityLobby, Module.TimeLimitedTask, Module.ExchangeTask, Module.NoviceImprovesLogin, Module.BackFlowActivity]))
            places[$"{module}"] = (null, null);
        places[nameof(EarlierPass)] = places[nameof(UpdateRebate)] = (null, null);
        foreach (string stage in (string[])[SeasonEnd.Ended, SeasonEnd.EndsSoon, SeasonEnd.EndedWithOldGrades, SeasonEnd.EndedWithNewGrades])
            places[stage] = (null, null);
        return places;
    }
}
