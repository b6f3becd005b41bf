namespace Game;

/// <summary>What web requests show to the player.</summary>
public interface IRequestScreen
{
    /// <summary>A box waits for the player, above all else.</summary>
    bool HasMessageBox { get; }

    void ShowWait(bool immediately);
    void HideWait();
    void ShowTips(string? msg);

    /// <summary>Closing a box counts as its only answer, or as its no.</summary>
    void ShowMessageBoxOK(string? msg, string ok, string title, Delegates.VoidCallback? onOK, bool showCloseButton);
    void ShowMessageBoxYesNo(string? msg, string yes, string no, string title, Delegates.VoidCallback? onYes, Delegates.VoidCallback? onNo,
        bool showCloseButton);

    void GoBack();
}
