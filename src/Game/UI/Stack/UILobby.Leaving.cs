namespace Game;

// Unsaved work is not lost unasked.
public partial class UILobby
{
    /// <summary>What the player would lose by leaving, also where its screen waits below others.</summary>
    IUnsavedWork? UnsavedWork => m_StateStack
        .SelectMany(static state => new UILobbyElement?[] { state.current_popup, state.current_page }).Prepend(CurrentPage()).Prepend(CurrentPopup())
        .Select(static open => open.IfAlive()?.Owner.Get<IUnsavedWork>()).FirstOrDefault(static work => work is { HasUnsavedWork: true });

    public static bool HasUnsavedWork => Current?.UnsavedWork != null;

    /// <summary>For what closes all screens or leads into a match: does it at once, or where unsaved work would be lost, when the player gives that up.</summary>
    public static void Leave(VoidCallback leave, string? yes = null)
    {
        if (Current is { UnsavedWork: { } work } lobby)
            lobby.ShowMessageBoxYesNo(work.LeaveQuestion, yes ?? Localization.MsgBoxConfirm, Localization.MsgBoxConsidering, Localization.MsgBoxTitle,
                leave, showCloseButton: true);
        else leave();
    }

    /// <summary>Whether the window may close now. Otherwise the player is asked, and closing it once more needs no answer.</summary>
    public static bool MayQuit()
    {
        // The window's cross lies outside the game, so pressing it leaves no field; a text that is still being written is work too.
        InputField.Current?.Blur();
        bool isAsking = Current?.CurrentPopup()?.Owner.Get<UIMessageBox>() is { Answered: false } box && box.m_Info?.OnConfirm == Application.Quit;
        if (isAsking || !HasUnsavedWork) return true;
        Leave(Application.Quit, Localization.MsgBoxQuit);
        // A trial match hides the work, and the question with it.
        if (Current is { Owner.Active: false }) InGameScene.Inst?.BackToLobby();
        return false;
    }
}
