using System.Runtime.InteropServices;
using System.Text;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>The one folder under which everything is kept that the game stores. Only the user can read what is written here.</summary>
public static partial class Files
{
    const UnixFileMode c_Private = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    /// <summary>Two games that run at the same time need two folders.</summary>
    public static string Data { get; set => Home = field = value; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "snake-arena");

    /// <summary>The folder that the user knows, where the works of the editors lie.</summary>
    public static string Home { get; private set; } = Data;

    /// <summary>The file by which a game holds the folder.</summary>
    public const string ClaimName = "in-use";

    // Held open until the process ends, however it ends.
    static FileStream? s_Claim;

    /// <summary>
    /// Takes the data folder for this game alone; false while another one has it, and isn't just closing.
    /// Throws where the user may not write there, or read what lies there.
    /// </summary>
    public static bool Claim()
    {
        const int MostTries = 20, Pause = 100;
        MakeFolder(Data);
        for (int tries = 0; tries < MostTries; tries++)
        {
            try
            {
                s_Claim ??= Hold(ClaimName);
                LookThrough();
                return true;
            }
            catch (IOException) when (File.Exists(Place(ClaimName))) { Thread.Sleep(Pause); }
        }
        return false;
    }

    /// <summary>A lock: a file that no other program can open until this one closes it. Throws where another has it.</summary>
    public static FileStream Hold(string name)
    {
        MakeFolder(Path.GetDirectoryName(Place(name))!);
        return new FileStream(Place(name), FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
    }

    /// <summary>
    /// From now on everything is kept in a folder of its own below <see cref="Home"/>. For what is shown without the player's login,
    /// and for visits to other servers: their settings, accounts and chats never take the place of the player's.
    /// </summary>
    public static void KeepApart(string folder = "stage")
    {
        string home = Home;
        Data = Path.Combine(home, folder);
        Home = home;
    }

    /// <summary>Where a file of this name lies in the data folder, or the path itself if it is a full one.</summary>
    public static string Place(string name) => Path.Combine(Data, name);

    public static void Write(string name, string text) => Write(name, Encoding.UTF8.GetBytes(text));

    /// <summary>Writes atomically: if the machine stops on the way, the old file is still there. Its folder is made when missing.</summary>
    public static void Write(string name, ReadOnlySpan<byte> bytes, string? keepOldAs = null)
    {
        string path = Place(name), next = $"{path}.{Environment.ProcessId}.new";
        try
        {
            using (FileStream stream = Open(next, FileMode.Create))
            {
                stream.Write(bytes);
                stream.Flush(flushToDisk: true);
            }
            if (keepOldAs != null && File.Exists(path)) File.Replace(next, path, Place(keepOldAs));
            else File.Move(next, path, overwrite: true);
        }
        catch (Exception error)
        {
            // Half a file would take a full disk's last room.
            if (File.Exists(next)) File.Delete(next);
            // What the runtime makes of a file that is longer than the system lets it be.
            if (error is ArgumentOutOfRangeException) throw new IOException(error.Message, error);
            throw;
        }
    }

    /// <summary>A file's new name outlasts a power cut once its folder is on the disk too. Windows sees to that itself.</summary>
    internal static void FlushFolderOf(string name)
    {
        if (OperatingSystem.IsWindows()) return;
        int folder = open(Path.GetDirectoryName(Place(name))!, 0);
        if (folder < 0) return;
        // Some file systems can't do it, and need it less.
        _ = fsync(folder);
        _ = close(folder);
    }

    public static void Append(string name, string text)
    {
        using FileStream stream = Open(Place(name), FileMode.Append);
        stream.Write(Encoding.UTF8.GetBytes(text));
    }

    /// <summary>Reads a file, or answers null when there is none.</summary>
    public static byte[]? Read(string name)
    {
        try { return File.ReadAllBytes(Place(name)); }
        catch (Exception error) when (error is FileNotFoundException or DirectoryNotFoundException) { return null; }
    }

    /// <summary>Renames a file that can't be understood, so that it is neither read again nor lost.</summary>
    public static void SetAside(string name, string why)
    {
        string path = Place(name), aside = path + ".damaged";
        Log.Error($"{path} can't be read, and is now called {Path.GetFileName(aside)}: {why}");
        try { File.Move(path, aside, overwrite: true); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Exception(error, path); }
    }

    static FileStream Open(string path, FileMode mode)
    {
        MakeFolder(Path.GetDirectoryName(path)!);
        FileStreamOptions options = new() { Mode = mode, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = c_Private;
        return new FileStream(path, options);
    }

    static void MakeFolder(string path)
    {
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(path);
        else Directory.CreateDirectory(path, c_Private | UnixFileMode.UserExecute);
    }

    /// <summary>Removes what a game left that was killed while it wrote, and finds what one left that root has played.</summary>
    static void LookThrough()
    {
        foreach (string file in Directory.GetFiles(Data, "*", new EnumerationOptions { RecurseSubdirectories = true, MaxRecursionDepth = 2 }))
            if (Unfinished().IsMatch(file)) File.Delete(file);
            else if (Path.GetFileName(file) != ClaimName) File.OpenHandle(file).Dispose();
    }

    [DllImport("libc")] static extern int open([MarshalAs(UnmanagedType.LPUTF8Str)] string path, int flags);
    [DllImport("libc")] static extern int fsync(int file);
    [DllImport("libc")] static extern int close(int file);

    [GeneratedRegex(@"\.\d+\.new$")]
    private static partial Regex Unfinished();
}
