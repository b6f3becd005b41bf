using GameMessages;
using static GameMessages.OpenModuleType;
using Settings = GameMessages.HttpResponseSettings;

namespace Backend;

/// <summary>What runs when: six weeks from Monday, then again. The lobby has room for the icons of five events a week.</summary>
static class Schedule
{
    public const int Weeks = 6, DaysAWeek = 7;
    public const int Monday = 0, Tuesday = 1, Wednesday = 2, Thursday = 3, Friday = 4, Saturday = 5, Sunday = 6;

    // Windows that the settings have no field for: the event's own answer tells them.
    public const string TimedMatch = "TimedMatch", Wheel = "CarnivalWheel", Medals = "Medals", ResaleVote = "ResaleVote", ResaleDraw = "ResaleDraw";

    /// <summary>
    /// A window, called like its field of the settings, in one of the weeks from one day to another. <paramref name="Modules"/> are the
    /// screens that it opens. A window may stand in several weeks.
    /// </summary>
    public sealed record Event(int Week, string Window, params OpenModuleType[] Modules)
    {
        public int FirstDay { get; init; } = Monday;
        public int LastDay { get; init; } = Sunday;

        /// <summary>Tells the parts of one module's week apart.</summary>
        public int? Stage { get; init; }
    }

    /// <summary>A play mode that is open on one day of every week.</summary>
    public sealed record DailyMode(int Day, GamePlayMode Mode, SpecialGameType Variant, params OpenModuleType[] Modules)
    {
        /// <summary>The anniversary keeps it open on all days.</summary>
        public bool AllLastWeek { get; init; }
    }

    /// <summary>These last as long as the season.</summary>
    public static readonly Event[] Always =
    [
        new(0, nameof(Settings.pTokenTime), PTokenPanelNew),
        new(0, nameof(Settings.gradeSeasonTime), GradeReward),
        new(0, nameof(Settings.DiretShopTime), DirectStore),
        new(0, nameof(Settings.SixSkinShopTime)),
        new(0, nameof(Settings.weekMonthTime), WeekMonthCard),
        new(0, nameof(Settings.goldTreeTime), GoldTree),
    ];

    // Never in one week: the two skin events, the two group buys, the wheel and the carnival, and events that share the page of the
    // jigsaw, the gift, the quiz, the draw or the history.
    public static readonly Event[] Events =
    [
        new(1, nameof(Settings.upFrameTime), SkinActivityUp),
        new(1, nameof(Settings.divinationActivityTime), DivinationActivity),
        new(1, nameof(Settings.campAgainstTime), CampAgainst),
        new(1, nameof(Settings.koiFishGiftActivityTime), KoiFishActivity),
        new(1, nameof(Settings.jigsawTime), AniversatyPuzzle),
        new(1, nameof(Settings.collectActivityTime), SpringActivity, DailyCollectWord),
        new(1, nameof(Settings.luckyToyActivityTime)),

        new(2, nameof(Settings.wishingtreeTime), WishingTree) { LastDay = Saturday, Stage = 1 },
        new(2, nameof(Settings.wishingtreeAwardTime), WishingTree) { FirstDay = Sunday, Stage = 2 },
        new(2, nameof(Settings.doubleSevenDayActivityTime), DoubleSevenDayActivity),
        new(2, nameof(Settings.groupBuy2Time), GroupBuy2Activity),
        new(2, nameof(Settings.AntiepidemicQNATime), AniversatyQNA),
        new(2, nameof(Settings.AniversaryHistoryTime), AniversaryHistory),
        new(2, nameof(Settings.cumulationRechargeTime), CumulationRecharge),
        new(2, TimedMatch),
        new(2, Wheel),
        new(2, Medals, PTokenPersonalBuff),

        new(3, nameof(Settings.downFrameTime), SkinActivityDown),
        new(3, nameof(Settings.NationalDayActivityTime), NationalDayActivity),
        new(3, nameof(Settings.microPay2Time), NationalDayMicroPay),
        new(3, nameof(Settings.decorateUpActivityTime), DecorateUpActivity),
        new(3, nameof(Settings.boxActivityStartTime), BoxActivity),
        new(3, nameof(Settings.diamondShootTime), DiamondShoot),
        new(3, nameof(Settings.drawSkinActivityTime)),
        new(3, nameof(Settings.boxTime)),

        new(4, nameof(Settings.skinEvolutionActivityTime), SkinEvolutionActivityUp),
        new(4, nameof(Settings.dogTributeTime), DogTribute) { LastDay = Wednesday },
        new(4, nameof(Settings.dogRewardTime), DogAward) { FirstDay = Thursday },
        new(4, nameof(Settings.girldsDayActivityTime), AniversatyGift),
        new(4, nameof(Settings.ghostSkinActivityTime), GhostSkinActivity),
        new(4, nameof(Settings.qqLimitSkinTime), VARizaLimitSkinActivity),
        new(4, nameof(Settings.groupBuyTime), GroupBuy),
        new(4, nameof(Settings.OfficialCompetitionTime), OfficialCompetition),
        new(4, nameof(Settings.ExperienceSkinsTime)),

        new(5, nameof(Settings.skinResaleActivityTime), SkinResaleActivity),
        new(5, ResaleVote, SkinResaleActivity) { LastDay = Wednesday, Stage = 1 },
        new(5, ResaleDraw, SkinResaleActivity) { FirstDay = Thursday, Stage = 2 },
        new(5, nameof(Settings.pendantDownActivityTime), PendantActivityDown),
        new(5, nameof(Settings.ggActivityTime), GiftGivingActivity),
        new(5, nameof(Settings.SingleLuckyDrawTime), AniversaryLuckyDraw),
        new(5, nameof(Settings.HangWidgetGiftEndTime), HangWidgetGift),
        new(5, nameof(Settings.microPaymentTime), MicroPayment),
        new(5, nameof(Settings.PTokenDrawTime), PTokenActivities),
        new(5, nameof(Settings.PTokenGiftTime)),
        new(5, nameof(Settings.monthCardSaleTime)),

        new(6, nameof(Settings.Aniversary3ActivityTime), AniversaryActivities, Aniversaty3EntryPage, AniversaryActivityEntry, AniversatyHistoryNotice,
            AniversatyLotteryDrawActivity, AniversatySkinResaleActivity, UnlimitGamePlayIntro, CollectionCloth, CollectionDiamondStore),
        new(6, nameof(Settings.turnTableTime), Carnival),
        new(6, nameof(Settings.turnTableAwardTime)),
        new(6, nameof(Settings.clothActivityTime), ClothActivityUp),
        new(6, nameof(Settings.collectActivityTime)),
        new(6, nameof(Settings.WishingDrawTime), WishingDraw),
    ];

