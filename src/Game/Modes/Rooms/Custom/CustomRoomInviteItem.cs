/*
 * Takes an invitation from lookup to entry. SetInfo hides the card, finds the room by teamID and
 * asks for the seat; Show then fills the card and starts the countdown. OnConfirm removes the card
 * and hands what is needed to Accept, which checks the room and leaves a team room, if there is
 * one, before it enters. A failed lookup and the end of the countdown remove the card through
 * Cancel as well.
 */
using GameMessages;

namespace Game;

/// <summary>An invitation into a custom room. It shows once the room is known, counts down, and then goes.</summary>
public class CustomRoomInviteItem : Component, IExample
{
    public SceneObject m_Container, m_RefuseInvitationTxt;
    public CustomRoomContext m_CustomRoomContext;
    public PlayerInfoUI m_PlayerInfo;

    /// <summary>Their own texts are the formats.</summary>
    public Text m_RoomNameText, m_RoomTypeText, m_RoomTimeText, m_CountDownTimeText;

    /// <summary>Seconds that it stays, and that lie between two refusals of all invitations.</summary>
    public int m_AutoCancelTime = 30, m_Interval = 600;

    InviterInfo? m_InviterInfo;
    CustomRoomInfo? m_CustomRoomInfo;
    int m_PosID, m_Tag, m_CountdownTime;

    public void SetInfo(InviterInfo inviterInfo)
    {
        m_InviterInfo = inviterInfo;
        m_Container.SetActive(false);
        m_PlayerInfo.UseOtherPlayerInfo(inviterInfo.publicInfo, inviterInfo.roleID);
        // The invitation carries an ID, not the room, and the seat has a request of its own, so
        // two answers must come before Show. A room that is gone counts as a failure.
        CustomRoomListUI.FindRoom(this.WhileShown(), inviterInfo.teamID, room =>
        {
            if (room == null) OnLookupFailed();
            else this.WhileShown().Send(new HttpRequestCustomRoomInviteInfo { roomID = room.roomID }, seat => Show(room, seat), OnLookupFailed);
        }, OnLookupFailed);
    }

    public void Cancel() => Owner.Destroy();

    public static void RefuseInvitation() => FriendInvitePanel.RefuseInvitation();

    /// <summary>The card goes at once, whatever the room answers.</summary>
    public void OnConfirm()
    {
        // m_CustomRoomInfo stays null until Show has run, and until then a click does nothing.
        if (m_InviterInfo is { } invitation && m_CustomRoomInfo is { } room) UILobby.Leave(() =>
        {
            Cancel();
            Accept(invitation, room, m_CustomRoomContext, m_PosID, m_Tag);
        });
    }

    /// <summary>Static, because no answer reaches a card that has gone.</summary>
    static void Accept(InviterInfo invitation, CustomRoomInfo room, CustomRoomContext template, int posID, int tag)
    {
        uint owner = room.owner?.roleID ?? invitation.roleID;
        // The check is made with an empty password. A room in battle can be watched instead, and
        // declining that clears the invitations.
        GameHttpManager.Inst?.Send(new HttpRequestCheckRoomPwd { roomID = room.roomID, pwd = "" }, answer =>
        {
            if (answer.result != 0) CustomRoomListUI.OnPwdResult((CheckPwdErrorRet)answer.result, () =>
                CustomRoomContext.Watch(owner), static () => FriendInvitePanel.Inst?.ClearAll());
            else if (TeamplayRoomContext.Current is { } team) team.ExitTeamRoom(DoEnterGame);
            else DoEnterGame();
        });

        void DoEnterGame()
        {
            // The acceptance is sent without waiting for its answer; entering goes on at once with
            // the server and key from the invitation.
            GameHttpManager.Inst?.SendNoWait(new HttpRequestInvitationAccept { invitorID = owner }, null);
            template.Instantiate().Initiate(owner, invitation.teamServerIP, invitation.teamServerPort, invitation.roomAuthKey, invitation.time, room,
                static _ => FriendInvitePanel.Inst?.ClearAll(), posID, tag);
        }
    }

    void OnLookupFailed()
    {
        Debugger.LogWarning("CustomRoomInviteItem QueryCustomRooms err. ");
        Cancel();
    }

    void Show(CustomRoomInfo room, HttpResponseCustomRoomInviteInfo seat)
    {
        (m_CustomRoomInfo, m_PosID, m_Tag) = (room, seat.posID, seat.tag);
        m_Container.SetActive(true);
        m_RoomNameText.FillIn(room.roomName);
        m_RoomTypeText.FillIn(CustomRoomInfoUI.RoomTypeStr(room.roomType));
        m_RoomTimeText.FillIn(room.battleTime);
        // Hidden for m_Interval seconds after a refusal: with 600, a refusal 599 seconds ago hides
        // it, and one 600 seconds ago lets it show.
        m_RefuseInvitationTxt.SetActive(UtcTimeStamp.Now - LocalPlayerDatabase.RefuseInvitationTime >= m_Interval);
        // One more, because CountDown subtracts before it shows: with 30, the direct call shows
        // 30, and the thirtieth repeat reaches 0 and cancels.
        m_CountdownTime = m_AutoCancelTime + 1;
        CountDown();
        this.Every(1, 1, CountDown);
    }

    void CountDown()
    {
        if (--m_CountdownTime <= 0) Cancel();
        else m_CountDownTimeText.FillIn(m_CountdownTime);
    }

    void IExample.ShowExample() => Show(new CustomRoomInfo { roomName = "三队大乱斗啦", roomType = 2, battleTime = 10 }, new());
}
