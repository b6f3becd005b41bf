/*
 * Draws the closeness to one player and opens the shared history on a click. Whether the player is
 * in the friend list decides both icon and words: a friend gets those of the level that the value
 * falls in, anybody else the grey heart and the plain value.
 */
using GameMessages;

namespace Game;

/// <summary>The heart that tells how close two players are; it is grey until they are friends. It opens what they did together.</summary>
public class FriendshipIconItem : Component
{
    const string c_GreyHeart = "亲密度_灰色爱心";

    public Image m_FriendIcon;
    public Text? m_Value;
    public Image? m_BG;

    [NonSerialized] public bool m_CanClicked = true;
    [NonSerialized] public uint m_RoleID;

    public void SetInfo(int value, uint roleID, bool canClicked, bool showBG)
    {
        Owner.SetActive(!LocalDataCenter.IsMyRoleID(roleID));
        (m_RoleID, m_CanClicked) = (roleID, canClicked);
        m_BG?.Enabled = showBG;
        bool friend = LocalPlayerDatabase.IsInFriendList(roleID);
        // A sprite that isn't found leaves the present one in place.
        m_FriendIcon.Sprite = SpriteSource.Inst.FindSprite(friend ? LocalResources.GetFriendshipIcon(value) : c_GreyHeart) ?? m_FriendIcon.Sprite;
        m_Value?.Value = friend ? LocalResources.FriendshipIconInfoTable[LocalResources.GetFriendshipIndex(value)].Desc
            : StringUtility.Format(Localization.FriendshipValue, StringUtility.FormatAmount(value));
    }

    public void OnFriendshipListButtonClicked()
    {
        // Copied before the request, since SetInfo may give the item another player before the
        // answer opens the history.
        uint roleID = m_RoleID;
        if (m_CanClicked)
            this.WhileShown().Send(new HttpRequestPlayerInfo { requestRoleID = roleID },
                answer => SocialUI.Inst?.ShowFriendShipListUI(HistoryList.About(roleID, answer.publicInfo)));
    }
}
