namespace Game;

/// <summary>Which gifts and red packets the lobby has announced. It announces none yet.</summary>
[Unbuilt]
public class GiftBroadcastContext : Component
{
    public static GiftBroadcastContext? Inst => null;

    [NonSerialized] public int LastBroadcastGiftTimestamp, LastMyGiftTimestamp, LastBroadcastRedPacketTimestamp;
}
