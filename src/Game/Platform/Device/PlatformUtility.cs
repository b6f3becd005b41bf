using System.Diagnostics;

namespace Game;

/// <summary>The program's version and name, and what it asks of the system.</summary>
public static class PlatformUtility
{
    /// <summary>Some shops' games go by the shop's name.</summary>
    public static string bundleIdentifier => AndroidSDKAdapter.ChannelName is AndroidSDKAdapter.TapTapChannel or AndroidSDKAdapter.Er333Channel
        or AndroidSDKAdapter.HYKBChannel or AndroidSDKAdapter.HYKJChannel ? AndroidSDKAdapter.ChannelName : ClientIdentity.BundleIdentifier;

    public static int GetVersionCode() => AndroidUpdater.GetVersionCode();

    /// <summary>True when an update of the program has begun.</summary>
    public static bool DoUpdate(int bundleVersionCode, string updateURL, string openURL) => AndroidUpdater.DoUpdate(bundleVersionCode, updateURL, openURL);

    public static void GotoSystemPrivacySetting() => AndroidSDKAdapter.Adapter.GotoSystemPrivacySetting();
    public static float GetIosVersion() => 0;
    public static void CheckResolution() { }

    /// <summary>Opens a page in the system's browser. Addresses come from servers, so nothing but pages is opened.</summary>
    public static void OpenURL(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out Uri? page) || page.Scheme is not ("http" or "https"))
        {
            Debugger.LogWarning($"Not a page to open: {url}");
            return;
        }
        try { Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })?.Dispose(); }
        catch (Exception error) when (error is System.ComponentModel.Win32Exception or InvalidOperationException)
        {
            Debugger.LogWarning($"No browser: {error.Message}");
        }
    }
}
