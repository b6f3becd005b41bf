using System.Collections;
using System.Diagnostics;

namespace Game;

/// <summary>Lets the player choose a picture file: in the desktop's own dialog or, where there is none, in a gallery of the phone.</summary>
static class PictureChooser
{
    const string c_Question = "请输入图片文件的路径";

    /// <summary>Cameras write capitals, and the dialogs tell them apart.</summary>
    const string c_Kinds = "*.png *.jpg *.jpeg *.webp *.PNG *.JPG *.JPEG *.WEBP";

    static readonly (string Program, string[] Arguments)[] s_Dialogs =
    [
        ("zenity", ["--file-selection", $"--file-filter={c_Kinds}"]),
        ("kdialog", ["--getopenfilename", ".", c_Kinds]),
    ];

    /// <summary>The dialog that is open, and what waits for its answer. A second click doesn't open a second one.</summary>
    [OutlivesLogin] static (Process Dialog, Routine Answer)? s_Open;

    /// <summary>Hands over the path once there is one; never when the player thinks better of it.</summary>
    public static void Open(Component owner, Action<string> chosen)
    {
        if (s_Open is { Dialog.HasExited: false } open)
        {
            if (!open.Answer.Ended) return;
            // Whoever asked was closed since, and may be open again.
            open.Dialog.Kill();
        }
        // A game without a window opens none of another program either.
        foreach (var (program, arguments) in Renderer.Device.Visible ? s_Dialogs : [])
            try
            {
                Process dialog = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true })!;
                s_Open = (dialog, owner.StartRoutine(Hear(dialog.StandardOutput.ReadToEndAsync(), chosen)));
                return;
            }
            catch (System.ComponentModel.Win32Exception)
            {
                // This desktop has another one.
            }
        PhoneAlbumUI.Show(chosen, () => Ask(chosen));
    }

    static void Ask(Action<string> chosen)
    {
        UILobby.Current?.ShowMessageBoxInputYesNo(c_Question, Localization.MsgBoxConfirm, Localization.MsgBoxCancel,
            Localization.MsgBoxTitle, path => chosen(PathOf(path ?? "")));
        UILobby.Current?.CurrentPopup()?.Owner.GetBelow<InputField>()?.FocusAll();
    }

    /// <summary>Paths are also pasted as addresses or in quotes, and typed from the player's own folder.</summary>
    static string PathOf(string typed)
    {
        string path = typed.Trim().Trim('"', '\'');
        if (path.StartsWith(PathUtility.LocalPathHeader, StringComparison.Ordinal)) return Uri.UnescapeDataString(PathUtility.WithoutLocalHeader(path));
        return path.StartsWith("~/", StringComparison.Ordinal)
            ? Path.Join(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), path[1..]) : path;
    }

    static IEnumerator Hear(Task<string> answer, Action<string> chosen)
    {
        yield return Wait.Until(() => answer.IsCompleted);
        if (answer.Result.Trim() is { Length: > 0 } path) chosen(path);
    }
}
