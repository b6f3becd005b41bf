/*
 * Draws one member's row and keeps it current while it is shown. SetInfo binds the member; after
 * that, status events and a repeating timer both lead to UpdateMemberStatus, which reads the state
 * anew from the shared UnionMatchRoomContext. A manager sees the invite and captain buttons in
 * place of the status. OnInvite stores the end of a pause in the context, and the next draw turns
 * it into a countdown.
 */
using GameMessages;
using static GameMessages.UnionMatchOnlineStatus;

namespace Game;

/// <summary>A member with what they do or, for a manager, with the buttons that invite them and make them captain.</summary>
public class UnionMatchRoomMemberItem : Component
{
    const int c_InvitePause = 15;

    public HeadItem m_HeadItem;
    public SceneObject m_AppointButton;
    public UIState<Doing> m_Status;
    public UIState<Invitation> m_InviteStatus;
    public Text m_InvitingTime;

    UnionMemberStatus m_Member = new();

    public enum Doing { Offline, Online, Playing, InRoom, InTeam, Applying, Captain }
    public enum Invitation { Invite, Invited }

    static UnionMatchRoomContext Room => UnionMatchRoomContext.Inst;

    public void SetInfo(UnionMemberStatus member)
    {
        m_Member = member;
        m_HeadItem.SetInfo(member.roleID, Room.GetPlayerInfo(member.roleID));
        UpdateMemberStatus();
    }

    public void OnInvite()
    {
        // Copied, since SetInfo can bind another member before the reply comes, and the pause
        // belongs to the one who was invited.
        uint guest = m_Member.roleID;
        if (!Room.CheckAndTipsWhenOperationDisable()) return;
        UnionMatchRoomNewUI.Inst?.DismissPanelTip();
        if (Room.TeamFull) UILobby.Current?.ShowTips(Localization.TeamFullTips);
        else GameHttpManager.Inst?.Send(new HttpRequestUnionMatchInviteForBattle { targetRoleID = guest }, _ =>
        {
            Room.SetNextInviteTimestamp(guest, UtcTimeStamp.Now + c_InvitePause);
            Room.RefreshMembers(true, null, false);
        });
    }

    /// <summary>Who isn't in the team is asked first.</summary>
    public void OnCaptainAppoint() => Room.Operate(new HttpRequestUnionAppointCaptain { targetRoleID = m_Member.roleID });

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref UnionMatchRoomContext.OnMemberStatusChanged, UpdateMemberStatus);
        this.WhileShown().Every(1, 1, UpdateMemberStatus);
    }

    void UpdateMemberStatus()
    {
        // The room's entry wins over the bound one, which serves only when GetMember finds none.
        UnionMatchOnlineStatus shown = (Room.GetMember(m_Member.roleID) ?? m_Member).status;
        bool canInvite = Room is { IsManager: true, IsBlocked: false } && shown is ONLINE or INROOM && !LocalDataCenter.IsMyRoleID(m_Member.roleID);
        // After an invitation at 1000 the pause ends at 1015, so at 1006 left is 9; from 0 down
        // the button offers Invite again.
        int left = Room.GetNextInviteTimestamp(m_Member.roleID) - UtcTimeStamp.Now;
        m_AppointButton.SetActive(canInvite);
        m_InviteStatus.m_Widget.Owner.SetActive(canInvite);
        m_Status.m_Widget.Owner.SetActive(!canInvite);
        // The cast goes by number, so a status without an arm of its own needs the same value in
        // Doing as in UnionMatchOnlineStatus.
        m_Status.State = shown switch
        {
            INBATTLE or INSUMMARY => Doing.Playing,
            CAPTAIN => Doing.Captain,
            _ => (Doing)shown,
        };
        m_InviteStatus.State = left > 0 ? Invitation.Invited : Invitation.Invite;
        if (left > 0) m_InvitingTime.Value = left + Localization.Second;
    }
}
