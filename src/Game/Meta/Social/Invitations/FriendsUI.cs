/*
 * Lists the friends page by page and gathers those chosen for a new match. Changes of the player's
 * info or of the page number end in MarkDirty, which schedules RequestPage; its answer fills the
 * cards through UpdateContent. The cards call InviteItem and CancelInviteItem, which change
 * m_Invited and redraw the seats from it. The choice outlasts a change of page, since only the
 * opening clears it, and OpenRoom sends it off.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The friends, a page at a time: to ask some into a new match, or to watch or join theirs.</summary>
public class FriendsUI : UIEventListener, IExample
{
    public int m_ItemNumPerPage = 8, m_InviateLimit = 5;
    public SceneObject m_Empty, m_Content;
    public FriendItem m_ItemTemplate;
    public UIPageSelector m_PageSelector;

    /// <summary>A seat for each friend who can be invited.</summary>
    public HeadItem[] m_Seats;

    /// <summary>In the order in which they were chosen.</summary>
    readonly List<FollowData> m_Invited = [];

    public override void OnEnterUI(int param)
    {
        Opening.Listen(ref OnPlayerInfoChanged, MarkDirty);
        Opening.Listen(m_PageSelector.OnPageChanged, MarkDirty);
        RefreshFollowList();
        RefreshRelationCount();
        // Hidden until an answer, or a friend count of 0, shows that the list really is empty.
        m_Empty.SetActive(false);
        m_PageSelector.SetPageNum(1, m_PageSelector.TotalNum);
        m_Invited.Clear();
        ShowSeats();
        MarkDirty();
    }

    public void MarkDirty() => this.DrawSoon(RequestPage);

    public bool IsInvited(uint roleID) => m_Invited.Exists(friend => friend.roleID == roleID);

    /// <summary>False when all seats are taken.</summary>
    public bool InviteItem(FollowData friend)
    {
        // The limit is tested first, so a full list also refuses someone already on it; FriendItem
        // cancels in that case instead of calling this.
        if (m_Invited.Count >= m_InviateLimit) return false;
        if (!IsInvited(friend.roleID)) m_Invited.Add(friend);
        ShowSeats();
        return true;
    }

    public void CancelInviteItem(uint roleID)
    {
        m_Invited.RemoveAll(friend => friend.roleID == roleID);
        ShowSeats();
    }

    public void OpenRoom()
    {
        GameHttpManager.Inst?.Send(new HttpRequestInviteFriends { roleIDs = [.. m_Invited.Select(static friend => friend.roleID)] }, null);
        EnterMainGame.Inst?.StartGame(GamePlayMode.SINGLE);
    }

    void RequestPage()
    {
        // Rounds up: 17 friends at 8 a page give (17 + 7) / 8 = 3 pages. Unknown player info
        // counts as no friends.
        int pages = ((PlayerInfo?.friendNum ?? 0) + m_ItemNumPerPage - 1) / m_ItemNumPerPage;
        // A change of the number of pages brings it here again.
        if (Opening.Ended || m_PageSelector.SetPageNum(m_PageSelector.CurrentNum, pages) && pages > 0) return;
        // The request counts from 1 and includes both ends: page 2 at 8 a page asks for 9 to 16.
        int last = m_PageSelector.CurrentNum * m_ItemNumPerPage;
        // Without friends nothing is requested; the cards are emptied directly.
        if (pages == 0) UpdateContent([]);
        else
            this.RenewScope().Send(
                new HttpRequestFollowDetails { followType = (int)FollowType.FRIENDS, startID = last - m_ItemNumPerPage + 1, endID = last, onlineFirst = true },
                answer => UpdateContent(answer.m_FollowData ?? []));
    }

    void UpdateContent(List<FollowData> friends)
    {
        m_Content.Fill(m_ItemTemplate, friends, (item, friend) => item.SetInfo(this, friend));
        m_Empty.SetActive(friends.Count == 0);
        m_PageSelector.Owner.SetActive(friends.Count > 0 && m_PageSelector.TotalNum > 1);
    }

    void ShowSeats()
    {
        // Seats fill from the first in order of choice, so a cancelled friend's followers each
        // move up one and the seat left over is hidden.
        foreach ((int i, HeadItem seat) in m_Seats.Index())
        {
            seat.Owner.SetActive(i < m_Invited.Count);
            if (i < m_Invited.Count) seat.SetInfo(m_Invited[i].roleID, m_Invited[i].publicInfos);
        }
    }

    IEnumerable<ExampleState> IExample.States =>
    [
        new("invited", () => m_Content.GetAllBelow<FriendItem>().FindAll(static item => item.m_InviteBtn.Active).ForEach(static item => item.Invite())),
        new("empty", () => UpdateContent([])),
    ];
}
