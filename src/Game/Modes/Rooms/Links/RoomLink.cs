using LightNet;

namespace Game;

/// <summary>A link over TCP alone, whose listeners can tell an end that was asked for from a loss.</summary>
public abstract class RoomLink<T> : LightNetManager<T> where T : LightNetBehaviour
{
    /// <summary>True while the listeners hear of this client's own <see cref="Disconnect"/>.</summary>
    public bool IsHangingUp { get; private set; }

    public override void Disconnect()
    {
        IsHangingUp = true;
        base.Disconnect();
        IsHangingUp = false;
    }
}
