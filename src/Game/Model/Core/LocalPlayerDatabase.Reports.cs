using GameMessages;

namespace Game;

// What a running client tells the server. Nothing is shown when it fails.
public static partial class LocalPlayerDatabase
{
    public static void HeartBeat(ObjectCallback<HttpResponseHeartbeat>? onResponse = null, VoidCallback? onComplete = null) =>
        AskQuietly(new HttpRequestHeartbeat { startTime = LoginTime, nowTime = UtcTimeStamp.Now }, onResponse, onComplete);

    public static void UploadClientAndDeviceInfo() => AskQuietly(new HttpRequestUploadClientAndDeviceInfo
    {
        bundleIdentifier = ClientIdentity.BundleIdentifier,
        deviceInfo = $"{DeviceInfo.Model}_{DeviceInfo.OperatingSystem}_{DeviceInfo.MemoryMB}M_{DeviceInfo.Processor}",
    });

    /// <summary>Since the login, or since the start as long as nobody is logged in.</summary>
    internal static double SecondsPlayed => LoginInfo is { } login ? UtcTimeStamp.Now - login.serverTimeStamp : Clock.RealTime;

    public static void ReportEvent(Event e, string param1, string param2)
    {
        AskQuietly(new HttpRequestReportEvent { eventID = (int)e, param1 = param1, param2 = param2 });
        Debugger.Log($"ReportEvent eventID = {e} , param1 = {param1} , param2 = {param2}");
    }

    public static void ReportBehaviour(Behaviour behave, VoidCallback? onResponse = null) =>
        Ask(new HttpRequestBehaviour { behaviour = (int)behave }, _ => onResponse?.Invoke());

    /// <summary>Reports a click if the server wants to hear of it; <paramref name="param1"/> is the click's number.</summary>
    public static void ReportClickEvent(string param1, string param2 = "") => ReportClickManager.Inst.ReportClickEvent(param1, param2);
}
