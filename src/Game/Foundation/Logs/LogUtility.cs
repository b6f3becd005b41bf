namespace Game;

/// <summary>The log as the table reader and the network transport know it.</summary>
public static class LogUtility
{
    public static void Log(object? msg) => Debugger.Log(msg);
    public static void LogWarning(object? msg) => Debugger.LogWarning(msg);
}
