using System.Text;
using System.Text.Json;

namespace Game;

/// <summary>Keeps one record as a file of its own in the data folder.</summary>
public static class FileStoreHelper
{
    public static void Save(object? store, string? name)
    {
        if (string.IsNullOrEmpty(name) || store == null) return;
        Files.Write(name, Json.Write(store));
        Debugger.Log($"FileStoreHelper store saved to : {Files.Place(name)}");
    }

    /// <summary>Null when there is none; a damaged one is set aside.</summary>
    public static T? Load<T>(string? name) where T : class
    {
        if (string.IsNullOrEmpty(name)) return null;
        if (Files.Read(name) is not { } bytes)
        {
            Debugger.Log("FileStoreHelper store file does not exist");
            return null;
        }
        Debugger.Log($"FileStoreHelper store loaded from : {Files.Place(name)}");
        try { return bytes.Length == 0 ? null : Json.Read<T>(Encoding.UTF8.GetString(bytes)); }
        catch (JsonException error)
        {
            Files.SetAside(name, error.Message);
            return null;
        }
    }
}
