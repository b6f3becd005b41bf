namespace Game;

/// <summary>A mode's rules in pictures, which a player is shown once.</summary>
public class ModeRulesUI : UIEventListener
{
    /// <summary>The player's preference that says it was seen.</summary>
    public string m_GuideKey = "";

    /// <summary>Where its button leads, unless that is open already.</summary>
    public UIPage? m_NextPage;

    public override void OnEnterUI(int param) => LocalPlayerDatabase.SetPrefValue(m_GuideKey, 1);

    public void OnGoOn()
    {
        UILobby.Current?.GoBack();
        if (m_NextPage != null && !FriendInvitePanel.IsOn(m_NextPage.Owner.Name)) UILobby.Current?.GoToPage(m_NextPage);
    }
}
