using GameMessages;
using LightNet;

namespace Game;

/// <summary>Prefetches some answers before a screen wants them, and caches them for a while. Only <see cref="GameHttpManager.Send"/> takes them.</summary>
public class GamePreloadManager : Component
{
    /// <summary>An answer that may be used so many times until its time is over.</summary>
    public class PreLoadResponse
    {
        public HttpResponseBase response;
        public int time;
        public float liveTime;
        public int useCount;

        /// <summary>Who was logged in when it was asked for. Another player on this device gets their own.</summary>
        public uint roleID;

        public bool OutOfTime => UtcTimeStamp.Now - time > liveTime;
        public bool OutOfCount => useCount < 1;

        public override string ToString() => Json.Write(this);
    }

    static GamePreloadManager? inst;

    readonly Dictionary<int, PreLoadResponse> m_PreladCache = [];

    public static GamePreloadManager? Inst => Singleton.OrCreate(ref inst);

    public bool DisablePreload { get; set; }

    public void Preload<TResponse>(HttpRequestBase<TResponse> request, float liveTime, int useCount) where TResponse : HttpResponseBase, new()
    {
        if (DisablePreload) return;
        uint roleID = LocalDataCenter.MyRoleID;
        GameHttpManager.Inst?.SendNoWait(request, response =>
        {
            ushort id = LightMessageRegister.GetMessageID(request.GetType());
            m_PreladCache[id] = new() { response = response, time = UtcTimeStamp.Now, liveTime = liveTime, useCount = useCount, roleID = roleID };
            Debugger.Log($"------------------------Preload Response {id}");
        });
    }

    /// <summary>Answers a request whose message was preloaded, whatever its fields say. False when it must be sent.</summary>
    public bool GetPreloadedResponse<TResponse>(HttpRequestBase<TResponse> request, Delegates.ObjectCallback<TResponse>? onResponse, Delegates.VoidCallback? onSuccess)
        where TResponse : HttpResponseBase, new()
    {
        ushort id = LightMessageRegister.GetMessageID(request.GetType());
        if (DisablePreload || !m_PreladCache.TryGetValue(id, out PreLoadResponse? kept)) return false;
        if (kept.OutOfTime || kept.OutOfCount || kept.roleID != LocalDataCenter.MyRoleID)
        {
            m_PreladCache.Remove(id);
            Debugger.Log($"------------------------Preload Out of Use {id}");
            return false;
        }
        kept.useCount--;
        Debugger.Log($"------------------------Use Preload Response {id}");
        if (onResponse.IsHeard()) onResponse((TResponse)kept.response);
        onSuccess?.Invoke();
        return true;
    }
}
