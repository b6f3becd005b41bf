/*
 * Copies text through the phone's plug-in when there is a phone, and otherwise into the clipboard
 * of the renderer's device.
 */
namespace Game;

public static class ClipboardTool
{
    public static void CopyToSystemClipboard(string text)
    {
        if (NativeBridge.Phone != null) NativeBridge.Call("com.KZT.clipboardtool.ClipboardTool", "copyTextToClipboard", NativeBridge.Activity, text);
        else Renderer.Device.Clipboard = text;
    }
}
