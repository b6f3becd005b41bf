namespace Game;

/// <summary>Stands on a page over which some parts of the lobby's home stay. When the page closes the home is as it was.</summary>
public class ShowHomeControl : UIEventListener
{
    public ShowHomeStatus m_HomeStatus = new();

    [NonSerialized] public ShowHomeStatus m_CacheHomeStatus = new();
    [NonSerialized] public bool m_Changed = true, m_GoHome;

    public override void OnEnterUI(int param)
    {
        if (LobbyHomeManager.Inst is not { } home) return;
        m_GoHome = false;
        if (m_Changed) home.CacheStatus(m_CacheHomeStatus);
        home.OnShow(m_HomeStatus);
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        LobbyHomeManager.Inst?.OnReset(m_GoHome && LobbyHomeManager.m_LocalHomeStatus is { } plain ? plain : m_CacheHomeStatus);
    }

    protected override void OnCreated()
    {
        UILobby.OnNotifyPageChange.Add(OnNotifyPageChange);
        UILobby.OnNotifyGoHome.Add(OnNotifyGoHome);
    }

    void OnNotifyPageChange(bool changed) => m_Changed = changed;
    void OnNotifyGoHome() => m_GoHome = true;
}
