/*
 * Draws one friend on the invitation page and passes taps to that page or to FriendsMatch.
 * FriendsUI hands itself over in SetInfo; before that there is no page and Invite does nothing.
 * Who is invited is kept in the page's list, so the card asks it through IsInvited whenever it
 * draws its mark.
 */
using GameMessages;

namespace Game;

/// <summary>A friend's card among those who can be asked into a match.</summary>
public class FriendItem : Component
{
    /// <summary>The first three are those of <see cref="OnlineStatus"/>; then come the modes that have a mark of their own.</summary>
    public enum Activity { Away, There, Playing, Team, Jackpot, Royale }

    public HeadItem m_Head;
    public UIState<Activity> m_OnlineStatus;
    public Text m_Level, m_InviteText;
    public SceneObject m_InviteBtn, m_WatchBtn, m_JoinBtn, m_InvitedMark;

    FriendsUI? m_Page;
    FollowData m_Friend = new();

    bool IsInvited => m_Page?.IsInvited(m_Friend.roleID) == true;

    /// <summary>
    /// A mode with its own mark wins over the status. Any other mode falls back to the status,
    /// whose cast relies on the order of the first members of Activity.
    /// </summary>
    public static Activity ActivityOf(FollowData player) => (GamePlayMode)player.gameMode switch
    {
        GamePlayMode.TEAM => Activity.Team,
        GamePlayMode.JACKPOT => Activity.Jackpot,
        GamePlayMode.BATTLEROYALE => Activity.Royale,
        _ => (Activity)player.status,
    };

    public void SetInfo(FriendsUI page, FollowData friend)
    {
        (m_Page, m_Friend) = (page, friend);
        m_Head.SetInfo(friend.roleID, friend.publicInfos ?? PlayerRow.Gone);
        // Shows only for a grade below 0; without public infos the comparison with null is false
        // and the level stays hidden.
        m_Level.Owner.SetActive(friend.publicInfos?.grade < 0);
        m_Level.Value = StringUtility.Format(Localization.LevelFormat, friend.publicInfos?.levelInfo?.level);
        m_OnlineStatus.State = ActivityOf(friend);
        SetButtonStatus(friend.status, (GamePlayMode)friend.gameMode);
        ShowInvited();
    }

    public void SetButtonStatus(int status, GamePlayMode gameMode)
    {
        // JACKPOT counts as offline here, so all three buttons hide whatever the status says.
        OnlineStatus shown = gameMode == GamePlayMode.JACKPOT ? OnlineStatus.OFFLINE : (OnlineStatus)status;
        m_InviteBtn.SetActive(shown == OnlineStatus.ONLINE);
        m_WatchBtn.SetActive(shown == OnlineStatus.INGAME);
        m_JoinBtn.SetActive(shown == OnlineStatus.INGAME);
    }

    public void Invite()
    {
        if (m_Page == null) return;
        string tip = Localization.InviteCancelTips;
        // A tap on an invited friend takes the invitation back; otherwise false from InviteItem
        // only changes the tip.
        if (IsInvited) m_Page.CancelInviteItem(m_Friend.roleID);
        else tip = m_Page.InviteItem(m_Friend) ? Localization.InvitedTips : Localization.InviteFullTips;
        UILobby.Current?.ShowTips(StringUtility.Format(tip, StringUtility.AsText(m_Friend.publicInfos?.name)));
        ShowInvited();
    }

    public void WatchGame() => FriendsMatch.Watch(m_Friend.roleID);
    public void JoinGame() => FriendsMatch.Join(m_Friend.roleID);

    void ShowInvited()
    {
        m_InviteText.Value = IsInvited ? Localization.InvitedTxt : Localization.InvitingTxt;
        m_InvitedMark.SetActive(IsInvited);
    }
}
