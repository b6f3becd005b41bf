using GameMessages;

namespace Game;

/// <summary>Those who follow back, with tabs for the closest.</summary>
public class SocialViewFriendPageUI : SocialViewUI
{
    /// <summary>What each of the tabs lists.</summary>
    public FollowType[] m_TabTypes;

    public void OnTabsChange(int type)
    {
        m_FollowType = (FollowType)type;
        ClearItems();
    }

    protected override void OnInit()
    {
        m_Tabs?.OnTabChanged.Add(() => OnTabsChange((int)m_TabTypes[m_Tabs.GetSelectedTabIndex()]), this);
        LoadFollows(() => m_FollowType, FollowType.FRIENDS);
    }
}
