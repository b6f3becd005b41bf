using GameMessages;

namespace Game;

/// <summary>The player's friends by their harvest, page by page, or the one who was searched for.</summary>
public class WishingTreeFriendsList : Component
{
    public WishingTreeFriendsItem m_friendsItem;
    public SceneObject content;
    public ScrollRect scrollRect;
    public InputField m_input;
    public Text myRank;

    /// <summary>How many the servers have sent, and the place of the first row.</summary>
    int index, m_FirstPlace;
    bool haveMoreFriends;

    public List<WishingTreeFriend> Friends { get; } = [];

    public void ShowUI()
    {
        m_input.SetSilently("");
        RefreshFriends();
        this.WhileShown().SendNoWait(new HttpRequestWishingTreeMyRank(), answer => myRank.Value = $"{answer.myRank}");
    }

    public void RefreshFriends()
    {
        Clear();
        haveMoreFriends = true;
        GetMoreFriendsList();
    }

    /// <summary>An empty field leads from a search back to all friends.</summary>
    public void OnInputChanged(string text)
    {
        if (text == "" && index == 0) RefreshFriends();
    }

    public void OnClickSearch()
    {
        if (!GameSettings.ValidateName(m_input.Value)) return;
        Clear();
        this.RenewScope().Send(new HttpRequestWishingTreeSearchFriend { name = m_input.Value }, answer =>
        {
            if (answer.friend is not { roleID: not 0 }) UILobby.Current?.ShowTips(Localization.NoThisFriend);
            else
            {
                m_FirstPlace = answer.rank - 1;
                Friends.Add(answer.friend);
                Draw();
            }
        });
    }

    /// <summary>
    /// Takes one of <see cref="WishingTreeFriendsItem.CanHelp"/> and <see cref="WishingTreeFriendsItem.CanPick"/> from a friend's row, or from those of
    /// all friends, once the player can't do more of it today.
    /// </summary>
    public void HideTipsIcon(uint roleID, int mark, bool ofAll = false)
    {
        foreach (WishingTreeFriend friend in Friends)
            if (friend.roleID == roleID || ofAll && friend.roleID != LocalDataCenter.MyRoleID) friend.status &= ~mark;
        Draw();
    }

    protected override void OnCreated() => scrollRect.ValueChanged.Add(position =>
    {
        if (position.Y <= 0) GetMoreFriendsList();
    }, this);

    void Clear()
    {
        (index, m_FirstPlace, haveMoreFriends) = (0, 0, false);
        Friends.Clear();
        Draw();
        scrollRect.VerticalNormalizedPosition = 1;
    }

    void GetMoreFriendsList()
    {
        if (!haveMoreFriends) return;
        haveMoreFriends = false;
        this.RenewScope().Send(new HttpRequestWishingTreeFriends { startIndex = index }, answer =>
        {
            if (answer.friends is not { Length: > 0 } page) return;
            (index, haveMoreFriends) = (index + page.Length, true);
            foreach (WishingTreeFriend friend in page)
                if (!Friends.Exists(listed => listed.roleID == friend.roleID)) Friends.Add(friend);
            Draw();
        });
    }

    void Draw() => content.Fill(m_friendsItem, Friends.Index(), (row, friend) => row.SetRankInfo(friend.Item, m_FirstPlace + friend.Index));
}
