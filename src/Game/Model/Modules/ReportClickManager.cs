using System.Globalization;
using GameMessages;

namespace Game;

/// <summary>Decides which clicks the server wants to hear of.</summary>
[OutlivesLogin]
public class ReportClickManager
{
    /// <summary>How old what was clicked is.</summary>
    public enum Priority { NONE = -1, LONG_TIME = 1, OLDER, OLD, NEW }

    static ReportClickManager? m_Inst;
    public static ReportClickManager Inst => m_Inst ??= new();

    /// <summary><paramref name="param1"/> is the number of what was clicked, <paramref name="param2"/> may say more.</summary>
    public void ReportClickEvent(string param1, string? param2)
    {
        int id = int.TryParse(param1, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : -1;
        if (LocalResources.ReportClickEventTable.Find(id) is not { } row)
        {
            Debugger.LogError("No ClickReportType Found! Check If The Enum Id Exists In The Table");
            return;
        }
        if ((Priority)row.Priority == Priority.NONE) return;
        if (row.Priority is < (int)Priority.LONG_TIME or > (int)Priority.NEW) Debugger.LogError("No Prioirty Found! Check If Priority Has Been Set In Table");
        // The server's switch has a bit for each, the newest first.
        else if (((LocalPlayerDatabase.Settings?.statSwitch ?? 0) & 1 << (int)Priority.NEW - row.Priority) == 0) return;
        LocalPlayerDatabase.ReportEvent(Event.CLICK_COUNT, param1, string.IsNullOrEmpty(param2) ? PlatformUtility.bundleIdentifier : param2);
    }
}
