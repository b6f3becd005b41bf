/*
 * Takes a request to show a red packet and ignores it.
 */
using GameMessages;

namespace Game;

/// <summary>Opens a red packet.</summary>
[Unbuilt]
public class RedPacketUI : Component
{
    public static void Show(uint roleID, PlayerPublicInfo? sender, RedPacket redPacket) { }
}
