namespace Game;

/// <summary>No red packets yet.</summary>
[Unbuilt]
public class RedPacketContext
{
    public static RedPacketContext? Inst => null;

    public void Reset() { }
}
