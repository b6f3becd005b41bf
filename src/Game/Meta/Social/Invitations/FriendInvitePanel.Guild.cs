/*
 * Turns the guild part of a polling answer into rows, and a promotion into a message box.
 * ShowGuildNews goes through the fields in turn. Membership news and guild invitations pass
 * through Tell, which keeps them for a later panel while the rows are folded; contest calls are
 * added directly, and only if the player may be disturbed.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// What guilds have to tell. Of each kind one row, or one answer's rows, stand at a time.
public partial class FriendInvitePanel
{
    const int c_Removed = 1, c_Admitted = 2;

    public UnionInviteItem m_UnionInviteItemTemp;
    public UnionBeQuitTipsItem m_UnionBeKickedItemTemp;
    public UnionPassJoinReviewItem m_UnionPassJoinReviewItem;
    public UnionMatchInviteItem m_UnionMatchInviteItem;
    public UnionMatchAppointmentItem m_UnionMatchAppointmentItem;
    public UnionMatchApplyCallItem m_UnionMatchApplyCallItem;

    /// <summary>
    /// True without a lobby; with one, neither team room may be the current page.
    /// </summary>
    public static bool IsCanShowUnionMatchInvite() =>
        UILobby.Current is not { } lobby || !lobby.IsCurrentPage<TeamplayRoomUI>() && !lobby.IsCurrentPage<TeamBRRoomUI>();

    public void ClearAllUnionMatchInvite()
    {
        foreach (ContestNotice row in Rows<ContestNotice>()) row.OnClickCancel();
    }

    void ShowGuildNews(HttpResponseBeInvitedStatus msg)
    {
        // Whoever was removed can be invited at once.
        if (msg.unionInfoType != null) ShowMembership(msg.unionInfoType);
        // Counted once before the loop: an answer with three guilds adds three rows, and later
        // answers add none while one of them stands.
        if (msg.unionInviteInfo is { Length: > 0 } && Rows<UnionInviteItem>().Count == 0)
            foreach (InviteUnionInfo guild in msg.unionInviteInfo) Tell(panel => panel.Add(panel.m_UnionInviteItemTemp)?.SetUnionInviteInfo(guild));
        // The caller's guild has been found to be the player's own, so its icon and name come from
        // the local data.
        if (CallsToContest(msg.unionMatchInviter) && PlayerInfo is { } me)
            AddOnce(m_UnionMatchInviteItem)?.SetInfo(me.curUnionIcon, me.curUnionName, msg.unionMatchInviter.head);
        if (CallsToContest(msg.unionMatchDesigner)) AddOnce(m_UnionMatchAppointmentItem)?.SetInfo(msg.unionMatchDesigner);
        if (msg.promotionType != UnionMatchType.None) ShowPromotion(msg.promotionType);
        if (msg.isUnionPatriarch && IsCanShowInvite() && IsCanShowUnionMatchInvite()) AddOnce(m_UnionMatchApplyCallItem);
    }

    /// <summary>
    /// Id 0 is ruled out first, as it would otherwise equal a curUnionID of 0. Without PlayerInfo
    /// the comparison fails.
    /// </summary>
    static bool CallsToContest(UnionMatchInviter? caller) =>
        caller is { unionID: not 0 } && caller.unionID == PlayerInfo?.curUnionID && !GameRuntimeMP.InGame && IsCanShowInvite() && IsCanShowUnionMatchInvite();

    /// <summary>
    /// Other types are ignored. Removal also drops the guild's chat connection and local data,
    /// while admission refreshes the member ids.
    /// </summary>
    void ShowMembership(JoinUnionInfo news)
    {
        if (news.type == c_Removed)
        {
            Tell(static panel => panel.AddOnce(panel.m_UnionBeKickedItemTemp));
            GameIRCUnionManager.instance?.InvalidateChannelConnection();
            LocalDataCenter.ClearUnion();
        }
        else if (news.type == c_Admitted)
        {
            Tell(panel => panel.AddOnce(panel.m_UnionPassJoinReviewItem)?.SetInfo(news.param));
            LocalDataCenter.TryRefreshUnionMemberRoleIDs();
        }
    }

    /// <summary>
    /// The last stage has a champion's text of its own; the others put the stage's name into a
    /// common one. Without a lobby nothing is shown.
    /// </summary>
    static void ShowPromotion(UnionMatchType stage)
    {
        (string message, string title) = stage == UnionMatchType.Knockout3In1
            ? (Localization.UnionMatchPromotionTipsWinChampion, Localization.UnionMatchPromotionTipsChampion)
            : (StringUtility.Format(Localization.UnionMatchPromotionTips, LocalResources.GetUnionMatchInfo(stage)?.Name)
                + Localization.UnionMatchPromotionTipsSuccess,
                Localization.UnionMatchPromotionTipsSuccess);
        UILobby.Current?.ShowMessageBoxOK(message, Localization.MsgBoxConfirm, title, null, true);
    }

    /// <summary>
    /// Null when such a row already stands, so the caller's ?.SetInfo is skipped and the standing
    /// row keeps its content.
    /// </summary>
    T? AddOnce<T>(T? template) where T : Component => Rows<T>().Count == 0 ? Add(template) : null;
}
