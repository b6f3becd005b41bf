/*
 * Adds the region, the current activity and the friend and new marks to the common row. The new
 * mark is polled by index in each frame, while the friend flag follows the redraws of PlayerRow.
 */
using GameMessages;

namespace Game;

/// <summary>A followed player with their region and the mode that they play.</summary>
public class SocialItem : PlayerRow, IExample
{
    public Text m_Region;
    public UIState<FriendItem.Activity> m_OnlineStatus;
    public SceneObject m_FriendFlag, m_NewStatus;

    int m_IdxInPage = -1;

    protected override int FanIndex => m_IdxInPage;

    public void SetInfo(FollowData entry, int idxInPage)
    {
        // Set before Show, whose redraw already reads it through FanIndex.
        m_IdxInPage = idxInPage;
        Show(entry.roleID, entry.publicInfos);
        m_OnlineStatus.State = FriendItem.ActivityOf(entry);
        // Info has been settled by Show and is never null, unlike the entry's own public infos.
        RemoteIPRegion.SetRegionText(m_Region, Info.ip, Info.area);
    }

    protected override void RefreshUI()
    {
        base.RefreshUI();
        m_FriendFlag.SetActive(LocalPlayerDatabase.IsInFriendList(m_ID));
    }

    protected override void OnFrame() => m_NewStatus.SetActive(GameRuntimeMP.NewFansNotificationState.At(m_IdxInPage));

    void IExample.ShowExample() => ExampleFriend.Fetch(this.WhileShown(), friend => SetInfo(friend, -1));
}
