/*
 * Shows how many friends were brought and whether the chest can be opened. On opening it draws the
 * last known MyInviteQQFriendInfo, then asks for a new one at once and every five seconds, and
 * redraws after a successful answer. Once the chest has been opened, the popup closes.
 */
using GameMessages;
using static Game.InviteQQfriend;

namespace Game;

/// <summary>The chest for bringing friends. It keeps asking while it is open, since they arrive meanwhile.</summary>
public class InviteFriendQQPanelUI : UIEventListener, IExample
{
    const float c_Interval = 5;

    public Text m_InviteNumTxt, m_NotReceiveTxt;
    public SceneObject m_ReceiveBtn, m_NotReceiveBtn;

    public override void OnEnterUI(int param)
    {
        UpdateInviteInfo();
        CheckInviteInfo();
        Opening.Every(c_Interval, c_Interval, CheckInviteInfo);
    }

    /// <summary>The lobby's entry goes by the last answer.</summary>
    public override void OnDisableUI() => RefreshInviteQQFriendInfo();

    public void CheckInviteInfo() => RefreshInviteQQFriendInfo(Opening.Guard(UpdateInviteInfo));

    public void UpdateInviteInfo()
    {
        m_InviteNumTxt.Value = StringUtility.Format(Localization.InviteQfriendNumTxt, MyInviteQQFriendInfo?.inviteNum ?? 0);
        m_ReceiveBtn.SetActive(Award == InviteAwardTypeForQQ.CanReceive);
        m_NotReceiveBtn.SetActive(Award != InviteAwardTypeForQQ.CanReceive);
        // States other than these two read as received, so a chest that is still to be earned
        // keeps the plain wording.
        m_NotReceiveTxt.Value = Award is InviteAwardTypeForQQ.NotAward or InviteAwardTypeForQQ.CanReceive ? Localization.ReceiveStr : Localization.ReceivedStr;
    }

    /// <summary>
    /// The callback runs after the box: it closes the popup and fetches the carnival info again.
    /// Without an answer so far the box id is 0.
    /// </summary>
    public void ReceiveInviteAward() => Opening.Once(() => BoxOpenUI.OpenBoxByTypeID(null, MyInviteQQFriendInfo?.boxId ?? 0, BoxType.Invite, () =>
    {
        Owner.Get<UIPopup>()?.GoBack();
        LocalPlayerDatabase.RefreshCarnivalInfo();
    }));

    IEnumerable<ExampleState> IExample.States =>
    [
        new("waiting", () =>
        {
            MyInviteQQFriendInfo = new HttpInviteQQFriendInfo { inviteNum = 1 };
            UpdateInviteInfo();
        }) { MadeUp = true },
    ];
}
