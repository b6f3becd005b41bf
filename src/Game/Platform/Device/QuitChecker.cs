using GameMessages;

namespace Game;

/// <summary>Leaves the game when the back key is pressed twice.</summary>
public class QuitChecker : Component
{
    public float m_TimeInterval = 2;

    [NonSerialized] public double m_LastEscapeTime;
    [NonSerialized] public int m_Counter;

    protected override void OnCreated() => AndroidSDKAdapter.OnExitHandler = QuitGame;

    protected override void OnDestroyed()
    {
        // The next scene's may have come before this one goes.
        if (AndroidSDKAdapter.OnExitHandler == QuitGame) AndroidSDKAdapter.OnExitHandler = null;
    }

    /// <summary>Late, so that whatever the key can close has taken it before.</summary>
    protected override void OnLateFrame()
    {
        if (m_Counter > 0 && Clock.Time - m_LastEscapeTime > m_TimeInterval) m_Counter = 0;
        // These shops ask the player themselves.
        if (AndroidSDKAdapter.ChannelName is AndroidSDKAdapter.BaiduChannel or AndroidSDKAdapter.GIONEEChannel) m_Counter = 1;
        if (!Input.Pressed(Key.Escape)) return;
        if (m_Counter++ == 0)
        {
            UILobby.Current?.ShowTips(Localization.TipsQuit);
            m_LastEscapeTime = Clock.Time;
        }
        else AndroidSDKAdapter.Instance?.Quit();
    }

    public void QuitGame()
    {
        Debugger.Log("QuitGame");
        m_Counter = 0;
        ReportQuit();
        Application.Quit();
    }

    public void ReportQuit()
    {
        string? place = Scenes.Active.Name switch { UILobby.LobbyName => "3", "MultiPlayer" => "4", _ => null };
        if (place != null) LocalPlayerDatabase.ReportEvent(Event.QUIT_GAME, place, "");
    }
}
