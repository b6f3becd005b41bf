namespace Game;

/// <summary>No red packets yet.</summary>
public class RedPacketContext
{
    public static RedPacketContext? Inst => null;

    public void Reset() { }
}
