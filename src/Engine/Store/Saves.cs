using System.Text.Json;

namespace Engine;

/// <summary>What became of damaged saves, the worse outcome last.</summary>
public enum SaveTrouble { None, Restored, Full, Missing, Lost }

/// <summary>Files that must not be lost. Beside each lies a backup, the one before it, which takes its place when it is damaged or gone.</summary>
public static class Saves
{
    const string c_Earlier = ".before";

    static readonly Lock s_Lock = new();
    static SaveTrouble s_Trouble;

    /// <summary>The worst that happened since this was last asked, so that the player can be told.</summary>
    public static SaveTrouble TakeTrouble()
    {
        lock (s_Lock)
        {
            SaveTrouble trouble = s_Trouble;
            s_Trouble = SaveTrouble.None;
            return trouble;
        }
    }

    public static bool Exists(string name) => File.Exists(Files.Place(name)) || File.Exists(Files.Place(name + c_Earlier));

    /// <summary>Once this returns, the save outlasts a power cut. Where it throws, the one before it still holds.</summary>
    public static void Write(string name, ReadOnlySpan<byte> bytes)
    {
        bool isFirst = !File.Exists(Files.Place(name));
        Files.Write(name, bytes, keepOldAs: name + c_Earlier);
        Files.FlushFolderOf(name);
        if (isFirst) Double(name + c_Earlier, bytes);
    }

    /// <summary>The same for what a player can do without: on a full disk the game goes on, and tells of it. Answers whether it was written.</summary>
    public static bool TryWrite(string name, ReadOnlySpan<byte> bytes)
    {
        try
        {
            Write(name, bytes);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{name} can't be written: {error.Message}");
            Note(SaveTrouble.Full);
            return false;
        }
    }

    /// <summary>Null when nothing was saved, or nothing of it is left. A file that can't be opened throws: it may be quite sound.</summary>
    /// <param name="name">Of the file.</param>
    /// <param name="understand">Answers null, or throws what reading JSON does, for bytes that are damaged.</param>
    /// <param name="isExpected">There was such a save: where it is gone altogether, the player is told.</param>
    public static T? Read<T>(string name, Func<byte[], T?> understand, bool isExpected = false) where T : class
    {
        if (!Exists(name))
        {
            if (isExpected) Note(SaveTrouble.Missing);
            return null;
        }
        if (Try(name, understand, out _) is { } value) return value;
        T? earlier = Try(name + c_Earlier, understand, out byte[]? bytes);
        if (earlier != null) Double(name, bytes);
        Note(earlier == null ? SaveTrouble.Lost : SaveTrouble.Restored);
        return earlier;
    }

    /// <summary>A second file of what is safe in another. Without room for it the game goes on, and the next save makes up for it.</summary>
    static void Double(string name, ReadOnlySpan<byte> bytes)
    {
        try { Files.Write(name, bytes); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning($"{name} isn't there yet: {error.Message}"); }
    }

    static void Note(SaveTrouble trouble)
    {
        lock (s_Lock) s_Trouble = trouble > s_Trouble ? trouble : s_Trouble;
    }

    static T? Try<T>(string name, Func<byte[], T?> understand, out byte[]? bytes) where T : class
    {
        bytes = Files.Read(name);
        if (bytes == null) return null;
        string why = "it doesn't hold what it should";
        try
        {
            if (understand(bytes) is { } value) return value;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or FormatException or OverflowException or ArgumentException)
        {
            why = error.Message;
        }
        Files.SetAside(name, why);
        return null;
    }
}
