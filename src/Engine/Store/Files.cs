using System.Text;

namespace Engine;

/// <summary>The one folder under which everything is kept that the game stores.</summary>
public static class Files
{
    /// <summary>Two games that run at the same time need two folders.</summary>
    public static string Data { get; set; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "snake-arena");

    // Held open until the process ends, however it ends.
    static FileStream? s_Claim;

    /// <summary>Takes the data folder for this game alone; false while another one has it, and isn't just closing.</summary>
    public static bool Claim()
    {
        const int MostTries = 20, Pause = 100;
        Directory.CreateDirectory(Data);
        for (int tries = 0; tries < MostTries; tries++)
        {
            try
            {
                s_Claim ??= new FileStream(Place("in-use"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
                return true;
            }
            catch (IOException) { Thread.Sleep(Pause); }
        }
        return false;
    }

    /// <summary>Where a file of this name lies in the data folder, or the path itself if it is a full one.</summary>
    public static string Place(string name) => Path.Combine(Data, name);

    public static void Write(string name, string text) => Write(name, Encoding.UTF8.GetBytes(text));

    /// <summary>Writes the whole file or, if the machine stops on the way, leaves the old one. Its folder is made when missing.</summary>
    public static void Write(string name, ReadOnlySpan<byte> bytes, bool secret = false)
    {
        string path = Place(name), next = $"{path}.{Environment.ProcessId}.new";
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        FileStreamOptions options = new() { Mode = FileMode.Create, Access = FileAccess.Write };
        if (secret && !OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (FileStream stream = new(next, options))
        {
            stream.Write(bytes);
            stream.Flush(flushToDisk: true);
        }
        File.Move(next, path, overwrite: true);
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
        Log.Error($"{path} is damaged and now called {Path.GetFileName(aside)}: {why}");
        try { File.Move(path, aside, overwrite: true); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Exception(error, path); }
    }
}
