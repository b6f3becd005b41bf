namespace Game;

/// <summary>Marks a screen that is meant for mouse and keyboard: its controls are small, and its buttons write files.</summary>
public class DeskTool : Component
{
    public static void Tip(string text) => UILobby.Current?.ShowTips(text);

    /// <summary>For what has to be read to the end, unlike a tip.</summary>
    public static void Tell(string text) => UILobby.Current?.ShowMessageBoxOK(text, Localization.MsgBoxOK, Localization.MsgBoxTitle);

    public static void Ask(string question, VoidCallback? onYes) =>
        UILobby.Ask(question, onYes, yes: Localization.MsgBoxOK);

    /// <summary>Tells why files couldn't be read or written, or what is wrong in them, and answers whether all went well.</summary>
    public static bool Try(Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or FormatException)
        {
            Debugger.LogWarning(error.Message);
            UILobby.Current?.HideWait();
            Tell($"执行失败\n{error.Message}");
            return false;
        }
    }
}