    public static readonly DailyMode[] Modes =
    [
        new(Monday, GamePlayMode.SINGLE, SpecialGameType.LARGE_HEAD, LargeHeadModeIntro),
        new(Tuesday, GamePlayMode.GEM_BATTLE, SpecialGameType.DEFAULT, GemBattleModeIntro),
        new(Wednesday, GamePlayMode.BATTLEROYALE, SpecialGameType.JOY, JoyTeamBRIntro),
        new(Thursday, GamePlayMode.BIOHAZARD, SpecialGameType.DEFAULT, BioIntro),
        new(Friday, GamePlayMode.BATTLEROYALE, SpecialGameType.UNLIMIT_FIRE, UnlimitFireBRIntro) { AllLastWeek = true },
        new(Saturday, GamePlayMode.SINGLE, SpecialGameType.SINGLE_2, SingleFree2ModeIntro) { AllLastWeek = true },
        new(Sunday, GamePlayMode.MESS, SpecialGameType.DEFAULT, SkillMessRoom),
    ];

    /// <summary>The days of the guild contest by its stage: announced, three days of matches, results.</summary>
    public static readonly int[] ContestDays = [Thursday, Friday, Saturday, Sunday, Monday];

    /// <summary>Where the calendar is turned to for a name; what is null stays as it is.</summary>
    public static readonly IReadOnlyDictionary<string, (int? Week, int? Day)> Places = FindPlaces();

    public static IEnumerable<string> Names => Places.Keys.Order(StringComparer.Ordinal);

    static Dictionary<string, (int? Week, int? Day)> FindPlaces()
    {
        Dictionary<string, (int? Week, int? Day)> places = [];
        foreach (Event each in Events)
        {
            (int?, int?) place = (each.Week, each is { FirstDay: Monday, LastDay: Sunday } ? null : each.FirstDay);
            if (each.Window is TimedMatch or Wheel or Medals) places[each.Window] = place;
            foreach (OpenModuleType module in each.Modules)
            {
                places.TryAdd($"{module}", place);
                if (each.Stage != null) places[$"{module}:{each.Stage}"] = place;
            }
        }
        foreach (DailyMode mode in Modes)
            foreach (OpenModuleType module in mode.Modules) places[$"{module}"] = (null, mode.Day);

        for (int stage = 0; stage < ContestDays.Length; stage++) places[$"{UnionMatch}:{stage}"] = (null, ContestDays[stage]);
        places[$"{UnionMatch}"] = places[$"{UnionMatchRoom}"] = places[$"{UnionMatchNewRanks}"] = (null, Friday);
        places[$"{UnionMatchKnockout}"] = (null, Sunday);
        places[$"{UnionMatchResult}"] = (null, Monday);

        // The last two run for one player at a time, and for everybody once they are asked for.
        foreach (OpenModuleType module in Always.SelectMany(static each => each.Modules)
            .Concat([ActivityLobby, TimeLimitedTask, ExchangeTask, NoviceImprovesLogin, BackFlowActivity]))
            places[$"{module}"] = (null, null);
        return places;
    }
}
