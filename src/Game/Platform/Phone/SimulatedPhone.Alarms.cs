using System.Diagnostics;

namespace Game;

// The notifications that the game has scheduled. Like a phone's, they outlast the game: one that came due meanwhile is shown at the next start.
public partial class SimulatedPhone
{
    const string c_Alarms = "SimulatedPhone.Alarms";

    /// <summary>Times are seconds of the wall clock.</summary>
    public sealed class Alarm
    {
        public int id;
        public long due, interval;
        public string title = "", text = "";
    }

    public List<Alarm> Alarms { get; private set; } = [];

    void LoadAlarms()
    {
        Alarms = Json.TryRead<List<Alarm>>(Store.Get(c_Alarms, "")) ?? [];
        Alarms.RemoveAll(static alarm => alarm == null);
        this.Every(0, 1, Ring, real: true);
    }

    void SaveAlarms() => Store.Set(c_Alarms, Json.Write(Alarms));

    void SetAlarm(object?[] arguments, bool repeats)
    {
        if (arguments is not [int id, long delay, string title, string text, _, var interval, ..]) return;
        Alarms.RemoveAll(alarm => alarm.id == id);
        Alarms.Add(new()
        {
            id = id, title = title, text = text,
            due = UtcTimeStamp.LocalNow() + delay / 1000, interval = repeats ? (long)interval! / 1000 : 0,
        });
        SaveAlarms();
    }

    void CancelAlarm(object?[] arguments)
    {
        if (arguments is [int id] && Alarms.RemoveAll(alarm => alarm.id == id) > 0) SaveAlarms();
    }

    /// <summary>One at a time, never over a match, and never in place of a message with a code.</summary>
    void Ring()
    {
        if (!Application.Paused && (InGameScene.Inst != null || Owner.GetBelow<PhoneNotificationUI>() != null)) return;
        int now = UtcTimeStamp.LocalNow();
        Alarm? due = null;
        foreach (Alarm alarm in Alarms)
            if (alarm.due <= now) due ??= alarm;
        if (due == null) return;
        if (due.interval > 0) due.due += ((now - due.due) / due.interval + 1) * due.interval;
        else Alarms.Remove(due);
        SaveAlarms();
        if (!Application.Paused || !NotifyDesktop(due)) PhoneNotificationUI.Show(Owner, due.title, due.text);
    }

    /// <summary>False where the desktop has no notifications.</summary>
    static bool NotifyDesktop(Alarm alarm)
    {
        if (!Renderer.Device.Visible) return false;
        try
        {
            Process.Start("notify-send", ["--", alarm.title, alarm.text]).Dispose();
            return true;
        }
        catch (System.ComponentModel.Win32Exception) { return false; }
    }
}
