/*
 * Offers players to follow and pays coins for those who stay ticked. Propose fetches their public
 * data and Set puts them into the fixed items. Each click on an item comes back through
 * OnFriendItemTicked, which keeps m_TickedFriends in step with the ticks. That list decides the
 * labels, the button's state and whom OnConfirmClicked follows.
 */
using GameMessages;

namespace Game;

/// <summary>Some players from the last match, all ticked. Following them brings coins.</summary>
public class ProposedFriendsUI : UIEventListener, IExample
{
    public enum Answer { Skip, FollowAll }

    public const int REWARD_AMOUNT_PER_FOLLOW = 20;

    public ProposedFriendItem[] m_FriendItems;
    public UIState<Answer> m_ConfirmButton;
    public Text m_FollowCountLabel, m_FollowBonusLabel;

    /// <summary>In the order in which they were ticked.</summary>
    readonly List<uint> m_TickedFriends = [];

    public int capacity => m_FriendItems.Length;

    /// <summary>
    /// Starts with no items and the button on Skip, until the answer to Propose arrives.
    /// </summary>
    public override void OnEnterUI(int param) => Set([], []);

    /// <summary>
    /// IDs are taken from the answer and not from the request, since they are matched with the
    /// infos by position.
    /// </summary>
    public void Propose(uint[] roleIDs) =>
        Opening.Send(new HttpRequestBatchPlayerInfo { requestedRoleID = roleIDs }, answer => Set(answer.requestedRoleID ?? [], answer.info ?? []));

    public void OnFriendItemTicked(uint roleID, bool ticked)
    {
        // Removing first keeps an ID from standing in the list twice; a player ticked again moves
        // to the end.
        m_TickedFriends.Remove(roleID);
        if (ticked) m_TickedFriends.Add(roleID);
        Draw();
    }

    public void OnConfirmClicked()
    {
        // With nobody ticked the page just closes, and nothing is sent or given.
        if (m_TickedFriends.Count == 0) Close();
        else Opening.Claim(give => GameHttpManager.Inst?.Send(new HttpRequestBatchFollow { followRoleID = [.. m_TickedFriends] }, _ =>
        {
            LocalPlayerDatabase.RefreshFollowList();
            // Three ticked players bring 20 * 3 = 60 coins.
            give([new ItemInfo { itemID = DropItem.Coins, itemCount = REWARD_AMOUNT_PER_FOLLOW * m_TickedFriends.Count }]);
        }, null, Opening.Guard(Close)), onTaken: Close);
    }

    void Set(uint[] playersRoleID, PlayerPublicInfo[] playersInfo)
    {
        m_TickedFriends.Clear();
        foreach ((int i, ProposedFriendItem item) in m_FriendItems.Index())
        {
            // Items beyond the list, or whose player has no info, are hidden and not counted as
            // ticked.
            item.Owner.SetActive(i < playersRoleID.Length && playersInfo.At(i) != null);
            if (!item.Owner.ActiveSelf) continue;
            item.Set(this, playersRoleID[i], playersInfo[i]);
            m_TickedFriends.Add(playersRoleID[i]);
        }
        Draw();
    }

    void Draw()
    {
        (m_FollowCountLabel.Value, m_FollowBonusLabel.Value) = ($"{m_TickedFriends.Count}", $"{REWARD_AMOUNT_PER_FOLLOW * m_TickedFriends.Count}");
        m_ConfirmButton.State = m_TickedFriends.Count > 0 ? Answer.FollowAll : Answer.Skip;
    }

    void Close() => Owner.Get<UIPage>()?.GoBack();

    void IExample.ShowExample() => Opening.Send(new HttpRequestRecommendFriend(), strangers => Propose([.. strangers.roleID.Take(capacity)]));

    IEnumerable<ExampleState> IExample.States => [new("none", () => Array.ForEach(m_FriendItems, static item => item.OnClicked()))];
}
