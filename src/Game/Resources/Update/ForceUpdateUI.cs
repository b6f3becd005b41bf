namespace Game;

/// <summary>Tells the player of a newer version of the program.</summary>
public class ForceUpdateUI : Component
{
    public Text m_Title, m_Content;
    public Button m_UpdateButton, m_CancelButton;

    /// <summary>Empty texts leave what the template shows; without <paramref name="onCancelClicked"/> there is no way around.</summary>
    public void SetInfo(string title, string content, VoidCallback onUpdateClicked, VoidCallback? onCancelClicked) { }
}
