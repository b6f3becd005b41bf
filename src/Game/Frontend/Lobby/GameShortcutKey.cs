namespace Game;

/// <summary>The escape key goes back one step; at home it opens the settings.</summary>
public class GameShortcutKey : Component
{
    public UIPage? m_SettingsUI;

    protected override void OnFrame()
    {
        if (!Input.Pressed(Key.Escape) || UILobby.Current is not { } lobby) return;
        if (lobby.CurrentPage() != null || lobby.CurrentPopup() != null) lobby.GoBack();
        else if (LobbyHomeManager.Inst?.Menu?.Get<LobbyMenu>() is { IsUnfolded: true } menu) menu.Fold();
        else if (StartGameUI.Inst is { m_Objects.ActiveSelf: true } modes && !StartGameManager.IsNewPlayerBattle()) modes.Hide();
        else lobby.GoToPage(m_SettingsUI);
    }
}
