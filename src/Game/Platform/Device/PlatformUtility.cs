namespace Game;

/// <summary>The program's version and name, and what it asks of the system.</summary>
public static class PlatformUtility
{
    /// <summary>Some shops' games go by the shop's name.</summary>
    public static string bundleIdentifier => AndroidSDKAdapter.ChannelName is AndroidSDKAdapter.TapTapChannel or AndroidSDKAdapter.Er333Channel
        or AndroidSDKAdapter.HYKBChannel or AndroidSDKAdapter.HYKJChannel ? AndroidSDKAdapter.ChannelName : ClientIdentity.BundleIdentifier;
}
