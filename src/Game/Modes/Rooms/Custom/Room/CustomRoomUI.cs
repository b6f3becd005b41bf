/*
 * Shows a room that a CustomRoomContext keeps, and turns clicks into calls on that context.
 * SetRoomInfo takes the context and its data, lays out the seats and draws them; after that
 * OnCustomRoomSync updates the invitation list and asks for a new drawing, which reads Data and
 * not the message. The stay ends in one of two ways: the context calls ReleaseRoom, or the page is
 * closed and OnExitUI tells the context to leave. Once the match is counted down, syncs are
 * ignored and the buttons refuse. Subclasses change how seats are grouped, scrolled to and
 * counted.
 */
using GameMessages;
using LightUI;
using TagType = Game.CustomRoomData.TagType;

namespace Game;

/// <summary>The page of a custom room: its seats, its settings, and one button that is the leader's start or a member's ready.</summary>
public partial class CustomRoomUI : UIEventListener
{
    public enum RoomEventType { NONE = 0, ENTER = 1, EXIT = 2, CHANGE = 3 }

    /// <summary>The looks of the button.</summary>
    public enum ButtonState { None, LeaderWaits, LeaderStarts, NotReady, Ready }

    /// <summary>The page opens with so many seats before the player's own in view.</summary>
    const int c_SeatsBefore = 5;

    public InviteList m_InviteList;
    public RoomMember m_MemberTemplate, m_WitnessTemplate;
    public SceneObject m_MemberContainer, m_WitnessContainer;
    public UIStateItem m_ButtonItem;
    public UIDataBinder m_RoomInfoUI;
    public Text m_Title;
    public UIScrollRect m_MemberScroll;

    /// <summary>
    /// Together with Seats it tells where the page stands. No seats: no room is laid out. Both set:
    /// the player is in the room. Seats without a context: the stay is over and the page still has
    /// to close.
    /// </summary>
    CustomRoomContext? m_Context;

    /// <summary>By position: the players' seats, then the spectators'.</summary>
    public IReadOnlyList<RoomMember> Seats { get; private set; } = [];

    protected CustomRoomData Data { get; private set; } = new(new CustomRoomInfo());

    /// <summary>With fewer players it can't start.</summary>
    protected virtual int LeastPlayers => Data.m_RoomInfo.roomType == (int)CustomRoomType.BIOHAZARD ? Data.m_RoomInfo.minPlayers : 0;

    public static GamePlayMode RoomType2PlayMode(int roomType)
    {
        switch ((CustomRoomType)roomType)
        {
            case CustomRoomType.SINGLE_BATTLE: return GamePlayMode.SINGLE;
            case CustomRoomType.TEAM_BATTLE: return GamePlayMode.TEAM;
            case CustomRoomType.BATTLEROYALE: return GamePlayMode.BATTLEROYALE;
            case CustomRoomType.BIOHAZARD: return GamePlayMode.BIOHAZARD;
            case CustomRoomType.GEM_BATTLE: return GamePlayMode.GEM_BATTLE;
            default:
                Debugger.Log("Unknown RoomType");
                return GamePlayMode.NONE;
        }
    }

    public void SetRoomInfo(CustomRoomContext context)
    {
        (m_Context, Data, m_IsCountDown) = (context, context.Data, false);
        m_Title.Value = Data.m_RoomInfo.roomName;
        Seats = [.. InitializeMembers(), .. InitializeList(m_WitnessContainer, m_WitnessTemplate, TagType.WITNESS)];
        // A player at position 7 gets the view from seat 2 on, one at position 3 from seat 0. In a
        // room with teams ItemOf turns the position into the team's row.
        if (!Data.IsWitness) m_MemberScroll.ScrollToItem(ItemOf(Math.Max(0, Data.m_PosIDSelf - c_SeatsBefore)), false);
        Resume();
    }

    /// <summary>The stay is over. A page that is covered now closes when it is uncovered.</summary>
    public void ReleaseRoom(bool needGoBack)
    {
        // Cleared before Close, so that OnExitUI finds no context and doesn't leave a room that is
        // already over.
        m_Context = null;
        StopCountDowns();
        if (needGoBack) Close();
    }

