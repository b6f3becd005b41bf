using GameMessages;

namespace Backend;

/// <summary>What the servers switch on and off in the client, from which grade on, and when events run.</summary>
sealed class ServerSettings : Service
{
    public const int FlowerPrice = 50, WordsPrice = 20, VoicePrice = 20;

    public HttpResponseSettings Settings(HttpRequestSettings request)
    {
        HttpResponseSettings settings = new()
        {
            serverOverDayTimeStamp = ClientNeeds.NextDay, seasonID = Calendar.Season, sOverDayTSrandomOffest = 0,
            flowerCostCoin = FlowerPrice, wordsCostCoin = WordsPrice, voiceChatCostCoin = VoicePrice, flowerContinueInterval = .5f, enableVoiceMessage = true,
            freeFlowers = Flowers.FreeADay - Me.Today(nameof(Flowers)),

            // Without UDP a match runs on its stream alone.
            areaIPs = [World.MatchServer.Area()], enableTcpOnly = true, enableInGameReport = true, isTeamplayMatch = true,

            // The question for invitations, which comes every few seconds, spares itself a connection of its own.
            isUseTcpHttp = true, whiteMsgIDTcpHttpList = [30081], tcpHttpTimeout = 4, maxTcpHttpTimeoutTimes = 3,

            // A real name is asked for at the first payment, and nowhere else.
            isHideNameRegisterIcon = true, isNeedNameRegister = true, nameRegisterTime = Me.PlaysUntil,

            // Who spoils the links on purpose wants to see their figures.
            showDebugInfo = World.Links.Faults.Any,

            // In a battle royale skills can be thrown away, and the map zooms in.
            BRSwitch = 3, brRankMedal = RoyaleResult.PlacesForCups, brKillMedal = RoyaleResult.KillsForCups,
            tbrRankMedal = RoyaleResult.PlacesForCups, tbrKillMedal = RoyaleResult.BeatsForCups, unlimitKillMedal = RoyaleResult.BeatsForCups,
            bioKillMedal = Bio.KillsForCups, gemCountMedal = Gems.GemsForCups, gemKillMedal = Gems.KillsForCups, jackpotGiveSugarBean = JackpotPurse.Gift,

            // What only some shops and phones have.
            BottleAdInterval = Adverts.BottlePause, adBottleUnlockGrade = Adverts.BottleGrade, isShowCommunityBtn = true, xGPush = true,
            enableNotification = true, notifications = Calls,
            shareInfo = Sharing.Offer(World, Me), enableExchange = true,

            rechargeStatus = 2, isMainTaskOpen = true, is7DayLoginOpen = true, enableSkipGuide = true,
            pTokenAllAwardReceive = true, pTokenAdExp = SeasonPass.AdvertExperience,
            isOpenGloryRoad = true, isShowAccountBtn = true, isShowAccountSafeBtn = true, redPointAccountGradeLimit = 3,
            hlUseCompressData = true, totalSweepCount = Homeland.SweepsADay, plantationOpenLevel = 1, homelandSpecialModeOpenLevel = 1,
        };
        // These shops and the halls log in with their own accounts alone, so a player who bound a phone would never get back.
        if (Me.ComesFromHall || World.Channel is Game.AndroidSDKAdapter.HuaweiChannel or Game.AndroidSDKAdapter.MZChannel or Game.AndroidSDKAdapter.BaiduChannel)
            settings.accountShowStatus = (int)(AccountShowStatus.DisableAccountBindPhone | AccountShowStatus.DisableSwitchAccount);
        Gates.Set(settings, Me);
        Windows.Set(settings, World.Calendar, Me);
        SeasonEnd.Set(settings, World.Calendar);
        TrialSkins.Set(settings, World.Calendar, Me);
        return settings;
    }

    /// <summary>The phone's notifications call to the modes of the day, which beginners can't play yet.</summary>
    NotificationInfo[] Calls => Me.info.bestGrade < Schedule.Modes.Min(static mode => mode.Grade) ? []
        : [new(1, "20:00::00", Game.UtcTimeStamp.DAYSECOND, "甜豆蛇", "今天的每日玩法还开着，来玩一局吧")];
}
