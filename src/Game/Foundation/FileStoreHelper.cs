using System.Text;

namespace Game;

/// <summary>Keeps one record as a file of its own in the data folder.</summary>
public static class FileStoreHelper
{
    public static void Save(object? store, string? name)
    {
        if (string.IsNullOrEmpty(name) || store == null) return;
        Saves.TryWrite(name, Encoding.UTF8.GetBytes(Json.Write(store)));
        Debugger.Log($"FileStoreHelper store saved to : {Files.Place(name)}");
    }

    /// <summary>Null when there is none; a damaged one comes back from the one before it.</summary>
    public static T? Load<T>(string? name) where T : class
    {
        if (string.IsNullOrEmpty(name)) return null;
        if (!Saves.Exists(name))
        {
            Debugger.Log("FileStoreHelper store file does not exist");
            return null;
        }
        Debugger.Log($"FileStoreHelper store loaded from : {Files.Place(name)}");
        return Saves.Read(name, static bytes => Json.Read<T>(Encoding.UTF8.GetString(bytes)));
    }
}
