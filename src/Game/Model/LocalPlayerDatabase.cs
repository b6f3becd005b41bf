using GameMessages;

namespace Game;

/// <summary>What the servers last said about the player who is logged in. An answer that has not arrived yet is null.</summary>
public static partial class LocalPlayerDatabase
{
    public static HttpResponseLogin? LoginInfo;
    public static GameMessages.PlatformID LoginPlatformID;
    public static HttpResponsePlayerInfo? PlayerInfo;
    public static HttpResponseSettings? Settings;
    public static HttpResponsePendantDownActivity? PendantDownActivityInfo;
}
