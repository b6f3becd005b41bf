using Game;
using GameMessages;

namespace Backend;

/// <summary>
/// From which level or grade on things open. A good match brings one grade, so the first hour opens nearly all, and what greets the
/// player comes one thing at a time. Every gate is sent: the client's own reach grade 70.
/// </summary>
static class Gates
{
    /// <summary>Large teams go by the present grade: a season's end takes nobody who has left bronze below it.</summary>
    public const int LargeTeams = 9;

    /// <summary>Below this grade free play runs in the client itself.</summary>
    public const int OnlinePlay = 4;

    public const int Evolution = 3, Pass = 4, Guilds = 8, CustomRooms = 9, FirstEvents = 3, Events = 9, SignIn = 10, Stars = 12;

    public static int Teams => Of(GamePlayMode.TEAM);
    public static int Royale => Of(GamePlayMode.BATTLEROYALE);

    /// <summary>The best grade from which a player may play a mode.</summary>
    public static int Of(GamePlayMode mode) => GameMode.Find(mode).Grade;

    public static void Set(HttpResponseSettings set, Account player)
    {
        set.singleUnlockLevel = 1;
        set.IRCUnlockLevel = 2;
        set.witnessUnlockLevel = set.shareUnlockLevel = set.shareInviteUnlockLevel = set.qqInviteLevel = 3;
        set.remindChangeNameLevel = 5;

        set.luckyToyUnlockGrade = 2;
        set.openEvolutionGrade = set.openOrnamentGrade = Evolution;
        set.pTokenGradeNew = Pass;
        set.randomStoreUnlockGrade = set.DirectStoreGrade = set.directShopUnlockGrade = 4;
        set.luckyToyPendantGrade = 5;
        (set.teamplayUnlockGrade, set.teamplay3v3Grade) = (Teams, LargeTeams);
        set.clothUnlockGrade = 6;
        set.firstRechargeTipsGrade = player.isSeasoned ? ClientNeeds.NoGrade : 7;
        set.homelandUnlockGrade = set.unionUnlockGrade = Guilds;
        (set.messUnlockGrade, set.crUnlockGrade) = (Royale, CustomRooms);
        set.award7DayLoginGrade = SignIn;
        set.openGradeActivityGrade = Stars;

        set.singleFreeGrade = OnlinePlay - 1;

        // One event of each week is for beginners: it costs nothing, and a match or a visit a day gets on in it.
        set.jigasawGrade = set.antiepidemicQNAGrade = set.nationalDayActivityGrade = set.girlsDayActivityGrade = FirstEvents;
        set.SingleLuckyDrawGrade = set.turnTableUnlockGrade = FirstEvents;
        set.springUnlockGrade = set.gradeActivityUnlockGrade = set.boxActivityUnlockGrade = set.openSkinEvolutionActivityGrade = Events;
        set.wishingtreeUnlockGrade = set.dogUnlockGrade = set.decoUpUnlockGrade = set.giftUnlockGrade = Events;
        set.doubleSevenDayGrade = set.groupBuy2UnlockGrade = set.skinResaleGrade = set.skinDownGrade = set.skinUpGrade = Events;
        set.hangWidgetGiftGrade = set.pendantDownGrade = set.microPayGrade = set.microPay2Grade = Events;
        set.aniversary3Grade = set.aniversaryHistoryGrade = set.campAgainstGrade = set.divinationGrade = Events;
        set.ghostSkinActivityGrade = set.pTokenActivitiesGrade = Events;
        set.pTokenPersonalBuffGrade = set.WishingDrawGrade = set.ExSkinsUnlockGrade = Events;
        set.vaRizaGrade = set.vaRizaGradeNew = set.vaRizaSkinGrade = Events;

        set.skillMessUnlockGrade = Of(GamePlayMode.MESS);
        set.bioUnlockGrade = Of(GamePlayMode.BIOHAZARD);
        set.singleArenaUnlockGrade = Of(GamePlayMode.SINGLEARENA);
        set.jackpotUnlockGrade = Of(GamePlayMode.JACKPOT);
        set.unionMatchUnlockGrade = Of(GamePlayMode.UNIONMATCH);
        set.officialCompetitionGrade = set.officialCompetitionEnterGrade = Of(GamePlayMode.OFFICIAL_COMPITITION);
        set.gamePlayGrades = [.. Schedule.Modes.Select(static each => new GamePlayGrade(each.PlayMode, each.SpecialType, each.Grade))];
    }
}
