/*
 * Answers for red packets without doing anything: Inst is null, so calls made through it with ?.
 * are skipped, and the refresh methods never invoke their callbacks.
 */
using GameMessages;

namespace Game;

/// <summary>No red packets yet.</summary>
[Unbuilt, OutlivesLogin]
public class RedPacketContext
{
    public static ObjectCallback2<string, RedPacketState>? OnRedPacketStateChanged;

    public static RedPacketContext? Inst => null;

    public void Reset() { }
    public RedPacketState GetRedPacketState(string id) => RedPacketState.Unreceived;
    public void RefreshRedPacketState(string id, VoidCallback? onSuccess) { }
    public void RefreshRedPacketRecords(string id, VoidCallback? onSuccess) { }
}
