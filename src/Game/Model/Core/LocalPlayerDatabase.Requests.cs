using GameMessages;

namespace Game;

public static partial class LocalPlayerDatabase
{
    /// <summary>
    /// The way of every request: the answer is stored and told to those who show it, then the caller goes on. What was asked for a
    /// player who is no longer the one logged in counts as failed.
    /// </summary>
    static GameAsyncCallback? Ask<T>(HttpRequestBase<T> request, ObjectCallback<T>? store = null, VoidCallback? onSuccess = null,
        VoidCallback? onFailure = null) where T : HttpResponseBase, new()
    {
        uint asker = LocalDataCenter.MyRoleID;
        if (GameHttpManager.Inst is { } servers)
            return servers.Send(request, answer => { if (IsStill(asker) && store.IsHeard()) store(answer); },
                () => (IsStill(asker) ? onSuccess : onFailure)?.Invoke(), onFailure);
        onFailure?.Invoke();
        return null;
    }

    /// <summary>The same at once and in silence; <paramref name="onComplete"/> runs whatever comes of it.</summary>
    static void AskQuietly<T>(HttpRequestBase<T> request, ObjectCallback<T>? store = null, VoidCallback? onComplete = null)
        where T : HttpResponseBase, new()
    {
        uint asker = LocalDataCenter.MyRoleID;
        GameHttpManager.Inst?.SendNoWait(request, answer => { if (IsStill(asker) && store.IsHeard()) store(answer); }, onComplete);
    }

    static bool IsStill(uint asker) => asker == 0 || asker == LocalDataCenter.MyRoleID;

    public static void Invoke(VoidCallback? t) => t.Raise();
    public static void Invoke(UIntCallback? t, uint par) => t.Raise(par);
}
