namespace Game;

/// <summary>A dialog over the current page.</summary>
public class UIPopup : UILobbyElement
{
    /// <summary>Without it the lobby blurs what lies behind.</summary>
    public bool m_DisableBlur = true;

    public override void GoBack()
    {
        if (Lobby is not { } lobby || !lobby.IsCurrentPopup(this)) return;
        if (Owner.Get<IUnsavedWork>() is { HasUnsavedWork: true }) UILobby.Leave(lobby.GoBack);
        else lobby.GoBack();
    }
}
