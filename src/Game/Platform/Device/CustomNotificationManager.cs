namespace Game;

/// <summary>The game's own reminders while it is closed. A desktop shows none.</summary>
public static class CustomNotificationManager
{
    public static void TryRegisterBoxNotification() { }
}
