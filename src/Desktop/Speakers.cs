using System.Runtime.InteropServices;
using System.Text;
using Engine;

namespace Desktop;

/// <summary>
/// Finds another sound device when the one in use is gone: headphones were pulled out, or the system's sound service began anew.
/// MonoGame would stay silent until the next start.
/// </summary>
static class Speakers
{
    const int c_Microphones = 0x310, c_IsConnected = 0x313, c_StopsWhenGone = 0x19AB;
    const long c_Interval = 2000;

    static long s_Next;
    static bool s_IsGone;

    /// <summary>Opening a device can take a while, which no frame waits for.</summary>
    static Task s_Search = Task.CompletedTask;

    delegate void ErrorHandler(nint file, int line, nint function, int error, nint format);

    static readonly ErrorHandler s_Ignore = static (_, _, _, _, _) => { };

    /// <summary>
    /// Where there is no sound card, Linux's sound library ALSA prints a dozen lines about where it has looked. The game's own warning
    /// says it in one. To be called before the first sound.
    /// </summary>
    public static void SilenceErrors()
    {
        try { _ = snd_lib_error_set_handler(s_Ignore); }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException) { }
    }

    /// <summary>To be called in every frame; it looks from time to time.</summary>
    public static void Watch()
    {
        if (Environment.TickCount64 < s_Next || !s_Search.IsCompleted || alcGetCurrentContext() is not (not 0 and var context)) return;
        s_Next = Environment.TickCount64 + c_Interval;
        // What plays goes on with the next device.
        alDisable(c_StopsWhenGone);
        nint device = alcGetContextsDevice(context);
        alcGetIntegerv(device, c_IsConnected, 1, out int connected);
        if (connected == 0 != s_IsGone) Log.Warning(s_IsGone ? "There is sound again." : "The sound device is gone; looking for another one.");
        s_IsGone = connected == 0;
        if (s_IsGone) s_Search = Task.Run(() => Reopen(device));
    }

    /// <summary>Whether there is a microphone of that name now.</summary>
    public static bool Hears(string name)
    {
        // The names stand one behind the other, and an empty one ends them.
        for (nint at = alcGetString(0, c_Microphones); Marshal.PtrToStringUTF8(at) is { Length: > 0 } each; at += Encoding.UTF8.GetByteCount(each) + 1)
            if (each == name) return true;
        return false;
    }

    delegate byte ReopenDevice(nint device, nint name, nint attributes);

    /// <summary>Goes over to the system's usual device. Older libraries can't.</summary>
    static void Reopen(nint device)
    {
        nint address = alcGetProcAddress(device, "alcReopenDeviceSOFT");
        if (address != 0) Marshal.GetDelegateForFunctionPointer<ReopenDevice>(address)(device, 0, 0);
    }

    [DllImport("openal")] static extern nint alcGetCurrentContext();
    [DllImport("openal")] static extern nint alcGetContextsDevice(nint context);
    [DllImport("openal")] static extern void alcGetIntegerv(nint device, int what, int size, out int value);
    [DllImport("openal")] static extern nint alcGetString(nint device, int what);
    [DllImport("openal")] static extern nint alcGetProcAddress(nint device, [MarshalAs(UnmanagedType.LPUTF8Str)] string name);
    [DllImport("openal")] static extern void alDisable(int what);
    [DllImport("libasound.so.2")] static extern int snd_lib_error_set_handler(ErrorHandler handler);
}
