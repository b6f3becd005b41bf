namespace Game;

/// <summary>Reminders that the device shows while the game is closed or in the background.</summary>
public static class DeviceLocalNotification
{
    /// <summary>Nothing is scheduled for a time that has come, or when the servers want no reminders.</summary>
    public static void SendNotification(int id, int delaySeconds, string title, string message, int repeatSeconds = 0)
    {
        if (delaySeconds < 1 || LocalPlayerDatabase.Settings is not { enableNotification: true }) return;
        if (repeatSeconds < 1) AndroidLocalNotification.SendNotification(id, delaySeconds, title, message);
        else AndroidLocalNotification.SendRepeatingNotification(id, delaySeconds, repeatSeconds, title, message);
    }

    public static void CleanAllNotification()
    {
        AndroidLocalNotification.CancelAllNotificationAlarms();
        AndroidLocalNotification.CancelAllNotifications();
    }
}
