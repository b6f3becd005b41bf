namespace Game;

/// <summary>Reminders that the device shows while the game is closed. A desktop shows none.</summary>
public static class DeviceLocalNotification
{
    public static void SendNotification(int id, int delaySeconds, string title, string message, int repeatSeconds = 0) { }
    public static void CleanAllNotification() { }
}
