using System.Collections;
using GameMessages;

namespace Game;

/// <summary>Notes how far players come on their way into the game, and tells the server when the device runs out of memory.</summary>
public class StatisticsReport : Component
{
    /// <summary>The steps that were reached.</summary>
    [NonSerialized] public HashSet<string> LossStatList = [];

    /// <summary>When the change of screens began that is being timed, in real seconds.</summary>
    public static double RecordTime;

    static StatisticsReport? s_Inst;
    public static StatisticsReport? Inst => s_Inst.IfAlive();

    protected override void OnCreated()
    {
        if (this.BecomeOnly(ref s_Inst)) LossStat("Begin");
    }

    protected override void OnStart() => this.StartRoutine(Test());

    public void LossStat(string step) => LossStatList.Add(step);
    public void ActiveStat(string step) { }
    public void ReportNetworkType() { }

    /// <summary>Sent by the device.</summary>
    public void OnLowMemory()
    {
        Debugger.Log("StatisticsReport OnLowMemory");
        AndroidSDKAdapter.Instance?.GetAndroidReportMemInfo(static report => LocalPlayerDatabase.ReportEvent(Event.LOW_MEM_INF, "1", report));
    }

    public IEnumerator Test()
    {
        yield return Wait.Seconds(5);
        Debugger.Log($"deviceModel:{DeviceInfo.Model} type:{Environment.MachineName}  type:{DeviceInfo.Model}");
    }
}
