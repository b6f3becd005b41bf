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

/// <summary>The members who are online, and how many are online and in the room.</summary>
public class UnionMatchRoomMembersUI : UnionMatchRoomAppliesUI
{
    public Text m_OnlineCount, m_InRoomCount;

    protected override void UpdateContent()
    {
        (m_OnlineCount.Value, m_InRoomCount.Value) = (StringUtility.Format("({0})", Room.OnlineCount), $"{Room.InRoomCount}");
        base.UpdateContent();
    }
}

/// <summary>Binds a member's row.</summary>
public class UnionMatchRoomUI_MemberItem
{
    public UnionMatchRoomMemberItem m_MemberItem;

    public void Bind(CommonDataCollection args) => m_MemberItem.SetInfo(args.Get<UnionMemberStatus>("status"));
}
