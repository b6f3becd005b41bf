using GameMessages;
using LightUI;
using static GameMessages.UnionMatchOnlineStatus;

namespace Game;

/// <summary>The members who are online, in the room's order.</summary>
public class UnionMatchRoomAppliesUI : Component
{
    const int c_RefreshPause = 15;

    public UIDataScrollView m_ScrollView;
    public UIIntervalButton m_RefreshButton;

    uint[] m_Shown = [];

    protected static UnionMatchRoomContext Room => UnionMatchRoomContext.Inst;

    protected override void OnCreated() => m_RefreshButton.SetInfo(c_RefreshPause, static () => Room.RefreshMembers(false, null, true));

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref UnionMatchRoomContext.OnMemberStatusChanged, UpdateContent);
        m_Shown = [];
        UpdateContent();
    }

    /// <summary>Rows follow their members by themselves; the list only changes when somebody comes, goes or moves.</summary>
    protected virtual void UpdateContent()
    {
        List<UnionMemberStatus> online = Room.Members.FindAll(static member => member.status != OFFLINE);
        if (online.Select(static member => member.roleID).SequenceEqual(m_Shown)) return;
        m_Shown = [.. online.Select(static member => member.roleID)];
        Room.AcquirePlayerPublicInfo(online, this.RenewScope().Guard(() => m_ScrollView.SetItems(CommonDataCollection.Rows("status", online))));
    }
}

/// <summary>The same, counted.</summary>
public class UnionMatchRoomMembersUI : UnionMatchRoomAppliesUI
{
    public Text m_OnlineCount, m_InRoomCount;

    protected override void UpdateContent()
    {
        (m_OnlineCount.Value, m_InRoomCount.Value) = (StringUtility.Format("({0})", Room.OnlineCount), $"{Room.InRoomCount}");
        base.UpdateContent();
    }
}

/// <summary>A binder.</summary>
public class UnionMatchRoomUI_MemberItem
{
    public UnionMatchRoomMemberItem m_MemberItem;

    public void Bind(CommonDataCollection args) => m_MemberItem.SetInfo(args.Get<UnionMemberStatus>("status"));
}

/// <summary>A member with what they do or, for a manager, with the button that invites them.</summary>
public class UnionMatchRoomMemberItem : Component
{
    const int c_InvitePause = 15, c_Captain = 6;

    public HeadItem m_HeadItem;
    public UIStateItem m_Status;

    /// <summary>To invite, or invited just now.</summary>
    public UIStateItem m_InviteStatus;
    public Text m_InvitingTime;

    UnionMemberStatus m_Member = new();

    static UnionMatchRoomContext Room => UnionMatchRoomContext.Inst;

    public void SetInfo(UnionMemberStatus member)
    {
        m_Member = member;
        m_HeadItem.SetInfo(member.roleID, Room.GetPlayerInfo(member.roleID));
        UpdateMemberStatus();
    }

    public void OnInvite()
    {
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

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref UnionMatchRoomContext.OnMemberStatusChanged, UpdateMemberStatus);
        this.WhileShown().Every(1, 1, UpdateMemberStatus);
    }

    void UpdateMemberStatus()
    {
        UnionMatchOnlineStatus shown = (Room.GetMember(m_Member.roleID) ?? m_Member).status;
        bool canInvite = Room is { IsManager: true, IsBlocked: false } && shown is ONLINE or INROOM && !LocalDataCenter.IsMyRoleID(m_Member.roleID);
        int left = Room.GetNextInviteTimestamp(m_Member.roleID) - UtcTimeStamp.Now;
        m_InviteStatus.Owner.SetActive(canInvite);
        m_Status.Owner.SetActive(!canInvite);
        (m_Status.State, m_InviteStatus.State) = (shown switch { INBATTLE or INSUMMARY => (int)INGAME, CAPTAIN => c_Captain, _ => (int)shown }, left > 0
            ? 1 : 0);
        if (left > 0) m_InvitingTime.Value = left + Localization.Second;
    }
}
