namespace Game;

/// <summary>A screen that takes the place of the one before it.</summary>
public class UIPage : UILobbyElement
{
    public enum Mode
    {
        /// <summary>A click beside it closes it.</summary>
        Windowed,
        FullScreenWithBackground,
        FullScreenNoBackground,
    }

    public Mode m_Mode;

    public override void GoBack()
    {
        if (Lobby is { } lobby && lobby.IsCurrentPage(this)) lobby.GoBack();
    }

    public override void GoHome()
    {
        if (Lobby is { } lobby && lobby.IsCurrentPage(this)) lobby.GoHome(true);
    }
}
