namespace Game;

/// <summary>The escape key goes back one step; at home it opens the settings. Popups are the stack's own to close.</summary>
public class GameShortcutKey : Component
{
    public UIPage? m_SettingsUI;

    /// <summary>Something is open that the key closes before it does anything else.</summary>
    public static bool HasSomethingToClose =>
        UILobby.Current is { } lobby && (lobby.CurrentPopup() is { } popup ? lobby.CanDismissPopup || popup.Owner.GetBelow<BackKeyButton>() is { CanPress: true }
            : lobby.CurrentPage() != null || OpenMenu != null || OpenModes != null);

    static LobbyMenu? OpenMenu => LobbyHomeManager.Inst?.Menu?.Get<LobbyMenu>() is { IsUnfolded: true } menu ? menu : null;

    /// <summary>A player who still learns the game has nothing behind the page of modes.</summary>
    static StartGameUI? OpenModes => StartGameUI.Inst is { m_Objects.ActiveSelf: true } modes && !StartGameManager.IsNewPlayerBattle() ? modes : null;

    protected override void OnFrame()
    {
        if (!Input.Pressed(Key.Escape) || UILobby.Current is not { } lobby || lobby.CurrentPopup() != null) return;
        // A page may have its own way back.
        if (lobby.CurrentPage()?.Owner.GetBelow<BackKeyButton>() is { CanPress: true }) return;
        // Or have to be finished first.
        if (lobby.CurrentPage()?.Owner.GetBelow<UIDimmerBlocker>() is { Running: true }) return;
        // With nothing to close it leaves the full screen first.
        if (GameSettings.Inst.FullScreen && !HasSomethingToClose) return;
        // In a shop's game it is the phone's back key, which quits.
        if (AndroidSDKAdapter.ChannelName != AndroidSDKAdapter.OfficialChannel && !HasSomethingToClose) return;
        Input.Take(Key.Escape);
        Selectable.AnyClicked.Raise();
        if (lobby.CurrentPage() != null) lobby.GoBack();
        else if (OpenMenu is { } menu) menu.Fold();
        else if (OpenModes is { } modes) modes.Hide();
        else lobby.GoToPage(m_SettingsUI);
    }
}
