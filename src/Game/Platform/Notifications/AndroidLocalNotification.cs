/*
 * Schedules and cancels notifications through the plug-in. Both Send methods save the id first, in
 * one Store entry of numbers joined by bars, and CancelAllNotificationAlarms later goes through
 * that entry and empties it. CancelAllNotifications is apart from this: it leaves the saved ids
 * alone.
 */
namespace Game;

/// <summary>The device's plug-in for notifications. It can't list what is scheduled, so the ids are kept here, also between runs.</summary>
public static class AndroidLocalNotification
{
    public enum NotificationExecuteMode { Inexact, Exact, ExactAndAllowWhileIdle }

    public const string ANDROID_NOTIFICATION_ID = "ANDROID_NOTIFICATION_ID";

    const string c_Plugin = "com.vostrelin.localnotification.LocalNotificationManager", c_Icon = "app_icon";
    const int c_White = 0xFFFFFF, c_Red = 0xFF4444, c_Sound = 1, c_Vibrate = 0, c_Lights = 1;

    static string MainActivityClassName => NativeBridge.Call<string>(NativeBridge.Activity, "getLocalClassName") ?? "";

    /// <summary>In the order in which they were first scheduled.</summary>
    static List<int> Ids => [.. Store.Get(ANDROID_NOTIFICATION_ID, "").Split('|').Where(static id => int.TryParse(id, out _)).Select(int.Parse)];

    /// <summary>Times are seconds.</summary>
    public static void SendNotification(int id, long delay, string title, string message, NotificationExecuteMode executeMode = NotificationExecuteMode.Inexact)
    {
        SaveIds(id);
        // The plug-in gets the delay times 1000, so 90 seconds go out as 90000.
        NativeBridge.Call(c_Plugin, "SetNotification", id, delay * 1000, title, message, message,
            c_Sound, c_Vibrate, c_Lights, c_Icon, c_Icon, c_White, (int)executeMode, MainActivityClassName);
    }

    public static void SendRepeatingNotification(int id, long delay, long timeout, string title, string message)
    {
        SaveIds(id);
        NativeBridge.Call(c_Plugin, "SetRepeatingNotification", id, delay * 1000, title, message, message, timeout * 1000,
            c_Sound, c_Vibrate, c_Lights, c_Icon, c_Icon, c_Red, MainActivityClassName);
    }

    /// <summary>
    /// The id stays saved, so CancelAllNotificationAlarms will cancel it once more.
    /// </summary>
    public static void CancelNotificationAlarm(int id) => NativeBridge.Call(c_Plugin, "CancelNotification", id);

    public static void CancelAllNotificationAlarms()
    {
        // Has to come before the entry is emptied, since Ids is read from it.
        Ids.ForEach(CancelNotificationAlarm);
        Store.Set(ANDROID_NOTIFICATION_ID, "");
    }

    /// <summary>Takes away those that are shown.</summary>
    public static void CancelAllNotifications() => NativeBridge.Call(c_Plugin, "CancelAll");

    /// <summary>
    /// Union keeps the order and drops repeats: 3|7 stays the same when 7 is saved again and
    /// becomes 3|7|9 with 9. Parts that are no numbers are lost in the rewriting.
    /// </summary>
    static void SaveIds(int id) => Store.Set(ANDROID_NOTIFICATION_ID, string.Join('|', Ids.Union([id])));
}
