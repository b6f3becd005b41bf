namespace Game;

// Pages that lie over the home may keep parts of it, and leave it as it was.
public partial class LobbyHomeManager
{
    /// <summary>The plain home, recorded once in a run of the game.</summary>
    public static ShowHomeStatus? m_LocalHomeStatus;

    /// <summary>Waiting to be shown, or to be restored.</summary>
    [NonSerialized] public ShowHomeStatus? m_ShowCacheHomeStatus, m_ResetCacheHomeStatus;

    void CacheLocalHomeStatus()
    {
        if (m_LocalHomeStatus == null) CacheStatus(m_LocalHomeStatus = new ShowHomeStatus());
    }

    /// <summary>Writes down what is shown, unless the home is just being restored.</summary>
    public void CacheStatus(ShowHomeStatus status)
    {
        if (m_ResetCacheHomeStatus != null)
        {
            m_ResetCacheHomeStatus = null;
            return;
        }
        status.StartPanel = m_StartPanelContainer.Owner.ActiveSelf;
        status.MonthlyCardAward = IsShown(mMonthlyAwardBtn?.Owner);
        status.LobbySkinPanel = IsShown(LobbySkinPanel);
        status.ModuleStatusTip = IsShown(m_ModuleStatusTip);
        status.PlayerInfo = IsShown(m_PlayerInfo);
        status.Top = IsShown(Top);
        status.Menu = IsShown(Menu);
        status.Bottom = IsShown(Bottom);
        status.RightTop = IsShown(LobbyRightTopUI.Inst?.Owner);
        status.RankButton = IsShown(RankButton);
        status.RelayChatButton = RelayChatButton.Inst is { ForceHideValue: false };
        status.LobbyBackGroundIndex = ChangeBackGround.Inst?.LastBackGroundIndex ?? 0;
    }

    static bool IsShown(SceneObject? part) => part is { ActiveSelf: true };

    /// <summary>Shows parts of the home over a page, a moment after it has opened.</summary>
    public void OnShow(ShowHomeStatus status)
    {
        m_ShowCacheHomeStatus = status;
        this.Cancel(ShowParts);
        this.After(.1f, ShowParts);
    }

    void ShowParts()
    {
        if (m_ShowCacheHomeStatus is { } status) Apply(status);
    }

    public void OnReset(ShowHomeStatus status)
    {
        m_ResetCacheHomeStatus = status;
        Apply(status);
        ChangeBackGround.Inst?.ChangeResidentBackGround(status.LobbyBackGroundIndex, false);
        m_ResetCacheHomeStatus = null;
    }

    static void Apply(ShowHomeStatus status)
    {
        LobbyRightTopUI.Inst?.Owner.SetActive(status.RightTop);
        if (status.RelayChatButton) RelayChatButton.Inst?.CancelForceHide();
        else RelayChatButton.Inst?.ForceHide();
    }
}
