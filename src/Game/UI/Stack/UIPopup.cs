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

    /// <summary>The same also below other popups, which go with it. Those of a page that covers it, and hides it, stay.</summary>
    public void GoBackFromBelow()
    {
        while (Owner.Active && !Opening.Ended && Lobby is { } lobby && lobby.CurrentPopup() != null) lobby.GoBack();
    }
}
