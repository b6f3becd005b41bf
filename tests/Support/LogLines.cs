/*
 * Gathers the text of each log entry by staying subscribed to Log.Written from construction to
 * disposal.
 */
using Engine;

namespace Tests;

/// <summary>What any thread logs, until this is disposed.</summary>
sealed class LogLines : IDisposable
{
    readonly List<string> m_Lines = [];

    public LogLines() => Log.Written += Keep;

    public void Dispose() => Log.Written -= Keep;

    public string[] All
    {
        // Copied under the lock, so a caller can enumerate while other threads log.
        get { lock (m_Lines) return [.. m_Lines]; }
    }

    void Keep(LogLevel level, string text, string stack)
    {
        lock (m_Lines) m_Lines.Add(text);
    }
}
