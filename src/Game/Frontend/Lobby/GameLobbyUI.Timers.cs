using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// What keeps the lobby in step with the servers.
public partial class GameLobbyUI
{
    /// <summary>Seconds between two looks at the guilds' contest, at least.</summary>
    const int c_ContestInterval = 5;

    /// <summary>The friend who has come and is still to be told of.</summary>
    (uint Player, ModuleType Module)? m_Arrival;

    /// <summary>What is to be told of once the home is free.</summary>
    readonly HashSet<ModuleType> m_Waiting = [];

    void TimerHeartbeat() => HeartBeat(answer =>
    {
        if (answer.refreshModuleStatus != 1) return;
        ModuleStatusTip.Inst?.RefreshStatus();
        RefreshMailParcel(CheckMailStatus);
    });

    /// <summary>Once a second.</summary>
    public void CheckUIStatus()
    {
        mLobbyHome?.CheckUIStatus();
        NameRegisterCheck();
        int title = LocalDataCenter.GetParam(PlayerInfo?.publicInfo, PublicParamType.UseTitle);
        if (title != 0 && GetTitleServerData(title, PlayerInfo?.titles) is { expiredTimeLeft: 0 }) UseTitle(1, title);
    }

    static void ChechUnionMatchState(Poller poller)
    {
        if (IsDuringActivity(Settings?.umActivity)) RefreshUnionMatchBasicInfo(() => poller.Next(UmBasicInfo?.interval), () => poller.Next());
        else poller.Next();
    }

    public void CheckMailStatus() =>
        mLobbyHome?.mLobbyUI.m_MailRedPoint?.SetActive(ResourcePrefabsManager.IsBuilt(OpenModuleType.Mail) && CheckExistsUnreadMail());

    public void CheckRandomStore() => mLobbyHome?.CheckRandomStore();

    void OnXGPushBindWithIdentifier() => AndroidSDKAdapter.Instance?.OnXGPushBindWithIdentifier(LocalDataCenter.MyRoleID.ToString());
    static void GetGps() => GetGPS.Inst?.GetGpsInfo(static _ => { });

    // News that the red points know of

    /// <summary>The red point may be told while something else greets the player, and then not again for long.</summary>
    void TellWhenFree(ModuleType news, Action tell)
    {
        if (ModuleStatusTip.Inst?.GetRawRedPoint(news, null) != true || !m_Waiting.Add(news)) return;
        m_Life.WhenFree(() =>
        {
            m_Waiting.Remove(news);
            tell();
        });
    }

    void OnSkinTimeOut()
    {
        const ModuleType Module = ModuleType.SKIN_TIME_OUT;
        TellWhenFree(Module, static () => LocalDataCenter.RefreshRedPointModuleInfo(Module, 0, static answer =>
        {
            if (answer.items is not { Length: > 0 } items) return;
            foreach (RedPointItemInfo item in items) ConfirmCtrl.Inst?.ShowConfirmUI(ConfirmType.Expire, item.itemID, null, null);
            ConfirmCtrl.Inst?.ShowConfirmUI(ConfirmType.SkinExpire, null, null, null);
            LocalDataCenter.SetRedPointModuleInfo(Module, 0, items);
        }));
    }

    /// <summary>The servers tell of each arrival once, whatever the player looks at.</summary>
    void OnNewPlayerLogin()
    {
        if (ModuleStatusTip.Inst is not { } states) return;
        if (states.GetRedPoint(ModuleType.NEW_SUBSCRIBE_LOGIN, 0))
        {
            uint player = (uint)states.GetValue(ModuleType.NEW_SUBSCRIBE_LOGIN, 0);
            if (!IsCP(player)) TellOfLogin(player, ModuleType.NEW_SUBSCRIBE_LOGIN);
            states.ClearStatus(ModuleType.NEW_SUBSCRIBE_LOGIN, 0);
        }
        if (!states.GetRedPoint(ModuleType.NEW_CP_LOGIN, 0)) return;
        if (Follows is { } follows) TellOfLogin(follows.CPID, ModuleType.NEW_CP_LOGIN);
        states.ClearStatus(ModuleType.NEW_CP_LOGIN, 0);
    }

    /// <summary>Of those who come while the player is on a page, the last one is told of.</summary>
    void TellOfLogin(uint player, ModuleType module)
    {
        // An open list of friends shows who is there.
        OnRefFollowList.Raise();
        bool waits = m_Arrival != null;
        m_Arrival = (player, module);
        if (!waits) m_Life.WhenFree(TellOfArrival);
    }

    void TellOfArrival()
    {
        (uint player, ModuleType module) = m_Arrival!.Value;
        m_Arrival = null;
        GameHttpManager.Inst?.Send(new HttpRequestPlayerInfo { requestRoleID = player }, answer =>
        {
            void Clear() => ModuleStatusTip.Inst?.ClearStatus(module, 0);
            ConfirmCtrl.Inst?.ShowConfirmUI(ConfirmType.PlayerLogin, answer.publicInfo, Clear, Clear, player);
        });
    }

    /// <summary>Some notices don't wait for the next login.</summary>
    void TryPopupForceNotice() => TellWhenFree(ModuleType.FORCE_NOTICE, () =>
    {
        ModuleStatusTip.Inst?.ClearStatus(ModuleType.FORCE_NOTICE, 0);
        PopupNotices(static () => ModuleStatusTip.Inst?.RefreshStatus());
    });

    // The server's new day

    /// <summary>Asks for everything that changes with the server's day, the settings last.</summary>
    public void RefreshOverDayInfo(VoidCallback? onSuccess)
    {
        InitStoreInfoData();
        LobbyHomeManager.LobbyUI? home = mLobbyHome?.mLobbyUI;
        if (home?.m_GradeRewardButton is { Active: true }) RefreshGradeActivityInfo();
        if (home?.m_BoxActivityButton is { Active: true }) RefreshBoxActivityInfo();
        OnMedalActivityInfo();
        GetMyVipInfo();
        RefreshBoxList();
        RefreshPTokenDrawActivityInfo();
        // Their chests begin anew with the week, also on a page that lies below another.
        bool showsModes = home?.m_GameStartButtonsCtrl is { Running: true };
        if (showsModes || MessInfo != null) RefreshMessInfo(0);
        if (showsModes || SkillMessInfo != null) RefreshSkillMessInfo();
        if (showsModes || BioInfo != null) RefreshBioInfo();
        if (IsDuringActivity(Settings?.singleArenaTime)) GetSingleArenaInfo();
        RefreshDailyMedalInfoNew();
        (GloryRoadInfo, GradeActivityInfo, LocalPlayerDatabase.LoginAwardInfo) = (null, null, null);
        AniversaryData.Inst.Renew();
        if (UtcTimeStamp.Now > Settings?.HangWidgetGiftEndTime) HangWidgetGiftsInfo = null;
        if (PlayerInfo is { curUnionID: > 0 and var guild }) RefreshPlayerUnionInfo(guild);
        ClothStoreUI.Instance?.OnOverDay();
        RefreshSettings(() => RefreshPlayerInfo(() =>
        {
            OverDayChecker.Inst?.StartTimer();
            onSuccess?.Invoke();
        }));
        // The end of a season takes a part of the grade, which must not be what the new one has brought.
        RefreshGradeSummary();
        RefreshGameCacheData();
        // The red points of an open page are renewed now. What greets the player follows at home, in the order of a login.
        ModuleStatusTip.Inst?.RefreshStatus();
        m_Life.WhenFree(() => TryGradeSummary(() => m_Life.WhenFree(TryPopupNotice)));
    }
}
