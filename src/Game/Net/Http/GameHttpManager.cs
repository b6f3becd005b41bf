using GameMessages;

namespace Game;

/// <summary>Sends requests to the game's servers, one after the other, and brings back their answers.</summary>
public partial class GameHttpManager : Component
{
    static GameHttpManager? s_Inst;

    public static GameHttpManager? Inst => s_Inst.IfAlive();

    /// <summary>Where the table of the servers' addresses lies.</summary>
    public string? URL { get; set; }
    public bool DisableBatching { get; set; }

    protected override void OnCreated() => this.BecomeOnly(ref s_Inst);

    /// <summary>
    /// Queues a request; waiting and errors are shown to the player. Returns a handle that cancels it, or null when the
    /// answer was there already, and then the callbacks have been called.
    /// </summary>
    public GameAsyncCallback? Send<R>(HttpRequestBase<R> request, Delegates.ObjectCallback<R>? onResponse = null,
        Delegates.VoidCallback? onSuccess = null, Delegates.VoidCallback? onFailure = null) where R : HttpResponseBase, new() =>
        new();

    /// <summary>Sends a request at once, beside the queue, and shows nothing. <paramref name="onComplete"/> is called whatever comes of it.</summary>
    public void SendNoWait<R>(HttpRequestBase<R> request, Delegates.ObjectCallback<R>? onResponse = null,
        Delegates.VoidCallback? onComplete = null) where R : HttpResponseBase, new() { }
}