    public void OnCustomRoomSync(RpcCustomRoomMemberSync msg)
    {
        if (m_IsCountDown) return;
        ChangeInviteList(msg);
        this.DrawSoon(RefreshUI);
    }

    public void OnStartClicked()
    {
        // LeastPlayers is 0 where the room type sets no minimum, and then this test never holds.
        // With 2 participants and a minimum of 3, the tip is shown and nothing is sent.
        if (Data.m_RoomInfo.participants < LeastPlayers) UILobby.Current?.ShowTips(StringUtility.Format(Localization.TipsTeamAtLeast, LeastPlayers));
        else if (!RefusesWhileStarting()) m_Context?.SendStartGameNot();
    }

    public void OnReadyClicked(bool isReady)
    {
        if (!RefusesWhileStarting()) m_Context?.ChangeState(isReady ? 1 : 0, Data.m_PosIDSelf, Data.m_TagSelf);
    }

    public void OnSwitchPosClicked(RoomMember seat)
    {
        int tag = Data.CheckTag(seat.m_PosID);
        // A spectator has no ready button, yet the leader can start only when each member's state
        // is 1, so a move to a spectators' seat sends 1. The leader sends 1 for the same reason.
        // Anyone else keeps the present state: who isn't ready stays so in the new seat.
        if (!m_IsCountDown) m_Context?.ChangeState(tag == (int)TagType.WITNESS || Data.IsLeader ? 1 : Data.m_StateSelf, seat.m_PosID, tag);
    }

    /// <param name="seat">Null for any.</param>
    public void OnInviteClick(RoomMember? seat)
    {
        m_InviteList.SetInviteInfo(Data.m_RoomInfo.roomID, seat?.m_PosID ?? 0, seat?.m_Tag ?? 0);
        m_InviteList.ShowInvitePanel();
    }

    public void OnInviteAnyClick() => OnInviteClick(null);

    public void OnKickClicked(RoomMember member)
    {
        if (RefusesWhileStarting()) return;
        // On the player's own seat this means leaving, which asks first.
        if (member.m_RoleID == LocalDataCenter.MyRoleID) OnExitClicked();
        else m_Context?.RemoveOtherPlayer(member.m_RoleID);
    }

    public void OnExitClicked() => UILobby.Ask(Localization.CustomRoomExitTip, () =>
    {
        // The room may have ended while the question was open. Then there is nothing left to
        // leave, and only the page is closed.
        if (m_Context.Alive()) m_Context.ExitCustomRoom();
        else Opening.After(0, Close);
    });

    public void InviteOther(uint[] roleIDs, int[] posIDs, int[] tags, int roomID)
    {
        // Full means that the spectators' seats are taken too, as m_MemberArray holds both kinds.
        // The list has already marked the players as invited, so they are withdrawn here, or they
        // would look invited until their countdown ran out.
        if (Data.m_MemberDict.Count == Data.m_MemberArray.Length)
        {
            UILobby.Current?.ShowTips(Localization.TeamFullTips);
            Array.ForEach(roleIDs, m_InviteList.Withdraw);
        }
        else this.WhileShown().Send(new HttpRequestCustomRoomInvite { roomID = roomID, roleIDs = roleIDs, posIDs = posIDs, tags = tags }, null,
            () => Array.ForEach(roleIDs, m_InviteList.Withdraw));
    }

    public override void OnEnterUI(int param)
    {
        m_ButtonItem.State = (int)ButtonState.None;
        m_LeftTimeNote.SetActive(false);
    }

    public override void OnComeBackUI()
    {
        // The room ended while the page was covered, when Close could do nothing because another
        // page was the current one. With no seats the page is still waiting for SetRoomInfo.
        if (m_Context == null && Seats.Count > 0) Opening.After(0, Close);
        else if (m_Context != null) Resume();
    }

