using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// Invitations into rooms and matches, and presents of sugar beans.
public partial class FriendInvitePanel
{
    /// <summary>How long an invitation into a room stays.</summary>
    const int c_RoomSeconds = 30;

    public CustomRoomInviteItem m_CustomRoomInviteItemTemp;

    /// <summary>Nothing disturbs a player who waits for a match, or sits in a custom room.</summary>
    public static bool IsCanShowInvite() => UILobby.Current is not { LoadModuleWaiting: true }
        && !IsOn<CustomRoomUI>() && !IsOn<MessSkillLvlUpUI>() && !IsOn<PTokenActivitiesUI>() && !IsMatching;

    static bool IsMatching => IsOn<BattleRoyaleMatchUI>() || IsOn<TeamplayMatchUI>() || IsOn<GameMatchUI>() || IsOn<JackpotMatchUI>()
        || IsOn<SingleArenaWaitUI>() || IsOn<UnionMatchMatchUI>();

    public static bool IsCanShowRoomInvite() =>
        !IsOn<UnionMatchRoomUI>() && !(TeamplayRoomContext.instance?.memberLookup.Count > 1) && !(TeamBRRoomContext.instance?.memberLookup.Count > 1);

    /// <summary>Takes away every invitation into a room; those into running matches and the presents stay.</summary>
    public void ClearAll()
    {
        CancelTeamInvitations();
        foreach (CustomRoomInviteItem row in Rows<CustomRoomInviteItem>()) row.Cancel();
        ClearAllUnionMatchInvite();
    }

    public void CancelTeamInvitations()
    {
        foreach (FriendInviteItem row in Rows<FriendInviteItem>())
            if (row.isTeamGame) row.Cancel();
    }

    public static void RefuseInvitation() => ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.RefuseInvitation, null, null, null);

    /// <summary>Whether the current page or popup was made from one of these templates.</summary>
    internal static bool IsOn(params string[] templates) => UILobby.Current is { } lobby
        && new UILobbyElement?[] { lobby.CurrentPage(), lobby.CurrentPopup() }
            .Any(shown => shown != null && templates.Contains(lobby.m_Instance2Prefab.GetValueOrDefault(shown)?.Owner.Name));

    /// <summary>Whether the current page or popup is of this kind.</summary>
    static bool IsOn<T>() where T : Component =>
        UILobby.Current is { } lobby && (lobby.IsCurrentPage<T>() || lobby.CurrentPopup()?.Owner.Get<T>() != null);

    void ShowInvitations()
    {
        if (s_Waiting.Count == 0) return;
        foreach (InviterInfo inviter in s_Waiting)
            if (inviter?.publicInfo != null && MayAccept(inviter)) Show(inviter);
        s_Waiting.Clear();
        RefreshFollowList();
    }

    /// <summary>The servers tell of each invitation once. A page that nothing may disturb often closes while the friend still waits.</summary>
    void Show(InviterInfo inviter)
    {
        if (!IsCanShowInvite())
        {
            if (StillWaits(inviter)) this.After(1, () => Show(inviter));
            return;
        }
        if (!IsCanShowRoomInvite()) return;
        if (IsCustomRoom(inviter)) Add(m_CustomRoomInviteItemTemp)?.SetInfo(inviter);
        else Add(m_ItemTemplate)?.SetInfo(inviter, inviter.teamID != 0 ? c_RoomSeconds : -1);
    }

    static bool StillWaits(InviterInfo inviter) => UtcTimeStamp.Now < inviter.time + c_RoomSeconds;

    static bool IsCustomRoom(InviterInfo inviter) => inviter.roomGradeId is GameRuntimeMP.CUSTOM_ROOM_GRADE or GameRuntimeMP.CUSTOM_TEAM_ROOM_GRADE;

    static bool MayAccept(InviterInfo inviter)
    {
        bool royale = inviter.roomGradeId == GameRuntimeMP.TEAM_BATTLE_ROYALE_GRADE;
        // Without its number a room can't be entered.
        if (inviter.teamID == 0) return !royale && !IsCustomRoom(inviter);
        return IsCustomRoom(inviter) || PlayerInfo is { publicInfo: { } mine } player && Settings is { } settings
            && (!royale || player.bestGrade >= settings.messUnlockGrade)
            && mine.levelInfo?.level >= settings.teamplayUnlockLevel && mine.grade >= settings.teamplayUnlockGrade;
    }

    void ShowSugarBeans(PlayerRoleInfo[] givers)
    {
        RefreshAssetsInfo();
        Debugger.Log($"Get sugarbean length = {givers.Length}");
        foreach (PlayerRoleInfo giver in givers)
            if (giver?.publicInfo != null) Tell(panel => panel.Add(panel.m_ItemTemplate)?.SetGetSugarBeanInfo(giver));
    }
}
