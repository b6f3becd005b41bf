namespace Game;

/// <summary>What an invitation brings; its button shares for the page below.</summary>
public class ShareRuleUI : Component
{
    public void ClickToShare()
    {
        foreach (ShareUI page in UILobby.Current?.CurrentPage()?.Owner.GetAllBelow<ShareUI>() ?? [])
            if (page.m_IsMobile) page.OnShare();
    }
}
