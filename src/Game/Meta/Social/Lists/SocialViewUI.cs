using GameMessages;
using LightUI;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A list of the social page. It fetches its rows page by page while the player scrolls, and is emptied when the page is closed.</summary>
public abstract class SocialViewUI : UIEventListener
{
    public FollowType m_FollowType;
    public UIDataScrollView m_UIDataScrollView;

    /// <summary>Rows of a request, and how many heights of the view before the end the next is sent.</summary>
    public int m_PullCount = 10;
    public float m_PullThreshold = 1;

    public UITabPage? m_Tabs;
    public Text? m_CPCount, m_SubscribeCount;

    /// <summary>The one player whose row shows its buttons, also after news have renewed the list; 0 for none.</summary>
    [NonSerialized] public uint m_Unfolded;

    public override void OnEnterUI(int param)
    {
        Opening.Listen(ref OnRefFollowList, m_UIDataScrollView.Renew);
        Opening.Follow(ref OnFollowListChanged, ShowCounts);
    }

    public override void OnExitUI()
    {
        m_Tabs?.SetSelectedTabIndex(0);
        ClearItems();
    }

    /// <summary>Drops the rows, and the answer that may be on its way. While it is shown, it then asks for its first page again.</summary>
    public virtual void ClearItems()
    {
        m_Unfolded = 0;
        m_UIDataScrollView.ClearItems();
    }

    /// <summary>Tells the list how to fetch its pages.</summary>
    protected abstract void OnInit();

    protected override void OnCreated()
    {
        (m_UIDataScrollView.m_NumPerPage, m_UIDataScrollView.m_ViewEndThreshold) = (m_PullCount, m_PullThreshold + 1);
        OnInit();
    }

    /// <summary>Back from another's space or home, where a friendship grows.</summary>
    protected override void OnEnabled()
    {
        if (m_UIDataScrollView.ItemCount > 0) m_UIDataScrollView.Renew();
    }

    /// <summary>Has it list the followed players whom <paramref name="filter"/> names at the time; their rows pin in <paramref name="list"/>.</summary>
    protected void LoadFollows(Func<FollowType> filter, FollowType list) => m_UIDataScrollView.Load(
        (start, end) => new HttpRequestFollowDetails { followType = (int)filter(), startID = start + 1, endID = end + 1 },
        answer => CommonDataCollection.Rows(answer.m_FollowData, entry =>
            CommonDataCollection.Of("entry", entry).With("socialViewUI", this).With("followType", list)));

    /// <summary>The follow list changes as the player acts, while the servers' counters are those of the opening.</summary>
    void ShowCounts()
    {
        m_CPCount?.Value = StringUtility.Format(Localization.CPNum, Follows == null ? MyRelationCount?.CPNum ?? 0 : IsCP(0) ? 0 : 1);
        m_SubscribeCount?.Value = StringUtility.Format(Localization.SubscribedNum, Follows?.subscribeIDs?.Length ?? MyRelationCount?.subscribedNum ?? 0);
    }
}
