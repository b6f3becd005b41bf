using GameMessages;

namespace Game;

/// <summary>Sends requests to the game's servers, one exchange at a time, with batching, timeouts and retries, and brings back their answers.</summary>
public partial class GameHttpManager : Component
{
    /// <summary>A request on its way, and the handle that cancels it.</summary>
    public class RequestItem : GameAsyncCallback
    {
        public readonly object request;
        public readonly Type typeResponse;

        /// <summary>A retry has the same, so that the servers do what it asks for once.</summary>
        public readonly string Once = $"{Guid.NewGuid()}";

        /// <summary>The request is signed now: it is this player's, even if another one is logged in when its turn comes.</summary>
        public RequestItem(object request, Type typeResponse)
        {
            (this.request, this.typeResponse) = (request, typeResponse);
            (request as IPlayerRequest)?.Sign();
        }

        /// <summary>Who wants the answer; <see cref="Respond"/> hands it over.</summary>
        public Delegate? onResponse;
        public Action<HttpResponseBase>? Respond;
    }

    static GameHttpManager? s_Inst;

    /// <summary>The scene in which the player logs in again.</summary>
    public string m_ReloginScene = IntroUI.SceneName;

    /// <summary>Seconds until a server counts as silent, and until it does for messages that take their time.</summary>
    public float m_Timeout = 4, m_LongWaitTimeout = 30;
    public int[] m_LongWaitMessageIds = [];

    /// <summary>Seconds for which the table of addresses holds.</summary>
    public float m_RouteValidTime = 600;
    public int m_MaxBatchCount = 5;

    readonly Queue<RequestItem> m_RequestQueue = [];
    readonly GameHttpError m_Error = new();

    /// <summary>An exchange, or the box that tells of its error, holds the queue.</summary>
    bool m_Pending;
    Delegates.VoidCallback? m_OnIdle;

    /// <summary>The key of the login that the player has given up for a new one.</summary>
    string? m_FormerKey;

    public static GameHttpManager? Inst => s_Inst.IfAlive();

    /// <summary>Where waits and errors are shown; nowhere in a scene without screens.</summary>
    public static Func<IRequestScreen?> Screen { get; set; } = static () => UILobby.Current;

    /// <summary>Where the table of the servers' addresses lies.</summary>
    public string? URL { get; set; }
    public bool DisableBatching { get; set; }

    /// <summary>No request waits for its turn, its answer or the player.</summary>
    public bool IsIdle => !m_Pending && m_RequestQueue.Count == 0;
    public GameHttpError LastError => m_Error;

    protected override void OnCreated()
    {
        if (!this.BecomeOnly(ref s_Inst)) return;
        m_Error.OnReloginCallback = OnRelogin;
        m_Error.OnRetryCallback = () => this.StartRoutine(SendRequest(m_LastRequest!));
        m_Error.OnCompletedCallback = () => m_Pending = false;
    }

    /// <summary>Fetches the table of addresses, for which the first request would wait.</summary>
    public void Prepare() => this.StartRoutine(InitializeRoute(null));

    /// <summary>
    /// Queues a request; waiting and errors are shown to the player. Returns a handle that cancels it, or null when the
    /// answer was there already, and then the callbacks have been called.
    /// </summary>
    public GameAsyncCallback? Send<TResponse>(HttpRequestBase<TResponse> request, Delegates.ObjectCallback<TResponse>? onResponse = null,
        Delegates.VoidCallback? onSuccess = null, Delegates.VoidCallback? onFailure = null) where TResponse : HttpResponseBase, new()
    {
        if (GamePreloadManager.Inst is { } kept && kept.GetPreloadedResponse(request, onResponse, onSuccess)) return null;
        RequestItem item = CreateRequestItem(request, onResponse, onSuccess, onFailure);
        m_RequestQueue.Enqueue(item);
        SendNext();
        return item;
    }

    /// <summary>Sends a request at once, beside the queue, and shows nothing. <paramref name="onComplete"/> is called whatever comes of it.</summary>
    public void SendNoWait<TResponse>(HttpRequestBase<TResponse> request, Delegates.ObjectCallback<TResponse>? onResponse = null,
        Delegates.VoidCallback? onComplete = null) where TResponse : HttpResponseBase, new() =>
        this.StartRoutine(SendRequestNoWait(CreateRequestItem(request, onResponse, onComplete, null)));

    /// <summary>For scripts, which cannot name the type of an answer.</summary>
    public void ILSend(object request, Delegates.ObjectCallback<HttpResponseBase>? onResponse, Type response,
        Delegates.VoidCallback? success, Delegates.VoidCallback? failed)
    {
        Debugger.LogWarning($"ILSend req:{request} resp:{onResponse} type:{response}");
        Enqueue(request, onResponse, response, success, failed);
    }

    public void LuaSend(object request, Delegates.ObjectCallback<HttpResponseBase>? onResponse, Type response) =>
        Enqueue(request, onResponse, response, null, null);

    void Enqueue(object request, Delegates.ObjectCallback<HttpResponseBase>? onResponse, Type response, Delegates.VoidCallback? success,
        Delegates.VoidCallback? failed) => m_RequestQueue.Enqueue(new RequestItem(request, response)
        {
            onResponse = onResponse, Respond = record => onResponse?.Invoke(record), onSuccess = success, onFailure = failed,
        });

    /// <summary>Calls once, in a frame in which all requests are over: answered, refused or given up, and their error boxes closed.</summary>
    public void WhenIdle(Delegates.VoidCallback call) => m_OnIdle += call;

    protected override void OnFrame()
    {
        m_Error.KeepAsking();
        SendNext();
        if (m_OnIdle == null || !IsIdle) return;
        Events.Take(ref m_OnIdle).Raise();
    }

    static RequestItem CreateRequestItem<TResponse>(HttpRequestBase<TResponse> request, Delegates.ObjectCallback<TResponse>? onResponse,
        Delegates.VoidCallback? onSuccess, Delegates.VoidCallback? onFailure) where TResponse : HttpResponseBase, new() => new(request, typeof(TResponse))
        {
            onResponse = onResponse, Respond = record => onResponse?.Invoke((TResponse)record), onSuccess = onSuccess, onFailure = onFailure,
        };

    void SendNext()
    {
        if (m_Pending || m_RequestQueue.Count == 0) return;
        m_Pending = true;
        this.StartRoutine(SendRequest(m_RequestQueue.Count > 1 && !DisableBatching ? TakeBatch() : m_RequestQueue.Dequeue()));
    }

    void OnRelogin()
    {
        m_FormerKey = LocalPlayerDatabase.LoginInfo?.authKey;
        m_Pending = false;
        m_RequestQueue.Clear();
        Scenes.Load(m_ReloginScene);
    }
}
