namespace Game;

/// <summary>
/// The disk cache of downloaded pictures and voice messages, each in a file. What is old or too much goes; nobody may rely on finding
/// what was kept.
/// </summary>
public class LocalStorageManager : Component
{
    const int c_Mebibyte = 1 << 20, c_Interval = 5;

    /// <summary>The newest files stay up to this size and number.</summary>
    public int MaxMB = 50, MaxFiles = 10000;

    /// <summary>Hours that a file stays.</summary>
    public int ValidTime = 300;

    bool m_Dirty = true;

    public static LocalStorageManager Inst => Singleton.OrCreate(ref field)!;

    public static string CachePath => Files.Place("cachetexs");

    /// <summary>The file for an address. Whatever that says, the file lies in the folder.</summary>
    public string GetCachePath(string name) => Path.Combine(CachePath, UniqueIdentifierTool.GetMd5Hash(name));

    public bool ExistFile(string path) => File.Exists(path);

    /// <summary>Does without it when the disk is full.</summary>
    public void Cache(string path, byte[] bytes)
    {
        try
        {
            Directory.CreateDirectory(CachePath);
            // Under another name until it is whole.
            File.WriteAllBytes(path + ".part", bytes);
            File.Move(path + ".part", path, overwrite: true);
            m_Dirty = true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Debugger.LogWarning($"{path} can't be kept: {error.Message}"); }
    }

    public void Delete(string path) => TryDelete(path);

    static void TryDelete(string path)
    {
        try { File.Delete(path); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Debugger.LogWarning($"{path} stays: {error.Message}"); }
    }

    protected override void OnCreated() => this.Every(0, c_Interval, CheckUpdate, real: true);

    /// <summary>Looks through the files beside the game, if any came since the last time.</summary>
    void CheckUpdate()
    {
        if (!m_Dirty) return;
        m_Dirty = false;
        string folder = CachePath;
        Task.Run(() => Trim(folder, (long)MaxMB * c_Mebibyte, MaxFiles, TimeSpan.FromHours(ValidTime)));
    }

    /// <summary>Deletes what is older than <paramref name="valid"/>, and the oldest beyond so many bytes and files.</summary>
    public static void Trim(string folder, long most, int count, TimeSpan valid)
    {
        if (!Directory.Exists(folder)) return;
        long size = 0;
        int kept = 0;
        foreach (FileInfo file in new DirectoryInfo(folder).EnumerateFiles().OrderByDescending(static file => file.LastWriteTimeUtc))
        {
            if (size >= most || kept >= count || DateTime.UtcNow - file.LastWriteTimeUtc > valid) TryDelete(file.FullName);
            else
            {
                size += file.Length;
                kept++;
            }
        }
    }
}
