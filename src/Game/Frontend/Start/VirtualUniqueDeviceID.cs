using System.Text;

namespace Game;

/// <summary>The name of this device, kept in a file so that a tourist finds back.</summary>
[OutlivesLogin]
public static class VirtualUniqueDeviceID
{
    public const string FileName = "VirtualUniqueDeviceID.txt";

    static string s_Id = "", s_Folder = "";

    public static string ID
    {
        get
        {
            if (s_Id != "" && s_Folder == Files.Data) return s_Id;
            if (Saves.Read(FileName, Understand) is { } known) s_Id = known;
            else Saves.TryWrite(FileName, Encoding.UTF8.GetBytes(s_Id = RememberedTourist() ?? UniqueIdentifierTool.DeviceUniqueIdentifier));
            s_Folder = Files.Data;
            return s_Id;
        }
    }

    /// <summary>Reads it anew when it is next asked for, as a new start does.</summary>
    public static void Forget() => s_Id = "";

    static string? Understand(byte[] bytes) => Encoding.UTF8.GetString(bytes).Trim() is { Length: 32 } id && id.All(char.IsAsciiHexDigit) ? id : null;

    /// <summary>A tourist's key among the remembered accounts is this name.</summary>
    static string? RememberedTourist() =>
        LocalPlayerDatabase.HistoryAccounts.Find(static account => account.pfID == GameMessages.PlatformID.Tourist)?.loginKey;
}
