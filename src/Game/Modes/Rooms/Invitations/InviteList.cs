using GameMessages;

namespace Game;

/// <summary>
/// A panel that slides in from the side of a room's page and lists whom to invite, in a tab for each <see cref="InviteType"/>. It is the page
/// that sends the invitations. A player who is in several tabs has one status in all.
/// </summary>
public partial class InviteList : UIEventListener, IExample
{
    /// <summary>The changes of <see cref="ChangeJoinedList"/>.</summary>
    public const int Left = 0, Entered = 2;
    const int c_InvitationSeconds = 15;

    public sealed class ItemStatus(PlayerPublicInfo playerInfo, GamePlayMode gameMode, SubMode subMode, InviteState inviteState)
    {
        public PlayerPublicInfo m_PlayerInfo = playerInfo;
        public GamePlayMode m_GameMode = gameMode;
        public SubMode m_SubMode = subMode;
        public InviteState m_InviteState = inviteState;

        /// <summary>Seconds that an invitation still stands.</summary>
        public int m_CountDown = c_InvitationSeconds;
    }

    public delegate void Inviter(uint[] roleIDs, int[] posIDs, int[] tags, int roomID);

    /// <summary>What slides.</summary>
    public SceneObject m_Panel;
    public SceneObject? m_Dimmer;
    public UITabPage m_InviteTabPage;
    public Button m_RefreshButton;
    public Text m_RefreshLabel;
    public float m_RefreshCount = 15;
    public float m_ShowPosX, m_HidePosX, m_MoveDuration = .2f;

    /// <summary>Statuses or rows have changed.</summary>
    public Signal m_ItemChangeEvent = new();

    /// <summary>Somebody is invited while there is no room yet: the page opens one, and then calls back with the same player.</summary>
    [NonSerialized] public ObjectCallback2<uint, UIntCallback>? m_NoTcpConnection;

    /// <summary>The panel lies over the page, or is on its way there.</summary>
    public bool IsOpen { get; private set; }

    readonly HashSet<uint> m_JoinedList = [];
    Inviter? m_InviteOther;
    int m_InviteRoomID, m_InvitePosID, m_InviteTag;

    /// <summary>Once the page knows its room. It lasts until the panel's object is hidden.</summary>
    public void Initialize(Inviter inviteOther)
    {
        if (m_InviteOther != null) return;
        m_InviteOther = inviteOther;
        m_InviteTabPage.m_Buttons[(int)InviteType.UNION_MEMBER].Owner.SetActive(LocalDataCenter.InUnion);
        if (!LocalDataCenter.InUnion) m_InviteTabPage.SetSelectedTabIndex((int)InviteType.FRIEND);
        this.WhileShown().Every(1, 1, CountDown);
        LocalPlayerDatabase.RefreshRelationCount(this.WhileShown().Guard(Reload));
    }

    /// <summary>The seat that the next invitations are for, also after a guest's space has covered the panel.</summary>
    public void SetInviteInfo(int roomID, int posID, int tag) => (m_InviteRoomID, m_InvitePosID, m_InviteTag) = (roomID, posID, tag);

    public void ShowInvitePanel()
    {
        // Others have come online since the lists were read.
        if (!IsOpen) Reload();
        Slide(shown: true);
    }

    public void OnExitClick() => Slide(shown: false);

    public void OnRefreshButtonClick()
    {
        LocalPlayerDatabase.RefreshRelationCount(this.WhileShown().Guard(Reload));
        this.StartRoutine(TeamplayRoomUI.WaitAndEnable(m_RefreshCount, m_RefreshButton, m_RefreshLabel));
    }

    public void InviteOtherPlayer(uint roleID)
    {
        if (m_InviteRoomID == 0)
        {
            m_NoTcpConnection?.Invoke(roleID, InviteOtherPlayer);
            return;
        }
        // First, since a full room withdraws it at once.
        UpdateContentDict(roleID, InviteState.Inviting);
        m_InviteOther?.Invoke([roleID], [m_InvitePosID], [m_InviteTag], m_InviteRoomID);
        m_ItemChangeEvent.Raise();
        Debugger.Log($"Invite {roleID} to team {m_InviteRoomID}");
    }

    /// <summary>After a refusal the player may be asked again at once.</summary>
    public void Withdraw(uint roleID)
    {
        UpdateContentDict(roleID, InviteState.Invitable);
        m_ItemChangeEvent.Raise();
    }

    /// <param name="changes">By player id: 2 for who has entered the room, 0 for who has left it.</param>
    public void ChangeJoinedList(IReadOnlyDictionary<uint, int> changes)
    {
        bool others = false;
        foreach ((uint roleID, int change) in changes)
        {
            if (roleID == LocalDataCenter.MyRoleID) continue;
            others = true;
            if (change == Left && m_JoinedList.Remove(roleID)) UpdateContentDict(roleID, InviteState.Invitable);
            if (change == Entered && m_JoinedList.Add(roleID)) UpdateContentDict(roleID, InviteState.Joined);
        }
        if (others) m_ItemChangeEvent.Raise();
    }

    public void UpdateContentDict(uint roleID, InviteState status)
    {
        if (Find(roleID) is { } entry) (entry.m_InviteState, entry.m_CountDown) = (status, c_InvitationSeconds - 1);
    }

    /// <summary>The room has ended. The next one has other guests, and begins without this panel over it.</summary>
    public override void OnExitUI()
    {
        ClearInviteList((int)InviteType.NONE);
        m_Invited.Clear();
        SetInviteInfo(0, 0, 0);
        Slide(shown: false);
        Tweens.Kill(m_Panel);
        m_Panel.SetActive(false);
    }

    protected override void OnDisabled()
    {
        m_InviteOther = null;
        TeamplayRoomUI.SetResting(m_RefreshButton, false);
        m_JoinedList.Clear();
        ClearInviteList((int)InviteType.NONE);
    }

    /// <summary>Here and not in the rows, which come and go as a list is scrolled.</summary>
    void CountDown()
    {
        ItemStatus[] invited = [.. m_ContentDict.SelectMany(static tab => tab.Values)
            .Where(static entry => entry.m_InviteState == InviteState.Inviting).Distinct()];
        foreach (ItemStatus entry in invited)
            if (--entry.m_CountDown <= 0) entry.m_InviteState = InviteState.Invitable;
        if (invited.Length > 0) m_ItemChangeEvent.Raise();
    }

    void Slide(bool shown)
    {
        IsOpen = shown;
        RelayChatButton.Inst?.UpdateButton();
        m_Dimmer?.SetActive(shown);
        Tweens.Kill(m_Panel);
        m_Panel.SetActive(true);
        m_Panel.MoveTo(m_Panel.AnchoredPosition with { X = shown ? m_ShowPosX : m_HidePosX }, m_MoveDuration).OnComplete(() => m_Panel.SetActive(shown));
    }

    void IExample.ShowExample()
    {
        Initialize(static (_, _, _, _) => { });
        SetInviteInfo(1, 0, 0);
        ShowInvitePanel();
    }
}
