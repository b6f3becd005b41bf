namespace Game;

/// <summary>One of a team room's lists of whom to invite.</summary>
public class TeamInvitationTab : Component
{
    public InviteType m_Type;
    public ScrollRect m_View;

    /// <summary>Shown when it lists nobody.</summary>
    public SceneObject m_PlaceHolder;

    UIScope? m_Loading;

    /// <summary>By player id.</summary>
    public Dictionary<uint, TeamplayInvitationItem> Rows { get; } = [];

    /// <summary>How many of the list were asked for. Those who are offline have no row.</summary>
    public int Fetched { get; internal set; }
    public bool IsLoading => m_Loading is { Ended: false };

    /// <summary>Answers to what was asked before are dropped. The scope is the page's, since a tab loads also while it is hidden.</summary>
    public UIScope BeginLoading(Component page)
    {
        m_Loading?.End();
        return m_Loading = new UIScope(page);
    }

    /// <summary>Takes away the rows of all but these.</summary>
    public void Keep(HashSet<uint> roleIDs)
    {
        foreach ((uint roleID, TeamplayInvitationItem row) in Rows)
        {
            if (roleIDs.Contains(roleID)) continue;
            Rows.Remove(roleID);
            row.Owner.Destroy();
        }
        m_PlaceHolder.SetActive(Rows.Count == 0);
    }

    public void Clear()
    {
        m_Loading?.End();
        Fetched = 0;
        Keep([]);
        m_PlaceHolder.SetActive(false);
    }
}
