using GameMessages;

namespace Game;

/// <summary>The way from an accepted invitation into its room: out of the room and the pages that the player is in, and into the new one.</summary>
static class InvitedRoom
{
    /// <summary>The pages of the battle royale's variants. Only the one that the invitation is for stays below its room.</summary>
    static readonly (string Template, SpecialGameType Variant)[] s_RoyalePages =
    [
        ("MessLobbyMainUI", SpecialGameType.DEFAULT), ("OfficialCompetitionUI", SpecialGameType.OFFICIAL_COMPITITION),
        ("JoyTeamBRIntroUI", SpecialGameType.JOY),
        ("UnlimitFireBRIntroUI", SpecialGameType.UNLIMIT_FIRE), ("AniversaryActivitiesUI", SpecialGameType.UNLIMIT_FIRE),
    ];

    public static void Accept(InviterInfo info)
    {
        GameHttpManager.Inst?.SendNoWait(new HttpRequestInvitationAccept { invitorID = info.roleID }, null);
        Debugger.Log($"Accept invitation from {info.roleID} to team {info.teamID}");
        if ((TeamplayRoomContext.instance ?? TeamBRRoomContext.instance) is { } room) room.ExitTeamRoom(() => Enter(info));
        else Enter(info);
    }

    static void Enter(InviterInfo info)
    {
        bool royale = info.roomGradeId == FriendInviteItem.RoyaleRoom;
        int variant = royale ? info.specType : 0;
        if (UILobby.Current is { } lobby)
        {
            if (lobby.IsCurrentPage<TeamplayRoomUI>()) lobby.CurrentPage()?.GoBack();
            if (royale ? s_RoyalePages.Any(page => (int)page.Variant != variant && FriendInvitePanel.IsOn(page.Template))
                : lobby.IsCurrentPage<MessLobbyMainUI>())
                lobby.CurrentPage()?.GoBack();
        }
        TeamplayRoomContext? room = Templates.Find(royale ? nameof(TeamBRRoomContext) : nameof(TeamplayRoomContext))?.Get<TeamplayRoomContext>()?.Instantiate();
        room?.Initiate(info.teamID, info.roleID, info.teamServerIP, info.teamServerPort, info.roomAuthKey, info.time, 0, () =>
        {
            FriendInvitePanel.Inst?.ClearAll();
            room.EnterTeamRoom(null, variant);
        });
    }
}
