using Game;
using GameMessages;

namespace Backend;

/// <summary>What the servers switch on and off in the client, and when events run.</summary>
sealed class ServerSettings : Service
{
    public const int FlowerPrice = 50, WordsPrice = 20, VoicePrice = 20;

    public HttpResponseSettings Settings(HttpRequestSettings request)
    {
        HttpResponseSettings settings = new()
        {
            serverOverDayTimeStamp = ClientNeeds.NextDay, seasonID = Calendar.Season, sOverDayTSrandomOffest = 0,
            flowerCostCoin = FlowerPrice, wordsCostCoin = WordsPrice, voiceChatCostCoin = VoicePrice, flowerContinueInterval = .5f,

            // Free play runs in the client itself, whatever the grade: there are no online matches to go to.
            singleFreeGrade = ClientNeeds.NoGrade, singleFreeEnterRoleID = 100, messUnlockGrade = ClientNeeds.NoGrade,
            skillMessUnlockGrade = ClientNeeds.NoGrade,
            teamplayUnlockGrade = ClientNeeds.NoGrade, singleArenaUnlockGrade = ClientNeeds.NoGrade, crUnlockGrade = ClientNeeds.NoGrade,
            teamTime = EachDay(10, 22), teamBRTime = EachDay(10, 22),

            // Nobody is asked for a real name, a first payment or a look at the grades.
            isHideNameRegisterIcon = true, firstRechargeTipsGrade = ClientNeeds.NoGrade, openGradeActivityGrade = ClientNeeds.NoGrade, autoPopupSeasonDays = 0,

            randomStoreUnlockGrade = 4, homelandUnlockGrade = 6, unionUnlockGrade = 8, rechargeStatus = 2, closeHotFix = true, isMainTaskOpen = true,
            pTokenAllAwardReceive = true, isOpenGloryRoad = true, isShowAccountBtn = true, isShowAccountSafeBtn = true, redPointAccountGradeLimit = 3,
            hlUseCompressData = true, totalSweepCount = Homeland.SweepsADay, plantationOpenLevel = 1, homelandSpecialModeOpenLevel = 1,
        };
        settings.exchangeTaskTime = ExchangeTasks.Windows;
        settings.gradeActivityStartTime = Calendar.Week.beginDate;
        settings.gradeActivityEndTime = Calendar.Week.endDate;
        World.Calendar.Open(settings);
        return settings;
    }

    /// <summary>From one hour to another.</summary>
    static ActivityTime2 EachDay(int from, int to)
    {
        int begin = Calendar.Midnight + from * UtcTimeStamp.HOURSECOND, length = (to - from) * UtcTimeStamp.HOURSECOND;
        return new() { beginDate = begin, endDate = begin + length, continuedTime = length };
    }
}
