using System.Collections;
using System.Diagnostics;

namespace Game;

/// <summary>Lets the player choose a picture file: in the desktop's own dialog or, where there is none, by its path.</summary>
static class PictureChooser
{
    const string c_Question = "请输入图片文件的路径";
    const string c_Kinds = "*.png *.jpg *.jpeg *.webp";

    static readonly (string Program, string[] Arguments)[] s_Dialogs =
    [
        ("zenity", ["--file-selection", $"--file-filter={c_Kinds}"]),
        ("kdialog", ["--getopenfilename", ".", c_Kinds]),
    ];

    /// <summary>Hands over the path once there is one; never when the player thinks better of it.</summary>
    public static void Open(Component owner, Action<string> chosen)
    {
        // A game without a window opens none of another program either.
        foreach (var (program, arguments) in Renderer.Device.Visible ? s_Dialogs : [])
            try
            {
                Process dialog = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true })!;
                owner.StartRoutine(Hear(dialog.StandardOutput.ReadToEndAsync(), chosen));
                return;
            }
            catch (System.ComponentModel.Win32Exception)
            {
                // This desktop has another one.
            }
        UILobby.Current?.ShowMessageBoxInputYesNo(c_Question, Localization.MsgBoxConfirm, Localization.MsgBoxCancel,
            Localization.MsgBoxTitle, path => chosen(path ?? ""));
        UILobby.Current?.CurrentPopup()?.Owner.GetBelow<InputField>()?.Focus();
    }

    static IEnumerator Hear(Task<string> answer, Action<string> chosen)
    {
        yield return Wait.Until(() => answer.IsCompleted);
        if (answer.Result.Trim() is { Length: > 0 } path) chosen(path);
    }
}
