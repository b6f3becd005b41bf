using System.Runtime.InteropServices;

namespace Game;

/// <summary>The machine that the game runs on, as reports name it.</summary>
public static class DeviceInfo
{
    public static string Model => "Desktop";
    public static string OperatingSystem => RuntimeInformation.OSDescription;
    public static string Processor => RuntimeInformation.ProcessArchitecture.ToString();
    public static long MemoryMB => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20;
}
