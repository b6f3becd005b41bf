using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Leads a tourist to the binding of the account, once.</summary>
public class AccountSafeBtn : Component
{
    public AccountManageUI m_preAccountManager;

    /// <summary>Remembers with the server that it was pressed.</summary>
    public int m_GuideID = 116;

    [NonSerialized] public bool m_isPointed, m_isDisable;

    protected override void OnEnabled()
    {
        m_isPointed = IsGuideComplete(m_GuideID);
        if (Settings is { } settings && !m_isPointed && !m_isDisable) m_isDisable = !settings.isShowAccountSafeBtn;
        if (Settings == null || m_isPointed || m_isDisable) Owner.SetActive(false);
    }

    public void OnClickAccountSafeBtn()
    {
        m_isPointed = true;
        SetGuide(m_GuideID);
        UILobby.Show<AccountManageUI>(m_preAccountManager.Owner)?.SwitchBindingPage();
    }
}
