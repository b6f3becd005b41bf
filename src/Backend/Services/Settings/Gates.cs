using GameMessages;

namespace Backend;

/// <summary>
/// From which level or grade on things open. A good match brings one grade, so the first hour opens nearly all, and what greets the
/// player comes one thing at a time. Every gate is sent: the client's own reach grade 70.
/// </summary>
static class Gates
{
    const int c_Events = 9, c_FurtherModes = 12;

    public static void Set(HttpResponseSettings set, Account player)
    {
        set.singleUnlockLevel = 1;
        set.IRCUnlockLevel = 2;
        set.witnessUnlockLevel = set.shareUnlockLevel = set.shareInviteUnlockLevel = set.qqInviteLevel = 3;

        set.luckyToyUnlockGrade = 2;
        set.openEvolutionGrade = set.openOrnamentGrade = 3;
        set.pTokenGradeNew = set.randomStoreUnlockGrade = set.DirectStoreGrade = set.directShopUnlockGrade = 4;
        set.luckyToyPendantGrade = 5;
        set.teamplayUnlockGrade = set.teamplay3v3Grade = set.clothUnlockGrade = 6;
        set.firstRechargeTipsGrade = player.isSeasoned ? ClientNeeds.NoGrade : 7;
        set.homelandUnlockGrade = set.unionUnlockGrade = 8;
        set.messUnlockGrade = set.crUnlockGrade = 9;
        set.award7DayLoginGrade = 10;
        set.openGradeActivityGrade = 12;

        // Up to this grade free play runs in the client itself.
        set.singleFreeGrade = 3;

        set.springUnlockGrade = set.gradeActivityUnlockGrade = set.boxActivityUnlockGrade = set.openSkinEvolutionActivityGrade = c_Events;
        set.wishingtreeUnlockGrade = set.turnTableUnlockGrade = set.dogUnlockGrade = set.decoUpUnlockGrade = set.giftUnlockGrade = c_Events;
        set.doubleSevenDayGrade = set.groupBuy2UnlockGrade = set.skinResaleGrade = set.skinDownGrade = set.skinUpGrade = c_Events;
        set.hangWidgetGiftGrade = set.pendantDownGrade = set.microPayGrade = set.microPay2Grade = set.nationalDayActivityGrade = c_Events;
        set.aniversary3Grade = set.aniversaryHistoryGrade = set.campAgainstGrade = set.jigasawGrade = set.divinationGrade = c_Events;
        set.girlsDayActivityGrade = set.ghostSkinActivityGrade = set.antiepidemicQNAGrade = set.pTokenActivitiesGrade = c_Events;
        set.pTokenPersonalBuffGrade = set.WishingDrawGrade = set.SingleLuckyDrawGrade = set.ExSkinsUnlockGrade = c_Events;
        set.vaRizaGrade = set.vaRizaGradeNew = set.vaRizaSkinGrade = c_Events;

        set.skillMessUnlockGrade = set.bioUnlockGrade = set.singleArenaUnlockGrade = set.jackpotUnlockGrade = c_FurtherModes;
        set.unionMatchUnlockGrade = set.officialCompetitionGrade = set.officialCompetitionEnterGrade = c_FurtherModes;
        set.gamePlayGrades = Array.ConvertAll(Schedule.Modes, static each => new GamePlayGrade(each.Mode, each.Variant, c_FurtherModes));
    }
}
