using GameMessages;

namespace Game;

// The server's settings and what follows from them at each login.
public static partial class LocalPlayerDatabase
{
    public static VoidCallback? OnSettingsChanged;

    /// <summary>False only on a server for development.</summary>
    public static bool IsServerRelease => Settings is not { svrEnv: 1 };

    public static GameAsyncCallback? RefreshSettings(VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestSettings(), OnHttpSettings, onSuccess, onFailure);

    static void OnHttpSettings(HttpResponseSettings answer)
    {
        Settings = answer;
        Debugger.Log("RefreshSettings");
        // So that not all clients ask for the new day's data in the same second.
        ServerOverDayTimeStampRandomOffest = Chance.Source.Next(Math.Max(1, answer.sOverDayTSrandomOffest));
        answer.serverOverDayTimeStamp += ServerOverDayTimeStampRandomOffest;
        Debugger.Log($"serverOverDayTimeStamp={answer.serverOverDayTimeStamp}");
        OnSettingsChanged.Raise();
        if (answer.svrEnv != 0) DataAnalytics.Event("DevSvr");
        if (AndroidSDKAdapter.Adapter.UseSDKRealNameCertificate && !answer.isNotUseSDKRealName)
            AndroidSDKAdapter.Instance?.RealNameRegister(OnSDKRealName);
        if (answer.useRigorousRealName) RefreshRigorousRealNameInfo();
    }

    /// <summary>The channel knows the player's age, or tells -1.</summary>
    static void OnSDKRealName(int age) => Ask(new HttpRequestRealNameRegister { playerAge = age }, answer =>
    {
        PlayerInfo?.isRealName = age >= 0;
        Settings?.nameRegisterTime = answer.nameRegisterTime;
    });

    /// <summary>Goes on after the settings of a login: where the player is, and once in a run the first report and the reminders.</summary>
    public static void OnRefreshPlayerInfoComplete()
    {
        AcquireLocalArea();
        if (IsLogined) return;
        PermissionListener.Instance?.SetAudioPermissionGranted(1);
        ReportEvent(Event.LOGIN, LocalDataCenter.MyRoleID.ToString(), "");
        RegisterNotifications();
        IsLogined = true;
    }

    public static void AcquireLocalArea()
    {
        if (PlayerInfo?.publicInfo is not { } mine) return;
        Debugger.Log($"AcquireLocalArea ip={mine.ip} , area = {mine.area}");
        RemoteIPRegionManager.Inst?.Acquire(mine.ip, OnAcquireLocalAreaComplete);
    }

    public static void OnAcquireLocalAreaComplete(RegionInfoSimply regionInfoSimply)
    {
        if (PlayerInfo?.publicInfo is not { } mine || string.IsNullOrEmpty(regionInfoSimply.region)) return;
        mine.area = Without(Without(regionInfoSimply.region, Localization.Province), Localization.City);
        Debugger.Log($"OnAcquireLocalAreaComplete {Json.Write(regionInfoSimply)}");
        AskQuietly(new HttpRequestSaveIpAndArea { IP = mine.ip, area = mine.area, cityID = regionInfoSimply.cityID, provinceID = regionInfoSimply.provinceID });
    }

    static string Without(string text, string? word) => string.IsNullOrEmpty(word) ? text : text.Replace(word, "");

    public static void RegisterNotifications()
    {
        foreach (NotificationInfo notification in Settings?.notifications ?? [])
            if (SecondsUntil(notification) is > 0 and var delay)
                DeviceLocalNotification.SendNotification(notification.id, delay, notification.title, notification.message, notification.repeatInteval);
    }

    /// <summary>The time is a moment at UTC+8 or a time of each day. One that has passed comes again after its interval, if it has one.</summary>
    static int SecondsUntil(NotificationInfo notification)
    {
        DateTime now = UtcTimeStamp.NowDateTime;
        if (UtcTimeStamp.TryParseDateTime(notification.time, out DateTime moment, "yyyy.M.d HH:mm::ss")) return (int)(moment - now).TotalSeconds;
        if (!UtcTimeStamp.TryParseDateTime(notification.time, out DateTime time, "HH:mm::ss"))
        {
            Debugger.LogError($"RegisterNotifications Wrong time format {Json.Write(notification)}");
            return 0;
        }
        int ahead = (int)(now.Date + time.TimeOfDay - now).TotalSeconds, interval = notification.repeatInteval;
        return ahead > 0 ? ahead : interval < 1 ? 0 : interval + ahead % interval;
    }
}
