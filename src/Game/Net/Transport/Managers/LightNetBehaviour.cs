namespace LightNet;

/// <summary>Hears a connection. For each record that a kind of listener wants, its class has one public method that takes it.</summary>
public abstract class LightNetBehaviour : Component
{
    public virtual void OnConnected() { }
    public virtual void OnDisconnected() { }
    public virtual void OnReConnected() { }
    public virtual void OnSystemError(int code) { }
}
