using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>What the rows of the social lists have in common. A template may leave out the parts that its list has no use for.</summary>
public abstract class PlayerRow : Component
{
    const int c_LongestMood = 12;

    public HeadItem m_Head;
    public FollowStateItem m_FollowStatus;
    public Text? m_FriendshipValue, m_MoodText;
    public HomeLandRank? m_HomeLandRank;
    public SpaceStatusUI? m_SpaceStates;

    [NonSerialized] public uint m_ID;

    /// <summary>Stands for a player who has deleted the account.</summary>
    public static PlayerPublicInfo Gone => new() { name = Localization.PlayerGone, icon = "" };

    /// <summary>Never null, also for a player of whom the servers know nothing any more.</summary>
    protected PlayerPublicInfo Info { get; private set; } = new();

    /// <summary>The place in the list of fans, by which the lobby knows the new ones.</summary>
    protected virtual int FanIndex => -1;

    public void TryRefresh() => this.DrawSoon(RefreshUI);

    public static string ShortMood(string mood) =>
        mood.Length <= c_LongestMood ? mood : mood[..(char.IsHighSurrogate(mood[c_LongestMood - 1]) ? c_LongestMood - 1 : c_LongestMood)] + "...";

    protected void Show(uint roleID, PlayerPublicInfo? info)
    {
        m_ID = roleID;
        Info = (LocalDataCenter.IsMyRoleID(roleID) ? PlayerInfo?.publicInfo : info) ?? Gone;
        RefreshUI();
    }

    protected virtual void RefreshUI()
    {
        if (m_ID == 0) return;
        m_Head.SetInfo(m_ID, Info);
        m_Head.m_PlayerSpaceBtn?.SetPlayerID(m_ID, FanIndex, Info);
        m_FollowStatus.SetFollowInfo(m_ID, Info.name, false);
        m_FriendshipValue?.Value = FriendshipLevel.Of(Info).Progress;
        m_HomeLandRank?.SetInfo(Info, true, m_ID);
    }

    protected void ShowSpace(SpaceStatus? status)
    {
        m_SpaceStates?.UpdateSpaceStatus(m_ID, status, FanIndex, true);
        m_MoodText?.Value = ShortMood(string.IsNullOrEmpty(status?.newMood) ? Localization.NotSignStr : status.newMood.ReplaceLineEndings(" "));
    }

    /// <summary>What last happened between the two; null for nothing that the table has words for.</summary>
    protected string? Describe(FriendshipAction? action) =>
        action != null && LocalResources.InteractiveActionsTable.Find(action.id) is { Desc.Length: > 0 } row
            ? StringUtility.Format(row.Desc, LocalDataCenter.IsMyRoleID((uint)action.playerID) ? Localization.You : Info.name, action.count)
            : null;

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref OnFollowListChanged, TryRefresh);
        this.WhileShown().Listen(ref OnPlayerInfoChanged, TryRefresh);
    }
}
