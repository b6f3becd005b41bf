using System.Collections.Concurrent;

namespace Game;

/// <summary>Writes all that is logged to a file, and tells the servers of each error, and of earlier crashes, once.</summary>
public class ErrorLogger : Component
{
    /// <summary>Stack traces that were told already.</summary>
    static readonly ConcurrentDictionary<string, bool> m_ErrorHash = new();

    /// <summary>Errors that wait for the login, without which the servers don't listen.</summary>
    static readonly ConcurrentQueue<(string Message, string Stack)> s_Untold = new();

    /// <summary>What is logged while a message is being handled would come back for ever.</summary>
    [ThreadStatic] static bool m_RecursiveGuard;

    static ErrorLogger? s_Inst;
    LogFile m_File = null!;
    bool m_CrashesTold;

    public static ErrorLogger? Inst => s_Inst.IfAlive();
    public static string LogFilePath => Files.Place("game_log.txt");
    public bool EnableLogFile { get; set; } = true;

    protected override void OnCreated()
    {
        if (!this.BecomeOnly(ref s_Inst)) return;
        m_File = new LogFile(LogFilePath);
        Log.Written += OnLogMessageReceived;
        OnLogMessageReceived(LogLevel.Normal, "Game Start" + new string('/', 175), "");
    }

    protected override void OnDestroyed() => Log.Written -= OnLogMessageReceived;

    protected override void OnFrame()
    {
        while (LocalPlayerDatabase.LoginInfo != null && s_Untold.TryDequeue(out var error))
            LocalPlayerDatabase.ReportEvent(GameMessages.Event.ERROR_QUIT, error.Message, error.Stack);
        if (m_CrashesTold || LocalPlayerDatabase.LoginInfo == null || LocalPlayerDatabase.Settings == null) return;
        m_CrashesTold = true;
        CrashReportLogger.TryReportCrash(LocalDataCenter.MyRoleID);
    }

    protected override void OnQuit() => CrashReportLogger.AddOnLineTime((int)Clock.RealTime);

    /// <summary>Called from any thread.</summary>
    void OnLogMessageReceived(LogLevel type, string log, string stackTrace)
    {
        if (m_RecursiveGuard) return;
        m_RecursiveGuard = true;
        try
        {
            if (type >= LogLevel.Error && m_ErrorHash.TryAdd(stackTrace == "" ? log : stackTrace, true)) s_Untold.Enqueue((log, stackTrace));
            if (EnableLogFile) m_File.Write(type == LogLevel.Normal ? "Log" : type.ToString(), log, stackTrace);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // There is nowhere left to say it.
        }
        finally { m_RecursiveGuard = false; }
    }
}
