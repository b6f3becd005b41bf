/*
 * Decides from the server's settings, the player's best grade and the clock which modules can be
 * opened, whether an open screen still has something to offer, and which pages come up by
 * themselves. IsModuleOpen settles a few types by hand and looks the others up in s_Gates;
 * HasMoreToOffer asks s_Offers first and falls back on IsModuleOpen. Both tables hold functions,
 * run anew for each question, so an answer can change while a screen is open. Settings and
 * PlayerInfo may still be null, and each rule has its own answer for that. What comes once is
 * remembered in values stored for each role, so those checks need a player who is logged in.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// Which modules are open, and what opens by itself.
public static partial class LocalDataCenter
{
    /// <summary>Below every threshold until it is known.</summary>
    static int BestGrade => PlayerInfo?.bestGrade ?? -1;

    /// <summary>Whether a module's template is worth loading.</summary>
    public static bool IsModuleOpen(ResourcePrefabInfo info) => IsModuleOpen(info.ModuleType, 0);

    /// <summary>Whether a module can be opened now. Most are always open. Only events with several runs heed the module's id.</summary>
    public static bool IsModuleOpen(OpenModuleType type, int moduleID = 0)
    {
        // Has to be answered by hand: the type has no entry in s_Gates, and a type without an
        // entry counts as open.
        if (type == OpenModuleType.IOSRechargeFeedback) return false;
        // Open in every stage but Collected. Like the cloth module below, it is decided before
        // Settings is looked at, so it can be open while the settings are still missing.
        if (type == OpenModuleType.FirstCharge) return FirstRecharge.State != FirstRecharge.Stage.Collected;
        if (type == OpenModuleType.Cloth) return ClothManager.IsClothOpen();
        // Until the settings arrive, a type is open only if no rule exists for it: Union has a
        // gate and stays closed. The two task types are named because their rules stand in the
        // switch below and not in the table; another type given its own case there must be named
        // here too, or it would be open too early.
        if (Settings is not { } set) return !s_Gates.ContainsKey(type) && type is not (OpenModuleType.TimeLimitedTask or OpenModuleType.ExchangeTask);
        // With id 0 one running window is enough for a task type. With another id only the window
        // of that id is asked, and an exchange task must then have moduleType 0 as well, which is
        // not looked at for id 0.
        return type switch
        {
            OpenModuleType.TimeLimitedTask => IsTaskOpen(set.timeLimitedTaskTime, moduleID, anyType: true),
            OpenModuleType.ExchangeTask => IsTaskOpen(set.exchangeTaskTime, moduleID, anyType: false),
            _ => !s_Gates.TryGetValue(type, out Func<HttpResponseSettings, bool>? isOpen) || isOpen(set),
        };
    }

    /// <summary>
    /// A type that is missing here is open, so a new event needs an entry to be closed outside its
    /// time. Grade limits include the limit itself: with a limit of 5, grade 5 opens and 4 does
    /// not, and an unknown grade counts as -1. The box event is closed in the very seconds of its
    /// start and end. The two PToken panels exclude each other through IsNewPToken. A key written
    /// twice raises no error; the later entry wins.
    /// </summary>
    static readonly Dictionary<OpenModuleType, Func<HttpResponseSettings, bool>> s_Gates = new()
    {
        [OpenModuleType.SpringActivity] = static set => IsDuringActivity(set.collectActivityTime),
        [OpenModuleType.DailyCollectWord] = static set => IsDuringActivity(set.collectActivityTime),
        [OpenModuleType.BoxActivity] = static set => set.boxActivityStartTime < UtcTimeStamp.Now && UtcTimeStamp.Now < set.boxActivityEndTime,
        [OpenModuleType.Carnival] = static set => IsDuringActivity(set.turnTableTime),
        [OpenModuleType.SkinActivityDown] = static set => IsDuringActivity(set.downFrameTime),
        [OpenModuleType.WishingTree] = static set => IsDuringActivity(set.wishingtreeTime) || IsDuringActivity(set.wishingtreeAwardTime),
        [OpenModuleType.CumulationRecharge] = static set => IsDuringActivity(set.cumulationRechargeTime),
        [OpenModuleType.MicroPayment] = static set => IsDuringActivity(set.microPaymentTime) && BestGrade >= set.microPayGrade,
        [OpenModuleType.DogTribute] = static set => IsDuringActivity(set.dogTributeTime),
        [OpenModuleType.DogAward] = static set => IsDuringActivity(set.dogRewardTime),
        [OpenModuleType.SkinActivityUp] = static set => IsDuringActivity(set.upFrameTime),
        [OpenModuleType.UnionMatchRoom] = static set => PlayerInfo is not { curUnionID: < 1 } && set.umTime is { HasMatches: true },
        [OpenModuleType.UnionMatch] = static set => IsDuringActivity(set.umActivity),
        [OpenModuleType.GroupBuy] = static set => IsDuringActivity(set.groupBuyTime),
        [OpenModuleType.GoldTree] = static set => IsDuringActivity(set.goldTreeTime),
        [OpenModuleType.DivinationActivity] = static set => IsDuringActivity(set.divinationActivityTime),
        [OpenModuleType.GhostSkinActivity] = static set => IsDuringActivity(set.ghostSkinActivityTime),
        [OpenModuleType.VARizaLimitSkinActivity] = static set => IsDuringActivity(set.qqLimitSkinTime),
        [OpenModuleType.DiamondShoot] = static set => IsDuringActivity(set.diamondShootTime),
        [OpenModuleType.SingleArenaEnter] = static set => BestGrade >= set.singleArenaUnlockGrade,
        [OpenModuleType.SingleArena] = static set => BestGrade >= set.singleArenaUnlockGrade,
        [OpenModuleType.Teamplay] = static set => BestGrade >= set.teamplayUnlockGrade,
        [OpenModuleType.MessRooms] = static set => BestGrade >= set.messUnlockGrade,
        [OpenModuleType.MessLobby] = static set => BestGrade >= set.messUnlockGrade,
        [OpenModuleType.Union] = static set => BestGrade >= set.unionUnlockGrade,
        [OpenModuleType.CreateUnionSystem] = static set => BestGrade >= set.unionUnlockGrade,
        [OpenModuleType.PendantActivityDown] = static set => IsDuringActivity(set.pendantDownActivityTime),
        [OpenModuleType.DoubleSevenDayActivity] = static set => IsDuringActivity(set.doubleSevenDayActivityTime),
        [OpenModuleType.SkillMessRoom] = static set => BestGrade >= set.skillMessUnlockGrade,
        [OpenModuleType.ClothActivityUp] = static set => IsDuringActivity(set.clothActivityTime),
        [OpenModuleType.SkinEvolutionActivityUp] = static set => IsDuringActivity(set.skinEvolutionActivityTime),
        [OpenModuleType.KoiFishActivity] = static set => IsDuringActivity(set.koiFishGiftActivityTime),
        [OpenModuleType.DecorateUpActivity] = static set => IsDuringActivity(set.decorateUpActivityTime),
        [OpenModuleType.GiftGivingActivity] = static set => IsDuringActivity(set.ggActivityTime),
        [OpenModuleType.GroupBuy2Activity] = static set => IsDuringActivity(set.groupBuy2Time),
        [OpenModuleType.Login7DayAward] = static set => set.is7DayLoginOpen && BestGrade >= set.award7DayLoginGrade,
        [OpenModuleType.SkinResaleActivity] = static set => BestGrade >= set.skinResaleGrade && IsDuringActivity(set.skinResaleActivityTime),
        [OpenModuleType.PTokenPanel] = static set => !PTokenPanelNew.IsNewPToken && IsDuringActivity(set.pTokenTime) && BestGrade >= set.pTokenGrade,
        [OpenModuleType.PTokenPanelNew] = static set => PTokenPanelNew.IsNewPToken && IsDuringActivity(set.pTokenTime) && BestGrade >= set.pTokenGradeNew,
        [OpenModuleType.CampAgainst] = static set => BestGrade >= set.campAgainstGrade && IsDuringActivity(set.campAgainstTime),
        [OpenModuleType.UnionMatchKnockout] = static set => set.umTime?.Day == ContestDay.Sunday,
    };

    /// <summary>Events whose screens open at any time, or have something to tell after their end, such as the wheel, whose coins are still spent.</summary>
    static readonly Dictionary<OpenModuleType, Func<HttpResponseSettings, bool>> s_Offers = new()
    {
        [OpenModuleType.Carnival] = static set => IsDuringActivity(set.turnTableAwardTime),
        [OpenModuleType.AniversatyPuzzle] = static set => IsDuringActivity(set.jigsawTime),
        [OpenModuleType.AniversatyGift] = static set => IsDuringActivity(set.girldsDayActivityTime),
        [OpenModuleType.AniversatyQNA] = static set => IsDuringActivity(set.AntiepidemicQNATime),
        [OpenModuleType.AniversaryHistory] = static set => IsDuringActivity(set.AniversaryHistoryTime),
        [OpenModuleType.AniversatyHistoryNotice] = static set => IsDuringActivity(set.AniversaryHistoryTime),
        [OpenModuleType.AniversaryActivities] = IsAnniversary,
        [OpenModuleType.Aniversaty3EntryPage] = IsAnniversary,
        [OpenModuleType.AniversaryActivityEntry] = IsAnniversary,
        [OpenModuleType.AniversatyLotteryDrawActivity] = IsAnniversary,
        [OpenModuleType.AniversatySkinResaleActivity] = IsAnniversary,
        [OpenModuleType.UnlimitGamePlayIntro] = IsAnniversary,
        [OpenModuleType.CollectionCloth] = IsAnniversary,
        [OpenModuleType.CollectionDiamondStore] = IsAnniversary,
        [OpenModuleType.VARizaPlayerActivity] = static set => IsDuringActivity(set.qqBigGamePlayerTimeNew),
        [OpenModuleType.AniversaryLuckyDraw] = static set => IsDuringActivity(set.SingleLuckyDrawTime),
        [OpenModuleType.WishingDraw] = static set => IsDuringActivity(set.WishingDrawTime),
        [OpenModuleType.NationalDayActivity] = static set => IsDuringActivity(set.NationalDayActivityTime),
        [OpenModuleType.NationalDayMicroPay] = static _ =>
            IsDuringActivity(NationalDayMicroPayIcon.GetExchangeActivityTime(NationalDayMicroPayUI.m_ExchangeType)),
        [OpenModuleType.HangWidgetGift] = static set => UtcTimeStamp.Now < set.HangWidgetGiftEndTime,
        [OpenModuleType.PTokenActivities] = static _ => PTokenActivitiesUI.RunningEvents.Contains(true),
        // The champion's way is still told on the day after.
        [OpenModuleType.UnionMatchKnockout] = static set => IsDuringActivity(set.umActivity),
        [OpenModuleType.BackFlowActivity] = static _ => ModuleStatusTip.Inst?.GetRedPoint(ModuleType.BACKFLOW_ACTIVITY_NEW, 0) == true,
        [OpenModuleType.PTokenPersonalBuff] = static _ => MedalActivityInfo?.mActivityPersonal?.TimeLeft > 0,
        // No time ends it but the player, who collects it, and its page closes by itself then.
        [OpenModuleType.FirstCharge] = static _ => true,
    };

    /// <summary>
    /// One window shared by eight entries of s_Offers. None of them has a gate, so IsModuleOpen
    /// lets them open at any time and this window decides only whether they have more to offer.
    /// </summary>
    static bool IsAnniversary(HttpResponseSettings set) => IsDuringActivity(set.Aniversary3ActivityTime);

    /// <summary>Whether an open screen has anything left to offer.</summary>
    public static bool HasMoreToOffer(OpenModuleType type) =>
        Settings is { } set && s_Offers.TryGetValue(type, out Func<HttpResponseSettings, bool>? offers) ? offers(set)
            : IsModuleOpen(type) && !GameMode.All.Exists(mode => mode.Module == type && mode.IsOver);

    /// <summary>The event of this id runs; with 0, any of them.</summary>
    static bool IsTaskOpen(ActivityTime[]? windows, int moduleID, bool anyType) => moduleID == 0
        ? ArrayUtility.FindIndex(windows, IsDuringActivity) >= 0
        : ArrayUtility.Find(windows, window => window.moduleID == moduleID) is { } own && IsDuringActivity(own) && (anyType || own.moduleType == 0);

    /// <summary>
    /// Compares the current level, not the best grade. If either side is null the comparison is
    /// false, so grades stay locked until both the player and the settings are known.
    /// </summary>
    public static bool GradeUnlocked => PlayerInfo?.publicInfo?.levelInfo?.level >= Settings?.gradeUnlockLevel;

    /// <summary>In the last days of a season the page of grades opens by itself, once a day.</summary>
    public static bool NeedAutoPopupGradeInfoUI
    {
        get
        {
            // The && binds closer than the ||: only a new player is held back by grade, and needs
            // a best grade of at least 11. Settings without a season give false too.
            if (!GradeUnlocked || Settings is not { gradeSeasonTime: { } season } set || BestGrade <= 10 && set.isNewPlayer) return false;
            // The f keeps the fraction. With 43200 seconds left this is 0.5 and still above 0;
            // division in whole numbers would give 0 and shut out the season's last day.
            float days = (season.endDate - UtcTimeStamp.Now) / 86400f;
            // Both ends are excluded: with autoPopupSeasonDays at 3, 2.9 days left pass and
            // exactly 3 do not. Nothing is stored here, so asking does not use up the day's
            // showing.
            return days > 0 && days < set.autoPopupSeasonDays && IsNewDaySince(KEY_LAST_AUTO_POPUP_GRADEINFO);
        }
    }

    /// <summary>
    /// To be called when the page is shown. It writes the time that NeedAutoPopupGradeInfoUI reads
    /// back; without it that check would stay true on every question of the day.
    /// </summary>
    public static void SaveLastAutoPopupGradeInfoTime() => SetPrefValue(KEY_LAST_AUTO_POPUP_GRADEINFO, UtcTimeStamp.Now);

    /// <summary>
    /// Each pendant has its own key, made of the prefix, its id and the role's id. A value never
    /// stored reads as 0 and so counts as new; an empty list gives false.
    /// </summary>
    public static bool NeedShowNewArrivalPendant => GetNewArrivalPendants(2).Exists(static id => GetPrefValueInt(NEW_ARRIVAL_PENDANTS + id) != 1);

    /// <summary>
    /// Tests bits: status 4 is found in a setting of 6 (4 + 2) but not in 3 (2 + 1). A status of
    /// several bits passes if one of them is set. Missing settings count as 0, which gives false.
    /// </summary>
    public static bool TestAccountShowStatusFlag(AccountShowStatus status) => ((int)status & (Settings?.accountShowStatus ?? 0)) != 0;

    /// <summary>Whether matches of this mode can be watched.</summary>
    public static bool CanWitness(int playMode) => (GamePlayMode)playMode is not (GamePlayMode.NONE or GamePlayMode.INFINITE);

    public static bool HasSupportTimes(HttpResponseUnionMatchGambleRecord records) => records.supportedCount < records.totalSupportCount;

    /// <summary>Shows the offer for a first purchase if it is due. <paramref name="OnFinish"/> is called once, at the latest when that is closed.</summary>
    public static void TryShowFirstRechargeUI(VoidCallback? OnFinish)
    {
        if (FirstRecharge.State == FirstRecharge.Stage.Unpaid)
        {
            // A running gift goes before the plain offer and leaves its marks unwritten, so that
            // offer can still come at a later call.
            if (IsDirectionalGiftOpening(FirstRechargeGift))
            {
                ModuleStatusTip.GoOnAfter(static () => ShowDirectionalGift(DirectionalGiftEnum.FirstRecharge), OnFinish);
                // OnFinish has been handed on; without this return it could be called a second
                // time below.
                return;
            }
            if (BestGrade >= Settings?.firstRechargeTipsGrade && !HadShowedFirstRechargeBag)
            {
                // Only a stored 0, which is also what a missing value reads as, lets the offer
                // through. ToGreetWith is asked last, and if it gives null nothing is marked, so a
                // later call can try again.
                if (GetPrefValueInt(KEY_FIRST_RECHARGE_SHOW_7_DAYS) == 0 && JumpModuleManager.ToGreetWith(OpenModuleType.FirstCharge) is { } jump)
                {
                    // Both marks are set before the jump, so a call that comes while the page is
                    // opening finds them and goes straight to its own OnFinish.
                    SetPrefValue(KEY_FIRST_RECHARGE_SHOW_7_DAYS, UtcTimeStamp.Now);
                    HadShowedFirstRechargeBag = true;
                    jump.JumpModule(OpenModuleType.FirstCharge, OnFinish);
                    return;
                }
            }
        }
        // Reached when nothing was shown, for instance because the stage is not Unpaid, the grade
        // is too low or the offer was already made. The caller's next step must run then too, or
        // whatever waits for it would stop here.
        OnFinish?.Invoke();
    }
}
