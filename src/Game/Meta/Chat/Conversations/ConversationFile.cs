using System.Text;

namespace Game;

/// <summary>Reads and writes a store of conversations, which nobody else has. The chat goes on without it when the disk fails.</summary>
static class ConversationFile
{
    public static void Write(string name, string kind, object stores)
    {
        Saves.TryWrite(name, Encoding.UTF8.GetBytes(Json.Write(stores)));
        Debugger.Log($"{kind} conversations store saved to : {Files.Place(name)}");
    }

    /// <summary>Null when there is no such file. One that is damaged is set aside, and the one before it comes back.</summary>
    public static T? Read<T>(string name, string kind, Func<T, bool?> isSound) where T : class
    {
        Debugger.Log($"{kind} conversations store file {(Saves.Exists(name) ? $"is {Files.Place(name)}" : "does not exist")}");
        try
        {
            return Saves.Read(name, bytes => Json.TryRead<T>(Encoding.UTF8.GetString(bytes)) is { } stores && isSound(stores) == true ? stores : null);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Files.SetAside(name, error.Message);
            return null;
        }
    }

    public static bool IsSound(List<ConversationMessageData>? messages) => messages?.TrueForAll(static message => message?.text != null) == true;
}
