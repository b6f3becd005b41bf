using GameMessages;

namespace Game;

/// <summary>A player who can be invited into a room. In an <see cref="InviteList"/> it shows that list's entry; elsewhere it keeps its own state.</summary>
public class TeamplayInvitationItem : UIMaskItem
{
    /// <summary>A status of so many characters takes two lines.</summary>
    const int c_LongStatus = 6;

    public HeadItem m_HeadItem;
    public Button m_InviteButton;

    /// <summary>A look for each <see cref="InviteState"/>; that of one who plays is a text.</summary>
    public UIStateItem m_State;
    public Text m_InvitingTime;
    public int m_InvitingMaxCountdown = 15;
    public Signal<uint> invitationClicked = new();
    [NonSerialized] public uint m_RoleID;

    InviteList? m_InviteList;
    int m_TabIndex, m_InvitingCountdown;

    /// <summary>An invitation that runs goes on where it is.</summary>
    [System.Runtime.Serialization.IgnoreDataMember]
    public InviteState inviteState
    {
        get;
        set
        {
            field = value;
            m_State.State = (int)value;
            if (value != InviteState.Inviting) this.Cancel(UpdateInvitingTime);
            else if (m_InviteList == null && !this.IsWaiting(UpdateInvitingTime))
            {
                m_InvitingCountdown = m_InvitingMaxCountdown;
                this.Every(1, 1, UpdateInvitingTime);
                UpdateInvitingTime();
            }
        }
    }

    /// <summary>Called on a template.</summary>
    public TeamplayInvitationItem Instantiate(uint roleID, PlayerPublicInfo info, SceneObject? parent, Action<uint> onClickAction)
    {
        TeamplayInvitationItem row = this.Copy(parent);
        row.Owner.Name = $"{roleID}";
        row.SetInfo(roleID, info);
        row.invitationClicked.Add(onClickAction);
        return row;
    }

    public void SetInfo(uint roleID, PlayerPublicInfo info)
    {
        m_RoleID = roleID;
        m_HeadItem.SetInfo(roleID, info);
    }

    /// <summary>For a row of an <see cref="InviteList"/>.</summary>
    public void SetInfo(uint roleId, int tabIndex)
    {
        if (m_InviteList == null)
        {
            m_InviteList = Owner.GetAbove<InviteList>();
            m_InviteList?.m_ItemChangeEvent.Add(ChangeItemInfo);
        }
        (m_RoleID, m_TabIndex) = (roleId, tabIndex);
        ChangeItemInfo();
    }

    public void ChangeItemInfo()
    {
        if (m_InviteList?.Find(m_TabIndex, m_RoleID) is not { } entry) return;
        SetInfo(m_RoleID, entry.m_PlayerInfo);
        ShowSeconds(entry.m_CountDown);
        if (entry.m_InviteState == InviteState.Playing) ShowPlaying((int)entry.m_GameMode, (int)entry.m_SubMode);
        else inviteState = entry.m_InviteState;
    }

    public void ShowPlaying(int gameMode, int subMode)
    {
        inviteState = InviteState.Playing;
        string status = LocalResources.PlayModeTable.Find(subMode != 0 ? LocalDataCenter.SubMode2CsvMode(subMode) : gameMode)?.Status ?? "比赛中";
        m_State.ActiveText?.Value = status.Length < c_LongStatus ? status : status.Insert(status.Length / 2, "\n");
    }

    public void OnInviteClicked()
    {
        if (m_InviteList == null) inviteState = InviteState.Inviting;
        invitationClicked.Raise(m_RoleID);
    }

    void UpdateInvitingTime()
    {
        if (--m_InvitingCountdown > 0) ShowSeconds(m_InvitingCountdown);
        else inviteState = InviteState.Invitable;
    }

    void ShowSeconds(int seconds) => m_InvitingTime.Value = $"{seconds}{Localization.Second}";
}
