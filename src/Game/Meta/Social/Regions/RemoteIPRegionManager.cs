namespace Game;

/// <summary>Asks a service on the web where addresses are: each once at a time, and never again when it is known.</summary>
[OutlivesLogin]
public class RemoteIPRegionManager : Component
{
    const int c_Seconds = 10, c_LongestAnswer = 4096;

    /// <summary>Where the service is, as the version file says; without it the game's servers are asked.</summary>
    public static string Service = "";

    /// <summary>The service answers with a line of script, not with JSON.</summary>
    public static bool s_Use126 = true;

    readonly Dictionary<string, RegionInfoSimply> m_Cache = [];
    readonly Dictionary<string, ObjectCallback<RegionInfoSimply>> m_Pending = [];

    public static RemoteIPRegionManager? Inst => Singleton.OrCreate(ref field);

    /// <summary>Where the service fails, nobody is called, and the next one who asks tries again.</summary>
    public void Acquire(string? ip, ObjectCallback<RegionInfoSimply> onComplete)
    {
        if (string.IsNullOrEmpty(ip)) return;
        if (m_Cache.TryGetValue(ip, out RegionInfoSimply? known)) onComplete(known);
        else if (!m_Pending.TryAdd(ip, onComplete)) m_Pending[ip] += onComplete;
        else
        {
            WebRequest request = WebRequest.Get($"{(Service == "" ? GameServer.Address : Service).TrimEnd('/')}/ipquery?ip={Uri.EscapeDataString(ip)}");
            (request.TimeOut, request.Limit) = (c_Seconds, c_LongestAnswer);
            request.Start(this, answer => OnAnswer(ip, answer));
        }
    }

    void OnAnswer(string ip, WebRequest answer)
    {
        m_Pending.Remove(ip, out ObjectCallback<RegionInfoSimply>? waiting);
        if (!answer.Ok) Debugger.LogWarning("RemoteIPRegionManager:" + answer.Error);
        else if ((s_Use126 ? RegionAnswers.Parse126Text(answer.Bytes) : RegionAnswers.ParseJson(ip, answer.Text)) is { } region)
            waiting.Raise(m_Cache[ip] = region);
    }
}
