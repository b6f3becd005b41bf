namespace Game;

/// <summary>The escape key opens the settings at home, where it has nothing to close.</summary>
public class GameShortcutKey : Component
{
    public UIPage? m_SettingsUI;

    protected override void OnFrame()
    {
        // It leaves the full screen first, and in a shop's game it is the phone's back key, which quits.
        if (!Input.Pressed(Key.Escape) || GameSettings.Inst.FullScreen || AndroidSDKAdapter.ChannelName != AndroidSDKAdapter.OfficialChannel) return;
        Input.Take(Key.Escape);
        Selectable.AnyClicked.Raise();
        UILobby.Current?.GoToPage(m_SettingsUI);
    }
}
