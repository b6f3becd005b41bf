/*
 * Passes the version query and the update order to the device's updater plug-in, each with the
 * current activity, and returns the plug-in's answer unchanged.
 */
namespace Game;

/// <summary>Has the device update the program.</summary>
public static class AndroidUpdater
{
    const string c_Plugin = "com.KZT.androidupdater.AndroidUpdater";

    public static int GetVersionCode() => NativeBridge.Call<int>(c_Plugin, "getVersionCode", NativeBridge.Activity);

    public static bool DoUpdate(int bundleVersionCode, string updateURL, string openURL) =>
        NativeBridge.Call<bool>(c_Plugin, "run", NativeBridge.Activity, bundleVersionCode, updateURL, openURL, true, true);
}
