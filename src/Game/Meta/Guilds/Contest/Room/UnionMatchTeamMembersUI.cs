/*
 * Draws the team as a row of places, filled first with members and then with add buttons.
 * UnionMatchTeamMembersUI redraws everything from UnionMatchRoomContext on each team or room event
 * and hands each UnionMatchMemberItem a member or null. The buttons of a place only send requests
 * or open the member list; they don't change the place themselves.
 */
using GameMessages;

namespace Game;

/// <summary>The places of the guild's team.</summary>
public class UnionMatchTeamMembersUI : Component
{
    const int c_MostPlaces = 5;

    public SceneObject m_Content;
    public UnionMatchMemberItem m_ItemPrefab;
    public Text m_TipsTxt;
    public string m_TipsTxtFormat;

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref UnionMatchRoomContext.OnTeamMembersChanged, Draw);
        this.WhileShown().Listen(ref UnionMatchRoomContext.OnRoomInfoChanged, Draw);
        Draw();
    }

    void Draw()
    {
        (UnionMatchRoomContext room, int now) = (UnionMatchRoomContext.Inst, UtcTimeStamp.Now);
        HttpResponseUnionMatchRoomInfo? info = room.RoomInfo;
        // The team is shown as empty once a champion stands and the finish time has passed, or
        // once the guild's own knockout round is over. Without info the time comparison is false,
        // so only the second case counts.
        bool over = UnionMatchMainUI.HasChampion && info?.finishTimestamp < now || room.KnockoutMyRoundOver;
        UnionMatchTeamMember[] team = over ? [] : room.TeamMembers ?? [];
        // A needCount of 3 gives 3 places, 0 gives 1 and 8 gives 5; without info there are 5.
        int places = Math.Clamp(info?.needCount ?? c_MostPlaces, 1, c_MostPlaces);
        // Places beyond the team's length get null and so become add buttons.
        m_Content.Fill(m_ItemPrefab, Enumerable.Range(0, places), (slot, i) => slot.SetInfo(team.ElementAtOrDefault(i)));
        // The tip needs a running match with a place still free. Without info the first comparison
        // is false and the text is empty.
        m_TipsTxt.Value = info?.startTimestamp < now && now < info.finishTimestamp && !room.TodayMatchOver && team.Length < places && !room.IsBlocked
            ? StringUtility.Format(m_TipsTxtFormat, places) : "";
    }
}

/// <summary>One place of the team.</summary>
public class UnionMatchMemberItem : Component
{
    public UIState<Place> m_State;
    public UIState<Offer> m_AddButton;
    public HeadItem m_HeadItem;
    public SceneObject m_KickButton, m_LeaveButton, m_AppointButton, m_Captain;
    public Text m_Status;

    uint m_RoleID;

    public enum Place { AddButton, Taken }
    public enum Offer { Invite, Free }

    static UnionMatchRoomContext Room => UnionMatchRoomContext.Inst;

    public void SetInfo(UnionMatchTeamMember? member)
    {
        m_State.State = member == null ? Place.AddButton : Place.Taken;
        m_AddButton.State = Room is { InTeam: true, IsBlocked: false, IsManager: true } ? Offer.Invite : Offer.Free;
        // An empty place stops here, and m_RoleID and the other fields keep what they had.
        if (member == null) return;
        m_RoleID = member.head.roleID;
        m_HeadItem.SetInfo(member.head, member.grade);
        m_Captain.SetActive(member.captain);
        // Each status but InGame gets the summary text, which is harmless for InTeam as the next
        // line hides the label's parent then.
        m_Status.Value = member.status == TeamMemberStatus.InGame ? Localization.UpRightTipsInGame : Localization.UpRightTipsInSummary;
        m_Status.Owner.Parent!.SetActive(member.status != TeamMemberStatus.InTeam);
        m_LeaveButton.SetActive(LocalDataCenter.IsMyRoleID(m_RoleID));
        // Reads the leave button set just before, so the order matters: managers can leave their
        // own place but not kick themselves from it.
        m_KickButton.SetActive(Room.IsManager && !m_LeaveButton.ActiveSelf);
        m_AppointButton.SetActive(Room.IsManager && !member.captain);
    }

    public void OnKick() => Room.Operate(new HttpRequestUnionMatchKickoutFromTeam { targetRoleID = m_RoleID });
    public void OnCaptainAppoint() => Room.Operate(new HttpRequestUnionAppointCaptain { targetRoleID = m_RoleID });

    /// <summary>
    /// A player outside the team applies for a place, while a manager inside it gets the member
    /// list to invite from. For other team members the click does nothing.
    /// </summary>
    public void OnAddClick()
    {
        if (Room.IsBlocked) UILobby.Current?.ShowTips(Localization.DoNotOperateWhenMatchOverTips);
        else if (!Room.InTeam)
        {
            UnionMatchRoomNewUI.Inst?.SetStatTips();
            Room.Operate(new HttpRequestUnionMatchApplyBattle());
        }
        else if (Room.IsManager) UnionMatchRoomNewUI.Inst?.ToggleMemberPanel(true);
    }
}