    /// <summary>Whatever closes the page leaves the room.</summary>
    public override void OnExitUI()
    {
        // The fields are emptied before the context is told, so that a ReleaseRoom called in
        // return finds no seats and Close stops there. After an earlier ReleaseRoom the context is
        // null and nothing is sent.
        CustomRoomContext? context = m_Context.IfAlive();
        (m_Context, Seats) = (null, []);
        context?.LeaveAtOnce();
    }

    /// <summary>What the scroll view counts a seat as.</summary>
    protected virtual int ItemOf(int position) => position;

    protected virtual IEnumerable<RoomMember> InitializeMembers() => InitializeList(m_MemberContainer, m_MemberTemplate, TagType.BLUE);

    /// <summary>Lays out all seats of one kind.</summary>
    protected List<RoomMember> InitializeList(SceneObject container, RoomMember template, TagType tag) =>
        container.Fill(template, Data.m_MemberArray.Where(seat => seat.tag == (int)tag), static (widget, seat) => widget.Initialize(seat.position, seat.tag));

    /// <summary>The list of guests forgets all while another page covers this one.</summary>
    void Resume()
    {
        // The members go in before Initialize starts reading the lists, so that those already in
        // the room are listed as joined. Both calls may be repeated: known members are skipped,
        // and Initialize returns at once while it still has its inviter.
        m_InviteList.ChangeJoinedList(Data.m_MemberDict.Keys.ToDictionary(static roleID => roleID, static _ => InviteList.Entered));
        m_InviteList.Initialize(InviteOther);
        RefreshUI();
    }

    void RefreshUI()
    {
        m_RoomInfoUI.Args = CustomRoomInfoUI.About(Data.m_RoomInfo, inRoom: true);
        // A seat's position is also its index in m_MemberArray.
        foreach (RoomMember seat in Seats) seat.SetInfo(Data.m_MemberArray[seat.m_PosID], Data.m_LeaderRoleID);
        m_ButtonItem.State = (int)ChooseButton();
    }

    ButtonState ChooseButton()
    {
        // With member states 1, 1 and 0 the leader waits. All is true of an empty collection, so
        // the test for participants keeps a room without any from looking ready.
        if (Data.IsLeader)
            return Data.m_RoomInfo.participants > 0 && Data.m_MemberDict.Values.All(static member => member.summarizingState == 1) ? ButtonState.LeaderStarts
                : ButtonState.LeaderWaits;
        if (Data.IsWitness) return ButtonState.None;
        if (Data.m_StateSelf != 1) return ButtonState.NotReady;
        // In an official battle the button goes away once the player is ready, so readiness can't
        // be taken back with it.
        return Data.m_RoomInfo.roomFlag == (int)CustomRoomFlag.OFFICIAL_BATTLE ? ButtonState.None : ButtonState.Ready;
    }

    void ChangeInviteList(RpcCustomRoomMemberSync msg)
    {
        // By player, so the last event wins: who enters and leaves in one message counts as gone.
        // Zip stops at the shorter of the two arrays.
        Dictionary<uint, int> changes = [];
        foreach ((uint roleID, int what) in msg.eventRoleIDs.Zip(msg.eventIDs))
        {
            if ((RoomEventType)what is RoomEventType.ENTER or RoomEventType.CHANGE) changes[roleID] = InviteList.Entered;
            else if ((RoomEventType)what == RoomEventType.EXIT) changes[roleID] = InviteList.Left;
            else Debugger.LogWarning("CustomRoomSync EventID Not Recognize");
        }
        m_InviteList.ChangeJoinedList(changes);
    }

    void Close()
    {
        // Only the page on top may go back, or another page would be closed in its place. Empty
        // seats mean that this one has already been left.
        if (UILobby.Current is not { } lobby || lobby.CurrentPage()?.Owner != Owner || Seats.Count == 0) return;
        ClosePopups(lobby);
        lobby.CurrentPage()?.GoBack();
    }

    static void ClosePopups(UILobby lobby)
    {
        // The number of popups at the start limits the loop, so a popup that stays open or opens
        // another can't keep it running forever.
        for (int open = lobby.GetPopups().Count; open > 0 && lobby.CurrentPopup() != null; open--) lobby.GoBack();
    }
}
