namespace Game;

/// <summary>The name of this device, kept in a file so that a tourist finds back.</summary>
[OutlivesLogin]
public static class VirtualUniqueDeviceID
{
    const string FileName = "VirtualUniqueDeviceID.txt";

    static string s_Id = "", s_Folder = "";

    public static string ID
    {
        get
        {
            if (s_Id != "" && s_Folder == Files.Data) return s_Id;
            s_Folder = Files.Data;
            s_Id = Files.Read(FileName) is { Length: > 0 } known ? System.Text.Encoding.UTF8.GetString(known) : UniqueIdentifierTool.DeviceUniqueIdentifier;
            Files.Write(FileName, System.Text.Encoding.UTF8.GetBytes(s_Id), secret: true);
            return s_Id;
        }
    }
}
