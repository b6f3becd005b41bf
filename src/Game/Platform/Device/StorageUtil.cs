namespace Game;

/// <summary>The room on the disk that holds the game's data; -1 when nobody knows.</summary>
public static class StorageUtil
{
    public static int GetTotalStorageMB() => Megabytes(static drive => drive.TotalSize);
    public static int GetAvailableStorageMB() => Megabytes(static drive => drive.AvailableFreeSpace);

    static int Megabytes(Func<DriveInfo, long> size)
    {
        try { return (int)Math.Min(size(new DriveInfo(Files.Data)) >> 20, int.MaxValue); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException) { return -1; }
    }
}
