using Game;

namespace GameMessages;

/// <summary>The handle of something that ends later. Whoever disposes it hears nothing more.</summary>
public class GameAsyncCallback
{
    public Delegates.VoidCallback? onSuccess, onFailure;

    public bool IsDisposed { get; private set; }

    public void Dispose() => IsDisposed = true;
}
