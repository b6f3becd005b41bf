/*
 * Keeps a trace of crashes on disk and reports them on a later call. RecordCrash leaves a folder
 * whose name is the time; TryReportCrash reads the names back and sends those later than the last
 * one noted in Store. With no crash folder at all, it turns to TryReportNonCrashInfos, which sends
 * its message once the seconds summed by AddOnLineTime pass a limit.
 */
using System.Globalization;

namespace Game;

/// <summary>Sends the servers one crash report for each crash of an earlier run, and tells them once of a long time of play without any.</summary>
public static class CrashReportLogger
{
    const string c_CrashKey = "MonoCrashKey", c_OnlineTimeKey = "MonoOnlineTimeKey", c_NonCrashKey = "MonoNonCrashKey";
    /// <summary>
    /// Used for writing and for reading names, so changing it would make existing folders and the
    /// stored name unreadable.
    /// </summary>
    const string c_NameFormat = "yyyy-M-d_HHmmss";
    /// <summary>
    /// 48 hours of play, used when the settings give no limit or 0.
    /// </summary>
    const int c_CrashFreeSeconds = 172800;

    static readonly DateTime s_Earliest = new(2016, 10, 17);

    static string Folder => Files.Place("crashes");

    public static string DeviceInfo => $"{Game.DeviceInfo.Model}_{Game.DeviceInfo.OperatingSystem}_{Game.DeviceInfo.MemoryMB}M_{Game.DeviceInfo.Processor}";

    /// <summary>What else runs on the machine is nobody's business.</summary>
    public static string ProcessInfo => "";

    public static List<string> CrashLogNames
    {
        get
        {
            // A missing folder ends here too and gives an empty list.
            try { return [.. new DirectoryInfo(Folder).EnumerateDirectories().Select(static folder => folder.Name).Where(IsCrashName)]; }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return []; }
        }
    }

    /// <summary>For an error that ends the program: leaves a folder named by the time, with what happened.</summary>
    public static void RecordCrash(object error)
    {
        string name = Clock.Utc().ToLocalTime().ToString(c_NameFormat, CultureInfo.InvariantCulture);
        try { Files.Write(Path.Combine(Folder, name, "error.log"), $"{error}\n"); }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // There is nowhere left to say it.
        }
    }

    public static bool IsCrashName(string name) => TimeOf(name) != null;

    public static bool TryGetLastCrashTime(out DateTime date)
    {
        // The stored text may hold several names parted by a bar. Max passes over those that are
        // no time and gives null if none is.
        DateTime? last = Store.Get(c_CrashKey, "").Split('|').Max(TimeOf);
        date = last ?? DateTime.UnixEpoch;
        return last != null;
    }

    public static void TryReportCrash(uint roleID)
    {
        // Folders already reported count as well, so any crash folder holds back the crash-free
        // report.
        List<string> names = Directory.Exists(Folder) ? CrashLogNames : [];
        if (names.Count == 0) TryReportNonCrashInfos(roleID);
        TryGetLastCrashTime(out DateTime last);
        // Oldest first, so that the stored name moves forward in time with each report.
        foreach (string name in names.Where(name => TimeOf(name) >= s_Earliest && TimeOf(name) > last).OrderBy(TimeOf))
        {
            // Noted before sending: if the report throws, this crash is not sent again.
            Store.Set(c_CrashKey, name);
            Report(GameMessages.Event.CRASH_REPORT, name, roleID);
        }
    }

    public static void TryReportNonCrashInfos(uint roleID)
    {
        int limit = LocalPlayerDatabase.Settings?.noCrashReportSecsLimit is int set and not 0 ? set : c_CrashFreeSeconds;
        if (Store.Get(c_NonCrashKey, 0) == 1 || Store.Get(c_OnlineTimeKey, 0) <= limit) return;
        Report(GameMessages.Event.NO_CRASH_REPORT, "NonCrash", roleID);
        // Set only after the report, so one that throws is tried again at the next call.
        Store.Set(c_NonCrashKey, 1);
    }

    /// <summary>
    /// Added as long and capped at int.MaxValue; a wrapped sum would turn negative and fall below
    /// the limit.
    /// </summary>
    public static void AddOnLineTime(int secs) => Store.Set(c_OnlineTimeKey, int.CreateSaturating((long)Store.Get(c_OnlineTimeKey, 0) + secs));

    static DateTime? TimeOf(string name) => UtcTimeStamp.TryParseDateTime(name, out DateTime time, c_NameFormat) ? time : null;

    static void Report(GameMessages.Event kind, string what, uint roleID) =>
        LocalPlayerDatabase.ReportEvent(kind, $"{what}|{DeviceInfo}|roleID={roleID}", ProcessInfo);
}
