namespace Game;

/// <summary>The escape key opens the settings at home, where it has nothing to close.</summary>
public class GameShortcutKey : Component
{
    public UIPage? m_SettingsUI;

    protected override void OnFrame()
    {
        if (!Input.Pressed(Key.Escape)) return;
        // A page that is opened before the home is made would keep it away.
        if (GameLobbyUI.Inst?.mLobbyHome == null) return;
        // The key leaves the full screen first, and in a shop's game it is the phone's back key, which quits.
        if (GameSettings.Inst.FullScreen || AndroidSDKAdapter.ChannelName != AndroidSDKAdapter.OfficialChannel) return;
        Input.Take(Key.Escape);
        if (UILobby.Current is { IsHomeNew: true }) return;
        Selectable.AnyClicked.Raise();
        UILobby.Current?.GoToPage(m_SettingsUI);
    }
}
