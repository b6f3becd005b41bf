namespace Game;

public static partial class LocalPlayerDatabase
{
    /// <summary>Nothing is reported to the servers yet.</summary>
    public static void ReportEvent(GameMessages.Event eventID, string param1, string param2) { }
}
