using System.Globalization;
using System.Text;

namespace Game;

/// <summary>A text file of log entries that loses its older half when it has grown too long. Any thread may write.</summary>
public sealed class LogFile
{
    public const int LogFileReferenceSize = 204800;
    const string c_TimeFormat = "yyyy'年'M'月'd'日' H:mm:ss";

    readonly string m_Path;
    readonly StringBuilder m_SB = new();
    readonly Lock m_Lock = new();
    int m_CacheLogFileSize;

    public LogFile(string path)
    {
        m_Path = Path.GetFullPath(path);
        if (File.Exists(path)) m_CacheLogFileSize = (int)Math.Min(new FileInfo(path).Length, int.MaxValue);
    }

    /// <summary>Adds an entry. A file that can't be written raises the file system's error.</summary>
    public void Write(string type, string log, string stackTrace)
    {
        lock (m_Lock)
        {
            TryShrinkLogFile();
            m_SB.Clear();
            m_SB.Append(type).Append(':').Append(UtcTimeStamp.NowDateTime.ToString(c_TimeFormat, CultureInfo.InvariantCulture)).Append('\n');
            m_SB.Append(log).Append('\n').Append(stackTrace).Append('\n');
            m_CacheLogFileSize += log.Length + stackTrace.Length;
            Files.Append(m_Path, m_SB.ToString());
        }
    }

    void TryShrinkLogFile()
    {
        if (m_CacheLogFileSize <= 2 * LogFileReferenceSize || !File.Exists(m_Path)) return;
        string text = File.ReadAllText(m_Path);
        string kept = text[(text.Length / 2)..];
        File.WriteAllText(m_Path, kept);
        m_CacheLogFileSize = kept.Length;
    }
}
