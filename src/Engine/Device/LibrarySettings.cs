using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Environment variables for the system's libraries, which don't see those that .NET sets.</summary>
public static class LibrarySettings
{
    public static void Set(string name, string value) => _ = setenv(name, value, 1);

    [DllImport("libc")]
    static extern int setenv([MarshalAs(UnmanagedType.LPUTF8Str)] string name, [MarshalAs(UnmanagedType.LPUTF8Str)] string value, int replace);
}
