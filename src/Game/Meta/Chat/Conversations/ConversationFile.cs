using System.Text;

namespace Game;

/// <summary>Reads and writes a store of conversations. The chat goes on without it when the disk fails.</summary>
static class ConversationFile
{
    public static void Write(string name, string kind, object stores)
    {
        try
        {
            Files.Write(name, Json.Write(stores));
            Debugger.Log($"{kind} conversations store saved to : {Files.Place(name)}");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Exception(error, name); }
    }

    /// <summary>Null when there is no such file. One that is damaged is set aside.</summary>
    public static T? Read<T>(string name, string kind, Func<T, bool?> isSound) where T : class
    {
        try
        {
            byte[]? bytes = Files.Read(name);
            Debugger.Log(bytes == null ? $"{kind} conversations store file does not exist" : $"{kind} conversations store loaded from : {Files.Place(name)}");
            if (bytes == null) return null;
            if (Json.TryRead<T>(Encoding.UTF8.GetString(bytes)) is { } stores && isSound(stores) == true) return stores;
            Files.SetAside(name, "it holds no conversations");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Files.SetAside(name, error.Message); }
        return null;
    }

    public static bool IsSound(List<ConversationMessageData>? messages) => messages?.TrueForAll(static message => message?.text != null) == true;
}
