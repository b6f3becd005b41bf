using System.Diagnostics;

namespace Game;

/// <summary>What the desktop's kind of client asks of the system. While the client goes the way of the phone, it asks nothing.</summary>
public static class FunctionToDll
{
    public const uint MB_OK = 0, MB_ICONWARNING = 48;

    static bool IsDesktop => PlatformUtil.isPC(distinguishDevice: true);

    /// <summary>The names of the running programs, one a line.</summary>
    public static string GetAllProcesses()
    {
        if (!IsDesktop) return "";
        SortedSet<string> names = new(StringComparer.Ordinal);
        foreach (Process process in Process.GetProcesses())
            using (process) names.Add(process.ProcessName);
        return string.Join('\n', names);
    }

    public static void ShowMessageBoxOK(string text, string caption, uint type)
    {
        if (IsDesktop) UILobby.Current?.ShowMessageBoxOK(text, Localization.MsgBoxOK, caption);
    }

    public static bool IsMainWindowVisible() => !IsDesktop || !Application.Paused;
}
