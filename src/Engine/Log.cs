namespace Engine;

public enum LogLevel { Normal, Warning, Error, Exception }

/// <summary>All that is logged goes through here; who keeps or shows it listens. Callable from any thread.</summary>
public static class Log
{
    public static event Action<LogLevel, string, string>? Written;

    public static void Normal(string text) => Written?.Invoke(LogLevel.Normal, text, "");
    public static void Warning(string text) => Written?.Invoke(LogLevel.Warning, text, "");
    public static void Error(string text) => Written?.Invoke(LogLevel.Error, text, Environment.StackTrace);

    /// <summary>Reports an exception that was caught so that the rest could go on; <paramref name="where"/> names the object or file.</summary>
    public static void Exception(Exception error, string where) =>
        Written?.Invoke(LogLevel.Exception, $"{where}: {error.GetType().Name}: {error.Message}", error.StackTrace ?? "");
}
