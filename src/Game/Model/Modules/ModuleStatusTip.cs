using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Knows which modules want the player's attention. The lobby's badges, called red points, ask it, and it greets the player after the login.</summary>
[PerLogin]
public partial class ModuleStatusTip : Component
{
    /// <summary>The states are others than when it was raised last.</summary>
    public static VoidCallback? OnModuleStatusRefreshed;

    public static ModuleStatusTip? Inst { get => field.IfAlive(); private set; }

    /// <summary>They outlast a match: a room that is entered straight from one shows its red points before the home has asked again.</summary>
    static ModuleStates s_States = new();

    bool m_Dirty;

    protected override void OnCreated()
    {
        Inst = this;
        ClearCounters();
        if (m_InvitePanelTemplate != null) m_FriendInvitePanel = m_InvitePanelTemplate.Copy(UILobby.Current?.Owner);
    }

    protected override void OnStart() => this.Every(1, .2f, UpdateUI);

    // The states

    public bool GetRedPoint(ModuleType module, int subModuleID) => GetValue(module, subModuleID) switch
    {
        0 => false,
        1 => true,
        var state => module != ModuleType.POINT_LUCKY_TOY || state == 2 && Settings?.examineStatus != true,
    };

    /// <summary>Whether any part of the module wants attention, but for some.</summary>
    public bool GetRawRedPoint(ModuleType module, int[]? excludeSub) => s_States.Any(module, excludeSub);

    public int GetValue(ModuleType module, int subModuleID) => s_States.Get(module, subModuleID);
    public void SetValue(ModuleType module, int value, int subModuleID) => m_Dirty |= s_States.Set(module, subModuleID, value);
    public void ClearStatus(ModuleType module, int moduleID) => SetValue(module, 0, moduleID);

    public bool HasResponseInit() => s_States.AreKnown;

    // Asking the server

    /// <summary>Asks for all states and then greets the player; <paramref name="onFinished"/> follows the last greeting.</summary>
    public void RequestModuleStatus(VoidCallback? onFinished)
    {
        m_OnFinished = onFinished;
        GameRuntimeMP.NewFansNotificationState = null;
        GameHttpManager.Inst?.Send(new HttpRequestModuleStatus(), OnHttpRequestModuleStatus);
    }

    /// <summary>Asks again in silence.</summary>
    public void RefreshStatus(VoidCallback? callback = null) => GameHttpManager.Inst?.SendNoWait(new HttpRequestModuleStatus(), answer =>
    {
        if (!this.Alive()) return;
        m_Dirty |= s_States.Take(answer);
        // Plants ripen while the player stays in the lobby.
        HomelandHarvested = GetValue(ModuleType.HOMELAND_HARVEEST, 0);
        if (ArrayUtility.Contains(answer.module, (int)ModuleType.PTOKEN_REDPOINT_NEW)) RefreshDailyMedalInfoNew(static () => RefreshLobbyPTokenInfosNew());
        if (ArrayUtility.Contains(answer.module, (int)ModuleType.MEDAL_ACTIVITY)) OnMedalActivityInfo();
        callback?.Invoke();
        TrySaveOfficialRoomTime();
        OnModuleStatusChanged.Raise();
    });

    public void OnHttpRequestModuleStatus(HttpResponseModuleStatus msg)
    {
        if (!this.Alive()) return;
        s_States.Take(msg, firstCounts: true);
        ForgetGreetings();
        ClearCounters();
        for (int i = 0; i < ModuleStates.Count(msg); i++)
        {
            Debugger.Log($"module:{msg.module[i]} status:{msg.status[i]},moduleID:{msg.subModuleID.At(i)}");
            Heed((ModuleType)msg.module[i], msg.status[i]);
        }
        m_Dirty = true;
        if (!NewPlayerGuideManager.NeedShow(GuideType.Lobby_PToken, null, 1)) TryShowVipAward();
        TrySaveOfficialRoomTime();
        OnModuleStatusChanged.Raise();
    }

    /// <summary>The states also tell when the official rooms are open.</summary>
    public void TrySaveOfficialRoomTime()
    {
        if (GetValue(ModuleType.OFFICIAL_CUSTOM_ROOM, 1) is >= 1 and var begin) m_OfficialRoomTime.beginDate = begin;
        if (GetValue(ModuleType.OFFICIAL_CUSTOM_ROOM, 2) is >= 1 and var end) m_OfficialRoomTime.endDate = end;
    }

    public void UpdateUI()
    {
        if (!m_Dirty) return;
        m_Dirty = false;
        OnModuleStatusRefreshed.Raise();
    }
}
