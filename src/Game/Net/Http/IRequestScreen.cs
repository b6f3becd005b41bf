namespace Game;

/// <summary>What web requests show to the player.</summary>
public interface IRequestScreen
{
    /// <summary>A box waits for the player, above all else.</summary>
    bool HasMessageBox { get; }

    void ShowWait(bool immediately);
    void HideWait();
    void ShowTips(string? msg);

    void ShowMessageBox(UIMessageBox.MessageBoxInfo info);
    void GoBack();
}
